/**
 * Shows a popup over the tabs once no page is open, after `load` has loaded it. Resolves with undefined if the user has closed
 * it, or if it couldn't show.
 */
export type ShowOverTabs = <Result>(show: () => Promise<Result>, load?: () => Promise<unknown>) => Promise<Result | undefined>
