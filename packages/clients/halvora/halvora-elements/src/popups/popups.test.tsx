import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { noop } from 'core';
import { ElementsContext, ElementsProvider, Typography, usePopupToasts } from 'halvora-components';
import {
  ActionsPopup,
  ConfirmPopup,
  InfoPopup,
  InputPopup,
  type InputPopupItem,
  PibboHappy,
  Popup,
  type PopupControls,
  usePopupControls,
  usePopupModalNavigation,
} from 'halvora-elements';
import { type ReactNode, useContext } from 'react';
import { Modal, Platform } from 'react-native';

jest.useFakeTimers();
const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

const OpenPopups = () => <Typography>{`${useContext(ElementsContext).activePopups} open`}</Typography>;

describe('a popup with usePopupControls', () => {
  const owner = {} as { controls: PopupControls; onStatus: jest.Mock };

  function Owner({ initial, children }: { initial?: boolean; children?: ReactNode }) {
    owner.controls = usePopupControls(initial);
    const { visible, onClose, onStatus } = owner.controls;
    const tellBoth = (shown: boolean) => {
      owner.onStatus(shown);
      onStatus(shown);
    };
    return (
      <Popup visible={visible} onClose={onClose} onStatus={tellBoth}>
        <Typography>Content</Typography>
        {children}
      </Popup>
    );
  }
  const App = ({ children }: { children: ReactNode }) => (
    <ElementsProvider>
      <OpenPopups />
      {children}
    </ElementsProvider>
  );

  beforeEach(() => {
    owner.onStatus = jest.fn();
  });

  it('opens at once, counts as open, and reports when it has finished opening and closing', async () => {
    render(<Owner />, { wrapper: App });
    pass(400);
    expect(owner.onStatus).toHaveBeenLastCalledWith(false);
    act(() => owner.controls.onOpen());
    screen.getByText('Content');
    screen.getByText('1 open');
    pass(399);
    expect(owner.controls.status).toBe(false);
    pass(1);
    expect(owner.controls.status).toBe(true);

    const closed = jest.fn();
    act(() => void owner.controls.onCloseAsync().then(closed));
    pass(150);
    expect(screen.queryByText('Content')).toBeNull();
    screen.getByText('1 open');
    expect(closed).not.toHaveBeenCalled();
    await act(async () => jest.advanceTimersByTime(400));
    screen.getByText('0 open');
    expect(closed).toHaveBeenCalled();
    expect(owner.onStatus.mock.calls).toEqual([[false], [true], [false]]);
  });

  it('stays open if it is closed and opened again while it is still opening', () => {
    render(<Owner />, { wrapper: App });
    act(() => owner.controls.onOpen());
    pass(100);
    act(() => owner.controls.onClose());
    pass(50);
    act(() => owner.controls.onOpen());
    pass(2000);
    screen.getByText('Content');
    screen.getByText('1 open');
    act(() => owner.controls.onClose());
    pass(150);
    pass(400);
    expect(screen.queryByText('Content')).toBeNull();
    screen.getByText('0 open');
  });

  it('stops counting as open when its screen unmounts, and reports nothing more', () => {
    const { rerender } = render(<Owner initial />, { wrapper: App });
    screen.getByText('1 open');
    rerender(<OpenPopups />);
    expect(screen.getAllByText('0 open')).toHaveLength(2);
    pass(1000);
    expect(owner.onStatus).not.toHaveBeenCalled();
  });

  it('resolves onCloseAsync at once when it is already closed', async () => {
    render(<Owner />, { wrapper: App });
    await expect(owner.controls.onCloseAsync()).resolves.toBeUndefined();
  });
});

describe('a popup that replaces another', () => {
  const build = (step: string) => (
    <>
      {['First', 'Second'].map((name) => (
        <Popup key={name} visible={step === name}>
          <Typography>{name}</Typography>
        </Popup>
      ))}
    </>
  );

  it.each([
    ['android', 400],
    ['web', 50], // users start typing into the next popup soon
  ] as const)('waits until the other one has closed, whichever is rendered first (%s)', (platform, delay) => {
    jest.replaceProperty(Platform, 'OS', platform);
    const { rerender } = render(build('First'));
    for (const [next, before] of [
      ['Second', 'First'],
      ['First', 'Second'],
    ] as const) {
      rerender(build(next));
      screen.getByText(before);
      pass(150);
      expect(screen.queryByText(/First|Second/)).toBeNull();
      pass(delay);
      screen.getByText(next);
    }
    jest.restoreAllMocks();
  });

  it('on iOS, waits until the system has dismissed the other one, but not forever', () => {
    const { rerender } = render(build('First'));
    const slideOut = screen.UNSAFE_getAllByType(Modal)[0]!.props.onDismiss;
    rerender(build('Second'));
    pass(150);
    pass(850);
    expect(screen.queryByText('Second')).toBeNull();
    act(slideOut);
    screen.getByText('Second');
    rerender(build('First'));
    pass(1000);
    expect(screen.queryByText('First')).toBeNull();
    pass(700);
    screen.getByText('First');
  });

  it('on iOS, waits for the dismissal of a popup that was unmounted', () => {
    const buildAnew = (text: string, visible: boolean) => (
      <ElementsProvider>
        <OpenPopups />
        <Popup key={text} visible={visible}>
          <Typography>{text}</Typography>
        </Popup>
      </ElementsProvider>
    );
    const { rerender } = render(buildAnew('First', true));
    rerender(buildAnew('First', false));
    pass(150);
    rerender(buildAnew('Second', true));
    pass(500);
    expect(screen.queryByText('Second')).toBeNull();
    pass(100);
    screen.getByText('Second');
  });

  it('leaves no gap in which an automatic popup could open', () => {
    jest.replaceProperty(Platform, 'OS', 'android');
    const counts: number[] = [];
    const Counts = () => void counts.push(useContext(ElementsContext).activePopups);
    const buildAll = (step: string) => (
      <ElementsProvider>
        <Counts />
        {build(step)}
      </ElementsProvider>
    );
    const { rerender } = render(buildAll('First'));
    counts.length = 0;
    rerender(buildAll('Second'));
    pass(150);
    pass(400);
    screen.getByText('Second');
    expect(counts).not.toContain(0);
    expect(counts.at(-1)).toBe(1);
    jest.restoreAllMocks();
  });

  it('waits for its own dismissal when it is opened again', () => {
    const { rerender } = render(build('First'));
    rerender(build(''));
    pass(150);
    rerender(build('First'));
    expect(screen.queryByText('First')).toBeNull();
    act(screen.UNSAFE_getAllByType(Modal)[0]!.props.onDismiss);
    screen.getByText('First');
  });
});

