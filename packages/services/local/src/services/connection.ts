import { App, AppError, ERRORS, waait } from 'core';
import {
  type ConnectionChat,
  type ConnectionChatMessage,
  type ConnectionPost,
  createChatConnectionBFF,
  listPostConnectionBFF,
  readChatConnectionBFF,
  readPostConnectionBFF,
} from 'documents';
import type { Store } from '../documents/store.js';
import type { Call, Route } from '../http/routes.js';
import { createId, now } from '../signIn/tokens.js';
import { getProject } from './projects.js';

const CHATS = `${getProject(App.connection)}/chats`;

/** The assistant gives the first answer whose pattern matches the question. The last pattern matches every question. */
const ANSWERS: readonly (readonly [RegExp, string])[] = [
  [/protein/i, 'Good sources of protein are eggs, lentils, chickpeas, fish and lean meat. Aim for some at each meal.'],
  [/water|drink/i, 'Most people do well with six to eight glasses a day, and more when it is hot or you train.'],
  [
    /breakfast/i,
    'Try porridge with berries, or a spinach omelette with a slice of bread. Both keep you full until lunch.',
  ],
  [
    /sugar|sweet/i,
    'Drink water or tea in place of soft drinks, and let fruit be your dessert. Most hidden sugar is in sauces and cereals.',
  ],
  [/fruit|vegetable/i, 'Five handfuls a day: three of vegetables and two of fruit, in as many colours as you like.'],
  [/fats?\b/i, 'Olive oil, nuts, avocado and oily fish. About a third of your calories may come from fat.'],
  [
    /budget|cheap/i,
    'Lentils, beans, oats, eggs and vegetables of the season cost little. Cook twice as much, and keep half for tomorrow.',
  ],
  [/weight|slim/i, 'A small deficit works best: about 300 to 500 calories a day below what you need.'],
  [
    /.*/,
    'Eat plenty of vegetables, choose whole grains, and keep sweets for special moments. What would you like to know more about?',
  ],
];

type StoredChat = ConnectionChat & { userId: string };

/** Makes the assistant reach its weekly limit, fail, leave out its answer or respond slowly, to test the app. */
export type AssistantMode = 'limit' | 'error' | 'none' | 'slow';
const SLOW_MS = 8000;

export function createConnectionRoutes(
  store: Store,
  posts: readonly ConnectionPost[],
  mode?: AssistantMode,
): readonly Route[] {
  const find = ({ params, userId }: Call) => {
    const chat = store.get(CHATS, params.chatId as string)?.data as StoredChat | undefined;
    if (!chat) throw new AppError(ERRORS.NOT_FOUND);
    if (chat.userId !== userId) throw new AppError(ERRORS.NOT_GRANTED);
    return chat;
  };

  async function answer(call: Call, getChat: (call: Call) => StoredChat) {
    if (mode === 'slow') await waait(SLOW_MS);
    if (mode === 'limit') throw new AppError(ERRORS.LIMIT_REACHED);
    if (mode === 'error') throw new AppError(ERRORS.SOME_ERROR);
    const chat = getChat(call);
    const { body } = call;
    const question = String(body.text ?? '').trim();
    if (!question) throw new AppError(ERRORS.WRONG_DATA);
    const createMessage = (role: ConnectionChatMessage['role'], text: string) => ({
      id: createId(15),
      role,
      text,
      timestamp: now(),
    });
    const text = ANSWERS.find(([word]) => word.test(question))?.[1] ?? '';
    const answered = {
      ...chat,
      messages: [createMessage('assistant', text), createMessage('user', question), ...chat.messages],
    };
    store.commit([CHATS, chat.id, answered]);
    const { userId: _, ...shown } = answered;
    return createChatConnectionBFF(chat.id, createId(15), true, mode === 'none' ? null : shown);
  }

  return [
    {
      method: 'POST',
      path: 'api/chats',
      handle: (call) => answer(call, ({ userId }) => ({ id: createId(15), userId, messages: [] })),
    },
    { method: 'PUT', path: 'api/chats/:chatId', handle: (call) => answer(call, find) },
    {
      method: 'GET',
      path: 'api/chats/:chatId',
      handle: (call) => {
        const { userId: _, ...chat } = find(call);
        return readChatConnectionBFF(chat);
      },
    },
    {
      method: 'GET',
      path: 'api/posts',
      isPublic: true,
      handle: ({ query }) => {
        const apps = query.getAll('apps');
        const age = Number(query.get('availableAfter') ?? Number.POSITIVE_INFINITY);
        const order = (query.get('orderBy') ?? 'createdAt') as 'createdAt' | 'updatedAt' | 'availableAfter';
        const sign = query.get('orderByDirection') === 'asc' ? 1 : -1;
        const found = posts.filter(
          ({ app, availableAfter }) => (!apps.length || apps.includes(app)) && availableAfter <= age,
        );
        found.sort((a, b) => sign * (a[order] - b[order]));
        return listPostConnectionBFF(found.slice(0, Number(query.get('limit')) || undefined));
      },
    },
    {
      method: 'GET',
      path: 'api/posts/:postId',
      isPublic: true,
      handle: ({ params }) => {
        const post = posts.find(({ id }) => id === params.postId);
        if (!post) throw new AppError(ERRORS.NOT_FOUND);
        return readPostConnectionBFF(post);
      },
    },
  ];
}
