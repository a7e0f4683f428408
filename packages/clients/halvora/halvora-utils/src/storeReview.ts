import { isAvailableAsync, requestReview } from 'expo-store-review';

/** Lets the user see the result of their last action before the prompt covers it. */
const DELAY_MS = 2000;

async function ask() {
  try {
    if (await isAvailableAsync()) await requestReview();
  } catch {
    // The user didn't ask for the prompt, so don't tell them that it failed.
  }
}

/** Asks iOS or Android for its rating prompt. The system decides whether to show it. */
export const storeReview = () => void setTimeout(ask, DELAY_MS);
