import type { DietType, Goal, Meal } from 'core';
import type { PictureName } from './pictures.js';

export interface MealSource {
  readonly name: string;
  readonly description: string;
  readonly picture: PictureName;
  readonly kinds: readonly Meal[];
  /** The number of servings of each recipe, by name. */
  readonly recipes?: Readonly<Record<string, number>>;
  /** The weight of each food in grams, by its English name. */
  readonly foods?: Readonly<Record<string, number>>;
}

export const MEALS: readonly MealSource[] = [
  {
    name: 'Pancakes and fruit',
    description: 'A sweet start into the day.',
    picture: 'pancakes',
    kinds: ['breakfast', 'brunch'],
    recipes: { 'Banana pancakes': 1 },
    foods: { Strawberries: 100 },
  },
  {
    name: 'Porridge and coffee milk',
    description: 'Warm and light.',
    picture: 'porridge',
    kinds: ['breakfast'],
    recipes: { 'Semolina porridge with berries': 1 },
    foods: { 'Coffee with milk': 200 },
  },
  {
    name: 'Omelette with bread',
    description: 'Protein for a long morning.',
    picture: 'friedEgg',
    kinds: ['breakfast', 'brunch'],
    recipes: { 'Spinach omelette': 1, 'Wholewheat flatbread': 1 },
    foods: { Tomato: 80 },
  },
  {
    name: 'Quinoa bowl',
    description: 'Filling without gluten.',
    picture: 'porridge',
    kinds: ['breakfast', 'brunch'],
    recipes: { 'Quinoa breakfast bowl': 1 },
    foods: { Orange: 140 },
  },
  {
    name: 'Low-carb breakfast',
    description: 'Eggs and avocado, nothing more.',
    picture: 'avocado',
    kinds: ['breakfast', 'brunch'],
    recipes: { 'Spinach omelette': 1 },
    foods: { Avocado: 120, Feta: 40 },
  },
  {
    name: 'Weekend brunch',
    description: 'Shakshuka with fresh flatbread.',
    picture: 'pan',
    kinds: ['brunch'],
    recipes: { Shakshuka: 1, 'Wholewheat flatbread': 1 },
  },
  {
    name: 'Chicken curry lunch',
    description: 'Curry, rice and a fresh salad.',
    picture: 'curry',
    kinds: ['lunch', 'dinner'],
    recipes: { 'Chicken curry with rice': 1, 'Cucumber salad': 1 },
  },
  {
    name: 'Salmon dinner',
    description: 'Fish, potatoes and beans from one tray.',
    picture: 'fish',
    kinds: ['lunch', 'dinner'],
    recipes: { 'Baked salmon with potatoes': 1 },
    foods: { Tomato: 120 },
  },
  {
    name: 'Vegetable curry lunch',
    description: 'Colourful and all from plants.',
    picture: 'curry',
    kinds: ['lunch', 'dinner'],
    recipes: { 'Vegetable curry': 1, 'Cucumber salad': 1 },
  },
  {
    name: 'Soup and bread',
    description: 'Simple and warm.',
    picture: 'pot',
    kinds: ['lunch', 'supper'],
    recipes: { 'Red lentil soup': 1, 'Wholewheat flatbread': 1 },
  },
  {
    name: 'Burrito lunch',
    description: 'To eat with both hands.',
    picture: 'burrito',
    kinds: ['lunch', 'dinner'],
    recipes: { 'Bean burrito': 1 },
    foods: { Lettuce: 40 },
  },
  {
    name: 'Roast chicken dinner',
    description: 'What the whole family eats.',
    picture: 'chicken',
    kinds: ['lunch', 'dinner'],
    recipes: { 'Roast chicken with vegetables': 1, 'Cucumber salad': 1 },
  },
  {
    name: 'Turkey plate',
    description: 'Lean meat with green sides.',
    picture: 'chicken',
    kinds: ['lunch', 'dinner'],
    recipes: { 'Grilled turkey with broccoli rice': 1 },
    foods: { Avocado: 60 },
  },
  {
    name: 'Shrimp salad plate',
    description: 'Fresh, quick and low in carbs.',
    picture: 'shrimp',
    kinds: ['lunch', 'dinner'],
    recipes: { 'Avocado salad with shrimps': 1 },
    foods: { 'Boiled egg': 50 },
  },
  {
    name: 'Golden stir-fry',
    description: 'Cheese cubes and crisp vegetables.',
    picture: 'broccoli',
    kinds: ['dinner', 'lunch'],
    recipes: { 'Vegetable stir-fry with fresh cheese': 1 },
    foods: { Almonds: 20 },
  },
  {
    name: 'Stew and greens',
    description: 'Chickpeas with bread to dip.',
    picture: 'pot',
    kinds: ['dinner', 'lunch'],
    recipes: { 'Chickpea stew with spinach': 1, 'Wholewheat flatbread': 0.5 },
  },
  {
    name: 'Risotto dinner',
    description: 'Creamy rice and a small salad.',
    picture: 'mushroom',
    kinds: ['dinner'],
    recipes: { 'Mushroom risotto': 1, 'Cucumber salad': 1 },
  },
  {
    name: 'Light supper',
    description: 'Soup and an egg.',
    picture: 'tomato',
    kinds: ['supper'],
    recipes: { 'Tomato soup': 1 },
    foods: { 'Boiled egg': 50 },
  },
  {
    name: 'Fritters with salad',
    description: 'A small warm end of the day.',
    picture: 'pan',
    kinds: ['supper', 'dinner'],
    recipes: { 'Zucchini fritters': 1, 'Cucumber salad': 0.5 },
  },
  {
    name: 'Apple and nuts',
    description: 'The snack that is always at hand.',
    picture: 'apple',
    kinds: ['snack'],
    foods: { Apple: 180, Almonds: 20 },
  },
  {
    name: 'Smoothie break',
    description: 'Mango in the afternoon.',
    picture: 'smoothie',
    kinds: ['snack'],
    recipes: { 'Mango smoothie': 1 },
  },
  {
    name: 'Hummus and carrots',
    description: 'Crunch with a dip.',
    picture: 'carrot',
    kinds: ['snack'],
    recipes: { Hummus: 1 },
    foods: { Carrot: 140 },
  },
  {
    name: 'Nut mix',
    description: 'A handful, not a bowl.',
    picture: 'peanuts',
    kinds: ['snack'],
    foods: { Almonds: 15, Walnuts: 15, Pistachios: 10 },
  },
  {
    name: 'Fruit salad cup',
    description: 'Vitamins instead of cake.',
    picture: 'kiwi',
    kinds: ['snack'],
    recipes: { 'Fruit salad': 1 },
    foods: { Walnuts: 10 },
  },
];

