import { useState } from 'react'
import { showToastMessage } from '~/ui/feedback/feedback'
import { CheckCircleOptionRow } from '~/ui/input/choices/CheckCircleOptionRow'
import { CancelDeleteBar, FilterSheetButtonBar } from '~/ui/input/FilterSheetButtonBar'
import { SheetTitleBar } from '../SheetTitleBar'
import { PriceListEntryRow } from './PriceListEntryRow'
import { SettingsEntryRow } from './SettingsEntryRow'

const showTap = () => showToastMessage('点击')
const long = '一个特别特别长的名字，长到一行无论如何也放不下，只好换行或者省略'
const offer = {
  price: '12,800',
  price_type_name: '未拆封',
  price_type_desc: '新品・未開封',
  price_type_desc_trans: '全新未拆封',
  shop_name: '',
  free_shipping_desc: '免日本运费',
}
const plainOffer = { ...offer, price_type_desc_trans: '', free_shipping_desc: '' }

function Answers() {
  const [chosen, setChosen] = useState<object>()
  const answers = [
    { title: '我已知晓', subtitle: '大件商品的国际运费较高，可能超过商品价格' },
    { title: '需要人工核算运费' },
    { title: '' },
  ]
  return (
    <div className="grid gap-9">
      {answers.map((answer) => (
        <CheckCircleOptionRow key={answer.title} option={answer} selected={answer === chosen} onClick={setChosen} />
      ))}
    </div>
  )
}

export default {
  SettingsEntryRow: (
    <div className="-mx-15">
      <SettingsEntryRow
        title="允许访问相机"
        subtitle="查看《相机权限使用规则》"
        onClick={showTap}
        onSubtitleClick={showTap}
        state={true}
      />
      <SettingsEntryRow title="允许访问相册" subtitle="用于保存图片、以图搜图" onClick={showTap} state={false} />
      <SettingsEntryRow title="注销账号" onClick={showTap} />
      <SettingsEntryRow title={long} subtitle={long} onClick={showTap} onSubtitleClick={showTap} state={false} />
    </div>
  ),
  PriceListEntryRow: (
    <>
      <PriceListEntryRow offer={offer} onClick={showTap} />
      <PriceListEntryRow offer={{ ...plainOffer, shop_name: long }} onClick={showTap} />
      <PriceListEntryRow offer={plainOffer} onClick={showTap} />
    </>
  ),
  CheckCircleOptionRow: <Answers />,
  'FilterSheetButtonBar, CancelDeleteBar': (
    <>
      <FilterSheetButtonBar mode="done" onAnswer={(right) => showToastMessage(String(right))} />
      <FilterSheetButtonBar leftText="取消" rightText="申请翔澜通备案" onAnswer={showTap} />
      <div className="flex p-8">
        <CancelDeleteBar onAnswer={(del) => showToastMessage(del ? '删除' : '取消')} />
      </div>
    </>
  ),
  SheetTitleBar: <SheetTitleBar title="选择加固换箱服务" onClose={showTap} />,
}
