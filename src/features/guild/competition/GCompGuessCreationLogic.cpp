/*
 * Holds the bet that the player is putting together and sends it to the server. Opening the window
 * stores match and guild, the view adds the amount, and the request is built from all three. Guild
 * and odds aren't stored but looked up by match id at each call, so they follow the synced data
 * and are missing once the match is no longer listed. After a successful bet the window closes and
 * the guess data is asked to refresh its listeners.
 */
#include "guild/competition/GCompGuessCreationLogic.h"

#include "core/ScriptOverride.h"
#include "guild/competition/GCompGuessCreationView.h"
#include "guild/competition/GCompGuessRecords.h"
#include "guild/competition/GCompMatchGuessLogic.h"
#include "guild/competition/GCompUtil.h"
#include "guild/competition/NetMsg_GroupCompetition.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

std::shared_ptr<const GCompGuessBaseInfoSyn> GCompGuessCreationViewData::GetGuessBaseInfo() const
{
    return GCompCanGuessItemHoder::Instance().GetGurrentGuessByMatchId(matchId);
}

std::shared_ptr<const GCompGuessGroupInfo> GCompGuessCreationViewData::GetGuessGroupInfo() const
{
    const auto match = GetGuessBaseInfo();
    // The result points at a guild inside the match but shares ownership of the whole match, so it
    // stays valid even if the holder drops the match. An id that isn't group A's is taken as group
    // B's.
    return match ? std::shared_ptr<const GCompGuessGroupInfo>(match, match->groupA.groupId == groupId ? &match->groupA
                                                                                                      : &match->groupB)
                 : nullptr;
}

double GCompGuessCreationViewData::GetBetRate() const
{
    const auto match = GetGuessBaseInfo();
    // Without a match the rate is 0. The side is chosen by the same test as in GetGuessGroupInfo,
    // so odds and guild belong together.
    return !match ? 0 : match->groupA.groupId == groupId ? match->BetRateA() : match->BetRateB();
}

void GCompGuessCreationLogic::ShowView(int32_t matchId, const std::string& groupId)
{
    SCRIPT_OVERRIDE("GCompGuessCreationLogic", "ShowView", matchId, groupId);
    // The coin amount is left as it was, so the window opens with the player's previous choice.
    Instance().m_viewData.matchId = matchId;
    Instance().m_viewData.groupId = groupId;
    UIManager::Instance().ShowView<GCompGuessCreationView>();
}

void GCompGuessCreationLogic::ReqGuess()
{
    if (GameUtil::checkEnoughByType(eSpecialItemId::Coin, m_viewData.selectCoin))
    {
        return;
    }
    groupCompetition::ReqNewGuess request;
    request.set_reqtype(groupCompetition::NewGuess);
    request.set_matchid(m_viewData.matchId);
    request.set_groupid(m_viewData.groupId);
    request.set_coin(m_viewData.selectCoin);
    const auto receive = [](const std::shared_ptr<groupCompetition::RsqNewGuess>& reply)
    {
        // A missing reply counts as a refusal too, and has no message of its own to show. The
        // window stays open in both cases, so the player can try again.
        if (!reply || reply->rsttype() != groupCompetition::SUCCESS)
        {
            UIMsgTips::Show(reply ? reply->tipmsg() : std::string());
            return;
        }
        UIMsgTips::Show(TextKey::BetIsPlaced);
        UIManager::Instance().CloseView<GCompGuessCreationView>();
        GCompMatchGuessLogic::FireData();
    };
    RequestSender::SendMessage<groupCompetition::RsqNewGuess>(MsgDef::MSG_GROUP_COMPETITION_QUIZ, request, receive,
                                                              NetMsg_GroupCompetition::TellServerError);
}
