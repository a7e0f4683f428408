import { combineReducers, configureStore } from '@reduxjs/toolkit';
import type { DietTrackerProduct } from 'documents';
import { createCatalogue } from '../../packages/services/local/src/catalogue';
import { elementReducers } from './elements';
import { forkReducers } from './forks';

const createStore = () =>
  configureStore({
    reducer: combineReducers({ ...forkReducers, ...elementReducers }),
    middleware: (defaults) => defaults({ serializableCheck: false, immutableCheck: false }),
  });

function measureMedian(work: () => void, runs = 25) {
  const times = Array.from({ length: runs }, () => {
    const start = performance.now();
    work();
    return performance.now() - start;
  });
  return `${times.sort((a, b) => a - b)[runs >> 1]?.toFixed(1)} ms`;
}

type Holder = { id: string; children: { entities: { products: object } } };
const hasApple = ({ children }: Holder) => 'apple' in children.entities.products;

export async function measureStore() {
  const { products, recipes, meals, plans } = createCatalogue('').documents;
  const store = createStore();
  function fill(kind: string, elements: readonly Holder[], amount: number) {
    for (let i = 0; i < amount; i++) {
      const element = structuredClone(elements[i % elements.length] as Holder);
      const result = { [kind]: { ...element, id: `${element.id} ${i}` } };
      store.dispatch({ type: `${kind}_fork_read_success`.toUpperCase(), payload: { result } });
    }
  }
  for (const [kind, elements, holders, others] of [
    ['recipe', recipes, 20, 230],
    ['meal', meals, 20, 180],
    ['plan', plans, 10, 40],
  ] as const) {
    fill(kind, elements.filter(hasApple), holders);
    fill(
      kind,
      elements.filter((element) => !hasApple(element)),
      others,
    );
  }
  const apple = products.find(({ id }) => id === 'apple') as DietTrackerProduct;
  const change = () =>
    store.dispatch({ type: 'PRODUCT_UPDATE_SUCCESS', payload: { result: { product: { ...apple } } } });
  console.log(`Update a food in 50 of 500 elements         ${measureMedian(change)}`);

  const items = Array.from({ length: 5000 }, (_, i) => ({ ...products[i % products.length], id: `food ${i}` }));
  store.dispatch({ type: 'PRODUCT_FIREBASE_LIST_FETCHED', payload: { listId: 'all', items } });
  const stored = JSON.stringify(store.getState());
  console.log(`Parse the stored state of 5,500 elements    ${measureMedian(() => void JSON.parse(stored))}`);
}
