import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { LayerProps } from '~/navigation/opener'
import { FilterSheetButtonBar } from '~/ui/input/FilterSheetButtonBar'
import { Scroller } from '~/ui/list/Scroller'
import { Query } from '~/ui/state/Query'
import { QueryView } from '~/ui/state/QueryView'
import { RowsSkeleton } from '~/ui/state/skeletons'
import { CategoryColumns } from './CategoryColumns'
import type { FilterChoice } from './FilterChoice'
import { FilterField } from './FilterField'

export default observer(function FilterSheet({ draft, close, layer }: LayerProps<{ draft: FilterChoice }, FilterChoice>) {
  const [fields] = useState(() => new Query(draft.loadFields))
  useEffect(() => {
    layer.tapBesideCloses = !draft.staysOpen
  }, [layer, draft])
  const confirm = () => close(draft)
  return (
    <>
      <h2 className="sr-only">筛选</h2>
      <QueryView query={fields} skeleton={<RowsSkeleton />}>
        {([categories]) =>
          categories && draft.siteId === 'all' ? (
            <CategoryColumns field={categories} draft={draft} onConfirm={confirm} />
          ) : (
            <>
              <Scroller>
                <Fields draft={draft} onConfirm={confirm} />
              </Scroller>
              <FilterSheetButtonBar mode={draft.buttons} onAnswer={(isDone) => (isDone ? confirm() : draft.reset())} />
            </>
          )
        }
      </QueryView>
    </>
  )
})

const Fields = observer(({ draft, onConfirm }: { draft: FilterChoice; onConfirm: () => void }) =>
  draft.fields.map((field) => <FilterField key={field.name} field={field} choice={draft} onConfirm={onConfirm} />),
)
