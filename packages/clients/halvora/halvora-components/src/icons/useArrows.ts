import { useRightToLeft } from '../styles/direction';
import { SvgNames } from './table';

const TO_RIGHT = {
  arrow: SvgNames.ArrowRight,
  arrowBack: SvgNames.ArrowLeft,
  caret: SvgNames.CaretRight,
  caretBack: SvgNames.CaretLeft,
};
const TO_LEFT: Record<keyof typeof TO_RIGHT, SvgNames> = {
  arrow: SvgNames.ArrowLeft,
  arrowBack: SvgNames.ArrowRight,
  caret: SvgNames.CaretLeft,
  caretBack: SvgNames.CaretRight,
};

/** Returns the "forward" and "back" icons, mirrored in right-to-left languages. */
export const useArrows = () => (useRightToLeft() ? TO_LEFT : TO_RIGHT);
