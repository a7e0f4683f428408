import { Platform } from 'react-native';

/** The value of `useNativeDriver` for animations of opacity and transforms. Browsers don't support it. */
export const NATIVE_DRIVER = Platform.OS !== 'web';
