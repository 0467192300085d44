import { observer } from 'mobx-react-lite'
import { usePageState } from '~/navigation/LayersView'
import type { Opened } from '~/navigation/opener'
import { ThreeDotIndicator } from '~/ui/feedback/ThreeDotIndicator'
import { Button } from './Button'
import { RegionChoice, type RegionLevel, type RegionLoaders, type RegionSelection } from './RegionChoice'
import { WheelPicker } from './WheelPicker'

export interface RegionPickerOptions {
  loaders: RegionLoaders
  level?: RegionLevel
  initial?: Partial<RegionSelection>
}

const names = ['省份', '城市', '区县']

export default observer(function RegionPicker({ loaders, level, initial, close }: Opened<RegionPickerOptions, RegionSelection>) {
  const choice = usePageState(() => new RegionChoice(loaders, level, initial))
  const { columns, waitingFrom = columns.length, failure } = choice
  return (
    <div className="relative px-8 pb-12">
      <header className="flex h-48 items-center justify-between pl-7">
        <h2 className="font-semibold text-15">选择地区</h2>
        <Button look="text" className="text-ink!" disabled={!choice.isComplete} onClick={() => close(choice.selection)}>
          完成
        </Button>
      </header>
      <div className="flex">
        {columns.map(({ items, chosen }, place) => (
          <div
            key={names[place]}
            className={`flex min-w-0 flex-1 transition-opacity ${place < waitingFrom ? '' : 'opacity-30'}`}
            inert={place >= waitingFrom}
          >
            <WheelPicker
              name={names[place]}
              options={items.map(({ id, name }) => ({ value: id, label: name }))}
              value={chosen?.id}
              onChange={(id) => choice.choose(place, id)}
            />
          </div>
        ))}
      </div>
      {!choice.isComplete && (
        <div className="pointer-events-none absolute inset-x-0 top-48 bottom-12 grid place-content-center justify-items-center gap-12">
          {failure ? (
            <>
              <p className="text-13 text-slate">{failure}</p>
              <Button look="outline" size="small" className="pointer-events-auto bg-white" onClick={choice.retry}>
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
