import { useTranslate } from 'halvora-localization';
import type { ReactNode } from 'react';
import { Modal, Pressable, StyleSheet, View } from 'react-native';
import { Button } from '../buttons/Button';
import { Shadow } from '../styles/Shadow';
import { type StyleFactoryInput, useStyles } from '../styles/useStyles';

interface PickerSheetProps {
  visible: boolean;
  onCancel: () => void;
  onConfirm: () => void;
  cancelText?: string;
  confirmText?: string;
  children: ReactNode;
}

export function PickerSheet({ visible, onCancel, onConfirm, cancelText, confirmText, children }: PickerSheetProps) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  return (
    <Modal transparent animationType="slide" visible={visible} onRequestClose={onCancel}>
      <Pressable accessible={false} style={styles.backdrop} onPress={onCancel} />
      <Shadow style={styles.panel}>
        {children}
        <View style={styles.buttons}>
          <View style={styles.button}>
            <Button full type="round" role="neutral" onPress={onCancel}>
              {cancelText ?? t('CANCEL')}
            </Button>
          </View>
          <View style={styles.button}>
            <Button full type="round" onPress={onConfirm}>
              {confirmText ?? t('CONFIRM')}
            </Button>
          </View>
        </View>
      </Shadow>
    </Modal>
  );
}

const createStyles = ({ colors, insets }: StyleFactoryInput) =>
  StyleSheet.create({
    backdrop: { flex: 1 },
    panel: { borderTopLeftRadius: 15, borderTopRightRadius: 15, backgroundColor: colors.base.b_2.color },
    buttons: { flexDirection: 'row', gap: 20, paddingHorizontal: 40, paddingBottom: insets.bottom + 15 },
    button: { flex: 1 },
  });
