import branch from 'react-native-branch';
import type { LinkSdk } from './types';

export const linkSdk: LinkSdk = {
  async getReferringParams() {
    const latest = await branch.getLatestReferringParams();
    return latest && Object.keys(latest).length ? latest : branch.getFirstReferringParams();
  },
  subscribe: (onLink, onError) =>
    branch.subscribe(({ error, params }) => {
      if (error) onError(new Error(error));
      else if (params) onLink(params);
    }),
};
