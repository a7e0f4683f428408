import {
  Button,
  LinkButton,
  type StyleFactoryInput,
  SvgNames,
  ToastTypes,
  Typography,
  usePopupToasts,
  useRightToLeft,
  useStyles,
} from 'halvora-components';
import { ConfirmRemovePopup, InputPopup } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useState } from 'react';
import { View } from 'react-native';
import { useOneAtATime } from 'store';
import { CardNutrients } from '../cards/CardNutrients';
import type { Ingredient } from '../kinds';
import { getElementPreviewByType } from '../pictures';
import { type PortionChoice, usePortionControls } from '../portions';
import { getIngredientNutrients } from '../scale';
import { useElementLangs } from '../texts';
import { CustomPortionPopup } from './CustomPortionPopup';
import { PortionSelect } from './PortionSelect';
import { type IngredientContainer, type IngredientSource, useIngredientWrites } from './useIngredientWrites';

export interface ChosenIngredient {
  readonly ingredient: Ingredient;
  /** Where the choice starts; by default at the food's usual portion. */
  readonly initial?: PortionChoice;
  /** It is in the container already, and can be taken out, too. */
  readonly held?: boolean;
}

interface UpdateIngredientPopupProps extends ChosenIngredient {
  container: IngredientContainer;
  source?: IngredientSource;
  visible: boolean;
  /** The portion is saved. */
  onConfirm: () => void;
  onCancel: () => void;
}

/** Asks how much of a food goes into a meal or a recipe. Mount it anew for each food. */
export function UpdateIngredientPopup({
  ingredient,
  initial,
  held = false,
  container,
  source,
  visible,
  onConfirm,
  onCancel,
}: UpdateIngredientPopupProps) {
  const { t } = useTranslate();
  const { element, kind } = ingredient;
  const { name } = useElementLangs(element);
  const controls = usePortionControls(ingredient, initial);
  const { save, remove, loading } = useIngredientWrites(kind, container, source);
  const run = useOneAtATime();
  const { popupToastRef, showPopupToast } = usePopupToasts();
  const frame = useStyles(createFrame);
  const arrow = useRightToLeft() ? SvgNames.CaretLeft : SvgNames.CaretRight;

  const [step, setStep] = useState<'portion' | 'custom' | 'removal'>('portion');

  const fail = () => showPopupToast({ type: ToastTypes.error, title: t('SOME_ERROR_HAPPENED') });
  const confirm = async () => {
    if (!controls.choice.portionWeight)
      return showPopupToast({ type: ToastTypes.warning, message: t('SELECT_PORTION') });
    if (await save(element.id, controls.choice)) onConfirm();
    else fail();
  };
  const takeOut = async () => {
    if (await remove(element.id)) onCancel();
    else fail();
  };

  return (
    <>
      <InputPopup
        visible={visible && step === 'portion'}
        popupToastRef={popupToastRef}
        imageUrl={element.previewUrl}
        SubImage={element.previewUrl ? undefined : getElementPreviewByType(kind)}
        title={name}
        loading={loading}
        leftIcon={
          held && (
            <Button
              type="border_less"
              aria-label={t('REMOVE')}
              iconLeft={SvgNames.Trash}
              iconSize={20}
              onPress={() => setStep('removal')}
            />
          )
        }
        additional={
          <View style={{ gap: 16 }}>
            <View style={{ alignItems: 'center' }}>
              <CardNutrients withCalories nutrients={getIngredientNutrients(ingredient, controls.choice)} />
            </View>
            <Typography fontWeight="medium">{t('SELECT_PORTION')}</Typography>
            <View style={frame}>
              <PortionSelect {...controls} />
            </View>
            <LinkButton align="flex-end" iconRight={arrow} iconSize={14} onPress={() => setStep('custom')}>
              {t('CUSTOM_PORTION')}
            </LinkButton>
          </View>
        }
        onConfirm={() => run(confirm)}
        onCancel={onCancel}
      />
      <CustomPortionPopup
        visible={visible && step === 'custom'}
        onSelect={(weight) => {
          controls.setWeight(weight);
          setStep('portion');
        }}
        onCancel={() => setStep('portion')}
      />
      {held && (
        <ConfirmRemovePopup
          visible={visible && step === 'removal'}
          popupToastRef={popupToastRef}
          message={t('REMOVE_INGREDIENT')}
          loading={loading}
          onConfirm={() => run(takeOut)}
          onCancel={() => setStep('portion')}
        />
      )}
    </>
  );
}

const createFrame = ({ theme }: StyleFactoryInput) =>
  ({ padding: 8, borderRadius: 16, borderWidth: 1, borderColor: theme.inputs.colors.border.default }) as const;
