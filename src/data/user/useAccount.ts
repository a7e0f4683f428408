import { useUserAccount } from 'halvora-elements';
import { getUserRequestState } from '../../store/users';
import { removeUser, resetUser, updateUserStatus } from './requests';

const requests = {
  selectState: getUserRequestState,
  reset: resetUser,
  remove: removeUser,
  setStatus: updateUserStatus,
};

/** All that ends or changes the user's account. */
export const useAccount = () => useUserAccount(requests);
