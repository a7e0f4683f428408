import type { ConnectionChatMessage } from 'documents';
import {
  DateFormat,
  type DrawingProps,
  Shadow,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  TinyTolvGuySvg,
  Typography,
  useAnnouncement,
  useColors,
  useDateFormat,
  useStyles,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { DateTime } from 'luxon';
import { type ComponentType, memo, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Loading, LoadingEntity } from '../widgets/Loading';

/** The user's latest question, until it is answered. */
export interface Question {
  readonly text: string;
  readonly state: 'sent' | 'failed';
}

interface ChatMessagesListProps {
  /** From newest to oldest. */
  messages?: readonly ConnectionChatMessage[];
  question?: Question;
  /** The user has reached the weekly limit of questions. */
  isLimited: boolean;
  UserIcon: ComponentType<DrawingProps>;
}

export function ChatMessagesList({ messages = [], question, isLimited, UserIcon }: ChatMessagesListProps) {
  const { t } = useTranslate();
  const [newest] = messages;
  const [known] = useState(newest?.id);
  useAnnouncement(newest?.role === 'assistant' && newest.id !== known ? newest.text : undefined);
  return (
    <View role="log" style={{ gap: 20 }}>
      {[...messages].reverse().map(({ id, role, text, timestamp }) => (
        <Message key={id} isAssistant={role === 'assistant'} UserIcon={UserIcon} timestamp={timestamp}>
          {text}
        </Message>
      ))}
      {question && <Message UserIcon={UserIcon}>{question.text}</Message>}
      {isLimited && <LimitMessage />}
      {question?.state === 'failed' && <Message isAssistant>{t('SOME_ERROR_HAPPENED')}</Message>}
      {question?.state === 'sent' && (
        <Message isAssistant>
          <View style={{ width: 100 }}>
            <Loading entity={LoadingEntity.dottedLine} />
          </View>
        </Message>
      )}
    </View>
  );
}

interface MessageProps {
  isAssistant?: boolean;
  UserIcon?: ComponentType<DrawingProps>;
  /** In seconds. Defaults to the time of the first render. */
  timestamp?: number;
  children: ReactNode;
}

const Message = memo(function Message({ children, ...header }: MessageProps) {
  const styles = useStyles(createStyles);
  const { isAssistant } = header;
  const role = isAssistant ? 'base' : 'inverted';
  return (
    <View style={[styles.message, !isAssistant && styles.own]}>
      <MessageHeader {...header} />
      <View style={[styles.bubble, isAssistant ? styles.answer : styles.question]}>
        {typeof children === 'string' ? <Typography role={role}>{children}</Typography> : children}
      </View>
    </View>
  );
});

function MessageHeader({ isAssistant, UserIcon = TinyTolvGuySvg, timestamp }: Omit<MessageProps, 'children'>) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const format = useDateFormat();
  const [renderedAt] = useState(() => Date.now() / 1000);
  const time = DateTime.fromSeconds(timestamp ?? renderedAt);
  return (
    <View style={[styles.header, !isAssistant && styles.mirrored]}>
      <View style={[styles.avatar, !isAssistant && styles.user]}>
        {isAssistant ? <TinyTolvGuySvg height={28} /> : <UserIcon height={28} />}
      </View>
      <Typography size="small" fontWeight="medium">
        {t(isAssistant ? 'ASSISTANT' : 'YOU')}
      </Typography>
      <Typography size="extra_small" role="tertiary">
        {format(time, DateFormat.DAY_2_DIGIT_WEEKDAY_SHORT_HOUR_2_DIGIT_MINUTE_2_DIGIT)}
      </Typography>
    </View>
  );
}

function LimitMessage() {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const { states, neutral } = useColors();
  return (
    <View style={styles.message}>
      <MessageHeader isAssistant />
      <Shadow style={styles.limit}>
        <View style={[styles.band, { backgroundColor: states.warning.color }]}>
          <SvgIcon name={SvgNames.WarningCircle} height={32} color={neutral.white.color} />
        </View>
        <Typography fontWeight="bold" align="center" style={{ padding: 16 }}>
          {t('WEEKLY_LIMIT_REACHED')}
        </Typography>
      </Shadow>
    </View>
  );
}

const createStyles = ({ colors, theme }: StyleFactoryInput) => {
  const violet = theme.buttons.roles.primary.colors.default;
  return StyleSheet.create({
    message: { alignItems: 'flex-start', gap: 6 },
    own: { alignItems: 'flex-end' },
    header: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    mirrored: { flexDirection: 'row-reverse' },
    avatar: {
      width: 36,
      height: 36,
      borderRadius: 18,
      overflow: 'hidden',
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.primary.p_10.color,
    },
    user: { backgroundColor: violet },
    bubble: { maxWidth: '85%', paddingVertical: 12, paddingHorizontal: 16, borderRadius: 20 },
    answer: { borderTopStartRadius: 4, backgroundColor: colors.base.b_2.color },
    question: { borderTopEndRadius: 4, backgroundColor: violet },
    limit: { width: 240, borderRadius: 20, overflow: 'hidden', backgroundColor: colors.base.b_2.color },
    band: { height: 64, alignItems: 'center', justifyContent: 'center' },
  });
};
