import { type EnumOf, enumOf } from 'core';
import {
  Checkbox,
  DatePicker,
  type DrawingProps,
  Dropdown,
  Form,
  FormSubmitButton,
  Input,
  InputButton,
  Image as Picture,
  type StyleFactoryInput,
  Typography,
  useStyles,
} from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { type ComponentProps, type ComponentType, memo, type ReactNode, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { buttonStyles, Dialog, DialogBody, DialogButton, type DialogProps } from './Dialog';
import { RadioSelect } from './RadioSelect';

export const InputPopupItemType = enumOf('input', 'checkbox', 'date', 'dropdown', 'radio', 'button');
export type InputPopupItemType = EnumOf<typeof InputPopupItemType>;

const FIELDS = {
  input: Input,
  checkbox: Checkbox,
  date: DatePicker,
  dropdown: Dropdown,
  radio: RadioSelect,
  button: InputButton,
};

export type InputPopupItem = {
  [Type in InputPopupItemType]: { name: string; type: Type; props: ComponentProps<(typeof FIELDS)[Type]> };
}[InputPopupItemType];

const InputItem = memo(function InputItem({ item: { type, props } }: { item: InputPopupItem }) {
  const Field = (FIELDS[type] ?? Input) as ComponentType<object>;
  return <Field {...props} />;
});

interface InputPopupProps extends DialogProps {
  Image?: ComponentType<DrawingProps>;
  imageUrl?: string;
  /** Shown if `imageUrl` is missing or fails to load. */
  SubImage?: ComponentType<DrawingProps>;
  subImageBg?: string;
  title?: string;
  message?: string;
  inputs?: readonly InputPopupItem[];
  /** Shown below the inputs. */
  additional?: ReactNode;
  leftIcon?: ReactNode;
  loading?: boolean;
  /** For content that has its own scroll view. */
  staticView?: boolean;
  /** Called when the user confirms and all inputs are valid. Get the values from the `onChange` of each input. */
  onConfirm: () => void;
  onCancel: () => void;
}

export function InputPopup({
  Image,
  imageUrl,
  SubImage,
  subImageBg,
  title,
  message,
  inputs = [],
  additional,
  leftIcon,
  loading = false,
  staticView = false,
  onConfirm,
  onCancel,
  ...popup
}: InputPopupProps) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  const submission = useRef<() => void>(undefined);
  const badge = SubImage && (
    <View style={[styles.badge, subImageBg ? { backgroundColor: subImageBg } : undefined]}>
      <SubImage width={80} height={80} />
    </View>
  );
  return (
    <Dialog {...popup} name={title} onClose={onCancel} onEnter={() => submission.current?.()}>
      <Form submission={submission}>
        <DialogBody
          gap={16}
          staticView={staticView}
          buttons={
            <>
              <DialogButton plain disabled={loading} onPress={onCancel}>
                {t('CANCEL')}
              </DialogButton>
              <View style={buttonStyles.place}>
                <FormSubmitButton full style={buttonStyles.button} loading={loading} onSubmit={onConfirm}>
                  {t('CONFIRM')}
                </FormSubmitButton>
              </View>
            </>
          }
        >
          <View style={styles.head}>
            {Image && <Image width={178} height={178} />}
            {imageUrl ? (
              <View style={styles.picture}>
                <Picture source={imageUrl} fallback={badge} />
              </View>
            ) : (
              badge
            )}
            {!!title && (
              <Typography variant="h5" fontWeight="heavy" align="center" style={styles.title}>
                {title}
              </Typography>
            )}
            {!!message && (
              <Typography role="secondary" align="center">
                {message}
              </Typography>
            )}
          </View>
          {inputs.map((item) => (
            <InputItem key={item.name} item={item} />
          ))}
          {additional}
        </DialogBody>
        {leftIcon && <View style={styles.corner}>{leftIcon}</View>}
      </Form>
    </Dialog>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    head: { alignItems: 'center', gap: 12 },
    title: { maxWidth: '100%' }, // otherwise a long word overflows the popup in browsers
    picture: {
      width: 178,
      height: 178,
      borderRadius: 15,
      overflow: 'hidden',
      alignItems: 'center',
      justifyContent: 'center',
    },
    badge: {
      width: 120,
      height: 120,
      borderRadius: 60,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.neutral.n_10.color,
    },
    corner: { position: 'absolute', top: 16, start: 16 },
  });
