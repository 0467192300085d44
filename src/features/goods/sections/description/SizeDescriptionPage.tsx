import { observer } from 'mobx-react-lite'
import type { GoodsSizeInfo } from '~/api/goods/description'
import type { LayerProps } from '~/navigation/opener'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

export interface SizeDescriptionArgs {
  description: GoodsSizeInfo['size_desc']
  siteId: string
}

export default observer(function SizeDescriptionPage({ description, siteId }: LayerProps<SizeDescriptionArgs>) {
  const { name, imgs = [], notes = [], text } = description ?? {}
  return (
    <Page>
      <TitleBar title="尺寸说明" />
      <article className="flex flex-col gap-12 p-15 text-14 leading-22">
        <h2 className="font-semibold text-16">{name}</h2>
        {imgs.map((url) => (
          <RetryNetworkImage key={url} imageUrl={url} siteKey={siteId} className="w-full rounded-12" />
        ))}
        {notes.map((note) => (
          <p key={note} className="text-13 text-slate">
            {note}
          </p>
        ))}
        {text?.title && <h2 className="mt-12 font-semibold text-16">{text.title}</h2>}
        {text?.content.map(({ header, textList }) => (
          <section key={header}>
            <h3 className="mb-4 font-semibold text-15">{header}</h3>
            {textList.map((line) => (
              <p key={line}>{line}</p>
            ))}
          </section>
        ))}
      </article>
    </Page>
  )
})
