import { ERRORS, type ErrorInfo } from 'core';
import { useGlobalUserId } from 'halvora-auth';
import { ToastTypes, useToasts } from 'halvora-components';
import {
  ConfirmRemovePopup,
  InfoElement,
  Loading,
  RetryElement,
  useEventEmitters,
  usePopupControls,
} from 'halvora-elements';
import { type TextKey, useTranslate } from 'halvora-localization';
import { useHistory } from 'halvora-navigation';
import { storeReview } from 'halvora-utils';
import { useFocused, useIsMounted, useLatest, useOneAtATime } from 'hooks';
import { type ComponentType, useEffect, useRef, useState } from 'react';
import { EMITTER_ELEMENT_DELETE } from '../../data/common/vocabulary';
import { dietWrites } from '../../data/diet/accessors';
import { mealWrites } from '../../data/meal/accessors';
import { planWrites } from '../../data/plan/accessors';
import { productWrites } from '../../data/product/accessors';
import { recipeWrites } from '../../data/recipe/accessors';
import type { Elements } from '../../elements/kinds';
import { getElementPath, toAncestorQuery } from '../../elements/links';
import { useElementPlace } from '../../elements/useElementPlace';
import { type NavigationPath, NavigationPaths } from '../../pages/paths';
import type { ElementFormProps, SubmitElement } from './ElementForm';
import { MealForm } from './MealForm';
import { DietForm, PlanForm } from './PlanForm';
import { ProductForm } from './ProductForm';
import { RecipeForm } from './RecipeForm';

type Kind = keyof Elements;

interface Write<Args> {
  readonly loading: boolean;
  readonly action: (args: Args) => Promise<unknown>;
}
interface Saved {
  readonly params?: Record<string, string>;
  readonly query?: Record<string, string | null | undefined>;
}

interface Editor<K extends Kind> {
  readonly Form: ComponentType<ElementFormProps<K>>;
  readonly useCreate: () => Write<{ body: object }>;
  readonly useUpdate: () => Write<Saved & { body: object }>;
  readonly useUpload: () => Write<Saved & { image: string }>;
  readonly useRemove: () => Write<Saved>;
  readonly removal: TextKey;
  /** The screen that opens after the element was deleted. */
  readonly list: NavigationPath;
}

const EDITORS: { readonly [K in Kind]: Editor<K> } = {
  product: { Form: ProductForm, ...productWrites, removal: 'REMOVE_FOOD', list: 'discoverProducts' },
  recipe: { Form: RecipeForm, ...recipeWrites, removal: 'REMOVE_RECIPE', list: 'discoverRecipes' },
  meal: { Form: MealForm, ...mealWrites, removal: 'REMOVE_MEAL', list: 'discoverMeals' },
  plan: { Form: PlanForm, ...planWrites, removal: 'REMOVE_PLAN', list: 'discoverPlans' },
  diet: { Form: DietForm, ...dietWrites, removal: 'REMOVE_DIET', list: 'discoverDiets' },
};

interface EditViewProps<K extends Kind> {
  kind: K;
  /** Undefined while the user creates a new element. */
  id?: string;
  element?: Elements[K] | null;
  loading: boolean;
  /**
   * Whether the request for the user's own version of the element (fork) has finished. The form waits for it, because
   * it has to edit the fork if there is one.
   */
  resolved: boolean;
  error?: Partial<ErrorInfo> | null;
  refetch: () => Promise<void>;
}

