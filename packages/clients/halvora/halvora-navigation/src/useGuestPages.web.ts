import { useEffect } from 'react';
import { HalvoraNavigationPaths } from './paths';

const PAGES = [HalvoraNavigationPaths.intro, HalvoraNavigationPaths.signIn].map((path) => `/${path}`);
/** The navigation, too, goes back to such a page, but at once puts another in its place. */
const SETTLE_MS = 100;

/** The way back of who is signed in leads past the pages on which they signed in. */
export function useGuestPages(authorized: boolean) {
  useEffect(() => {
    if (!authorized) return;
    let timer: ReturnType<typeof setTimeout>;
    const skip = () => {
      clearTimeout(timer);
      timer = setTimeout(() => PAGES.includes(window.location.pathname) && window.history.back(), SETTLE_MS);
    };
    window.addEventListener('popstate', skip);
    return () => {
      clearTimeout(timer);
      window.removeEventListener('popstate', skip);
    };
  }, [authorized]);
}
