import { noop } from 'core';
import { FadeInOutText, Tag, Typography } from 'halvora-components';
import { InsertedTypography, SectionHeader } from 'halvora-elements';
import { LONG_TEXT, Samples } from '../Samples';

const VARIANTS = ['h1', 'h2', 'h3', 'h4', 'h5', 'h6', 'p', 'span'] as const;
const WEIGHTS = ['light', 'regular', 'medium', 'bold', 'heavy'] as const;
const ROLES = ['primary', 'secondary', 'tertiary', 'base'] as const;
const SIZES = ['extra_small', 'small', 'default', 'large'] as const;

export const Texts = () => (
  <>
    <Samples title="Typography, variant">
      {VARIANTS.map((variant) => (
        <Typography key={variant} variant={variant} fontWeight="bold">
          {variant} Today
        </Typography>
      ))}
    </Samples>
    <Samples title="Typography, weight, role and size" row>
      {WEIGHTS.map((weight) => (
        <Typography key={weight} fontWeight={weight}>
          {weight} 0123
        </Typography>
      ))}
      {ROLES.map((role) => (
        <Typography key={role} role={role}>
          {role}
        </Typography>
      ))}
      {SIZES.map((size) => (
        <Typography key={size} size={size}>
          {size}
        </Typography>
      ))}
    </Samples>
    <Samples title="Typography, long">
      <Typography numberOfLines={1}>{LONG_TEXT}</Typography>
      <Typography align="center" role="secondary">
        {LONG_TEXT}
      </Typography>
      <Typography align="right" size="small" numberOfLines={2}>
        {`${LONG_TEXT}, ${LONG_TEXT}`}
      </Typography>
    </Samples>
    <Samples title="Typography, dressed" row>
      <Typography role="inverted" style={{ backgroundColor: '#874DFF', paddingHorizontal: 8 }}>
        inverted
      </Typography>
      <Typography decoration="underline" onPress={noop}>
        Terms of use
      </Typography>
      <Typography transform="capitalize" fontStyle="italic" size={18}>
        18 points
      </Typography>
      <Typography withNewLines>{'Two\\nlines'}</Typography>
    </Samples>
    <Samples title="InsertedTypography">
      <InsertedTypography
        role="secondary"
        insertedColor="#8A51FF"
        insertedDecoration="underline"
        insertedItems={[{ key: 'LEARN_MORE', onPress: noop, lowercase: true }]}
      >
        {'Time based on a 70kg weight. {{LEARN_MORE}} in our blog'}
      </InsertedTypography>
    </Samples>
    <Samples title="FadeInOutText">
      <FadeInOutText>It fades in</FadeInOutText>
    </Samples>
    <Samples title="SectionHeader">
      <SectionHeader title="Medium" />
      <SectionHeader title="Large, heavy, at the end" type="large" weight="heavy" align="right" />
      <SectionHeader title={LONG_TEXT} additional={<Tag>New</Tag>} />
    </Samples>
  </>
);
