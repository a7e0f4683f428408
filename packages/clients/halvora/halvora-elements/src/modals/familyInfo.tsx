import { OrvaneLogoSvg } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { openOutside } from 'halvora-utils';
import { useMemo } from 'react';
import { useHalvoraAppsInfo } from '../apps/useHalvoraAppsInfo';
import { InfoModal, type InfoModalProps } from './InfoModal';

const HEAD = { bgColor: 'rgba(43, 39, 255, 0.1)', Icon: OrvaneLogoSvg, ads: false };

export function useHalvoraAppsInfoModalProps(): InfoModalProps {
  const { t } = useTranslate();
  const { halvoraAppsList } = useHalvoraAppsInfo();
  return useMemo(
    () => ({
      ...HEAD,
      title: 'Orvane Apps Family',
      description: t('EXPLORE_APPS_HEALTHY_LIFESTYLE'),
      elements: halvoraAppsList.map(({ name, description, icon, colors, title, link }) => ({
        title: name,
        description,
        Icon: icon,
        iconBg: colors[0],
        subTitle: title,
        link: { label: t('OPEN_IN_APP_STORE'), onPress: () => openOutside(link) },
      })),
    }),
    [t, halvoraAppsList],
  );
}

/** The content of the modal about "Orvane One", the account that all apps of the family share. */
export function useEcosystemInfoModalProps(): InfoModalProps {
  const { t } = useTranslate();
  return useMemo(
    () => ({
      ...HEAD,
      title: 'Orvane One',
      description: t('ECOSYSTEM_ALL_HEALTH_FITNESS_APPS'),
      elements: [
        {
          title: 'Orvane One',
          description: t('ACCOUNT_FOR_ALL_HEALTH_FITNESS'),
          Icon: OrvaneLogoSvg,
          iconBg: 'rgba(134, 39, 255, 0.1)',
          subTitle: t('ONE_PLACE'),
          subDescription: t('FOR_EVERYTHING_YOU_NEED_TO_ACHIEVE_GOALS'),
        },
      ],
    }),
    [t],
  );
}

export const AppsInfoModal = () => <InfoModal {...useHalvoraAppsInfoModalProps()} />;
export const EcosystemInfoModal = () => <InfoModal {...useEcosystemInfoModalProps()} />;
