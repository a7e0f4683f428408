import { Input, type InputProps, InputTypes, SvgNames } from 'halvora-components';
import { useTranslate } from 'halvora-localization';

/** The search field of lists. It keeps its text by itself. */
export function Search({ onChange, size = 'small' }: { onChange: (text: string) => void; size?: InputProps['size'] }) {
  const { t } = useTranslate();
  return (
    <Input
      name="search"
      type={InputTypes.Text}
      size={size}
      localState
      placeholder={t('SEARCH_ANYTHING')}
      iconLeft={SvgNames.Search}
      onChange={onChange}
    />
  );
}
