import { App, MetricSystem } from 'core';
import { fcauth } from 'database';
import { useGlobalMyself } from 'halvora-auth';
import {
  askForNotifications,
  Button,
  Clickable,
  Form,
  FormSubmitButton,
  laterPushNotifications,
  NATIVE_DRIVER,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  useArrows,
  useColorScheme,
  useColors,
  useDelay,
  useKeyboardVisible,
  useReducedMotion,
  useRightToLeft,
  useStatusBar,
  useStyles,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { requestAdmobTrackingPermissions } from 'halvora-monetization';
import { HalvoraNavigationPaths, ScreenWrapper, useHistory, useParams, useWayBack } from 'halvora-navigation';
import { captureError } from 'halvora-utils';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Platform, StyleSheet, View } from 'react-native';
import { createSteps, type QuizClosing, type QuizQuestion } from './createSteps';
import { CustomStep, QuestionStep } from './QuestionStep';
import { QuizLoader } from './QuizLoader';
import { QuizProgress } from './QuizProgress';
import { QuizNotifications, QuizRegistration, QuizTracking } from './steps/ClosingSteps';
import {
  getStepName,
  type QuizCustomStep,
  type QuizFieldType,
  type QuizFieldValue,
  type QuizStep,
  type QuizStepProps,
} from './types';
import { useQuizFinish } from './useQuizFinish';

export interface QuizScreenProps {
  fields?: readonly QuizQuestion[];
  customs?: readonly QuizCustomStep[];
  /** Returns additional goals to save in the account, such as calories. */
  getGoals?: (values: readonly QuizFieldValue[]) => object;
  /** Called after the answers have been saved in the account. */
  onFinish?: (userId: string, values: readonly QuizFieldValue[]) => Promise<unknown>;
  withNotifications?: boolean;
  withAppTracking?: boolean;
  withRegistration?: boolean;
  /** Called with the name of each page that opens, except for the first page. */
  onNextStep?: (name: string) => void;
  /** Resolves to false to keep the user on the page. */
  onStepConfirm?: (name: string, value: unknown) => Promise<boolean>;
  /** Questions that may be left unanswered. */
  optional?: readonly QuizFieldType[];
  values?: Readonly<Partial<Record<QuizFieldType, unknown>>>;
  /** Called when the user has allowed notifications. */
  onNotifications?: () => void;
}

const isEmpty = (value: unknown) => value === '' || (Array.isArray(value) && !value.length);

