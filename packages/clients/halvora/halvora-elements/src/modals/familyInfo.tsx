import { OrvaneLogoSvg } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { captureError } from 'halvora-utils';
import { Linking } from 'react-native';
import { useHalvoraAppsInfo } from '../apps/useHalvoraAppsInfo';
import { InfoModal } from './InfoModal';

const BACKGROUND = 'rgba(43, 39, 255, 0.1)';

/** Presents every app of the family. */
export function AppsInfoModal() {
  const { t } = useTranslate();
  const { halvoraAppsList } = useHalvoraAppsInfo();
  return (
    <InfoModal
      title="Orvane Apps Family"
      description={t('EXPLORE_APPS_HEALTHY_LIFESTYLE')}
      bgColor={BACKGROUND}
      Icon={OrvaneLogoSvg}
      elements={halvoraAppsList.map(({ name, description, icon, colors, title, link }) => ({
        title: name,
        description,
        Icon: icon,
        iconBg: colors[0],
        subTitle: title,
        link: { label: t('OPEN_IN_APP_STORE'), onPress: () => void Linking.openURL(link).catch(captureError) },
      }))}
    />
  );
}

/** Explains the one account for all of them. */
export function EcosystemInfoModal() {
  const { t } = useTranslate();
  return (
    <InfoModal
      title="Orvane One"
      description={t('ECOSYSTEM_ALL_HEALTH_FITNESS_APPS')}
      bgColor={BACKGROUND}
      Icon={OrvaneLogoSvg}
      elements={[
        {
          title: 'Orvane One',
          description: t('ACCOUNT_FOR_ALL_HEALTH_FITNESS'),
          Icon: OrvaneLogoSvg,
          iconBg: 'rgba(134, 39, 255, 0.1)',
          subTitle: t('ONE_PLACE'),
          subDescription: t('FOR_EVERYTHING_YOU_NEED_TO_ACHIEVE_GOALS'),
        },
      ]}
    />
  );
}
