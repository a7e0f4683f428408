/** A phone has no history of its own beside the app's. */
export const useGuestPages = (_authorized: boolean) => undefined;
