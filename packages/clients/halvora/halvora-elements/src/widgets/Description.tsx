import {
  Clickable,
  LinkButton,
  MAX_CONTAINER_WIDTH,
  P_LINE_HEIGHT,
  Shadow,
  SIDE_PADDING,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  Tag,
  Typography,
  useArrows,
  useColors,
  useReducedMotion,
  useStyles,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { openPage } from 'halvora-utils';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, useWindowDimensions, View } from 'react-native';

const LETTER_WIDTH = 7;
const INNER_GAP = 12;
const FOLD_MS = 250;

interface DescriptionProps {
  description: string;
  note?: string;
  tags?: readonly string[];
  utensils?: readonly string[];
  link?: { url: string; title: string };
  /** How many lines are visible while the description is collapsed. */
  numberOfLines?: number;
  withCollapse?: boolean;
}

/** The description of an element. If it has tags, a note or utensils, it is collapsed, and the user can expand it. */
export function Description({
  description,
  note,
  tags,
  utensils,
  link,
  numberOfLines = 2,
  withCollapse = false,
}: DescriptionProps) {
  const styles = useStyles(createStyles);
  const window = useWindowDimensions();
  const { arrow } = useArrows();
  const [width, setWidth] = useState(Math.min(window.width, MAX_CONTAINER_WIDTH) - SIDE_PADDING);
  const lines = Math.ceil((description.length * LETTER_WIDTH) / width);

  const text = <Typography role="secondary">{description}</Typography>;
  return (
    <Shadow style={styles.card} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width - 2 * INNER_GAP)}>
      {link && (
        <LinkButton
          align="flex-start"
          iconLeft={SvgNames.Blog}
          iconRight={arrow}
          onPress={() => openPage(link.url)}
          style={styles.link}
        >
          {link.title}
        </LinkButton>
      )}
      {withCollapse || tags || note || utensils ? (
        <Folding height={Math.min(numberOfLines, lines) * P_LINE_HEIGHT} gap={lines > 2 ? 10 : 5}>
          {text}
          {tags && <Tags texts={tags.map((tag) => `#${tag}`)} />}
          {!!note && (
            <View style={styles.note}>
              <Typography color={styles.noteText.color}>{note}</Typography>
            </View>
          )}
          {utensils && <Tags texts={utensils} />}
        </Folding>
      ) : (
        text
      )}
    </Shadow>
  );
}

const Tags = ({ texts }: { texts: readonly string[] }) => (
  <View style={tagStyles}>
    {texts.map((text) => (
      <Tag key={text} role="neutral" type="inverted">
        {text}
      </Tag>
    ))}
  </View>
);
const tagStyles = { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } as const;

/** Shows the top of its content, and all of it after a tap. */
function Folding({ height, gap, children }: { height: number; gap: number; children: ReactNode }) {
  const { t } = useTranslate();
  const color = useColors().neutral.n_4.color;
  const reduced = useReducedMotion();
  const [shown, setShown] = useState(false);
  const [whole, setWhole] = useState(height);
  const unfolded = useRef(new Animated.Value(0)).current;

  useEffect(() => {
    Animated.timing(unfolded, {
      toValue: shown ? 1 : 0,
      duration: reduced ? 0 : FOLD_MS,
      easing: Easing.inOut(Easing.quad),
      useNativeDriver: false,
    }).start();
  }, [shown, unfolded, reduced]);

  return (
    <>
      <Animated.View
        style={{
          overflow: 'hidden',
          height: unfolded.interpolate({ inputRange: [0, 1], outputRange: [height, Math.max(whole, height)] }),
        }}
      >
        <View style={folded} onLayout={({ nativeEvent }) => setWhole(nativeEvent.layout.height)}>
          {children}
        </View>
      </Animated.View>
      <Clickable
        aria-label={t(shown ? 'CLOSE' : 'MORE')}
        aria-expanded={shown}
        hitSlop={10}
        onPress={() => setShown(!shown)}
        style={{ marginTop: gap, alignSelf: 'center' }}
      >
        <SvgIcon
          name={SvgNames.CaretLeft}
          height={24}
          color={color}
          style={{ transform: [{ rotate: shown ? '90deg' : '270deg' }] }}
        />
      </Clickable>
    </>
  );
}
const folded = { position: 'absolute', top: 0, start: 0, end: 0, gap: 12 } as const;

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    card: { width: '100%', borderRadius: 15, padding: INNER_GAP, backgroundColor: colors.base.b_2.color },
    link: { marginBottom: 10 },
    note: { padding: 12, borderRadius: 12, backgroundColor: '#FFF9C5' },
    noteText: { color: colors.neutral.black.color },
  });
