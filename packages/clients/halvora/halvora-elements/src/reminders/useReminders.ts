// For now there are no reminders to follow the user's setting.
const reminders = { manageUserReminders: async (_enabled: boolean) => undefined };

export const useReminders = () => reminders;
