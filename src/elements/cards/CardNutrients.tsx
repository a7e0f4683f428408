import { Typography, useColors } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { StyleSheet, View } from 'react-native';
import { formatCalories, formatMacroNutrient, getGramUnit, type Nutrients } from '../nutrients';

export const NUTRIENT_COLORS = { calories: 'a_4', proteins: 'a_1', fats: 'a_5', carbs: 'a_3' } as const;
export const NUTRIENT_LETTERS = { calories: 'C', proteins: 'P', fats: 'F', carbs: 'C' };

interface CardNutrientsProps {
  nutrients: Nutrients;
  /**
   * The "ghost" types have outlined badges, for cards with a picture: "ghost-white" once the picture is loaded, and
   * "ghost-black" until then.
   */
  type?: 'default' | 'ghost-black' | 'ghost-white';
  withCalories?: boolean;
}

export function CardNutrients({ nutrients, type = 'default', withCalories = false }: CardNutrientsProps) {
  const { t } = useTranslate();
  const { accents, neutral } = useColors();
  const { calories, macro } = nutrients;
  const unit = getGramUnit(t);
  const values = [
    ...(withCalories ? [['calories', `${formatCalories(calories)}${t('KCAL')}`] as const] : []),
    ...(['proteins', 'fats', 'carbs'] as const).map(
      (name) => [name, `${formatMacroNutrient(macro[name].value)}${unit}`] as const,
    ),
  ];
  const letterRole = type === 'ghost-black' ? 'primary' : 'inverted';
  const border = type === 'ghost-black' ? neutral.n_2 : neutral.white;
  return (
    <View style={styles.row}>
      {values.map(([name, value]) => (
        <View key={name} style={styles.item}>
          <View
            style={[
              styles.badge,
              type === 'default'
                ? { backgroundColor: accents[NUTRIENT_COLORS[name]].default.color }
                : { borderWidth: 1, borderColor: border.color },
            ]}
          >
            <Typography size={11} lineHeight={18} fontWeight="bold" role={letterRole} align="center">
              {NUTRIENT_LETTERS[name]}
            </Typography>
          </View>
          <Typography size="small" role={type === 'ghost-white' ? 'inverted' : 'secondary'} numberOfLines={1}>
            {value}
          </Typography>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 8, rowGap: 6 },
  item: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  badge: { width: 20, height: 20, borderRadius: 10, alignItems: 'center', justifyContent: 'center' },
});
