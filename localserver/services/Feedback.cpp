/*
 * Takes a player's question, keeps it as a QuestionList record and answers it two seconds later
 * with a stock reply and a red point. Answer sorts the requests: a report gets its thanks at once
 * and isn't stored, reading the answers clears the red point, and the rest goes to TakeQuestion. A
 * question counts as open while its record has no reply, which is how AnswerTheRest finds those
 * whose timer never fired.
 */
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/QuestionService/QuestionService.pb.h"
#include "social/feedback/NetMsg_QuestionList.h"
#include "social/feedback/QuestionListDataHolder.h"
#include "util/TimeUtil.h"

#include <fmt/format.h>

using namespace QuestionService;

namespace localserver
{

namespace
{

constexpr int32_t AnswerWaits = 138; // red point

void AnswerQuestion(Player& player, const std::string& id)
{
    // Reads, fills and writes back the whole record, since the change is made to a local value.
    // The red point comes after the write, so it announces a reply that is already there.
    auto question = player.records.Get<QueryListResponse>(DataSyn::QuestionList, id);
    question.reply = std::make_shared<QuestionReply>();
    question.reply->id = question.id;
    question.reply->serverId = question.serverId;
    question.reply->roleId = question.roleId;
    question.reply->content = fmt::format("{}，您好！您的问题我们已经收到，会尽快处理，感谢您的支持。", player.name);
    question.reply->replyTime = TimeUtil::GetTimeStrByChinese(player.world.clock.Now());
    player.records.Set(DataSyn::QuestionList, id, question);
    player.SetRedPoint(AnswerWaits, true);
}

void TakeQuestion(Player& player, const MsgSubmitQuestionRequest& request)
{
    // Ids count up from one, so with three questions kept the next is "4". This holds as long as
    // questions are never deleted: after a deletion the count could give an id that is still in
    // use.
    const auto number = static_cast<int32_t>(player.records.Ids(DataSyn::QuestionList).size()) + 1;
    const std::string id = std::to_string(number);
    player.records.Set(DataSyn::QuestionList, id,
                       QueryListResponse{.id = number,
                                         .channel = request.channel(),
                                         .type = request.type(),
                                         .serverId = player.start.zone,
                                         .roleId = player.id,
                                         .account = player.start.account,
                                         .roleName = player.name,
                                         .feedbackTime = player.world.clock.Now() / 1000,
                                         .feedbackContent = request.feedbackcontent(),
                                         .phone = request.phone(),
                                         .model = request.model()});
    // The id is captured by value because the local string is gone when the timer fires. The
    // player is captured by reference and must outlive the delay. The reply is made outside any
    // request, hence the explicit PushChanges.
    player.world.after(std::chrono::seconds(2),
                       [&player, id]
                       {
                           AnswerQuestion(player, id);
                           player.PushChanges();
                       });
}

void Answer(Player& player, const MsgSubmitQuestionRequest& request, MsgSubmitQuestionResponse& reply)
{
    reply.set_requesttype(request.requesttype());
    if (request.requesttype() == REPORT)
    {
        reply.mutable_reportresponse()->set_result("感谢您的举报，我们会尽快核实");
        return;
    }
    reply.set_type(request.type());
    reply.set_result(SUCCESS);
    if (request.type() == static_cast<int32_t>(FeedbackType::Type_ReadFeedback))
    {
        player.SetRedPoint(AnswerWaits, false);
        return;
    }
    TakeQuestion(player, request);
    reply.set_responseresult("提交成功，请稍后查看客服回复");
}

/// The server may have ended before the answer.
void AnswerTheRest(Player& player)
{
    for (const std::string& id : player.records.Ids(DataSyn::QuestionList))
    {
        if (!player.records.Get<QueryListResponse>(DataSyn::QuestionList, id).reply)
        {
            AnswerQuestion(player, id);
        }
    }
}

} // namespace

void AddFeedback(Services& services)
{
    services.Add(MsgDef::MSG_FEEDBACK, Answer);
    services.forEveryPlayer.push_back(AnswerTheRest);
}

} // namespace localserver
