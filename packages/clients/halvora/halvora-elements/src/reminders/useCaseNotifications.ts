// For now nothing invites the user back.
const notifications = { onOpen: () => undefined };

export const useCaseNotifications = () => notifications;
