import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { LayerProps } from '~/navigation/opener'
import { Scroller } from '~/ui/list/Scroller'
import type { OptionPanelArgs } from '../openers'
import { OptionChoice } from './OptionChoice'
import { OptionPanel, OptionRow } from './OptionPanel'

export default observer(function ColourPanel({ field, chosen, close }: LayerProps<OptionPanelArgs, string[]>) {
  const [choice] = useState(() => new OptionChoice(chosen, field))
  const all = field.options.map(({ value }) => value)
  console.debug(`[Color] colors=${all.length}`)
  return (
    <OptionPanel title={field.label} onClear={choice.clear} onConfirm={() => close(choice.chosen)}>
      <Scroller>
        {field.show_select_all && field.multiple && (
          <OptionRow label="全部颜色" chosen={choice.hasAll(all)} onClick={() => choice.toggleAll(all)} />
        )}
        {field.options.map(({ value, label, color }) => (
          <OptionRow
            key={value}
            label={label}
            mark={
              <i
                className="forced-color-adjust-none size-18 shrink-0 rounded-full ring-1 ring-black/15 ring-inset"
                style={{ background: color }}
              />
            }
            chosen={choice.has(value)}
            onClick={() => choice.toggle(value)}
          />
        ))}
      </Scroller>
    </OptionPanel>
  )
})
