export const EMITTER_ADD_REMINDER = 'emitter_add_reminder';
export const EMITTER_ASSISTANT_OPEN_HISTORY = 'emitter_assistant_open_history';
export const EMITTER_ASSISTANT_OPEN_LEARN = 'emitter_assistant_open_learn';
