import { observer } from 'mobx-react-lite'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'

const fontPreviewWeights = [100, 200, 300, 400, 500, 600, 700, 800, 900]

const families = [
  { name: '苹方', family: 'Pingfang-SC, "PingFang SC"' },
  { name: '思源黑体', family: 'SourceHanSansCN, "Source Han Sans CN", "Noto Sans CJK SC"' },
  { name: '哦剖OPPOSans-B', family: 'OPPOSans-B, var(--font-digit)', sample: '0123456789.-+_¥' },
]

export default observer(function FontPreviewPage() {
  return (
    <Page>
      <TitleBar title="字体测试" />
      {families.flatMap(({ name, family, sample }) =>
        fontPreviewWeights.map((weight) => (
          <p
            key={name + weight}
            className="flex justify-between px-15 py-6 text-16"
            style={{ fontFamily: family, fontWeight: weight }}
          >
            {name}w{weight}
            {sample && <span>{sample}</span>}
          </p>
        )),
      )}
    </Page>
  )
})
