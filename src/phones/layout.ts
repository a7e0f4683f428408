import { type FlexStyle, StyleSheet, type TextStyle } from 'react-native';
import type { ReactTestRendererJSON, ReactTestRendererNode } from 'react-test-renderer';
import {
  Align,
  Direction,
  Display,
  Edge,
  Errata,
  FlexDirection,
  Gutter,
  Justify,
  loadYoga,
  MeasureMode,
  type Node,
  Overflow,
  PositionType,
  Wrap,
} from 'yoga-layout/load';

export interface Size {
  readonly width: number;
  readonly height: number;
}

/** A native view with its position on the screen, as calculated by Yoga, the layout engine of React Native. */
export interface Box extends Size {
  readonly view: ReactTestRendererJSON;
  readonly style: TextStyle;
  readonly text: string;
  readonly label?: string;
  readonly parent?: Box;
  readonly x: number;
  readonly y: number;
}

type Draft = Omit<Box, 'parent' | 'label' | 'x' | 'y' | 'width' | 'height'> & { node: Node; parent?: Draft };

export const getText = (node: ReactTestRendererNode): string =>
  typeof node === 'string' ? node : (node.children ?? []).map(getText).join('');

/** Returns a function that calculates the layout of a rendered tree on a screen of the given size. */
export async function createLayout({ width, height }: Size) {
  const yoga = await loadYoga();
  const config = yoga.Config.create();
  config.setErrata(Errata.All);
  config.setPointScaleFactor(3);

  return (tree: ReactTestRendererNode | ReactTestRendererNode[] | null): Box[] => {
    const drafts: Draft[] = [];
    const root = yoga.Node.create(config);
    root.setWidth(width);
    root.setHeight(height);

    const place = (view: ReactTestRendererJSON, defaults: TextStyle, parent?: Draft): Draft => {
      const style = { ...defaults, ...(StyleSheet.flatten(view.props.style) as TextStyle) };
      const node = yoga.Node.create(config);
      for (const [name, value] of Object.entries(style)) if (value != null) APPLY[name]?.(node, value as never);
      const container = parent?.node ?? root;
      container.insertChild(node, container.getChildCount());
      const draft = { view, style, text: '', parent, node };
      drafts.push(draft);
      return draft;
    };

    const visit = (view: ReactTestRendererNode, parent?: Draft) => {
      if (typeof view === 'string') throw new Error(`"${view}" is rendered outside of a <Text>`);
      const children = view.children ?? [];
      if (view.type === 'Text' || view.type === 'TextInput') {
        const text = getText(view);
        const draft = place(view, {}, parent);
        draft.node.setMeasureFunc(measureText(text, draft.style, view.props.numberOfLines));
        drafts[drafts.length - 1] = { ...draft, text };
      } else if (view.type === 'RCTScrollView') {
        const { horizontal, contentContainerStyle } = view.props;
        const flexDirection = horizontal ? 'row' : 'column';
        const frame = place(view, { flexGrow: 1, flexShrink: 1, flexDirection, overflow: 'scroll' }, parent);
        const content = { ...view, type: 'View', props: { style: [{ flexDirection }, contentContainerStyle] } };
        const inner = place(content, {}, frame);
        for (const child of children)
          if (typeof child !== 'string' && child.type !== 'RCTRefreshControl')
            for (const grandchild of child.children ?? []) visit(grandchild, inner);
      } else {
        const draft = place(view, DEFAULT_STYLES[view.type] ?? {}, view.type === 'Modal' ? undefined : parent);
        // The content of hidden screens doesn't affect their size, so don't calculate its layout.
        const isScreen = view.props['aria-hidden'] && (draft.style.flex || draft.style.position === 'absolute');
        if (!isScreen && !/^RNSVG/.test(view.type)) for (const child of children) visit(child, draft);
      }
    };
    for (const view of [tree ?? []].flat()) visit(view);

    root.calculateLayout(width, height, Direction.LTR);
    const boxes = new Map<Draft, Box>();
    for (const draft of drafts) {
      const { left, top, ...size } = draft.node.getComputedLayout();
      const parent = draft.parent && boxes.get(draft.parent);
      const { view, style, text } = draft;
      const shift = getShift(style);
      boxes.set(draft, {
        view,
        style,
        text,
        parent,
        label: view.props['aria-label'] ?? view.props.accessibilityLabel,
        x: (parent?.x ?? 0) + left + shift.x,
        y: (parent?.y ?? 0) + top + shift.y,
        width: size.width,
        height: size.height,
      });
    }
    root.freeRecursive();
    return [...boxes.values()];
  };
}

