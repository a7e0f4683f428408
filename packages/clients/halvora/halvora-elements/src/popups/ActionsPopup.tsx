import { Clickable, Divider, SIDE_PADDING, SvgIcon, type SvgNames, Typography, useColors } from 'halvora-components';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Dialog, type DialogProps } from './Dialog';

export interface PopupAction {
  alias: string;
  label: string;
  icon: SvgNames;
  /** Also has to close the popup, which otherwise stays open. */
  onAction: () => void;
}

interface ActionsPopupProps extends DialogProps {
  title: string;
  actions: readonly PopupAction[];
  onCancel: () => void;
}

export function ActionsPopup({ title, actions, onCancel, ...popup }: ActionsPopupProps) {
  const color = useColors().neutral.n_3.color;
  const { bottom } = useSafeAreaInsets();
  return (
    <Dialog {...popup} name={title} onClose={onCancel}>
      <Typography size="large" fontWeight="medium" align="center" numberOfLines={1} style={styles.title}>
        {title}
      </Typography>
      <Divider type="horizontal" />
      <ScrollView bounces={false} contentContainerStyle={{ paddingBottom: bottom + 8 }}>
        {actions.map(({ alias, label, icon, onAction }) => (
          <Clickable key={alias} onPress={onAction} style={styles.row}>
            <Typography fontWeight="medium" numberOfLines={1} style={styles.label}>
              {label}
            </Typography>
            <SvgIcon name={icon} height={20} color={color} />
          </Clickable>
        ))}
      </ScrollView>
    </Dialog>
  );
}

const styles = StyleSheet.create({
  title: { marginHorizontal: 48, marginVertical: 16 },
  row: { height: 56, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: SIDE_PADDING },
  label: { flex: 1 },
});
