import { observer } from 'mobx-react-lite'
import { messageItem } from '~/api/account/messages'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Page } from '~/ui/layout/Page'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { Query } from '~/ui/state/Query'
import { QueryView } from '~/ui/state/QueryView'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { openMessageLink } from './openMessageLink'
import { readMessage } from './readMessage'

const sample = messageItem({ show_time: '2026-01-01', content: `<p>${'消息'.repeat(18)}</p>`.repeat(2) })

export default observer(function MessageDetailPage({ id, title }: LayerProps<{ id: string; title?: string }>) {
  const message = usePageState(() => new Query(() => readMessage(id)))
  return (
    <Page background="bg-ground">
      <TitleBar title={message.value?.title || title} hiddenTitle="消息" />
      <QueryView query={message} sample={sample}>
        {({ content, show_time }) => (
          <Section>
            <time className="text-12 text-slate tabular-nums">{show_time}</time>
            <HtmlContentView html={content} className="mt-6 text-15 leading-24" onLink={openMessageLink} />
          </Section>
        )}
      </QueryView>
    </Page>
  )
})
