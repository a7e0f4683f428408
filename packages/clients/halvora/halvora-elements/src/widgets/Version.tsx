import { nativeApplicationVersion } from 'expo-application';
import Constants from 'expo-constants';
import { updateId } from 'expo-updates';
import { Clickable, Typography, useColors } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { useAppConfig } from 'halvora-utils';
import { useState } from 'react';

/** Shows the app's version, and after a tap also the id of the installed over-the-air update. */
export function Version() {
  const { t } = useTranslate();
  const color = useColors().neutral.n_4.color;
  const { values } = useAppConfig();
  const [revealed, setRevealed] = useState(false);
  const version = nativeApplicationVersion || Constants.expoConfig?.version || values.app.version;
  const update = updateId?.split('-')[0];
  if (!version) return null;
  return (
    <Clickable activeOpacity={1} onPress={() => setRevealed(true)}>
      <Typography size="small" fontWeight="medium" align="center" color={color}>
        {t('VERSION_$', { version })}
      </Typography>
      {revealed && !!update && (
        <Typography size="small" fontWeight="medium" align="center" color={color}>
          {update}
        </Typography>
      )}
    </Clickable>
  );
}
