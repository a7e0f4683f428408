import { LANG_OPTIONS_VALUES, type LangOption } from 'core';
import {
  ClickableShadow,
  Radio,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  Typography,
  useColors,
  useStyles,
} from 'halvora-components';
import { useLang, useTranslate } from 'halvora-localization';
import { ScreenWrapper, useHistory } from 'halvora-navigation';
import { captureError } from 'halvora-utils';
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Globe } from '../assets';
import { useChangeLang, useLangData } from './accessors';
import { getLanguageImage } from './flags';

const OPTIONS = [...LANG_OPTIONS_VALUES].sort((a, b) => (a.label > b.label ? 1 : -1));

export const ChangeLanguageScreen = memo(function ChangeLanguageScreen() {
  const { t } = useTranslate();
  const { goBack } = useHistory();
  const { lang } = useLang();
  const current = useLangData();
  const color = useColors().neutral.n_4.color;
  const changeLang = useChangeLang();
  const [selected, select] = useState(lang);
  const [loading, setLoading] = useState(false);

  const confirm = () => {
    setLoading(true);
    const option = OPTIONS.find(({ value }) => value === selected);
    if (!option) captureError(new Error(`ChangeLanguageScreen: locale not found for lang ${selected}`));
    changeLang(option?.locale ?? 'en-US').catch(captureError);
    goBack();
  };

  return (
    <ScreenWrapper bottomPart={{ text: t('CONFIRM'), buttonProps: { loading, onPress: confirm } }}>
      <View style={{ gap: 12 }}>
        <View style={{ alignItems: 'center' }}>
          <Globe height={110} />
        </View>
        {current.machine && (
          <Typography role="secondary" align="center">
            {t('AUTOMATIC_MACHINE_LANGUAGE_$', { language: current.label })}
          </Typography>
        )}
        <Typography variant="h4" fontWeight="bold" align="center">
          {t('SELECT_PREFERRED_LANGUAGE')}
        </Typography>
        <View style={{ flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: 4 }}>
          <SvgIcon name={SvgNames.RobotHead} height={16} color={color} />
          <Typography size="small" role="tertiary">
            {t('MACHINE_TRANSLATION')}
          </Typography>
        </View>
        <View role="radiogroup" style={{ gap: 12 }}>
          {OPTIONS.map((option) => (
            <Option key={option.value} option={option} selected={option.value === selected} onSelect={select} />
          ))}
        </View>
      </View>
    </ScreenWrapper>
  );
});

interface OptionProps {
  option: LangOption;
  selected: boolean;
  onSelect: (lang: LangOption['value']) => void;
}

const Option = memo(function Option({ option: { name, label, value, machine }, selected, onSelect }: OptionProps) {
  const styles = useStyles(createStyles);
  const color = useColors().neutral.n_4.color;
  const Flag = getLanguageImage(value);
  return (
    <ClickableShadow
      role="radio"
      aria-checked={selected}
      radius={16}
      style={styles.row}
      onPress={() => onSelect(value)}
    >
      <Flag height={40} />
      <View style={styles.texts}>
        <Typography fontWeight="bold" numberOfLines={1}>
          {name}
        </Typography>
        <View style={styles.label}>
          {machine && <SvgIcon name={SvgNames.RobotHead} height={16} color={color} />}
          <Typography size="small" role="secondary">
            {label}
          </Typography>
        </View>
      </View>
      <Radio selected={selected} />
    </ClickableShadow>
  );
});

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, backgroundColor: colors.base.b_2.color },
    texts: { flex: 1 },
    label: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  });
