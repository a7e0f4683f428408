const load = (settings: Record<string, string> = {}) => {
  const before = process.env;
  process.env = { ...before, ...settings };
  try {
    let loaded: typeof import('.') | undefined;
    jest.isolateModules(() => {
      loaded = require('.');
    });
    return (loaded as typeof import('.')).appConfig;
  } finally {
    process.env = before;
  }
};

test('uses only the local backend in the local environment', () => {
  const { env, values } = load();
  expect(env).toBe('local');
  const addresses = [
    values.app.url,
    ...Object.values(values.services).map(({ url }) => url),
    ...Object.values(values.firebase).map(({ emulatorUrl }) => `${emulatorUrl}/`),
  ];
  expect(addresses.filter((url) => !/^http:\/\/127\.0\.0\.1:7021\/(\w+\/)?$/.test(url))).toEqual([]);
  expect(values.services.dietTracker.url).toBe('http://127.0.0.1:7021/');
  expect(values.services.auth.url).toBe('http://127.0.0.1:7021/auth/');
});

test('uses its own ad units and no local URLs in production', () => {
  const ads = { admob: { ios: { banner: { main: { unit: 'own' } } } } };
  const { values } = load({ EXPO_PUBLIC_ENV: 'production', EXPO_PUBLIC_ADS: JSON.stringify(ads) });
  expect(values.ads.admob.ios.banner.main.unit).toBe('own');
  expect(JSON.stringify(values)).not.toContain('127.0.0.1');
  expect(Object.isFrozen(values)).toBe(true);
  expect(values.blog.links.caloriesGoal).toMatch(/\{\{lang\}\}.*#calorie-goal-eta$/);
});

test('refuses to start in an unknown environment', () => {
  expect(() => load({ EXPO_PUBLIC_ENV: 'prod' })).toThrow('EXPO_PUBLIC_ENV must be one of local');
});