/** The questionnaire about the user's body and goals. New users sign up at its end; others only change their goal. */
export function QuizScreen(props: QuizScreenProps) {
  const { withNotifications = true, withAppTracking = true, withRegistration = true } = props;
  const { params } = useParams<{ initial?: string }>();
  const initial = params.initial === 'true';
  const { globalUser } = useGlobalMyself();
  const [registers] = useState(() => withRegistration && !fcauth(App.auth).currentUser);
  const [steps, setSteps] = useState(() => {
    const { fields = [], customs = [], values = {} } = props;
    const closing: QuizClosing[] = [];
    if (initial && withNotifications) closing.push('notifications');
    if (initial && withAppTracking && Platform.OS === 'ios') closing.push('tracking');
    if (initial && registers) closing.push('registration');
    return createSteps({ fields, customs, values, user: globalUser, closing });
  });
  const [metricSystem, setMetricSystem] = useState<MetricSystem>(
    globalUser?.common.calculations.metricSystem ?? MetricSystem.metric,
  );
  const { goBack, replace } = useHistory();
  const [{ index, from }, setPage] = useState({ index: 0, from: 0 });
  const [phase, setPhase] = useState<'asking' | 'saving' | 'saved'>('asking');
  const { getGoals, onFinish } = props;
  const finish = useQuizFinish({ initial, withRegistration: initial && registers, getGoals, onFinish });
  // The latest answers. Some pages answer and confirm in the same event, before React has updated `steps`.
  const latest = useRef(steps);

  const answer = ({ name, value }: QuizFieldValue) => {
    const found = latest.current.find((step) => step.type === name || getStepName(step) === name);
    latest.current = latest.current.map((step) => (step === found ? ({ ...step, value } as QuizStep) : step));
    setSteps(latest.current);
  };
  const getValues = () => latest.current.map((step) => ({ name: getStepName(step), value: step.value }));

  const save = async () => {
    setPhase('saving');
    setPhase((await finish(getValues(), metricSystem)) ? 'saved' : 'asking');
  };

  const open = (next: number) => {
    setPage({ index: next, from: Math.sign(next - index) });
    const step = latest.current[next];
    if (next > 0 && step) props.onNextStep?.(getStepName(step));
  };

  const confirm = async () => {
    const step = latest.current[index];
    if (step && props.onStepConfirm && !(await props.onStepConfirm(getStepName(step), step.value))) return;
    if (index >= latest.current.length - 1) await save();
    else open(index + 1);
  };

  const step = steps[index];
  const asksQuestion = phase === 'asking' && !!step && !isClosing(step.type);
  const turnBack = () => (index ? open(index - 1) : goBack());
  useWayBack(() => {
    if (phase === 'asking') turnBack();
  }, asksQuestion && !index);

  // Close the questionnaire if the user signs out in another browser tab: the answers belong to that user.
  const userId = globalUser?.id;
  const [startedBy] = useState(userId);
  const isLeft = !!startedBy && userId !== startedBy;
  useEffect(() => {
    if (isLeft) goBack();
  }, [isLeft, goBack]);

  const start = useRef(() => void save());
  useEffect(() => {
    if (!latest.current.length) start.current();
  }, []);

  const { isDarkMode } = useColorScheme();
  useStatusBar(isDarkMode ? 'light-content' : 'dark-content');

  if (phase !== 'asking' || !step)
    return (
      <QuizLoader
        finished={phase === 'saved'}
        initial={initial}
        onFinish={() => (initial ? replace(HalvoraNavigationPaths.root) : goBack())}
      />
    );

  const questions = steps.filter(({ type }) => !isClosing(type)).length;
  const stepProps: QuizStepProps = {
    name: getStepName(step),
    value: step.value,
    onFieldChange: answer,
    metricSystem,
    onChangeMetricSystem: setMetricSystem,
    values: getValues(),
    confirmStep: () => void confirm(),
  };
  return (
    <ScreenWrapper staticScreen topSpace={0} sideSpace={0}>
      <Form quiet>
        <Page key={index} from={from}>
          {step.type === 'registration' ? <QuizRegistration {...stepProps} /> : <StepPage step={step} {...stepProps} />}
        </Page>
        {asksQuestion && <Corners onBack={index ? turnBack : undefined} onClose={goBack} />}
        {step.type !== 'registration' && (
          <Controls
            key={`controls ${index}`}
            step={step}
            index={index}
            questions={questions}
            disabled={!props.optional?.includes(step.type) && isEmpty(step.value)}
            onAnswer={answer}
            onConfirm={confirm}
            onNotifications={props.onNotifications}
          />
        )}
      </Form>
    </ScreenWrapper>
  );
}

const isClosing = (type: QuizFieldType) => type === 'notifications' || type === 'tracking' || type === 'registration';

function StepPage({ step, ...props }: QuizStepProps & { step: QuizStep }) {
  if (step.type === 'custom') return <CustomStep step={step} {...props} />;
  if (step.type === 'notifications') return <QuizNotifications />;
  if (step.type === 'tracking') return <QuizTracking />;
  return <QuestionStep {...props} />;
}

const SLIDE_MS = 220;
const SLIDE_FROM = 48;

/** Slides the next page in from the right, and an earlier one from the left; mirrored in right-to-left languages. */
function Page({ from, children }: { from: number; children: ReactNode }) {
  const reduced = useReducedMotion();
  const rightToLeft = useRightToLeft();
  const progress = useRef(new Animated.Value(from ? 0 : 1)).current;
  useEffect(() => {
    Animated.timing(progress, { toValue: 1, duration: SLIDE_MS, useNativeDriver: NATIVE_DRIVER }).start();
  }, [progress]);
  const shift = reduced ? 0 : from * SLIDE_FROM * (rightToLeft ? -1 : 1);
  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [shift, 0] });
  return <Animated.View style={{ flex: 1, opacity: progress, transform: [{ translateX }] }}>{children}</Animated.View>;
}

