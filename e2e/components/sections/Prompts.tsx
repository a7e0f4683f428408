import { HalvoraApp, noop } from 'core';
import { Button } from 'halvora-components';
import { AppPRCard, BaseNote, FeedbackPopup, LearnPRCard, Note, NoteTypes, usePopupControls } from 'halvora-elements';
import { LONG_TEXT, Samples } from '../Samples';

export function Prompts() {
  const feedback = usePopupControls();
  return (
    <>
      <Samples title="Note">
        {Object.values(NoteTypes).map((type) => (
          <Note key={type} type={type} rounded onClose={noop} />
        ))}
        <BaseNote Icon="leaf" message={LONG_TEXT} background="#3A65A7" onPress={noop} onClose={noop} />
      </Samples>
      <Samples title="FeedbackPopup">
        <Button onPress={feedback.onOpen}>FeedbackPopup</Button>
        <FeedbackPopup visible={feedback.visible} onClose={feedback.onClose} />
      </Samples>
      <Samples title="PRCard">
        {Object.values(HalvoraApp).map((app) => (
          <AppPRCard key={app} app={app} onClose={noop} />
        ))}
        <LearnPRCard />
      </Samples>
    </>
  );
}
