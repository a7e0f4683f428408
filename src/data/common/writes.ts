import { base64ToFormData, ToastTypes, useToasts } from 'halvora-components';
import { emitDeviceEvent } from 'halvora-utils';
import type { Fields, RequestFunction } from 'requests';
import { useRequestAction, useStoreDispatch } from 'store';
import { readDiet } from '../diet/requests';
import { readMeal } from '../meal/requests';
import { readPlan } from '../plan/requests';
import { readRecipe } from '../recipe/requests';
import type { ReadFork } from './fork';
import { type SliceName, selectRequestState } from './slices';
import { EMITTER_ELEMENT_EDITED, EMITTER_ELEMENTS_CHANGED } from './vocabulary';

export interface ElementRequestArgs {
  readonly params?: Fields;
  readonly query?: Fields;
  readonly body?: unknown;
}
type Write<Reply, Args = ElementRequestArgs> = (args: Args, requestId?: string) => RequestFunction<Reply>;

const READ_ANCESTOR: Readonly<Record<string, ReadFork>> = {
  recipe: readRecipe,
  meal: readMeal,
  plan: readPlan,
  diet: readDiet,
};

/**
 * Returns a function that requests the ancestor of a changed element again. The app can't update the ancestor's totals
 * itself if there are other elements in between.
 */
function useReadAncestor() {
  const dispatch = useStoreDispatch();
  return ({ query: { ancestorType, ancestorId, providerId } = {} }: ElementRequestArgs) => {
    const read = READ_ANCESTOR[String(ancestorType)];
    if (!read || !ancestorId) return;
    const params = { [`${ancestorType}Id`]: String(ancestorId) };
    // If this fails, the ancestor in the Redux store is good enough for now: it contains the change, although its
    // totals may be outdated.
    dispatch(read({ params, query: { providerId }, cache: { skip: true } })).catch(() => undefined);
  };
}

/**
 * Tells open lists that an element was edited. Editing an element of the catalogue creates the user's own version, and
 * the lists of the user's elements have to load again to show it.
 */
const emitEdit = (slice: SliceName) => (reply: object) => {
  const edited = (reply as Record<string, { id: string } | undefined>)[slice.slice(0, -1)];
  if (edited) emitDeviceEvent(EMITTER_ELEMENT_EDITED, { slice, id: edited.id });
};

/**
 * Creates a hook for a request that changes an element. If the request fails, the hook's action shows a message and
 * doesn't throw. By default, `onSuccess` tells open lists that the element was edited.
 */
export const createWriteAccessor =
  <Args extends ElementRequestArgs, Reply>(
    slice: SliceName,
    request: Write<Reply, Args>,
    onSuccess: (reply: NonNullable<Reply>) => void = emitEdit(slice),
  ) =>
  (requestId?: string) => {
    const { showToast } = useToasts();
    const readAncestor = useReadAncestor();
    return useRequestAction<Args, Reply>({
      request,
      selectState: selectRequestState(slice),
      requestId,
      onSuccess: (reply, args) => {
        onSuccess(reply);
        readAncestor(args);
      },
      onError: () => showToast({ type: ToastTypes.error }),
    });
  };

interface UploadArgs extends ElementRequestArgs {
  /** The URI of the file on phones, or its content as Base64 in browsers. */
  readonly image: string;
}

export const createElementWrites = <One, Removed>(
  slice: SliceName,
  requests: {
    create: Write<One>;
    update: Write<One>;
    uploadPicture: Write<One, ElementRequestArgs & { formData: FormData }>;
    removeOne: Write<Removed>;
  },
) => ({
  useCreate: createWriteAccessor(slice, requests.create, () => emitDeviceEvent(EMITTER_ELEMENTS_CHANGED, slice)),
  useUpdate: createWriteAccessor(slice, requests.update),
  useUpload: createWriteAccessor(slice, ({ image, ...args }: UploadArgs, requestId) =>
    requests.uploadPicture({ ...args, formData: base64ToFormData(image, 'file') }, requestId),
  ),
  useRemove: createWriteAccessor(slice, requests.removeOne, () => emitDeviceEvent(EMITTER_ELEMENTS_CHANGED, slice)),
});

export const createIngredientWrites = <Reply>(
  slice: SliceName,
  requests: Readonly<Record<'updateProduct' | 'updateRecipe' | 'removeProduct' | 'removeRecipe', Write<Reply>>>,
  onUpdate?: () => void,
) => ({
  product: {
    useUpdate: createWriteAccessor(slice, requests.updateProduct, onUpdate),
    useRemove: createWriteAccessor(slice, requests.removeProduct),
  },
  recipe: {
    useUpdate: createWriteAccessor(slice, requests.updateRecipe, onUpdate),
    useRemove: createWriteAccessor(slice, requests.removeRecipe),
  },
});
