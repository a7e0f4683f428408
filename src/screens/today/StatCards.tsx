import type { DietTrackerDay } from 'documents';
import { LinearGradient } from 'expo-linear-gradient';
import { useGlobalMyself } from 'halvora-auth';
import {
  CircleProgress,
  Clickable,
  Collapsible,
  LinearProgress,
  Lottie,
  SvgIcon,
  SvgNames,
  Swipeable,
  ToastTypes,
  Typography,
  useColors,
  useRightToLeft,
  useToasts,
  useVibrate,
} from 'halvora-components';
import {
  InfoPopup,
  Loading,
  lottiePibboDefaultAnimation,
  lottiePibboLowAnimation,
  lottiePibboReadyAnimation,
  lottiePibboWarningAnimation,
  Target,
  usePopupControls,
} from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { type ComponentProps, useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NUTRIENT_COLORS } from '../../elements/cards/CardNutrients';
import { getGramUnit } from '../../elements/nutrients';
import { type DayFigures, getDayFigures, getStatCards, type StatCardMode } from './dayFigures';

interface SwipeableStatCardsProps {
  day?: DietTrackerDay | null;
  loading: boolean;
}

/** Compares a day with the user's goal and, on a second card, with the day's plan if that differs from the goal. */
export function SwipeableStatCards({ day, loading }: SwipeableStatCardsProps) {
  const { globalUser } = useGlobalMyself();
  const [opened, setOpened] = useState(false);
  const { modes, start } = getStatCards(day, globalUser);
  const cards = modes.map((mode) => (
    <View key={mode} style={{ paddingHorizontal: 16, paddingVertical: 4 }}>
      <StatCard
        mode={mode}
        figures={getDayFigures(mode, day, globalUser)}
        opened={opened}
        onChangeOpened={setOpened}
        loading={loading}
      />
    </View>
  ));
  if (cards.length === 1) return cards[0];
  return (
    <Swipeable key={start} index={start} showsDots autoHeight>
      {cards}
    </Swipeable>
  );
}

interface StatCardProps {
  mode: StatCardMode;
  figures: DayFigures;
  opened: boolean;
  onChangeOpened: (opened: boolean) => void;
  loading: boolean;
}

function StatCard({ mode, figures, opened, onChangeOpened, loading }: StatCardProps) {
  const { t } = useTranslate();
  const { showToast } = useToasts();
  const { custom, neutral, accents } = useColors();
  const rightToLeft = useRightToLeft();
  const target = usePopupControls();
  const { left, eaten, percents, warned, reference } = figures;
  const name = t(mode === 'plan' ? 'PLAN_CAL' : 'TARGET_CAL');
  const white = neutral.white.color;
  const warning = accents.a_5.default.color;
  const { start, end } = custom.gradients.statCard;

  return (
    <LinearGradient colors={[start.color, end.color]} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={styles.card}>
      <View style={styles.head}>
        <Clickable
          hitSlop={10}
          onPress={() => showToast({ type: ToastTypes.info, message: `${name}: ${reference}` })}
          style={styles.name}
        >
          <Typography size={12} lineHeight={18} fontWeight="bold" transform="uppercase" color={white}>
            {name}
          </Typography>
          <SvgIcon name={SvgNames.QuestionMark} height={16} color={white} />
        </Clickable>
        {loading ? (
          <Loading size="small" color={white} />
        ) : (
          <SvgIcon name={SvgNames.ThreeDots} height={24} color={white} />
        )}
      </View>
      <View style={styles.middle}>
        <View style={styles.figures}>
          <Figure label={t('KCAL_LEFT')} value={left} size={34} lineHeight={38} color={warned ? warning : white}>
            {warned && (
              <Clickable aria-label={t('TARGET_CAL')} hitSlop={14} onPress={target.onOpen}>
                <SvgIcon name={SvgNames.WarningCircle} height={18} color={warning} />
              </Clickable>
            )}
          </Figure>
          <Figure label={t('EATEN')} value={eaten} size={22} lineHeight={26} color={white} />
        </View>
        <View style={styles.ring}>
          <View style={rightToLeft && styles.mirrored}>
            <CircleProgress
              aria-label={t('EATEN')}
              size={138}
              strokeWidth={11}
              cut="horseshoe"
              bg={white}
              percents={percents}
              color={warned ? warning : accents.a_4.default.color}
            >
              <View />
            </CircleProgress>
          </View>
          <View style={styles.mascot}>
            <Mascot figures={figures} />
          </View>
        </View>
      </View>
      <Collapsible open={opened}>
        <NutritionValue macros={figures.macros} />
      </Collapsible>
      <Clickable
        aria-label={t('MORE')}
        aria-expanded={opened}
        onPress={() => onChangeOpened(!opened)}
        style={styles.fold}
      >
        <SvgIcon
          name={SvgNames.CaretDown}
          height={16}
          color={white}
          style={opened && { transform: [{ rotate: '180deg' }] }}
        />
      </Clickable>
      <View>
        <InfoPopup
          Image={Target}
          info={[{ title: `${t('TARGET_CAL')}:`, message: String(figures.target) }]}
          visible={target.visible}
          onStatus={target.onStatus}
          onClose={target.onClose}
        />
      </View>
    </LinearGradient>
  );
}

