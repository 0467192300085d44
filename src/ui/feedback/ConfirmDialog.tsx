import { Dialog } from '@base-ui/react/dialog'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import type { LayerProps } from '~/navigation/opener'
import { WholeAmounts } from '~/ui/text/price/WholeAmounts'
import type { ConfirmOptions } from './confirm'
import { DialogButtons } from './DialogButtons'

export default observer(function ConfirmDialog({
  title,
  content,
  align = 'center',
  backCloses = true,
  backConfirms,
  tapBesideCloses = false,
  close,
  layer,
  ...buttons
}: ConfirmOptions & Omit<LayerProps<object, boolean>, 'args'>) {
  useEffect(() => {
    layer.beforeClose = () => backCloses
    layer.tapBesideCloses = tapBesideCloses
    layer.backResult = backConfirms
  }, [layer, backCloses, backConfirms, tapBesideCloses])
  return (
    <>
      <div className="min-h-0 overflow-y-auto wrap-anywhere px-20 pt-24 pb-20">
        {title && <h2 className="phrased text-center font-semibold text-16 leading-22">{title}</h2>}
        {content && (
          <Dialog.Description
            render={<div />}
            className={`whitespace-pre-line text-14 leading-21 ${align === 'start' ? 'text-pretty text-start' : 'phrased text-center'} ${title ? 'mt-8 text-slate' : ''}`}
          >
            {typeof content === 'string' ? <WholeAmounts text={content} /> : content}
          </Dialog.Description>
        )}
      </div>
      <DialogButtons {...buttons} onAnswer={close} />
    </>
  )
})