export function EditView<K extends Kind>({ kind, id, element, loading, resolved, error, refetch }: EditViewProps<K>) {
  const { t } = useTranslate();
  const { Form, useCreate, useUpdate, useUpload } = EDITORS[kind];
  const [create, update, upload] = [useCreate(), useUpdate(), useUpload()];
  const { showToast } = useToasts();
  const { goBack, replace } = useHistory();
  const { ancestor, providerId } = useElementPlace(kind, id ?? '');
  const run = useOneAtATime();
  // If only the upload of the picture fails, the new element already exists. The next attempt has to update it instead
  // of creating another one.
  const createdId = useRef<string>(undefined);
  const isMounted = useIsMounted();

  const save = async (body: object, image: string) => {
    const query = { providerId, ...toAncestorQuery(ancestor) };
    const idOf = (reply: unknown) => (reply as Record<string, { id: string } | undefined> | null)?.[kind]?.id;
    const existingId = id ?? createdId.current;
    let savedId = idOf(
      existingId
        ? await update.action({ params: { [`${kind}Id`]: existingId }, query, body })
        : await create.action({ body }),
    );
    if (!id && savedId) createdId.current = savedId;
    if (savedId && image) savedId = idOf(await upload.action({ params: { [`${kind}Id`]: savedId }, query, image }));
    if (!savedId) return; // a toast has shown the error
    if (id) showToast({ type: ToastTypes.success, title: t('INFORMATION_UPDATED') });
    if (!isMounted.current) return;
    isMounted.current = false; // ignore taps on the form during the transition
    if (id) return goBack();
    replace(getElementPath({ kind, id: savedId, providerId }));
    if (kind !== 'diet') storeReview();
  };
  const submit: SubmitElement = (body, image) => {
    if (isMounted.current) void run(() => save(body, image));
  };

  const isShallow = !!element && 'shallow' in element && element.shallow;
  const isKnown = !loading && resolved && !!element && !isShallow;
  const userId = useGlobalUserId();
  // Firestore reports changes to the user's own elements, but not to their versions of catalogue elements (forks). If
  // the stored fork is outdated, saving the form would undo changes from another tab or device, so request it again.
  const isWatched = !ancestor && element?.userId === userId;
  const [isChecked, setChecked] = useState(false);
  const isDoubtful = isKnown && !isWatched && !isChecked;
  const latestRefetch = useLatest(refetch);
  useEffect(() => {
    if (isDoubtful) void latestRefetch.current().then(() => setChecked(true));
  }, [isDoubtful, latestRefetch]);
  const isReady = !error && (id ? isKnown && !isDoubtful : !loading);
  // Keep an open form mounted, even if the element changes or can no longer be loaded. Otherwise, the user's input
  // would be lost.
  const [isOpen, setOpen] = useState(isReady);
  if (isReady && !isOpen) setOpen(true);

  const show = () => {
    if (!isOpen) {
      if (error) return <RetryElement error={error} onRetry={refetch} />;
      if (loading || !resolved || isDoubtful) return <Loading />;
      return <InfoElement error={isShallow ? undefined : ERRORS.NOT_FOUND} />;
    }
    return <Form element={element} loading={create.loading || update.loading || upload.loading} onSubmit={submit} />;
  };
  return (
    <>
      {show()}
      {id && <Removal kind={kind} id={id} element={element} onRemoved={ancestor && refetch} />}
    </>
  );
}

interface RemovalProps {
  kind: Kind;
  id: string;
  /** This is undefined as soon as the element is deleted. The popup that asked for confirmation is still open then. */
  element?: Elements[Kind] | null;
  onRemoved?: () => void;
}

/** Lets the owner delete the element with the button in the header. */
function Removal({ kind, id, element, onRemoved }: RemovalProps) {
  const { t } = useTranslate();
  const { useRemove, removal, list } = EDITORS[kind];
  const { replace } = useHistory();
  const userId = useGlobalUserId();
  const { action, loading } = useRemove();
  const { visible, onOpen, onClose, onStatus, onCloseAsync } = usePopupControls();
  const isMounted = useIsMounted();
  const isOwn = !!userId && !!element && (element.ownerId || element.userId) === userId;
  // A form below this screen in the stack is still mounted, and must not be deleted with the same button.
  const isFocused = useFocused();
  useEventEmitters(EMITTER_ELEMENT_DELETE, isOwn && isFocused ? onOpen : undefined);

  const remove = async () => {
    if (!(await action({ params: { [`${kind}Id`]: id } }))) return;
    onRemoved?.();
    await onCloseAsync();
    if (isMounted.current) replace(NavigationPaths[list]);
  };
  return (
    <ConfirmRemovePopup
      visible={visible}
      onStatus={onStatus}
      message={t(removal)}
      loading={loading}
      onConfirm={remove}
      onCancel={onClose}
    />
  );
}
