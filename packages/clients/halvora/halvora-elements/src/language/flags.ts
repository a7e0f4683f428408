import type { LangSet } from 'core';
import { createPicture, type DrawingProps } from 'halvora-components';
import type { ComponentType } from 'react';

const FLAGS: Readonly<Record<LangSet, ComponentType<DrawingProps>>> = {
  ar: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1f8-1f1e6.webp')),
  cs: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1e8-1f1ff.webp')),
  da: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1e9-1f1f0.webp')),
  de: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1e9-1f1ea.webp')),
  el: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1ec-1f1f7.webp')),
  en: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1fa-1f1f8.webp')),
  es: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1ea-1f1f8.webp')),
  fa: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1ee-1f1f7.webp')),
  fi: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1eb-1f1ee.webp')),
  fr: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1eb-1f1f7.webp')),
  he: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1ee-1f1f1.webp')),
  hi: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1ee-1f1f3.webp')),
  hu: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1ed-1f1fa.webp')),
  id: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1ee-1f1e9.webp')),
  it: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1ee-1f1f9.webp')),
  ja: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1ef-1f1f5.webp')),
  ko: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1f0-1f1f7.webp')),
  nl: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1f3-1f1f1.webp')),
  no: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1f3-1f1f4.webp')),
  pl: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1f5-1f1f1.webp')),
  pt: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1f5-1f1f9.webp')),
  ru: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1f7-1f1fa.webp')),
  sv: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1f8-1f1ea.webp')),
  th: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1f9-1f1ed.webp')),
  tr: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1f9-1f1f7.webp')),
  vi: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1fb-1f1f3.webp')),
  zh: createPicture(require('@lobehub/fluent-emoji-3d/assets/1f1e8-1f1f3.webp')),
};

export const getLanguageImage = (lang: LangSet) => FLAGS[lang] ?? FLAGS.zh;
