import { Button, ShadowElevation, SvgNames } from 'halvora-components';
import { useTranslate } from 'halvora-localization';

interface EditButtonProps {
  disabled?: boolean;
  onPress: () => void;
}

/** Changes what its card shows. */
export const EditButton = (props: EditButtonProps) => {
  const { t } = useTranslate();
  return (
    <Button
      type="round"
      size="small"
      role="tertiary"
      aria-label={t('EDIT')}
      iconLeft={SvgNames.Edit}
      iconSize={14}
      shadowElevation={ShadowElevation.NO_ELEVATION}
      {...props}
    />
  );
};
