import { ERRORS } from 'core';
import { EMPTY_ITEM_ID, useFocused } from 'database';
import type { ConnectionChat } from 'documents';
import {
  ANCHOR_BUTTON_TRIGGER_HEIGHT,
  AnchorButton,
  Button,
  Lottie,
  Skeleton,
  SplitDivider,
  type StyleFactoryInput,
  SvgIcon,
  SvgNames,
  type ToastOptions,
  ToastTypes,
  Typography,
  useColors,
  useDelay,
  useKeyboardVisible,
  usePopupToasts,
  useRightToLeft,
  useStyles,
  useToasts,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { HalvoraNavigationPaths, ScreenWrapper, useHistory } from 'halvora-navigation';
import { captureError, useAppConfig } from 'halvora-utils';
import { useEffect, useRef, useState } from 'react';
import { type NativeScrollEvent, ScrollView, StyleSheet, View } from 'react-native';
import { useOneAtATime } from 'store';
import { type Avatars, useAvatar } from '../account/useAvatar';
import { lottiePibboDefaultAnimation } from '../assets';
import { useChat, useCreateChat, useUpdateChat } from '../connection/accessors';
import { readChatsStorage, removeChatStorage, updateChatStorage } from '../connection/chatStorage';
import { useEventEmitters } from '../data/useEventEmitters';
import { ConfirmRemovePopup } from '../popups/ConfirmPopup';
import { usePopupControls } from '../popups/usePopupControls';
import { LearnPRCard } from '../promotion/PRCards';
import { SmartPopup } from '../prompts/SmartPopup';
import { EMITTER_ASSISTANT_OPEN_HISTORY, EMITTER_ASSISTANT_OPEN_LEARN } from '../utils/deviceEvents';
import { InfoElement } from '../widgets/InfoElement';
import { AssistantTipsList } from './AssistantTipsList';
import { ChatMessagesList } from './ChatMessagesList';
import { ChatsHistoryPopup } from './ChatsHistoryPopup';

const SCROLL_MS = 100;
const REMOVED_MS = 1000;
/** A longer question scrolls in its field. */
const FIELD_HEIGHT = 132;
const isLimit = (error?: { code?: number | string } | null) => error?.code === ERRORS.LIMIT_REACHED.code;

/** A talk with the assistant, who knows about healthy living. */
export function AssistantScreen(avatars: Avatars) {
  const { t } = useTranslate();
  const { push } = useHistory();
  const { showToast } = useToasts();
  const { Avatar } = useAvatar(avatars);
  const { app } = useAppConfig().values.app;
  const [chatId, setChatId] = useState<string>();
  const [text, setText] = useState('');
  /** On its way, or could not be sent. */
  const [question, setQuestion] = useState('');
  const [isAnswering, setAnswering] = useState(false);
  const [hasFailed, setFailed] = useState(false);

  const chat = useChat(chatId ?? EMPTY_ITEM_ID);
  const create = useCreateChat(true);
  const update = useUpdateChat(true);
  const run = useOneAtATime();
  const history = useChatHistory();
  const [isLimited, setLimited] = useState(false);
  if (!isLimited && [create.error, update.error, chat.error].some(isLimit)) setLimited(true);

  const isTyping = useKeyboardVisible();
  const isRightToLeft = useRightToLeft();
  const busy = isAnswering || chat.loading;
  const isOpen = !!(chatId || question);

  /** Above, clear of the field. */
  const tell = (toast: ToastOptions) => void showToast({ position: 'top', ...toast });
  const tellFailure = () => tell({ type: ToastTypes.error, title: t('SOME_ERROR_HAPPENED') });
  const send = (asked: string) => {
    if (!asked || chat.loading) return;
    run(async () => {
      setText('');
      setQuestion(asked);
      setFailed(false);
      setAnswering(true);
      const body = { app, text: asked };
      const reply = await (chatId ? update.action({ params: { chatId }, body }) : create.action({ body }));
      setAnswering(false);
      if (!reply?.chat) {
        setFailed(true);
        return tellFailure();
      }
      setQuestion('');
      setChatId(reply.chat.id);
      history.keep(reply.chat).catch((error) => {
        captureError(error);
        tellFailure();
      });
    });
  };
  /** A question that could not be sent comes along, back in the field. */
  const show = (id?: string) => {
    setChatId(id);
    setText(text || question);
    setQuestion('');
    setFailed(false);
  };
  const startNew = () => {
    show();
    history.onClose();
    tell({ type: ToastTypes.info, message: t('WRITE_QUESITON_NEW_CHAT') });
  };

  useEventEmitters(EMITTER_ASSISTANT_OPEN_HISTORY, () => {
    if (!isAnswering) history.onOpen();
  });
  useEventEmitters(EMITTER_ASSISTANT_OPEN_LEARN, () => push(HalvoraNavigationPaths.learn));

  const drawTalk = () => {
    if (chat.loading && !chat.item) return <AssistantLoading />;
    if (chat.error && !chat.item && !isLimit(chat.error))
      return <InfoElement onAction={chat.refetch} buttonText={t('RETRY')} />;
    if (!isOpen) return <Welcome onSelectQuestion={send} />;
    const messages = chat.item?.messages;
    return (
      <ChatScroll trigger={`${chatId} ${messages?.length} ${question} ${isAnswering} ${hasFailed} ${isLimited}`}>
        <ChatMessagesList {...{ messages, question, isAnswering, hasFailed, isLimited }} UserIcon={Avatar} />
      </ChatScroll>
    );
  };

  return (
    <ScreenWrapper
      staticScreen
      bottomOverlay
      avoidKeyboard
      topSpace={0}
      loading={busy}
      bottomPart={{
        inputName: 'message',
        showWithKeyboard: true,
        keyboardDismissOverlay: !isOpen,
        inputProps: {
          kind: 'round',
          style: { borderRadius: 24 },
          textStyle: { maxHeight: FIELD_HEIGHT, marginVertical: 6 },
          numberOfLines: 2,
          maxLength: 1000,
          placeholder: t('WRITE_QUESTION'),
          value: text,
          onChange: setText,
          disabled: busy,
          additional: (
            <Button
              type="round"
              size="small"
              aria-label={t('CONFIRM')}
              iconLeft={SvgNames.SendMessage}
              iconSize={16}
              loading={busy}
              align="flex-end"
              style={{ margin: 6, transform: [{ scaleX: isRightToLeft ? -1 : 1 }] }}
              onPress={() => send(text.trim() || question)}
            />
          ),
        },
        buttonProps:
          chatId && !isTyping
            ? {
                type: 'round',
                role: 'neutral',
                'aria-label': t('START_NEW_CHAT'),
                iconLeft: SvgNames.NewComment,
                disabled: busy,
                onPress: startNew,
              }
            : undefined,
      }}
    >
      {drawTalk()}
      <HistoryPopups
        history={history}
        onSelect={(id) => {
          show(id);
          history.onClose();
        }}
        onNewChat={startNew}
        onRemoved={(id) => id === chatId && show()}
      />
      <SmartPopup type="feedback" />
    </ScreenWrapper>
  );
}

/** The chats on this device, and the popup that lists them. */
function useChatHistory() {
  const [chats, setChats] = useState<readonly ConnectionChat[]>([]);
  useEffect(() => {
    readChatsStorage().then(setChats, captureError);
  }, []);
  return {
    chats,
    keep: async (chat: ConnectionChat) => setChats(await updateChatStorage(chat)),
    remove: async (id: string) => setChats(await removeChatStorage(id)),
    ...usePopupControls(),
  };
}

interface HistoryPopupsProps {
  history: ReturnType<typeof useChatHistory>;
  onSelect: (chatId: string) => void;
  onNewChat: () => void;
  onRemoved: (chatId: string) => void;
}

/** One at a time: the list makes room for the question whether a chat may go. */
function HistoryPopups({ history, onSelect, onNewChat, onRemoved }: HistoryPopupsProps) {
  const { t } = useTranslate();
  const { popupToastRef, showPopupToast } = usePopupToasts();
  const [removed, setRemoved] = useState<string>();
  const remove = async () => {
    if (!removed) return;
    setRemoved(undefined);
    try {
      await history.remove(removed);
      onRemoved(removed);
      setTimeout(showPopupToast, REMOVED_MS, { type: ToastTypes.info, message: t('REMOVED_SUCCESSFULLY') });
    } catch (error) {
      captureError(error);
      setTimeout(showPopupToast, REMOVED_MS, { type: ToastTypes.error, title: t('SOME_ERROR_HAPPENED') });
    }
  };
  return (
    <>
      <ChatsHistoryPopup
        chats={history.chats}
        visible={history.visible && !removed}
        popupToastRef={popupToastRef}
        onClose={history.onClose}
        onSelect={onSelect}
        onRemove={setRemoved}
        onNewChat={onNewChat}
      />
      <ConfirmRemovePopup visible={!!removed} onConfirm={remove} onCancel={() => setRemoved(undefined)} />
    </>
  );
}

/** What there is to see before anything has been asked. */
function Welcome({ onSelectQuestion }: { onSelectQuestion: (question: string) => void }) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const color = useColors().neutral.n_6.color;
  const isFocused = useFocused();
  const isTyping = useKeyboardVisible();
  // The mascot moves for a while each time the user comes by.
  const hasRested = useDelay(3000, !isFocused);
  return (
    <View style={styles.welcome}>
      <LearnPRCard />
      <SplitDivider>
        <SvgIcon name={SvgNames.SimpleList} height={20} color={color} />
      </SplitDivider>
      <AssistantTipsList onSelectQuestion={onSelectQuestion} />
      {!isTyping && (
        <View style={styles.mascot}>
          <Lottie source={lottiePibboDefaultAnimation} autoPlay loop prevent={hasRested} style={styles.pibbo} />
          <View style={styles.speech}>
            <Typography fontWeight="medium">{t('HI_PERSONAL_AI_ASSISTANT')}</Typography>
          </View>
        </View>
      )}
    </View>
  );
}

