import dayjs from 'dayjs'
import { useState } from 'react'
import { now } from '~/device/clock'
import type { Opened } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'

const written = 'YYYY-MM-DDTHH:mm:ss'

export default function TimeSheet({ time, close }: Opened<{ time?: Date }, { time?: Date }>) {
  const [text, setText] = useState(dayjs(time ?? now()).format(written))
  return (
    <>
      <SheetTitleBar title="时间选择" onClose={close} />
      <div className="px-15 pb-15">
        <input
          className="h-48 w-full rounded-9 bg-mist px-12 text-15"
          type="datetime-local"
          step={1}
          aria-label="时间"
          value={text}
          onChange={(event) => setText(event.target.value)}
        />
        <div className="mt-20 flex gap-12">
          <Button look="secondary" className="flex-1" onClick={() => close({})}>
            取消
          </Button>
          <Button className="flex-1" disabled={!text} onClick={() => close({ time: new Date(text) })}>
            确定
          </Button>
        </div>
      </div>
    </>
  )
}
