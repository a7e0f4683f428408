import { ScreenWrapper, useParams } from 'halvora-navigation';
import type { ComponentType } from 'react';
import type { ElementState } from '../../data/common/createElementProvider';
import { useDayContext } from '../../data/day/accessors';
import { useProductState } from '../../data/product/accessors';
import { useRegisterElementStackParams } from '../../elements/frame/ElementFrame';
import { findHeld, type HeldKind, HOLDERS } from '../../elements/holders';
import type { Elements } from '../../elements/kinds';
import { type AncestorKind, type ElementKind, type ElementPage, getIdName } from '../../pages/elementPages';
import { EditView } from './EditView';

/** Edits the element that a stack of screens is about; outside of it, a new one. */
function createOwnScreen(kind: Exclude<ElementKind, 'product'>) {
  const useElement = HOLDERS[kind];
  return function EditElementScreen() {
    const params = useRegisterElementStackParams();
    const { item, forkLoading, ...state } = useElement() as ElementState<Elements[typeof kind]>;
    return (
      <ScreenWrapper loading={forkLoading}>
        <EditView kind={kind} id={params[`${kind}Id`]} element={item} {...state} />
      </ScreenWrapper>
    );
  };
}

/** Edits an element within another one. */
function createChildScreen(ancestor: AncestorKind, kind: HeldKind) {
  const useElement = HOLDERS[ancestor];
  return function EditChildScreen() {
    const params = useRegisterElementStackParams();
    const { item, forkLoading, ...state } = useElement();
    const id = params[getIdName({ kind, ancestor })];
    const element = findHeld(kind, ancestor, params, item);
    return (
      <ScreenWrapper loading={forkLoading}>
        <EditView kind={kind} id={id} element={element} {...state} />
      </ScreenWrapper>
    );
  };
}

/** A food has no stack of screens: it reads itself. */
function EditProductScreen() {
  const { productId, providerId } = useParams().params;
  const { item, forkLoading, ...state } = useProductState({ itemId: productId, providerId });
  return (
    <ScreenWrapper loading={forkLoading}>
      <EditView kind="product" id={productId} element={item} {...state} />
    </ScreenWrapper>
  );
}

/** A day has one plan; another one that the address names is not found. */
function EditDayPlanScreen() {
  const { planId } = useRegisterElementStackParams();
  const { item, forkLoading, ...state } = useDayContext();
  return (
    <ScreenWrapper loading={forkLoading}>
      <EditView kind="plan" id={planId} element={item?.plan.id === planId ? item?.plan : null} {...state} />
    </ScreenWrapper>
  );
}

/** The screen that edits an element, in the stack of an ancestor or its own. */
export function createEditScreen({ kind, ancestor }: ElementPage): ComponentType {
  if (!ancestor) return kind === 'product' ? EditProductScreen : createOwnScreen(kind);
  if (ancestor === 'day' && kind === 'plan') return EditDayPlanScreen;
  return createChildScreen(ancestor, kind as HeldKind);
}
