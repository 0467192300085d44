import { observer } from 'mobx-react-lite'
import { openFavouritesPage } from '~/features/favourites/openers'
import { myAuctionTabs, openMyAuctionsPage } from '~/features/orders/openers'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { personalCenter } from '~/stores/user/personalCenter'
import { auctionLists } from '../auctionLists'
import { EntryCard, MineEntryTile } from './EntryCard'

const auctionSite = 13

export const MyAuctionsCard = observer(function MyAuctionsCard() {
  if (!remoteConfig.shownSiteIds.includes(auctionSite)) return null
  const counts = personalCenter.value?.auction_info
  return (
    <EntryCard title="我的竞拍" dot="[--dot:#ff9c8a]" onAll={() => openMyAuctionsPage()}>
      {auctionLists.map(({ tab, label, icon }) => (
        <MineEntryTile
          key={tab}
          label={label}
          icon={icon}
          count={counts?.[myAuctionTabs[tab]]}
          onClick={() => openMyAuctionsPage({ tab })}
        />
      ))}
      <MineEntryTile label="关注竞拍" icon="auction_favorite" onClick={() => openFavouritesPage({ tab: 'auction' })} />
    </EntryCard>
  )
})
