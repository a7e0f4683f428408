import { Button, type ButtonProps, Clickable, ClickableShadow, LinkButton } from 'halvora-components';
import { openOutside } from 'halvora-utils';
import type { ComponentProps } from 'react';
import { type GestureResponderEvent, Platform, type View } from 'react-native';
import { useHistory } from './history';
import { getPathWithParams, type PathParams } from './paths';

interface Destination {
  /** A path of the app, or a web, "mailto:" or "tel:" address. */
  to: string;
  /** The values of the ":name" segments in `to`. */
  params?: PathParams;
  query?: PathParams;
  onPress?: () => void;
}

const OUTSIDE = /^(http|mailto|tel)/;

function usePress({ to, params, query, onPress }: Destination, how: 'push' | 'replace' = 'push') {
  const history = useHistory();
  return () => {
    onPress?.();
    if (OUTSIDE.test(to)) openOutside(to);
    else history[how](params ? getPathWithParams(to, params) : to, query);
  };
}

/** Without a mouse, browsers would show a menu while a finger rests on a link with an address. */
const HAS_MOUSE = Platform.OS === 'web' && window.matchMedia('(hover: hover)').matches;

/** Otherwise, the mouse would drag the link itself instead of the carousel that it is in. */
const keepInPlace = (link: View | null) => (link as HTMLElement | null)?.setAttribute('draggable', 'false');

/** Returns the props of a link. If there is a mouse, they include its address, so that it can be opened in a new tab. */
function useLink(destination: Destination) {
  const { to, params = {}, query = {} } = destination;
  const press = usePress(destination);
  if (!HAS_MOUSE || OUTSIDE.test(to)) return { onPress: press };
  const values = Object.entries(query).filter(([, value]) => value) as [string, string][];
  return {
    href: `/${getPathWithParams(to, params).replace(/^\//, '')}${values.length ? `?${new URLSearchParams(values)}` : ''}`,
    ref: keepInPlace,
    onPress(event: GestureResponderEvent) {
      const { ctrlKey, metaKey, shiftKey } = event as unknown as MouseEvent;
      if (ctrlKey || metaKey || shiftKey) return; // the browser opens a new tab or window
      event.preventDefault();
      press();
    },
  };
}

export const NavigationButton = ({ to, params, query, onPress, ...props }: Destination & ButtonProps) => (
  <Button {...props} onPress={usePress({ to, params, query, onPress })} />
);

type ClickableProps = Omit<ComponentProps<typeof Clickable>, 'onPress'>;
export const NavigationClickable = ({ to, params, query, onPress, ...props }: Destination & ClickableProps) => (
  <Clickable role="link" {...props} {...useLink({ to, params, query, onPress })} />
);

type ClickableShadowProps = Omit<ComponentProps<typeof ClickableShadow>, 'onPress'>;
export const NavigationClickableShadow = ({
  to,
  params,
  query,
  onPress,
  ...props
}: Destination & ClickableShadowProps) => (
  <ClickableShadow role="link" {...props} {...useLink({ to, params, query, onPress })} />
);

type LinkProps = Omit<ComponentProps<typeof LinkButton>, 'onPress'> & { replace?: boolean };
export const NavigationLink = ({ to, params, query, onPress, replace, ...props }: Destination & LinkProps) => (
  <LinkButton {...props} onPress={usePress({ to, params, query, onPress }, replace ? 'replace' : 'push')} />
);
