/** In browsers, the splash picture is part of public/index.html. */
export const keepSplash = () => undefined;
export const hideSplash = () => document.getElementById('splash')?.remove();
