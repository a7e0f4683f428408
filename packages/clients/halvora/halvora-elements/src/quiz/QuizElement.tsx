import {
  type DrawingProps,
  MAX_WIDTH_CHART_WIDTH,
  type StyleFactoryInput,
  Typography,
  useAnnouncement,
  useStyles,
} from 'halvora-components';
import { focusTitle } from 'halvora-navigation';
import { type ComponentType, type ReactNode, useEffect } from 'react';
import { Platform, ScrollView, StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

interface QuizElementProps {
  Image: ComponentType<DrawingProps>;
  imageBgColor: string;
  title: string;
  text?: string;
  children?: ReactNode;
}

/** The layout of a quiz page: a picture, a title, and the inputs as children. */
export function QuizElement({ Image, imageBgColor, title, text, children }: QuizElementProps) {
  const styles = useStyles(createStyles);
  // The focus disappears with the pressed button, so screen readers would stay silent.
  useAnnouncement(title);
  useEffect(() => {
    if (Platform.OS === 'web') focusTitle();
  }, []);
  return (
    <ScrollView
      automaticallyAdjustKeyboardInsets
      bounces={false}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.page}
    >
      <View style={styles.picture}>
        <Svg width="100%" height="100%" viewBox="0 0 242 208" style={styles.shape} aria-hidden>
          <Path
            fill={imageBgColor}
            d="M121 4c44-8 92 14 108 55 15 38 8 84-22 113-28 27-70 37-109 29-38-8-77-30-90-68C-5 96 10 52 42 28 64 11 93 9 121 4Z"
          />
        </Svg>
        <Image height="72%" />
      </View>
      <View style={styles.text}>
        <Typography variant="h4" fontWeight="heavy" role="secondary" align="center">
          {title}
        </Typography>
      </View>
      {!!text && (
        <View style={styles.text}>
          <Typography role="secondary" align="center">
            {text}
          </Typography>
        </View>
      )}
      <View style={styles.content}>{children}</View>
    </ScrollView>
  );
}

const createStyles = ({ theme, insets, window }: StyleFactoryInput) => {
  const { s_2, s_5 } = theme.sizes.spacing;
  return StyleSheet.create({
    page: { paddingTop: insets.top + 60, paddingHorizontal: 16, paddingBottom: 20, alignItems: 'center' },
    picture: {
      width: '100%',
      height: Math.min(208, window.height / 4),
      marginBottom: s_5,
      alignItems: 'center',
      justifyContent: 'center',
    },
    shape: { position: 'absolute', alignSelf: 'center' },
    text: { width: '100%', maxWidth: MAX_WIDTH_CHART_WIDTH, paddingHorizontal: 16, marginBottom: s_5 },
    content: { width: '100%', marginTop: s_2 },
  });
};
