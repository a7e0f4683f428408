import { ScreenWrapper } from 'halvora-navigation';
import type { ComponentType } from 'react';
import { createPageAccessor } from '../../elements/createPageAccessor';
import type { ElementPage } from '../../pages/elementPages';
import { EditView } from './EditView';

/** The screen that edits an element, in the stack of an ancestor or its own; outside of any, a new one. */
export function createEditScreen({ kind, ancestor }: ElementPage): ComponentType {
  const useElement = createPageAccessor({ kind, ancestor });
  return function EditElementScreen() {
    const { id, item, forkLoading, ...state } = useElement();
    // A day has one plan; another one that the address names is not found.
    const element = kind === 'plan' && ancestor === 'day' && item?.id !== id ? null : item;
    return (
      <ScreenWrapper loading={forkLoading}>
        <EditView kind={kind} id={id} element={element} {...state} />
      </ScreenWrapper>
    );
  };
}
