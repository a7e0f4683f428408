import { DAY_S } from 'core';
import { type DrawingProps, useAppUser, useDate } from 'halvora-components';
import type { ComponentType } from 'react';

export interface Avatars {
  AvatarDefault: ComponentType<DrawingProps>;
  /** After a month, and after a quarter of a year. */
  AvatarMonth?: ComponentType<DrawingProps>;
  AvatarQuarterYear?: ComponentType<DrawingProps>;
}

/** For how many whole days the user has been with the app, and an avatar that grows with them. */
export function useAvatar({ AvatarDefault, AvatarMonth, AvatarQuarterYear }: Avatars) {
  const now = useDate().toSeconds();
  const since = Number(useAppUser()?.createdAt) || now;
  const age = Math.max(0, Math.floor((now - since) / DAY_S));
  const Avatar = (age > 90 ? AvatarQuarterYear : age > 30 ? AvatarMonth : undefined) ?? AvatarDefault;
  return { age, Avatar };
}
