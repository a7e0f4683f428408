import { kcalGoalNutrients } from 'calculators';
import { preparePercents } from 'core';
import { useGlobalMyself } from 'halvora-auth';
import { CircleProgress, Shadow, type StyleFactoryInput, Typography, useColors, useStyles } from 'halvora-components';
import { getColumnTextSize } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { NUTRIENT_COLORS } from '../cards/CardNutrients';
import { formatCalories, formatMacroNutrient, getGramUnit, type Nutrients } from '../nutrients';

/** Shows how much of the user's daily goals the nutrients cover, in four rings. `children` appears above the rings. */
export function MacroNutrients({ nutrients, children }: { nutrients: Nutrients; children?: ReactNode }) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const { accents, neutral } = useColors();
  const { globalUser } = useGlobalMyself();
  const { calories = 0, general = 'beHealthier' } = globalUser?.common.goals ?? {};
  const { weight } = kcalGoalNutrients(calories, general);
  const grams = (name: 'proteins' | 'fats' | 'carbs') => {
    const { value } = nutrients.macro[name];
    return { name, text: `${formatMacroNutrient(value)}${getGramUnit(t)}`, percents: (value / weight[name]) * 100 };
  };
  const rings = [
    {
      name: 'calories' as const,
      text: String(formatCalories(nutrients.calories)),
      percents: (nutrients.calories / calories) * 100,
    },
    grams('proteins'),
    grams('fats'),
    grams('carbs'),
  ];
  const names = { calories: t('CALORIES'), proteins: t('PROTEINS'), fats: t('FATS'), carbs: t('CARBS') };
  return (
    <Shadow style={styles.card}>
      {children && <View style={styles.above}>{children}</View>}
      <View style={styles.rings}>
        {rings.map(({ name, text, percents }) => (
          <View key={name} style={styles.ring}>
            <CircleProgress
              aria-label={`${names[name]}: ${text}`}
              size={55}
              strokeWidth={3}
              animationDelay={800}
              percents={preparePercents(percents)}
              color={accents[NUTRIENT_COLORS[name]].default.color}
              bg={neutral.n_8.color}
            >
              <Typography size="small" fontWeight="bold" numberOfLines={1}>
                {text}
              </Typography>
            </CircleProgress>
            <Typography aria-hidden size={getColumnTextSize(names[name])} role="secondary" numberOfLines={1}>
              {names[name]}
            </Typography>
          </View>
        ))}
      </View>
    </Shadow>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    card: { width: '100%', paddingVertical: 16, gap: 16, borderRadius: 16, backgroundColor: colors.base.b_2.color },
    above: { paddingHorizontal: 16 },
    rings: { flexDirection: 'row' },
    ring: { flex: 1, alignItems: 'center', gap: 6 },
  });
