import { noop } from 'core';
import {
  AnchorButton,
  Button,
  type ButtonProps,
  Chip,
  ClickableShadow,
  LinkButton,
  Pagination,
  SvgNames,
  Tag,
  Typography,
  useColors,
} from 'halvora-components';
import { useRef, useState } from 'react';
import { ScrollView, View } from 'react-native';
import { LONG_TEXT, Samples } from '../Samples';

const ROLES = ['primary', 'secondary', 'tertiary', 'neutral'] as const;
const SIZES = ['small', 'default', 'medium', 'semi_large', 'large'] as const;
const STATES: Readonly<Record<string, ButtonProps>> = {
  Filled: {},
  Round: { type: 'round' },
  Ghost: { ghost: true },
  Text: { type: 'border_less' },
  Inverted: { inverted: true },
  Disabled: { disabled: true },
  'Ghost, disabled': { ghost: true, disabled: true },
  'Text, disabled': { type: 'border_less', disabled: true },
  Loading: { loading: true },
};

export function Buttons() {
  const surface = useColors().base.b_2.color;
  return (
    <>
      {ROLES.map((role) => (
        <Samples key={role} title={`Button, ${role}`} row>
          {Object.entries(STATES).map(([name, props]) => (
            <Button key={name} role={role} onPress={noop} {...props}>
              {name}
            </Button>
          ))}
        </Samples>
      ))}
      <Samples title="Button and Chip, size" row>
        {SIZES.map((size) => (
          <Button key={size} size={size} iconLeft={SvgNames.Plus} onPress={noop}>
            {size}
          </Button>
        ))}
        {SIZES.map((size) => (
          <Button key={size} size={size} iconLeft={SvgNames.Plus} aria-label={`Add, ${size}`} onPress={noop} />
        ))}
        {SIZES.map((size) => (
          <Chip key={size} size={size} onPress={noop}>
            {size}
          </Chip>
        ))}
      </Samples>
      <Samples title="Button, full">
        <Button full size="large" onPress={noop}>
          Confirm
        </Button>
        <Button iconLeft={SvgNames.Plus} iconRight={SvgNames.CaretRight} onPress={noop}>
          {LONG_TEXT}
        </Button>
        <Button full gradientStartColor="#895AF7" gradientStopColor="#691FFF" onPress={noop}>
          {LONG_TEXT}
        </Button>
      </Samples>
      <Samples title="LinkButton" row>
        <LinkButton iconRight={SvgNames.CaretRight} onPress={noop}>
          Custom portion
        </LinkButton>
        <LinkButton role="neutral" size="small" underline onPress={noop}>
          Neutral
        </LinkButton>
        <LinkButton role="tertiary" size="large" onPress={noop}>
          Tertiary
        </LinkButton>
        <LinkButton disabled onPress={noop}>
          Disabled
        </LinkButton>
        <LinkButton iconLeft={SvgNames.InfoCircle} onPress={noop}>
          {LONG_TEXT}
        </LinkButton>
      </Samples>
      <Samples title="Tag" row>
        <Tag>Solid</Tag>
        <Tag type="inverted">Inverted</Tag>
        <Tag type="outlined" onPress={noop}>
          Outlined
        </Tag>
        <Tag>{LONG_TEXT}</Tag>
      </Samples>
      <Samples title="ClickableShadow">
        <ClickableShadow radius={16} style={{ padding: 16, backgroundColor: surface }} onPress={noop}>
          <Typography>{LONG_TEXT}</Typography>
        </ClickableShadow>
      </Samples>
      <Samples title="Pagination">
        <Pages pages={10} start={1} />
        <Pages pages={2000} start={999} />
      </Samples>
      <Anchors />
    </>
  );
}

function Pages({ pages, start }: { pages: number; start: number }) {
  const [page, setPage] = useState(start);
  return (
    <Pagination
      pages={pages}
      count={pages * 20}
      limit={20}
      currentPage={page}
      onPaginate={(offset) => setPage(offset / 20 + 1)}
    />
  );
}

function Anchors() {
  const scroll = useRef<ScrollView>(null);
  return (
    <Samples title="AnchorButton">
      <View style={{ height: 120 }}>
        <ScrollView ref={scroll}>
          <Typography>{`${LONG_TEXT}. `.repeat(8)}</Typography>
        </ScrollView>
        <AnchorButton scrollRef={scroll} />
        <AnchorButton scrollRef={scroll} direction="bottom" type="small" withOffsets={false} />
      </View>
    </Samples>
  );
}
