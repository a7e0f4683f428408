import { AppError, ERRORS } from 'core';
import { EMPTY_ITEM_ID } from 'database';
import { createContext, type ReactNode, useContext, useMemo } from 'react';
import { ElementStackProvider, useElementStack } from './ElementStack';
import type { createForkAccessor } from './fork';

type Failure = Error | AppError;

/** An element as the user has it, for all screens that show it. */
export interface ElementState<T> {
  readonly loading: boolean;
  readonly error: Failure | null;
  readonly item: T | null;
  readonly forkLoading: boolean;
  /** Whether it is known if the user has a fork. */
  readonly resolved: boolean;
  /** Reads the user's fork again. */
  readonly refetch: () => Promise<void>;
}

interface ElementSpec<T> {
  readonly kind: string;
  readonly useDocument: (id?: string | null) => { item?: T; error: Failure | null; loading: boolean };
  readonly useFork: ReturnType<typeof createForkAccessor<T & object>>;
  /** What is shown of the document and the fork; by default the fork, if there is one. */
  readonly join?: (document: T | undefined, fork: T | undefined) => T | undefined;
}

interface ElementPlace<T> {
  itemId?: string;
  /** An element at hand: its document is not read. */
  initialItem?: T;
  providerId?: string;
}

const NOT_FOUND = new AppError(ERRORS.NOT_FOUND);

/** One kind of element as the user has it: by itself, by a provider, and by the frame that feeds it in a stack of screens. */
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
    const documentError = document ? null : read.error;
    const loading = !document && read.loading;
    return useMemo(() => {
      // An element that its owner has removed stays in the database, marked as deleted, for whatever holds it; the store
      // may have dropped it already. Users with a copy of their own keep that.
      const isResolved = fork.finished && !fork.error;
      const isRemoved = document ? document.deleted && !fork.item?.ownerId : isResolved && !fork.item;
      return {
        loading: loading || (!!isRemoved && !fork.finished),
        error: isRemoved && isResolved ? NOT_FOUND : (documentError ?? fork.error),
        item: isRemoved ? null : (join(document, fork.item) ?? null),
        forkLoading: fork.loading,
        resolved: fork.finished,
        refetch: fork.refetch,
      };
    }, [loading, documentError, document, fork]);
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
