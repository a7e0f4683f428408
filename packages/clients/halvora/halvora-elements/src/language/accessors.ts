import { LANG_OPTIONS_VALUES, type LangOption } from 'core';
import { updateGlobalUser, useGlobalUserId } from 'halvora-auth';
import { ToastTypes, useToasts } from 'halvora-components';
import { EMITTER_CHANGE_LANGUAGE, setLocale, useLang } from 'halvora-localization';
import { emitDeviceEvent } from 'halvora-utils';
import { useStoreDispatch } from 'store';

/** What there is to know of the current language. */
export function useLangData(): LangOption {
  const { lang } = useLang();
  return LANG_OPTIONS_VALUES.find(({ value }) => value === lang) ?? (LANG_OPTIONS_VALUES[0] as LangOption);
}

let latest: string | undefined;

/** Puts a locale into force: in the account, if there is one, and on the device. */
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
    if (latest !== locale) return; // another one was chosen while the account took its time
    await setLocale(locale);
    emitDeviceEvent(EMITTER_CHANGE_LANGUAGE, locale);
  };
}
