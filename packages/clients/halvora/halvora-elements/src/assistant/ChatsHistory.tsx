import type { ConnectionChat } from 'documents';
import { ToastTypes, usePopupToasts } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { captureError } from 'halvora-utils';
import { useEffect, useState } from 'react';
import { readChatsStorage, removeChatStorage, updateChatStorage } from '../connection/chatStorage';
import { ConfirmRemovePopup } from '../popups/ConfirmPopup';
import { usePopupControls } from '../popups/usePopupControls';
import { ChatsHistoryPopup } from './ChatsHistoryPopup';

const REMOVED_MS = 1000;

export function useChatsHistory() {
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

interface ChatsHistoryProps {
  history: ReturnType<typeof useChatsHistory>;
  onSelect: (chatId: string) => void;
  onNewChat: () => void;
  onRemoved: (chatId: string) => void;
}

/**
 * The popup that lists the chats. It closes while another popup asks the user to confirm the removal of a chat, because
 * iOS can't show both at once.
 */
export function ChatsHistory({ history, onSelect, onNewChat, onRemoved }: ChatsHistoryProps) {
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
      setTimeout(showPopupToast, REMOVED_MS, { type: ToastTypes.error });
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
