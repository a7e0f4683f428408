/** @jest-environment node */
import type { LangSet } from 'core';
import { createCatalogue } from '../../catalogue';
import type { Element } from './elements';
import { findByName } from './ranking';

const { documents, foodNames } = createCatalogue('');
const search = (lang: LangSet, text: string) =>
  findByName(documents.products as Element[], text, lang, foodNames).map(({ id }) => id);

test.each<[LangSet, Record<string, string>]>([
  [
    'en',
    {
      milk: 'whole-milk',
      oats: 'rolled-oats',
      bread: 'white-bread',
      eggs: 'egg',
      yoghurt: 'yogurt',
      chicken: 'cooked-chicken-breast',
      rice: 'cooked-rice',
      tea: 'black-tea',
      cheese: 'gouda',
      fries: 'french-fries',
      aubergine: 'eggplant',
      tomatoes: 'tomato',
      salad: 'green-salad',
      'creme fraiche': 'creme-fraiche',
      'ice cream': 'vanilla-ice-cream',
      'PEANUT BUTTER': 'peanut-butter',
      roti: 'chapati',
      burger: 'hamburger',
      'chocolate chip cookies': 'cookie',
      'apple pies': 'apple-pie',
      'cherry tomatoes': 'cherry-tomatoes',
      coke: 'cola',
    },
  ],
  [
    'de',
    {
      Brot: 'white-bread',
      Semmel: 'bread-roll',
      äpfel: 'apple',
      apfel: 'apple',
      Musli: 'muesli',
      Eier: 'egg',
      Topfen: 'quark',
      Nudeln: 'cooked-pasta',
      Döner: 'doner-kebab',
      hähnchen: 'cooked-chicken-breast',
      Kartoffeln: 'boiled-potatoes',
      Bananen: 'banana',
      Käse: 'gouda',
      cheese: 'gouda',
    },
  ],
  ['fr', { pistache: 'pistachios', 'pois chiche': 'cooked-chickpeas' }],
  ['he', { תפוחים: 'apple', בננות: 'banana', ביצים: 'egg' }],
  ['it', { fragola: 'strawberries', noce: 'walnuts' }],
  ['nl', { "kiwi's": 'kiwi' }],
  ['zh', { 鸡: 'cooked-chicken-breast' }],
])('finds the expected foods first for common searches in "%s"', (lang, words) => {
  const first = Object.fromEntries(Object.keys(words).map((word) => [word, search(lang, word)[0]]));
  expect(first).toEqual(words);
});

test('ranks whole words before parts of words, so that "milk" finds milk before milkfish', () => {
  const found = search('en', 'milk');
  const at = (id: string) => found.indexOf(id);
  expect(at('whole-milk')).toBeLessThan(at('milk-powder'));
  expect(at('milk-powder')).toBeLessThan(at('skim-milk'));
  expect(at('skim-milk')).toBeLessThan(at('milkfish'));
  expect(search('en', 'qwertz')).toEqual([]);
});

test('finds other forms of a name by their stems', () => {
  const cases: [LangSet, typed: string, id: string][] = [
    ['pl', 'kanapki z szynką', 'ham-sandwich'],
    ['hu', 'tojások', 'egg'],
    ['ru', 'креветка', 'cooked-shrimp'],
  ];
  const found = cases.map(([lang, typed]) => findByName(documents.products as Element[], typed, lang, foodNames, true));
  expect(found.map(([best]) => best?.id)).toEqual(cases.map(([, , id]) => id));
});

test('finds an edited food by all of its names, until the user renames it', () => {
  const eggplant = documents.products.find(({ id }) => id === 'eggplant');
  const find = (name: string) => {
    const corrected = { ...eggplant, name, originLang: 'en' } as unknown as Element;
    return findByName([corrected], 'aubergine', 'en', foodNames).length;
  };
  expect(['Eggplant', 'Melanzana'].map(find)).toEqual([1, 0]);
});

test('finds names in every script, even without accents', () => {
  const cases: [LangSet, name: string, typed: string][] = [
    ['vi', 'Phở bò', 'pho bo'],
    ['vi', 'Đậu phụ', 'dau phu'],
    ['el', 'Ψωμί', 'ΨΩΜΙ'],
    ['tr', 'Ispanaklı börek', 'ıspanakli borek'],
    ['pl', 'Łosoś', 'losos'],
    ['ar', 'أرز', 'ارز'],
    ['fa', 'کباب', 'كباب'],
    ['ja', 'リンゴ', 'りんご'],
    ['hi', 'पनीर', 'पनीर'],
    ['ru', 'Варёное яйцо', 'вареное яйцо'],
    ['ko', '김치', '김치'],
    ['da', 'Rødbeder', 'rodbeder'],
    ['fa', 'تخم‌مرغ', 'تخممرغ'],
    ['hi', 'चीज़', 'चीज'],
  ];
  const elements = cases.map(([lang, name], i) => ({
    id: `${i}`,
    name: 'Food',
    langs: { name: { en: 'Food', [lang]: name } },
  }));
  const found = cases.map(([lang, , typed]) => findByName(elements as unknown as Element[], typed, lang)[0]?.id);
  expect(found).toEqual(elements.map(({ id }) => id));
});
