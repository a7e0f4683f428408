import type { App } from 'core';

/** The database project of a service. */
export const getProject = (app: App) => `local-${app.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`)}`;
