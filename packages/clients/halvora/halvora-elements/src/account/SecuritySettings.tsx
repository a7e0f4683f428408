import { App } from 'core';
import { fcauth } from 'database';
import { EmailAuthProvider, reauthenticateWithCredential, type User, updatePassword } from 'firebase/auth';
import { AuthContext, changeTokens, type FailureTexts, getFailureText } from 'halvora-auth';
import { Form, FormSubmitButton, Input, InputTypes, LinkButton, ToastTypes, useToasts } from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import { HalvoraNavigationPaths, useHistory } from 'halvora-navigation';
import { useContext, useRef, useState } from 'react';
import { View } from 'react-native';

const FIELDS = [
  ['current_password', 'CURRENT_PASSWORD', 'ENTER_CURRENT_PASSWORD', 'current-password'],
  ['new_password', 'NEW_PASSWORD', 'ENTER_NEW_PASSWORD', 'new-password'],
  ['repeat_password', 'REPEAT_PASSWORD', 'ENTER_NEW_PASSWORD', 'new-password'],
] as const;

const FAILURES: FailureTexts = [
  [/auth\/weak-password/, 'PROVIDED_PASSWORD_WEAK'],
  [/auth\/(wrong-password|invalid-credential)/, 'CURRENT_PASSWORD_WRONG'],
];

const EMPTY = { current_password: '', new_password: '', repeat_password: '' };

/** A form that changes the password. */
export function SecuritySettings() {
  const { t } = useTranslate();
  const { push } = useHistory();
  const { showToast } = useToasts();
  const { setToken } = useContext(AuthContext);
  const [passwords, setPasswords] = useState(EMPTY);
  const [loading, setLoading] = useState(false);
  const refuse = (text: TextKey) => showToast({ type: ToastTypes.error, title: t(text) });

  /** Whether a new password was sent, but no confirmation has arrived. Firebase Auth may have saved it anyway. */
  const isSent = useRef(false);
  const change = async (user: User, email: string, current: string, wanted: string) => {
    const reauthenticate = (password: string) =>
      reauthenticateWithCredential(user, EmailAuthProvider.credential(email, password));
    try {
      await reauthenticate(current);
      isSent.current = true;
      await updatePassword(user, wanted);
    } catch (error) {
      if (!isSent.current) throw error;
      // If the new password works, it was saved after all. Otherwise report the original error.
      await reauthenticate(wanted).catch(() => {
        throw error;
      });
    }
    isSent.current = false;
  };

  const save = async () => {
    const { current_password: current, new_password: wanted, repeat_password: repeated } = passwords;
    if (wanted !== repeated) return refuse('PASSWORDS_DO_NOT_MATCH');
    const user = fcauth(App.auth).currentUser;
    const email = user?.email;
    if (!email || loading) return;
    setLoading(true);
    try {
      await changeTokens(async () => {
        await change(user, email, current, wanted);
        await setToken(await user.getIdToken()); // changing the password invalidated the previous token
      });
      showToast({ title: t('PASSWORD_UPDATED_SUCCESSFULLY') });
      setPasswords(EMPTY);
    } catch (error) {
      refuse(getFailureText(error, FAILURES));
    }
    setLoading(false);
  };

  return (
    <Form>
      <View style={{ gap: 12, paddingBottom: 16 }}>
        {FIELDS.map(([name, label, placeholder, autoComplete]) => (
          <Input
            key={name}
            name={name}
            type={InputTypes.Password}
            required
            minLength={6}
            autoCapitalize="none"
            autoComplete={autoComplete}
            label={t(label)}
            placeholder={t(placeholder)}
            value={passwords[name]}
            onChange={(value) => setPasswords((all) => ({ ...all, [name]: value }))}
          />
        ))}
        <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 }}>
          <FormSubmitButton loading={loading} onSubmit={save}>
            {t('SAVE')}
          </FormSubmitButton>
          <LinkButton size="small" onPress={() => push(HalvoraNavigationPaths.signReset)}>
            {t('FORGOT_YOUR_PASSWORD')}
          </LinkButton>
        </View>
      </View>
    </Form>
  );
}
