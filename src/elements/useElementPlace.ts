import { useGlobalUserId } from 'halvora-auth';
import { useParams } from 'halvora-navigation';
import type { Elements } from './kinds';
import { getElementPath, useAncestor } from './links';

/** Where the element of a screen stands: whose it is, what it is shown inside of, and the ways to change it. */
export function useElementPlace(kind: keyof Elements, id: string) {
  const { params } = useParams();
  const ancestor = useAncestor(kind);
  const userId = useGlobalUserId();
  const providerId = params.providerId ?? userId;
  const getPath = (to: 'edit' | 'parts' | 'add') => getElementPath({ kind, id, providerId, ancestor, to });
  return { params, ancestor, providerId, getPath };
}
