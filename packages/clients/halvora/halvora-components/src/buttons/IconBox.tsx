import { StyleSheet, View } from 'react-native';
import { type IconSource, useSetFCIcon } from '../icons/SvgIcon';

interface IconBoxProps {
  Icon?: IconSource;
  color: string;
  height: number;
  side: number;
}

/** Centres an icon in a square of the given `side`. Renders nothing without an icon. */
export function IconBox({ Icon, color, height, side }: IconBoxProps) {
  const setIcon = useSetFCIcon();
  return Icon && <View style={[styles.box, { width: side, height: side }]}>{setIcon({ Icon, color, height })}</View>;
}

const styles = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center' } });
