import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, render, renderHook, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { getLocale, getSupportedLang, LocaleLoader, setLocale, useGetLangSet, useLang, useTranslate } from '.';

beforeEach(async () => {
  await AsyncStorage.clear();
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
});
afterEach(() => jest.restoreAllMocks());

test('fills placeholders, and keeps those without a value', () => {
  const { t } = renderHook(useTranslate).result.current;
  expect(t('WEEKS_$', { value: 2 })).toBe('2 weeks');
  expect(t('WITH_APP_$', { app: '<b>$& & co</b>' })).toBe('with <b>$& & co</b>');
  expect(t('TIME_IS_BASED_ON_70_KG_&')).toBe('Time based on a 70kg weight. {{LEARN_MORE}} in our blog');
  for (const key of ['NO_SUCH_KEY', 'constructor']) expect(t(key as never)).toBe(key);
  expect(console.warn).toHaveBeenCalledWith(new Error('Key NO_SUCH_KEY not found in translations!'));
});

test.each([
  ['pt-BR', 'pt'],
  ['zh-Hans-CN', 'zh'],
  ['da-DA', 'da'],
  ['nb-NO', 'en'],
  ['DE-de', 'en'],
  ['constructor', 'en'],
])('shows the locale %s in the language %s', (locale, lang) => {
  expect(getSupportedLang(locale)).toBe(lang);
});

test('applies a new language immediately, and stores it for the next start', async () => {
  const { result } = renderHook(() => ({ lang: useLang(), resolve: useGetLangSet() }));
  await act(() => setLocale('de-DE'));
  expect(result.current.lang).toEqual({ locale: 'de-DE', lang: 'de' });
  expect(result.current.resolve({ en: 'Meals', de: 'Mahlzeiten' })).toBe('Mahlzeiten');
  expect(await AsyncStorage.getItem('LOCALE:value')).toBe('de-DE');
});

test('keeps the language if the new one cannot be stored, and starts if the stored one cannot be read', async () => {
  await act(() => setLocale('de-DE'));
  jest.spyOn(AsyncStorage, 'setItem').mockRejectedValueOnce(new Error('full'));
  await act(() => setLocale('fr-FR'));
  expect(getLocale()).toBe('de-DE');
  jest.spyOn(AsyncStorage, 'getItem').mockRejectedValueOnce(new Error('broken'));
  render(
    <LocaleLoader>
      <Text>Ready</Text>
    </LocaleLoader>,
  );
  expect(await screen.findByText('Ready')).toBeTruthy();
});
