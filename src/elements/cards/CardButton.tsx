import { Button, ShadowElevation, SvgNames } from 'halvora-components';
import { useTranslate } from 'halvora-localization';

const LOOKS = {
  add: { label: 'ADD', icon: SvgNames.Plus, role: 'primary' },
  edit: { label: 'EDIT', icon: SvgNames.Edit, role: 'tertiary' },
} as const;

interface CardButtonProps {
  type: keyof typeof LOOKS;
  disabled?: boolean;
  onPress: () => void;
}

export function CardButton({ type, ...props }: CardButtonProps) {
  const { t } = useTranslate();
  const { label, icon, role } = LOOKS[type];
  return (
    <Button
      type="round"
      size="small"
      role={role}
      aria-label={t(label)}
      iconLeft={icon}
      iconSize={14}
      shadowElevation={ShadowElevation.NO_ELEVATION}
      {...props}
    />
  );
}
