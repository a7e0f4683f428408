import { type FlexAlignType, StyleSheet, View } from 'react-native';
import { useSyncedState } from '../hooks/useSyncedState';
import { type TextVariant, Typography } from '../text/Typography';
import { useColors } from '../theme/AppThemeProvider';
import { Switch } from './Switch';

interface ToggleProps {
  /**
   * The switch flips immediately. It follows `active` only when that changes, so to flip it back after a failure,
   * remount it with a new `key`.
   */
  onChange: (value: boolean) => void;
  active?: boolean;
  disabled?: boolean;
  align?: FlexAlignType;
  text?: string;
  'aria-label'?: string;
  typographyVariant?: TextVariant;
  activeThumbColor?: string;
  activeTrackColor?: string;
}

export function Toggle({
  onChange,
  active = false,
  disabled = false,
  align = 'center',
  text,
  'aria-label': ariaLabel = text,
  typographyVariant = 'p',
  activeThumbColor,
  activeTrackColor,
}: ToggleProps) {
  const { actions, neutral } = useColors();
  const [on, setOn] = useSyncedState(active);

  const activeThumb = activeThumbColor ?? actions.primary.active.color;
  const activeTrack = activeTrackColor ?? neutral.n_7.color;
  return (
    <View style={[styles.row, { alignSelf: align }]}>
      <Switch
        aria-label={ariaLabel}
        value={on}
        disabled={disabled}
        thumbColor={on ? activeThumb : neutral.white.color}
        trackColor={on ? activeTrack : neutral.n_7.color}
        onValueChange={(value) => {
          setOn(value);
          onChange(value);
        }}
      />
      {!!text && <Typography variant={typographyVariant}>{text}</Typography>}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 15 },
});
