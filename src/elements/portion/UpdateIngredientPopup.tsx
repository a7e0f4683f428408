import {
  LinkButton,
  type StyleFactoryInput,
  Typography,
  useArrows,
  useSmallMobileSize,
  useStyles,
} from 'halvora-components';
import { RetryElement, usePopupControls } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { useState } from 'react';
import { View } from 'react-native';
import { CardNutrients } from '../cards/CardNutrients';
import { ElementPopup } from '../ElementPopup';
import { BlocksLoading } from '../frame/BlocksLoading';
import { findPortion } from '../ingredients';
import type { Ingredient } from '../kinds';
import { type PortionChoice, usePortionControls } from '../portions';
import { addPortions, getIngredientNutrients } from '../scale';
import { CustomPortionPopup } from './CustomPortionPopup';
import { PortionSelect } from './PortionSelect';
import { type IngredientContainer, type IngredientSource, useIngredientWrites } from './useIngredientWrites';

export interface ChosenIngredient {
  readonly ingredient: Ingredient;
  /** Whether the chosen amount replaces the one that the container already has. By default, it is added to that. */
  readonly replaces?: boolean;
}

interface UpdateIngredientPopupProps extends ChosenIngredient {
  /** The amount that the popup starts with. By default, this is one portion or, with `replaces`, the existing amount. */
  start?: PortionChoice;
  container: IngredientContainer;
  source?: IngredientSource;
  visible: boolean;
  /** Called once the portion is saved. Closes the popup and shows a toast. */
  onConfirm: () => void;
  /** Closes the popup. Also called once the ingredient is removed. */
  onCancel: () => void;
}

/**
 * Asks how much of an ingredient a meal or recipe should have. Use a new `key` for each ingredient, because the
 * component keeps the chosen portion in its state.
 */
export function UpdateIngredientPopup({
  ingredient,
  start,
  source,
  visible,
  onConfirm,
  onCancel,
  ...current
}: UpdateIngredientPopupProps) {
  const { t } = useTranslate();
  const { element, kind } = ingredient;
  // Once a request is sent, ignore changes of the container. If only the response is lost, it already includes the added
  // portion, and another attempt would add it again.
  const [sent, setSent] = useState<typeof current>();
  const { container, replaces } = sent ?? current;
  const { ingredients, error, onRetry } = container;
  const held = ingredients && findPortion(ingredient, ingredients);
  const controls = usePortionControls(ingredient, start ?? (replaces ? held : held && { ...held, portionsNumber: 1 }));
  const { save, remove, loading } = useIngredientWrites(ingredient, container, source);
  const frame = useStyles(createFrame);
  const isFramed = !useSmallMobileSize(); // on small phones, a frame would cut off the weight of the portion
  const { caret } = useArrows();
  const custom = usePopupControls();
  // While an earlier popup's request is running, the amount is about to change, and the preselected portion with it.
  const isKnown = !!sent || (!!ingredients && !loading);
  const check = () => {
    if (!isKnown) return 'SOME_ERROR_HAPPENED';
    return controls.choice.portionWeight ? undefined : 'SELECT_PORTION';
  };
  /** The amount to save. The request sets the whole amount in the container. */
  const total = held && !replaces ? addPortions(held, controls.choice) : controls.choice;
  const send = (request: () => Promise<boolean>) => {
    setSent({ container, replaces });
    return request();
  };

  return (
    <>
      <ElementPopup
        kind={kind}
        element={element}
        visible={visible && !custom.visible}
        loading={loading || !(isKnown || error)}
        check={check}
        save={() => send(() => save(total))}
        removal={held && { question: 'REMOVE_INGREDIENT', remove: () => send(remove) }}
        onConfirm={onConfirm}
        onCancel={onCancel}
      >
        {isKnown ? (
          <View style={{ gap: 16 }}>
            <View style={{ alignItems: 'center' }}>
              <CardNutrients withCalories nutrients={getIngredientNutrients(ingredient, controls.choice)} />
            </View>
            <Typography fontWeight="medium">{t('SELECT_PORTION')}</Typography>
            <View style={isFramed && frame}>
              <PortionSelect {...controls} />
            </View>
            <LinkButton align="flex-end" iconRight={caret} iconSize={14} onPress={custom.onOpen}>
              {t('CUSTOM_PORTION')}
            </LinkButton>
          </View>
        ) : error ? (
          <RetryElement error={error} onRetry={onRetry} />
        ) : (
          <BlocksLoading heights={PLACEHOLDER_HEIGHTS} />
        )}
      </ElementPopup>
      <CustomPortionPopup
        visible={visible && custom.visible}
        onSelect={(weight) => {
          controls.setWeight(weight);
          custom.onClose();
        }}
        onCancel={custom.onClose}
      />
    </>
  );
}

const PLACEHOLDER_HEIGHTS = [20, 145];

const createFrame = ({ theme }: StyleFactoryInput) =>
  ({ padding: 8, borderRadius: 16, borderWidth: 1, borderColor: theme.inputs.colors.border.default }) as const;
