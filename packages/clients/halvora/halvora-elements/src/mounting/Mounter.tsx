import { useDelay } from 'halvora-components';
import { type ReactNode, useState } from 'react';

interface MounterProps {
  children: ReactNode;
  /** Mounts the children when it first becomes true. They stay mounted when it becomes false again. */
  mount: boolean;
  /** Shown instead of the children for the first `delay` milliseconds. */
  placeholder?: ReactNode;
  delay?: number;
}

/** Mounts expensive children only when they are first needed. */
export function Mounter({ mount, ...content }: MounterProps) {
  const [mounted, setMounted] = useState(mount);
  if (mount && !mounted) setMounted(true);
  return mounted && <Delayed {...content} />;
}

function Delayed({ children, placeholder, delay }: Omit<MounterProps, 'mount'>) {
  return useDelay(delay) || !placeholder ? children : placeholder;
}
