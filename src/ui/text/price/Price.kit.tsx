import { displayCurrency } from '~/stores/appearance/displayCurrency'
import { DisplayPrice } from './DisplayPrice'
import { PriceText } from './PriceText'
import { WholeAmounts } from './WholeAmounts'
import { YuanEstimate } from './YuanEstimate'

const Column = ({ children }: { children: React.ReactNode }) => <div className="flex flex-col items-start gap-6">{children}</div>

export default {
  'PriceText: sizes': (
    <Column>
      <PriceText amount="128000" size={24} />
      <PriceText amount="128000" />
      <PriceText amount="98111" />
      <PriceText amount="128000" size={15} />
      <PriceText amount="128000" size={13} />
    </Column>
  ),
  'PriceText: yuan beneath': (
    <Column>
      <PriceText amount="128000" size={24} />
      <YuanEstimate amount="6169" rate="0.0482" />
    </Column>
  ),
  'PriceText, YuanEstimate: beside it': (
    <p>
      <PriceText amount="1280" /> <YuanEstimate amount="61" />
    </p>
  ),
  'DisplayPrice: in the chosen currency': (
    <Column>
      <button className="h-40 rounded-full bg-mist px-15" onClick={displayCurrency.toggle}>
        日元 / 人民币
      </button>
      <DisplayPrice jpy="128000" rmb="6169" />
      <DisplayPrice jpy="128000" rmb="6169" prefix="新品" />
      <DisplayPrice jpy="96000" rmb="4627" prefix="二手" tone="grape" />
      <DisplayPrice jpy="128000" rmb="6169" prefix="预约" />
      <DisplayPrice jpy="128000" rmb="" />
    </Column>
  ),
  WholeAmounts: (
    <p className="w-160 text-14">
      <WholeAmounts text="2,380日元已原路退回，860日元已退回余额" />
    </p>
  ),
  'PriceText: no price': (
    <Column>
      <PriceText amount="0" />
      <PriceText amount={undefined} prefix="约" />
      <PriceText amount="" placeholder="暂无价格" />
    </Column>
  ),
  'PriceText: a sum of nothing': <PriceText isSum amount="0" yuan="0.00" prefix="合计" />,
  'PriceText: not a plain number': (
    <Column>
      <PriceText amount="1,200" />
      <PriceText amount="1200~3500" />
      <PriceText amount="1200000000000" />
      <PriceText amount="时价" />
    </Column>
  ),
}
