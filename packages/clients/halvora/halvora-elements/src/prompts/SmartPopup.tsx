import { type EnumOf, enumOf } from 'core';
import { ElementsContext, useDate, useDelay } from 'halvora-components';
import { captureError, logEvent } from 'halvora-utils';
import { useFocused } from 'hooks';
import { useContext, useEffect, useState } from 'react';
import { usePopupControls } from '../popups/usePopupControls';
import { FeedbackPopup } from './FeedbackPopup';
import { isPromptAvailable, markPrompt } from './records';

export const SmartPopupTypes = enumOf('feedback');
export type SmartPopupTypes = EnumOf<typeof SmartPopupTypes>;

const POPUPS = { feedback: { delay: 3000, Popup: FeedbackPopup } };

interface SmartPopupProps {
  type: SmartPopupTypes;
  /** The minimum time between the focus of the screen and the opening of the popup, in milliseconds. */
  delay?: number;
}

/** Opens a popup automatically when the screen is focused, `isPromptAvailable` allows it and no other popup is open. */
export const SmartPopup = (props: SmartPopupProps) => useFocused() && <Waiting {...props} />;

function Waiting({ type, delay }: SmartPopupProps) {
  const { Popup, ...defaults } = POPUPS[type];
  const minute = useDate();
  const isSettled = useDelay(delay || defaults.delay);
  const { activePopups } = useContext(ElementsContext);
  const [available, setAvailable] = useState(false);
  const [picked, setPicked] = useState(false);
  const { visible, onOpen, onClose } = usePopupControls();

  useEffect(() => {
    if (isSettled && !picked) isPromptAvailable(type).then(setAvailable, captureError);
  }, [isSettled, picked, type, minute]);

  const isTime = available && !picked && activePopups === 0;
  useEffect(() => {
    if (!isTime) return;
    markPrompt(type, 'showed');
    logEvent('showSmartPopup', { type });
    setPicked(true);
    onOpen();
  }, [isTime, type, onOpen]);

  return picked && <Popup visible={visible} onClose={onClose} />;
}
