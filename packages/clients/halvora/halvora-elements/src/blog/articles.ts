import { combineReducers } from '@reduxjs/toolkit';
import { App, DAY_S } from 'core';
import { fcdb } from 'database';
import { type BlogArticle, prepareArticleBlogBFF } from 'documents';
import { blogQueryArticlesList } from 'queries';
import { clearHandlers, createEntitySlice, createTableReducer, databaseHandlers, type EntitySlice } from 'store';
import { createDocumentAccessors } from '../data/createDocumentAccessors';

export const blogElementsReducers = combineReducers({
  articles: createTableReducer<EntitySlice<BlogArticle>>(
    createEntitySlice<BlogArticle>(),
    clearHandlers(3 * DAY_S),
    databaseHandlers('ARTICLE'),
  ),
});

interface WithBlog {
  readonly blog: ReturnType<typeof blogElementsReducers>;
}

/** Returns the live list of blog articles. They are public, so the query doesn't depend on the user. */
export const { useDocumentList: useArticlesList } = createDocumentAccessors<BlogArticle, WithBlog>({
  kind: 'article',
  collection: 'articles',
  getDatabase: () => fcdb(App.blog),
  selectSlice: ({ blog }) => blog.articles,
  prepare: prepareArticleBlogBFF,
  buildQuery: (_userId, params) => blogQueryArticlesList(params),
});
