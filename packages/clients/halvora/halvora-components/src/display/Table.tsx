import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { makeWebStyles } from '../styles/useStyles';
import { P } from '../text/semantic';
import { Typography } from '../text/Typography';
import { useTheme } from '../theme/AppThemeProvider';

interface TableCell {
  key: string;
  value: ReactNode;
}

interface TableRow {
  key: string;
  value: TableCell[];
}

/** A bordered grid with columns of equal width. Renders nothing without headers or rows. */
export function Table({ headers = [], elements = [] }: { headers?: TableCell[]; elements?: TableRow[] }) {
  const { colors, header } = useTheme().table;
  if (!headers.length || !elements.length) return null;

  const border = { borderWidth: 1, borderColor: colors.border.default };
  const textColor = colors.header.default;
  return (
    <View role="table" style={[styles.table, border]}>
      <View role="row" style={[styles.row, styles.head, border]}>
        {headers.map(({ key, value }) => (
          <View key={key} role="columnheader" style={styles.cell}>
            <Typography
              variant="span"
              size={header.size}
              lineHeight={header.height}
              fontWeight={header.weight}
              color={textColor}
            >
              {value}
            </Typography>
          </View>
        ))}
      </View>
      {elements.map((row) => (
        <View key={row.key} role="row" style={styles.row}>
          {row.value.map(({ key, value }) => (
            <View key={key} role="cell" style={styles.cell}>
              {typeof value === 'string' || typeof value === 'number' ? (
                <P style={[{ color: textColor }, styles.text]}>{value}</P>
              ) : (
                value
              )}
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  table: { width: '100%', borderRadius: 4 },
  row: { flexDirection: 'row' },
  head: { margin: -1, borderTopLeftRadius: 4, borderTopRightRadius: 4 }, // draws the header's border over the table's
  text: makeWebStyles({ textAlign: 'start' }), // otherwise browsers align English text left, even in Arabic tables
  cell: { flex: 1, height: '100%', padding: 8 },
});
