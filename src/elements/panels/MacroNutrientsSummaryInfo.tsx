import { Typography, useColors } from 'halvora-components';
import { SummaryInfo, type SummaryItem } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { View } from 'react-native';
import { NUTRIENT_COLORS, NUTRIENT_LETTERS } from '../cards/CardNutrients';
import { formatCalories, formatMacroNutrient, getGramUnit, type Nutrients } from '../nutrients';

export function MacroNutrientsSummaryInfo({ nutrients: { calories, macro } }: { nutrients: Nutrients }) {
  const { t } = useTranslate();
  const { accents } = useColors();
  const item = (name: keyof typeof NUTRIENT_COLORS, title: string, value: string | number): SummaryItem => ({
    title,
    value,
    iconHeight: 30,
    icon: (
      <View
        style={{
          width: 30,
          height: 30,
          borderRadius: 15,
          alignItems: 'center',
          justifyContent: 'center',
          backgroundColor: accents[NUTRIENT_COLORS[name]].default.color,
        }}
      >
        <Typography fontWeight="bold" role="inverted">
          {NUTRIENT_LETTERS[name]}
        </Typography>
      </View>
    ),
  });
  const grams = (name: 'proteins' | 'carbs' | 'fats') => `${formatMacroNutrient(macro[name].value)} ${getGramUnit(t)}`;
  return (
    <SummaryInfo
      items={[
        item('calories', t('CALORIES'), formatCalories(calories)),
        item('proteins', t('PROTEINS'), grams('proteins')),
        item('carbs', t('CARBS'), grams('carbs')),
        item('fats', t('FATS'), grams('fats')),
      ]}
    />
  );
}