/**
 * A number above its label. Screen readers read the label first, and on phones both together, unless there is a button
 * beside the number (`children`), which they could not press then.
 */
function Figure({
  label,
  value,
  children,
  ...number
}: { label: string; value: number } & ComponentProps<typeof Typography>) {
  return (
    <View accessible={!children} style={styles.figure}>
      <Typography size={14} lineHeight={18} fontWeight="medium" color={useColors().neutral.white.color}>
        {label}
      </Typography>
      <View style={styles.number}>
        <Typography fontWeight="heavy" {...number}>
          {value}
        </Typography>
        {children}
      </View>
    </View>
  );
}

const MOVING_MS = 5000;
const ONCE_MS = 100;

/**
 * Animates the mascot for a few seconds when it appears, and when it changes to a pose other than the default one. When
 * the user presses it, the animation plays once.
 */
function usePibboAnimation(pose: object) {
  const vibrate = useVibrate();
  const [animated, setAnimated] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const run = useCallback((duration: number) => {
    clearTimeout(timer.current);
    setAnimated(true);
    timer.current = setTimeout(() => {
      timer.current = undefined;
      setAnimated(false);
    }, duration);
  }, []);
  useEffect(() => run(MOVING_MS), [run]);
  useEffect(() => {
    if (pose !== lottiePibboDefaultAnimation) run(MOVING_MS);
  }, [pose, run]);
  useEffect(() => () => clearTimeout(timer.current), []);
  const animateOnce = () => {
    if (timer.current) return;
    vibrate(100);
    run(ONCE_MS);
  };
  return { animated, animateOnce };
}

function getPose({ completed, farFromTarget, warned }: DayFigures) {
  if (completed) return lottiePibboReadyAnimation;
  if (farFromTarget) return lottiePibboLowAnimation;
  return warned ? lottiePibboWarningAnimation : lottiePibboDefaultAnimation;
}

function Mascot({ figures }: { figures: DayFigures }) {
  const pose = getPose(figures);
  const { animated, animateOnce } = usePibboAnimation(pose);
  return (
    <Clickable activeOpacity={1} aria-label="Pibbo" onPress={animateOnce}>
      <Lottie autoPlay loop prevent={!animated} source={pose} style={{ width: 76, height: 84 }} />
    </Clickable>
  );
}

function NutritionValue({ macros }: { macros: DayFigures['macros'] }) {
  const { t } = useTranslate();
  const { neutral, accents } = useColors();
  const white = neutral.white.color;
  const warning = accents.a_5.default.color;
  const names = { proteins: t('PROTEINS'), fats: t('FATS'), carbs: t('CARBS') };
  const unit = getGramUnit(t);
  return (
    <View style={styles.macros}>
      {macros.map(({ name, eaten, reference, percents, over, offGoal }) => (
        <View key={name} style={styles.macro}>
          <Typography size="small" fontWeight="medium" color={white}>
            {names[name]}
          </Typography>
          <View style={styles.bar}>
            <LinearProgress
              aria-label={names[name]}
              size="small"
              percents={percents}
              backgroundColor={white}
              lineColor={accents[NUTRIENT_COLORS[name]].default.color}
            />
          </View>
          <Typography size="small" fontWeight="medium" color={over ? warning : white} numberOfLines={1}>
            {eaten}
            {unit}
            <Typography variant="span" size="small" fontWeight="medium" color={offGoal ? warning : white}>
              {` / ${reference}${unit}`}
            </Typography>
          </Typography>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { minHeight: 200, borderRadius: 20, overflow: 'hidden' },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingStart: 20,
    paddingEnd: 16,
    paddingTop: 13,
  },
  name: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  middle: { height: 136, flexDirection: 'row', justifyContent: 'space-between', paddingStart: 20, paddingEnd: 24 },
  figures: { paddingTop: 8, gap: 10, flexShrink: 1 },
  figure: { flexDirection: 'column-reverse' },
  number: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  ring: { width: 138, height: 138, marginTop: -6 },
  mirrored: { transform: [{ scaleX: -1 }] },
  mascot: { position: 'absolute', start: -26, bottom: -2 },
  macros: {
    flexDirection: 'row',
    marginHorizontal: 12,
    marginTop: 8,
    paddingVertical: 9,
    borderRadius: 16,
    backgroundColor: 'rgba(49, 16, 120, 0.45)',
  },
  macro: { flex: 1, alignItems: 'center', gap: 6 },
  bar: { alignSelf: 'stretch', paddingHorizontal: 10 },
  fold: { height: 32, alignItems: 'center', justifyContent: 'center' },
});
