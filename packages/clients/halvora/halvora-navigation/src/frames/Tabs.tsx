import {
  ACTION_BUTTON_OVERHANG,
  BOTTOM_BAR_HEIGHT,
  Clickable,
  type DrawingProps,
  MAX_CONTAINER_WIDTH,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  shadowStyles,
  Typography,
  useSmallMobileSize,
  useStyles,
  useSyncedState,
  useTheme,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { type ComponentType, Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import type { EdgeInsets } from 'react-native-safe-area-context';

export type TabIcon = ComponentType<DrawingProps & { selected?: boolean }>;

interface TabsProps {
  state: { index: number; routes: readonly { key: string; name: string }[] };
  descriptors: Readonly<Record<string, { options: { title?: string; Icon?: TabIcon } }>>;
  navigation: {
    emit: (event: { type: 'tabPress'; target: string; canPreventDefault: true }) => { defaultPrevented: boolean };
    navigate: (name: string) => void;
  };
  insets: EdgeInsets;
  activeColor: string;
  withActionButton?: boolean;
  /** Called when the action button is pressed. */
  onPress?: () => void;
  /** Rendered in the bar, for example to show the popup of the action button. */
  component?: ComponentType;
}

/** Runs `work` after the next frame has been drawn. `requestAnimationFrame` alone would run it before that. */
const afterDrawing = (work: () => void) => requestAnimationFrame(() => setTimeout(work));

/** The bottom tab bar, with an optional action button in the middle. */
export function Tabs({
  state,
  descriptors,
  navigation,
  insets,
  activeColor,
  withActionButton = false,
  onPress,
  component: Companion = Fragment,
}: TabsProps) {
  const styles = useStyles(createStyles);
  const inactiveColor = useTheme().fonts.roles.tertiary.colors.default;
  const labelSize = useSmallMobileSize() ? 10 : 11;
  const middle = Math.ceil(state.routes.length / 2);
  // Select a pressed tab immediately, before its screen is rendered.
  const [chosen, choose] = useSyncedState(state.index);

  return (
    <View style={[styles.bar, { paddingBottom: insets.bottom }]}>
      <View style={styles.row} role="tablist">
        {state.routes.map(({ key, name }, index) => {
          const selected = index === chosen;
          const { title, Icon } = descriptors[key]?.options ?? {};
          const color = selected ? activeColor : inactiveColor;
          const open = () => {
            const { defaultPrevented } = navigation.emit({ type: 'tabPress', target: key, canPreventDefault: true });
            if (selected || defaultPrevented) return;
            choose(index);
            afterDrawing(() => navigation.navigate(name));
          };
          return (
            <Fragment key={key}>
              {withActionButton && index === middle && <View style={styles.middle} />}
              <Clickable role="tab" selected={selected} onPress={open} style={styles.tab}>
                {Icon && <Icon height={24} color={color} selected={selected} />}
                <Typography
                  variant="span"
                  size={labelSize}
                  lineHeight={14}
                  fontWeight="medium"
                  color={color}
                  numberOfLines={1}
                >
                  {title}
                </Typography>
              </Clickable>
            </Fragment>
          );
        })}
      </View>
      {withActionButton && <ActionButton onPress={onPress} />}
      <Companion />
    </View>
  );
}

function ActionButton({ onPress }: { onPress?: () => void }) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  return (
    <View style={styles.over}>
      <Clickable aria-label={t('ADD')} onPress={onPress} style={styles.action}>
        <SvgIcon name={SvgNames.Plus} height={26} color="#FFFFFF" />
      </Clickable>
    </View>
  );
}

const ACTION_SIZE = 54;

const createStyles = ({ colors, theme }: StyleFactoryInput) =>
  StyleSheet.create({
    bar: {
      zIndex: 1,
      alignItems: 'center',
      backgroundColor: colors.base.b_2.color,
      borderTopWidth: 1,
      borderTopColor: colors.neutral.n_8.color,
      ...shadowStyles(colors.neutral.black.color, [8, -2, 0.05, 14]),
    },
    row: {
      flexDirection: 'row',
      width: '100%',
      maxWidth: MAX_CONTAINER_WIDTH,
      height: BOTTOM_BAR_HEIGHT,
      paddingHorizontal: 6,
    },
    tab: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', gap: 3, paddingBottom: 1 },
    middle: { width: 66 },
    over: { position: 'absolute', top: 0, alignItems: 'center' },
    action: {
      position: 'absolute',
      top: -ACTION_BUTTON_OVERHANG,
      width: ACTION_SIZE,
      height: ACTION_SIZE,
      borderRadius: ACTION_SIZE / 2,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.buttons.roles.primary.colors.default,
      ...shadowStyles(colors.actions.primary.active.color, [8, 4, 0.32, 14]),
    },
  });
