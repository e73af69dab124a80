import {
  CommonActions,
  createNavigationContainerRef,
  DrawerActions,
  type NavigationState,
  type ParamListBase,
  StackActions,
} from '@react-navigation/native'
import type { ParamsOf, RouteName } from './routes'

export const navigationRef = createNavigationContainerRef<ParamListBase>()

/** The route that holds a screen's stack, for the screens that have a stack of their own. The navigators fill it in. */
export const stackRouteOf = new Map<string, string>()

/** What a route has before its opener gives it anything. The navigators fill it in too. */
export const initialParamsOf = new Map<string, object>()

type Params = Record<string, unknown>
type Step = { state: NavigationState; index: number }

/** A parameter without a value changes nothing. */
const given = (params: unknown): Params =>
  Object.fromEntries(Object.entries(params ?? {}).filter(([, value]) => value !== undefined))

const stateInside = (state: NavigationState, index: number) => {
  const inner = state.routes[index]?.state as NavigationState | undefined
  return inner?.routeNames && inner
}

/** The way to the nearest entry of that name, outermost navigator first. */
function findEntry(state: NavigationState, name: string): Step[] | undefined {
  const inside = (index: number) => {
    const inner = stateInside(state, index)
    const way = inner && findEntry(inner, name)
    return way && [{ state, index }, ...way]
  }
  const newestFirst = state.routes.map((_, index) => index).reverse()
  const here = newestFirst.find((index) => state.routes[index]?.name === name)
  return (
    inside(state.index) ??
    (here === undefined ? undefined : [{ state, index: here }]) ??
    newestFirst
      .filter((index) => index !== state.index)
      .map(inside)
      .find(Boolean)
  )
}

/** The way into the nearest mounted navigator that has such a route: the screen in front's own, a parent, any other. */
function findNavigator(state: NavigationState, name: string): { way: Step[]; owner: NavigationState } | undefined {
  const inside = (index: number) => {
    const inner = stateInside(state, index)
    const found = inner && findNavigator(inner, name)
    return found && { ...found, way: [{ state, index }, ...found.way] }
  }
  const others = state.routes.map((_, index) => index).filter((index) => index !== state.index)
  return (
    inside(state.index) ??
    (state.routeNames.includes(name) ? { way: [], owner: state } : undefined) ??
    others.reverse().map(inside).find(Boolean)
  )
}

function returnTo(way: Step[], params: Params = {}, merge = true) {
  for (const { state, index } of way) {
    if (index === state.index) continue
    const action =
      state.type === 'stack'
        ? StackActions.pop(state.index - index)
        : CommonActions.navigate(state.routes[index]!.name, undefined, { merge: true })
    navigationRef.dispatch({ ...action, target: state.key })
  }
  const last = way.at(-1)
  if (!last) return
  const { state, index } = last
  const inner = stateInside(state, index)
  if (inner && typeof params.screen === 'string') return goInside(inner, params.screen, given(params.params), merge)
  const { key: source, name } = state.routes[index]!
  const whole = { ...initialParamsOf.get(name), ...params }
  if (!merge) navigationRef.dispatch({ ...CommonActions.replaceParams(whole), source })
  else if (Object.keys(params).length) navigationRef.dispatch({ ...CommonActions.setParams(params), source })
}

function goInside(state: NavigationState, name: string, params: Params, merge: boolean) {
  const way = findEntry(state, name)
  if (way) returnTo(way, params, merge)
  else navigationRef.dispatch({ ...CommonActions.navigate(name, params), target: state.key })
}

function goTo(name: string, params: Params, merge: boolean) {
  const root = navigationRef.isReady() && navigationRef.getRootState()
  if (!root) return
  const way = findEntry(root, name)
  if (way) return returnTo(way, params, merge)
  const found = findNavigator(root, name)
  if (found) {
    returnTo(found.way)
    return navigationRef.dispatch({ ...CommonActions.navigate(name, params), target: found.owner.key })
  }
  const stackRoute = stackRouteOf.get(name)
  if (stackRoute) goTo(stackRoute, { screen: name, params, initial: false }, merge)
}

/**
 * Goes to a route by name: back to its entry when there is one, which drops what lies above it and merges the
 * parameters into the entry's own; else it opens the route. Screens go back to their opener this way, with a result.
 * With `merge: false` the entry keeps none of its old parameters, and has its route's initial ones again.
 */
export function navigateTo<Name extends RouteName>(name: Name, params?: ParamsOf<Name>, { merge = true } = {}): void {
  goTo(name, given(params), merge)
}

/** Whether the screen in front is one of a process, with the menu beneath it. */
export function isInProcess() {
  const root = navigationRef.isReady() && navigationRef.getRootState()
  return !!root && root.index === 0 && !!root.routes[0]?.state?.index
}

/** What every menu button does. */
export const openDrawer = () => navigationRef.dispatch(DrawerActions.openDrawer())

interface RouteNode {
  name?: string
  state?: RouteNode
  routes?: RouteNode[]
  index?: number
}

/** The name of the screen in front, for the diagnostic log; empty when the state makes no sense. */
export function getActiveRouteState(node: RouteNode): string {
  try {
    const { routes, index = -1 } = node.routes ? node : (node.state ?? {})
    if (!routes) return node.name ?? ''
    const only = routes.length === 1 && routes[0]
    if (only && (node.state || !only.state)) return only.name ?? ''
    return getActiveRouteState(routes[index]!)
  } catch {
    return ''
  }
}
