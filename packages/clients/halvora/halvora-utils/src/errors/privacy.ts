import type { Breadcrumb, ErrorEvent } from '@sentry/browser';

const toOrigin = (address: string) => /^https?:\/\/[^/?#]+/.exec(address)?.[0];

/** A step of what led to a failure, without ids, pages, labels and texts: these tell what people eat. */
function withoutContent({ timestamp, type, category, level, data }: Breadcrumb): Breadcrumb {
  const { method, url, status_code } = data ?? {};
  return {
    timestamp,
    type,
    category,
    level,
    ...(url && { data: { method, url: toOrigin(String(url)), status_code } }),
  };
}

/** A report may also hold steps that the phone's own part of the reporter has written down. */
function withoutPages({ transaction: _, request, breadcrumbs, ...event }: ErrorEvent): ErrorEvent {
  const browser = request?.headers?.['User-Agent'];
  return {
    ...event,
    breadcrumbs: breadcrumbs?.map(withoutContent),
    ...(browser && { request: { headers: { 'User-Agent': browser } } }),
  };
}

export const privacy = { beforeBreadcrumb: withoutContent, beforeSend: withoutPages };
