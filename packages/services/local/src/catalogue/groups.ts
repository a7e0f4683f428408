import type { PictureName } from './pictures.js';

/** A group of foods. `foods/<id>.txt` lists the foods themselves. */
export interface FoodGroup {
  readonly id: string;
  readonly name: string;
  readonly description: string;
  readonly picture: PictureName;
  readonly parent?: string;
}

/** If foods match a search equally well and are equally popular, those of earlier groups come first. */
export const FOOD_GROUPS: readonly FoodGroup[] = [
  { id: 'fruits', name: 'Fruits', description: 'Sweet, fresh and rich in vitamins.', picture: 'apple' },
  {
    id: 'berries',
    name: 'Berries',
    description: 'Small fruits with much flavour and little sugar.',
    picture: 'strawberry',
    parent: 'fruits',
  },
  {
    id: 'dried-fruits',
    name: 'Dried fruits',
    description: 'Sweet energy that keeps for months.',
    picture: 'grapes',
    parent: 'fruits',
  },
  { id: 'vegetables', name: 'Vegetables', description: 'Vegetables for every plate.', picture: 'broccoli' },
  {
    id: 'leafy-greens',
    name: 'Leafy greens',
    description: 'Leaves for salads, soups and pans.',
    picture: 'leafy',
    parent: 'vegetables',
  },
  {
    id: 'roots-and-tubers',
    name: 'Potatoes and roots',
    description: 'From potatoes to beetroot: what grows under the ground.',
    picture: 'potato',
    parent: 'vegetables',
  },
  {
    id: 'mushrooms',
    name: 'Mushrooms',
    description: 'Little energy, much flavour.',
    picture: 'mushroom',
    parent: 'vegetables',
  },
  { id: 'dairy', name: 'Milk and yogurt', description: 'Milk, and what is made of it or like it.', picture: 'milk' },
  {
    id: 'cheese',
    name: 'Cheese',
    description: 'From cottage cheese to parmesan.',
    picture: 'cheese',
    parent: 'dairy',
  },
  { id: 'eggs', name: 'Eggs', description: 'Raw, boiled and fried.', picture: 'egg' },
  { id: 'bread', name: 'Bread', description: 'Loaves, rolls, flatbreads and crackers.', picture: 'bread' },
  {
    id: 'breakfast-cereals',
    name: 'Breakfast cereals',
    description: 'Muesli, porridge and what else goes into the morning bowl.',
    picture: 'porridge',
  },
  {
    id: 'grains',
    name: 'Rice, pasta and grains',
    description: 'The energy of most meals, cooked and dry.',
    picture: 'rice',
  },
  {
    id: 'legumes',
    name: 'Beans, lentils and tofu',
    description: 'Full of protein and fiber, cooked and dry.',
    picture: 'beans',
  },
  { id: 'poultry', name: 'Poultry', description: 'Chicken, turkey and other birds.', picture: 'chicken' },
  { id: 'meat', name: 'Meat', description: 'Beef, pork, lamb and game.', picture: 'meat' },
  {
    id: 'sausages',
    name: 'Sausages and cold cuts',
    description: 'For bread, for the pan and for the grill.',
    picture: 'bacon',
    parent: 'meat',
  },
  { id: 'fish', name: 'Fish', description: 'From the sea, from rivers and from the can.', picture: 'fish' },
  {
    id: 'seafood',
    name: 'Seafood',
    description: 'Shrimps, crabs, squid and mussels.',
    picture: 'shrimp',
    parent: 'fish',
  },
  {
    id: 'nuts-and-seeds',
    name: 'Nuts and seeds',
    description: 'Small, rich and good for the heart.',
    picture: 'peanuts',
  },
  {
    id: 'spreads',
    name: 'Spreads and sugar',
    description: 'Jam, honey, nut butters and what else sweetens the morning.',
    picture: 'honey',
  },
  { id: 'oils-and-fats', name: 'Oils and fats', description: 'For bread, pan and salad.', picture: 'butter' },
  { id: 'hot-drinks', name: 'Coffee and tea', description: 'With milk, with sugar or plain.', picture: 'coffee' },
  { id: 'soft-drinks', name: 'Cold drinks', description: 'Water, juices, shakes and lemonades.', picture: 'juice' },
  { id: 'alcohol', name: 'Beer, wine and spirits', description: 'Their energy counts, too.', picture: 'wine' },
  { id: 'soups', name: 'Soups', description: 'Clear, creamy and filling ones.', picture: 'pot' },
  {
    id: 'sandwiches-and-salads',
    name: 'Sandwiches and salads',
    description: 'For lunch, for the office and for the way.',
    picture: 'sandwich',
  },
  { id: 'snacks', name: 'Snacks', description: 'For the film and for the way.', picture: 'popcorn' },
  { id: 'fast-food', name: 'Fast food', description: 'Pizza, burgers, wraps and fries.', picture: 'pizza' },
  {
    id: 'european-dishes',
    name: 'European dishes',
    description: 'From lasagne to goulash.',
    picture: 'pasta',
  },
  {
    id: 'asian-dishes',
    name: 'East Asian dishes',
    description: 'Sushi, noodles, dumplings and curries.',
    picture: 'sushi',
  },
  {
    id: 'indian-dishes',
    name: 'Indian dishes',
    description: 'Dal, curries, biryani and breads with a filling.',
    picture: 'curry',
  },
  {
    id: 'middle-eastern-dishes',
    name: 'Middle Eastern dishes',
    description: 'Kebab, stews and rice.',
    picture: 'wrap',
  },
  {
    id: 'latin-american-dishes',
    name: 'Latin American dishes',
    description: 'Beans, empanadas and ceviche.',
    picture: 'beans',
  },
  {
    id: 'cakes',
    name: 'Cakes and biscuits',
    description: 'What the baker has beside bread.',
    picture: 'cake',
  },
  { id: 'desserts', name: 'Desserts and ice cream', description: 'The sweet end of a meal.', picture: 'iceCream' },
  { id: 'sweets', name: 'Sweets and chocolate', description: 'Small pieces of joy.', picture: 'chocolate' },
  { id: 'sauces', name: 'Sauces and dips', description: 'A spoonful changes the dish.', picture: 'tomato' },
  {
    id: 'herbs-and-spices',
    name: 'Herbs and spices',
    description: 'A little goes a long way.',
    picture: 'herb',
  },
];
