import type { App } from 'core';

/** Returns the id of a service's Firebase project, such as "local-diet-tracker". */
export const getProject = (app: App) => `local-${app.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`)}`;
