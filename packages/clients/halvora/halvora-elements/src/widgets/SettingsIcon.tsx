import { SvgIcon, SvgNames } from 'halvora-components';
import { View } from 'react-native';

const BACKGROUNDS: Readonly<Partial<Record<SvgNames, string>>> = {
  [SvgNames.Bell]: '#7D40FF',
  [SvgNames.OrvaneLogo]: '#DA71FF',
  [SvgNames.ChangeGoal]: '#70ED9A',
  [SvgNames.AlarmClock]: '#FF8888',
  [SvgNames.HalfFilledBottle]: '#80D8FE',
  [SvgNames.TermsConditions]: '#5D9DB1',
  [SvgNames.PrivacyPolicy]: '#8C5DB1',
  [SvgNames.WavesFromCorner]: '#FF58D0',
  [SvgNames.ChangeLanguage]: '#5AA8E1',
  [SvgNames.Leaf]: '#5CDC8F',
  [SvgNames.PlanForm]: '#CB88FF',
  [SvgNames.AscendingChart]: '#FFA24D',
  [SvgNames.LastHour]: '#7D40FF',
  [SvgNames.Target]: '#FF58D0',
  [SvgNames.PlayIconClock]: '#5CDC8F',
  [SvgNames.BicolorCircle]: '#FF8888',
  [SvgNames.TwoPerson]: '#FF922D',
  [SvgNames.AvatarInShield]: '#5797F8',
  [SvgNames.ShareApp]: '#FF922D',
  [SvgNames.Lock]: '#00C07B',
};

interface SettingsIconProps {
  svgName: SvgNames;
  iconWidth?: number;
  iconHeight?: number;
  iconColor?: string;
}

export const SettingsIcon = ({
  svgName,
  iconWidth = 32,
  iconHeight = 32,
  iconColor = '#FFFFFF',
}: SettingsIconProps) => (
  <View
    style={{
      width: iconWidth,
      height: iconHeight,
      borderRadius: 7,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: BACKGROUNDS[svgName] ?? 'transparent',
    }}
  >
    <SvgIcon name={svgName} width={20} height={20} color={iconColor} />
  </View>
);
