import 'react-native-get-random-values'; // must be first: other modules use it to generate ids
import { registerRootComponent } from 'expo';
import { ComponentsPage } from './ComponentsPage';

registerRootComponent(ComponentsPage);
