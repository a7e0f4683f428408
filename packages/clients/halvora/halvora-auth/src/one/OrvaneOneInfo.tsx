import {
  Button,
  Shadow,
  ShadowElevation,
  type StyleFactoryInput,
  SvgNames,
  Typography,
  useStyles,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { HalvoraNavigationPaths, isReachable, useHistory } from 'halvora-navigation';
import { StyleSheet } from 'react-native';

/**
 * `showInfo` opens the page about the account that works in all apps of the family. Set `common` on screens in
 * `CommonStack`. Otherwise the page opens in another stack, which closes the current screen.
 */
export function useOrvaneOneInfo(common = false) {
  const { push } = useHistory();
  const { modalsEcosystemInfoAuthorized, modalsEcosystemInfoCommon, modalsEcosystemInfoNotAuthorized } =
    HalvoraNavigationPaths;
  const showInfo = () => {
    // Users who have signed in, but are not registered in this app yet, can only open the pages for guests.
    if (isReachable(modalsEcosystemInfoAuthorized)) push(modalsEcosystemInfoAuthorized);
    else push(common ? modalsEcosystemInfoCommon : modalsEcosystemInfoNotAuthorized);
  };
  return { showInfo };
}

/** Explains that one account works in all apps of the family. */
export function OrvaneOneInfo({ onInfo }: { onInfo?: () => void }) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  return (
    <Shadow elevation={ShadowElevation.ELEVATION_1} style={styles.block}>
      {onInfo && (
        <Button
          type="border_less"
          align="flex-end"
          iconLeft={SvgNames.ExclamationEmptyMark}
          aria-label={t('INFO')}
          onPress={onInfo}
        />
      )}
      <Typography fontWeight="bold" role="secondary" align="center">
        {t('ORVANE_ONE_IS_AN_ACCOUNT')}
      </Typography>
    </Shadow>
  );
}

const createStyles = ({ colors, theme }: StyleFactoryInput) =>
  StyleSheet.create({
    block: {
      width: '100%',
      padding: theme.sizes.spacing.s_4,
      borderRadius: theme.sizes.spacing.s_4,
      backgroundColor: colors.base.b_2.color,
    },
  });