export interface PlanSource {
  readonly name: string;
  readonly description: string;
  readonly picture: PictureName;
  readonly goal: Goal;
  readonly dietType: DietType;
  readonly meals: Readonly<Partial<Record<Meal, string>>>;
  readonly tips?: readonly string[];
  readonly tasks?: readonly string[];
}

export const PLANS: readonly PlanSource[] = [
  {
    name: 'Balanced day',
    description: 'A bit of everything, without counting.',
    picture: 'plate',
    goal: 'beHealthier',
    dietType: 'classic',
    meals: {
      breakfast: 'Pancakes and fruit',
      lunch: 'Chicken curry lunch',
      snack: 'Apple and nuts',
      dinner: 'Salmon dinner',
    },
    tips: ['Drink a glass of water before each meal.', 'Half of the plate is for vegetables.'],
    tasks: ['Cook one serving of the curry more: it is tomorrow’s lunch.', 'Take a walk of ten minutes after dinner.'],
  },
  {
    name: 'Family classics',
    description: 'Dishes that everybody knows.',
    picture: 'chicken',
    goal: 'beHealthier',
    dietType: 'classic',
    meals: {
      breakfast: 'Porridge and coffee milk',
      lunch: 'Soup and bread',
      snack: 'Smoothie break',
      dinner: 'Roast chicken dinner',
      supper: 'Light supper',
    },
  },
  {
    name: 'Green day',
    description: 'Vegetables, grains and legumes from morning to night.',
    picture: 'salad',
    goal: 'beHealthier',
    dietType: 'vegetarian',
    meals: {
      breakfast: 'Quinoa bowl',
      lunch: 'Vegetable curry lunch',
      snack: 'Hummus and carrots',
      dinner: 'Risotto dinner',
    },
    tips: ['Beans and grains together have all the protein that you need.'],
    tasks: ['Soak the chickpeas for the hummus the evening before.'],
  },
  {
    name: 'Mediterranean day',
    description: 'Fish, beans, nuts and plenty of vegetables.',
    picture: 'fish',
    goal: 'beHealthier',
    dietType: 'mediterranean',
    meals: {
      breakfast: 'Omelette with bread',
      lunch: 'Stew and greens',
      snack: 'Nut mix',
      dinner: 'Salmon dinner',
    },
  },
  {
    name: 'Light and lean',
    description: 'Less energy, still three real meals.',
    picture: 'greenApple',
    goal: 'loseWeight',
    dietType: 'cleanEating',
    meals: {
      breakfast: 'Omelette with bread',
      lunch: 'Turkey plate',
      snack: 'Fruit salad cup',
      dinner: 'Soup and bread',
    },
    tips: [
      'Eat slowly: the stomach needs twenty minutes to tell that it is full.',
      'Coffee and tea without sugar are free.',
    ],
    tasks: ['Weigh yourself in the morning, before breakfast.'],
  },
  {
    name: 'Low-carb day',
    description: 'Eggs, seafood and vegetables instead of bread.',
    picture: 'avocado',
    goal: 'loseWeight',
    dietType: 'keto',
    meals: {
      breakfast: 'Low-carb breakfast',
      lunch: 'Shrimp salad plate',
      snack: 'Nut mix',
      dinner: 'Golden stir-fry',
    },
    tips: ['More salt than usual helps against a headache on the first days.'],
    tasks: ['Keep a boiled egg in the fridge for the hungry hour.'],
  },
  {
    name: 'Strong day',
    description: 'More of everything for those who train.',
    picture: 'meat',
    goal: 'gainMass',
    dietType: 'classic',
    meals: {
      breakfast: 'Omelette with bread',
      brunch: 'Quinoa bowl',
      lunch: 'Chicken curry lunch',
      snack: 'Smoothie break',
      dinner: 'Roast chicken dinner',
    },
    tips: ['Have the snack within an hour after your training.'],
    tasks: ['Train before lunch or before dinner.', 'Sleep eight hours: muscles grow at night.'],
  },
  {
    name: 'Meatless comfort',
    description: 'Pancakes, soup and risotto.',
    picture: 'mushroom',
    goal: 'beHealthier',
    dietType: 'vegetarian',
    meals: {
      breakfast: 'Pancakes and fruit',
      lunch: 'Soup and bread',
      snack: 'Smoothie break',
      dinner: 'Risotto dinner',
      supper: 'Fritters with salad',
    },
  },
  {
    name: 'Plant power',
    description: 'Protein from beans, lentils and nuts.',
    picture: 'beans',
    goal: 'gainMass',
    dietType: 'vegetarian',
    meals: {
      breakfast: 'Quinoa bowl',
      lunch: 'Burrito lunch',
      snack: 'Hummus and carrots',
      dinner: 'Stew and greens',
      supper: 'Fritters with salad',
    },
  },
];

