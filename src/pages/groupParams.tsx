import type { MaterialTopTabNavigationProp } from '@react-navigation/material-top-tabs';
import { type ParamListBase, useNavigation } from '@react-navigation/native';
import { objToStringKey } from 'core';
import { type PathParams, useParams } from 'halvora-navigation';
import { type ComponentType, createContext, type ReactNode, useContext, useEffect } from 'react';

const GroupContext = createContext<PathParams | undefined>(undefined);

/**
 * Provides the parameters that a group of tabs was opened with. React Navigation passes them only to the tab that the
 * path leads to, and not to the others.
 */
export function GroupParams({ children }: { children: ReactNode }) {
  const { params } = useParams<{ params?: PathParams }>();
  return <GroupContext value={params.params}>{children}</GroupContext>;
}

/** Renders a tab only when it has the parameters that its group of tabs was opened with. */
export const withGroupParams = (Screen: ComponentType) =>
  function Tab() {
    const { params } = useParams();
    const { getState, replaceParams } = useNavigation<MaterialTopTabNavigationProp<ParamListBase>>();
    // After a reload, only the tab that the URL leads to has the parameters: take them from there.
    const wanted = useContext(GroupContext) ?? getState().routes.find((route) => route.params)?.params ?? params;
    const isSame = objToStringKey(wanted) === objToStringKey(params);
    useEffect(() => {
      if (!isSame) replaceParams(wanted);
    });
    return isSame ? <Screen /> : null;
  };
