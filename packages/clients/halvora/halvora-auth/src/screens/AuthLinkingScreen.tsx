import { useHistory } from 'halvora-navigation';
import { useAuthProvidersSync } from '../globalUser/useAuthProvidersSync';
import { AuthProviders } from '../providers/AuthProviders';
import { SignFrame } from './SignFrame';

/** Adds a way to sign in to the account. */
export function AuthLinkingScreen() {
  const { goBack } = useHistory();
  const { action: syncProviders, loading } = useAuthProvidersSync();
  const onSignIn = async () => {
    await syncProviders(undefined);
    goBack();
  };
  return (
    <SignFrame onBack={goBack}>
      <AuthProviders type="linking" loading={loading} onSignIn={onSignIn} />
    </SignFrame>
  );
}
