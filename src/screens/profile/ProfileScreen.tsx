import { App, Status } from 'core';
import type { DietTrackerUser } from 'documents';
import { setStringAsync } from 'expo-clipboard';
import { useAuthProviders } from 'halvora-auth';
import {
  Accordion,
  type AccordionElement,
  LinkButton,
  SvgNames,
  Typography,
  useAppUser,
  useArrows,
  useColors,
  useToasts,
} from 'halvora-components';
import {
  AnonymousProviderInlineHint,
  Community,
  Fire,
  getBlogSupportedLang,
  Magnifier,
  SectionHeader,
  SettingsIcon,
  SummaryInfo,
  TolvekLogo,
  Version,
} from 'halvora-elements';
import { AccountSettings } from 'halvora-elements/src/account/AccountSettings';
import { ProfileHeader } from 'halvora-elements/src/account/ProfileHeader';
import { SecuritySettings } from 'halvora-elements/src/account/SecuritySettings';
import { type TextKey, useLang, useTranslate } from 'halvora-localization';
import { HalvoraNavigationPaths, ScreenWrapper, useHistory } from 'halvora-navigation';
import { captureError, logEvent, openPage } from 'halvora-utils';
import type { ReactNode } from 'react';
import { Platform, Share, View } from 'react-native';
import { appConfig } from '../../config';
import { useAccount } from '../../data/user/accessors';
import { AVATARS } from '../../elements/pictures';
import { NavigationPaths } from '../../pages/paths';
import { NotificationsSwitch } from './NotificationsSwitch';

const { clients, policies } = appConfig.values;
/** Many desktop browsers don't support `navigator.share`. */
const hasShareSheet = Platform.OS !== 'web' || 'share' in navigator;
const OTHER_APPS = [App.programTraining, App.water, App.habits, App.fasting] as const;

export function ProfileScreen() {
  const user = useAppUser();
  return (
    <ScreenWrapper bottomOverlay topSpace={0} sideSpace={0}>
      {user && <Profile user={user} />}
    </ScreenWrapper>
  );
}

function Profile({ user }: { user: DietTrackerUser }) {
  const { t } = useTranslate();
  const { push } = useHistory();
  const { anonymous } = useAuthProviders();
  const iconBackground = useColors().primary.p_10.color;
  const { arrow } = useArrows();
  return (
    <>
      {anonymous && <AnonymousProviderInlineHint />}
      <View style={{ paddingHorizontal: 16, paddingTop: 16, gap: 16 }}>
        <ProfileHeader Logo={TolvekLogo} {...AVATARS} />
        <SummaryInfo
          items={[
            {
              title: t('TOTAL'),
              value: String(user.statistic.tracked),
              icon: <Magnifier height={16} />,
              background: iconBackground,
            },
            {
              title: t('STREAK'),
              value: t('DAYS_$', { days: user.statistic.strikes.length }),
              icon: <Fire height={18} />,
              background: iconBackground,
            },
          ]}
        />
        <Section title="COMMUNITY">
          <Community currentApp={App.dietTracker} />
        </Section>
        <Section title="OUR_APPS">
          <Community
            apps={OTHER_APPS}
            additional={
              <LinkButton
                iconRight={arrow}
                onPress={() => push(HalvoraNavigationPaths.modalsAppsInfoAuthorized)}
                style={{ paddingVertical: 14 }}
              >
                {t('MORE')}
              </LinkButton>
            }
          />
        </Section>
        <Section title="SETTINGS">
          <Settings user={user} />
        </Section>
        <Section title="INFO">
          <Info />
        </Section>
        <Version />
      </View>
    </>
  );
}

const Section = ({ title, children }: { title: TextKey; children: ReactNode }) => (
  <View style={{ paddingTop: 16 }}>
    <SectionHeader title={useTranslate().t(title)} weight="heavy" />
    {children}
  </View>
);

const row = (title: string, icon: SvgNames, onPress?: () => void): AccordionElement => ({
  title,
  svgIcon: <SettingsIcon svgName={icon} />,
  withCaret: !!onPress,
  onPress,
});

function Settings({ user }: { user: DietTrackerUser }) {
  const { t } = useTranslate();
  const { lang } = useLang();
  const { push } = useHistory();
  const { password } = useAuthProviders();
  const { showToast } = useToasts();
  const { onReset, onStatus, onRemove, onLogout, resetLoading } = useAccount();

  const share = async () => {
    try {
      if (hasShareSheet) await Share.share({ message: clients.dietTracker.url });
      else {
        await setStringAsync(clients.dietTracker.url);
        showToast({ title: t('DONE') });
      }
      logEvent('onProfileShare');
    } catch (error) {
      captureError(error);
    }
  };

  const expanding = (title: TextKey, icon: SvgNames, content: ReactNode): AccordionElement => ({
    ...row(t(title), icon),
    expand: true,
    content,
  });

  return (
    <Accordion
      elements={[
        { ...row(t('NOTIFICATIONS'), SvgNames.Bell), additional: <NotificationsSwitch user={user} /> },
        row(t('SHARE_APP'), SvgNames.TwoPerson, share),
        row(t('REMINDERS'), SvgNames.AlarmClock, () => push(NavigationPaths.reminders)),
        row(t('CHANGE_GOAL'), SvgNames.ChangeGoal, () => push(NavigationPaths.quiz)),
        {
          ...row(t('CHANGE_LANGUAGE'), SvgNames.ChangeLanguage, () => push(NavigationPaths.languageChange)),
          additional: (
            <Typography size="small" role="tertiary">
              {lang.toUpperCase()}
            </Typography>
          ),
        },
        expanding(
          'ACCOUNT',
          SvgNames.AvatarInShield,
          <AccountSettings
            user={user}
            onReset={onReset}
            onFreeze={onStatus(Status.removed)}
            onRemove={onRemove}
            onLinking={() => push(NavigationPaths.authLinking)}
            onSignOut={onLogout}
            resetLoading={resetLoading}
          />,
        ),
        ...(password ? [expanding('SECURITY', SvgNames.Lock, <SecuritySettings />)] : []),
      ]}
    />
  );
}

function Info() {
  const { t } = useTranslate();
  const { lang } = useLang();
  const { push } = useHistory();
  const open = (address: string) => () => openPage(address);
  const recommendations = clients.blog.links.recommendations.replace('{{lang}}', getBlogSupportedLang(lang));
  return (
    <Accordion
      elements={[
        row('Orvane One & Orvane Plus', SvgNames.OrvaneLogo, () => push(NavigationPaths.modalsEcosystemInfoAuthorized)),
        row(t('TERMS_AND_CONDITIONS'), SvgNames.TermsConditions, open(policies.terms.link)),
        row(t('PRIVACY_POLICY'), SvgNames.PrivacyPolicy, open(policies.privacy.link)),
        row(t('SOURCE_OF_RECOMMENDATIONS'), SvgNames.WavesFromCorner, open(recommendations)),
      ]}
    />
  );
}
