import { useEffect } from 'react';
import { HalvoraNavigationPaths } from './paths';

const PAGES = [HalvoraNavigationPaths.intro, HalvoraNavigationPaths.signIn].map((path) => `/${path}`);
/**
 * React Navigation itself goes back to one of these pages in order to replace it with a page for signed-in users. Wait
 * until it has changed the URL.
 */
const SETTLE_MS = 100;

/** Makes the browser's back button skip the intro and sign-in pages while the user is signed in. */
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
