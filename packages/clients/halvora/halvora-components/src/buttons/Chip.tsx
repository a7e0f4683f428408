import { Button, type ButtonProps } from './Button';

type ChipProps = Pick<
  ButtonProps,
  | 'children'
  | 'aria-label'
  | 'size'
  | 'role'
  | 'type'
  | 'ghost'
  | 'inverted'
  | 'disabled'
  | 'onPress'
  | 'align'
  | 'iconLeft'
  | 'iconRight'
  | 'iconColor'
  | 'fontColor'
  | 'bgColor'
  | 'shadowType'
  | 'shadowElevation'
  | 'style'
  | 'textStyle'
>;

export const Chip = (props: ChipProps) => <Button {...props} chip />;
