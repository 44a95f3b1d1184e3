/*
 * Sends questions, reports on players and the notice that answers were read, all under the same
 * message id, and shows the server's reply in a box. Questions pass a check of their length first;
 * the read notice shares their sending function but skips the check and has no box. A successful
 * question goes back to FeedbackLogic, which has the forms emptied. The questions and answers
 * themselves don't come with these replies but through the data sync that Init registers.
 */
#include "social/feedback/NetMsg_QuestionList.h"

#include "core/CommonConst.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/RequestSender.h"
#include "platform/ClientInfo.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/QuestionService/QuestionService.pb.h"
#include "social/feedback/FeedbackLogic.h"
#include "social/feedback/QuestionListDataHolder.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/StringUtils.h"

using namespace QuestionService;

namespace
{

// The least that is sent: 9 characters are turned down with a tip, 10 go out.
constexpr int32_t ShortestQuestion = 10;

using Reply = std::shared_ptr<MsgSubmitQuestionResponse>;

void ShowAnswer(const std::string& text)
{
    UIMsgBox::Show(text, Text(CommonConst::TIPS_PROMPT));
}

void Send(FeedbackType type, const std::string& content, const std::string& phone)
{
    // Serves both real questions and the read notice, which differ only in type and in their empty
    // texts.
    MsgSubmitQuestionRequest request;
    request.set_requesttype(FEEDBACK);
    request.set_type(static_cast<int32_t>(type));
    request.set_feedbackcontent(content);
    request.set_phone(phone);
    // A phone type or channel that isn't known is sent as an empty text.
    request.set_model(ClientInfo::Instance().phoneType.value_or(""));
    request.set_channel(ClientInfo::Instance().channel.value_or(""));
    RequestSender::SendMessage<MsgSubmitQuestionResponse>(
        MsgDef::MSG_FEEDBACK, request,
        [](const Reply& reply)
        {
            // No reply means no box and leaves the forms as they are, so the player's text isn't
            // lost. The read notice is sent without the player asking for it, so its reply stays
            // silent too.
            if (!reply || reply->type() == static_cast<int32_t>(FeedbackType::Type_ReadFeedback))
            {
                return;
            }
            ShowAnswer(reply->responseresult());
            // The box above appears for refusals as well, but only a success empties the forms;
            // after a refusal the player can correct what he wrote.
            if (reply->result() == SUCCESS)
            {
                FeedbackLogic::NotifySubmitSuccess();
            }
        });
}

} // namespace

void NetMsg_QuestionList::Init()
{
    NetMsg_Data_Syn::AddDataSyn(DataSyn::QuestionList, DataSynHelper::WrapSynFunc<QuestionListDataHolder>(),
                                "QuestionListDataHolder[QueryListResponse]");
}

void NetMsg_QuestionList::SendQuestionSubmit(FeedbackType type, const std::string& content, const std::string& phone)
{
    if (StringUtils::CharacterCount(content) < ShortestQuestion)
    {
        UIMsgTips::Show(TextKey::QuestionIsTooShort);
        return;
    }
    Send(type, content, phone);
}

void NetMsg_QuestionList::SendReadFeedback()
{
    // Goes straight to Send, because its empty content would fail the length check in
    // SendQuestionSubmit.
    Send(FeedbackType::Type_ReadFeedback, {}, {});
}

void NetMsg_QuestionList::SendReportPlayer(const std::string& userId, const std::string& chatContent,
                                           ChatService::eChatType reportChannel)
{
    MsgSubmitQuestionRequest request;
    // This kind of request keeps its details in a nested message of its own; the type, content and
    // telephone number of a question stay unset.
    request.set_requesttype(REPORT);
    request.set_channel(ClientInfo::Instance().channel.value_or(""));
    request.mutable_reportrequest()->set_userid(userId);
    request.mutable_reportrequest()->set_chatcontent(chatContent);
    request.mutable_reportrequest()->set_reportchannel(reportChannel);
    RequestSender::SendMessage<MsgSubmitQuestionResponse>(MsgDef::MSG_FEEDBACK, request,
                                                          [](const Reply& reply)
                                                          {
                                                              // The text to show is in the nested reply, so a
                                                              // reply without one shows nothing.
                                                              if (reply && reply->has_reportresponse())
                                                              {
                                                                  ShowAnswer(reply->reportresponse().result());
                                                              }
                                                          });
}
