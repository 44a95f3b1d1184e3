/*
 * Sends mail requests and takes what the server returns under the same message id. Answers to a
 * request of this client go through the callback of SendEmailMsg to TakeReply, and messages that
 * come by themselves go through the handler from Init to TakePush. Both pass lists to
 * EmailDataMgr.
 */
#include "social/mail/NetMsg_Email.h"

#include "core/CommonConst.h"
#include "net/MessageMonitor.h"
#include "net/RequestSender.h"
#include "protocol/EmailProtos/EmailProtos.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/ProtobufHelper.h"
#include "social/mail/EmailDataMgr.h"
#include "social/mail/UIEmailContentLogic.h"
#include "ui/UIMsgTips.h"

using namespace EmailProtos;

namespace
{

// Goes by the type that was sent, not the one in the reply. Types other than the list and the
// claim have no effect here.
void TakeReply(EmailRequestType request, const EmailResponse& reply, const std::function<void()>& onSuccessShow)
{
    if (request == Email_List)
    {
        EmailDataMgr::Instance().UpdateEmailList(reply);
    }
    else if (request == Email_GetAttachment && reply.resulttype() != SUCCESS)
    {
        UIMsgTips::Show(reply.failresult());
    }
    else if (request == Email_GetAttachment && onSuccessShow)
    {
        onSuccessShow();
    }
}

void TakePush(const EmailResponse& message)
{
    // Failure is tested before the type, so a failed list never replaces the mails that are held.
    if (message.resulttype() == FAIL)
    {
        UIMsgTips::Show(TextKey::ActionFailed);
    }
    else if (message.requesttype() == Email_GetAttachment)
    {
        UIMsgTips::Show(CommonConst::RECEIVE_SUCCEED);
        UIEmailContentLogic::Hide();
    }
    else if (message.requesttype() == Email_List)
    {
        EmailDataMgr::Instance().UpdateEmailList(message);
    }
}

} // namespace

void NetMsg_Email::Init()
{
    MessageMonitor::AddMessageEvent(MsgDef::MSG_EMAIL,
                                    [](int32_t, std::string_view bytes)
                                    {
                                        // Bytes that can't be parsed are dropped without a
                                        // message.
                                        if (const auto message = ProtobufHelper::DeSerialize<EmailResponse>(bytes))
                                        {
                                            TakePush(*message);
                                        }
                                    });
}

void NetMsg_Email::SendEmailMsg(EmailRequestType requestType, const std::string& emailId,
                                std::function<void()> onSuccessShow)
{
    EmailRequest request;
    request.set_requesttype(requestType);
    request.set_emailid(emailId);
    // The callback owns the type and the action, since it runs after this function's parameters
    // are gone.
    RequestSender::SendMessage<EmailResponse>(
        MsgDef::MSG_EMAIL, request,
        [requestType, onSuccessShow = std::move(onSuccessShow)](const std::shared_ptr<EmailResponse>& reply)
        {
            // Without a reply neither the action nor a toast follows.
            if (reply)
            {
                TakeReply(requestType, *reply, onSuccessShow);
            }
        });
}
