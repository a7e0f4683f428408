import { useLang, useTranslate } from 'halvora-localization';
import { useLatest } from 'hooks';
import { type ReactNode, useCallback, useContext, useEffect, useRef, useState } from 'react';
import {
  Platform,
  Pressable,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Clickable } from '../buttons/Clickable';
import { FormContext } from '../forms/Form';
import { useFormField } from '../forms/useFormField';
import { SvgIcon } from '../icons/SvgIcon';
import { SvgNames } from '../icons/table';
import { useRightToLeft } from '../styles/direction';
import { makeWebStyles } from '../styles/useStyles';
import { weightToFont } from '../text/fonts';
import { useColorScheme } from '../theme/AppThemeProvider';
import type { InputSize } from '../theme/theme';
import { FieldFrame } from './FieldFrame';
import {
  checkText,
  filterText,
  hasDecimalComma,
  type InputLimits,
  InputTypes,
  isNumeric,
  type NumberInputTypes,
  readText,
} from './inputTypes';
import { type FieldKind, useFieldLook } from './useFieldLook';

interface InputValue<Type, Value> {
  type?: Type;
  value?: Value | null;
  onChange?: (value: Value) => void;
  onFieldChange?: (change: { name?: string; value: Value }) => void;
}

type TextValue = InputValue<Exclude<InputTypes, NumberInputTypes>, string>;
type NumberValue = InputValue<NumberInputTypes, number | undefined> & { type: NumberInputTypes };

interface InputBaseProps
  extends Partial<InputLimits>,
    Pick<
      TextInputProps,
      'onFocus' | 'onBlur' | 'onKeyPress' | 'autoCapitalize' | 'autoComplete' | 'selectTextOnFocus'
    > {
  name?: string;
  disabled?: boolean;
  placeholder?: string;
  autoFocus?: boolean;
  label?: string;
  description?: string;
  iconLeft?: SvgNames;
  iconRight?: SvgNames;
  /** Rendered inside the field, at its end. */
  additional?: ReactNode;
  /** Any number greater than 1 allows several lines, and the field grows with its text. */
  numberOfLines?: number;
  /**
   * Lets the user enter more than `maxLength` characters, which the validation then reports. By default, the end of a
   * long text is cut off silently.
   */
  keepsExcess?: boolean;
  kind?: FieldKind;
  size?: InputSize;
  /** Uses `value` only as the initial value. */
  localState?: boolean;
  textStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
}

export type InputProps = InputBaseProps & (TextValue | NumberValue);

const textOf = (value: InputProps['value']) => String(value ?? '');

/** Replaces the text of a browser's field, and keeps the cursor in place. React would move it to the end. */
function replaceText(field: HTMLInputElement, text: string) {
  const cursor = Math.max(text.length - (field.value.length - (field.selectionEnd ?? 0)), 0);
  field.value = text;
  field.setSelectionRange(cursor, cursor);
}

/**
 * The app's standard text field. With a numeric `type`, its value is a number, or `undefined` while the text isn't a
 * number.
 */
