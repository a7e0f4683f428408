import { useDelay } from 'halvora-components';
import { type ReactNode, useState } from 'react';

interface MounterProps {
  children: ReactNode;
  /** Builds the children the first time it holds; from then on they stay. */
  mount: boolean;
  /** Stands in the children's place for the first `delay` milliseconds. */
  placeholder?: ReactNode;
  delay?: number;
}

/** Puts off what is costly to build until it is needed. */
export function Mounter({ mount, ...content }: MounterProps) {
  const [mounted, setMounted] = useState(mount);
  if (mount && !mounted) setMounted(true);
  return mounted && <Delayed {...content} />;
}

function Delayed({ children, placeholder, delay }: Omit<MounterProps, 'mount'>) {
  return useDelay(delay) || !placeholder ? children : placeholder;
}
