import { createContext, useContext, useMemo } from 'react'
import type { ViewProps } from 'react-native'
import { type Edge, SafeAreaView } from 'react-native-safe-area-context'

const ALL_EDGES: readonly Edge[] = ['top', 'bottom', 'left', 'right']

/** The sides on which something further out keeps the system's bars away already. */
export const ClearedEdges = createContext<readonly Edge[]>([])

/** Keeps its content clear of the system's bars and cut-outs. Inside another one, no side is set in twice. */
export function SafeArea({ edges = ALL_EDGES, children, ...rest }: ViewProps & { edges?: readonly Edge[] }) {
  const cleared = useContext(ClearedEdges)
  const clearedInside = useMemo(() => [...cleared, ...edges], [cleared, edges])
  return (
    <SafeAreaView {...rest} edges={edges.filter((edge) => !cleared.includes(edge))}>
      <ClearedEdges value={clearedInside}>{children}</ClearedEdges>
    </SafeAreaView>
  )
}
