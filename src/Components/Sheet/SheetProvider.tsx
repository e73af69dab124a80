import { createContext, Fragment, type ReactNode, useContext, useState, useSyncExternalStore } from 'react'
import { Platform, StyleSheet, View } from 'react-native'
import { createListeners } from '@/platform/listeners'

interface Layer {
  key: number
  content: ReactNode
  isOpen: boolean
}

/** By then a sheet that was told to close has slid away. */
const CLOSING_MS = 300

function createStage() {
  let layers: readonly Layer[] = []
  let lastKey = 0
  const watchers = createListeners()
  const change = (next: readonly Layer[]) => {
    layers = next
    watchers.tell()
  }
  return {
    watch: watchers.add,
    read: () => layers,
    /** Lays `content` over all that is there. */
    open(content: ReactNode) {
      const key = ++lastKey
      const remove = () => change(layers.filter((layer) => layer.key !== key))
      change([...layers, { key, content, isOpen: true }])
      return {
        remove,
        /** The screens can be used again at once. The layer goes a moment later, however far the sheet has come. */
        close() {
          change(layers.map((layer) => (layer.key === key ? { ...layer, isOpen: false } : layer)))
          setTimeout(remove, CLOSING_MS)
        },
      }
    },
  }
}

type Stage = ReturnType<typeof createStage>

const StageContext = createContext<Stage | null>(null)

export function useStage() {
  const stage = useContext(StageContext)
  if (!stage) throw new Error('A sheet needs a SheetProvider around its screen.')
  return stage
}

/** Stands once around the screens, inside the navigation container: the sheets open over what it holds. */
export function SheetProvider({ children }: { children: ReactNode }) {
  const [stage] = useState(createStage)
  const layers = useSyncExternalStore(stage.watch, stage.read)
  const isCovered = layers.some((layer) => layer.isOpen)
  return (
    <StageContext value={stage}>
      <View
        style={styles.fill}
        // Android otherwise makes this view only while a sheet is open, and all screens leave the window to move into it.
        collapsable={false}
        aria-hidden={isCovered}
        {...(Platform.OS === 'web' && { inert: isCovered })}
        importantForAccessibility={isCovered ? 'no-hide-descendants' : 'auto'}
      >
        {children}
      </View>
      {layers.map(({ key, content }) => (
        <Fragment key={key}>{content}</Fragment>
      ))}
    </StageContext>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
