import { LANG_OPTIONS_VALUES, type LangOption } from 'core';
import { updateGlobalUser, useGlobalUserId } from 'halvora-auth';
import { ToastTypes, useToasts } from 'halvora-components';
import { EMITTER_CHANGE_LANGUAGE, setLocale, useLang } from 'halvora-localization';
import { emitDeviceEvent } from 'halvora-utils';
import { useStoreDispatch } from 'store';

export function useLangData(): LangOption {
  const { lang } = useLang();
  return LANG_OPTIONS_VALUES.find(({ value }) => value === lang) ?? (LANG_OPTIONS_VALUES[0] as LangOption);
}

let latest: string | undefined;

/** Returns a function that changes the app's locale, and saves it in the account if the user is signed in. */
export function useChangeLang() {
  const { showToast } = useToasts();
  const userId = useGlobalUserId();
  const dispatch = useStoreDispatch();
  return async (locale: string) => {
    latest = locale;
    if (userId)
      await dispatch(updateGlobalUser({ params: { userId }, body: { details: { locale } } })).catch(() =>
        showToast({ type: ToastTypes.error }),
      );
    if (latest !== locale) return; // the user has chosen another language in the meantime
    await setLocale(locale);
    emitDeviceEvent(EMITTER_CHANGE_LANGUAGE, locale);
  };
}
