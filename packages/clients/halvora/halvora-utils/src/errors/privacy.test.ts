import { privacy } from './privacy';

const DAY = 'https://api.example/api/days/d1/meals/ingredients/products/banana?providerId=u1';

test('reports which requests failed on which server, but nothing about what the user eats', () => {
  const steps = [
    { type: 'http', category: 'fetch', data: { method: 'PUT', url: DAY, status_code: 500, request_body_size: 9 } },
    { type: 'http', category: 'xhr', data: { method: 'GET', url: '/banana' } },
    { category: 'navigation', data: { from: '/', to: '/discover/products/banana' } },
    { category: 'ui.click', message: 'div[aria-label="Add: Banana"]' },
    { category: 'touch', message: 'Touch event within element: Banana', data: { path: [{ label: 'Banana' }] } },
    { category: 'console', message: 'banana', level: 'warning' as const, data: { arguments: ['banana'] } },
  ];
  const headers = { 'User-Agent': 'Browser', Referer: 'https://app.example/discover/products/banana' };
  const report = privacy.beforeSend({
    type: undefined,
    message: 'It failed',
    transaction: '/discover/products/banana',
    extra: { arguments: [{ type: 'click', target: 'button[aria-label="Add: Banana"]' }] },
    request: { url: headers.Referer, query_string: 'id=banana', headers },
    breadcrumbs: steps,
  });
  expect(JSON.stringify([report, steps.map(privacy.beforeBreadcrumb)])).not.toMatch(/banana|d1|u1/i);
  expect(report).toMatchObject({ message: 'It failed', request: { headers: { 'User-Agent': 'Browser' } } });
  expect(report.breadcrumbs?.[0]).toMatchObject({
    category: 'fetch',
    data: { method: 'PUT', url: 'https://api.example', status_code: 500 },
  });
});
