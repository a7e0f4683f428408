/** Does nothing on phones, which have no browser history. */
export const useGuestPages = (_authorized: boolean) => undefined;
