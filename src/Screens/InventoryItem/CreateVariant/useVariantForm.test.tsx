/*
 * Runs the form hook in a component that draws nothing, and checks that scanning a location's
 * label doesn't disturb the batch number from an earlier scan.
 */
import { noteLocation } from '@/scanning/locationLabel'
import { renderScreen } from '@/testing/renderScreen'
import { pass, scan } from '@/testing/steps'
import { useVariantForm, type VariantForm } from './useVariantForm'

let form: VariantForm
function Form() {
  form = useVariantForm()
  return null
}

test("the new location's label, scanned again because nothing seems to happen, leaves what the code said", async () => {
  jest.useFakeTimers()
  renderScreen(<Form />)
  await scan('010400638133393110B12')
  noteLocation('SHELF-9')
  await pass(2000)
  await scan('SHELF-9')
  expect(form.values).toEqual({ batchNumber: 'B12' })
})