it.each([true, false])('closes with its button, and with the back button only if allowed (%s)', (withAreaClose) => {
  const onClose = jest.fn();
  render(<Popup visible withAreaClose={withAreaClose} onClose={onClose} />);
  screen.UNSAFE_getByType(Modal).props.onRequestClose?.();
  expect(onClose).toHaveBeenCalledTimes(withAreaClose ? 1 : 0);
  press('Close');
  expect(onClose).toHaveBeenCalledTimes(withAreaClose ? 2 : 1);
});

it('runs the action of a link in a popup only after the popup has closed', () => {
  const action = jest.fn();
  const { result } = renderHook(() => usePopupModalNavigation(action));
  const close = (afterMs: number) => {
    pass(afterMs);
    result.current.onStatus(false);
  };
  close(0);
  expect(action).not.toHaveBeenCalled();
  result.current.onLink();
  result.current.onStatus(true);
  close(500);
  close(10);
  expect(action).toHaveBeenCalledTimes(1);
  result.current.onLink();
  close(1100);
  expect(action).toHaveBeenCalledTimes(1);
});

it('ignores its buttons while it is loading, but can still be closed', () => {
  const [onConfirm, onCancel] = [jest.fn(), jest.fn()];
  const question = { Image: PibboHappy, title: 'Sure?', visible: true, onConfirm, onCancel };
  render(<ConfirmPopup {...question} loading />);
  press('Cancel');
  press('Confirm');
  expect(onConfirm).not.toHaveBeenCalled();
  expect(onCancel).not.toHaveBeenCalled();
  press('Close');
  expect(onCancel).toHaveBeenCalledTimes(1);
});

it('reports the tapped option, and leaves the selection to the parent', () => {
  const onSelectChange = jest.fn();
  const options = [
    { alias: 'freeze', title: 'Freeze', selected: true },
    { alias: 'remove', title: 'Remove' },
  ];
  const question = { Image: PibboHappy, title: 'Sure?', visible: true, onConfirm: noop, onCancel: noop };
  render(<ConfirmPopup {...question} options={options} onSelectChange={onSelectChange} />);
  fireEvent.press(screen.getByRole('radio', { name: /Remove/ }));
  expect(onSelectChange).toHaveBeenCalledWith('remove');
  screen.getByRole('radio', { name: /Freeze/, checked: true });
});

it('leaves it to the action to close the popup', () => {
  const [onAction, onCancel] = [jest.fn(), jest.fn()];
  const actions = [{ alias: 'edit', label: 'Edit', icon: 'edit' as const, onAction }];
  render(<ActionsPopup visible title="Meal" actions={actions} onCancel={onCancel} />);
  press('Edit');
  expect(onAction).toHaveBeenCalledTimes(1);
  expect(onCancel).not.toHaveBeenCalled();
});

it('shows the action button only if it has a text', () => {
  const info = [{ title: 'What', message: 'Why' }];
  const popup = { visible: true, Image: PibboHappy, info, onClose: noop, onAction: noop };
  const { rerender } = render(<InfoPopup {...popup} withClose={false} />);
  expect(screen.queryByRole('button')).toBeNull();
  rerender(<InfoPopup {...popup} withClose={false} actionText="Go" />);
  press('Go');
});

describe('a popup with inputs', () => {
  const input: InputPopupItem = { name: 'name', type: 'input', props: { name: 'name', label: 'Name', required: true } };
  const radio: InputPopupItem = { name: 'radio', type: 'radio', props: { alias: 'a', title: 'Choice' } };

  function Screen({ onConfirm }: { onConfirm: () => void }) {
    const { popupToastRef } = usePopupToasts();
    const fields = [radio, input];
    return <InputPopup visible popupToastRef={popupToastRef} inputs={fields} onConfirm={onConfirm} onCancel={noop} />;
  }

  it('confirms only when the inputs are valid', () => {
    const onConfirm = jest.fn();
    render(<Screen onConfirm={onConfirm} />);
    press('Confirm');
    screen.getByText('Validation error, please check your data');
    expect(onConfirm).not.toHaveBeenCalled();
    fireEvent.changeText(screen.getByLabelText('Name'), 'Porridge');
    pass(500);
    press('Confirm');
    expect(onConfirm).toHaveBeenCalledWith();
  });
});
