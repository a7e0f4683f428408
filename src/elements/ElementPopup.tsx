import type { Meal } from 'core';
import { Button, SvgNames, ToastTypes, usePopupToasts } from 'halvora-components';
import { ConfirmRemovePopup, InputPopup } from 'halvora-elements';
import { type TextKey, useTranslate } from 'halvora-localization';
import { useOneAtATime } from 'hooks';
import { type ComponentProps, type ReactNode, useState } from 'react';
import type { Elements } from './kinds';
import { getElementPreviewByType } from './pictures';
import { useElementLangs } from './texts';

type Kind = keyof Elements;

interface ElementPopupProps
  extends Pick<
    ComponentProps<typeof InputPopup>,
    'visible' | 'subImageBg' | 'message' | 'inputs' | 'staticView' | 'loading' | 'onConfirm' | 'onCancel'
  > {
  kind: Kind;
  element: Pick<Elements[Kind], 'name' | 'previewUrl'>;
  mealType?: Meal;
  children: ReactNode;
  /** Called before saving. If it returns a text key, the popup shows that text as a warning and doesn't save. */
  check?: () => TextKey | undefined;
  /** Resolves with a falsy value if it fails. */
  save: () => Promise<unknown>;
  /** Removes the element from the one that contains it. The user has to confirm `question` first. */
  removal?: { question: TextKey; remove: () => Promise<unknown> };
}

/** A popup that adds an element to another one or to the diary, or changes or removes it there. */
export function ElementPopup({
  kind,
  element,
  mealType,
  children,
  visible,
  loading,
  check,
  save,
  removal,
  onConfirm,
  onCancel,
  ...content
}: ElementPopupProps) {
  const { t } = useTranslate();
  const { name } = useElementLangs(element);
  const [isRemoving, setRemoving] = useState(false);
  const { popupToastRef, showPopupToast } = usePopupToasts();
  const run = useOneAtATime();
  const change = (request: () => Promise<unknown>, onSuccess: () => void) =>
    run(async () => {
      if (await request()) onSuccess();
      else showPopupToast({ type: ToastTypes.error, position: 'top' });
    });
  const confirm = () => {
    const missing = check?.();
    if (missing) showPopupToast({ type: ToastTypes.warning, position: 'top', message: t(missing) });
    else change(save, onConfirm);
  };
  return (
    <>
      <InputPopup
        {...content}
        visible={visible && !isRemoving}
        popupToastRef={popupToastRef}
        title={name}
        imageUrl={element.previewUrl}
        SubImage={getElementPreviewByType(kind, mealType)}
        additional={children}
        loading={loading}
        leftIcon={
          removal && (
            <Button
              type="border_less"
              aria-label={t(removal.question)}
              iconLeft={SvgNames.Trash}
              iconSize={20}
              onPress={() => setRemoving(true)}
            />
          )
        }
        onConfirm={confirm}
        onCancel={onCancel}
      />
      {removal && (
        <ConfirmRemovePopup
          visible={visible && isRemoving}
          popupToastRef={popupToastRef}
          message={t(removal.question)}
          loading={loading}
          onConfirm={() => change(removal.remove, onCancel)}
          onCancel={() => setRemoving(false)}
        />
      )}
    </>
  );
}
