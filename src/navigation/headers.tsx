import { getFocusedRouteNameFromRoute, NavigationRouteContext } from '@react-navigation/native';
import { type EnumOf, enumOf } from 'core';
import {
  Button,
  createIcon,
  DateFormat,
  DateInterval,
  type IconSource,
  LinkButton,
  SIDE_PADDING,
  SvgNames,
  useAppUser,
  useColorScheme,
  useColors,
  useDate,
  useDateFormat,
  useDelay,
} from 'halvora-components';
import {
  EMITTER_ADD_REMINDER,
  EMITTER_ASSISTANT_OPEN_HISTORY,
  EMITTER_ASSISTANT_OPEN_LEARN,
  Search,
  useEventEmitters,
} from 'halvora-elements';
import { type TextKey, useTranslate } from 'halvora-localization';
import { AdmobTips } from 'halvora-monetization';
import { Header, type HeaderProps, type NavigationOptions, SearchContext } from 'halvora-navigation';
import { useFocused } from 'hooks';
import { GraduationCap } from 'phosphor-react-native/src/icons/GraduationCap';
import { useContext, useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import {
  EMITTER_ELEMENT_ADDS,
  EMITTER_ELEMENT_CREATE,
  EMITTER_ELEMENT_DELETE,
  EMITTER_ELEMENT_EDIT,
  EMITTER_TODAY_SCHEDULE,
} from '../data/common/vocabulary';

/** The headers that differ from the default one, which has a title and a back button. */
export const ScreenHeadersList = enumOf(
  'tracker',
  'assistant',
  'discover',
  'profile',
  'reminders',
  'list',
  'element',
  'edit',
  'ingredients',
);
export type ScreenHeadersList = EnumOf<typeof ScreenHeadersList>;

interface EventButtonProps {
  event: string;
  label: TextKey;
  icon: IconSource;
  iconSize?: number;
  accent?: boolean;
}

/** Emits an event to the header's screen. If the screen doesn't listen yet, the event waits until it does. */
function EventButton({ event, label, icon, iconSize = 24, accent = false }: EventButtonProps) {
  const { t } = useTranslate();
  const { onEvent, listeners } = useEventEmitters(event);
  const [isPending, setPending] = useState(false);
  useEffect(() => {
    if (!isPending || !listeners) return;
    setPending(false);
    onEvent();
  }, [isPending, listeners, onEvent]);
  const { actions, neutral } = useColors();
  return (
    <Button
      type="border_less"
      inverted
      aria-label={t(label)}
      iconLeft={icon}
      iconSize={iconSize}
      iconColor={accent ? actions.primary.default.color : neutral.n_4.color}
      onPress={() => (listeners ? onEvent() : setPending(true))}
    />
  );
}

const plus = (event: string, label: TextKey = 'ADD') => (
  <EventButton event={event} label={label} icon={SvgNames.Plus} iconSize={20} accent />
);

function ScheduleButton() {
  const { onEvent } = useEventEmitters(EMITTER_TODAY_SCHEDULE);
  const color = useColors().actions.primary.default.color;
  const format = useDateFormat();
  const today = useDate(DateInterval.hour);
  return (
    <LinkButton
      role="neutral"
      iconLeft={SvgNames.Calendar}
      iconColor={color}
      iconSize={24}
      onPress={() => onEvent()}
      style={{ paddingStart: SIDE_PADDING, height: 44 }}
    >
      {format(today, DateFormat.DAY_2_DIGIT_MONTH_SHORT)}
    </LinkButton>
  );
}

const TIPS_DELAY_MS = 2000;

/** Renders the button with a delay, so that it doesn't slow down the start of the app. */
function TipsButton() {
  const { isDarkMode } = useColorScheme();
  return useDelay(TIPS_DELAY_MS) && <AdmobTips theme={isDarkMode ? 'white' : 'grayRed'} />;
}

const LearnIcon = createIcon(GraduationCap);

/** Shown only while the header's screen listens for the event, since not every element can be removed. */
function TrashButton() {
  const { listeners } = useEventEmitters(EMITTER_ELEMENT_DELETE);
  return listeners > 0 && <EventButton event={EMITTER_ELEMENT_DELETE} label="REMOVE" icon={SvgNames.Trash} />;
}

const AddReminderButton = () => useAppUser()?.settings.notifications.enabled && plus(EMITTER_ADD_REMINDER);

/**
 * A search box for all tabs below the header. It keeps a separate text for each tab, and passes it to the tab's list as
 * soon as the list has registered a callback.
 */
function HeaderSearch() {
  const { callback } = useContext(SearchContext);
  const isFocused = useFocused();
  const route = useContext(NavigationRouteContext);
  const tab = (route && getFocusedRouteNameFromRoute(route)) ?? '';
  const [texts, setTexts] = useState<Readonly<Record<string, string>>>({});
  const text = texts[tab] ?? '';
  const [reportedTexts] = useState(() => new Map<unknown, string>());
  const report = useEffectEvent(() => {
    if (!isFocused || (reportedTexts.get(callback) ?? '') === text) return;
    reportedTexts.set(callback, text);
    callback(text);
  });
  useEffect(() => report(), [callback, texts]);
  return (
    <View style={{ paddingHorizontal: SIDE_PADDING, paddingTop: 2, paddingBottom: 12 }}>
      <Search size="default" value={text} onChange={(typed) => setTexts({ ...texts, [tab]: typed })} />
    </View>
  );
}

const HEADERS: Readonly<Record<ScreenHeadersList, Partial<HeaderProps>>> = {
  tracker: { leftContent: <ScheduleButton />, rightContent: <TipsButton />, noBack: true, withoutShadow: true },
  assistant: {
    leftContent: <EventButton event={EMITTER_ASSISTANT_OPEN_HISTORY} label="HISTORY" icon={SvgNames.History} />,
    rightContent: <EventButton event={EMITTER_ASSISTANT_OPEN_LEARN} label="LEARN" icon={LearnIcon} accent />,
  },
  discover: { noBack: true, rightContent: plus(EMITTER_ELEMENT_CREATE, 'CREATE'), children: <HeaderSearch /> },
  profile: { noBack: true },
  reminders: { rightContent: <AddReminderButton /> },
  list: { rightContent: plus(EMITTER_ELEMENT_CREATE, 'CREATE'), children: <HeaderSearch /> },
  element: { rightContent: <EventButton event={EMITTER_ELEMENT_EDIT} label="EDIT" icon={SvgNames.Edit} /> },
  edit: { rightContent: <TrashButton /> },
  ingredients: { rightContent: plus(EMITTER_ELEMENT_ADDS) },
};

type ScreenProps = Pick<HeaderProps, 'options'>;

export const getHeader =
  (kind?: ScreenHeadersList) =>
  ({ options }: ScreenProps) => <Header {...(kind && HEADERS[kind])} options={options} />;

export const withHeader = (title: string, kind?: ScreenHeadersList): NavigationOptions => ({
  headerShown: true,
  title,
  header: getHeader(kind),
});
