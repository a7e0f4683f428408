import { SchemaDietTrackerPlanInstructionType } from 'core';
import type { DietTrackerPlan } from 'documents';
import {
  Divider,
  type SegmentOption,
  Shadow,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  Typography,
  useColors,
  useStyles,
} from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import { useMemo, useState } from 'react';
import { View } from 'react-native';
import { useReadText } from '../texts';

interface Instruction {
  readonly isTip: boolean;
  readonly description: string;
}

export function usePlanInstructions(plan?: Pick<DietTrackerPlan, 'instructions' | 'originLang'>): Instruction[] {
  const readText = useReadText();
  return useMemo(
    () =>
      (plan?.instructions.items ?? []).map((item) => ({
        isTip: item.type === SchemaDietTrackerPlanInstructionType.tip,
        description: readText(item, 'description', plan?.originLang),
      })),
    [plan, readText],
  );
}

/**
 * Returns the props of a `Segment` that switches between the parts of an element and its instructions. `parts` is the
 * label of the first option.
 */
export function useInstructionsSegment(parts: TextKey) {
  const { t } = useTranslate();
  const [selected, onChange] = useState<'parts' | 'instructions'>('parts');
  const items: SegmentOption<typeof selected>[] = [
    { label: t(parts), value: 'parts' },
    { label: t('INSTRUCTIONS'), value: 'instructions' },
  ];
  return { type: 'round', size: 'small', items, selected, onChange } as const;
}

interface InstructionsListProps {
  instructions: readonly Instruction[];
  /** Shows plain texts with dividers instead of cards. */
  compact?: boolean;
}

export function InstructionsList({ instructions, compact = false }: InstructionsListProps) {
  const { t } = useTranslate();
  const block = useStyles(createBlock);
  const color = useColors().actions.primary.default.color;
  return (
    <View style={{ gap: compact ? 12 : 28 }}>
      {instructions.map(({ isTip, description }, index) => (
        <View key={index} style={{ gap: compact ? 10 : 20 }}>
          {compact && index > 0 && <Divider type="horizontal" />}
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
            <SvgIcon name={isTip ? SvgNames.Idea : SvgNames.CircleCheckFilled} height={24} color={color} />
            <Typography fontWeight="medium">{t(isTip ? 'TIPS' : 'TASK')}</Typography>
          </View>
          {compact ? (
            <Typography role="secondary">{description}</Typography>
          ) : (
            <Shadow style={block}>
              <Typography role="secondary">{description}</Typography>
            </Shadow>
          )}
        </View>
      ))}
    </View>
  );
}

const createBlock = ({ colors }: StyleFactoryInput) =>
  ({ padding: 16, borderRadius: 16, backgroundColor: colors.base.b_2.color }) as const;
