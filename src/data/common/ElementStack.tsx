import { type RouteParams, useParams } from 'halvora-navigation';
import { useFocused } from 'hooks';
import { createContext, type ReactNode, useContext, useEffect, useMemo, useState } from 'react';

interface ElementStack {
  /** The route parameters of the stack's focused screen. */
  readonly params: RouteParams;
  readonly onParams: (params: RouteParams) => void;
}

const NO_PARAMS: RouteParams = {};
const ElementStackContext = createContext<ElementStack>({ params: NO_PARAMS, onParams: () => undefined });

/** Lets the screens of an element's stack report which element they show, so that the stack can load it. */
export function ElementStackProvider({ children }: { children: ReactNode }) {
  const [params, onParams] = useState(NO_PARAMS);
  const value = useMemo(() => ({ params, onParams }), [params]);
  return <ElementStackContext value={value}>{children}</ElementStackContext>;
}

export const useElementStack = () => useContext(ElementStackContext);

/**
 * Returns the route's parameters. While the screen is focused, also makes the `StackWrapper` around it load the element
 * with the id in these parameters.
 */
export function useRegisterElementStackParams() {
  const { params } = useParams();
  const { onParams } = useElementStack();
  const isFocused = useFocused();
  useEffect(() => {
    if (isFocused) onParams(params);
  }, [isFocused, params, onParams]);
  return params;
}
