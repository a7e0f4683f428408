import { convert, formatNutrient, PRECISION, U } from 'calculators';
import {
  CAL_WEIGHT_CHANGE_MAX_RATIO,
  CAL_WEIGHT_CHANGE_MIN_RATIO,
  CAL_WEIGHT_CHANGE_STEP,
  type EnumOf,
  enumOf,
  Goal,
  MAX_CALORIES_GOAL,
  MetricSystem,
  MIN_CALORIES_GOAL,
  percentsDiff,
} from 'core';
import { useGlobalMyself } from 'halvora-auth';
import {
  Chip,
  DateInterval,
  DatePicker,
  Input,
  InputTypes,
  LinkButton,
  Segment,
  Slider,
  Strip,
  SvgNames,
  Typography,
  useColors,
  useDate,
  useTheme,
} from 'halvora-components';
import { getUserAccuracy, InfoPopup, PibboHappy, type QuizStepProps, usePopupControls } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import type { DateTime } from 'luxon';
import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { getGoalFigures, readBody } from './goalFigures';

export interface QuizCaloriesValue {
  /** 0 until the user has answered the questions about their body, and undefined while the input is empty. */
  kcal?: number;
  /** By how many per cent the calories differ from the amount that keeps the user's weight the same. */
  ratio: number;
  /** Whether the app has calculated `kcal` from `ratio`, and updates it when the answers about the body change. */
  suggested?: boolean;
}

const CaloriesStepMode = enumOf('ratio', 'date', 'custom');
type CaloriesStepMode = EnumOf<typeof CaloriesStepMode>;

type GoalFigures = ReturnType<typeof getGoalFigures>;

/** Lets the user set their daily calories by the pace, by the date of the target weight, or as a number. */
export function QuizCaloriesStep({
  name,
  value,
  onFieldChange,
  values,
  metricSystem,
}: QuizStepProps<QuizCaloriesValue>) {
  const { t } = useTranslate();
  const now = useDate(DateInterval.hour, 'utc', true);
  const { kcal, ratio, suggested } = value as QuizCaloriesValue;
  const { isComplete, ...body } = readBody(values, now);
  const figures = getGoalFigures(body, kcal);
  const { weeks } = figures;

  const set = (changes: Partial<QuizCaloriesValue>) => onFieldChange({ name, value: { kcal, ratio, ...changes } });
  const suggest = () => set({ kcal: figures.getByRatio(ratio), suggested: true });

  // If the user has gone back and changed an answer, update a suggested goal, but keep one that they have set
  // themselves.
  const isOpen = kcal === 0 || suggested;
  const start = useEffectEvent(() => {
    if (isComplete && isOpen) suggest();
  });
  useLayoutEffect(() => start(), []); // `useEffect` would show the old goal for a moment

  // Only calculate the initial mode. If it followed `kcal`, the input could disappear while the user types.
  const [mode, setMode] = useState<CaloriesStepMode>(() =>
    figures.getDays(isOpen ? figures.getByRatio(ratio) : kcal) ? CaloriesStepMode.ratio : CaloriesStepMode.custom,
  );
  const changeMode = (next: CaloriesStepMode) => {
    setMode(next);
    if (next === CaloriesStepMode.ratio) suggest();
  };

  return (
    <View style={styles.column}>
      <View aria-live={mode === CaloriesStepMode.custom ? 'off' : 'polite'}>
        <GoalNumber kcal={kcal} outOfRange={figures.outOfRange} onReset={suggest} />
      </View>
      {figures.goal !== Goal.beHealthier && (
        <View style={styles.modes}>
          {weeks > 0 && (
            <Segment
              size="small"
              items={[
                { value: CaloriesStepMode.ratio, label: t('RATIO') },
                { value: CaloriesStepMode.date, label: t('DATE') },
                { value: CaloriesStepMode.custom, label: t('CUSTOM') },
              ]}
              selected={mode}
              onChange={changeMode}
            />
          )}
        </View>
      )}
      {mode === CaloriesStepMode.ratio && (
        <>
          <Slider
            aria-label={t('RATIO')}
            min={CAL_WEIGHT_CHANGE_MIN_RATIO}
            max={CAL_WEIGHT_CHANGE_MAX_RATIO}
            step={CAL_WEIGHT_CHANGE_STEP}
            value={ratio}
            onChange={(next) => set({ kcal: figures.getByRatio(next), ratio: next })}
          />
          <RatioWeeks figures={figures} kcal={kcal} />
          <RatioIndex figures={figures} isImperial={metricSystem === MetricSystem.imperial} />
        </>
      )}
      {mode === CaloriesStepMode.date && (
        <TargetDate
          now={now}
          days={figures.getDays(kcal)}
          onChange={(days) => set({ kcal: figures.getByDays(days) })}
        />
      )}
      {mode === CaloriesStepMode.custom && (
        <CustomGoal kcal={kcal} suggestions={figures.suggestions} onChange={(next) => set({ kcal: next })} />
      )}
    </View>
  );
}

interface GoalNumberProps {
  kcal?: number;
  outOfRange: boolean;
  onReset: () => void;
}

