import box from '@lobehub/fluent-emoji-3d/assets/1f4e6.webp'
import bags from '@lobehub/fluent-emoji-3d/assets/1f6cd-fe0f.webp'
import { ChevronDown, Headset, Heart, ShoppingBag } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { chargeRow } from '~/api/orders/chargeRow'
import { showToastMessage } from '~/ui/feedback/feedback'
import { Button } from '~/ui/input/Button'
import { ChoiceList } from '~/ui/input/pickers/ChoiceList'
import { PriceText } from '~/ui/text/price/PriceText'
import { Tag } from '~/ui/text/tags/Tag'
import { BarTool, BottomBar } from './BottomBar'
import { DropDown } from './DropDown'
import { Bill, BillStage } from './facts/Bill'
import { ChargeFact } from './facts/ChargeFact'
import { Fact } from './facts/Fact'
import { FeeBreakdown } from './facts/FeeBreakdown'
import { Total } from './facts/Total'
import { Collapsible } from './rows/Collapsible'
import { Entry, Panel, Section, SectionHeader } from './Section'

const showTap = () => showToastMessage('点击')
const Ground = ({ children }: { children: ReactNode }) => <div className="-mx-15 -mb-15 bg-ground pb-15">{children}</div>
const sorts = ['综合推荐', '最新上架', '价格从低到高'].map((label, value) => ({ value, label }))

function SortBar() {
  const [isOpen, setIsOpen] = useState(false)
  const [sort, setSort] = useState(0)
  return (
    <div className="-mx-15 flex h-44 items-center px-15">
      <button className="flex items-center gap-4" aria-expanded={isOpen} onClick={() => setIsOpen(true)}>
        {sorts[sort]?.label}
        <ChevronDown size={14} />
      </button>
      <DropDown isOpen={isOpen} onClose={() => setIsOpen(false)} ariaLabel="排序">
        <ChoiceList
          options={sorts}
          value={sort}
          onChange={(chosen) => {
            setSort(chosen)
            setIsOpen(false)
          }}
        />
      </DropDown>
    </div>
  )
}

export default {
  'Section, SectionHeader, Panel, Entry, Tag': (
    <Ground>
      <Section>
        <SectionHeader title="康泰时 T2 钛银色 便携胶片相机" />
        <p className="mt-9 flex flex-wrap gap-6">
          <Tag>无明显伤痕污渍</Tag>
          <Tag tone="good">免日本运费</Tag>
          <Tag tone="warning">仅此一件</Tag>
        </p>
        <p className="my-12">
          <PriceText amount="128000" yuan="6170" rate="0.0482" size={30} unitSize={14} />
        </p>
        <Panel>
          <Entry label="所选规格" value="已选：钛银/相机＋皮套" onClick={showTap} />
          <Entry label="其他店铺" value="5件 新品和二手" onClick={showTap} />
        </Panel>
      </Section>
      <Section>
        <SectionHeader title="代购流程" more="详细流程引导" onMore={showTap} />
      </Section>
    </Ground>
  ),
  'Bill, BillStage, Fact': (
    <Ground>
      <Section className="overflow-clip">
        <Bill>
          <BillStage picture={bags} title="下单时付" isDue>
            <Fact label="商品价格" value="128,000日元" />
            <Fact label="手续费" value="6,400日元" help="按商品价格的5%计算" />
            <Fact label="日本国内运费" value="免日本运费" isGood />
          </BillStage>
          <BillStage picture={box} title="入库后付">
            <Fact label="国际运费" value="按入库重量计算">
              <p className="text-right text-12 text-slate">包裹总关税低于50人民币时免征</p>
            </Fact>
          </BillStage>
        </Bill>
      </Section>
    </Ground>
  ),
  Total: (
    <Total picture="coin" label="可用积分" amount="928" hint="1积分=1日元">
      <Button onClick={showTap}>去使用</Button>
    </Total>
  ),
  'Fact: small, to copy': (
    <>
      <Fact small label="订单号" value="2512280017" copyText="2512280017" />
      <Fact small label="下单时间" value="12-28 08:12" />
      <Fact small label="收货地址" value="浙江省杭州市西湖区文三路478号华星时代广场A座1206室" />
    </>
  ),
  'ChargeFact: as the back end describes it': [
    { title: '手续费', text: { value: '1,800日元' }, dialog_title: '手续费', dialog_content: '按商品价格的5%收取' },
    { title: '优惠券', text: { value: '-500日元', style: { color: '#EA4141' }, action: 'coupon' } },
    { title: '国际运费', origin_text: { value: '2,400日元', style: { is_del: 1 } }, text: { value: '1,900日元' } },
    {
      title: '集中代购',
      text: { value: '共2件，可节省<b>400日元</b>', action: 'centPurchase' },
      is_check_style: true,
      is_check: true,
    },
    { title: '入库快照', text: { value: '3张' }, attachment: { url: '/picture/cam_silver-studio.webp' } },
    {
      title: '运费补差',
      text: { value: '350日元', action: 'coupon' },
      attachment: { label: '查看面单', url: '/picture/cam_silver-studio.webp' },
    },
  ].map((row) => <ChargeFact key={row.title} row={chargeRow(row)} acts={{ coupon: showTap, centPurchase: showTap }} />),
  'Collapsible: a long section': (
    <Collapsible items={[1, 2, 3, 4, 5, 6, 7, 8]} visibleCount={3} unit="件">
      {(item) => <Fact key={item} label={`第${item}件`} value="1,280日元" />}
    </Collapsible>
  ),
  'DropDown, ChoiceList': <SortBar />,
  'BottomBar, BarTool': (
    <div className="-mx-15">
      <BottomBar className="gap-x-6! pl-9">
        <BarTool icon={<Heart />} onClick={showTap}>
          收藏
        </BarTool>
        <BarTool icon={<ShoppingBag />} count={2} onClick={showTap}>
          购物袋
        </BarTool>
        <BarTool icon={<Headset />} onClick={showTap}>
          客服
        </BarTool>
        <div className="ml-3 flex flex-1 flex-wrap gap-6">
          <Button variant="secondary" className="flex-1 px-6! text-14!">
            加入购物袋
          </Button>
          <Button className="flex-1 px-6! text-14!">立即购买</Button>
        </div>
      </BottomBar>
    </div>
  ),
  FeeBreakdown: (
    <FeeBreakdown
      fees={[
        { label: '商品总价', yen: '20460', showsZero: true },
        { label: '日本国内运费', yen: '0' },
        { label: '优惠券', yen: '300', isSaved: true },
      ]}
      rate="0.0482"
      note="国际运费将在订单到达东京仓库称重后收取"
    />
  ),
}
