import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { LayerProps } from '~/navigation/opener'
import { DialogButtons } from '~/ui/feedback/DialogButtons'
import { showToastMessage } from '~/ui/feedback/feedback'
import { TextField } from '~/ui/input/fields/TextField'
import type { TextQuestion } from './sections/openers'

export default observer(function TextDialog({
  title,
  value = '',
  missing,
  multiline,
  attempt,
  close,
}: LayerProps<TextQuestion, string>) {
  const [text, setText] = useState(value)
  const answer = () => (missing && !text.trim() ? showToastMessage(missing) : (attempt ?? close)(text.trim()))
  return (
    <>
      <div className="px-20 pt-24 pb-16">
        <h2 className="mb-15 text-center font-semibold text-16">{title}</h2>
        <TextField ariaLabel={title} value={text} onChange={setText} onSubmit={answer} multiline={multiline} autoFocus />
      </div>
      <DialogButtons cancelText="取消" confirmText="确定" onAnswer={(confirmed) => (confirmed ? answer() : close())} />
    </>
  )
})
