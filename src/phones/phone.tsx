import './device';

import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { act, cleanup, render, screen } from '@testing-library/react-native/pure';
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
/** Of the keyboard, with the row above its keys. */
const KEYBOARD_HEIGHT = 260;

/** The box itself or what it lies in, from the inside out. */
function* around(box?: Box) {
  for (let next = box; next; next = next.parent) yield next;
}

const find = (boxes: readonly Box[], name: string) =>
  boxes.filter(({ text, label }) => text === name || label === name).at(-1);

const listTexts = (boxes: readonly Box[]) =>
  boxes
    .flatMap(({ text, label }) => text || label || [])
    .slice(-40)
    .join(' | ');

/** What hears a press on the box. What has just come up may let presses through for a moment. */
function findPressed(box: Box) {
  const boxes = [...around(box)];
  if (boxes.some(({ style }) => style.pointerEvents === 'none')) return;
  return boxes.find(({ view }) => view.props.onClick || view.props.onChange);
}

/** A scroll view keeps the first tap for itself, to put the keyboard away, unless told otherwise. */
const isDeaf = (box: Box) =>
  !!box.view.props.onClick &&
  [...around(box)].some(({ view }) => view.type === 'RCTScrollView' && !view.props.keyboardShouldPersistTaps);

/** The app on a phone of this size, with services of its own. */
export async function startPhone(size: Size) {
  const layout = await createLayout(size);
  const dimensions = { ...size, scale: 3, fontScale: 1 };
  Dimensions.set({ window: dimensions, screen: dimensions });
  const folder = mkdtempSync(join(tmpdir(), 'phone-'));
  const services = await start({ port: 0, file: join(folder, 'services.jsonl') });
  process.env.EXPO_PUBLIC_LOCAL_URL = `http://127.0.0.1:${services.port}`;
  const { App } = require('../App') as typeof import('../App');
  render(<App />);

  const told = new WeakMap<object, string>();
  /** Lays everything out, and calls the views back with where they lie, as a phone does when that changes. */
  const layOut = () => {
    const boxes = layout(screen.toJSON());
    for (const { view, parent, x, y, width, height } of boxes) {
      const { onLayout } = view.props;
      const place = { x: x - (parent?.x ?? 0), y: y - (parent?.y ?? 0), width, height };
      if (!onLayout || told.get(onLayout) === JSON.stringify(place)) continue;
      told.set(onLayout, JSON.stringify(place));
      onLayout({ nativeEvent: { layout: place }, persist: () => undefined });
    }
    return boxes.filter(isShown);
  };

  /** Waits until the text stands there and nothing moves any more. */
  const waitFor = async (name: string, isReady: (box: Box) => boolean = () => true) => {
    const end = Date.now() + WAIT_MS;
    let last = '';
    for (;;) {
      let boxes: Box[] = [];
      await act(async () => {
        boxes = layOut();
        await new Promise((resolve) => setTimeout(resolve, STEP_MS));
      });
      const picture = JSON.stringify(boxes.map((box) => [box.text, box.x, box.y, box.width, box.height]));
      const found = find(boxes, name);
      if (found && isReady(found) && picture === last) return { found, boxes };
      last = picture;
      if (Date.now() > end)
        throw new Error(`"${name}" ${found ? 'never comes to rest' : 'never comes'}: ${listTexts(boxes)}`);
    }
  };

  const keyboardTop = size.height - KEYBOARD_HEIGHT;
  const moveKeyboard = (move: 'Show' | 'Hide') =>
    act(async () => {
      const endCoordinates = { screenX: 0, screenY: keyboardTop, width: size.width, height: KEYBOARD_HEIGHT };
      for (const time of ['Will', 'Did']) DeviceEventEmitter.emit(`keyboard${time}${move}`, { endCoordinates });
    });
  /** A field, and where what it scrolls in ends. */
  const findField = async (label: string) => {
    const { found, boxes } = await waitFor(label);
    const { view, y, height } = [...around(found)].find(({ view }) => view.type === 'RCTScrollView')!;
    return { found, boxes, end: y + height, makesRoom: !!view.props.automaticallyAdjustKeyboardInsets };
  };

  return {
    /** Gives what is there with it, but out of sight. */
    see: async (name: string) => findUnseen((await waitFor(name)).boxes, size),
    async press(name: string) {
      // Another of that name may stand below what is still to come, and hear nothing.
      const { found, boxes } = await waitFor(name, (box) => !!findPressed(box));
      const { props } = findPressed(found)!.view;
      const event = { nativeEvent: { value: !(props.value ?? props.on) }, stopPropagation: () => undefined };
      await act(async () => (props.onClick ?? props.onChange)(event));
      return findUnseen(boxes, size);
    },
    /** Gives what is wrong while the keyboard is up: a field that does not scroll right to its edge, and what takes no tap. */
    async fill(label: string, text: string): Promise<string[]> {
      const before = await findField(label);
      await moveKeyboard('Show');
      const { found, boxes, end } = await findField(label);
      await act(async () => found.view.props.onChangeText(text));
      await moveKeyboard('Hide');
      // An iPhone scrolls only where it makes room, and makes it once, as the keyboard comes.
      const isReached = Platform.OS === 'ios' ? before.makesRoom && end === before.end : end === keyboardTop;
      return [
        ...(isReached ? [] : [`${label} is behind the keyboard, or too far above it`]),
        ...boxes.filter(isDeaf).map(({ label, view }) => `${label || getText(view)} takes no tap`),
      ];
    },
    open: (path: string) =>
      act(async () => useHistory().push(path.replace(':me', fcauth(Services.auth).currentUser?.uid ?? ''))),
    /** Closes what lies above the screen, and goes back. */
    leave: () =>
      act(async () => {
        for (const { view } of layOut()) if (view.type === 'Modal') view.props.onRequestClose?.();
        useHistory().goBack();
      }),
    async stop() {
      cleanup();
      await Promise.all(getApps().map((app) => terminate(getFirestore(app)))); // or they go on asking for the services
      await services.stop();
      rmSync(folder, { recursive: true });
    },
  };
}

export type Phone = Awaited<ReturnType<typeof startPhone>>;