/** Keeps the end of the talk in sight when something is added, and offers the way back to it. */
function ChatScroll({ trigger, children }: { trigger: string; children: React.ReactNode }) {
  const scroll = useRef<ScrollView>(null);
  const [isFar, setFar] = useState(false);
  const keyboard = useKeyboardVisible();
  useEffect(() => {
    const timer = setTimeout(() => scroll.current?.scrollToEnd({ animated: true }), SCROLL_MS);
    return () => clearTimeout(timer);
  }, [trigger, keyboard]);
  const follow = ({ contentOffset, contentSize, layoutMeasurement }: NativeScrollEvent) =>
    setFar(contentOffset.y < contentSize.height - layoutMeasurement.height - ANCHOR_BUTTON_TRIGGER_HEIGHT);
  return (
    <View style={{ flex: 1 }}>
      <ScrollView
        ref={scroll}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={SCROLL_MS}
        onScroll={({ nativeEvent }) => follow(nativeEvent)}
        contentContainerStyle={{ paddingVertical: 16 }}
      >
        {children}
      </ScrollView>
      {isFar && <AnchorButton type="small" direction="bottom" scrollRef={scroll} withOffsets={false} />}
    </View>
  );
}

const AssistantLoading = () => (
  <View style={{ gap: 20, paddingTop: 16 }}>
    {[50, 110, 50, 110].map((height, index) => (
      <View key={index} style={{ gap: 8 }}>
        <Skeleton width={36} height={36} radius={18} />
        <Skeleton width={260} height={height} radius={20} />
      </View>
    ))}
  </View>
);

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    welcome: { flex: 1, gap: 20, paddingTop: 16 },
    mascot: { flex: 1, flexDirection: 'row', alignItems: 'flex-end', gap: 4, paddingBottom: 8 },
    pibbo: { width: 130, height: 150 },
    speech: {
      flex: 1,
      marginBottom: 60,
      padding: 16,
      borderRadius: 20,
      borderBottomStartRadius: 4,
      backgroundColor: colors.base.b_2.color,
    },
  });
