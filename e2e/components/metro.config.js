const { resolve } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');
const joinLocales = require('../../scripts/joinLocales');

joinLocales();

module.exports = { ...getDefaultConfig(__dirname), watchFolders: [resolve(__dirname, '../..')] };
