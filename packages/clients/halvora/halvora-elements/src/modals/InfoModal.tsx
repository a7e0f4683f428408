import {
  type DrawingProps,
  LinkButton,
  type StyleFactoryInput,
  Typography,
  useArrows,
  useColorScheme,
  useSpaceBesideColumn,
  useStyles,
  useTheme,
} from 'halvora-components';
import { FIXED_AD_BOTTOM_OFFSET, FixedAdmobBanner } from 'halvora-monetization';
import { ModalWrapper } from 'halvora-navigation';
import type { ComponentType } from 'react';
import { Platform, StyleSheet, View } from 'react-native';

interface InfoModalElement {
  title: string;
  description?: string;
  Icon?: ComponentType<DrawingProps>;
  iconBg?: string;
  subTitle?: string;
  subDescription?: string;
  link?: { label: string; onPress: () => void };
}

export interface InfoModalProps {
  title: string;
  description?: string;
  bgColor: string;
  Icon: ComponentType<DrawingProps>;
  elements: readonly InfoModalElement[];
  ads?: boolean;
}

export function InfoModal({ title, description, bgColor, Icon, elements, ads = true }: InfoModalProps) {
  const styles = useStyles(createStyles);
  const isColumn = useSpaceBesideColumn() > 0;
  return (
    <>
      <ModalWrapper closeType={Platform.OS === 'ios' ? 'line' : 'cross'} sideSpace={0}>
        <View style={[styles.head, isColumn && styles.top, { backgroundColor: bgColor }]}>
          <Icon height={100} />
        </View>
        <View style={[styles.block, isColumn && styles.bottom]}>
          <Typography variant="h4" fontWeight="bold" align="center">
            {title}
          </Typography>
          {!!description && (
            <Typography fontWeight="medium" role="tertiary" align="center">
              {description}
            </Typography>
          )}
        </View>
        {elements.map((element) => (
          <ElementCard key={element.title} {...element} />
        ))}
        {ads && <View style={{ height: FIXED_AD_BOTTOM_OFFSET }} />}
      </ModalWrapper>
      {ads && <FixedAdmobBanner />}
    </>
  );
}

function ElementCard({ title, description, Icon, iconBg, subTitle, subDescription, link }: InfoModalElement) {
  const styles = useStyles(createStyles);
  const { arrow } = useArrows();
  const { fonts, links } = useTheme();
  const { isDarkMode } = useColorScheme();
  return (
    <View style={[styles.block, styles.card]}>
      {Icon && (
        <View style={[styles.circle, iconBg ? { backgroundColor: iconBg } : undefined]}>
          <Icon height={43} width={43} />
        </View>
      )}
      <Typography variant="h5" fontWeight="heavy" align="center">
        {title}
      </Typography>
      {!!description && (
        <Typography fontWeight="medium" role="tertiary" align="center">
          {description}
        </Typography>
      )}
      {(subTitle || subDescription || link) && (
        <View style={styles.inner}>
          {!!subTitle && (
            <Typography variant="h6" fontWeight="heavy" align="center">
              {subTitle}
            </Typography>
          )}
          {!!subDescription && <Typography align="center">{subDescription}</Typography>}
          {link && (
            <LinkButton
              // The violet of links has too little contrast in dark mode.
              color={(isDarkMode ? fonts.roles.primary : links.roles.primary).colors.default}
              iconRight={arrow}
              onPress={link.onPress}
            >
              {link.label}
            </LinkButton>
          )}
        </View>
      )}
    </View>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) => {
  const background = { backgroundColor: colors.neutral.n_10.color };
  return StyleSheet.create({
    head: { height: 180, alignItems: 'center', justifyContent: 'center' },
    top: { marginTop: 16, borderTopStartRadius: 20, borderTopEndRadius: 20 },
    bottom: { borderBottomStartRadius: 20, borderBottomEndRadius: 20 },
    block: { ...background, padding: 16, paddingVertical: 20, gap: 8 },
    card: { marginHorizontal: 16, marginTop: 16, borderRadius: 20, alignItems: 'center' },
    circle: { ...background, width: 70, height: 70, borderRadius: 35, alignItems: 'center', justifyContent: 'center' },
    inner: {
      width: '100%',
      marginTop: 8,
      padding: 16,
      gap: 6,
      borderRadius: 12,
      backgroundColor: colors.neutral.n_8.color,
    },
  });
};
