import type { PictureName } from './pictures.js';

/** A group of foods, as it stands in the catalogue. */
export interface FoodGroup {
  readonly name: string;
  readonly description: string;
  readonly parent?: string;
  readonly picture: PictureName;
  /** What one usually takes of these foods, with its weight in grams. */
  readonly portion: readonly [name: string, weight: number];
  /** By the code in the table of compositions: "name", "name > picture" or "name > picture > portion = grams". */
  readonly foods: string;
}

export const FOOD_GROUPS: readonly FoodGroup[] = [
  {
    name: 'Grains',
    description: 'Cereals and what is made of them: the energy of most meals.',
    picture: 'grain',
    portion: ['Cup', 180],
    foods: `
A001 Amaranth seeds, black
A002 Amaranth seeds, pale
A003 Pearl millet
A004 Barley
A005 Sorghum
A006 Maize, dried > corn
A007 Maize, tender > corn > Cob = 90
A008 Sweet corn > corn > Cob = 90
A009 Quinoa
A010 Finger millet
A011 Rice flakes > rice > Cup = 60
A012 Puffed rice > rice > Cup = 15
A013 Brown rice > rice
A014 Parboiled rice > rice
A015 White rice > rice
A016 Little millet
A017 Kodo millet
A018 White flour > bread > Cup = 125
A019 Wholewheat flour > bread > Cup = 120
A020 Wheat grains
A021 Bulgur
A022 Semolina
A023 Vermicelli > pasta > Cup = 80
A024 Vermicelli, roasted > pasta > Cup = 80`,
  },
  {
    name: 'Legumes',
    description: 'Beans, lentils and peas, full of protein and fiber.',
    picture: 'beans',
    portion: ['Cup', 190],
    foods: `
B001 Split chickpeas
B002 Chickpeas
B003 Split black gram
B004 Black gram
B005 Cowpeas, brown
B006 Black-eyed peas
B007 Field beans, black
B008 Field beans, brown
B009 Field beans, white
B010 Split mung beans
B011 Mung beans
B012 Horse gram
B013 Red lentils
B014 Brown lentils
B015 Yellow lentils
B016 Moth beans
B017 Split peas > peas
B018 Kidney beans, black
B019 Kidney beans, brown
B020 Kidney beans, red
B021 Split pigeon peas
B022 Pigeon peas
B023 Rice beans
B024 Soybeans, brown
B025 Soybeans, white`,
  },
  {
    name: 'Vegetables',
    description: 'Fresh vegetables for every plate.',
    picture: 'broccoli',
    portion: ['Cup', 120],
    foods: `
D001 Winter melon > melon
D002 Bamboo shoots > seedling
D003 Scarlet runner beans > peas
D004 Bitter melon > cucumber
D007 Bottle gourd > cucumber
D031 Eggplant > eggplant > Piece = 300
D032 Broad beans > peas
D033 Green bell pepper > bellPepper > Piece = 120
D034 Red bell pepper > redPepper > Piece = 120
D035 Yellow bell pepper > bellPepper > Piece = 120
D036 Cauliflower > broccoli
D037 Celery > leafy > Stalk = 40
D038 Chayote > pear
D039 Cluster beans > peas
D042 Baby corn > corn > Piece = 10
D043 Cucumber > cucumber > Piece = 200
D044 Short cucumber > cucumber > Piece = 120
D045 Orange cucumber > cucumber
D046 Moringa pods > peas
D047 Flat beans > peas
D049 Green beans > peas
D050 French beans > peas
D051 Jackfruit, unripe > melon
D052 Jackfruit seeds > chestnut
D053 Kohlrabi > leafy
D054 Ivy gourd > cucumber
D056 Okra > hotPepper
D057 Green mango > mango > Piece = 200
D058 Spring onions > leafy > Stalk = 15
D059 Green papaya > melon
D060 Pointed gourd > cucumber
D061 Green peas > peas
D062 Banana blossom > seedling
D063 Plantain > banana > Piece = 180
D064 Banana stem > seedling
D065 Green pumpkin > pumpkin
D066 Pumpkin > pumpkin
D067 Fresh pigeon peas > peas
D068 Ridge gourd > cucumber
D069 Sponge gourd > cucumber
D070 Snake gourd > cucumber
D073 Round gourd > melon
D074 Green tomato > tomato > Piece = 120
D075 Tomato > tomato > Piece = 120
D076 Vine tomato > tomato > Piece = 90
D077 Zucchini > cucumber > Piece = 200
D078 Yellow zucchini > cucumber > Piece = 200`,
  },
  {
    name: 'Leafy greens',
    description: 'Leaves for salads, soups and pans.',
    parent: 'Vegetables',
    picture: 'leafy',
    portion: ['Handful', 30],
    foods: `
C001 Agati leaves
C002 Amaranth leaves, green
C003 Amaranth leaves, red
C007 Malabar spinach
C008 Lamb's quarters
C009 Beet greens
C010 Betel leaves
C012 Brussels sprouts > leafy > Piece = 19
C013 Chinese cabbage
C014 Collard greens
C015 Green cabbage
C016 Red cabbage
C017 Cauliflower leaves
C018 Taro leaves
C019 Moringa leaves
C020 Fenugreek leaves
C021 Garden cress
C022 Sorrel leaves, green
C023 Sorrel leaves, red
C024 Kohlrabi leaves
C025 Lettuce
C026 Mustard greens
C027 Pak choi
C028 Parsley > herb
C029 Sessile joyweed
C030 Pumpkin leaves
C031 Radish greens
C032 Dock leaves
C033 Spinach
C034 Tamarind leaves`,
  },
  {
    name: 'Roots and tubers',
    description: 'From potatoes to beetroot: what grows under the ground.',
    parent: 'Vegetables',
    picture: 'potato',
    portion: ['Piece', 150],
    foods: `
F001 Beetroot > beet > Piece = 110
F002 Carrot > carrot > Piece = 70
F003 Red carrot > carrot > Piece = 70
F004 Taro
F005 Lotus root
F006 Potato
F007 New potatoes > potato > Piece = 60
F008 Red potato
F009 Long radish, red > beet > Piece = 60
F010 Daikon radish > carrot > Piece = 300
F011 Radish > beet > Piece = 10
F012 White radish > beet > Piece = 30
F013 Sweet potato > sweetPotato
F014 Pink sweet potato > sweetPotato
F015 Cassava > sweetPotato
F016 Water chestnuts > chestnut > Piece = 10
F017 Elephant yam > sweetPotato
F018 Yam > sweetPotato
F019 Wild yam > sweetPotato`,
  },
  {
    name: 'Mushrooms',
    description: 'Little energy, much flavour.',
    parent: 'Vegetables',
    picture: 'mushroom',
    portion: ['Cup', 70],
    foods: `
J001 Button mushrooms
J002 Chicken mushrooms
J003 Shiitake mushrooms
J004 Oyster mushrooms, dried > mushroom > Handful = 10`,
  },
  {
    name: 'Fruits',
    description: 'Sweet, fresh and rich in vitamins.',
    picture: 'apple',
    portion: ['Piece', 120],
    foods: `
E001 Apple > apple > Piece = 180
E002 Green apple > greenApple > Piece = 180
E003 Small apple > apple > Piece = 110
E005 Dried apricots > peach > Piece = 8
E006 Apricots > peach > Piece = 35
E007 Avocado > avocado > Half = 100
E008 Bael fruit > melon
E009 Plantain banana > banana > Piece = 118
E010 Small banana > banana > Piece = 80
E011 Red banana > banana > Piece = 100
E012 Banana > banana > Piece = 118
E013 Blackberries > berries > Cup = 145
E014 Cherries > cherries > Cup = 140
E015 Black currants > berries > Cup = 110
E016 Custard apple > pear
E017 Dates, pale > beans > Piece = 8
E018 Dates > beans > Piece = 8
E019 Medjool dates > beans > Piece = 24
E020 Figs > berries > Piece = 50
E021 Indian gooseberries > grapes > Cup = 150
E022 Black grapes > grapes > Cup = 150
E023 Green grapes > grapes > Cup = 150
E024 Red grapes > grapes > Cup = 150
E026 Seedless green grapes > grapes > Cup = 150
E027 Seedless black grapes > grapes > Cup = 150
E028 Guava > pear > Piece = 100
E029 Pink guava > pear > Piece = 100
E030 Jackfruit > melon > Cup = 150
E031 Rose apple > pear
E032 Bengal currants > cherries > Cup = 100
E033 Lemon juice > lemon > Tablespoon = 15
E034 Sweet lime > lemon
E035 Lychees > berries > Piece = 10
E039 Mango > mango > Piece = 200
E036 Banganapalli mango > mango > Piece = 250
E042 Totapuri mango > mango > Piece = 250
E043 Mangosteen > berries > Piece = 75
E044 Manila tamarind > peas
E045 Cantaloupe melon > melon > Slice = 160
E046 Yellow melon > melon > Slice = 160
E047 Orange > orange > Piece = 140
E048 Ice apple > coconut
E049 Papaya > mango > Cup = 145
E050 Peach > peach > Piece = 150
E051 Pear > pear > Piece = 170
E052 Phalsa berries > berries > Cup = 140
E053 Pineapple > pineapple > Slice = 85
E054 Plum > cherries > Piece = 65
E055 Pomegranate seeds > cherries > Cup = 170
E056 Pomelo > lemon > Cup = 190
E057 Raisins > grapes > Handful = 30
E058 Golden raisins > grapes > Handful = 30
E059 Rambutan > cherries > Piece = 10
E060 Sapodilla > kiwi > Piece = 100
E061 Soursop > kiwi > Cup = 220
E062 Star fruit > lemon > Piece = 90
E063 Strawberries > strawberry > Cup = 150
E064 Tamarind pulp > chestnut > Tablespoon = 15
E065 Watermelon > watermelon > Slice = 280
E066 Pale watermelon > watermelon > Slice = 280
E067 Wood apple > coconut
E068 Jujube > cherries > Piece = 10`,
  },
  {
    name: 'Nuts and seeds',
    description: 'Small, rich and good for the heart.',
    picture: 'peanuts',
    portion: ['Handful', 30],
    foods: `
H001 Almonds > peanuts
H005 Cashews
H006 Dried coconut > coconut
H007 Coconut > coconut > Piece = 45
H008 Garden cress seeds > seedling > Tablespoon = 10
H009 Black sesame seeds > seedling > Tablespoon = 9
H010 Brown sesame seeds > seedling > Tablespoon = 9
H011 Sesame seeds > seedling > Tablespoon = 9
H012 Peanuts
H013 Mustard seeds > seedling > Teaspoon = 3
H014 Flax seeds > seedling > Tablespoon = 10
H015 Niger seeds > seedling > Tablespoon = 9
H017 Pine nuts > peanuts
H018 Pistachios
H019 Safflower seeds > sunflower > Tablespoon = 9
H020 Sunflower seeds > sunflower > Tablespoon = 9
H021 Walnuts > peanuts`,
  },
  {
    name: 'Dairy',
    description: 'Milk and what is made of it.',
    picture: 'milk',
    portion: ['Cup', 244],
    foods: `
L001 Buffalo milk
L002 Whole milk
L003 Fresh cheese > cheese > Portion = 50
L004 Milk solids > cheese > Portion = 30`,
  },
  {
    name: 'Eggs',
    description: 'Raw, boiled and fried.',
    picture: 'egg',
    portion: ['Egg', 50],
    foods: `
M001 Egg
M002 Egg white > egg > Egg white = 33
M003 Egg yolk > egg > Egg yolk = 17
M004 Boiled egg
M005 Boiled egg white > egg > Egg white = 33
M006 Boiled egg yolk > egg > Egg yolk = 17
M007 Omelette, plain > friedEgg > Portion = 110
M008 Free-range egg
M009 Free-range egg, boiled
M010 Free-range omelette > friedEgg > Portion = 110
M011 Duck egg, boiled > egg > Egg = 70
M012 Duck egg > egg > Egg = 70
M013 Duck egg omelette > friedEgg > Portion = 110
M014 Quail egg > egg > Egg = 9
M015 Quail egg, boiled > egg > Egg = 9`,
  },
  {
    name: 'Poultry',
    description: 'Chicken, turkey and other birds.',
    picture: 'chicken',
    portion: ['Portion', 120],
    foods: `
N001 Chicken leg
N002 Chicken thigh
N003 Chicken breast
N004 Chicken wings > chicken > Wing = 35
N005 Chicken liver > meat
N006 Chicken gizzards > meat
N007 Free-range chicken leg
N008 Free-range chicken thigh
N009 Free-range chicken breast
N010 Free-range chicken wings
N011 Duck
N012 Emu
N013 Guinea fowl
N014 Pigeon
N015 Quail
N016 Turkey leg
N017 Turkey thigh
N018 Turkey breast
N019 Turkey wings`,
  },
  {
    name: 'Meat',
    description: 'Beef, pork, lamb and game.',
    picture: 'meat',
    portion: ['Portion', 120],
    foods: `
O001 Goat shoulder
O002 Goat chops > bone
O003 Goat leg > bone
O008 Goat liver
O014 Lamb shoulder
O015 Lamb chops > bone
O016 Leg of lamb > bone
O021 Lamb liver
O024 Lamb kidneys
O025 Beef shoulder
O026 Beef chops > bone
O027 Beef round
O029 Beef tongue
O031 Beef heart
O032 Beef liver
O035 Beef kidneys
O036 Veal shoulder
O037 Veal chops > bone
O038 Veal round
O042 Veal liver
O048 Pork shoulder
O049 Pork chops > bone
O050 Ham > bacon > Slice = 30
O053 Pork liver
O056 Pork kidneys
O058 Hare shoulder
O060 Hare leg > bone
O061 Rabbit shoulder
O063 Rabbit leg > bone`,
  },
  {
    name: 'Fish',
    description: 'From the sea and from rivers.',
    picture: 'fish',
    portion: ['Fillet', 120],
    foods: `
P003 Anchovies > fish > Piece = 15
P005 Barramundi
P006 Black snapper
P007 Bombay duck
P009 Sea catfish
P015 Grouper
P017 Hilsa
P026 Pearl spot
P034 Mackerel
P037 Milkfish
P038 Moonfish
P039 Mullet
P051 Parrotfish
P055 Black pomfret
P057 White pomfret
P060 Queenfish
P065 Red snapper
P068 Salmon
P071 Sardines > fish > Piece = 25
P078 Silver carp
P079 Sole
P083 Tilapia
P084 Tuna
P085 Skipjack tuna
P087 Spanish mackerel
P092 Fish roe > fish > Tablespoon = 15
S001 Catfish
S002 Catla carp
S003 Eel
S005 Pangasius
S006 Rohu carp`,
  },
  {
    name: 'Seafood',
    description: 'Shrimps, crabs, squid and mussels.',
    parent: 'Fish',
    picture: 'shrimp',
    portion: ['Portion', 100],
    foods: `
Q001 Crab > crab
Q002 Sea crab > crab
Q003 Brown lobster > lobster
Q004 Lobster > lobster
Q005 Mud crab > crab
Q006 Oysters > oyster > Piece = 25
Q007 Tiger prawns > shrimp > Piece = 15
R001 Clams > oyster > Piece = 10
R003 Octopus > octopus
R004 Squid > squid
R007 Baby squid > squid
S007 River crab > crab
S008 King prawns > shrimp > Piece = 20
S009 Shrimps > shrimp > Piece = 6`,
  },
  {
    name: 'Herbs and spices',
    description: 'A little goes a long way.',
    picture: 'herb',
    portion: ['Teaspoon', 2],
    foods: `
G008 Green chili > hotPepper > Piece = 5
G009 Cilantro > herb > Tablespoon = 1
G010 Curry leaves
G011 Garlic > garlic > Clove = 4
G014 Ginger > ginger > Teaspoon = 2
G015 Mango ginger > ginger
G016 Mint > herb > Tablespoon = 2
G017 Onion > onion > Piece = 110
G018 Shallot > onion > Piece = 25
G019 Asafoetida
G020 Cardamom
G021 Black cardamom
G022 Red chili, dried > hotPepper > Piece = 1
G023 Cloves
G024 Coriander seeds
G025 Cumin seeds
G026 Fenugreek seeds
G027 Mace
G028 Nutmeg > chestnut
G029 Ajwain seeds
G030 Long pepper
G031 Black pepper
G032 Poppy seeds > seedling > Tablespoon = 9
G033 Turmeric > ginger`,
  },
  {
    name: 'Oils and fats',
    description: 'For the pan and for the salad.',
    picture: 'butter',
    portion: ['Tablespoon', 14],
    foods: `
T001 Coconut oil > coconut
T002 Corn oil > corn
T003 Cottonseed oil > jar
T004 Sesame oil > jar
T005 Peanut oil > peanuts
T006 Mustard oil > jar
T007 Palm oil > jar
T008 Rice bran oil > jar
T009 Safflower oil > jar
T011 Soybean oil > jar
T012 Sunflower oil > sunflower
T013 Ghee
T014 Vegetable shortening`,
  },
  {
    name: 'Sugars and drinks',
    description: 'Sweet things, in small amounts.',
    picture: 'honey',
    portion: ['Tablespoon', 15],
    foods: `
I001 Cane sugar, unrefined
I002 Sugar cane juice > juice > Cup = 240
K001 Palm wine > juice > Cup = 240
K002 Coconut water > coconut > Cup = 240`,
  },
];
