import { LangSet } from 'core';

// The blog is written in these languages so far.
const BLOG_LANGUAGES: ReadonlySet<LangSet> = new Set([LangSet.en]);

/** The language in which the blog is opened for a user of the app. */
export const getBlogSupportedLang = (lang: LangSet) => (BLOG_LANGUAGES.has(lang) ? lang : LangSet.en);
