import { AppError, ERRORS } from 'core';
import { EMPTY_ITEM_ID } from 'database';
import { createContext, type ReactNode, useContext, useMemo } from 'react';
import { ElementStackProvider, useElementStack } from './ElementStack';
import type { createForkAccessor } from './fork';

type Failure = Error | AppError;

/** An element as the current user sees it: their own version (fork) or, without one, the document. */
export interface ElementState<T> {
  readonly loading: boolean;
  readonly error: Failure | null;
  readonly item: T | null;
  readonly forkLoading: boolean;
  /** Whether the request for the user's own version (fork) has finished, or isn't necessary. */
  readonly resolved: boolean;
  /**
   * Requests the user's own version (fork) again. The document needs no request, because a Firestore listener keeps it
   * up to date.
   */
  readonly refetch: () => Promise<void>;
}

interface ElementSpec<T> {
  readonly kind: string;
  readonly useDocument: (id?: string | null) => { item?: T; error: Failure | null; loading: boolean };
  readonly useFork: ReturnType<typeof createForkAccessor<T & object>>;
  /** Combines the document and the fork. By default, the fork replaces the document. */
  readonly join?: (document: T | undefined, fork: T | undefined) => T | undefined;
}

interface ElementPlace<T> {
  itemId?: string;
  /** The element's document, if the caller has it already. It is not requested then. */
  initialItem?: T;
  providerId?: string;
}

export const NOT_FOUND = new AppError(ERRORS.NOT_FOUND);

/**
 * Creates the hooks and components that provide an element as the current user sees it. `Provider` takes the element's
 * id. `StackWrapper` contains a navigation stack, and gets the id from the route of the focused screen.
 */
export function createElementProvider<T extends { id: string; deleted?: boolean; ownerId?: string }>(
  spec: ElementSpec<T>,
) {
  const { kind, useDocument, useFork, join = (document, fork) => fork ?? document } = spec;
  const Context = createContext<ElementState<T>>({
    loading: false,
    error: null,
    item: null,
    forkLoading: false,
    resolved: false,
    refetch: async () => undefined,
  });

  function useElementState({ itemId, initialItem, providerId }: ElementPlace<T>): ElementState<T> {
    const read = useDocument(initialItem ? EMPTY_ITEM_ID : itemId);
    const document = initialItem ?? read.item;
    const fork = useFork(initialItem?.id ?? itemId, { providerId });
    // Memoized on its own, so that the item stays the same object while the fork is requested again.
    const joined = useMemo(() => join(document, fork.item) ?? null, [document, fork.item]);
    // Firestore keeps the document of a removed element, marked as deleted, because other elements may contain it. Users
    // who have their own version still see that version.
    const item = document?.deleted && !fork.item?.ownerId ? null : joined;
    // The Redux store drops the document when the user removes the element or only their own version of it, and the app
    // requests the fork again. The response then contains the original, unless the element no longer exists.
    const isMissing = !item && fork.finished && !fork.error;
    const error = isMissing ? NOT_FOUND : ((document ? null : read.error) ?? fork.error);
    const loading = document ? !item && !fork.finished : read.loading;
    return useMemo(
      () => ({ loading, error, item, forkLoading: fork.loading, resolved: fork.finished, refetch: fork.refetch }),
      [loading, error, item, fork],
    );
  }

  const Provider = ({ children, ...place }: ElementPlace<T> & { children: ReactNode }) => (
    <Context value={useElementState(place)}>{children}</Context>
  );

  function FromStack({ children }: { children: ReactNode }) {
    const { params } = useElementStack();
    return (
      <Provider itemId={params[`${kind}Id`]} providerId={params.providerId}>
        {children}
      </Provider>
    );
  }

  const StackWrapper = ({ children }: { children: ReactNode }) => (
    <ElementStackProvider>
      <FromStack>{children}</FromStack>
    </ElementStackProvider>
  );
  return { useElementState, Provider, StackWrapper, useElement: () => useContext(Context) };
}
