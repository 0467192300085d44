import { observer } from 'mobx-react-lite'
import { delay } from '~/device/clock'
import { UserFacingError } from '~/device/UserFacingError'
import { type LayerProps, popup } from '~/navigation/opener'
import { showConfirmDialog } from './confirm'
import { DialogButtons } from './DialogButtons'
import { showToastMessage, withLoading } from './feedback'
import { BubbleHeader } from './popups/BubbleHeader'
import { Celebration } from './popups/Celebration'
import { ThreeDotIndicator } from './ThreeDotIndicator'

const wait = () => delay(1500)
const ask = async (options: Parameters<typeof showConfirmDialog>[0]) =>
  showToastMessage((await showConfirmDialog(options)) ? '是' : '否')

const Try = ({ name, act }: { name: string; act: () => unknown }) => (
  <button className="mr-9 mb-9 h-40 rounded-full bg-mist px-15" onClick={act}>
    {name}
  </button>
)

const celebrate = popup(async () => ({
  default: observer(({ close }: LayerProps) => (
    <Celebration
      title="恭喜抽中"
      prize={<img src="/picture/bear-sky.webp?w=400" alt="" className="size-172 rounded-16 border-4 border-white" />}
      confirmText="收下"
      onConfirm={() => close()}
      onClose={close}
    >
      <h3 className="mt-15 font-semibold text-18">大号泰迪熊</h3>
    </Celebration>
  )),
}))

export default {
  'BubbleHeader: the subject of a dialog': (
    <BubbleHeader picture="/picture/kutani-sand.webp?w=160" title="九谷烧 花瓶 金彩 30厘米">
      <p className="mt-6 text-12">一行说明</p>
    </BubbleHeader>
  ),
  showToastMessage: (
    <>
      <Try name="short" act={() => showToastMessage('复制成功')} />
      <Try name="long" act={() => showToastMessage('您已超过今日领取次数，请明天再来看看，感谢您对我们的支持与理解')} />
    </>
  ),
  showConfirmDialog: (
    <>
      <Try name="title and text" act={() => ask({ title: '确认删除？', content: '删除后无法恢复', isFinal: true })} />
      <Try
        name="a safe way"
        act={() => ask({ content: '离开？', isFinal: true, safely: { text: '存草稿', act: async () => true } })}
      />
      <Try name="one button" act={() => ask({ content: '您的账号已在其他设备登录', cancelText: null })} />
      <Try name="only a button answers" act={() => ask({ title: '请选择', backCloses: false })} />
      <Try name="three at once" act={() => ['一', '二', '三'].map((title) => ask({ title }))} />
    </>
  ),
  withLoading: (
    <>
      <Try name="works" act={() => withLoading(wait)} />
      <Try name="says on what" act={() => withLoading(wait, '查找相似...')} />
      <Try name="fails" act={() => withLoading(() => wait().then(() => Promise.reject(new UserFacingError('网络请求失败'))))} />
    </>
  ),
  'Celebration: something was won': <Try name="celebrate" act={celebrate} />,
  ThreeDotIndicator: <ThreeDotIndicator />,
  'DialogButtons: the end of a dialog': (
    <div className="-mx-15">
      <DialogButtons isFinal confirmText="删除" onAnswer={(confirmed) => showToastMessage(confirmed ? '是' : '否')} />
    </div>
  ),
}
