import { Button, type ButtonProps, Clickable, ClickableShadow, LinkButton } from 'halvora-components';
import { openOutside } from 'halvora-utils';
import type { ComponentProps } from 'react';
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

export const NavigationButton = ({ to, params, query, onPress, ...props }: Destination & ButtonProps) => (
  <Button {...props} onPress={usePress({ to, params, query, onPress })} />
);

type ClickableProps = Omit<ComponentProps<typeof Clickable>, 'onPress'>;
export const NavigationClickable = ({ to, params, query, onPress, ...props }: Destination & ClickableProps) => (
  <Clickable role="link" {...props} onPress={usePress({ to, params, query, onPress })} />
);

type ClickableShadowProps = Omit<ComponentProps<typeof ClickableShadow>, 'onPress'>;
export const NavigationClickableShadow = ({
  to,
  params,
  query,
  onPress,
  ...props
}: Destination & ClickableShadowProps) => (
  <ClickableShadow role="link" {...props} onPress={usePress({ to, params, query, onPress })} />
);

type LinkProps = Omit<ComponentProps<typeof LinkButton>, 'onPress'> & { replace?: boolean };
export const NavigationLink = ({ to, params, query, onPress, replace, ...props }: Destination & LinkProps) => (
  <LinkButton {...props} onPress={usePress({ to, params, query, onPress }, replace ? 'replace' : 'push')} />
);
