export interface DrawingProps {
  readonly width: number;
  readonly height: number;
}
