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
import { Toast } from './Toast';
import { ToastDurations, type ToastItem, type ToastOptions, ToastTypes } from './toastTypes';

interface Toasts {
  toasts: readonly ToastItem[];
  addToast: (toast: ToastItem) => void;
  removeToast: (id: string) => void;
}

export const ToastContext = createContext<Toasts>({
  toasts: [],
  addToast: () => undefined,
  removeToast: () => undefined,
});

/** Renders the toasts of everything inside it, above it. */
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

  const value = useMemo(() => ({ toasts, addToast, removeToast }), [toasts, addToast, removeToast]);
  return (
    <ToastContext value={value}>
      <View style={styles.host}>
        {children}
        {toasts.map((toast) => (
          <Toast key={toast.id} toast={toast} onClose={removeToast} />
        ))}
      </View>
    </ToastContext>
  );
}

const styles = StyleSheet.create({
  host: { width: '100%', height: '100%', flexDirection: 'column', overflow: 'hidden' },
});

/** The component, inside a host of toasts of its own. */
export const WithToastProvider = <Props extends object>(Component: ComponentType<Props>) =>
  function ComponentWithToasts(props: Props) {
    return (
      <ToastProvider>
        <Component {...props} />
      </ToastProvider>
    );
  };

/** Shows and hides toasts in the nearest host above the caller. */
export function useToasts() {
  const { addToast, removeToast } = useContext(ToastContext);
  return useMemo(
    () => ({
      /** Gives the new toast's id. */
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
      /** The toast goes at once, without sliding out. */
      hideToast: removeToast,
    }),
    [addToast, removeToast],
  );
}

export type ShowToast = ReturnType<typeof useToasts>['showToast'];

/** For a screen with a popup: the popup puts its own `showToast` into the reference, so that toasts stand above it. */
export function usePopupToasts() {
  const popupToastRef = useRef<ShowToast>(undefined);
  const showPopupToast = useCallback((options: ToastOptions) => {
    popupToastRef.current?.(options);
  }, []);
  return { popupToastRef, showPopupToast };
}

/** Stands inside what shows the toasts of `usePopupToasts`. */
export function ToastReceiver({ target }: { target: RefObject<ShowToast | undefined> }) {
  const { showToast } = useToasts();
  useEffect(() => {
    target.current = showToast;
  }, [target, showToast]);
  return null;
}
