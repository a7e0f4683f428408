import { useFocused } from 'hooks';
import { Fragment, type ReactNode, useState } from 'react';
import { useEventEmitters } from '../data/useEventEmitters';
import { Mounter } from './Mounter';

const NOTHING = <Fragment />;

interface LifeCyclerProps {
  children: ReactNode;
  /** In milliseconds, from when the screen is focused. */
  delay?: number;
  /** Unmounts the children. Ignored if `uniqKey` and `uniqueId` are set. */
  done?: boolean;
  /** With `uniqueId`: a new key unmounts the children, until the event `emitterEventName` carries `uniqueId`. */
  uniqKey?: string;
  uniqueId?: string;
  emitterEventName?: string;
  /** Mounts the children only once the screen has been focused. */
  activeScreen?: boolean;
}

/** Mounts its children after a delay, unmounts them when done, and mounts new ones when they are needed again. */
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
