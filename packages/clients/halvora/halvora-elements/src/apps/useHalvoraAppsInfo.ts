import { App } from 'core';
import { TolvekLogo } from '../assets';

// For now this app alone; the family's other apps join with their cards.
const halvoraAppsList = [{ app: App.dietTracker, name: 'Tolvek', icon: TolvekLogo }];
const value = { halvoraAppsList, halvoraAppsInfo: { [App.dietTracker]: halvoraAppsList[0]! } };

/** The apps of the family. */
export const useHalvoraAppsInfo = () => value;
