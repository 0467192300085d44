import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { showToastMessage, tryWithLoading } from '~/ui/feedback/feedback'
import { Button } from '~/ui/input/Button'
import { AmountField } from '~/ui/input/fields/AmountField'
import { Form } from '~/ui/input/fields/Form'
import { TextField } from '~/ui/input/fields/TextField'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Fact } from '~/ui/layout/facts/Fact'
import { Page } from '~/ui/layout/Page'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { PhotoRow } from '~/ui/photo/form/PhotoRow'
import { yenText } from '~/ui/text/price/amounts'
import type { PartArgs } from '../openers'
import { Part } from './Part'
import { savePart } from './savePart'

export default observer(function PartPage({ order_sn, order_goods_id, goods, args, close }: LayerProps<PartArgs, boolean>) {
  const part = usePageState(() => new Part(args.pictures))
  const { pictures, text, price, validation } = part
  const { original_total_jp, split_amount_jp, allocatable_jp } = goods
  const amountLeft = original_total_jp - split_amount_jp - Number(price)
  const limit = `大于0，低于${yenText(allocatable_jp)}`
  const isAllowed = Number(price) > 0 && Number(price) < allocatable_jp
  /** The back end decides on the price, so the field shows no error before. */
  const [hasFailed, setHasFailed] = useState(false)
  const confirm = async () => {
    if (!validation.check()) return
    const values = { price: Number(price), description: text.trim(), pictures }
    if (!(await tryWithLoading(() => savePart({ order_sn, order_goods_id }, values)))) return setHasFailed(true)
    showToastMessage('保存成功')
    close(true)
  }
  return (
    <Page background="bg-ground">
      <TitleBar title="单商品拆包裹" />
      <Form>
        <Section>
          {pictures.length > 0 && (
            <div className="mb-12">
              <PhotoRow photos={pictures} onChange={part.setPictures} />
            </div>
          )}
          <TextField
            ariaLabel="描述"
            placeholder="拆分新包裹的整体内容描述"
            value={text}
            error={validation.errorAt('text')}
            onChange={part.describe}
          />
        </Section>
      </Form>
      <Section>
        <Fact label="原商品整体价格" value={yenText(original_total_jp)} />
        <Fact label="已拆包裹占有价格" value={yenText(split_amount_jp)} />
        <Fact label="剩余可分配价格" value={<b className="font-medium">{yenText(allocatable_jp)}</b>} />
        <div className="my-9">
          <AmountField
            label="拆分新包裹整体价格"
            limit={limit}
            value={price}
            error={validation.errorAt('price') ?? (hasFailed && !isAllowed ? limit : undefined)}
            onChange={part.setPrice}
          />
        </div>
        <Fact
          label="拆出此包裹后原余商品价格"
          value={<b className={`font-medium ${amountLeft > 0 ? '' : 'text-amber'}`}>{yenText(amountLeft)}</b>}
        />
      </Section>
      <BottomBar>
        <Button size="large" variant="secondary" onClick={() => close()}>
          取消
        </Button>
        <Button size="large" className="flex-1" issue={validation.hasIssue} onClick={confirm}>
          保存新包裹
        </Button>
      </BottomBar>
    </Page>
  )
})
