import {
  ClickableShadow,
  ShadowElevation,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  Typography,
  useColors,
  useStyles,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { ModalWrapper } from 'halvora-navigation';
import { openOutside, useAppConfig } from 'halvora-utils';
import { StyleSheet, View } from 'react-native';

const SOCIALS = [
  ['facebook', 'Facebook', SvgNames.FacebookSocial],
  ['instagram', 'Instagram', SvgNames.InstagramSocial],
  ['youtube', 'Youtube', SvgNames.YoutubeSocial],
  ['twitter', 'Twitter', SvgNames.TwitterSocial],
] as const;

export function SocialsModal() {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const color = useColors().actions.primary.default.color;
  const { socials } = useAppConfig().values;
  return (
    <ModalWrapper title={t('SOCIALS')}>
      <View style={styles.tiles}>
        {SOCIALS.map(([name, title, icon]) => (
          <ClickableShadow
            key={name}
            role="link"
            activeOpacity={0.7}
            radius={20}
            elevation={ShadowElevation.ELEVATION_1}
            wrapperStyle={styles.place}
            style={styles.tile}
            onPress={() => openOutside(socials[name].link)}
          >
            <View style={styles.icon}>
              <SvgIcon name={icon} width={50} height={name === 'twitter' ? 42 : 50} color={color} />
            </View>
            <Typography variant="h5" fontWeight="bold">
              {title}
            </Typography>
          </ClickableShadow>
        ))}
      </View>
    </ModalWrapper>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    tiles: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 20, paddingVertical: 12 },
    place: { width: '47%' },
    icon: { height: 50, justifyContent: 'center' },
    tile: {
      height: 164,
      alignItems: 'center',
      justifyContent: 'center',
      gap: 16,
      backgroundColor: colors.base.b_2.color,
    },
  });
