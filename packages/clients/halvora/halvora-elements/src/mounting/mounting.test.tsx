import { NavigationContext } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { Typography } from 'halvora-components';
import { LifeCycler, Mounter } from 'halvora-elements';
import { emitDeviceEvent } from 'halvora-utils';
import type { ComponentProps, ReactNode } from 'react';

jest.useFakeTimers();
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));
const isShown = () => !!screen.queryByText('Content');
const content = <Typography>Content</Typography>;

it('Mounter mounts its children when they are first needed, after a placeholder, and keeps them mounted', () => {
  const build = (mount: boolean) => (
    <Mounter mount={mount} delay={500} placeholder={<Typography>Soon</Typography>}>
      {content}
    </Mounter>
  );
  const { rerender } = render(build(false));
  pass(1000);
  expect(isShown()).toBe(false);
  rerender(build(true));
  screen.getByText('Soon');
  pass(500);
  expect(isShown()).toBe(true);
  rerender(build(false));
  expect(isShown()).toBe(true);
});

describe('LifeCycler', () => {
  type Props = Partial<ComponentProps<typeof LifeCycler>>;
  const build = (props: Props) => (
    <LifeCycler delay={10} {...props}>
      {content}
    </LifeCycler>
  );

  it('mounts a while after the screen is focused, and stays mounted when the user leaves the screen', () => {
    const listeners: Record<string, () => void> = {};
    let focused = false;
    const navigation = {
      isFocused: () => focused,
      addListener: (event: string, listener: () => void) => {
        listeners[event] = listener;
        return () => undefined;
      },
    } as never;
    const wrapper = ({ children }: { children: ReactNode }) => (
      <NavigationContext value={navigation}>{children}</NavigationContext>
    );
    render(build({}), { wrapper });
    pass(1000);
    expect(isShown()).toBe(false);
    focused = true;
    act(() => listeners.focus?.());
    expect(isShown()).toBe(false);
    pass(10);
    expect(isShown()).toBe(true);
    focused = false;
    act(() => listeners.blur?.());
    expect(isShown()).toBe(true);
  });

  it('unmounts when it is done', () => {
    const { rerender } = render(build({}));
    pass(10);
    expect(isShown()).toBe(true);
    rerender(build({ done: true }));
    expect(isShown()).toBe(false);
  });

  it('unmounts when the key changes, and mounts again when an event names its id', () => {
    const keyed = { uniqueId: 'porridge', emitterEventName: 'changed' };
    const { rerender } = render(build({ ...keyed, uniqKey: '0' }));
    pass(10);
    rerender(build({ ...keyed, uniqKey: '1766448000' }));
    expect(isShown()).toBe(false);
    act(() => emitDeviceEvent('changed', 'soup'));
    expect(isShown()).toBe(false);
    act(() => emitDeviceEvent('changed', 'porridge'));
    expect(isShown()).toBe(true);
  });
});
