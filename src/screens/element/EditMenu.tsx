import { SvgNames } from 'halvora-components';
import { ActionsPopup, usePopupControls } from 'halvora-elements';
import { type TextKey, useTranslate } from 'halvora-localization';
import { useHistory } from 'halvora-navigation';
import { EMITTER_ELEMENT_EDIT } from '../../data/common/vocabulary';
import { useHeaderAction } from '../../elements/useHeaderAction';

const ACTIONS = {
  editDescription: ['EDIT_DESCRIPTION', SvgNames.Edit],
  editIngredients: ['EDIT_INGREDIENTS', SvgNames.AvocadoFilled],
  editMeals: ['EDIT_MEALS', SvgNames.UtensilsFilled],
  editPlans: ['EDIT_PLANS', SvgNames.CalendarFilled],
} satisfies Record<string, readonly [TextKey, SvgNames]>;

interface EditMenuProps {
  title: string;
  /** The actions to offer, with the path that each opens. */
  paths: Partial<Record<keyof typeof ACTIONS, string>>;
  query?: { type?: string };
}

/** Asks what to edit when the user presses the edit button in the header, and opens that screen. */
export function EditMenu({ title, paths, query }: EditMenuProps) {
  const { t } = useTranslate();
  const { push } = useHistory();
  const { visible, onOpen, onClose, onStatus } = usePopupControls();
  useHeaderAction(EMITTER_ELEMENT_EDIT, onOpen);
  const actions = Object.entries(paths).map(([alias, path]) => {
    const [label, icon] = ACTIONS[alias as keyof typeof ACTIONS];
    const onAction = () => {
      onClose();
      push(path, query);
    };
    return { alias, label: t(label), icon, onAction };
  });
  return <ActionsPopup title={title} actions={actions} visible={visible} onStatus={onStatus} onCancel={onClose} />;
}
