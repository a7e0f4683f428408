import { MicroNutrient, type OtherNutrient } from 'core';
import { Shadow, type StyleFactoryInput, Typography, useColors, useStyles } from 'halvora-components';
import { SectionHeader } from 'halvora-elements';
import { type TextKey, useTranslate } from 'halvora-localization';
import { StyleSheet, View } from 'react-native';
import { appConfig } from '../../config';
import { formatMicroNutrient, type Nutrients } from '../nutrients';
import { Hint } from './Hint';

interface Row {
  title: string;
  value: number;
  unit: 'G_$' | 'MG_$';
  isHeading?: boolean;
}

type MacroNutrients = Nutrients['macro'];
type ListedNutrient =
  keyof MacroNutrients['carbs']['types'] | keyof MacroNutrients['fats']['types'] | MicroNutrient | OtherNutrient;

const MINERALS = Object.values(MicroNutrient).sort();

const isVisible = ({ value }: Row) => formatMicroNutrient(value || 0) !== 0;

export function MicroNutrients({ nutrients, totalWeight }: { nutrients: Nutrients; totalWeight?: number }) {
  const { t } = useTranslate();
  const { neutral } = useColors();
  const styles = useStyles(createStyles);
  const { macro, micro, vitamins, other } = nutrients;

  const heading = (title: TextKey, value: number): Row => ({ title: t(title), value, unit: 'G_$', isHeading: true });
  const list = (values: object | undefined, unit: Row['unit'], names = Object.keys(values ?? {})): Row[] =>
    names
      .map((name) => ({
        title: t(name.toUpperCase() as Uppercase<ListedNutrient>),
        value: (values as Record<string, number>)?.[name] ?? 0,
        unit,
      }))
      .filter(isVisible);
  const rows: Row[] = [
    ...(totalWeight ? [heading('TOTAL_WEIGHT', totalWeight)] : []),
    heading('CARBS', macro.carbs.value),
    ...list(macro.carbs.types, 'G_$'),
    heading('FATS', macro.fats.value),
    ...list(macro.fats.types, 'G_$'),
    heading('PROTEINS', macro.proteins.value),
    ...list(micro, 'MG_$', MINERALS),
    ...Object.entries(vitamins ?? {})
      .map(([name, value]) => ({ title: t('VITAMIN_$', { name: name.toUpperCase() }), value, unit: 'MG_$' as const }))
      .filter(isVisible),
    ...list(other, 'MG_$'),
  ];
  return (
    <View>
      <SectionHeader title={t('MICRO_NUTRIENTS')} weight="heavy" />
      <Shadow style={styles.card}>
        {rows.map(({ title, value, unit, isHeading }) => (
          <View key={title} accessible style={[styles.row, isHeading && styles.heading]}>
            <Typography
              fontWeight={isHeading ? 'bold' : 'light'}
              role={isHeading ? 'primary' : 'secondary'}
              numberOfLines={1}
              style={styles.title}
            >
              {title}
            </Typography>
            <Typography size="small" color={neutral.n_3.color}>
              {t(unit, { value: formatMicroNutrient(value) })}
            </Typography>
          </View>
        ))}
        <Hint text="PERCENTAGES_ARE_BASED_ON_2000_CALORIES_&" article={appConfig.values.blog.links.nutrientsRatio} />
      </Shadow>
    </View>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    card: { width: '100%', padding: 16, gap: 10, borderRadius: 16, backgroundColor: colors.base.b_2.color },
    row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    heading: { marginBottom: 2 },
    title: { flex: 1 },
  });
