import { observer } from 'mobx-react-lite'
import { jsonToString } from '~/api/client/read'
import { AmountField } from '~/ui/input/fields/AmountField'
import { TextField } from '~/ui/input/fields/TextField'
import { Stepper } from '~/ui/input/Stepper'
import { useUnsentInput } from '~/ui/input/unsentInput'
import { Fact } from '~/ui/layout/facts/Fact'
import { Section } from '~/ui/layout/Section'
import { FormerPrice } from '~/ui/text/FormerPrice'
import { yenText } from '~/ui/text/price/amounts'
import { Tag } from '~/ui/text/tags/Tag'
import { VipBadge } from '~/ui/vip/VipBadge'
import type { FreePurchaseDraft } from './FreePurchaseDraft'

const inOneLine = (text: string) => text.replaceAll('\n', ' ')

export const Fields = observer(function Fields({ draft }: { draft: FreePurchaseDraft }) {
  const { item, validation, changeItem } = draft
  useUnsentInput('price', item.price, (price) => changeItem({ price: jsonToString(price) }))
  return (
    <Section>
      <TextField
        label="商品名称"
        placeholder="请填写原站名称或翻译名称"
        multiline
        value={item.name}
        error={validation.errorAt('name')}
        onChange={(name) => changeItem({ name: inOneLine(name) })}
      />
      <TextField
        className="my-8"
        label="规格型号"
        placeholder="请填写型号/颜色/尺寸 购买不同商品需要分别提交"
        multiline
        value={item.spec}
        onChange={(spec) => changeItem({ spec: inOneLine(spec) })}
      />
      <AmountField
        label="商品价格（日元/每件）"
        placeholder="请填写原站含税价格"
        value={item.price}
        error={validation.errorAt('price')}
        onChange={(price) => changeItem({ price })}
        notes="*请填写商品含消费税价格，通常需要在原价基础上增加10%消费税，以原站说明为准。价格差距过大会导致审核无法通过。"
      />
      <ServiceFee draft={draft} />
      <div data-section="count" className="flex items-center justify-between border-line border-t pt-12 text-14">
        <span className="text-slate">购买数量</span>
        <Stepper value={item.count} onChange={(count) => changeItem({ count })} />
      </div>
    </Section>
  )
})

const ServiceFee = observer(function ServiceFee({ draft }: { draft: FreePurchaseDraft }) {
  const fee = draft.fee.value
  const { service_fee_jp = 0, org_service_fee_jp = 0, desc } = fee ?? {}
  const vip = fee?.is_user_vip_privilege ? fee.user_vip_privilege : undefined
  const isReduced = fee?.is_activity
  return (
    <div className="py-7">
      <Fact
        label="代购手续费（日元/每件）"
        value={
          service_fee_jp < 1 ? (
            <span className="text-slate">根据商品价格自动计算</span>
          ) : (
            <>
              {isReduced && org_service_fee_jp > 0 && (
                <FormerPrice className="mr-6 text-12">{yenText(org_service_fee_jp)}</FormerPrice>
              )}
              {yenText(service_fee_jp)}
            </>
          )
        }
      >
        <p className="mt-4 flex flex-wrap justify-end gap-6 empty:hidden">
          {isReduced && desc && <Tag tone="good">{desc}</Tag>}
          {vip?.level !== undefined && (
            <Tag tone="good">
              <VipBadge level={vip.user_vip_level} />
              专享{Number((vip.discount * 10).toFixed(1))}折
            </Tag>
          )}
        </p>
      </Fact>
    </div>
  )
})
