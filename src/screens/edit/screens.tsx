import { ScreenWrapper } from 'halvora-navigation';
import type { ComponentType } from 'react';
import { createPageAccessor } from '../../elements/createPageAccessor';
import type { ElementPage } from '../../pages/elementPages';
import { EditView } from './EditView';

/**
 * Creates the screen that edits an element, on its own or inside `ancestor`. If the path has no id, the screen creates
 * a new element.
 */
export function createEditScreen({ kind, ancestor }: ElementPage): ComponentType {
  const useElement = createPageAccessor({ kind, ancestor });
  return function EditElementScreen() {
    const { id, item, forkLoading, ...state } = useElement();
    // For a day, `useElement` ignores the id in the path and returns the day's only plan. If that has another id,
    // treat it as not found. Otherwise, the form would show one plan, but save its texts under the id of another.
    const element = kind === 'plan' && ancestor === 'day' && item?.id !== id ? null : item;
    return (
      <ScreenWrapper loading={forkLoading}>
        <EditView kind={kind} id={id} element={element} {...state} />
      </ScreenWrapper>
    );
  };
}
