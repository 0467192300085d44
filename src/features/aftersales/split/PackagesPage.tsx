import { observer } from 'mobx-react-lite'
import { isSplitPaid, packageKinds, type SplitDetail, type SplitPackage } from '~/api/aftersales/split'
import { openOrderAction, openOrderListPage } from '~/features/orders/openers'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { showNotice } from '~/ui/feedback/notice'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { PaySum } from '~/ui/layout/PaySum'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { usePreload } from '~/ui/state/hooks/usePreload'
import { QueryView } from '~/ui/state/QueryView'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import type { PackagesArgs } from '../openers'
import { AlreadySplit } from './AlreadySplit'
import { EvenSplit } from './EvenSplit'
import { PackageCard } from './PackageCard'
import { isEvenlySplit, Packages } from './Packages'
import { sampleSplit } from './sampleSplit'

export default observer(function PackagesPage({ order_sn, isEven = false, close }: LayerProps<PackagesArgs, boolean>) {
  const packages = usePageState(() => new Packages(order_sn, isEven, close))
  usePreload(openOrderListPage.load)
  return (
    <Page background="bg-ground">
      <TitleBar title={packages.asksForNumber ? '平均拆单' : '已绑定包裹'} />
      <QueryView query={packages.detail} fallbackAction={openOrderAction(order_sn)} sample={sampleSplit}>
        {(detail) => {
          if (isSplitPaid(detail)) return <AlreadySplit order_sn={order_sn} />
          if (packages.asksForNumber) return <EvenSplit detail={detail} packages={packages} />
          return <BoundPackages detail={detail} packages={packages} onAdd={() => close()} />
        }}
      </QueryView>
    </Page>
  )
})

interface BoundPackagesProps {
  detail: SplitDetail
  packages: Packages
  onAdd: () => void
}

const BoundPackages = ({ detail, packages, onAdd }: BoundPackagesProps) => {
  const { bound_packages, fee_preview, fee_notice_rich, summary } = detail
  const countLeft = bound_packages.length ? (summary?.remaining_total ?? 0) : 0
  const isEven = isEvenlySplit(detail)
  return (
    <>
      {isEven && (
        <Section className="flex items-center justify-between gap-12 px-15 py-12">
          <h2 className="font-semibold text-16">平均拆单包裹</h2>
          <Button size="small" variant="outline" onClick={packages.clear}>
            解除平均拆单
          </Button>
        </Section>
      )}
      {bound_packages.map((parcel) => (
        <PackageCard
          key={parcel.package_id}
          parcel={parcel}
          hint={`${countIn(parcel)}个商品`}
          isPlanned
          action={!isEven && <Change parcel={parcel} packages={packages} />}
        />
      ))}
      {countLeft > 0 && <p className="px-15 py-12 text-13 text-slate">其余{countLeft}件商品将成为另一个包裹</p>}
      {!bound_packages.length && <EmptyStateView text="还没有绑定的包裹" action={{ text: '选择商品', act: onAdd }} />}
      <BottomBar>
        <PaySum
          yen={`${fee_preview?.fee_jp ?? 0}`}
          yuan={fee_preview?.fee_rmb || '0'}
          rate={fee_preview?.exchange_rate || '0'}
          help={fee_notice_rich ? () => explainFee(fee_notice_rich) : undefined}
        />
        <Button size="large" variant={bound_packages.length ? 'primary' : 'secondary'} onClick={packages.pay}>
          申请拆单
        </Button>
      </BottomBar>
    </>
  )
}

const Change = ({ parcel, packages }: { parcel: SplitPackage; packages: Packages }) => {
  const isRest = parcel.package_kind === packageKinds.rest
  return (
    <Button size="small" variant={isRest ? 'next' : 'outline'} onClick={() => packages.change(parcel)}>
      {isRest ? '继续拆单' : '解除绑定'}
    </Button>
  )
}

const countIn = ({ package_kind, goods }: SplitPackage) =>
  package_kind === packageKinds.part ? 1 : goods.reduce((sum, { count }) => sum + (count ?? 1), 0)

const explainFee = (html: string) => showNotice(<HtmlContentView html={html} />, { title: '', confirmText: '知道了' })
