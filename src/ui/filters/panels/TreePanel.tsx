import { ChevronRight } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { FilterOption } from '~/api/search/filters'
import type { LayerProps } from '~/navigation/opener'
import { Scroller } from '~/ui/list/Scroller'
import { Query } from '~/ui/state/Query'
import { QueryView } from '~/ui/state/QueryView'
import { RowsSkeleton } from '~/ui/state/skeletons'
import { CountBadge } from '~/ui/text/tags/CountBadge'
import type { OptionPanelArgs } from '../openers'
import { OptionPanel, OptionRow } from './OptionPanel'
import { TreeChoice } from './TreeChoice'

export default observer(function TreePanel({ field, chosen, load, close, layer }: LayerProps<OptionPanelArgs, string[]>) {
  const [choice] = useState(() => new TreeChoice(chosen, field, close))
  useEffect(() => {
    layer.stepBack = choice.stepBack
  }, [layer, choice])
  const { path } = choice
  return (
    <OptionPanel title={path.at(-1)?.label ?? field.label} onClear={choice.clear} onConfirm={choice.confirm}>
      <div className="relative flex min-h-0 flex-1 overflow-clip">
        {[undefined, ...path].map((branch, depth) => (
          <div
            key={branch?.value ?? ''}
            className="absolute inset-0 flex flex-col bg-white not-first:animate-[arrive-from-side_200ms_ease-out]"
            inert={depth < path.length}
          >
            <Level branch={branch} choice={choice} field={field} load={load} />
          </div>
        ))}
      </div>
    </OptionPanel>
  )
})

interface LevelProps extends Pick<OptionPanelArgs, 'field' | 'load'> {
  branch?: FilterOption
  choice: TreeChoice
}

function Level({ branch, choice, field, load }: LevelProps) {
  const [options] = useState(
    () =>
      new Query(async () => {
        const loaded = await load(field, branch)
        if (branch) choice.setChildren(branch, loaded)
        return loaded
      }),
  )
  return (
    <QueryView query={options} skeleton={<RowsSkeleton />}>
      {(all) => (
        <Scroller>
          {branch && field.show_select_all && <WholeBranch branch={branch} options={all} choice={choice} />}
          {all.map((option) => (
            <TreeRow key={option.value} option={option} choice={choice} />
          ))}
        </Scroller>
      )}
    </QueryView>
  )
}

interface WholeBranchProps {
  branch: FilterOption
  options: FilterOption[]
  choice: TreeChoice
}

const WholeBranch = observer(function WholeBranch({ branch, options, choice }: WholeBranchProps) {
  const isEach = choice.listsOnlyLeaves(options)
  return (
    <OptionRow
      label={isEach ? '全部' : `查看全部的“${branch.label}”`}
      hint={isEach ? undefined : branch.sub_label}
      chosen={choice.hasAll(options)}
      onClick={() => choice.toggleAll(branch, options)}
    />
  )
})

const TreeRow = observer(function TreeRow({ option, choice }: { option: FilterOption; choice: TreeChoice }) {
  const { label, sub_label, tips, has_child } = option
  if (has_child < 1)
    return <OptionRow label={label} hint={sub_label} chosen={choice.has(option)} onClick={() => choice.toggle(option)} />
  const count = choice.countIn(option)
  return (
    <OptionRow
      label={label}
      hint={sub_label}
      chosen={count > 0 || choice.has(option)}
      onClick={() => choice.open(option)}
      end={
        <span className="flex shrink-0 items-center gap-6 font-normal text-13 text-slate">
          {tips}
          <CountBadge count={count} />
          <ChevronRight size={18} strokeWidth={1.5} className="-mr-4 text-ash" aria-hidden />
        </span>
      }
    />
  )
})
