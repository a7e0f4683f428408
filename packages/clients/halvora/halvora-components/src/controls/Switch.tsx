import { Switch as NativeSwitch } from 'react-native';

export interface SwitchProps {
  value: boolean;
  onValueChange: (value: boolean) => void;
  disabled: boolean;
  thumbColor: string;
  trackColor: string;
  'aria-label'?: string;
}

export const Switch = ({ trackColor, ...props }: SwitchProps) => (
  <NativeSwitch {...props} trackColor={{ true: trackColor, false: trackColor }} ios_backgroundColor={trackColor} />
);
