import { Section, SectionHeader } from '~/ui/layout/Section'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'

export const AboutPrize = ({ html }: { html: string }) =>
  html && (
    <Section>
      <SectionHeader title="奖品介绍" />
      <HtmlContentView html={html} className="mt-8 text-14 leading-22" />
    </Section>
  )

export const DeliveryNotice = () => (
  <Section>
    <SectionHeader title="发货说明" />
    <p className="mt-8 text-14 leading-22">
      获得奖品后请选择收货地址。选择收货地址后，7个工作日内发货可在个人中心，我的奖品查看详情
    </p>
  </Section>
)
