import { createUuid } from 'core';
import {
  type ComponentType,
  createContext,
  type ReactNode,
  type RefObject,
  useCallback,
  useContext,
  useEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { StyleSheet, View } from 'react-native';
import { makeWebStyles } from '../styles/useStyles';
import { Toast } from './Toast';
import { ToastDurations, type ToastItem, type ToastOptions, ToastTypes } from './toastTypes';

interface ToastActions {
  addToast: (toast: ToastItem) => void;
  removeToast: (id: string) => void;
}
interface Toasts extends ToastActions {
  toasts: readonly ToastItem[];
}

const NO_ACTIONS: ToastActions = { addToast: () => undefined, removeToast: () => undefined };
export const ToastContext = createContext<Toasts>({ toasts: [], ...NO_ACTIONS });
/** Separate, so that the components that can show toasts don't render again for each toast. */
const ToastActionsContext = createContext(NO_ACTIONS);

/** Shows the toasts that components inside it trigger, in front of its children. */
export function ToastProvider({ children }: { children?: ReactNode }) {
  const [toasts, setToasts] = useState<readonly ToastItem[]>([]);
  const latest = useRef(toasts);

  const change = useCallback((next: readonly ToastItem[]) => {
    latest.current = next;
    setToasts(next);
  }, []);
  const addToast = useCallback((toast: ToastItem) => change([...latest.current, toast]), [change]);
  const removeToast = useCallback(
    (id: string) => {
      const toast = latest.current.find((item) => item.id === id);
      if (!toast) return;
      change(latest.current.filter((item) => item !== toast));
      if (toast.onRemove) setTimeout(toast.onRemove, 1);
    },
    [change],
  );

  const actions = useMemo(() => ({ addToast, removeToast }), [addToast, removeToast]);
  const value = useMemo(() => ({ toasts, ...actions }), [toasts, actions]);
  return (
    <ToastContext value={value}>
      <ToastActionsContext value={actions}>
        <View style={styles.host}>
          {children}
          {toasts.map((toast) => (
            <Toast key={toast.id} toast={toast} onClose={removeToast} />
          ))}
        </View>
      </ToastActionsContext>
    </ToastContext>
  );
}

const styles = StyleSheet.create({
  host: {
    width: '100%',
    height: '100%',
    flexDirection: 'column',
    overflow: 'hidden',
    // With `overflow: hidden`, browsers could scroll the whole page upwards while a toast slides out below it. The page
    // would jump back when the toast is removed, and a tap at that moment would miss its target.
    ...makeWebStyles({ overflow: 'clip' }),
  },
});

export const WithToastProvider = <Props extends object>(Component: ComponentType<Props>) =>
  function ComponentWithToasts(props: Props) {
    return (
      <ToastProvider>
        <Component {...props} />
      </ToastProvider>
    );
  };

export function useToasts() {
  const { addToast, removeToast } = useContext(ToastActionsContext);
  return useMemo(
    () => ({
      /** Returns the id of the new toast. */
      showToast: (options: ToastOptions) => {
        const id = createUuid();
        addToast({
          ...options,
          id,
          duration: options.duration || ToastDurations.medium,
          position: options.position || 'bottom',
          type: options.type || ToastTypes.success,
        });
        return id;
      },
      /** Removes the toast immediately, without sliding it out. */
      hideToast: removeToast,
    }),
    [addToast, removeToast],
  );
}

export type ShowToast = ReturnType<typeof useToasts>['showToast'];

/**
 * Lets a screen show toasts on top of its popup: pass `popupToastRef` to the popup, which stores its `showToast` there.
 */
export function usePopupToasts() {
  const popupToastRef = useRef<ShowToast>(undefined);
  const showPopupToast = useCallback((options: ToastOptions) => {
    popupToastRef.current?.(options);
  }, []);
  return { popupToastRef, showPopupToast };
}

/** Stores `showToast` in the ref of `usePopupToasts`. Render it inside the popup's `ToastProvider`. */
export function ToastReceiver({ target }: { target: RefObject<ShowToast | undefined> }) {
  const { showToast } = useToasts();
  useEffect(() => {
    target.current = showToast;
  }, [target, showToast]);
  return null;
}
