import { useHistory } from 'halvora-navigation';
import { useIsHere } from 'hooks';
import { useAuthProvidersSync } from '../globalUser/useAuthProvidersSync';
import { AuthProviders } from '../providers/AuthProviders';
import { SignFrame } from './SignFrame';

export function AuthLinkingScreen() {
  const { goBack } = useHistory();
  const { action: syncProviders, loading } = useAuthProvidersSync();
  const isHere = useIsHere();
  const onSignIn = async () => {
    await syncProviders(undefined);
    if (isHere.current) goBack();
  };
  return (
    <SignFrame onBack={goBack}>
      <AuthProviders type="linking" loading={loading} onSignIn={onSignIn} />
    </SignFrame>
  );
}
