import { enumOf } from 'core';
import { BY_CHANGE, envelopes, shaper, text } from './shape';

const defaultArticle = {
  id: '',
  /** The article's address on the blog's web site. */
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

export const prepareArticleBlogBFF = shaper(defaultArticle);
export const {
  create: createArticleBlogBFF,
  read: readArticleBlogBFF,
  update: updateArticleBlogBFF,
  list: listArticleBlogBFF,
  remove: removeArticleBlogBFF,
} = envelopes('article', prepareArticleBlogBFF);

export const BlogArticleListReqQueryOrderBy = enumOf(...BY_CHANGE);
