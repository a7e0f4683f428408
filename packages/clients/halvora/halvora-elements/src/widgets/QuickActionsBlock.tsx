import { Clickable, type IconSource, Typography, useColors, useSetFCIcon } from 'halvora-components';
import { StyleSheet, View } from 'react-native';
import { Loading } from './Loading';

interface QuickAction {
  /** The label. It is also the React key, so each action needs a different one. */
  name: string;
  action: () => void;
  icon: IconSource;
  iconSize?: number;
  color?: string;
  loading?: boolean;
}

/** The width of the row for one, two, three and four actions. Further actions aren't shown. */
const ROW_WIDTHS = ['100%', '60%', '80%', '100%'] as const;

export function QuickActionsBlock({ actions }: { actions: readonly QuickAction[] }) {
  const setIcon = useSetFCIcon();
  const tertiary = useColors().actions.tertiary.default.color;
  const shown = actions.slice(0, ROW_WIDTHS.length);
  return (
    <View style={[styles.row, { maxWidth: ROW_WIDTHS[shown.length - 1] }]}>
      {shown.map(({ name, action, icon, iconSize = 25, color = tertiary, loading = false }) => (
        <Clickable
          key={name}
          disabled={loading}
          aria-busy={loading}
          onPress={action}
          style={[styles.action, { width: `${Math.floor(100 / shown.length)}%` }]}
        >
          <View style={{ height: iconSize, justifyContent: 'center' }}>
            {loading ? <Loading size="small" /> : setIcon({ Icon: icon, color, height: iconSize })}
          </View>
          <Typography size="small" fontWeight="medium" align="center" color={color} numberOfLines={2}>
            {name}
          </Typography>
        </Clickable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { width: '100%', alignSelf: 'center', flexDirection: 'row', justifyContent: 'space-evenly' },
  action: { minHeight: 44, alignItems: 'center', gap: 6 },
});
