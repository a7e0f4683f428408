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

/** Sends what the form holds, and a picture if one was picked. */
export type SubmitElement = (body: object, image: string) => void;

export interface ElementFormProps<Kind extends keyof Elements> {
  /** Missing while a new one is made. */
  element?: Elements[Kind] | null;
  loading: boolean;
  onSubmit: SubmitElement;
}

/** A field that is called what it asks for. */
export const TextField = ({ text, ...props }: InputProps & { text: TextKey }) => {
  const { t } = useTranslate();
  return <Input label={t(text)} placeholder={t(text)} {...props} />;
};

/** A long text. */
export const LongTextField = (props: {
  name: string;
  text: TextKey;
  value: string;
  onChange: (text: string) => void;
}) => <TextField {...props} numberOfLines={5} maxLength={MAX_CONTENT_DESCRIPTION_LENGTH} />;

interface FormSectionProps {
  title: TextKey;
  /** Stands at the end of the title's row. */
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

interface FrameProps<Kind extends keyof Elements> extends Omit<ElementFormProps<Kind>, 'onSubmit'> {
  kind: Kind;
  onSubmit: (texts: { name: string; description: string }, image: string) => void;
  /** What the element is called if nobody names it; without it a name is asked for. */
  defaultName?: string;
  /** Whose picture stands in for a missing one. */
  mealType?: Meal;
  beforeName?: ReactNode;
  afterName?: ReactNode;
  beforePicture?: ReactNode;
  afterPicture?: ReactNode;
  afterDescription?: ReactNode;
}

/** What the forms of all kinds of element share: their texts, their picture, and the button that saves. */
export function ElementForm<Kind extends keyof Elements>({
  kind,
  element,
  loading,
  onSubmit,
  defaultName,
  mealType,
  beforeName,
  afterName,
  beforePicture,
  afterPicture,
  afterDescription,
}: FrameProps<Kind>) {
  const { t } = useTranslate();
  const stored = useElementLangs(element);
  const [name, setName] = useState(stored.name);
  const [description, setDescription] = useState(stored.description);
  const [image, setImage] = useState('');
  return (
    <Form>
      <View style={{ gap: 24 }}>
        <FormSection title="GENERAL">
          {beforeName}
          <TextField
            name="name"
            text="NAME"
            value={name}
            onChange={setName}
            required={defaultName === undefined}
            minLength={MIN_CONTENT_NAME_LENGTH}
            maxLength={MAX_CONTENT_NAME_LENGTH}
            description={name ? undefined : defaultName}
          />
          {afterName}
        </FormSection>
        {beforePicture}
        <FormSection title="IMAGE">
          <FilePicker
            name="preview"
            value={element?.previewUrl || undefined}
            defaultImage={getElementPreviewByType(kind, mealType)}
            onChange={setImage}
          />
        </FormSection>
        {afterPicture}
        <FormSection title="ADDITIONAL">
          <LongTextField name="description" text="DESCRIPTION" value={description} onChange={setDescription} />
          {afterDescription}
        </FormSection>
        <FormSubmitButton
          full
          size="large"
          loading={loading}
          onSubmit={() => onSubmit({ name: name.trim() || defaultName || '', description }, image)}
        >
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
