import { Typography } from 'halvora-components';
import { type TextKey, useTranslate } from 'halvora-localization';
import type { ComponentProps } from 'react';

type TextProps = ComponentProps<typeof Typography>;

interface InsertedTypographyProps
  extends Pick<
    TextProps,
    'role' | 'color' | 'align' | 'size' | 'fontWeight' | 'lineHeight' | 'numberOfLines' | 'withNewLines'
  > {
  /** May contain `{{KEY}}`, which is replaced with the translation of that key. */
  children: string;
  insertedFontWeight?: TextProps['fontWeight'];
  insertedColor?: string;
  insertedSize?: TextProps['size'];
  insertedTransform?: TextProps['transform'];
  insertedDecoration?: TextProps['decoration'];
  insertedItems?: readonly { key: string; onPress?: () => void; lowercase?: boolean }[];
}

const MARKER = /(\{\{\w+\}\})/;

export function InsertedTypography({
  children,
  insertedFontWeight,
  insertedColor,
  insertedSize,
  insertedTransform,
  insertedDecoration,
  insertedItems = [],
  withNewLines = false,
  ...outer
}: InsertedTypographyProps) {
  const { t } = useTranslate();
  const source = withNewLines ? children.replaceAll('\\n', '\n') : children;
  return (
    <Typography {...outer}>
      {source.split(MARKER).map((piece, index) => {
        if (index % 2 === 0) return piece;
        const key = piece.slice(2, -2);
        const item = insertedItems.find((inserted) => inserted.key === key);
        const text = t(key as TextKey);
        return (
          <Typography
            key={`${key}${index}`}
            variant="span"
            role={outer.role}
            lineHeight={outer.lineHeight}
            size={insertedSize ?? outer.size}
            color={insertedColor ?? outer.color}
            fontWeight={insertedFontWeight ?? outer.fontWeight}
            transform={insertedTransform}
            decoration={insertedDecoration}
            onPress={item?.onPress}
          >
            {item?.lowercase ? text.toLocaleLowerCase() : text}
          </Typography>
        );
      })}
    </Typography>
  );
}
