import type { LinkingOptions, ParamListBase } from '@react-navigation/native';
import { captureError, getAppConfig, logEvent } from 'halvora-utils';
import { useState } from 'react';
import { Linking } from 'react-native';
import { getLinking } from '../matching';
import { linkSdk } from './linkSdk';
import type { LinkParams } from './types';

const isMarketing = (params: LinkParams | null) => !!params?.['+clicked_branch_link'] && !!params.halvoraMarketing;

/** Whether React Navigation should open the URL. Branch links are left to the Branch SDK. */
const isAppLink = (url: string) => !url.includes('//open') && !url.includes(getAppConfig().values.links.serviceEnding);

/** Configures React Navigation's deep links. Branch is only used to find out whether the user came from an ad. */
export function useLinking(onMarketing: () => void): LinkingOptions<ParamListBase> {
  const [linking] = useState<LinkingOptions<ParamListBase>>(() => {
    const { prefixes, config } = getLinking();
    const report = (event: string) => {
      onMarketing();
      logEvent(event);
    };
    return {
      prefixes: [...prefixes],
      config: config as LinkingOptions<ParamListBase>['config'],
      async getInitialURL() {
        const params = await linkSdk.getReferringParams().catch((error) => {
          captureError(error);
          return null;
        });
        if (isMarketing(params)) report('halvoraMarketingDetected');
        const url = await Linking.getInitialURL();
        return url && isAppLink(url) ? url : null;
      },
      subscribe(listener) {
        const unsubscribe = linkSdk.subscribe((params) => {
          if (isMarketing(params)) report('halvoraMarketingDetectedSub');
        }, captureError);
        const subscription = Linking.addEventListener('url', ({ url }) => {
          if (isAppLink(url)) listener(url);
        });
        return () => {
          unsubscribe();
          subscription.remove();
        };
      },
    };
  });
  return linking;
}
