import { type BurnActivity, getBurnCaloriesTime } from 'calculators';
import { createPicture, type DrawingProps, type StyleFactoryInput, Typography, useStyles } from 'halvora-components';
import { Elliptical, Runner, SectionHeader } from 'halvora-elements';
import { type TextKey, useTranslate } from 'halvora-localization';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { appConfig } from '../../config';
import { formatCalories } from '../nutrients';
import { Hint } from './Hint';

const ACTIVITIES: readonly (readonly [BurnActivity, TextKey, ComponentType<DrawingProps>])[] = [
  ['running', 'RUNNING', Runner],
  ['cycle', 'CYCLE', createPicture(require('@lobehub/fluent-emoji-3d/assets/1f6b4.webp'))],
  ['elliptical', 'ELLIPTICAL', Elliptical],
];

export function ActivityBurnInfo({ calories }: { calories: number }) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  return (
    <View>
      <SectionHeader
        title={t('ACTIVITY_NEEDED_TO_BURN')}
        weight="heavy"
        additional={
          <Typography size="large" fontWeight="heavy">
            {t('KCAL_$', { calories: formatCalories(calories) })}
          </Typography>
        }
      />
      <View style={styles.row}>
        {ACTIVITIES.map(([activity, title, Picture]) => (
          <View key={activity} style={styles.activity}>
            <View style={styles.circle}>
              <Picture height={50} />
            </View>
            <Typography fontWeight="bold">
              {t('MIN_$', { minutes: getBurnCaloriesTime(calories, activity) })}
            </Typography>
            <Typography size="small" role="secondary">
              {t(title)}
            </Typography>
          </View>
        ))}
      </View>
      <Hint text="TIME_IS_BASED_ON_70_KG_&" article={appConfig.values.blog.links.caloriesGoal} />
    </View>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    row: { flexDirection: 'row', marginBottom: 16 },
    activity: { flex: 1, alignItems: 'center', gap: 4 },
    circle: {
      width: 90,
      height: 90,
      borderRadius: 45,
      marginBottom: 4,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.base.b_2.color,
    },
  });