function Corners({ onBack, onClose }: { onBack?: () => void; onClose: () => void }) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const color = useColors().neutral.n_3.color;
  const { arrowBack } = useArrows();
  return (
    <>
      {onBack && (
        <Clickable aria-label={t('BACK')} hitSlop={7} onPress={onBack} style={[styles.corner, { start: 16 }]}>
          <SvgIcon name={arrowBack} height={24} color={color} />
        </Clickable>
      )}
      <Clickable aria-label={t('CLOSE')} hitSlop={7} onPress={onClose} style={[styles.corner, { end: 16 }]}>
        <SvgIcon name={SvgNames.Close} height={24} color={color} />
      </Clickable>
    </>
  );
}

interface ControlsProps {
  step: QuizStep;
  index: number;
  questions: number;
  disabled: boolean;
  onAnswer: (answer: QuizFieldValue) => void;
  onConfirm: () => Promise<void>;
  onNotifications?: () => void;
}

function Controls({ step, index, questions, disabled, onAnswer, onConfirm, onNotifications }: ControlsProps) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const [busy, setBusy] = useState(false);
  // Ignore the second tap of a double tap, which was meant for the previous page.
  const settled = useDelay(SLIDE_MS);
  const bottom = [styles.bottom, { pointerEvents: settled ? 'auto' : 'none' } as const];
  // Hide the buttons while the keyboard is open. On Android the page ends above the keyboard, and can take the space of
  // the buttons. On iOS and in browsers the keyboard covers the page, so keep their space empty: if the page grew into
  // it, the input could move behind the keyboard.
  if (useKeyboardVisible()) return Platform.OS === 'android' ? null : <View style={styles.bottom} />;

  /** Returns a handler that asks for a permission, stores the answer and opens the next page, even after an error. */
  const askAndContinue = (name: QuizClosing, ask: () => Promise<unknown>) => async () => {
    setBusy(true);
    const value = await ask().catch((error) => {
      captureError(error);
      return '';
    });
    onAnswer({ name, value });
    await onConfirm();
    setBusy(false);
  };
  const allow = askAndContinue('notifications', async () => {
    const allowed = await askForNotifications(true);
    if (allowed) onNotifications?.();
    return allowed;
  });
  const later = askAndContinue('notifications', async () => {
    await laterPushNotifications();
    return false;
  });
  const track = askAndContinue('tracking', async () => {
    await requestAdmobTrackingPermissions();
    return true;
  });

  if (step.type === 'notifications')
    return (
      <View style={bottom}>
        <Button size="semi_large" loading={busy} onPress={allow}>
          {t('TURN_ON_NOTIFICATIONS')}
        </Button>
        <Button type="border_less" role="neutral" inverted disabled={busy} onPress={later}>
          {t('LATER')}
        </Button>
      </View>
    );
  if (step.type === 'tracking')
    return (
      <View style={bottom}>
        <Button size="semi_large" loading={busy} onPress={track}>
          {t('CONTINUE')}
        </Button>
      </View>
    );
  return (
    <View style={bottom}>
      <View style={styles.main}>
        <FormSubmitButton full size="semi_large" disabled={disabled} onSubmit={() => void onConfirm()}>
          {t(index === questions - 1 ? 'CONFIRM' : 'NEXT')}
        </FormSubmitButton>
      </View>
      <QuizProgress length={questions} selected={index} />
    </View>
  );
}

const createStyles = ({ insets }: StyleFactoryInput) =>
  StyleSheet.create({
    corner: {
      position: 'absolute',
      top: insets.top + 20,
      width: 30,
      height: 30,
      alignItems: 'center',
      justifyContent: 'center',
    },
    bottom: {
      height: 104 + insets.bottom,
      paddingTop: 8,
      paddingBottom: 16 + insets.bottom,
      alignItems: 'center',
      justifyContent: 'space-between',
    },
    main: { width: 200 },
  });
