const { mkdirSync, readdirSync, readFileSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');

const root = join(__dirname, '..');
const SOURCE = join(root, 'src/locales');
const TARGET = join(root, '.expo/languages');

/** Folders of `src/locales`, in the same order as in `languages/en.ts`: if several contain a key, the last one wins. */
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

/** Merges the texts of each language into one file, so that the app loads them with a single request. */
module.exports = function joinLocales() {
  mkdirSync(TARGET, { recursive: true });
  for (const file of readdirSync(join(SOURCE, 'family'))) {
    if (file === 'en.json') continue; // English is part of the app's bundle
    const tables = GROUPS.map((group) => JSON.parse(readFileSync(join(SOURCE, group, file), 'utf8')));
    writeFileSync(join(TARGET, file), JSON.stringify(Object.assign({}, ...tables)));
  }
};
