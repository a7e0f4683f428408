/** For callbacks that have nothing to do. */
export const noop = () => undefined;
