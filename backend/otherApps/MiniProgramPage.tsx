import { observer } from 'mobx-react-lite'
import { buildSettings } from '~/device/settings'
import { miniProgramTypes } from '~/features/otherApps/weChat'
import type { LayerProps } from '~/navigation/opener'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { FooterButton, OtherAppFrame } from './OtherAppFrame'
import type { Outcome } from './openers'

/** Names of pages in the service's own mini-program, by the start of their paths. */
const subjects = {
  '/pages/activity/pomel-market': '积分商城',
  '/pages/activity': '活动',
  '/pages/live': '直播',
  '/pages/invite': '邀请好友',
  '/pages/prize-list': '中奖记录',
  '/pages/order/showProduct': '我的晒单',
  'pages/goods': '商品',
}

const foreign = { [buildSettings.customsProgram.id]: '掌上海关', [buildSettings.postProgram]: '日本邮政查询' }

export default observer(function MiniProgramPage({
  path,
  id,
  type,
  close,
}: LayerProps<{ path: string; id: string; type: number }, Outcome>) {
  const owner = foreign[id]
  const subject = owner ?? Object.entries(subjects).find(([start]) => path.startsWith(start))?.[1] ?? '服务'
  return (
    <OtherAppFrame
      app="wechat"
      onReturn={() => close('done')}
      footer={<FooterButton onClick={() => close('failed')}>试试打开失败</FooterButton>}
    >
      <EmptyStateView
        picture="error_empty_order"
        text={`“${subject}”在微信小程序里打开`}
        hint={`手机上会直接跳转到${owner ?? '澄岫市集'}小程序`}
        action={{ text: '返回澄岫市集', act: () => close('done') }}
      >
        <small className="mt-24 break-all text-12 text-ash leading-17">
          {id}（{miniProgramTypes[type]}）
          <br />
          {path}
        </small>
      </EmptyStateView>
    </OtherAppFrame>
  )
})
