import { observer } from 'mobx-react-lite'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { ThreeDotIndicator } from '~/ui/feedback/ThreeDotIndicator'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { WhenReconnected } from '~/ui/state/hooks/useReconnected'
import { Button } from '../Button'
import { RegionChoice, type RegionLevel, type RegionSelection } from './RegionChoice'
import { WheelPicker } from './WheelPicker'

export interface RegionPickerOptions {
  level?: RegionLevel
  initial?: Partial<RegionSelection>
}

const names = ['省份', '城市', '区县']

export default observer(function RegionPicker({ level, initial, close }: LayerProps<RegionPickerOptions, RegionSelection>) {
  const choice = usePageState(() => new RegionChoice(level, initial))
  const { columns, waitingFrom = columns.length, failure } = choice
  return (
    <div className="relative pb-12">
      <SheetTitleBar
        title="选择地区"
        action={
          <Button
            variant="text"
            className="px-15! text-ink!"
            disabled={!choice.isComplete}
            onClick={() => close(choice.selection)}
          >
            完成
          </Button>
        }
      />
      <div className="flex px-11">
        {columns.map(({ items, chosen }, index) => (
          <div
            key={names[index]}
            className={`flex min-w-0 flex-1 transition-opacity ${index < waitingFrom ? '' : 'opacity-0 delay-150'}`}
            inert={index >= waitingFrom}
          >
            <WheelPicker
              ariaLabel={names[index]}
              options={items.map(({ id, name }) => ({ value: id, label: name }))}
              value={chosen?.id}
              onChange={(id) => choice.choose(index, id)}
            />
          </div>
        ))}
      </div>
      {!choice.isComplete && (
        <div
          className="comes-late pointer-events-none absolute top-54 right-0 bottom-12 grid place-content-center justify-items-center gap-12"
          style={{ left: `${(100 * waitingFrom) / columns.length}%` }}
        >
          {failure ? (
            <>
              <p className="text-13 text-slate">{failure}</p>
              <WhenReconnected act={choice.retry} />
              <Button variant="outline" size="small" className="pointer-events-auto bg-white" onClick={choice.retry}>
                重试
              </Button>
            </>
          ) : (
            <ThreeDotIndicator />
          )}
        </div>
      )}
    </div>
  )
})
