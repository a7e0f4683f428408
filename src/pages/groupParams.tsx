import type { MaterialTopTabNavigationProp } from '@react-navigation/material-top-tabs';
import { type ParamListBase, useNavigation } from '@react-navigation/native';
import { objToStringKey } from 'core';
import { type PathParams, useParams } from 'halvora-navigation';
import { type ComponentType, createContext, type ReactNode, useContext, useEffect } from 'react';

const GroupContext = createContext<PathParams | undefined>(undefined);

/** Passes on the values with which a group of tabs was last opened: the kit gives them only to the tab of the path. */
export function GroupParams({ children }: { children: ReactNode }) {
  const { params } = useParams<{ params?: PathParams }>();
  return <GroupContext value={params.params}>{children}</GroupContext>;
}

/** Gives a tab the values of its group before it is rendered. */
export const withGroupParams = (Screen: ComponentType) =>
  function Tab() {
    const { params } = useParams();
    const { getState, replaceParams } = useNavigation<MaterialTopTabNavigationProp<ParamListBase>>();
    // After a reload only the tab of the address has any.
    const wanted = useContext(GroupContext) ?? getState().routes.find((route) => route.params)?.params ?? params;
    const isSame = objToStringKey(wanted) === objToStringKey(params);
    useEffect(() => {
      if (!isSame) replaceParams(wanted);
    });
    return isSame ? <Screen /> : null;
  };
