import { observer } from 'mobx-react-lite'
import type { SyntheticEvent } from 'react'
import { siteIds } from '~/api/sellers/siteIds'
import { usePageState } from '~/navigation/LayersView'
import { Button } from '~/ui/input/Button'
import { TextField } from '~/ui/input/fields/TextField'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { PictureTest } from './PictureTest'

export default observer(function PictureTestPage() {
  const test = usePageState(() => new PictureTest())
  return (
    <Page>
      <TitleBar title="图片测试" />
      <div className="grid gap-15 px-15 pb-15 text-12 text-slate">
        <TextField multiline ariaLabel="图片链接" placeholder="将图片链接复制到此处" value={test.link} onChange={test.setLink} />
        <Button onClick={test.start}>点击测试</Button>
        {test.tested && <Pictures key={test.round} test={test} />}
        <pre className="whitespace-pre-wrap break-all">{test.report.join('\n')}</pre>
        <pre className="whitespace-pre-wrap break-all">{test.content}</pre>
      </div>
    </Page>
  )
})

/** The picture twice: loaded by the app, which also tries other hosts, and by the browser. */
const Pictures = observer(function Pictures({ test }: { test: PictureTest }) {
  const report = (what: string) => (event: SyntheticEvent<HTMLElement>) => {
    const { naturalWidth, naturalHeight, currentSrc } = event.target as HTMLImageElement
    // The app shows a `data:` picture of its own instead of a missing one.
    if (currentSrc.startsWith('data:')) return
    test.addLine(`${what}：${naturalWidth ? `${naturalWidth}×${naturalHeight}` : '加载失败'} ${currentSrc}`)
  }
  return (
    <>
      <div className="relative" onLoadCapture={report('图片组件')} onErrorCapture={report('图片组件')}>
        <RetryNetworkImage imageUrl={test.tested} siteKey={siteIds.mercari} ratio="own" className="w-full" onTry={test.setHost} />
        <b className="absolute top-0 left-0 text-red">{test.hostText}</b>
      </div>
      <img src={test.tested} alt="" onLoad={report('浏览器')} onError={report('浏览器')} />
    </>
  )
})
