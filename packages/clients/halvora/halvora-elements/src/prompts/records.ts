import AsyncStorage from '@react-native-async-storage/async-storage';
import { DAY_S, HOUR_S, MINUTE_S } from 'core';
import { captureError, readStored } from 'halvora-utils';
import { Platform } from 'react-native';
import { getInstallTimestamp } from './getInstallTimestamp';

/** The latest event of a prompt. Only one of the fields is set, to the Unix time of the event in seconds. */
export interface PromptState {
  showed?: number;
  finished?: number;
  skipped?: number;
}

interface PromptRule {
  group: 'notes' | 'popups';
  key: string;
  /** How long after the installation the prompt may first appear. All durations are in seconds. */
  installAge: number;
  /** How long the prompt isn't shown again after the user has done what it asks for. */
  finishedFor: number;
  /** How long the prompt isn't shown again after the user has skipped or ignored it. */
  shownFor: number;
  platform?: typeof Platform.OS;
}

const PROMPTS = {
  anonym: {
    group: 'notes',
    key: 'NOTE_STORAGE:ANONYM',
    installAge: DAY_S,
    finishedFor: 9999 * DAY_S,
    shownFor: 5 * DAY_S,
  },
  notifications: {
    group: 'notes',
    key: 'NOTE_STORAGE:NOTIFICATIONS',
    installAge: 2 * DAY_S,
    finishedFor: 7 * DAY_S,
    shownFor: 5 * DAY_S,
    platform: 'ios',
  },
  emails: {
    group: 'notes',
    key: 'NOTE_STORAGE:EMAILS',
    installAge: 3 * DAY_S,
    finishedFor: 7 * DAY_S,
    shownFor: 5 * DAY_S,
  },
  feedback: {
    group: 'popups',
    key: 'POPUP_STORAGE:FEEDBACK',
    installAge: 2 * DAY_S,
    finishedFor: 60 * DAY_S,
    shownFor: 15 * DAY_S,
  },
} satisfies Record<string, PromptRule>;

export type Prompt = keyof typeof PROMPTS;

/** The minimum time between two prompts of the same group. */
const GROUP_GAPS = { notes: 5 * MINUTE_S, popups: HOUR_S };

const now = () => Date.now() / 1000;

const read = ({ key }: PromptRule) => readStored<PromptState>(key, {});

/** Stores when a prompt was shown, skipped or finished. Only the latest of these events is kept. */
export function markPrompt(prompt: Prompt, event: keyof PromptState) {
  AsyncStorage.setItem(PROMPTS[prompt].key, JSON.stringify({ [event]: now() })).catch(captureError);
}

/**
 * Returns whether a prompt may be shown now. This depends on how long ago the app was installed, the latest prompt of
 * the same group was shown, and this prompt itself was shown, skipped or finished.
 */
export async function isPromptAvailable(prompt: Prompt): Promise<boolean> {
  const rule: PromptRule = PROMPTS[prompt];
  const group = Object.values(PROMPTS).filter((other) => other.group === rule.group);
  const [installedAt, own, ...all] = await Promise.all([getInstallTimestamp(), read(rule), ...group.map(read)]);

  const isOver = (time = 0, span: number) => time > 0 && now() - time > span;
  const latest = Math.max(
    ...all.map(({ showed = 0, finished = 0, skipped = 0 }) => Math.max(showed, finished, skipped)),
  );
  if (now() - installedAt < rule.installAge) return false;
  if (rule.platform && rule.platform !== Platform.OS) return false;
  if (latest && now() - latest < GROUP_GAPS[rule.group]) return false;
  return (
    Object.keys(own).length === 0 ||
    isOver(own.finished, rule.finishedFor) ||
    isOver(own.skipped, rule.shownFor) ||
    isOver(own.showed, rule.shownFor)
  );
}
