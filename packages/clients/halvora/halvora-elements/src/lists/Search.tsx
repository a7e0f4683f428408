import { Input, type InputProps, InputTypes, SvgNames } from 'halvora-components';
import { useTranslate } from 'halvora-localization';

interface SearchProps extends Pick<InputProps, 'size'> {
  /** Without it, the input keeps the text in its own state. */
  value?: string;
  onChange: (text: string) => void;
}

export function Search({ value, onChange, size = 'small' }: SearchProps) {
  const { t } = useTranslate();
  return (
    <Input
      name="search"
      type={InputTypes.Text}
      size={size}
      localState={value === undefined}
      value={value}
      placeholder={t('SEARCH_ANYTHING')}
      iconLeft={SvgNames.Search}
      selectTextOnFocus
      onChange={onChange}
    />
  );
}
