import { ERRORS } from 'core';
import { EMPTY_ITEM_ID } from 'database';
import {
  ANCHOR_BUTTON_TRIGGER_HEIGHT,
  AnchorButton,
  Button,
  Skeleton,
  SvgNames,
  type ToastOptions,
  ToastTypes,
  useKeyboardVisible,
  useRightToLeft,
  useToasts,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { HalvoraNavigationPaths, ScreenWrapper, useHistory } from 'halvora-navigation';
import { captureError, useAppConfig } from 'halvora-utils';
import { useOneAtATime } from 'hooks';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { type NativeScrollEvent, Platform, ScrollView, type TextInputProps, View } from 'react-native';
import { type Avatars, useAvatar } from '../account/useAvatar';
import { useChat, useCreateChat, useUpdateChat } from '../connection/accessors';
import { useEventEmitters } from '../data/useEventEmitters';
import { SmartPopup } from '../prompts/SmartPopup';
import { RetryElement } from '../refresh/PullToRefresh';
import { EMITTER_ASSISTANT_OPEN_HISTORY, EMITTER_ASSISTANT_OPEN_LEARN } from '../utils/deviceEvents';
import { AssistantWelcome } from './AssistantWelcome';
import { ChatMessagesList, type Question } from './ChatMessagesList';
import { ChatsHistory, useChatsHistory } from './ChatsHistory';

const SCROLL_MS = 100;
const MAX_FIELD_HEIGHT = 132;
const isLimit = (error?: { code?: number | string } | null) => error?.code === ERRORS.LIMIT_REACHED.code;

export function AssistantScreen(avatars: Avatars) {
  const { t } = useTranslate();
  const { push } = useHistory();
  const { showToast } = useToasts();
  const { Avatar } = useAvatar(avatars);
  const { app } = useAppConfig().values.app;
  const [chatId, setChatId] = useState<string>();
  const [text, setText] = useState('');
  const [question, setQuestion] = useState<Question>();

  const chat = useChat(chatId ?? EMPTY_ITEM_ID);
  const create = useCreateChat(true);
  const update = useUpdateChat(true);
  const run = useOneAtATime();
  const history = useChatsHistory();
  const [isLimited, setLimited] = useState(false);
  if (!isLimited && [create.error, update.error, chat.error].some(isLimit)) setLimited(true);

  const isTyping = useKeyboardVisible();
  const isRightToLeft = useRightToLeft();
  const isAnswering = question?.state === 'sent';
  const busy = isAnswering || chat.loading;
  const isOpen = !!(chatId || question);

  /** Shows toasts at the top, where they don't cover the input. */
  const notify = (toast: ToastOptions) => void showToast({ position: 'top', ...toast });
  const notifyFailure = () => notify({ type: ToastTypes.error });
  const send = (asked: string) => {
    if (!asked || chat.loading) return;
    run(async () => {
      setText('');
      setQuestion({ text: asked, state: 'sent' });
      const body = { app, text: asked };
      const reply = await (chatId ? update.action({ params: { chatId }, body }) : create.action({ body }));
      if (!reply?.chat) {
        setQuestion({ text: asked, state: 'failed' });
        return notifyFailure();
      }
      setQuestion(undefined);
      setChatId(reply.chat.id);
      history.keep(reply.chat).catch((error) => {
        captureError(error);
        notifyFailure();
      });
    });
  };
  const sendText = () => send(text.trim() || question?.text || '');

  // Browsers take the focus from the field when it is disabled, so return it after the answer.
  const left = useRef<HTMLElement>(undefined);
  useEffect(() => {
    if (busy) return;
    // The user may have moved the focus elsewhere in the meantime, or may be selecting text.
    if (left.current && document.activeElement === document.body && getSelection()?.isCollapsed) left.current.focus();
    left.current = undefined;
  }, [busy]);
  const sendByEnter: TextInputProps['onKeyPress'] = (event) => {
    const { key, shiftKey, isComposing, keyCode } = event.nativeEvent as unknown as KeyboardEvent;
    // Enter also confirms Japanese or Chinese text. Safari then only reports the key code 229.
    if (key !== 'Enter' || shiftKey || isComposing || keyCode === 229) return;
    event.preventDefault(); // otherwise, it would add a line
    left.current = event.currentTarget as unknown as HTMLElement;
    sendText();
  };
  /** Shows a chat, or a new one without `id`. Moves the text of a failed question back into the input. */
  const openChat = (id?: string) => {
    setChatId(id);
    setText(text || question?.text || '');
    setQuestion(undefined);
  };
  const startNew = () => {
    openChat();
    history.onClose();
    notify({ type: ToastTypes.info, message: t('WRITE_QUESITON_NEW_CHAT') });
  };

  useEventEmitters(EMITTER_ASSISTANT_OPEN_HISTORY, () => {
    if (!isAnswering) history.onOpen();
  });
  useEventEmitters(EMITTER_ASSISTANT_OPEN_LEARN, () => push(HalvoraNavigationPaths.learn));

  const renderChat = () => {
    if (chat.loading && !chat.item) return <AssistantLoading />;
    if (chat.error && !chat.item && !isLimit(chat.error)) return <RetryElement onRetry={chat.refetch} />;
    if (!isOpen) return <AssistantWelcome onSelectQuestion={send} />;
    const messages = chat.item?.messages;
    return (
      <ChatScroll>
        <ChatMessagesList {...{ messages, question, isLimited }} UserIcon={Avatar} />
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
          textStyle: { maxHeight: MAX_FIELD_HEIGHT, marginVertical: 6 },
          numberOfLines: 2,
          maxLength: 1000,
          placeholder: t('WRITE_QUESTION'),
          value: text,
          onChange: setText,
          onKeyPress: Platform.OS === 'web' && !isTyping ? sendByEnter : undefined, // on-screen keyboards have no Shift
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
              onPress={sendText}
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
      {renderChat()}
      <ChatsHistory
        history={history}
        onSelect={(id) => {
          openChat(id);
          history.onClose();
        }}
        onNewChat={startNew}
        onRemoved={(id) => id === chatId && openChat()}
      />
      <SmartPopup type="feedback" />
    </ScreenWrapper>
  );
}

/** Always scrolls to the end when a message is added. If the user scrolls up, a button leads back to the end. */
function ChatScroll({ children }: { children: ReactNode }) {
  const scroll = useRef<ScrollView>(null);
  const [isFar, setFar] = useState(false);
  const scrollToEnd = () => scroll.current?.scrollToEnd({ animated: true });
  const follow = ({ contentOffset, contentSize, layoutMeasurement }: NativeScrollEvent) =>
    setFar(contentOffset.y < contentSize.height - layoutMeasurement.height - ANCHOR_BUTTON_TRIGGER_HEIGHT);
  return (
    <View style={{ flex: 1 }}>
      <ScrollView
        ref={scroll}
        onContentSizeChange={scrollToEnd}
        onLayout={scrollToEnd}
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
