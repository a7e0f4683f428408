import { useAuthProviders } from 'halvora-auth';
import { useAppUser, useDate } from 'halvora-components';
import { captureError } from 'halvora-utils';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { Note, type NoteTypes } from './Note';
import { isPromptAvailable, markPrompt, type Prompt } from './records';

interface SmartNoteProps {
  marginTop?: number;
  marginBottom?: number;
  rounded?: boolean;
}

/** Shows a `Note` that applies to the user, as soon as `isPromptAvailable` allows one. */
export function SmartNote({ marginTop = 0, marginBottom = 20, rounded = true }: SmartNoteProps) {
  const minute = useDate();
  const { anonymous } = useAuthProviders();
  const isNotified = !!useAppUser()?.settings.notifications.enabled;
  const [type, setType] = useState<NoteTypes>();

  useEffect(() => {
    if (type) return;
    let wanted = true;
    const choose = async () => {
      const notes: [concerns: boolean, prompt: Prompt, type: NoteTypes][] = [
        [anonymous, 'anonym', 'saveData'],
        [!isNotified, 'notifications', 'notificationsSuccess'],
      ];
      for (const [concerns, prompt, next] of notes) {
        if (!concerns || !(await isPromptAvailable(prompt))) continue;
        if (!wanted) return;
        markPrompt(prompt, 'showed');
        return setType(next);
      }
    };
    choose().catch(captureError);
    return () => {
      wanted = false;
    };
  }, [type, minute, anonymous, isNotified]);

  if (!type) return null;
  return (
    <View style={{ marginTop, marginBottom }}>
      <Note type={type} rounded={rounded} onClose={() => setType(undefined)} />
    </View>
  );
}
