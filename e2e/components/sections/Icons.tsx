import {
  OrvaneLogoSvg,
  ProductsAndRecipesSvg,
  SvgIcon,
  SvgNames,
  TinyTolvGuySvg,
  Typography,
  useColors,
} from 'halvora-components';
import {
  LostConnection,
  PibboCelebrating,
  PibboCooking,
  PibboHappy,
  PibboSearching,
  PibboSleeping,
  PibboThinking,
  PibboWaving,
  PibboWorried,
  TolvekLogo,
} from 'halvora-elements';
import { View } from 'react-native';
import { Samples } from '../Samples';

const DRAWINGS = {
  PibboHappy,
  PibboWaving,
  PibboCelebrating,
  PibboCooking,
  PibboSearching,
  PibboSleeping,
  PibboThinking,
  PibboWorried,
  LostConnection,
  TolvekLogo,
  OrvaneLogoSvg,
  ProductsAndRecipesSvg,
  TinyTolvGuySvg,
};

export function Icons() {
  const { neutral, primary } = useColors();
  return (
    <>
      <Samples title="Drawings" row>
        {Object.entries(DRAWINGS).map(([name, Drawing]) => (
          <View key={name} style={{ width: 100, alignItems: 'center' }}>
            <Drawing height={80} width={90} />
            <Typography size="extra_small">{name}</Typography>
          </View>
        ))}
      </Samples>
      <Samples title="SvgIcon" row>
        {Object.entries(SvgNames).map(([name, value]) => (
          <View key={name} style={{ width: 76, alignItems: 'center' }}>
            <SvgIcon name={value} height={24} color={neutral.n_3.color} secondaryColor={primary.default.color} />
            <Typography size={9} role="tertiary" align="center" numberOfLines={1}>
              {name}
            </Typography>
          </View>
        ))}
      </Samples>
    </>
  );
}
