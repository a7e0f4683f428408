import { InputTypes, SvgNames, useColors } from 'halvora-components';
import { InputPopup } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useState } from 'react';
import { getGramUnit } from '../nutrients';
import { getElementPreviewByType } from '../pictures';

const MAX_WEIGHT = 10_000;

interface CustomPortionPopupProps {
  visible: boolean;
  onSelect: (weight: number) => void;
  onCancel: () => void;
}

export function CustomPortionPopup({ onSelect, ...popup }: CustomPortionPopupProps) {
  const { t } = useTranslate();
  const [weight, setWeight] = useState<number>();
  return (
    <InputPopup
      {...popup}
      staticView
      SubImage={getElementPreviewByType('recipe')}
      subImageBg={useColors().primary.p_10.color}
      title={t('CUSTOM_PORTION')}
      inputs={[
        {
          name: 'portion',
          type: 'input',
          props: {
            name: 'portion',
            type: InputTypes.Decimal,
            label: `${t('PORTION')} (${getGramUnit(t)})`,
            placeholder: t('ENTER_PORTION'),
            iconLeft: SvgNames.Weight,
            required: true,
            autoFocus: true,
            max: MAX_WEIGHT,
            value: weight,
            onChange: setWeight,
          },
        },
      ]}
      onConfirm={() => onSelect(weight ?? 0)}
    />
  );
}
