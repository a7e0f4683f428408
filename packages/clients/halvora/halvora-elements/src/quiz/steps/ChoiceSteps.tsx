import { Frequency, Gender, Goal, Grade } from 'core';
import {
  ClickableShadow,
  type IconSource,
  type StyleFactoryInput,
  SvgNames,
  Typography,
  useColors,
  useStyles,
} from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import { StyleSheet, View } from 'react-native';
import { Man, Woman } from '../../assets';
import { RadioSelect } from '../../popups/RadioSelect';
import type { QuizOption, QuizStepProps } from '../types';

type Row = readonly [
  title: TextKey,
  description: TextKey | undefined,
  value: unknown,
  icon?: IconSource,
  color?: string,
];

export const GOAL_ICONS: Readonly<Record<Goal, SvgNames>> = {
  loseWeight: SvgNames.LoseWeight,
  beHealthier: SvgNames.ImproveHealth,
  gainMass: SvgNames.GainMass,
};

const ROWS = {
  generalGoal: [
    ['LOSE_WEIGHT', 'CONTROL_YOUR_WEIGHT', Goal.loseWeight, GOAL_ICONS.loseWeight, '#ED608B'],
    ['HEALTH_AND_BALANCE', 'FOLLOW_A_HEALTHY_DIET', Goal.beHealthier, GOAL_ICONS.beHealthier, '#80CD5E'],
    ['BUILD_MUSCLES', 'GAIL_WEIGHT_AND_INCREASE_STRENGTH', Goal.gainMass, GOAL_ICONS.gainMass, '#5797F8'],
  ],
  activity: [
    ['RARE_ACTIVITIES', 'MINIMAL_PHYSICAL_ACTIVITY', Frequency.none],
    ['IN_1_2_ACTIVITIES', 'LIGHT_LOAD_RARE_TRAININGS', Frequency.rare],
    ['IN_3_4_ACTIVITIES', 'FREQ_PHYSICAL_JOB', Frequency.regular],
    ['IN_5_ACTIVITIES', 'ACTIVE_LIFESTYLE', Frequency.often],
  ],
  level: [
    ['NO_EXPERIENCE', 'MINIMAL_PHYSICAL_ACTIVITY', Grade.none],
    ['BEGINNER', 'LIGHT_LOAD_RARE_TRAININGS', Grade.beginner],
    ['INTERMEDIATE', 'FREQ_PHYSICAL_JOB', Grade.intermediate],
    ['ADVANCED', 'ACTIVE_LIFESTYLE', Grade.advanced],
  ],
  trainingSchedule: [
    ['MONDAY', undefined, 1],
    ['TUESDAY', undefined, 2],
    ['WEDNESDAY', undefined, 3],
    ['THURSDAY', undefined, 4],
    ['FRIDAY', undefined, 5],
    ['SATURDAY', undefined, 6],
    ['SUNDAY', undefined, 7],
  ],
} satisfies Record<string, readonly Row[]>;

type ChoiceQuestion = keyof typeof ROWS;

/** A question with a list of answers. Only the question about training days accepts several answers. */
export function ChoiceStep({ name, value, onFieldChange }: QuizStepProps) {
  const { t } = useTranslate();
  const rows: readonly Row[] = ROWS[name as ChoiceQuestion];
  const items = rows.map(([title, description, option, icon, iconColor]) => ({
    title: t(title),
    description: description && t(description),
    value: option,
    icon,
    iconColor,
  }));
  if (name !== 'trainingSchedule') return <OptionList items={items} {...{ name, value, onFieldChange }} />;

  const days: readonly unknown[] = Array.isArray(value) ? value : [];
  const toggle = (day: unknown) =>
    onFieldChange({ name, value: days.includes(day) ? days.filter((other) => other !== day) : [...days, day].sort() });
  return (
    <OptionList items={items} value={days} multiple name={name} onFieldChange={(change) => toggle(change.value)} />
  );
}

interface OptionListProps extends Pick<QuizStepProps, 'name' | 'value' | 'onFieldChange'> {
  items: readonly QuizOption[];
  multiple?: boolean;
}

export function OptionList({ items, name, value, onFieldChange, multiple = false }: OptionListProps) {
  return (
    <View style={styles.list} role={multiple ? 'group' : 'radiogroup'}>
      {items.map(({ value: option, ...row }) => (
        <RadioSelect
          key={String(option)}
          {...row}
          alias={String(option)}
          multiple={multiple}
          selected={multiple ? (value as unknown[]).includes(option) : value === option}
          onChange={() => onFieldChange({ name, value: option })}
        />
      ))}
    </View>
  );
}

const GENDERS = [
  [Gender.male, 'MALE', Man],
  [Gender.female, 'FEMALE', Woman],
] as const;

export function GenderStep({ name, value, onFieldChange }: QuizStepProps<Gender>) {
  const { t } = useTranslate();
  const { primary, neutral } = useColors().actions;
  const tile = useStyles(createTile);
  return (
    <View style={styles.tiles} role="radiogroup">
      {GENDERS.map(([gender, title, Picture]) => (
        <ClickableShadow
          key={gender}
          role="radio"
          aria-checked={value === gender}
          radius={20}
          wrapperStyle={styles.tile}
          style={[tile, { borderColor: (value === gender ? primary : neutral).default.color }]}
          onPress={() => onFieldChange({ name, value: gender })}
        >
          <Picture height={80} />
          <Typography fontWeight="medium" role="secondary">
            {t(title)}
          </Typography>
        </ClickableShadow>
      ))}
    </View>
  );
}

const createTile = ({ colors }: StyleFactoryInput) =>
  ({
    width: 150,
    maxWidth: '100%',
    height: 150,
    borderWidth: 2,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    backgroundColor: colors.base.b_2.color,
  }) as const;

const styles = StyleSheet.create({
  list: { width: '100%', gap: 12 },
  tiles: { flexDirection: 'row', justifyContent: 'center', gap: 16 },
  tile: { flexShrink: 1 },
});
