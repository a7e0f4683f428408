import { ERRORS, noop } from 'core';
import {
  Accordion,
  Button,
  CircleProgress,
  Divider,
  FadeInOut,
  Image,
  InfiniteProgress,
  LinearProgress,
  Skeleton,
  SvgIcon,
  SvgNames,
  Table,
  ToastTypes,
  Typography,
  useColors,
  useToasts,
} from 'halvora-components';
import { Description, InfoElement, Loading, LoadingEntity, SettingsIcon, SummaryInfo } from 'halvora-elements';
import { View } from 'react-native';
import { LONG_TEXT, Samples } from '../Samples';

const UNFOLDED = <Typography style={{ paddingBottom: 16 }}>Unfolded</Typography>;

export function Display() {
  const { accents, neutral } = useColors();
  const ground = neutral.n_9.color;
  const calendar = <SvgIcon name={SvgNames.Calendar} height={16} color={neutral.n_4.color} />;
  return (
    <>
      <Samples title="Accordion">
        <Accordion
          elements={[
            {
              title: 'Reminders',
              svgIcon: <SettingsIcon svgName={SvgNames.AlarmClock} />,
              withCaret: true,
              onPress: noop,
            },
            { title: 'Account', desc: 'It unfolds', expand: true, content: UNFOLDED },
            { title: 'Open for good', expand: true, fixedExpand: true, content: UNFOLDED },
            { title: LONG_TEXT, desc: LONG_TEXT, additional: <Typography size="small">EN</Typography> },
          ]}
        />
      </Samples>
      <Samples title="CircleProgress" row>
        <CircleProgress percents={75} color={accents.a_4.default.color} bg={ground} />
        <CircleProgress percents={0} color={accents.a_4.default.color} bg={ground} />
        <CircleProgress percents={50} cut="half" color={accents.a_1.default.color} bg={ground} />
        <CircleProgress percents={60} cut="horseshoe" color={accents.a_3.default.color} bg={ground}>
          <Typography>60 g</Typography>
        </CircleProgress>
        <CircleProgress
          percents={130}
          cut="horseshoe"
          bg={ground}
          gradient={{ start: accents.a_5.default, end: accents.a_3.default }}
        />
      </Samples>
      <Samples title="LinearProgress and InfiniteProgress">
        <LinearProgress percents={40} />
        <LinearProgress percents={150} size="small" lineColor={accents.a_5.default.color} />
        <InfiniteProgress />
      </Samples>
      <Samples title="Loading" row>
        {Object.values(LoadingEntity).map((entity) => (
          <View key={entity} style={{ width: 100 }}>
            <Loading entity={entity} />
          </View>
        ))}
        <Loading size="small" />
      </Samples>
      <Samples title="Skeleton">
        <Skeleton width={180} height={20} radius={6} />
        <Skeleton height={88} radius={16} />
      </Samples>
      <Toasts />
      <Samples title="SummaryInfo">
        <SummaryInfo
          items={[
            { title: 'goal', value: 'Lose weight', background: ground },
            { title: 'days', value: 7, background: ground, levelPercent: 66, icon: calendar },
            { title: 'left out', value: 0 },
            { title: 'a long caption', value: LONG_TEXT, background: ground },
          ]}
        />
      </Samples>
      <Samples title="Description">
        <Description description={LONG_TEXT} link={{ url: 'https://example.com', title: 'In our blog' }} />
        <Description
          description={`${LONG_TEXT}. `.repeat(4)}
          note="Soak the oats overnight"
          tags={['breakfast', 'sweet']}
          utensils={['Pot', 'Spoon']}
        />
      </Samples>
      <Samples title="InfoElement">
        <InfoElement error={ERRORS.NO_CONTENT} onAction={noop} buttonText="Create a meal" />
        <InfoElement error={ERRORS.NOT_FOUND} />
        <InfoElement error={ERRORS.NOT_GRANTED} />
        <InfoElement
          onAction={noop}
          buttonText="Retry"
          onSecondaryAction={noop}
          secondaryButtonText="Close"
          onTertiaryAction={noop}
          tertiaryButtonText="Ask Pibbo"
          tertiaryButtonIcon={SvgNames.Idea}
        />
      </Samples>
      <Samples title="Divider and FadeInOut">
        <Divider type="horizontal" />
        <Divider type="horizontal" power="medium" />
        <Divider type="horizontal" power="easy" />
        <FadeInOut repeat>
          <Typography>It comes and goes</Typography>
        </FadeInOut>
        <FadeInOut repeat visible>
          <Typography>It stays</Typography>
        </FadeInOut>
      </Samples>
      <Samples title="Table">
        <Table
          headers={[
            { key: 'name', value: 'Name' },
            { key: 'weight', value: 'Grams' },
          ]}
          elements={[
            {
              key: 'apple',
              value: [
                { key: 'name', value: 'Apple' },
                { key: 'weight', value: 120 },
              ],
            },
          ]}
        />
      </Samples>
      <Samples title="Image">
        <View style={{ width: 200, height: 100, borderRadius: 16, overflow: 'hidden' }}>
          <Image source={require('@lobehub/fluent-emoji-3d/assets/1f951.webp')} />
        </View>
      </Samples>
    </>
  );
}

function Toasts() {
  const { showToast } = useToasts();
  return (
    <Samples title="Toast" row>
      {Object.entries(ToastTypes).map(([name, type]) => (
        <Button
          key={name}
          size="small"
          role="neutral"
          onPress={() =>
            showToast({ type, title: 'Information updated', message: name === 'error' ? LONG_TEXT : undefined })
          }
        >
          {`Toast, ${name}`}
        </Button>
      ))}
    </Samples>
  );
}
