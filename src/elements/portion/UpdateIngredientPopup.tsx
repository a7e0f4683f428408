import {
  LinkButton,
  type StyleFactoryInput,
  SvgNames,
  Typography,
  useRightToLeft,
  useStyles,
} from 'halvora-components';
import { usePopupControls } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { View } from 'react-native';
import { CardNutrients } from '../cards/CardNutrients';
import { ElementPopup } from '../ElementPopup';
import type { Ingredient } from '../kinds';
import { type PortionChoice, usePortionControls } from '../portions';
import { getIngredientNutrients } from '../scale';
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
  const controls = usePortionControls(ingredient, initial);
  const { save, remove, loading } = useIngredientWrites(kind, container, source);
  const frame = useStyles(createFrame);
  const arrow = useRightToLeft() ? SvgNames.CaretLeft : SvgNames.CaretRight;
  const custom = usePopupControls();

  return (
    <>
      <ElementPopup
        kind={kind}
        element={element}
        visible={visible && !custom.visible}
        loading={loading}
        check={() => (controls.choice.portionWeight ? undefined : 'SELECT_PORTION')}
        save={() => save(element.id, controls.choice)}
        removal={held ? { question: 'REMOVE_INGREDIENT', remove: () => remove(element.id) } : undefined}
        onConfirm={onConfirm}
        onCancel={onCancel}
      >
        <View style={{ gap: 16 }}>
          <View style={{ alignItems: 'center' }}>
            <CardNutrients withCalories nutrients={getIngredientNutrients(ingredient, controls.choice)} />
          </View>
          <Typography fontWeight="medium">{t('SELECT_PORTION')}</Typography>
          <View style={frame}>
            <PortionSelect {...controls} />
          </View>
          <LinkButton align="flex-end" iconRight={arrow} iconSize={14} onPress={custom.onOpen}>
            {t('CUSTOM_PORTION')}
          </LinkButton>
        </View>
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

const createFrame = ({ theme }: StyleFactoryInput) =>
  ({ padding: 8, borderRadius: 16, borderWidth: 1, borderColor: theme.inputs.colors.border.default }) as const;
