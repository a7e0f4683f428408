import { MAX_CONTENT_DESCRIPTION_LENGTH, MAX_CONTENT_NAME_LENGTH, type Meal, MIN_CONTENT_NAME_LENGTH } from 'core';
import {
  FilePicker,
  Form,
  FormSubmitButton,
  Input,
  type InputProps,
  Shadow,
  type StyleFactoryInput,
  useStyles,
} from 'halvora-components';
import { SectionHeader } from 'halvora-elements';
import { type TextKey, useTranslate } from 'halvora-localization';
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Elements } from '../../elements/kinds';
import { getElementPreviewByType } from '../../elements/pictures';
import { useElementLangs } from '../../elements/texts';

/** `image` is Base64 on the web and a file path on phones. It is empty if the user hasn't picked one. */
export type SubmitElement = (body: object, image: string) => void;

export interface ElementFormProps<Kind extends keyof Elements> {
  /** Unset while the user creates a new element. */
  element?: Elements[Kind] | null;
  loading: boolean;
  onSubmit: SubmitElement;
}

export const TextField = ({ text, ...props }: InputProps & { text: TextKey }) => {
  const { t } = useTranslate();
  return <Input label={t(text)} placeholder={t(text)} {...props} />;
};

export const LongTextField = (props: {
  name: string;
  text: TextKey;
  value: string;
  onChange: (text: string) => void;
}) => <TextField {...props} keepsExcess numberOfLines={5} maxLength={MAX_CONTENT_DESCRIPTION_LENGTH} />;

interface FormSectionProps {
  title: TextKey;
  /** Shown at the end of the title row. */
  additional?: ReactNode;
  children: ReactNode;
}

export function FormSection({ title, additional, children }: FormSectionProps) {
  const { t } = useTranslate();
  const styles = useStyles(createStyles);
  return (
    <View>
      <SectionHeader title={t(title)} additional={additional} style={styles.title} />
      <Shadow style={styles.section}>{children}</Shadow>
    </View>
  );
}

/**
 * Keeps the values that all forms have in common. Pass the entries of `fields` to `NameField`, `PictureSection` and
 * `DescriptionField`.
 */
export function useCommonFields(element: ElementFormProps<keyof Elements>['element']) {
  const stored = useElementLangs(element);
  const [name, setName] = useState(stored.name);
  const [description, setDescription] = useState(stored.description);
  const [image, setImage] = useState('');
  return {
    texts: { name: name.trim(), description },
    image,
    fields: {
      name: { value: name, onChange: setName },
      picture: { value: element?.previewUrl || undefined, onChange: setImage },
      description: { value: description, onChange: setDescription },
    },
  };
}

type CommonFields = ReturnType<typeof useCommonFields>['fields'];

export const NameField = (props: CommonFields['name'] & Pick<InputProps, 'required' | 'description'>) => (
  <TextField
    required
    name="name"
    text="NAME"
    minLength={MIN_CONTENT_NAME_LENGTH}
    maxLength={MAX_CONTENT_NAME_LENGTH}
    {...props}
  />
);

type PictureSectionProps = CommonFields['picture'] & {
  kind: keyof Elements;
  mealType?: Meal;
};

export const PictureSection = ({ kind, mealType, ...props }: PictureSectionProps) => (
  <FormSection title="IMAGE">
    <FilePicker name="preview" defaultImage={getElementPreviewByType(kind, mealType)} {...props} />
  </FormSection>
);

export const DescriptionField = (props: CommonFields['description']) => (
  <LongTextField name="description" text="DESCRIPTION" {...props} />
);

interface FrameProps {
  loading: boolean;
  onSubmit: () => void;
  children: ReactNode;
}

export function ElementForm({ loading, onSubmit, children }: FrameProps) {
  const { t } = useTranslate();
  return (
    <Form>
      <View style={{ gap: 24 }}>
        {children}
        <FormSubmitButton full size="large" loading={loading} onSubmit={onSubmit}>
          {t('SAVE')}
        </FormSubmitButton>
      </View>
    </Form>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    title: { marginBottom: 12 },
    section: { padding: 16, gap: 16, borderRadius: 16, backgroundColor: colors.base.b_2.color },
  });
