import { AuthContext, SignFailure, useGlobalMyself, useIsAuthorized } from 'halvora-auth';
import { Checkbox, MAX_WIDTH_CHART_WIDTH, OrvaneLogoSvg, Typography, useAppUser } from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import { ScreenWrapper } from 'halvora-navigation';
import { useLatest } from 'hooks';
import { useContext, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Floating } from '../widgets/Floating';
import { Loading } from '../widgets/Loading';

const LINES: readonly TextKey[] = ['PREPARING_YOUR_ACCOUNT', 'ANALYZING_RECEIVED_DATA', 'CALCULATING_THE_BEST_PROGRAM'];
const LINE_MS = 1000;
const CLOSE_MS = 500;

interface QuizLoaderProps {
  /** True once the answers have been saved. */
  finished: boolean;
  /** True for new users. The loader then also waits for their user documents: the diary can't open without them. */
  initial: boolean;
  onFinish: () => void;
}

/** Shows the progress while the answers are saved, and then calls `onFinish`, which closes the questionnaire. */
export function QuizLoader({ finished, initial, onFinish }: QuizLoaderProps) {
  const { t } = useTranslate();
  const isAuthorized = useIsAuthorized();
  const { globalUser } = useGlobalMyself();
  const user = useAppUser();
  const { error } = useContext(AuthContext);
  const [ticked, setTicked] = useState(0);
  const close = useLatest(onFinish);

  useEffect(() => {
    if (ticked === LINES.length) return;
    const timer = setTimeout(() => setTicked(ticked + 1), LINE_MS);
    return () => clearTimeout(timer);
  }, [ticked]);

  const isKnown = isAuthorized && !!user && !!globalUser;
  const done = finished && ticked === LINES.length && (isKnown || !initial);
  useEffect(() => {
    if (!done) return;
    const timer = setTimeout(() => close.current(), CLOSE_MS);
    return () => clearTimeout(timer);
  }, [done, close]);

  return (
    <ScreenWrapper staticScreen>
      <View style={styles.column}>
        <Floating>
          <OrvaneLogoSvg width={190} height={160} />
        </Floating>
        <View style={styles.text}>
          <Typography role="secondary" fontWeight="bold" align="center">
            {t('GIVE_US_A_MINUTE_TO_CHOOSE_BEST_PLAN')}
          </Typography>
        </View>
        <View style={styles.lines}>
          {LINES.map((line, index) => (
            <View key={line} style={styles.line}>
              <View style={styles.mark}>
                {index < ticked ? <Checkbox value type="rounded" size="medium" unresponsive /> : <Loading size={25} />}
              </View>
              <Typography role="secondary">{t(line)}</Typography>
            </View>
          ))}
        </View>
        {initial && !!error && <SignFailure />}
      </View>
    </ScreenWrapper>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 32 },
  text: { maxWidth: MAX_WIDTH_CHART_WIDTH, paddingHorizontal: 16 },
  lines: { gap: 20 },
  line: { height: 30, flexDirection: 'row', alignItems: 'center', gap: 12 },
  mark: { width: 28, alignItems: 'center' },
});
