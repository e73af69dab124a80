import type { ReactNode } from 'react'
import { Locale } from './Locale'
import { StoreGate } from './StoreGate'

/** The store and the texts, for everything that is drawn. */
export const Providers = ({ children }: { children: ReactNode }) => (
  <StoreGate>
    <Locale>{children}</Locale>
  </StoreGate>
)
