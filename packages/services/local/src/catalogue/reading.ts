import { App, DAY_S, PostActionType } from 'core';
import { prepareArticleBlogBFF, preparePostConnectionBFF } from 'documents';
import { toId } from './describe.js';
import { getPicturePath, type PictureName } from './pictures.js';

const FIRST_CREATED = Date.UTC(2026, 0, 5) / 1000;

interface PostSource {
  readonly pictures: readonly PictureName[];
  readonly short: string;
  /** The app expects line breaks as a backslash and an "n". */
  readonly text: string;
  /** The app shows the post once the user's account is this many days old. */
  readonly day: number;
  readonly likes: number;
  readonly app?: App;
  readonly action?: PostActionType;
}

const POSTS: readonly PostSource[] = [
  {
    pictures: ['broccoli', 'tomato', 'carrot'],
    short: 'Half the plate in colours. {{LEARN_MORE}}',
    text: 'Fill half of your plate with vegetables, a quarter with grains or potatoes, and the last quarter with protein.\\n\\nYou need no scales for that, and it works in every canteen.',
    day: 0,
    likes: 214,
  },
  {
    pictures: ['berries', 'bread', 'friedEgg'],
    short: 'A breakfast that keeps you going until noon. {{LEARN_MORE}}',
    text: 'Protein and fiber are what keeps you full.\\n\\nTry eggs with spinach, or porridge with nuts and berries, and see how you feel at eleven.',
    day: 0,
    likes: 168,
    app: App.dietTracker,
  },
  {
    pictures: ['watermelon', 'lemon', 'smoothie'],
    short: 'Thirsty or hungry? {{LEARN_MORE}}',
    text: 'The two feel alike.\\n\\nDrink a glass of water first and wait ten minutes. If you are still hungry, eat.',
    day: 1,
    likes: 97,
    action: PostActionType.waterAppAd,
  },
  {
    pictures: ['peas', 'pot', 'beans'],
    short: 'Beans are the cheapest superfood. {{LEARN_MORE}}',
    text: 'A cup of cooked lentils has as much protein as two eggs, and a good part of the fiber of the day.\\n\\nCook a large pot and freeze half of it.',
    day: 3,
    likes: 143,
    app: App.dietTracker,
  },
  {
    pictures: ['pear', 'honey', 'coffee'],
    short: 'Give your evenings a rest from food. {{LEARN_MORE}}',
    text: 'Twelve hours between dinner and breakfast are enough for a start.\\n\\nMost of them you sleep.',
    day: 5,
    likes: 120,
    action: PostActionType.fastingAppAd,
  },
  {
    pictures: ['banana', 'grapes', 'apple'],
    short: 'One small change a week. {{LEARN_MORE}}',
    text: 'Big plans fail on Wednesdays.\\n\\nChoose one thing, such as fruit instead of sweets in the afternoon, and keep it for seven days.',
    day: 7,
    likes: 201,
    action: PostActionType.habitsAppAd,
  },
  {
    pictures: ['egg', 'milk', 'chicken'],
    short: 'Ten minutes of strength are better than none. {{LEARN_MORE}}',
    text: 'Muscles use energy even while you rest.\\n\\nSquats, push-ups and a plank need neither equipment nor a change of clothes.',
    day: 10,
    likes: 88,
    action: PostActionType.programTrainingAppAd,
  },
];

const ARTICLES: readonly (readonly [name: string, description: string, picture: PictureName])[] = [
  [
    'How many calories do you need?',
    'What your body burns at rest, what you add by moving, and how a goal follows from it.',
    'plate',
  ],
  ['Protein, fat and carbs in plain words', 'What each of them does for you, and how much of it makes sense.', 'egg'],
  ['Reading a food label in ten seconds', 'Three numbers tell almost everything.', 'jar'],
  ['Cook once, eat three times', 'How to prepare a week without spending the Sunday in the kitchen.', 'pot'],
  ['Fiber: the nutrient that most people miss', 'Where it hides, and how to get more without trying hard.', 'broccoli'],
  ['Eating out without a bad conscience', 'Small choices that hardly anybody at the table notices.', 'wrap'],
];

export const createPosts = (address: string) =>
  POSTS.map(({ pictures, short, text, day, likes, app = 'all', action }, i) => {
    const imageUrl = `${address}/${getPicturePath(pictures, i)}`;
    return preparePostConnectionBFF({
      id: `post-${i + 1}`,
      app,
      action: action ? JSON.stringify({ type: action }) : '',
      availableAfter: day * DAY_S,
      likes,
      imageUrl,
      shortDescription: short,
      description: text,
      langs: { shortDescription: { en: short }, description: { en: text }, imageUrl: '' },
      createdAt: FIRST_CREATED + i * DAY_S,
      updatedAt: FIRST_CREATED + i * DAY_S,
      public: true,
    });
  });

export const createArticles = (address: string) =>
  ARTICLES.map(([name, description, picture], i) => {
    const headImageUrl = `${address}/${getPicturePath(picture, i + 2)}`;
    return prepareArticleBlogBFF({
      id: toId(name),
      slug: toId(name),
      headImageUrl,
      previewImageUrl: headImageUrl,
      langs: {
        name: { en: name },
        description: { en: description },
        content: { en: description },
        source: '',
        tags: '',
      },
      createdAt: FIRST_CREATED + i * DAY_S,
      updatedAt: FIRST_CREATED + i * DAY_S,
      public: true,
    });
  });