/** Returns by how much `transform` moves a view. Yoga doesn't know that style. */
function getShift({ transform }: TextStyle) {
  const moves = Array.isArray(transform) ? (transform as { translateX?: number; translateY?: number }[]) : [];
  const sum = (axis: 'translateX' | 'translateY') =>
    moves.reduce((total, move) => total + (Number(move[axis]) || 0), 0);
  return { x: sum('translateX'), y: sum('translateY') };
}

/** Estimates the size of a text from the average width of a letter, which is exact enough to find hidden content. */
const measureText =
  (text: string, { fontSize = 14, lineHeight = fontSize * 1.2 }: TextStyle, maxLines: number) =>
  (room: number, mode: MeasureMode): Size => {
    const lengths = text.split('\n').map((line) => line.length * fontSize * 0.52);
    const width = mode === MeasureMode.Undefined ? Math.max(...lengths) : room;
    const lines = lengths.reduce((sum, length) => sum + Math.max(1, Math.ceil(length / Math.max(width, 1))), 0);
    const wanted = Math.min(Math.max(...lengths), width);
    return {
      width: mode === MeasureMode.Exactly ? room : wanted,
      height: Math.min(lines, maxLines || lines) * lineHeight,
    };
  };

const DEFAULT_STYLES: Readonly<Record<string, TextStyle>> = {
  ActivityIndicator: { width: 20, height: 20 },
  RCTSwitch: { width: 51, height: 31 },
  AndroidSwitch: { width: 47, height: 27 },
  Modal: { position: 'absolute', top: 0, start: 0, width: '100%', height: '100%' },
};

type Apply = (node: Node, value: never) => void;

const choose =
  <Choice>(set: (node: Node, choice: Choice) => void, choices: Record<string, Choice>): Apply =>
  (node, value) => {
    const choice = choices[value];
    if (choice !== undefined) set(node, choice);
  };

const EDGES = {
  '': Edge.All,
  Horizontal: Edge.Horizontal,
  Vertical: Edge.Vertical,
  Top: Edge.Top,
  Bottom: Edge.Bottom,
  Start: Edge.Start,
  End: Edge.End,
  Left: Edge.Left,
  Right: Edge.Right,
};
const atEdges = (name: string, set: (node: Node, edge: Edge, value: never) => void) =>
  Object.fromEntries(
    Object.entries(EDGES).map(([edge, code]): [string, Apply] => [
      name + edge,
      (node, value) => set(node, code, value),
    ]),
  );

const ALIGNMENTS = {
  center: Align.Center,
  stretch: Align.Stretch,
  baseline: Align.Baseline,
  'flex-start': Align.FlexStart,
  'flex-end': Align.FlexEnd,
};

