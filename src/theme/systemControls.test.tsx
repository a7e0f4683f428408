import { render, screen } from '@testing-library/react-native';
import { AppThemeProvider, Input, RefreshControl } from 'halvora-components';
import { RefreshControl as NativeControl } from 'react-native';
import { AppColors, AppTheme } from '.';

test('uses a dark keyboard and a dark refresh indicator in dark mode, even if the device is in light mode', () => {
  render(
    <AppThemeProvider colorScheme="dark" theme={AppTheme} colors={AppColors}>
      <RefreshControl refreshing />
      <Input label="Name" />
    </AppThemeProvider>,
  );
  expect(screen.getByLabelText('Name').props.keyboardAppearance).toBe('dark');
  expect(screen.UNSAFE_getByType(NativeControl).props).toMatchObject({
    progressBackgroundColor: AppColors.dark.base.b_2.color,
    colors: [AppColors.dark.neutral.n_3.color],
  });
});
