import { useFocused } from 'hooks';
import { Fragment, type ReactNode, useState } from 'react';
import { useEventEmitters } from '../data/useEventEmitters';
import { Mounter } from './Mounter';

const NOTHING = <Fragment />;

interface LifeCyclerProps {
  children: ReactNode;
  /** How long to wait before the children are mounted, in milliseconds. */
  delay?: number;
  /** Unmounts the children. Ignored if `uniqKey` and `uniqueId` are set. */
  done?: boolean;
  /**
   * Use these three props instead of `done` if the children load an item, and have to load it again after changes. When
   * `uniqKey` changes, for example to the time of loading, the children are unmounted. They are mounted again when the
   * event `emitterEventName` is emitted with `uniqueId` as its payload.
   */
  uniqKey?: string;
  uniqueId?: string;
  emitterEventName?: string;
  /** Whether to wait for the screen to be focused before `delay` starts. True by default. */
  activeScreen?: boolean;
}

/**
 * For invisible children that load an item, for example one for each row of a list. Mounts them after a delay, and
 * unmounts them when `done` is set or `uniqKey` changes.
 */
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
