import { networkInterfaces } from 'node:os';

/** With this host, the server also accepts requests from other devices, such as phones. */
export const ALL_HOSTS = '0.0.0.0';

export const getNetworkAddresses = () =>
  Object.values(networkInterfaces())
    .flat()
    .flatMap((entry) => (entry?.family === 'IPv4' && !entry.internal ? entry.address : []));

/** Returns a test for CORS: pages from this machine may read responses, other websites in the same browser may not. */
export function createOriginTest(host: string) {
  const hosts = host === ALL_HOSTS ? getNetworkAddresses() : [host];
  return (origin: string) => {
    if (!URL.canParse(origin)) return false; // "null" is the origin of sandboxed pages
    const { hostname } = new URL(origin);
    return hosts.includes(hostname) || /^(127(\.\d+){3}|\[::1\]|(.+\.)?localhost)$/.test(hostname);
  };
}
