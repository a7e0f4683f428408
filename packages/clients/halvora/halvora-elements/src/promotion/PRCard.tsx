import {
  Clickable,
  type DrawingProps,
  Shadow,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  Typography,
  useColors,
  useStyles,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';

export function AdHintButton() {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.hint}>
      <Typography size={10} lineHeight={14} fontWeight="heavy" role="tertiary">
        AD
      </Typography>
    </View>
  );
}

interface PRCardProps {
  title: string;
  text: string;
  Icon: ComponentType<DrawingProps>;
  iconHeight?: number;
  onPress: () => void;
  onClose?: () => void;
  withAdHint?: boolean;
}

/** A card that promotes an app or a screen. */
export function PRCard({ title, text, Icon, iconHeight = 66, onPress, onClose, withAdHint = false }: PRCardProps) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const color = useColors().neutral.n_4.color;
  return (
    <Shadow style={styles.card}>
      <Clickable onPress={onPress} style={styles.body}>
        <View style={styles.texts}>
          <View style={styles.title}>
            {withAdHint && <AdHintButton />}
            <Typography fontWeight="medium" numberOfLines={3} style={styles.shrinking}>
              {title}
            </Typography>
          </View>
          <Typography size="small" role="secondary">
            {text}
          </Typography>
        </View>
        <View style={styles.icon}>
          <Icon height={iconHeight} />
        </View>
      </Clickable>
      {onClose && (
        <Clickable aria-label={t('CLOSE')} activeOpacity={1} onPress={onClose} style={styles.close}>
          <SvgIcon name={SvgNames.Close} height={13} color={color} />
        </Clickable>
      )}
    </Shadow>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    card: { width: '100%', borderRadius: 25, backgroundColor: colors.base.b_2.color },
    body: { minHeight: 80, flexDirection: 'row', alignItems: 'center', padding: 16, paddingEnd: 36 },
    texts: { flex: 1, gap: 4 },
    title: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    shrinking: { flexShrink: 1 },
    icon: { width: 100, alignItems: 'center' },
    close: {
      position: 'absolute',
      top: 0,
      end: 0,
      width: 50,
      height: 50,
      alignItems: 'center',
      justifyContent: 'center',
    },
    hint: { borderWidth: 1, borderRadius: 20, borderColor: colors.neutral.n_7.color, paddingHorizontal: 6 },
  });
