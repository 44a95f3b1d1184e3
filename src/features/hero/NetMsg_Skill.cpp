/*
 * Sends the skill requests and passes their replies to RoleLogic. The levels for an upgrade come
 * out of UpgradeSkillBufferData, which is emptied as the request is built, so the panel shows them
 * before the server has agreed. If the request fails, TakeBack redraws the panel from the player
 * data and asks the server for the skill state again.
 */
#include "hero/NetMsg_Skill.h"

#include "hero/UpgradeSkillBufferData.h"
#include "hero/panel/RoleLogic.h"
#include "maincity/UIMainTopBar.h"
#include "net/RequestSender.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/SkillService/SkillService.pb.h"

using SkillService::SkillRequest;
using SkillService::SkillResponse;

namespace
{

void HandleReply(const std::shared_ptr<SkillResponse>& response)
{
    if (response)
    {
        RoleLogic::HandleUpgradeSkillResponse(*response);
    }
}

void Send(SkillService::SkillEventType event)
{
    SkillRequest request;
    request.set_eventtype(event);
    RequestSender::SendMessage<SkillResponse>(MsgDef::MSG_SKILL, request, HandleReply);
}

SkillRequest TakeLevels(UpgradeSkillBufferData& buffer)
{
    SkillRequest request;
    request.set_eventtype(SkillService::Skill_Upgrade);
    // The role's id has to be read before the buffer is cleaned below, which forgets it too.
    request.set_heroid(buffer.HeroId());
    for (const auto& [skill, levels] : buffer.GetCurrentUpgradeSkillList())
    {
        SkillService::SkillData& data = *request.add_updateskilllist();
        data.set_skillid(skill);
        data.set_additivelevel(levels);
    }
    // Emptied now and not at the reply: the same levels can't go out twice, and those given while
    // the reply is awaited gather for the next request.
    buffer.CleanUpgradeSkillBufferList();
    return request;
}

/// The panel has run ahead of the server: back to what the server knows.
void TakeBack(int32_t status, const std::string&)
{
    constexpr int32_t ServerInTrouble = 500; // which tells nothing about the coins
    if (status != ServerInTrouble)
    {
        // The buffer no longer reserves a cost for the levels that were sent, so the bar goes back
        // to the player's own coins.
        UIMainTopBar::Instance().UpdateCoin(GameData::MainRole()->Coin());
    }
    RoleLogic::RefreshSkillList();
    NetMsg_Skill::SendQuerySkillInfo();
}

} // namespace

void NetMsg_Skill::SendUpgradeSkill(std::function<void()> whenDone)
{
    auto& buffer = UpgradeSkillBufferData::Instance();
    if (!buffer.HasUpgradeSkillListToSend())
    {
        // With nothing to send, whenDone isn't run.
        RoleLogic::RefreshSkillBtnEffect();
        return;
    }
    const auto task = RequestSender::SendMessage<SkillResponse>(
        MsgDef::MSG_SKILL, TakeLevels(buffer),
        [whenDone = std::move(whenDone)](const std::shared_ptr<SkillResponse>& response)
        {
            HandleReply(response);
            if (response && whenDone)
            {
                whenDone();
            }
        },
        TakeBack);
    if (task)
    {
        task->SenderSeqPopupEvent = UISeqPopupExecuteEvent::Clean;
    }
}

void NetMsg_Skill::SendBuySkillPoint()
{
    Send(SkillService::Buy_Skill_Point);
}

void NetMsg_Skill::SendQuerySkillInfo()
{
    Send(SkillService::QUERY_SKILL_INFO);
}
