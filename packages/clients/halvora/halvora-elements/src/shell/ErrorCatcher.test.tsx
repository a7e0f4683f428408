import { render, screen } from '@testing-library/react-native';
import { ErrorCatcher } from 'halvora-elements';
import { captureError } from 'halvora-utils';
import { Text } from 'react-native';

jest.mock('halvora-utils', () => ({ ...jest.requireActual('halvora-utils'), captureError: jest.fn() }));

test('reports a render error once and shows an error page', () => {
  const log = jest.spyOn(console, 'error').mockReturnValue();
  const failure = new Error('No render');
  const Broken = () => {
    throw failure;
  };
  const { rerender } = render(
    <ErrorCatcher>
      <Broken />
    </ErrorCatcher>,
  );
  screen.getByText('Unexpected error');
  expect(jest.mocked(captureError).mock.calls).toEqual([[failure]]);
  expect(log.mock.calls.flat()).toContain(failure); // React logs it, too
  rerender(
    <ErrorCatcher>
      <Text>All is well</Text>
    </ErrorCatcher>,
  );
  screen.getByText('Unexpected error'); // the error page stays until a reload, because the app's state may be broken
});
