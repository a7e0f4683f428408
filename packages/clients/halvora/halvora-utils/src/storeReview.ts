import { isAvailableAsync, requestReview } from 'expo-store-review';

/** Lets the system offer the user to rate the app, which it does only now and then. */
export async function storeReview() {
  try {
    if (await isAvailableAsync()) await requestReview();
  } catch {
    // Nobody waits for it.
  }
}
