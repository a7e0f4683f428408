import { type ComponentProps, type ReactNode, useEffect, useRef } from 'react';
import { Animated, Easing, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { NATIVE_DRIVER } from '../styles/nativeDriver';
import { Typography } from '../text/Typography';

interface FadeInOutProps {
  children?: ReactNode;
  animationTime?: number;
  repeat?: boolean;
  /** If undefined, the children fade in when they are mounted. Otherwise they fade only when this value changes. */
  visible?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function FadeInOut({ children, animationTime = 1000, repeat = false, visible, style }: FadeInOutProps) {
  const opacity = useRef(new Animated.Value(visible ? 1 : 0)).current;
  const target = visible === false ? 0 : 1;

  useEffect(() => {
    const fadeTo = (toValue: number) =>
      Animated.timing(opacity, {
        toValue,
        duration: animationTime,
        easing: Easing.ease,
        useNativeDriver: NATIVE_DRIVER,
      });
    // `repeat` alternates between the current opacity and the target. If `visible` is true from the start, both are 1,
    // and the children don't pulse. To make them pulse, leave `visible` undefined.
    const begin = (from: number) =>
      (repeat ? Animated.loop(Animated.sequence([fadeTo(target), fadeTo(from)])) : fadeTo(target)).start();
    opacity.stopAnimation(begin);
    return () => opacity.stopAnimation();
  }, [opacity, animationTime, repeat, target]);

  return <Animated.View style={[style, { opacity }]}>{children}</Animated.View>;
}

type FadeInOutTextProps = Pick<FadeInOutProps, 'animationTime' | 'repeat' | 'style'> &
  Omit<ComponentProps<typeof Typography>, 'style'> & { textStyle?: StyleProp<TextStyle> };

export const FadeInOutText = ({ animationTime, repeat, style, textStyle, ...textProps }: FadeInOutTextProps) => (
  <FadeInOut animationTime={animationTime} repeat={repeat} style={style}>
    <Typography {...textProps} style={textStyle} />
  </FadeInOut>
);