const APPLY: Readonly<Record<string, Apply>> = {
  width: (node, value) => node.setWidth(value),
  height: (node, value) => node.setHeight(value),
  minWidth: (node, value) => node.setMinWidth(value),
  minHeight: (node, value) => node.setMinHeight(value),
  maxWidth: (node, value) => node.setMaxWidth(value),
  maxHeight: (node, value) => node.setMaxHeight(value),
  flex: (node, value) => node.setFlex(value),
  flexGrow: (node, value) => node.setFlexGrow(value),
  flexShrink: (node, value) => node.setFlexShrink(value),
  flexBasis: (node, value) => node.setFlexBasis(value),
  aspectRatio: (node, value) => node.setAspectRatio(Number(value)),
  ...atEdges('padding', (node, edge, value) => node.setPadding(edge, value)),
  ...atEdges('margin', (node, edge, value) => node.setMargin(edge, value)),
  borderWidth: (node, value) => node.setBorder(Edge.All, value),
  gap: (node, value) => node.setGap(Gutter.All, value),
  rowGap: (node, value) => node.setGap(Gutter.Row, value),
  columnGap: (node, value) => node.setGap(Gutter.Column, value),
  inset: (node, value) => node.setPosition(Edge.All, value),
  top: (node, value) => node.setPosition(Edge.Top, value),
  bottom: (node, value) => node.setPosition(Edge.Bottom, value),
  start: (node, value) => node.setPosition(Edge.Start, value),
  end: (node, value) => node.setPosition(Edge.End, value),
  left: (node, value) => node.setPosition(Edge.Left, value),
  right: (node, value) => node.setPosition(Edge.Right, value),
  position: choose((node, type) => node.setPositionType(type), { absolute: PositionType.Absolute }),
  display: choose((node, display) => node.setDisplay(display), { none: Display.None }),
  overflow: choose((node, overflow) => node.setOverflow(overflow), {
    hidden: Overflow.Hidden,
    scroll: Overflow.Scroll,
  }),
  flexWrap: choose((node, wrap) => node.setFlexWrap(wrap), { wrap: Wrap.Wrap }),
  flexDirection: choose((node, direction) => node.setFlexDirection(direction), {
    row: FlexDirection.Row,
    'row-reverse': FlexDirection.RowReverse,
    'column-reverse': FlexDirection.ColumnReverse,
  }),
  alignItems: choose((node, align) => node.setAlignItems(align), ALIGNMENTS),
  alignSelf: choose((node, align) => node.setAlignSelf(align), ALIGNMENTS),
  justifyContent: choose((node, justify) => node.setJustifyContent(justify), {
    center: Justify.Center,
    'flex-end': Justify.FlexEnd,
    'space-between': Justify.SpaceBetween,
    'space-around': Justify.SpaceAround,
    'space-evenly': Justify.SpaceEvenly,
  }),
} satisfies Partial<Record<keyof FlexStyle | 'inset', Apply>>;

/** Returns false for content that is hidden on purpose, such as screens behind the current one and inactive pages. */
export function isShown({ view: { props }, style, parent }: Box): boolean {
  if (style.display === 'none' || props['aria-hidden'] || props.accessibilityElementsHidden) return false;
  return !parent || isShown(parent);
}

/** Describes each text, input and button that should be visible, but is cut off, has no size or is off the screen. */
export const findUnseen = (boxes: readonly Box[], screen: Size): string[] =>
  boxes.flatMap((box) => {
    const { type, props } = box.view;
    const isPressed = props.onClick && props.accessible !== false;
    const fault = (box.text.trim() || type === 'TextInput' || isPressed) && getFault(box, screen);
    return fault ? `${box.label || getText(box.view) || type} ${fault}` : [];
  });

const describe = ({ x, y, width, height }: Box) => [x, y, width, height].map(Math.round).join(' ');

function getFault(wanted: Box, screen: Size): string | undefined {
  const hasSize = ({ width, height }: Box) => width > 1 && height > 1;
  if (!hasSize(wanted)) return `has no size (${describe(wanted)})`;
  let seen = wanted;
  for (let container = wanted.parent; container; container = container.parent) {
    const { overflow, flexDirection } = container.style;
    if (overflow !== 'hidden' && overflow !== 'scroll') continue;
    const scrolled = overflow === 'scroll' && (flexDirection === 'row' ? 'x' : 'y');
    const cut = (['x', 'y'] as const).find((axis) => axis !== scrolled && !liesWithin(seen, container, axis));
    if (cut || !hasSize(container)) return `is cut off (${describe(seen)} in ${describe(container)})`;
    if (scrolled) seen = container;
  }
  const whole = { ...screen, x: 0, y: 0 };
  if (!liesWithin(seen, whole, 'x') || !liesWithin(seen, whole, 'y')) return `is off the screen (${describe(seen)})`;
}

type Area = Pick<Box, 'x' | 'y' | 'width' | 'height'>;

/**
 * The fraction of a view that may stick out of its container. Text sizes are only estimates, and text boxes have some
 * empty space.
 */
const TOLERANCE = 0.2;

function liesWithin(inner: Area, outer: Area, axis: 'x' | 'y') {
  const size = axis === 'x' ? 'width' : 'height';
  const slack = inner[size] * TOLERANCE;
  return inner[axis] >= outer[axis] - slack && inner[axis] + inner[size] <= outer[axis] + outer[size] + slack;
}
