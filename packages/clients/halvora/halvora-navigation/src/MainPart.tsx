import type { ReactNode } from 'react';

/** The screen that the user sees, for who reads a page by its parts; phones know no such parts. */
export const MainPart = ({ children }: { children: ReactNode }) => children;
