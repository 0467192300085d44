/** What an opener loads for a page that is still being built. `coming('我的优惠券')` makes way for `() => import('./MyCouponsPage')`. */
export const coming = (title: string) => async () => {
  const { ComingPage } = await import('./ComingPage')
  return { default: () => ComingPage({ title }) }
}
