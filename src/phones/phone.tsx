import './device';

import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { act, cleanupAsync, render, screen } from '@testing-library/react-native/pure';
import { App as Services } from 'core';
import { fcauth } from 'database';
import { getApps } from 'firebase/app';
import { getFirestore, terminate } from 'firebase/firestore';
import { useHistory } from 'halvora-navigation';
import { DeviceEventEmitter, Dimensions, Platform } from 'react-native';
import { WAIT_MS } from '../../jest.setup';
import { start } from '../../packages/services/local/src/server';
import { type Box, createLayout, findUnseen, getText, isShown, type Size } from './layout';

const STEP_MS = 50;
const KEYBOARD_HEIGHT = 260;

function* withAncestors(box?: Box) {
  for (let next = box; next; next = next.parent) yield next;
}

const find = (boxes: readonly Box[], name: string) =>
  boxes.filter(({ text, label }) => text === name || label === name).at(-1);

const listTexts = (boxes: readonly Box[]) =>
  boxes
    .flatMap(({ text, label }) => text || label || [])
    .slice(-40)
    .join(' | ');

/**
 * Returns the view that handles a press on the box, or undefined while the box ignores touches. Buttons do so for a
 * moment when a new quiz page opens.
 */
function findPressable(box: Box) {
  const boxes = [...withAncestors(box)];
  if (boxes.some(({ style }) => style.pointerEvents === 'none')) return;
  return boxes.find(({ view }) => view.props.onClick || view.props.onChange);
}

/**
 * Returns whether a button ignores the first tap while the keyboard is open. Scroll views without
 * `keyboardShouldPersistTaps` use that tap to close the keyboard.
 */
const ignoresFirstTap = (box: Box) =>
  !!box.view.props.onClick &&
  [...withAncestors(box)].some(({ view }) => view.type === 'RCTScrollView' && !view.props.keyboardShouldPersistTaps);

/** Renders the app as on a phone with this screen size, and starts a local backend for it. */
export async function startPhone(size: Size) {
  const layout = await createLayout(size);
  const dimensions = { ...size, scale: 3, fontScale: 1 };
  Dimensions.set({ window: dimensions, screen: dimensions });
  const folder = mkdtempSync(join(tmpdir(), 'phone-'));
  const services = await start({ port: 0, file: join(folder, 'services.jsonl') });
  process.env.EXPO_PUBLIC_LOCAL_URL = `http://127.0.0.1:${services.port}`;
  const { App } = require('../App') as typeof import('../App');
  render(<App />);

  const reported = new WeakMap<object, string>();
  /** Calculates the layout, calls `onLayout` where it has changed, and returns the visible boxes. */
  const updateLayout = () => {
    const boxes = layout(screen.toJSON());
    for (const { view, parent, x, y, width, height } of boxes) {
      const { onLayout } = view.props;
      const place = { x: x - (parent?.x ?? 0), y: y - (parent?.y ?? 0), width, height };
      if (!onLayout || reported.get(onLayout) === JSON.stringify(place)) continue;
      reported.set(onLayout, JSON.stringify(place));
      onLayout({ nativeEvent: { layout: place }, persist: () => undefined });
    }
    return boxes.filter(isShown);
  };

  /** Waits until a text or label is on the screen and the layout no longer changes. */
  const waitFor = async (name: string, isReady: (box: Box) => boolean = () => true) => {
    const end = Date.now() + WAIT_MS;
    let last = '';
    for (;;) {
      let boxes: Box[] = [];
      await act(async () => {
        boxes = updateLayout();
        await new Promise((resolve) => setTimeout(resolve, STEP_MS));
      });
      const picture = JSON.stringify(boxes.map((box) => [box.text, box.x, box.y, box.width, box.height]));
      const found = find(boxes, name);
      if (found && isReady(found) && picture === last) return { found, boxes };
      last = picture;
      if (Date.now() > end)
        throw new Error(
          `"${name}" ${found ? 'keeps moving or ignores presses' : 'did not appear'}: ${listTexts(boxes)}`,
        );
    }
  };

  const keyboardTop = size.height - KEYBOARD_HEIGHT;
  const moveKeyboard = (move: 'Show' | 'Hide') =>
    act(async () => {
      const endCoordinates = { screenX: 0, screenY: keyboardTop, width: size.width, height: KEYBOARD_HEIGHT };
      for (const time of ['Will', 'Did']) DeviceEventEmitter.emit(`keyboard${time}${move}`, { endCoordinates });
    });
  /** Returns an input, and the bottom edge of the scroll view that contains it. */
  const findField = async (label: string) => {
    const { found, boxes } = await waitFor(label);
    const { view, y, height } = [...withAncestors(found)].find(({ view }) => view.type === 'RCTScrollView')!;
    return { found, boxes, end: y + height, makesRoom: !!view.props.automaticallyAdjustKeyboardInsets };
  };

  return {
    /** Waits for a text or label, and describes everything on that screen that is out of sight. */
    see: async (name: string) => findUnseen((await waitFor(name)).boxes, size),
    async press(name: string) {
      // Wait until the match can be pressed: while a popup opens, it may be a text on the screen behind.
      const { found, boxes } = await waitFor(name, (box) => !!findPressable(box));
      const { props } = findPressable(found)!.view;
      const event = { nativeEvent: { value: !(props.value ?? props.on) }, stopPropagation: () => undefined };
      await act(async () => (props.onClick ?? props.onChange)(event));
      return findUnseen(boxes, size);
    },
    /**
     * Types a text, and returns what is wrong while the keyboard is open: a scroll view that doesn't end at the
     * keyboard, or buttons that ignore the first tap.
     */
    async fill(label: string, text: string): Promise<string[]> {
      const before = await findField(label);
      await moveKeyboard('Show');
      const { found, boxes, end } = await findField(label);
      await act(async () => found.view.props.onChangeText(text));
      await moveKeyboard('Hide');
      // On iOS, the scroll view makes room for the keyboard itself, so its frame must not shrink as well.
      const isReached = Platform.OS === 'ios' ? before.makesRoom && end === before.end : end === keyboardTop;
      return [
        ...(isReached ? [] : [`${label} is behind the keyboard, or too far above it`]),
        ...boxes.filter(ignoresFirstTap).map(({ label, view }) => `${label || getText(view)} ignores the first tap`),
      ];
    },
    open: (path: string) =>
      act(async () => useHistory().push(path.replace(':me', fcauth(Services.auth).currentUser?.uid ?? ''))),
    /** Closes all popups, then goes back. */
    leave: () =>
      act(async () => {
        for (const { view } of updateLayout()) if (view.type === 'Modal') view.props.onRequestClose?.();
        useHistory().goBack();
      }),
    async stop() {
      await cleanupAsync();
      await Promise.all(getApps().map((app) => terminate(getFirestore(app)))); // or Firestore keeps trying to reconnect
      await services.stop();
      rmSync(folder, { recursive: true });
    },
  };
}

export type Phone = Awaited<ReturnType<typeof startPhone>>;
