import { formatNutrient } from 'calculators';
import { PORTION_STEP } from 'core';
import { Button, type ButtonProps, Dropdown, SvgNames, Typography } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { StyleSheet, View } from 'react-native';
import { getPortionString, type PortionControls } from '../portions';

export function PortionSelect({ choice, portions, selected, setWeight, addPortion, removePortion }: PortionControls) {
  const { t } = useTranslate();
  return (
    <View style={styles.row}>
      <View style={styles.select}>
        <Dropdown
          // Remount when the portions change: `Dropdown` keeps its selection, which may not be among the new portions.
          key={portions.map(({ weight }) => weight).join()}
          name="portion"
          aria-label={t('SELECT_PORTION')}
          size="small"
          values={portions.map((portion) => ({ label: getPortionString(portion, t), value: portion.weight }))}
          selected={selected.weight}
          numberOfLines={2} // on narrow phones, one line would cut off the weight after "Benutzerdefiniert"
          style={styles.field}
          onChange={(weight) => setWeight(Number(weight))}
        />
      </View>
      <Counter count={choice.portionsNumber} onAdd={addPortion} onSubtract={removePortion} />
    </View>
  );
}

interface CounterProps {
  count: number;
  /** Undefined at the highest possible count. */
  onAdd?: () => void;
  /** Undefined at the lowest possible count. */
  onSubtract?: () => void;
}

function Counter({ count, onAdd, onSubtract }: CounterProps) {
  const { t } = useTranslate();
  return (
    <View style={styles.row}>
      <RoundButton label={`${t('PORTION')} −${PORTION_STEP}`} icon={SvgNames.Minus} onPress={onSubtract} />
      <View style={styles.count} aria-live="polite">
        <Typography size={count > 10 ? undefined : 20} lineHeight={28} fontWeight="bold" align="center">
          {formatNutrient(count)}
        </Typography>
      </View>
      <RoundButton label={`${t('PORTION')} +${PORTION_STEP}`} icon={SvgNames.Plus} onPress={onAdd} />
    </View>
  );
}

const RoundButton = ({ label, icon, onPress }: Pick<ButtonProps, 'onPress'> & { label: string; icon: SvgNames }) => (
  <Button
    aria-label={label}
    role="neutral"
    type="round"
    size="small"
    iconLeft={icon}
    iconSize={18}
    disabled={!onPress}
    onPress={onPress ?? (() => undefined)}
  />
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  select: { flex: 1, marginEnd: 4 },
  field: { gap: 4, paddingHorizontal: 8 }, // leaves just enough room for "Tablespoon (15g)" on small phones
  count: { minWidth: 30 },
});
