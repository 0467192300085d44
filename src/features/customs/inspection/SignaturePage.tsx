import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { expressUploadCustomsCertificate, type UploadedFile } from '~/api/content/upload'
import type { LayerProps } from '~/navigation/opener'
import { withLoading } from '~/ui/feedback/feedback'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { PenPaper } from '~/ui/photo/editing/PenPaper'
import { penWidth, type Signature } from './Signature'

export default observer(function SignaturePage({ signature, close }: LayerProps<{ signature: Signature }, UploadedFile>) {
  const paper = useRef<HTMLDivElement>(null)
  const isEmpty = !signature.strokes.length
  const confirm = async () => {
    const size = paper.current?.getBoundingClientRect()
    if (!size) return
    console.debug(`drawSize: ${size.width} × ${size.height}`)
    const picture = await withLoading(async () => expressUploadCustomsCertificate(await signature.picture(size)))
    if (picture) close(picture)
  }
  return (
    <Page background="bg-ground" className="select-none">
      <TitleBar title="手写签名" />
      <div ref={paper} className="relative mx-15 my-auto grid aspect-3/2 overflow-hidden rounded-16 bg-white shadow-soft">
        <p
          data-section="paper"
          className="pointer-events-none absolute inset-x-30 top-3/5 border-line border-t-2 border-dashed pt-12 text-center text-14 text-slate"
        >
          {isEmpty && hint}
        </p>
        <Paper signature={signature} />
      </div>
      <BottomBar className="gap-x-8! *:px-12!">
        <Button variant="secondary" size="large" onClick={() => close()}>
          取消/返回
        </Button>
        <Button variant="secondary" size="large" onClick={signature.clear}>
          清除
        </Button>
        <Button size="large" className="flex-1" issue={isEmpty && ['paper', hint]} onClick={confirm}>
          确认签名
        </Button>
      </BottomBar>
    </Page>
  )
})

const hint = '请在签名区域签名'

const Paper = observer(function Paper({ signature }: { signature: Signature }) {
  return (
    <PenPaper pen={signature} aria-label="签名区域" className="relative stroke-black" strokeWidth={penWidth}>
      {signature.strokes.map((path, index) => (
        <path key={index} d={path} />
      ))}
    </PenPaper>
  )
})
