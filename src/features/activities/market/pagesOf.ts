import type { FetchPage } from '~/ui/list/paging/PagedQuery'

export const pagesOf =
  <Item>(read: (page: number) => Promise<{ data: Item[]; next_page_url: string }>): FetchPage<Item, number> =>
  async (page = 1) => {
    const { data, next_page_url } = await read(page)
    return { items: data, next: next_page_url ? page + 1 : undefined }
  }
