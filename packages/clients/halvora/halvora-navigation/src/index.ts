export { useHistory, useLocation, useParams } from './history';
export * from './matching';
export { Navigation } from './Navigation';
export * from './paths';
export * from './SearchProvider';
export * from './tree';
