import 'react-native-get-random-values'; // first: ids are drawn from it
import { registerRootComponent } from 'expo';
import { ComponentsPage } from './ComponentsPage';

registerRootComponent(ComponentsPage);
