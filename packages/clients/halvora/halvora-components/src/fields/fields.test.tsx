import { act, fireEvent, render, screen } from '@testing-library/react-native';
import * as Localization from 'expo-localization';
import { base64ToFormData, Dropdown, FilePicker, Input, InputTypes, ToastProvider } from 'halvora-components';
import { useState } from 'react';
import { Platform } from 'react-native';

jest.mock('expo-localization', () => ({
  ...jest.requireActual('expo-localization'),
  getLocales: jest.fn(() => [{ languageTag: 'en-US', decimalSeparator: '.' }]),
}));
jest.mock('@react-native-picker/picker', () => ({
  Picker: Object.assign(jest.requireActual('react-native').View, { Item: () => null }),
}));
jest.mock('expo-image-picker', () => ({ launchImageLibraryAsync: jest.fn() }));

afterEach(() => jest.restoreAllMocks());

describe('a text field', () => {
  const edit = (type: InputTypes, text: string) => {
    const onChange = jest.fn();
    render(<Input label="Field" type={type as never} onChange={onChange} />);
    fireEvent.changeText(screen.getByLabelText('Field'), text);
    return [screen.getByLabelText('Field').props.value, onChange.mock.lastCall[0]];
  };

  it.each([
    [InputTypes.Number, '12a3', '123', 123],
    [InputTypes.Number, 'a', '', undefined],
    [InputTypes.Decimal, '1,5', '15', 15],
    [InputTypes.Decimal, '0', '0', 0],
    [InputTypes.Decimal, '05', '5', 5],
    [InputTypes.Decimal, '0.5', '0.5', 0.5],
    [InputTypes.Decimal, '1..5', '1.5', 1.5],
    [InputTypes.Decimal, '۷۲٫٥', '72.5', 72.5],
    [InputTypes.Decimal, '७२.५', '72.5', 72.5],
    [InputTypes.Decimal, '๗２.5', '72.5', 72.5],
    [InputTypes.Decimal, '７２．５', '72.5', 72.5],
    [InputTypes.Decimal, '1.234,5', '1234.5', 1234.5],
    [InputTypes.Decimal, '0.125,', '0.125', 0.125],
    [InputTypes.Text, ' a ', ' a ', ' a '],
    [InputTypes.Email, 'a@b.cz ', 'a@b.cz', 'a@b.cz'],
  ])('of type "%s" turns "%s" into "%s"', (type, text, shown, value) => {
    expect(edit(type, text)).toEqual([shown, value]);
  });

  it.each([
    [',', '17,5', '17.5', 17.5],
    [',', '1.234,5 g', '1234.5', 1234.5],
    [',', '1,234,567.8', '1234567.8', 1234567.8],
    ['٫', '٧٢,٥', '72.5', 72.5],
    ['٫', '٧٢،٥', '72.5', 72.5],
  ])('accepts a decimal comma in regions that write "%s", as in "%s"', (decimalSeparator, text, shown, value) => {
    jest.mocked(Localization.getLocales).mockReturnValue([{ decimalSeparator }] as never);
    expect(edit(InputTypes.Decimal, text)).toEqual([shown, value]);
    jest.mocked(Localization.getLocales).mockReturnValue([{ decimalSeparator: '.' }] as never);
  });

  it('keeps the typed text while the parent stores the same value, and shows a new value from the parent', () => {
    let setWeight: (value?: number) => void = () => undefined;
    function Owner() {
      const [weight, set] = useState<number | undefined>(1);
      setWeight = set;
      return <Input label="Weight" type={InputTypes.Decimal} value={weight} onChange={(value) => set(value)} />;
    }
    render(<Owner />);
    const shown = () => screen.getByLabelText('Weight').props.value;
    for (const text of ['1.', '1.0', '1.05']) {
      fireEvent.changeText(screen.getByLabelText('Weight'), text);
      expect(shown()).toBe(text);
    }
    act(() => setWeight(7));
    expect(shown()).toBe('7');
    act(() => setWeight(undefined));
    expect(shown()).toBe('');
  });
});

describe('a dropdown', () => {
  const options = [
    { label: 'Twelve', value: '12' },
    { label: 'A dozen', value: '12a' },
  ];
  const onChange = jest.fn();
  const turn = (index: number) => {
    const picker = screen.getByLabelText('Count');
    fireEvent(picker, 'onValueChange', index, index);
  };
  beforeEach(() => onChange.mockClear());

  it('reports a choice immediately on Android, and a numeric string as a number', () => {
    jest.replaceProperty(Platform, 'OS', 'android');
    render(<Dropdown label="Count" values={options} onChange={onChange} />);
    for (const index of [1, 2, 0]) turn(index);
    expect(onChange.mock.calls).toEqual([[12], ['12a'], [undefined]]);
  });

  it('reports a choice on iOS only when it is confirmed', () => {
    render(<Dropdown label="Count" values={options} onChange={onChange} />);
    const open = () => fireEvent.press(screen.getByRole('button', { name: /Count/ }));
    open();
    turn(1);
    fireEvent.press(screen.getByRole('button', { name: 'Cancel' }));
    expect(onChange).not.toHaveBeenCalled();
    screen.getByRole('button', { name: 'Count, Select value' });
    open();
    turn(1);
    fireEvent.press(screen.getByRole('button', { name: 'Confirm' }));
    expect(onChange).toHaveBeenCalledWith(12);
    screen.getByRole('button', { name: 'Count, Twelve' });
  });
});

it('reports a chosen image, nothing without a choice, and shows a message if the image cannot be read', async () => {
  const { launchImageLibraryAsync } = jest.requireMock('expo-image-picker');
  const onChange = jest.fn();
  render(
    <ToastProvider>
      <FilePicker onChange={onChange} />
    </ToastProvider>,
  );
  const pick = () => act(async () => fireEvent.press(screen.getByRole('button', { name: 'Upload new image' })));
  launchImageLibraryAsync.mockResolvedValueOnce({ canceled: true, assets: null });
  await pick();
  const failure = new Error('Failed to read the picked image');
  launchImageLibraryAsync.mockRejectedValueOnce(failure);
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  await pick();
  screen.getByText('Some error happened');
  expect(warn.mock.calls).toEqual([[failure]]);
  expect(onChange).not.toHaveBeenCalled();
  launchImageLibraryAsync.mockResolvedValueOnce({ assets: [{ uri: 'file:///a.jpg' }] });
  await pick();
  expect(onChange).toHaveBeenCalledWith('file:///a.jpg');
});

it('uploads an image from a phone under the name of its form field', () => {
  const append = jest.spyOn(FormData.prototype, 'append');
  base64ToFormData('file:///cache/7C1D.png', 'file');
  const part = { name: 'file.jpeg', type: 'image/jpeg', bytes: expect.any(Function) };
  expect(append.mock.calls).toEqual([['file', part]]);
});

it('uploads the bytes of a chosen image in browsers', async () => {
  jest.replaceProperty(Platform, 'OS', 'web');
  const file = base64ToFormData(btoa('\xff\x00a'), 'file').get('file') as unknown as File;
  expect([file.name, file.type]).toEqual(['file.jpeg', 'image/jpeg']);
  expect([...new Uint8Array(await file.arrayBuffer())]).toEqual([255, 0, 97]);
});
