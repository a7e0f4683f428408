import { useFocused } from 'hooks';
import { Fragment, type ReactNode, useState } from 'react';
import { useEventEmitters } from '../data/useEventEmitters';
import { Mounter } from './Mounter';

const NOTHING = <Fragment />;

interface LifeCyclerProps {
  children: ReactNode;
  /** In milliseconds, from when the screen is in front. */
  delay?: number;
  /** The children are no longer needed. Ignored where there is a key. */
  done?: boolean;
  /** With `uniqueId`: another key takes the children away, until the event `emitterEventName` names the id. */
  uniqKey?: string;
  uniqueId?: string;
  emitterEventName?: string;
  /** Waits until the screen has been in front. */
  activeScreen?: boolean;
}

/** Shows its children for as long as they are needed, and afresh when they are needed again. */
export function LifeCycler({
  children,
  delay,
  done = false,
  uniqKey,
  uniqueId,
  emitterEventName,
  activeScreen = true,
}: LifeCyclerProps) {
  const focused = useFocused();
  const [armedKey, setArmedKey] = useState(uniqKey);
  if (uniqKey && !armedKey) setArmedKey(uniqKey);
  useEventEmitters<string>(emitterEventName, (id) => {
    if (uniqueId && id === uniqueId) setArmedKey(uniqKey);
  });

  const needed = uniqKey && uniqueId ? armedKey === uniqKey : !done;
  return (
    <Mounter mount={focused || !activeScreen} delay={delay} placeholder={NOTHING}>
      {needed && children}
    </Mounter>
  );
}
