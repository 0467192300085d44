import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { Opened } from '~/navigation/opener'
import { FilterSheetButtonBar } from '~/ui/input/FilterSheetButtonBar'
import { Scroller } from '~/ui/list/Scroller'
import { Loaded } from '~/ui/state/Loaded'
import { LoadedView } from '~/ui/state/LoadedView'
import { RowsSkeleton } from '~/ui/state/skeletons'
import { CategoryColumns } from './CategoryColumns'
import type { FilterChoice } from './FilterChoice'
import { FilterField } from './FilterField'

/** The sheet with all filters of a search. If the user closes it without confirming, nothing changes. */
export default observer(function FilterSheet({ draft, close, layer }: Opened<{ draft: FilterChoice }, FilterChoice>) {
  const [fields] = useState(() => new Loaded(draft.loadFields))
  useEffect(() => {
    layer.tapBesideCloses = !draft.staysOpen
  }, [layer, draft])
  const confirm = () => close(draft)
  return (
    <>
      <h2 className="sr-only">筛选</h2>
      <LoadedView of={fields} skeleton={<RowsSkeleton />}>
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
      </LoadedView>
    </>
  )
})

const Fields = observer(({ draft, onConfirm }: { draft: FilterChoice; onConfirm: () => void }) =>
  draft.fields.map((field) => <FilterField key={field.name} field={field} choice={draft} onConfirm={onConfirm} />),
)
