import type { Meal } from 'core';
import { Button, SvgNames, ToastTypes, useColors, usePopupToasts } from 'halvora-components';
import { ConfirmRemovePopup, InputPopup, type InputPopupItem } from 'halvora-elements';
import { type TextKey, useTranslate } from 'halvora-localization';
import { type ReactNode, useState } from 'react';
import { useOneAtATime } from 'store';
import type { Elements } from '../../elements/kinds';
import { getElementPreviewByType } from '../../elements/pictures';
import { useElementLangs } from '../../elements/texts';

interface PlacePopupProps {
  kind: 'meal' | 'plan';
  element: Pick<Elements['meal' | 'plan'], 'name' | 'previewUrl'>;
  mealType?: Meal;
  inputs?: readonly InputPopupItem[];
  children: ReactNode;
  staticView?: boolean;
  /** Asked before the element is taken out; without it, it cannot be. */
  removal?: TextKey;
  loading: boolean;
  visible: boolean;
  /** Both tell whether it has worked. */
  save: () => Promise<unknown>;
  remove: () => Promise<unknown>;
  onConfirm: () => void;
  onCancel: () => void;
}

/** Asks for the place of an element in the one that holds it, or takes it out. */
export function PlacePopup({
  kind,
  element,
  mealType,
  children,
  removal,
  loading,
  visible,
  save,
  remove,
  onConfirm,
  onCancel,
  ...content
}: PlacePopupProps) {
  const { t } = useTranslate();
  const { name } = useElementLangs(element);
  const [isRemoving, setRemoving] = useState(false);
  const { popupToastRef, showPopupToast } = usePopupToasts();
  const run = useOneAtATime();
  const change = (request: () => Promise<unknown>, onSuccess: () => void) =>
    run(async () => {
      if (await request()) onSuccess();
      else showPopupToast({ type: ToastTypes.error, title: t('SOME_ERROR_HAPPENED') });
    });
  return (
    <>
      <InputPopup
        visible={visible && !isRemoving}
        {...content}
        popupToastRef={popupToastRef}
        title={name}
        imageUrl={element.previewUrl}
        SubImage={element.previewUrl ? undefined : getElementPreviewByType(kind, mealType)}
        subImageBg={useColors().primary.p_10.color}
        additional={children}
        loading={loading}
        leftIcon={
          removal && (
            <Button
              type="border_less"
              aria-label={t('REMOVE')}
              iconLeft={SvgNames.Trash}
              iconSize={20}
              onPress={() => setRemoving(true)}
            />
          )
        }
        onConfirm={() => change(save, onConfirm)}
        onCancel={onCancel}
      />
      {removal && (
        <ConfirmRemovePopup
          visible={visible && isRemoving}
          popupToastRef={popupToastRef}
          message={t(removal)}
          loading={loading}
          onConfirm={() => change(remove, onCancel)}
          onCancel={() => setRemoving(false)}
        />
      )}
    </>
  );
}
