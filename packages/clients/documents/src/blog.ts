import { enumOf } from 'core';
import { COMMON_SORT_FIELDS, createNormalizer, envelopes, text } from './shape';

const defaultArticle = {
  id: '',
  /** The article's path on the website of the blog. */
  slug: '',
  createdAt: 0,
  updatedAt: 0,
  headImageUrl: '',
  imageUrls: [] as string[],
  public: false,
  previewImageUrl: '',
  langs: { content: text, description: text, name: text, source: text, tags: text },
};
export type BlogArticle = typeof defaultArticle;

export const prepareArticleBlogBFF = createNormalizer(defaultArticle);
export const {
  create: createArticleBlogBFF,
  read: readArticleBlogBFF,
  update: updateArticleBlogBFF,
  list: listArticleBlogBFF,
  remove: removeArticleBlogBFF,
} = envelopes('article', prepareArticleBlogBFF);

export const BlogArticleListReqQueryOrderBy = enumOf(...COMMON_SORT_FIELDS);
