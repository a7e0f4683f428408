import type { Listed } from './catalogue';
import { ElementRow } from './ElementRow';
import { ElementSearch } from './ElementSearch';

export const PlanSearch = ({ onAdd }: { onAdd?: (plan: Listed['plan']) => void }) => (
  <ElementSearch kind="plan" onAdd={onAdd}>
    {(onMore) => (
      <>
        <ElementRow kind="plan" title="NEW_PLANS" order="desc" limit={6} onMore={onMore} onAdd={onAdd} />
        <ElementRow kind="plan" title="POPULAR" order="asc" limit={4} onMore={onMore} onAdd={onAdd} />
      </>
    )}
  </ElementSearch>
);
