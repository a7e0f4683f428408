import { App } from 'core';
import { fcauth } from 'database';
import {
  type Auth,
  createUserWithEmailAndPassword,
  EmailAuthProvider,
  signInWithEmailAndPassword,
} from 'firebase/auth';
import {
  Clickable,
  Collapsible,
  Form,
  FormSubmitButton,
  Input,
  InputTypes,
  LinkButton,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  Typography,
  useArrows,
  useColors,
  useStyles,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { HalvoraNavigationPaths, useHistory } from 'halvora-navigation';
import { useIsMounted } from 'hooks';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStoreDispatch } from 'store';
import { validateUserEmail } from '../globalUser/requests';
import type { AuthProvidersType } from './AuthProviders';
import { CANCELLED, enterWith, type FailureTexts, isUnanswered } from './enter';
import type { Attempts } from './useAttempt';

const FAILURES: FailureTexts = [
  [/auth\/weak-password/, 'PROVIDED_PASSWORD_WEAK'],
  [/auth\/invalid-email|^validation$/, 'INVALID_EMAIL'],
  [/auth\/(email|credential)-already-in-use/, 'ACCOUNT_WITH_EMAIL_EXISTS'],
];

const TEXTS = {
  login: ['LOGIN_PASSWORD', 'SIGN_IN'],
  register: ['CONTINUE_WITH_PASSWORD', 'SIGN_UP'],
  linking: ['CONTINUE_WITH_PASSWORD', 'CONTINUE'],
} as const;

/**
 * The email address of an account that was created since the app started. If the response was lost or the next step
 * failed, the user submits the form again. `signUp` then signs them in, instead of reporting that the account exists.
 */
let signedUp = '';

async function signUp(auth: Auth, email: string, password: string) {
  try {
    await createUserWithEmailAndPassword(auth, email, password);
  } catch (error) {
    if (isUnanswered(error)) signedUp = email;
    if (email !== signedUp || !(error as Error).message.includes('auth/email-already-in-use')) throw error;
    await signInWithEmailAndPassword(auth, email, password).catch(() => {
      throw error; // an older account has this email address: report that it exists
    });
  }
  signedUp = email;
}

interface LocalAuthProps {
  type: AuthProvidersType;
  attempts: Attempts;
  withNotice: (enter: () => Promise<unknown>) => () => Promise<unknown>;
  /** If the account already has a password, tells the user and returns true. */
  refuseKnown: () => boolean;
}

/** The form to sign in, sign up or link an account with email address and password. */
export function LocalAuth({ type, attempts, withNotice, refuseKnown }: LocalAuthProps) {
  const { t } = useTranslate();
  const { push } = useHistory();
  const dispatch = useStoreDispatch();
  const styles = useStyles(createStyles);
  const color = useColors().neutral.n_3.color;
  const { caret } = useArrows();
  const [open, setOpen] = useState(false);
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const [repeated, setRepeated] = useState('');
  const [header, submit] = TEXTS[type];
  const isLogin = type === 'login';
  const isMounted = useIsMounted();

  const enter = async () => {
    const auth = fcauth(App.auth);
    const user = auth.currentUser;
    if (user || type === 'register')
      await dispatch(validateUserEmail(email)).catch((error) => {
        throw isUnanswered(error) ? error : new Error('validation');
      });
    if (type !== 'linking' && !isMounted.current) throw new Error(CANCELLED); // the user has given up
    // Somebody else may have signed in meanwhile. Don't add this email address and password to their account.
    if (auth.currentUser?.uid !== user?.uid) throw new Error(CANCELLED);
    if (user) await enterWith(auth, EmailAuthProvider.credential(email, password));
    else await (type === 'register' ? signUp : signInWithEmailAndPassword)(auth, email, password);
  };

  const onSubmit = () => {
    if (attempts.loading || refuseKnown()) return;
    if (!email.includes('@') || !email.includes('.')) attempts.warn('INVALID_EMAIL');
    else if (!isLogin && password !== repeated) attempts.refuse('PASSWORDS_DO_NOT_MATCH');
    else void attempts.attempt({ provider: 'password', enter: withNotice(enter), failures: FAILURES });
  };

  const field = { required: true, size: 'large', autoCapitalize: 'none' } as const;
  return (
    <View>
      <Clickable aria-expanded={open} onPress={() => setOpen(!open)} style={styles.header}>
        <SvgIcon name={SvgNames.AuthLogin} height={24} color={color} />
        <Typography fontWeight="medium" role="secondary" numberOfLines={1} style={styles.title}>
          {t(header)}
        </Typography>
        <SvgIcon name={open ? SvgNames.CaretDown : caret} height={16} color={color} />
      </Clickable>
      <Collapsible open={open}>
        <Form>
          <View style={styles.form}>
            <Input
              {...field}
              name="email"
              type={InputTypes.Email}
              minLength={3}
              placeholder={t('ENTER_YOUR_EMAIL')}
              value={email}
              onChange={setEmail}
            />
            <Input
              {...field}
              name="password"
              type={InputTypes.Password}
              autoComplete={isLogin ? 'current-password' : 'new-password'}
              placeholder={t('ENTER_PASSWORD')}
              value={password}
              onChange={setPassword}
            />
            {!isLogin && (
              <Input
                {...field}
                name="repeat_password"
                type={InputTypes.Password}
                autoComplete="new-password"
                placeholder={t('REPEAT_PASSWORD')}
                value={repeated}
                onChange={setRepeated}
              />
            )}
            <FormSubmitButton
              full
              size="large"
              disabled={attempts.loading && !attempts.isBusy('password')}
              loading={attempts.isBusy('password')}
              onSubmit={onSubmit}
            >
              {t(submit)}
            </FormSubmitButton>
            {isLogin && (
              <View style={styles.forgotten}>
                <Typography size="small" role="secondary">
                  {t('FORGOT_YOUR_PASSWORD')}
                </Typography>
                <LinkButton size="small" onPress={() => push(HalvoraNavigationPaths.signReset)}>
                  {t('RESTORE')}
                </LinkButton>
              </View>
            )}
          </View>
        </Form>
      </Collapsible>
    </View>
  );
}

const createStyles = ({ theme }: StyleFactoryInput) =>
  StyleSheet.create({
    header: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 52, paddingHorizontal: 8 },
    title: { flex: 1 },
    form: { gap: theme.sizes.spacing.s_3, paddingVertical: 8 },
    forgotten: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, paddingVertical: 4 },
  });
