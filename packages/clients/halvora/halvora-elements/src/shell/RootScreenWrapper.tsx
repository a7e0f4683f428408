import { ElementsContext, useDelay } from 'halvora-components';
import { getPathWithParams, HalvoraNavigationPaths, useHistory } from 'halvora-navigation';
import { useLatest } from 'hooks';
import { memo, type ReactNode, useContext, useEffect, useRef } from 'react';
import { listenToPushMessages, type PushData } from './pushMessages';

const SETTLE_MS = 5000;
/** How long a push notification's post waits while the app starts, so that it opens after the splash animation. */
const START_WAIT_MS = 1700;

const isSameMessage = (a: PushData, b: PushData) =>
  a.id && b.id ? a.id === b.id : a.type === b.type && a.postId === b.postId;

/** Opens the post of a push notification, unless the user is busy with a popup. */
export const RootScreenWrapper = memo(function RootScreenWrapper({ children }: { children: ReactNode }) {
  const { push } = useHistory();
  const { activePopups } = useContext(ElementsContext);
  const popups = useLatest(activePopups);
  const settled = useLatest(useDelay(SETTLE_MS));
  const last = useRef<PushData>(undefined);

  useEffect(
    () =>
      listenToPushMessages((message) => {
        if (last.current && isSameMessage(last.current, message)) return;
        last.current = message;
        const { type, postId } = message;
        if (type !== 'post' || !postId) return;
        const open = () => {
          last.current = undefined; // so that the user can still tap the notification later
          if (!popups.current) push(getPathWithParams(HalvoraNavigationPaths.post, { postId }));
        };
        setTimeout(open, settled.current ? 1 : START_WAIT_MS);
      }),
    [push, popups, settled],
  );
  return children;
});
