import { useHistory } from 'halvora-navigation';
import { useIsMounted } from 'hooks';
import { useAuthProvidersSync } from '../globalUser/useAuthProvidersSync';
import { AuthProviders } from '../providers/AuthProviders';
import { SignFrame } from './SignFrame';

export function AuthLinkingScreen() {
  const { goBack } = useHistory();
  const { action: syncProviders, loading } = useAuthProvidersSync();
  const isMounted = useIsMounted();
  const onSignIn = async () => {
    await syncProviders(undefined);
    if (isMounted.current) goBack();
  };
  return (
    <SignFrame onBack={goBack}>
      <AuthProviders type="linking" loading={loading} onSignIn={onSignIn} />
    </SignFrame>
  );
}
