import type { DietTrackerDiet } from 'documents';
import { useGlobalUserId } from 'halvora-auth';
import {
  Clickable,
  DraggableList,
  makeWebStyles,
  SIDE_PADDING,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  Typography,
  useColors,
  useSmallMobileSize,
  useStyles,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useDietRemovePlan, useDietUpdatePlan } from '../../data/diet/accessors';
import { ElementPopup } from '../../elements/ElementPopup';
import type { Elements } from '../../elements/kinds';

interface UpdateDietPlanPopupProps {
  diet: DietTrackerDiet;
  plan: Pick<Elements['plan'], 'id' | 'name' | 'previewUrl'>;
  /** The day of the diet that has this plan now. Undefined for a plan that is being added. */
  target?: number;
  providerId?: string | null;
  visible: boolean;
  onConfirm: () => void;
  onCancel: () => void;
}

/** Adds a plan to a diet, or moves or removes it. The user drags it to its day. */
export function UpdateDietPlanPopup({ diet, plan, target, providerId, ...popup }: UpdateDietPlanPopupProps) {
  const { t } = useTranslate();
  const userId = useGlobalUserId();
  const styles = useStyles(createRow);
  const { neutral, primary } = useColors();
  const color = neutral.n_4.color;
  const update = useDietUpdatePlan();
  const removal = useDietRemovePlan();

  // Keep the days as they were when the popup opened: saving updates `diet` while the popup is still closing.
  const [days, setDays] = useState(() => {
    const others = diet.plans.plans.map(({ day }, place) => ({ place, day, isOwn: day === target }));
    const last = Math.max(0, ...others.map(({ day }) => day));
    return target ? others : [...others, { place: others.length, day: last + 1, isOwn: true }];
  });
  const [day, setDay] = useState(target ?? days.length);

  const { height } = useWindowDimensions();
  const isSmall = useSmallMobileSize();
  const share = days.length > 2 ? (isSmall ? 0.6 : 0.45) : isSmall ? 0.35 : 0.25;

  const params = { planId: plan.id, dietId: diet.id };
  const query = { providerId, planProviderId: target ? userId : providerId };
  return (
    <ElementPopup
      {...popup}
      staticView
      kind="plan"
      element={plan}
      subImageBg={primary.p_10.color}
      loading={update.loading || removal.loading}
      save={() => update.action({ params, query, body: { day } })}
      removal={
        target ? { question: 'REMOVE_PLAN', remove: () => removal.action({ params, query, body: {} }) } : undefined
      }
    >
      <View style={[lists.list, { maxHeight: height * share }]}>
        <Typography fontWeight="medium" style={lists.inset}>
          {t('SELECT_DAY')}
        </Typography>
        <DraggableList
          scrollEnabled
          startOffset={(day - 1 - ROWS_ABOVE) * (ROW.height + ROW.marginBottom)}
          contentContainerStyle={lists.inset}
          items={days}
          keyId="place"
          onChange={({ items, to }) => {
            setDays(items);
            setDay(to + 1);
          }}
          renderItem={({ day: number, isOwn }, drag, isActive, dragDisabled) => {
            const start = isOwn && !isActive && !dragDisabled ? drag : undefined;
            return (
              <Clickable
                role="none"
                accessible={false}
                focusable={false}
                disabled={!isOwn}
                onLongPress={start}
                style={[styles, isOwn ? DRAGGED : { opacity: 0.5 }]}
              >
                <SvgIcon name={SvgNames.Calendar} height={20} color={color} />
                <Typography style={{ flex: 1 }}>{t('DAY_$', { day: number })}</Typography>
                <Clickable
                  aria-label={t('DAY_$', { day: number })}
                  disabled={!start}
                  hitSlop={12}
                  onPressIn={start}
                  style={DRAGGED}
                >
                  <SvgIcon name={SvgNames.DraggableDots} height={20} color={color} />
                </Clickable>
              </Clickable>
            );
          }}
        />
      </View>
    </ElementPopup>
  );
}

const ROW = { height: 48, marginBottom: 8 };
/** The number of rows that are visible above the plan's own row when the list opens. */
const ROWS_ABOVE = 1;

/** Without this, browsers scroll the page when a finger drags the row. */
const DRAGGED = makeWebStyles({ touchAction: 'none' });

// The dragged row is drawn larger. Extend the list to the edges of the popup, so that it doesn't cut the row off.
const lists = StyleSheet.create({
  list: { flexShrink: 1, gap: 12, marginHorizontal: -SIDE_PADDING },
  inset: { paddingHorizontal: SIDE_PADDING },
});

const createRow = ({ colors }: StyleFactoryInput) =>
  ({
    ...ROW,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderRadius: 12,
    backgroundColor: colors.neutral.n_9.color,
  }) as const;
