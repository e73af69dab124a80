/*
 * Shows the form for a new stock check and creates the job from it. The job starts pending and
 * without items, and the caller is told only once the server has accepted it. The remaining props
 * pass straight to the modal.
 */
import { useMemo } from 'react'
import { useIntl } from 'react-intl'
import { createFlowStockCheckJob } from '@/api/flows'
import { throwUnsuccessful } from '@/api/throwRefusal'
import { useAppSelector } from '@/store'
import { CreateFlowModal, type CreateFormProps } from '../CreateFlowModal/CreateFlowModal'
import { getDefaultJobName } from './jobRules'
import { messages } from './messages'

export function CreateStock({ flow, onSuccess, ...dialog }: CreateFormProps) {
  const { formatMessage } = useIntl()
  const email = useAppSelector((state) => state.auth.user?.email)
  // Memoized because the name is built from the current time: it must not change between renders
  // while the user fills in the form.
  const defaultName = useMemo(() => getDefaultJobName(email, new Date()), [email])
  return (
    <CreateFlowModal
      {...dialog}
      title={formatMessage(messages.createStockCheck)}
      fields={[
        {
          key: 'jobName',
          label: formatMessage(messages.jobName),
          placeholder: formatMessage(messages.jobNamePlaceholder),
          required: true,
          defaultValue: defaultName,
        },
        {
          key: 'description',
          label: formatMessage(messages.description),
          placeholder: formatMessage(messages.descriptionPlaceholder),
          multiline: true,
        },
      ]}
      failureText={messages.failedToCreateStockCheck}
      onSubmit={async ({ jobName, description }) => {
        // An empty description is sent as undefined rather than as an empty text.
        const reply = await createFlowStockCheckJob(flow._id, {
          flowId: flow._id,
          stockCheckName: jobName,
          description: description || undefined,
          stockCheckItems: [],
          status: 'pending',
        })
        // Has to come before the success callback: a refusal throws here and leaves the submit
        // failed.
        throwUnsuccessful(reply)
        onSuccess()
      }}
    />
  )
}
