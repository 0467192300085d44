import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { parseTime, timeText } from '~/api/client/chinaTime'
import { now } from '~/device/clock'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'

export default observer(function TimeSheet({ time, close }: LayerProps<{ time?: Date }, { time?: Date }>) {
  const [newTime, setNewTime] = useState(time)
  return (
    <>
      <SheetTitleBar title="时间选择" onClose={close} />
      <div className="px-15 pb-15">
        <input
          className="h-48 w-full rounded-9 bg-mist px-12 text-15"
          type="datetime-local"
          step={1}
          aria-label="时间"
          defaultValue={timeText(time?.getTime() ?? now())}
          onChange={({ target }) => setNewTime(target.value ? new Date(parseTime(target.value) ?? 0) : undefined)}
        />
        <div className="mt-20 flex gap-12">
          <Button variant="secondary" className="flex-1" onClick={() => close({})}>
            取消
          </Button>
          <Button className="flex-1" onClick={() => close({ time: newTime })}>
            确定
          </Button>
        </div>
      </div>
    </>
  )
})
