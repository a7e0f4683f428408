import { ERRORS } from 'core';
import type { ConnectionChat, ConnectionChatMessage } from 'documents';
import {
  Button,
  Clickable,
  type ShowToast,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  Typography,
  useArrows,
  useColors,
  useStyles,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { DateTime } from 'luxon';
import { type RefObject, useMemo } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useRelativeDateFormat } from '../calendar/useRelativeDateFormat';
import { Popup } from '../popups/Popup';
import { InfoElement } from '../widgets/InfoElement';

/** A chat with its first message, which serves as its title. */
interface Titled {
  readonly id: string;
  readonly first: ConnectionChatMessage;
}

const getDay = ({ first }: Titled) => DateTime.fromSeconds(first.timestamp).startOf('day').toMillis();

/** Groups the chats by the day of their first message, newest first. Leaves out chats without messages. */
export function groupChats(chats: readonly ConnectionChat[]) {
  const titled = chats.flatMap(({ id, messages }): Titled[] => {
    const first = messages?.at(-1);
    return first ? [{ id, first }] : [];
  });
  titled.sort((a, b) => b.first.timestamp - a.first.timestamp);
  const days = new Map<number, Titled[]>();
  for (const chat of titled) {
    const day = getDay(chat);
    const ofDay = days.get(day);
    if (ofDay) ofDay.push(chat);
    else days.set(day, [chat]);
  }
  return Array.from(days, ([day, ofDay]) => ({ day, chats: ofDay }));
}

interface ChatActions {
  onSelect: (chatId: string) => void;
  onRemove: (chatId: string) => void;
}

interface ChatsHistoryPopupProps extends ChatActions {
  chats: readonly ConnectionChat[];
  visible: boolean;
  popupToastRef: RefObject<ShowToast | undefined>;
  onClose: () => void;
  onNewChat: () => void;
}

export function ChatsHistoryPopup({ chats, onNewChat, onSelect, onRemove, ...popup }: ChatsHistoryPopupProps) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const days = useMemo(() => groupChats(chats), [chats]);
  return (
    <Popup {...popup} name={t('HISTORY')} withClose>
      <View style={styles.content}>
        <Typography variant="h5" fontWeight="heavy" align="center">
          {t('HISTORY')}
        </Typography>
        <FlatList
          data={days}
          keyExtractor={({ day }) => String(day)}
          renderItem={({ item }) => <ChatHistoryDay {...item} onSelect={onSelect} onRemove={onRemove} />}
          ListEmptyComponent={<InfoElement error={ERRORS.NO_CONTENT} />}
          showsVerticalScrollIndicator={false}
        />
        <Button full size="large" iconLeft={SvgNames.CreateSquare} onPress={onNewChat}>
          {t('START_NEW_CHAT')}
        </Button>
      </View>
    </Popup>
  );
}

function ChatHistoryDay({ day, chats, onSelect, onRemove }: { day: number; chats: readonly Titled[] } & ChatActions) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const { n_4, n_7 } = useColors().neutral;
  const title = useRelativeDateFormat(DateTime.fromMillis(day));
  const { caret } = useArrows();
  return (
    <View style={styles.day}>
      <Typography size="small" fontWeight="medium" role="tertiary">
        {title}
      </Typography>
      {chats.map(({ id, first }) => (
        <View key={id} style={styles.row}>
          <Clickable onPress={() => onSelect(id)} style={styles.chat}>
            <Typography fontWeight="medium" numberOfLines={2} style={styles.text}>
              {first.text}
            </Typography>
            <SvgIcon name={caret} height={14} color={n_4.color} />
          </Clickable>
          <Button
            ghost
            type="round"
            size="small"
            role="neutral"
            bgColor={n_7.color}
            fontColor={n_4.color}
            aria-label={t('REMOVE')}
            iconLeft={SvgNames.Minus}
            iconSize={14}
            onPress={() => onRemove(id)}
          />
        </View>
      ))}
    </View>
  );
}

const createStyles = ({ colors, insets, window }: StyleFactoryInput) =>
  StyleSheet.create({
    content: {
      maxHeight: window.height * 0.75,
      padding: 16,
      paddingTop: 20,
      paddingBottom: 16 + insets.bottom,
      gap: 16,
    },
    // FlatList adds up the heights of its rows and ignores a `gap` between them, so each row has a padding instead.
    day: { gap: 8, paddingBottom: 20 },
    row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    chat: {
      flex: 1,
      minHeight: 48,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      paddingVertical: 10,
      paddingHorizontal: 14,
      borderRadius: 14,
      backgroundColor: colors.neutral.n_9.color,
    },
    text: { flex: 1 },
  });
