import { LangSet } from 'core';

const BLOG_LANGUAGES: ReadonlySet<LangSet> = new Set([LangSet.en]);

export const getBlogSupportedLang = (lang: LangSet) => (BLOG_LANGUAGES.has(lang) ? lang : LangSet.en);
