// Retakes the screenshots in the README: npm run pictures
import { chooseFood, chooseRecipe, confirm, openMeal, press, signUpAnonymously } from './actions';
import { startApp } from './harness';

const EATEN = [
  ['Breakfast', chooseRecipe, 'Banana pancakes'],
  ['Breakfast', chooseFood, 'Orange'],
  ['Lunch', chooseRecipe, 'Baked salmon with potatoes'],
  ['Lunch', chooseFood, 'Cucumber'],
] as const;

async function takePictures() {
  const app = await startApp({ deviceScaleFactor: 2 });
  try {
    const page = await app.open();
    await signUpAnonymously(page);
    for (const [meal, choose, name] of EATEN) {
      await openMeal(page, meal);
      await choose(page, name);
      await confirm(page);
      await press(page, 'Back');
    }
    for (const colorScheme of ['light', 'dark'] as const) {
      await page.emulateMedia({ colorScheme });
      await page.reload();
      await page.getByText('Diary').waitFor();
      await page.waitForTimeout(5000); // until the images have loaded and the progress ring is full
      await page.screenshot({ path: `assets/readme/diary-${colorScheme}.jpg`, type: 'jpeg', quality: 85 });
    }
  } finally {
    await app.close();
  }
}

takePictures();
