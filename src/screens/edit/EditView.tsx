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
import { useIsHere, useOneAtATime } from 'hooks';
import { type ComponentType, useRef, useState } from 'react';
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
  /** Where one goes on after a removal. */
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
  /** Missing while a new element is made. */
  id?: string;
  element?: Elements[K] | null;
  loading: boolean;
  /** Whether it is known if the user has a fork: only that may be changed. */
  resolved: boolean;
  error?: Partial<ErrorInfo> | null;
  refetch: () => void;
}

/** Makes an element, changes what it says of itself, or removes it. */
export function EditView<K extends Kind>({ kind, id, element, loading, resolved, error, refetch }: EditViewProps<K>) {
  const { t } = useTranslate();
  const { Form, useCreate, useUpdate, useUpload } = EDITORS[kind];
  const [create, update, upload] = [useCreate(), useUpdate(), useUpload()];
  const { showToast } = useToasts();
  const { goBack, replace } = useHistory();
  const { ancestor, providerId } = useElementPlace(kind, id ?? '');
  const run = useOneAtATime();
  // When only its picture could not be saved, a new element is there already.
  const made = useRef<string>(undefined);
  const isHere = useIsHere();

  const save = async (body: object, image: string) => {
    const query = { providerId, ...toAncestorQuery(ancestor) };
    const idOf = (reply: unknown) => (reply as Record<string, { id: string } | undefined> | null)?.[kind]?.id;
    const known = id ?? made.current;
    let savedId = idOf(
      known ? await update.action({ params: { [`${kind}Id`]: known }, query, body }) : await create.action({ body }),
    );
    if (!id && savedId) made.current = savedId;
    if (savedId && image) savedId = idOf(await upload.action({ params: { [`${kind}Id`]: savedId }, query, image }));
    if (!savedId) return; // the user has been told
    if (id) showToast({ type: ToastTypes.success, title: t('INFORMATION_UPDATED') });
    if (!isHere.current) return;
    isHere.current = false; // the form can still be pressed while the screen leaves
    if (id) return goBack();
    replace(getElementPath({ kind, id: savedId, providerId }));
    if (kind !== 'diet') storeReview();
  };
  const submit: SubmitElement = (body, image) => {
    if (isHere.current) void run(() => save(body, image));
  };

  const isShallow = !!element && 'shallow' in element && element.shallow;
  const isReady = !error && !loading && (!id || (resolved && !!element && !isShallow));
  // Once there is a form, nothing that happens to the element takes away what the user has typed.
  const [isOpen, setOpen] = useState(isReady);
  if (isReady && !isOpen) setOpen(true);

  const show = () => {
    if (!isOpen) {
      if (error) return <RetryElement error={error} onRetry={refetch} />;
      if (loading || !resolved) return <Loading />;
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
  /** Gone as soon as it is removed. */
  element?: Elements[Kind] | null;
  /** Reads again what the element was part of. */
  onRemoved?: () => void;
}

/** Lets the owner remove the element, by the header's button. */
function Removal({ kind, id, element, onRemoved }: RemovalProps) {
  const { t } = useTranslate();
  const { useRemove, removal, list } = EDITORS[kind];
  const { replace } = useHistory();
  const userId = useGlobalUserId();
  const { action, loading } = useRemove();
  const { visible, onOpen, onClose, onStatus, onCloseAsync } = usePopupControls();
  const isHere = useIsHere();
  const isOwn = !!userId && !!element && (element.ownerId || element.userId) === userId;
  useEventEmitters(EMITTER_ELEMENT_DELETE, isOwn ? onOpen : undefined);

  const remove = async () => {
    if (!(await action({ params: { [`${kind}Id`]: id } }))) return;
    onRemoved?.();
    await onCloseAsync();
    if (isHere.current) replace(NavigationPaths[list]);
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
