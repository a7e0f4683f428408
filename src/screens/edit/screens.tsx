import { ScreenWrapper } from 'halvora-navigation';
import type { ComponentType } from 'react';
import { createPageAccessor } from '../../elements/createPageAccessor';
import type { ElementPage } from '../../pages/elementPages';
import { EditView } from './EditView';

/** Creates the screen that edits an element, on its own or inside `ancestor`, or a new one if the path has no id. */
export function createEditScreen({ kind, ancestor }: ElementPage): ComponentType {
  const useElement = createPageAccessor({ kind, ancestor });
  return function EditElementScreen() {
    const { id, item, forkLoading, ...state } = useElement();
    // A day has only one plan, which `useElement` returns whatever the id in the path: treat other ids as not found.
    const element = kind === 'plan' && ancestor === 'day' && item?.id !== id ? null : item;
    return (
      <ScreenWrapper loading={forkLoading}>
        <EditView kind={kind} id={id} element={element} {...state} />
      </ScreenWrapper>
    );
  };
}
