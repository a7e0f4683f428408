import { isAvailableAsync, requestReview } from 'expo-store-review';

/** What the user has just done is seen first. */
const DELAY_MS = 2000;

async function ask() {
  try {
    if (await isAvailableAsync()) await requestReview();
  } catch {
    // Nobody waits for it.
  }
}

/** Lets the system offer the user to rate the app, which it does only now and then. */
export const storeReview = () => void setTimeout(ask, DELAY_MS);
