import { BaseColors, BaseTheme, type ColorPalette, type CustomColors, type Theme } from 'halvora-components';

const colour = (color: string) => ({ color });
const gradient = (start: string, end: string) => ({ start: colour(start), end: colour(end) });

const customColors: CustomColors = {
  gradients: {
    tracker: gradient('#0299C9', '#4CC1FF'),
    statCard: gradient('#7C4AF0', '#9870EC'),
    imageCardShadow: gradient('rgba(0, 0, 0, 0.32)', 'rgba(0, 0, 0, 0.005)'),
  },
  preferences: { preset: colour('#dfecff'), adjust: colour('#FFF0F0') },
  meals: {
    breakfast: { bg: '#E2FFCC', icon: '#73A54B' },
    brunch: { bg: '#FFDECB', icon: '#E18D5D' },
    lunch: { bg: '#FFF5BE', icon: '#B79056' },
    snack: { bg: '#FFCFCC', icon: '#DA726B' },
    supper: { bg: '#D2D1FF', icon: '#5D5AFF' },
    dinner: { bg: '#ECCEFF', icon: '#A069C1' },
    other: { bg: '#FEBEFF', icon: '#C935CC' },
  },
};

const customTheme: Theme['custom'] = { footer: { sizes: { text: 10 } } };

export const AppColors: Readonly<Record<'light' | 'dark', ColorPalette>> = Object.freeze({
  light: { ...BaseColors.light, custom: customColors },
  dark: { ...BaseColors.dark, custom: customColors },
});

export const AppTheme: Readonly<Record<'light' | 'dark', Theme>> = Object.freeze({
  light: { ...BaseTheme.light, custom: customTheme },
  dark: { ...BaseTheme.dark, custom: customTheme },
});