export function Input({
  type,
  name,
  value,
  onChange,
  onFieldChange,
  disabled = false,
  placeholder = '',
  onFocus,
  onBlur,
  onKeyPress,
  autoFocus = false,
  autoCapitalize,
  autoComplete = type === InputTypes.Email ? 'email' : undefined,
  selectTextOnFocus = isNumeric(type),
  label,
  description,
  iconLeft,
  iconRight,
  additional,
  numberOfLines = 1,
  keepsExcess = false,
  kind = 'default',
  size = 'default',
  localState = false,
  textStyle,
  style,
  required = false,
  min = 0,
  max,
  minLength,
  maxLength = 256,
  pattern,
  patternMessage,
}: InputProps) {
  const { t } = useTranslate();
  const { locale } = useLang();
  const rightToLeft = useRightToLeft();
  const { colorScheme } = useColorScheme();
  const box = useRef<TextInput>(null);
  const [focused, setFocused] = useState(autoFocus);
  /**
   * Whether the user still has to confirm the typed text, as with Japanese keyboards. If the field converted it before
   * that, browsers would insert it again together with the next digit.
   */
  const composing = useRef(false);
  const [hidden, setHidden] = useState(type === InputTypes.Password);

  const [text, setText] = useState(textOf(value));

  const validate = useCallback(
    () => checkText(text, type, { required, min, max, minLength, maxLength, pattern, patternMessage }),
    [text, type, required, min, max, minLength, maxLength, pattern, patternMessage],
  );
  const { message, clearMessage } = useFormField(name, validate, box);
  const { submission } = useContext(FormContext);

  const [followed, setFollowed] = useState(value);
  if (!localState && value !== followed) {
    setFollowed(value);
    clearMessage();
    // Keep the typed text if it stands for the same value, as "1.0" does for 1.
    if (readText(text, type) !== value) setText(textOf(value));
  }

  const edit = (raw: string) => {
    const next = filterText(raw, type, hasDecimalComma(locale));
    if (composing.current && next !== raw) return setText(raw);
    const nextValue = readText(next, type) as never; // `type` decides whether it is a number or a string
    if (Platform.OS === 'web' && isNumeric(type) && next !== raw) replaceText(box.current as never, next);
    setText(next);
    onFieldChange?.({ name, value: nextValue });
    onChange?.(nextValue);
    clearMessage();
  };

  const latestEdit = useLatest(edit);
  useEffect(() => {
    if (Platform.OS !== 'web' || !isNumeric(type)) return;
    const field = box.current as unknown as HTMLInputElement;
    field.addEventListener('compositionstart', () => {
      composing.current = true;
    });
    field.addEventListener('compositionend', () => {
      composing.current = false;
      latestEdit.current(field.value);
    });
  }, [type, latestEdit]);

  // When a popup closes, browsers return the focus to the element that had it when the popup opened. With `autoFocus`,
  // that would be this field, so focus it a moment later.
  const focusesLater = autoFocus && Platform.OS === 'web';
  useEffect(() => {
    if (!focusesLater) return;
    const timer = setTimeout(() => box.current?.focus());
    return () => clearTimeout(timer);
  }, [focusesLater]);

  const look = useFieldLook({ size, kind, disabled, active: focused });
  const icon = { color: look.textColor, height: look.text.height };
  const multiline = numberOfLines > 1;
  const isPassword = type === InputTypes.Password;

  return (
    <FieldFrame {...{ label, required, size, message, description }}>
      <Pressable
        accessible={false}
        tabIndex={-1}
        disabled={disabled}
        onPress={() => box.current?.focus()}
        style={[look.box, style]}
      >
        {iconLeft && (
          <View style={styles.iconLeft}>
            <SvgIcon name={iconLeft} {...icon} />
          </View>
        )}
        <TextInput
          ref={box}
          allowFontScaling={false}
          aria-label={label || placeholder || undefined}
          value={text}
          onChangeText={edit}
          editable={!disabled}
          aria-disabled={disabled}
          {...{ 'aria-required': required, 'aria-invalid': !!message }} // only browsers know these
          placeholder={placeholder}
          placeholderTextColor={look.placeholderColor}
          keyboardType={isPassword ? 'default' : type}
          keyboardAppearance={colorScheme} // by default it follows the system's colours, not the app's
          secureTextEntry={hidden}
          autoComplete={autoComplete}
          autoFocus={autoFocus && !focusesLater}
          autoCapitalize={autoCapitalize}
          selectTextOnFocus={selectTextOnFocus} // typing then replaces the old text
          autoCorrect={type === undefined || type === InputTypes.Text}
          maxLength={keepsExcess ? undefined : maxLength}
          // In the app, the return key only closes the keyboard; without "done", iOS number keyboards have no key for
          // that. In browsers, the key submits the form and is labelled accordingly.
          returnKeyType={multiline ? undefined : Platform.OS === 'web' ? 'go' : 'done'}
          onKeyPress={onKeyPress}
          onSubmitEditing={Platform.OS === 'web' ? () => submission.current?.() : undefined}
          multiline={multiline}
          numberOfLines={Platform.OS === 'web' ? numberOfLines : undefined} // on phones, it would limit the height
          onFocus={(event) => {
            setFocused(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            setFocused(false);
            onBlur?.(event);
          }}
          style={[
            styles.text,
            { color: look.textColor, textAlign: rightToLeft ? 'right' : 'left' },
            { fontSize: look.text.size, fontWeight: look.text.weight },
            multiline ? [styles.lines, { lineHeight: look.text.height }] : { minHeight: look.box.minHeight - 2 },
            textStyle,
          ]}
        />
        {additional}
        {isPassword ? (
          <Clickable
            aria-label={t('PREVIEW')}
            selected={!hidden}
            hitSlop={12}
            onPress={() => setHidden(!hidden)}
            style={styles.iconRight}
          >
            <SvgIcon name={hidden ? SvgNames.EyeHide : SvgNames.EyeShow} {...icon} />
          </Clickable>
        ) : (
          iconRight && (
            <View style={styles.iconRight}>
              <SvgIcon name={iconRight} {...icon} />
            </View>
          )
        )}
      </Pressable>
    </FieldFrame>
  );
}

const styles = StyleSheet.create({
  iconLeft: { marginStart: 14 },
  iconRight: { marginEnd: 14 },
  text: {
    flex: 1,
    minWidth: 0, // otherwise browsers don't shrink the input, which pushes its neighbours out of a narrow field
    paddingHorizontal: 14,
    paddingVertical: 0,
    fontFamily: weightToFont('regular'),
    ...makeWebStyles({ outlineStyle: 'none', fontSynthesis: 'none' }),
  },
  lines: { paddingVertical: 8, ...makeWebStyles({ fieldSizing: 'content' }) },
});
