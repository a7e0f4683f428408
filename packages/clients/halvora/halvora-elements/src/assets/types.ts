export type { DrawingProps } from 'halvora-components';
