import { Platform } from 'react-native';

/** Animations of opacity and transforms run beside the script thread, where the platform can do that. */
export const NATIVE_DRIVER = Platform.OS !== 'web';
