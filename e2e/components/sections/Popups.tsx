import { Button, InputTypes, SvgNames, ToastTypes, usePopupToasts } from 'halvora-components';
import {
  ActionsPopup,
  ConfirmLeavePopup,
  ConfirmPopup,
  ConfirmRemovePopup,
  InfoPopup,
  InputPopup,
  type InputPopupItem,
  PibboCooking,
  PibboThinking,
  Popup,
  RadioSelect,
  usePopupControls,
} from 'halvora-elements';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { LONG_TEXT, Samples } from '../Samples';

function Opener({ name, children }: { name: string; children: (visible: boolean, close: () => void) => ReactNode }) {
  const { visible, onOpen, onClose } = usePopupControls();
  return (
    <>
      <Button role="neutral" onPress={onOpen}>
        {name}
      </Button>
      {children(visible, onClose)}
    </>
  );
}

const question = { Image: PibboThinking, title: 'Are you sure?', message: LONG_TEXT };

const INFO = [
  { title: 'What is a portion?', message: LONG_TEXT },
  { title: 'Can I change it?', message: 'Yes, whenever you like.' },
];

const FIELDS: readonly InputPopupItem[] = [
  { name: 'name', type: 'input', props: { name: 'name', label: 'Name', required: true } },
  {
    name: 'weight',
    type: 'input',
    props: { name: 'weight', label: 'Weight, g', type: InputTypes.Decimal, required: true },
  },
];

export const Popups = () => (
  <>
    <Samples title="Popups" row>
      <Opener name="ConfirmPopup">
        {(visible, close) => <ConfirmPopup {...question} visible={visible} onConfirm={close} onCancel={close} />}
      </Opener>
      <Opener name="ConfirmPopup, loading">
        {(visible, close) => (
          <ConfirmPopup {...question} visible={visible} loading onConfirm={close} onCancel={close} />
        )}
      </Opener>
      <Choice />
      <Opener name="ConfirmLeavePopup">
        {(visible, close) => <ConfirmLeavePopup visible={visible} onConfirm={close} onCancel={close} />}
      </Opener>
      <Opener name="ActionsPopup">
        {(visible, close) => (
          <ActionsPopup
            visible={visible}
            title="Edit meal"
            onCancel={close}
            actions={[
              { alias: 'text', label: 'Edit description', icon: SvgNames.Edit, onAction: close },
              { alias: 'long', label: LONG_TEXT, icon: SvgNames.Trash, onAction: close },
            ]}
          />
        )}
      </Opener>
      <Opener name="InfoPopup">
        {(visible, close) => (
          <InfoPopup
            visible={visible}
            Image={PibboCooking}
            info={INFO}
            withCloseButton
            actionText="Learn more"
            onAction={close}
            onClose={close}
          />
        )}
      </Opener>
      <Portion />
      <PopupSequence />
    </Samples>
    <Samples title="RadioSelect">
      <RadioSelect alias="a" title="Easy" selected />
      <RadioSelect alias="b" title="Easy" description={LONG_TEXT} icon={SvgNames.Leaf} subIcon={SvgNames.Clock} />
      <RadioSelect alias="c" title={LONG_TEXT} selected multiple icon={SvgNames.Leaf} />
      <RadioSelect alias="d" description={LONG_TEXT} />
    </Samples>
  </>
);

function Choice() {
  const [choice, setChoice] = useState('freeze');
  const options = [
    { alias: 'freeze', title: 'Freeze account', description: 'It can be restored later', icon: SvgNames.SnowFlake },
    { alias: 'remove', title: 'Permanently remove', description: 'It is impossible to revert', icon: SvgNames.Trash },
  ];
  return (
    <Opener name="ConfirmRemovePopup">
      {(visible, close) => (
        <ConfirmRemovePopup
          visible={visible}
          onConfirm={close}
          onCancel={close}
          onSelectChange={setChoice}
          options={options.map((option) => ({ ...option, selected: option.alias === choice }))}
        />
      )}
    </Opener>
  );
}

function Portion() {
  const { popupToastRef, showPopupToast } = usePopupToasts();
  return (
    <Opener name="InputPopup">
      {(visible, close) => (
        <InputPopup
          visible={visible}
          popupToastRef={popupToastRef}
          title="Custom portion"
          message="How much do you take?"
          inputs={FIELDS}
          onConfirm={() => showPopupToast({ type: ToastTypes.error, title: 'Some error happened' })}
          onCancel={close}
        />
      )}
    </Opener>
  );
}

function PopupSequence() {
  const [step, setStep] = useState<'first' | 'second'>();
  const close = () => setStep(undefined);
  return (
    <>
      <Button role="neutral" onPress={() => setStep('first')}>
        Two popups
      </Button>
      <Popup visible={step === 'first'} onClose={close}>
        <View style={{ padding: 48 }}>
          <Button onPress={() => setStep('second')}>Open the second</Button>
        </View>
      </Popup>
      <Popup visible={step === 'second'} onClose={() => setStep('first')}>
        <View style={{ padding: 48 }}>
          <Button onPress={close}>Finish</Button>
        </View>
      </Popup>
    </>
  );
}
