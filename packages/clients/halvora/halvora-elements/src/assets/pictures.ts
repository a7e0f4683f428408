import { createPicture } from 'halvora-components';

// Logos of the other apps of the family.
export const UzelLogo = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f4aa.webp'));
export const VuntoLogo = createPicture(require('@lobehub/fluent-emoji-3d/assets/23f3.webp'));
export const DorfuLogo = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f331.webp'));
export const PellumLogo = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f4a7.webp'));

export const Star = createPicture(require('@lobehub/fluent-emoji-3d/assets/2b50.webp'));
export const Globe = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f310.webp'));
export const Magnifier = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f50d.webp'));
export const Fire = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f525.webp'));
export const Shield = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f6e1-fe0f.webp'));
export const Broom = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f9f9.webp'));
export const Chart = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f4c8.webp'));
export const Bell = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f514.webp'));
export const AlarmClock = createPicture(require('@lobehub/fluent-emoji-3d/assets/23f0.webp'));
export const Disk = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f4be.webp'));
export const Letter = createPicture(require('@lobehub/fluent-emoji-3d/assets/2709-fe0f.webp'));
export const LoveLetter = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f48c.webp'));
export const Snowflake = createPicture(require('@lobehub/fluent-emoji-3d/assets/2744-fe0f.webp'));

// Pictures with which the apps of the family advertise each other.
export const ClockFace = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f552.webp'));
export const Salad = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f957.webp'));
export const Books = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f4da.webp'));

export const Couple = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f46b.webp'));
export const Man = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f468.webp'));
export const Woman = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f469.webp'));
export const Trophy = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f3c6.webp'));
export const Cake = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f382.webp'));
export const Scales = createPicture(require('@lobehub/fluent-emoji-3d/assets/2696-fe0f.webp'));
export const Ruler = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f4cf.webp'));
export const Runner = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f3c3.webp'));
export const Lifter = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f3cb-fe0f.webp'));
export const CalendarLeaf = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f4c5.webp'));
export const Telephone = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f4f1.webp'));
export const Target = createPicture(require('@lobehub/fluent-emoji-3d/assets/1f3af.webp'));
