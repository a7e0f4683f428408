import { networkInterfaces } from 'node:os';

/** The setting that has the services answer other devices, too. */
export const ALL_HOSTS = '0.0.0.0';

/** By which addresses the other devices of the network find this one. */
export const getNetworkAddresses = () =>
  Object.values(networkInterfaces())
    .flat()
    .flatMap((entry) => (entry?.family === 'IPv4' && !entry.internal ? entry.address : []));

/** Pages of this machine may read the services; any other page that a developer has open may not. */
export function createOriginTest(host: string) {
  const hosts = host === ALL_HOSTS ? getNetworkAddresses() : [host];
  return (origin: string) => {
    if (!URL.canParse(origin)) return false; // "null", as of a page in a sandbox
    const { hostname } = new URL(origin);
    return hosts.includes(hostname) || /^(127(\.\d+){3}|\[::1\]|(.+\.)?localhost)$/.test(hostname);
  };
}
