import {
  ClickableShadow,
  MAX_CONTAINER_WIDTH,
  ShadowElevation,
  Strip,
  type StyleFactoryInput,
  Typography,
  useColors,
  useScroll,
  useStyles,
  useTheme,
} from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import { useHistory } from 'halvora-navigation';
import { StyleSheet, View } from 'react-native';
import type { DietTrackerElementType } from '../data/common/vocabulary';
import { getElementPreviewByType } from '../elements/pictures';
import { NavigationPaths } from '../pages/paths';

const CHIP_SIZE = 85;
const CHIP_RADIUS = 15;

/**
 * The part of React Navigation's tab state that is used here. Each route has the parameters that its tab was opened
 * with.
 */
export interface TabState {
  index: number;
  routes: readonly { params?: object }[];
}

type Tab = readonly [type: DietTrackerElementType, label: TextKey, path: string];

function ElementsSwitcher({ tabs, state: { index, routes } }: { tabs: readonly Tab[]; state: TabState }) {
  const { t } = useTranslate();
  const { push } = useHistory();
  const { spacing } = useTheme().sizes;
  const colors = useColors();
  const styles = useStyles(createStyles);
  const x = index && index * CHIP_SIZE + (index - 1) * spacing.s_2 + spacing.s_4;
  const { setScrollRef } = useScroll(x, 0, true);

  return (
    <View style={styles.bar}>
      <Strip
        ref={setScrollRef}
        gap={spacing.s_4}
        inset={spacing.s_4}
        role="tablist"
        keyboardShouldPersistTaps="never" // while typing, a tap only closes the keyboard
        contentContainerStyle={styles.chips}
      >
        {tabs.map(([type, label, path], position) => {
          const Picture = getElementPreviewByType(type);
          const selected = position === index;
          return (
            <ClickableShadow
              key={type}
              role="tab"
              selected={selected}
              radius={CHIP_RADIUS}
              elevation={ShadowElevation.ELEVATION_0}
              onPress={() => push(path, { ...routes[index]?.params })}
              style={[styles.chip, selected && { borderColor: colors.actions.primary.default.color }]}
            >
              <Picture height={34} />
              <Typography
                role="secondary"
                fontWeight="medium"
                size="small"
                lineHeight={15}
                align="center"
                numberOfLines={2}
              >
                {t(label)}
              </Typography>
            </ClickableShadow>
          );
        })}
      </Strip>
    </View>
  );
}

const DISCOVER_TABS: readonly Tab[] = [
  ['diet', 'DIETS', NavigationPaths.discoverDiets],
  ['plan', 'DAYS', NavigationPaths.discoverPlans],
  ['meal', 'MEALS', NavigationPaths.discoverMeals],
  ['recipe', 'RECIPES', NavigationPaths.discoverRecipes],
  ['product', 'FOODS', NavigationPaths.discoverProducts],
];

export const DiscoverTabSwitcher = ({ state }: { state: TabState }) => (
  <ElementsSwitcher tabs={DISCOVER_TABS} state={state} />
);

interface IngredientsTabSwitcherProps {
  state: TabState;
  paths: readonly [products: string, recipes: string];
}

export const IngredientsTabSwitcher = ({ state, paths: [products, recipes] }: IngredientsTabSwitcherProps) => (
  <ElementsSwitcher
    tabs={[
      ['product', 'FOODS', products],
      ['recipe', 'RECIPES', recipes],
    ]}
    state={state}
  />
);

const createStyles = ({ colors, theme }: StyleFactoryInput) => {
  return StyleSheet.create({
    bar: { width: '100%', maxWidth: MAX_CONTAINER_WIDTH, alignSelf: 'center' },
    chips: { paddingVertical: theme.sizes.spacing.s_4 },
    chip: {
      width: CHIP_SIZE,
      height: CHIP_SIZE,
      alignItems: 'center',
      justifyContent: 'center',
      gap: 6,
      borderWidth: 2,
      borderColor: colors.base.b_2.color,
      backgroundColor: colors.base.b_2.color,
    },
  });
};
