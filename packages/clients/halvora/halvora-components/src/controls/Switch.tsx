import { Switch as NativeSwitch } from 'react-native';

export interface SwitchProps {
  value: boolean;
  onValueChange: (value: boolean) => void;
  disabled: boolean;
  thumbColor: string;
  trackColor: string;
  'aria-label'?: string;
}

export const Switch = ({ trackColor, 'aria-label': label, ...props }: SwitchProps) => (
  <NativeSwitch
    {...props}
    accessibilityLabel={label} // the native Switch ignores `aria-label`
    trackColor={{ true: trackColor, false: trackColor }}
    ios_backgroundColor={trackColor}
  />
);
