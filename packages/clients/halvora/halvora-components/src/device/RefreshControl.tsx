import { RefreshControl as NativeControl, type RefreshControlProps } from 'react-native';
import { useColors } from '../theme/AppThemeProvider';

/** The native control in the app's colours: by default, Android's indicator is white even in dark mode. */
export function RefreshControl(props: RefreshControlProps) {
  const { base, neutral } = useColors();
  const color = neutral.n_3.color;
  return <NativeControl {...props} tintColor={color} colors={[color]} progressBackgroundColor={base.b_2.color} />;
}

/** The refresh button of headers. Only browsers have one, since phones have pull-to-refresh. */
export const RefreshButton = () => null;
