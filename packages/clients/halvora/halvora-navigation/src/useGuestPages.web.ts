import { useEffect } from 'react';
import { HalvoraNavigationPaths } from './paths';

const PAGES = [HalvoraNavigationPaths.intro, HalvoraNavigationPaths.signIn].map((path) => `/${path}`);
/** Wait before skipping a page, because React Navigation may be about to replace it with one for signed-in users. */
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
