import { useEffect } from 'react'
import type { Opened } from '~/navigation/opener'
import type { ConfirmOptions } from './confirm'

const tones = { plain: 'text-ink', red: 'text-red', green: 'text-green' }

export default function ConfirmDialog({
  title,
  content,
  cancelText = '取消',
  confirmText = '确定',
  tone = 'plain',
  align = 'center',
  backCloses = true,
  close,
  layer,
}: Opened<ConfirmOptions, boolean>) {
  useEffect(() => {
    layer.mayGoBack = () => backCloses
  }, [layer, backCloses])
  return (
    <>
      <div className="px-24 pt-24 pb-20">
        {title && <h2 className="text-center font-semibold text-16 leading-22">{title}</h2>}
        {content && (
          <div
            className={`text-14 text-slate leading-21 ${align === 'start' ? 'text-start' : 'text-center'} ${title ? 'mt-9' : ''}`}
          >
            {content}
          </div>
        )}
      </div>
      <footer className="flex border-line border-t text-15">
        {cancelText !== null && (
          <button className="h-48 flex-1 border-line border-r text-slate" onClick={() => close(false)}>
            {cancelText}
          </button>
        )}
        <button className={`h-48 flex-1 font-semibold ${tones[tone]}`} onClick={() => close(true)}>
          {confirmText}
        </button>
      </footer>
    </>
  )
}
