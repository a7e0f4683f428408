import { spawnSync } from 'node:child_process';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { LangSet } from 'core';

const root = join(__dirname, '../..');
const read = (file: string) => readFileSync(join(root, file), 'utf8');

/** Returns the native configuration that Expo generates from the given environment variables. */
function introspect(settings: Record<string, string>) {
  const { PATH = '', HOME = '' } = process.env;
  const args = ['node_modules/expo/bin/cli', 'config', '--type', 'introspect', '--json'];
  const { stdout, stderr } = spawnSync('node', args, {
    cwd: root,
    encoding: 'utf8',
    env: { NODE_ENV: 'production', EXPO_NO_DOTENV: '1', PATH, HOME, ...settings },
  });
  if (!stdout) throw new Error(stderr);
  return JSON.parse(stdout);
}

const names = [...read('.env.example').matchAll(/^#?(\w+)=/gm)].map(([, name = '']) => name);
const release: Record<string, string> = {
  ...Object.fromEntries(names.map((name) => [name, 'set'])),
  EXPO_PUBLIC_ENV: 'production',
  EXPO_PUBLIC_LINK_DOMAIN: 'https://tolvek.link.test',
  EXPO_PUBLIC_CLIENT_URL: 'https://{name}.web.test',
  EXPO_PUBLIC_ANDROID_PACKAGE: 'test.tolvek',
  GOOGLE_SERVICE_INFO_PLIST: './GoogleService-Info.plist',
  EXPO_PUBLIC_GOOGLE_CLIENT_IDS: '{"iosClientId":"1-a.apps.googleusercontent.com"}',
};

test("builds a release with its own ids, and with no permissions that the app doesn't need", () => {
  const { _internal, android, ios } = introspect(release);
  const { manifest } = _internal.modResults.android.manifest;
  const [application] = manifest.application;
  const valuesOf = (items: { $: Record<string, string> }[], key: string) => items.map(({ $ }) => $[key]);

  expect(android.package).toBe('test.tolvek'); // the manifest of an existing android/ folder doesn't have it
  expect(application.$['android:allowBackup']).toBe('false');
  const asked = manifest['uses-permission'].filter(({ $ }: { $: object }) => !('tools:node' in $));
  expect(valuesOf(asked, 'android:name').sort()).toEqual([
    'android.permission.INTERNET',
    'android.permission.VIBRATE',
    'com.google.android.gms.permission.AD_ID',
  ]);
  expect(valuesOf(application['meta-data'], 'android:value')).toContain('@orvane/tolvek');
  const links = application.activity[0]['intent-filter'].flatMap(({ data = [] }) => valuesOf(data, 'android:host'));
  expect(links).toEqual(expect.arrayContaining(['tolvek.link.test', 'diettracker.web.test']));

  const { CFBundleLocalizations, CFBundleURLTypes, NSCameraUsageDescription, NSMicrophoneUsageDescription } =
    ios.infoPlist;
  expect(JSON.stringify(CFBundleURLTypes)).toContain('"com.googleusercontent.apps.1-a"');
  expect(NSCameraUsageDescription).toBeTruthy(); // required by the App Store
  expect(NSMicrophoneUsageDescription).toBeUndefined();
  expect(CFBundleLocalizations.map((language: string) => language.slice(0, 2)).sort()).toEqual(
    Object.values(LangSet)
      .filter((language) => language !== 'no')
      .sort(),
  );
  expect(ios.entitlements['com.apple.developer.associated-domains']).toEqual([
    'applinks:tolvek.link.test',
    'applinks:diettracker.web.test',
  ]);
});

test('refuses to build a release if settings are missing or invalid, and names them', () => {
  const { EXPO_PUBLIC_ADS, SENTRY_ORG, ...rest } = release;
  expect(() => introspect({ ...rest, IOS_BUNDLE_ID: '' })).toThrow(/: EXPO_PUBLIC_ADS, IOS_BUNDLE_ID\n/);
  const cut = '{"terms":{"link":"https://legal.test/';
  expect(() => introspect({ ...release, EXPO_PUBLIC_POLICIES: cut })).toThrow('Invalid JSON: EXPO_PUBLIC_POLICIES');
});

test('has placeholder API keys for Firebase in a format that the native apps accept', () => {
  for (const file of ['google-services.json', 'GoogleService-Info.plist'])
    expect(read(file)).toMatch(/["'>]A[\w-]{38}["'<]/);
});
