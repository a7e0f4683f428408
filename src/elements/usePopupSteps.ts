import { useMemo, useState } from 'react';

/** Popups that take turns: the next one comes when the one before has gone. */
export function usePopupSteps<Step extends string>(visible: boolean, steps: readonly [Step, ...Step[]]) {
  const [step, setStep] = useState(steps[0]);
  const [shown, setShown] = useState<Step>();
  const onStatus = useMemo(() => {
    const follow = (name: Step) => (isShown: boolean) =>
      setShown((before) => (isShown ? name : before === name ? undefined : before));
    return Object.fromEntries(steps.map((name) => [name, follow(name)])) as Record<Step, (isShown: boolean) => void>;
  }, [steps]);
  /** What the popup of a step has to be given. */
  const propsOf = (name: Step) => ({
    visible: visible && step === name && (!shown || shown === name),
    onStatus: onStatus[name],
  });
  return { propsOf, setStep };
}
