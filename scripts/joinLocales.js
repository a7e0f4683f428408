const { mkdirSync, readdirSync, readFileSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');

const root = join(__dirname, '..');
const SOURCE = join(root, 'src/locales');
const TARGET = join(root, '.expo/languages');

/** The groups of texts: of two that know a key, the later one wins, as in English (`languages/en.ts`). */
const GROUPS = [
  'family',
  'general',
  'medical',
  'basic',
  'fasting',
  'habits',
  'water',
  'diet-tracker',
  'program-training',
];

/** Joins the tables of each language into one file, which the app can load with one request. */
module.exports = function joinLocales() {
  mkdirSync(TARGET, { recursive: true });
  for (const file of readdirSync(join(SOURCE, 'family'))) {
    if (file === 'en.json') continue; // the app always has it
    const tables = GROUPS.map((group) => JSON.parse(readFileSync(join(SOURCE, group, file), 'utf8')));
    writeFileSync(join(TARGET, file), JSON.stringify(Object.assign({}, ...tables)));
  }
};
