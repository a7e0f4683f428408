export { Translate as SwitchLangIconSvg } from 'phosphor-react-native/src/icons/Translate';
export * from './accessors';
export {
  EMITTER_CHANGE_LANGUAGE,
  getLocale,
  getSupportedLang,
  initI18n,
  loadLocale,
  setLocale,
} from './locale';
export type { TextKey } from './tables';
