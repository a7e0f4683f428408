/** In a browser the page itself shows the first picture (public/index.html). */
export const keepSplash = () => undefined;
export const hideSplash = () => document.getElementById('splash')?.remove();
