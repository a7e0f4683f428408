import {
  Button,
  LinkButton,
  SvgNames,
  ToastTypes,
  Typography,
  usePopupToasts,
  useRightToLeft,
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
import { type IngredientContainer, useIngredientWrites } from './useIngredientWrites';

type Step = 'portion' | 'custom' | 'removal';

interface UpdateIngredientPopupProps {
  ingredient: Ingredient;
  /** How much of it is in the container already; it can then be taken out, too. */
  portion?: PortionChoice;
  /** Where the choice starts when nothing is in the container yet. */
  initial?: PortionChoice;
  container: IngredientContainer;
  visible: boolean;
  /** The portion is saved. */
  onConfirm: () => void;
  onCancel: () => void;
}

/** Asks how much of a food goes into a meal or a recipe. Mount it anew for each food. */
export function UpdateIngredientPopup({
  ingredient,
  portion,
  initial = portion,
  container,
  visible,
  onConfirm,
  onCancel,
}: UpdateIngredientPopupProps) {
  const { t } = useTranslate();
  const { element, kind } = ingredient;
  const { name } = useElementLangs(element);
  const controls = usePortionControls(ingredient, initial);
  const { save, remove, loading } = useIngredientWrites(kind, container);
  const run = useOneAtATime();
  const { popupToastRef, showPopupToast } = usePopupToasts();
  const arrow = useRightToLeft() ? SvgNames.CaretLeft : SvgNames.CaretRight;

  // One popup at a time: the next one comes when the one before has gone.
  const [step, setStep] = useState<Step>('portion');
  const [shown, setShown] = useState<Step>();
  const isVisible = (name: Step) => visible && step === name && (!shown || shown === name);
  const [onStatus] = useState(() => {
    const follow = (name: Step) => (isShown: boolean) =>
      setShown((before) => (isShown ? name : before === name ? undefined : before));
    return { portion: follow('portion'), custom: follow('custom'), removal: follow('removal') };
  });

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
        visible={isVisible('portion')}
        onStatus={onStatus.portion}
        popupToastRef={popupToastRef}
        imageUrl={element.previewUrl}
        SubImage={element.previewUrl ? undefined : getElementPreviewByType(kind)}
        title={name}
        loading={loading}
        leftIcon={
          portion && (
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
            <PortionSelect {...controls} />
            <LinkButton align="flex-end" iconRight={arrow} iconSize={14} onPress={() => setStep('custom')}>
              {t('CUSTOM_PORTION')}
            </LinkButton>
          </View>
        }
        onConfirm={() => run(confirm)}
        onCancel={onCancel}
      />
      <CustomPortionPopup
        visible={isVisible('custom')}
        onStatus={onStatus.custom}
        onSelect={(weight) => {
          controls.setWeight(weight);
          setStep('portion');
        }}
        onCancel={() => setStep('portion')}
      />
      {portion && (
        <ConfirmRemovePopup
          visible={isVisible('removal')}
          onStatus={onStatus.removal}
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
