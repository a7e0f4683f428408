import { RefreshControl as NativeControl, type RefreshControlProps } from 'react-native';
import { useColors } from '../theme/AppThemeProvider';

/** The system's own, in the app's colours: Android's disc would be white in the dark, too. */
export function RefreshControl(props: RefreshControlProps) {
  const { base, neutral } = useColors();
  const color = neutral.n_3.color;
  return <NativeControl {...props} tintColor={color} colors={[color]} progressBackgroundColor={base.b_2.color} />;
}

/** Stands in headers. Only a browser needs one: a phone's screen is pulled down. */
export const RefreshButton = () => null;
