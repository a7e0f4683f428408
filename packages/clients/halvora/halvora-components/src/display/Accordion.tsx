import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Shadow, ShadowElevation } from '../styles/Shadow';
import { type StyleFactoryInput, useStyles } from '../styles/useStyles';
import { type AccordionElement, AccordionItem } from './AccordionItem';

interface AccordionProps {
  elements?: AccordionElement[];
  style?: StyleProp<ViewStyle>;
  shadowElevation?: ShadowElevation;
  /** Rendered below the last row. */
  additional?: ReactNode;
}

/** A card with a list of rows, as in the settings. */
export function Accordion({
  elements = [],
  style,
  shadowElevation = ShadowElevation.ELEVATION_1,
  additional,
}: AccordionProps) {
  const styles = useStyles(createStyles);
  return (
    <Shadow elevation={shadowElevation} style={[styles.card, style]}>
      {elements.map((element, index) => (
        <AccordionItem key={element.title} {...element} isLast={index === elements.length - 1} />
      ))}
      {additional}
    </Shadow>
  );
}

const createStyles = ({ colors }: StyleFactoryInput) =>
  StyleSheet.create({
    card: { width: '100%', borderRadius: 20, paddingHorizontal: 16, backgroundColor: colors.base.b_2.color },
  });
