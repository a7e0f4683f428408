import { admob } from './admob';

/** The ad service. */
export const useAdmob = () => admob;
