/** The paths that all apps of the family have. */
export const HalvoraNavigationPaths = Object.freeze({
  root: '/',
  profile: 'profile',
  intro: 'intro',
  modalsRemindersAdd: 'modals/reminders/add',
  profileSpecial: 'profile/special',
  reminders: 'reminders',
  quiz: 'quiz',
  authLinking: 'auth/linking',
  signIn: 'sign/in',
  signReset: 'sign/reset',
  languageChange: 'language/change',
  modalsSocial: 'modals/socials',
  post: 'posts/:postId',
  learn: 'learn',
  modalsAppsInfoAuthorized: 'modals/apps/info',
  modalsEcosystemInfoAuthorized: 'modals/ecosystem/info',
  modalsEcosystemInfoNotAuthorized: 'modals/ecosystem/info-preview',
  modalsEcosystemInfoCommon: 'modals/ecosystem/common',
});

export type PathParams = Readonly<Record<string, unknown>>;
export type RouteParams = Readonly<Record<string, string | undefined>>;

/** Fills the ":name" segments of a path. Those without a value stay as they are. */
export const getPathWithParams = (path: string, params: PathParams) =>
  Object.entries(params).reduce(
    (filled, [name, value]) => (value ? filled.replace(`:${name}`, () => String(value)) : filled),
    path,
  );
