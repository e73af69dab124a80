/*
 * Lays out a list screen around one query that its owner holds. The query bar and the column
 * header both show that query and send partial changes back through onQueryChange, while the rows,
 * their loading flags and the reload calls come from list and go straight to Results. The one
 * piece of state kept here is which panel of the query bar is open. Sort and filter options arrive
 * as message descriptors and are turned into text here.
 */
import { type ReactNode, useState } from 'react'
import { useIntl } from 'react-intl'
import { OrderDetailsParts } from '@/Components/OrderDetailsParts/OrderDetailsParts'
import { QueryBar, type QueryBarProps } from '@/Components/QueryBar/QueryBar'
import type { QueryType } from '@/Components/Results/QueryTypes'
import { Results, type ResultsProps } from '@/Components/Results/Results'
import { SortControl } from '@/Components/SortControl/SortControl'
import type { PagedList } from '@/Components/usePagedList'
import { type ListOptions, nameOptions } from './listOptions'
import { columnMessages } from './messages'
import type { OrderQuery } from './useOrderQuery'

/**
 * The props picked from QueryBar are not read here but handed on in one spread. It comes after
 * hasActiveFilters, so a value from the caller wins over the one derived from query.status.
 */
interface OrderListProps<Row extends { _id: string }>
  extends Pick<QueryBarProps, 'filterFields' | 'selectedFilters' | 'onFilterChange' | 'hasActiveFilters'> {
  list: PagedList<Row>
  resultItem: ResultsProps<Row>['resultItem']
  query: OrderQuery
  /**
   * Takes just the fields that change: toggling the direction sends { order: -1 } while order is
   * 1, and the search and the sort field are left out.
   */
  onQueryChange: (change: Partial<OrderQuery>) => void
  sortOptions: ListOptions
  filterOptions?: ListOptions
  /** Below the list: the title bar. */
  children: ReactNode
}

/** The screen of a list of orders or deliveries: query bar, column header and paged rows. */
export function OrderList<Row extends { _id: string }>({
  list,
  resultItem,
  query,
  onQueryChange,
  sortOptions,
  filterOptions = [],
  children,
  ...filter
}: OrderListProps<Row>) {
  const { formatMessage } = useIntl()
  const namedSortOptions = nameOptions(sortOptions, formatMessage)
  // QueryBar reports its open panel here so that Results, its sibling, can be given it as
  // mirroredQuery.
  const [openPanel, setOpenPanel] = useState<QueryType | null>(null)
  const sortBy = (sort: string) => onQueryChange({ sort })
  return (
    <OrderDetailsParts.Container>
      <QueryBar
        onSearchSubmit={(search) => onQueryChange({ search })}
        mirrorOpenQuery={setOpenPanel}
        handleSubmitSort={sortBy}
        sortQuery={query.sort}
        sortOptions={namedSortOptions}
        withFilter
        filterOptions={nameOptions(filterOptions, formatMessage)}
        filterQuery={query.status}
        handleSubmitFilter={(status) => onQueryChange({ status })}
        hasActiveFilters={!!query.status}
        {...filter}
      />
      <Results
        items={list.rows}
        resultItem={resultItem}
        handleLoadMore={list.loadMore}
        handleReload={list.reload}
        isReloading={list.isReloading}
        isLoading={list.isLoading}
        hasFailed={list.hasFailed}
        query={query}
        mirroredQuery={openPanel}
      >
        <SortControl
          messages={columnMessages}
          sortQuery={query.sort}
          sortOptions={namedSortOptions}
          orderQuery={query.order}
          handleLeftHeaderPress={() => sortBy('_sku')}
          handleRightHeaderPress={() => sortBy('status')}
          handleToggleSortOrder={() => onQueryChange({ order: -query.order })}
        />
      </Results>
      {children}
    </OrderDetailsParts.Container>
  )
}
