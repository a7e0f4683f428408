import { useGlobalUserId } from 'halvora-auth';
import { useParams } from 'halvora-navigation';
import type { Elements } from './kinds';
import { getElementPath, useAncestor } from './links';

/**
 * Returns where the element of a screen belongs: its owner, the element it is shown in, and the paths for changing it.
 */
export function useElementPlace(kind: keyof Elements, id: string) {
  const { params } = useParams();
  const ancestor = useAncestor(kind);
  const userId = useGlobalUserId();
  const providerId = params.providerId ?? userId;
  const getPath = (to: 'edit' | 'parts' | 'add') => getElementPath({ kind, id, providerId, ancestor, to });
  return { params, ancestor, providerId, getPath };
}
