/** Turns the first letter into upper case, and leaves the rest as it is. */
export const capitalize = (text: string) => text.charAt(0).toLocaleUpperCase() + text.slice(1);
