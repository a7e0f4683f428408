import { useTranslate } from 'halvora-localization';
import type { ComponentType, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, type ButtonProps } from '../buttons/Button';
import { SvgNames } from '../icons/table';
import { useScreenSizes } from '../styles/dimensions';
import { useRightToLeft } from '../styles/direction';
import { Shadow, ShadowElevation } from '../styles/Shadow';
import { Typography } from '../text/Typography';
import { useColors } from '../theme/AppThemeProvider';

const CORNERS = 10;

interface PaginationProps {
  pages: number;
  /** The total number of items. If it is 0, nothing is rendered. */
  count: number;
  /** Starts at 1. */
  currentPage: number;
  /** The number of items per page. */
  limit: number;
  onPaginate?: (offset: number) => void;
  LinkComponent?: ComponentType<{ to: string; children: ReactNode }>;
  /** Returns the link to the page at an offset. */
  prepareOffset?: (offset: number) => string;
}

/**
 * Returns the first and the last page number to show around the current one. Phones show fewer, and have even less room
 * for numbers above 999.
 */
function getWindow(current: number, pages: number, mobile: boolean) {
  const ahead = mobile ? Number(current <= 999) : 2;
  return { first: Math.max(current - (mobile ? 1 : 2), 1), last: Math.min(current + ahead, pages) };
}

const Plain = ({ children }: { children: ReactNode }) => children;

const toQuery = (offset: number) => `?offset=${offset}`;

export function Pagination({
  pages,
  count,
  currentPage,
  limit,
  onPaginate,
  LinkComponent = Plain,
  prepareOffset = toQuery,
}: PaginationProps) {
  const { t } = useTranslate();
  const { base, neutral } = useColors();
  const { mobile } = useScreenSizes();
  // Right-to-left layouts mirror the row, but not its caret icons, which would point the wrong way. Undo the mirroring.
  const row = [styles.row, useRightToLeft() && styles.reversed];
  if (count <= 0 || pages <= 1) return null;

  const { first, last } = getWindow(currentPage, pages, mobile);
  const numbers = Array.from({ length: last - first + 1 }, (_, index) => first + index);
  const surface = base.b_2.color;
  const textColor = neutral.n_3.color;

  const link = (page: number, button: ButtonProps) => {
    const offset = (page - 1) * limit;
    return (
      <LinkComponent key={page} to={prepareOffset(offset)}>
        <Button
          size="small"
          inverted
          radius={CORNERS}
          bgColor={surface}
          fontColor={textColor}
          onPress={onPaginate && (() => onPaginate(offset))}
          {...button}
        />
      </LinkComponent>
    );
  };
  const number = (page: number) =>
    link(page, {
      children: page,
      selected: page === currentPage,
      shadowElevation: ShadowElevation.NO_ELEVATION,
      style: styles.number,
      ...(page === currentPage && { inverted: false, ghost: true, bgColor: undefined }),
    });
  const arrow = (page: number, icon: SvgNames, label: string) =>
    link(page, {
      'aria-label': label,
      iconLeft: icon,
      iconSize: 'min',
      disabled: page < 1 || page > pages,
      shadowElevation: ShadowElevation.ELEVATION_1,
      style: styles.arrow,
    });
  const ellipsis = (
    <Typography size="small" color={textColor}>
      …
    </Typography>
  );

  return (
    <View style={row}>
      {currentPage > 1 && arrow(currentPage - 1, SvgNames.CaretLeft, t('BACK'))}
      <Shadow style={[row, styles.stack, { backgroundColor: surface }]}>
        {first > 1 && number(1)}
        {first > 2 && ellipsis}
        {numbers.map(number)}
        {last < pages - 1 && ellipsis}
        {last < pages && number(pages)}
      </Shadow>
      {currentPage !== pages && arrow(currentPage + 1, SvgNames.CaretRight, t('NEXT'))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  reversed: { flexDirection: 'row-reverse' },
  stack: { gap: 4, borderRadius: CORNERS },
  number: { minWidth: 36, paddingHorizontal: 4 },
  arrow: { width: 32, height: 32, paddingHorizontal: 0, paddingVertical: 0 },
});
