import { ChevronRight } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { askConfig, type GoodsAskConfig } from '~/api/goods/ask'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { ChoiceField } from '~/ui/input/fields/ChoiceField'
import { TextField } from '~/ui/input/fields/TextField'
import { showChoiceSheet } from '~/ui/input/pickers/openers'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Panel } from '~/ui/layout/Section'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { QueryView } from '~/ui/state/QueryView'
import { yenText } from '~/ui/text/price/amounts'
import { SellerMessage } from './SellerMessage'

export default observer(function LeaveMessageSheet({ pid, close }: LayerProps<{ pid: string }>) {
  const [message] = useState(() => new SellerMessage(pid, close))
  return (
    <>
      <SheetTitleBar title="请选择留言模版" onClose={close} />
      <p className="px-15 pb-12 text-12 text-slate">（暂不支持非模版内容留言）</p>
      <QueryView query={message.config} sample={sample}>
        {(config) =>
          config.detail.length ? (
            <>
              <div className="flex min-h-240 flex-col gap-12 px-15 pb-15">
                <Template message={message} config={config} />
                <Preview message={message} />
              </div>
              <Bar message={message} config={config} />
            </>
          ) : (
            <EmptyStateView text="该商品暂时不能留言" action={{ text: '返回', act: close }} />
          )
        }
      </QueryView>
    </>
  )
})

const sample = askConfig({ detail: [{}], price_jp: 300 })

interface MessageProps {
  message: SellerMessage
}

const Template = observer(function Template({ message, config }: MessageProps & { config: GoodsAskConfig }) {
  const { template, chosen, values, validation } = message
  const choose = async () => {
    const labels = config.detail.map(({ title }) => title)
    const index = await showChoiceSheet({ title: '留言模板', labels, index: chosen })
    if (index !== undefined) message.choose(index)
  }
  return (
    <>
      <ChoiceField value={template?.title} placeholder="留言模板" error={validation.errorAt('template')} onClick={choose} />
      {template?.input_rows.map((row, index) => (
        <div key={index} className="flex gap-12 *:min-w-0 *:flex-1">
          {row.map(
            ({ key, title }) =>
              key && (
                <div key={key}>
                  <p className="mb-6 truncate text-13 text-slate">{title}</p>
                  <TextField
                    ariaLabel={title}
                    placeholder="请输入"
                    inputMode="numeric"
                    value={values.get(key) ?? ''}
                    error={validation.errorAt(key)}
                    onChange={(text) => message.setValue(key, text)}
                  />
                </div>
              ),
          )}
        </div>
      ))}
    </>
  )
})

const Preview = observer(function Preview({ message: { template, fillPlaceholders } }: MessageProps) {
  return (
    <section>
      <h3 className="mb-8 font-semibold text-14">日文留言内容</h3>
      <Panel className="min-h-87 p-12">
        {template ? (
          <p lang="ja" className="text-14 leading-21">
            {fillPlaceholders(template.content)}
          </p>
        ) : (
          <p className="text-14 text-slate">请选择留言内容</p>
        )}
      </Panel>
      {template && <p className="mt-8 text-12 text-slate leading-18">翻译：{fillPlaceholders(template.content_zh)}</p>}
    </section>
  )
})

const Bar = observer(({ message, config }: MessageProps & { config: GoodsAskConfig }) => (
  <BottomBar>
    <button className="min-w-max flex-1 text-left active:opacity-60" onClick={message.topUp}>
      <span className="block text-12 text-slate">我的可用余额</span>
      <span className="flex items-center whitespace-nowrap text-12 text-slate">
        <b className="mr-6 font-semibold text-16 text-ink">{yenText(config.user_balance_info?.total_amount || 0)}</b>
        充值
        <ChevronRight size={14} strokeWidth={1.5} aria-hidden />
      </span>
    </button>
    <Button size="large" className="px-18!" issue={message.validation.hasIssue} onClick={message.submit}>
      提交留言 {yenText(config.price_jp)}
    </Button>
  </BottomBar>
))
