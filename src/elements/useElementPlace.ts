import { useGlobalUserId } from 'halvora-auth';
import { useParams } from 'halvora-navigation';
import type { Elements } from './kinds';
import { getElementPath, useAncestor } from './links';

/**
 * Returns the route parameters of an element's screen, the element that contains this one (ancestor), the user whose
 * own version (fork) is shown, and a function that returns the paths of the screens for editing.
 */
export function useElementPlace(kind: keyof Elements, id: string) {
  const { params } = useParams();
  const ancestor = useAncestor(kind);
  const userId = useGlobalUserId();
  const providerId = params.providerId ?? userId;
  const getPath = (to: 'edit' | 'parts' | 'add') => getElementPath({ kind, id, providerId, ancestor, to });
  return { params, ancestor, providerId, getPath };
}