export interface DietSource {
  readonly name: string;
  readonly description: string;
  readonly picture: PictureName;
  readonly goal: Goal;
  readonly type: DietType;
  /** The name of the plan for each day. */
  readonly plans: readonly string[];
}

export const DIETS: readonly DietSource[] = [
  {
    name: 'Easy week',
    description: 'Seven days of simple food that you can cook after work.',
    picture: 'plate',
    goal: 'beHealthier',
    type: 'classic',
    plans: [
      'Balanced day',
      'Green day',
      'Family classics',
      'Mediterranean day',
      'Light and lean',
      'Strong day',
      'Plant power',
    ],
  },
  {
    name: 'Slow and steady',
    description: 'Five lighter days that do not leave you hungry.',
    picture: 'greenApple',
    goal: 'loseWeight',
    type: 'cleanEating',
    plans: ['Light and lean', 'Low-carb day', 'Mediterranean day', 'Green day', 'Balanced day'],
  },
  {
    name: 'Vegetarian days',
    description: 'Three days without meat, with all the protein you need.',
    picture: 'salad',
    goal: 'beHealthier',
    type: 'vegetarian',
    plans: ['Green day', 'Plant power', 'Meatless comfort'],
  },
  {
    name: 'Build muscle',
    description: 'Four days with more protein and more energy.',
    picture: 'meat',
    goal: 'gainMass',
    type: 'classic',
    plans: ['Strong day', 'Plant power', 'Balanced day', 'Family classics'],
  },
];
