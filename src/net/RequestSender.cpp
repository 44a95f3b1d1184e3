/*
 * Hands requests on to NetworkTaskMgr and adds what the player notices of them: Send puts up the
 * mask and marks the task as foreground, while the other ways of sending do neither. Success
 * callbacks arrive here already wrapped by Typed, so they take raw content.
 */
#include "net/RequestSender.h"

#include "net/NetworkHooks.h"
#include "net/NetworkTaskMgr.h"

int32_t RequestSender::GenerateSequenceId()
{
    return NetworkTaskMgr::Instance().GenerateSequenceId();
}

RequestSender::Task RequestSender::Send(int32_t command, int32_t seqId, const Message& message,
                                        NetworkTask::SuccessCallback success, FailCallback failure, bool background)
{
    if (!background)
    {
        // The mask goes up before sending, since SendMessage takes it away when the message is too
        // large; in the opposite order it would stay.
        NetworkHooks::Instance().showWaiting({});
    }
    Task task =
        NetworkTaskMgr::Instance().SendMessage(command, seqId, message, std::move(success), std::move(failure), true);
    if (task)
    {
        task->IsForeground = !background;
    }
    return task;
}

RequestSender::Task RequestSender::SendOnce(int32_t command, const Message& message,
                                            NetworkTask::SuccessCallback success, FailCallback failure)
{
    return NetworkTaskMgr::Instance().SendMessage(command, GenerateSequenceId(), message, std::move(success),
                                                  std::move(failure), false);
}

void RequestSender::SendSingleMessage(int32_t command, const Message& message)
{
    NetworkTaskMgr::Instance().SendSingleMessage(command, message);
}

void RequestSender::SendEmptyMessage(int32_t command)
{
    NetworkTaskMgr::Instance().SendEmptyMessage(command);
}
