import { formatNutrient } from 'calculators';
import { Button, type ButtonProps, Dropdown, SvgNames, Typography } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { StyleSheet, View } from 'react-native';
import { getPortionString, type PortionControls } from '../portions';

/** Which portion, and how many of it. */
export function PortionSelect({ choice, portions, selected, setWeight, addPortion, removePortion }: PortionControls) {
  const { t } = useTranslate();
  return (
    <View style={styles.row}>
      <View style={styles.select}>
        <Dropdown
          // A new one for other portions: it would go on showing what was picked, which they may not have.
          key={portions.map(({ weight }) => weight).join()}
          name="portion"
          aria-label={t('SELECT_PORTION')}
          size="small"
          values={portions.map((portion) => ({ label: getPortionString(portion, t), value: portion.weight }))}
          selected={selected.weight}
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
  /** Without it the limit is reached. */
  onAdd?: () => void;
  onSubtract?: () => void;
}

function Counter({ count, onAdd, onSubtract }: CounterProps) {
  const { t } = useTranslate();
  return (
    <View style={styles.row}>
      <RoundButton label={t('REMOVE')} icon={SvgNames.Minus} onPress={onSubtract} />
      <View style={styles.count} aria-live="polite">
        <Typography size={count > 10 ? undefined : 20} lineHeight={28} fontWeight="bold" align="center">
          {formatNutrient(count)}
        </Typography>
      </View>
      <RoundButton label={t('ADD')} icon={SvgNames.Plus} onPress={onAdd} />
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
  field: { gap: 4, paddingHorizontal: 8 }, // small phones have just the room for "Tablespoon (15g)"
  count: { minWidth: 30 },
});
