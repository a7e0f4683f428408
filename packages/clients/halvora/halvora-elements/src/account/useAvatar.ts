import { DAY_S } from 'core';
import { type DrawingProps, useAppUser, useDate } from 'halvora-components';
import type { ComponentType } from 'react';

export interface Avatars {
  AvatarDefault: ComponentType<DrawingProps>;
  AvatarMonth?: ComponentType<DrawingProps>;
  AvatarQuarterYear?: ComponentType<DrawingProps>;
}

/** Returns the number of full days since the user joined the app, and an avatar that changes with it. */
export function useAvatar({ AvatarDefault, AvatarMonth, AvatarQuarterYear }: Avatars) {
  const now = useDate().toSeconds();
  const since = Number(useAppUser()?.createdAt) || now;
  const age = Math.max(0, Math.floor((now - since) / DAY_S));
  const Avatar = (age > 90 ? AvatarQuarterYear : age > 30 ? AvatarMonth : undefined) ?? AvatarDefault;
  return { age, Avatar };
}
