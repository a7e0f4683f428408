import { useColors } from 'halvora-components';
import { StyleSheet, View } from 'react-native';

export function QuizProgress({ length, selected }: { length: number; selected: number }) {
  const { primary } = useColors();
  return (
    <View
      accessible
      aria-label={`${selected + 1}/${length}`}
      role="progressbar"
      aria-valuenow={selected + 1}
      aria-valuemin={1}
      aria-valuemax={length}
      style={styles.row}
    >
      {Array.from({ length }, (_, index) => (
        <View
          key={index}
          style={[styles.bar, { backgroundColor: (index === selected ? primary.default : primary.p_10).color }]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { width: '100%', flexDirection: 'row', paddingHorizontal: 8 },
  bar: { flex: 1, height: 8, marginHorizontal: 8, borderRadius: 30 },
});