function GoalNumber({ kcal, outOfRange, onReset }: GoalNumberProps) {
  const { t } = useTranslate();
  const { primary, states } = useColors();
  const warning = useTheme().fonts.roles.warning.colors.default;
  const color = outOfRange ? states.warning.color : primary.default.color;
  return (
    <View style={styles.number}>
      <Typography variant="h1" fontWeight="heavy" align="center">
        {kcal ?? ' '}
      </Typography>
      <Svg width={250} height={12} viewBox="0 0 250 12" aria-hidden>
        <Path d="M4 8C60 2 170 1 246 6" stroke={color} strokeWidth={5} strokeLinecap="round" fill="none" />
      </Svg>
      {outOfRange && (
        <LinkButton color={warning} size="small" numberOfLines={2} onPress={onReset}>
          {t('CALORIES_ARE_OUT_OF_RECOMMENDED')}
        </LinkButton>
      )}
    </View>
  );
}

function RatioWeeks({ figures, kcal = 0 }: { figures: GoalFigures; kcal?: number }) {
  const { t } = useTranslate();
  const color = useTheme().fonts.roles.success.colors.default;
  const { globalUser } = useGlobalMyself();
  const tolerance = globalUser ? getUserAccuracy(globalUser) : PRECISION;
  const { visible, onOpen, onClose, onStatus } = usePopupControls();
  const { weeks, paceName, recommended } = figures;
  if (!weeks)
    return (
      <Typography role="secondary" align="center">
        {t('INVALID_GOAL')}
      </Typography>
    );
  const duration = weeks === 1 ? `1 ${t('WEEK')}` : t('WEEKS_$', { value: weeks });
  return (
    <View style={styles.line}>
      <Typography role="secondary">{paceName ? `${duration} - ${t(paceName)}` : duration}</Typography>
      {paceName && percentsDiff(recommended, kcal) < tolerance && (
        <LinkButton color={color} iconRight={SvgNames.InfoCircle} iconSize={18} onPress={onOpen}>
          ({t('RECOMMENDED')})
        </LinkButton>
      )}
      <View>
        <InfoPopup
          Image={PibboHappy}
          info={[{ title: t('RECOMMENDED'), message: t('THE_PERFECT_RATE_TO_KEEP_YOU_CHALLENGED') }]}
          withCloseButton
          visible={visible}
          onStatus={onStatus}
          onClose={onClose}
        />
      </View>
    </View>
  );
}

function RatioIndex({ figures: { pace, goal }, isImperial }: { figures: GoalFigures; isImperial: boolean }) {
  const { t } = useTranslate();
  const color = useTheme().links.roles.primary.colors.default;
  const shown = formatNutrient(isImperial ? convert(U.KILOGRAM, U.POUND, pace) : pace, 3);
  return (
    <Typography role="secondary" align="center">
      {t(goal === Goal.gainMass ? 'GAIN' : 'LOSE')}:{' '}
      <Typography variant="span" fontWeight="medium" color={color}>
        {shown}
        {t(isImperial ? 'LB' : 'KG').toLocaleLowerCase()} / {t('WEEK')}
      </Typography>
    </Typography>
  );
}

interface TargetDateProps {
  now: DateTime;
  days: number;
  onChange: (days: number) => void;
}

function TargetDate({ now, days, onChange }: TargetDateProps) {
  const { t } = useTranslate();
  const [target, setTarget] = useState(() => now.plus({ days }));
  return (
    <DatePicker
      syncDates
      zone="utc"
      selected={target}
      minimumDate={now}
      onChange={(date) => {
        setTarget(date);
        onChange(Math.floor(Math.abs(date.diff(now, 'days').days)));
      }}
      additionalProps={{
        size: 'large',
        iconLeft: SvgNames.Calendar,
        placeholderText: t('THE_DAY_OF_THE_GOAL'),
        required: true,
        min: now,
        sync: true,
        zone: 'utc',
      }}
    />
  );
}

interface CustomGoalProps {
  kcal?: number;
  suggestions: readonly number[];
  onChange: (kcal?: number) => void;
}

function CustomGoal({ kcal, suggestions, onChange }: CustomGoalProps) {
  const { t } = useTranslate();
  return (
    <>
      <Input
        name="calories"
        type={InputTypes.Number}
        size="large"
        required
        min={MIN_CALORIES_GOAL}
        max={MAX_CALORIES_GOAL}
        iconLeft={SvgNames.Target}
        placeholder={t('CHANGE_GOAL')}
        value={kcal || undefined}
        onChange={onChange}
      />
      {!!kcal && (
        <Strip gap={8} contentContainerStyle={styles.chips}>
          {suggestions.map((suggestion) => (
            <Chip
              key={suggestion}
              size="small"
              type="round"
              role={suggestion === kcal ? 'primary' : 'neutral'}
              onPress={() => onChange(suggestion)}
            >
              {suggestion}
            </Chip>
          ))}
        </Strip>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  // The modes are hidden while the typed calories don't lead to the target weight. Keep their height, so that the
  // input below doesn't move.
  modes: { minHeight: 38 },
  number: { alignItems: 'center', gap: 4, marginBottom: 8 },
  line: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', alignItems: 'center', gap: 6 },
  chips: { flexGrow: 1, justifyContent: 'center', paddingVertical: 8 },
});
