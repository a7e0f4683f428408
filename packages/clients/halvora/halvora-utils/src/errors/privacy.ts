import type { Breadcrumb, ErrorEvent } from '@sentry/browser';

const toOrigin = (address: string) => /^https?:\/\/[^/?#]+/.exec(address)?.[0];

/** Removes ids, paths, labels and messages from a breadcrumb, because they reveal what the user eats. */
function cleanBreadcrumb({ timestamp, type, category, level, data }: Breadcrumb): Breadcrumb {
  const { method, url, status_code } = data ?? {};
  return {
    timestamp,
    type,
    category,
    level,
    ...(url && { data: { method, url: toOrigin(String(url)), status_code } }),
  };
}

/**
 * Removes everything from an error report that reveals what the user eats. Cleans the breadcrumbs here too, because the
 * native Sentry SDKs add some that never pass through `beforeBreadcrumb`. After an error in a DOM listener, `extra`
 * contains the event, with the label of the button that was pressed.
 */
function cleanEvent({ transaction: _, extra: __, request, breadcrumbs, ...event }: ErrorEvent): ErrorEvent {
  const browser = request?.headers?.['User-Agent'];
  return {
    ...event,
    breadcrumbs: breadcrumbs?.map(cleanBreadcrumb),
    ...(browser && { request: { headers: { 'User-Agent': browser } } }),
  };
}

export const privacy = { beforeBreadcrumb: cleanBreadcrumb, beforeSend: cleanEvent };
