/*
 * Shows the score rewards and collects them, one at a time or all at once. The server's replies
 * carry the full list of ids already taken, which replaces the one kept here, and a monitor then
 * makes the open window draw itself anew. Whether a reward can be had follows from the score, that
 * list and the rows for the role's level.
 */
#include "peakarena/PeakArenaScoreRewardLogic.h"

#include "core/ScriptOverride.h"
#include "items/rewards/ShowRewardLogic.h"
#include "peakarena/NetMsg_PeakArena.h"
#include "peakarena/PeakArenaScoreRewardCfg.h"
#include "playerdata/RewardText.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

#include <algorithm>

using PeakArenaService::MsgArenaResponse;

namespace
{

PeakArenaScoreRewardLogic::Ids TakenIn(const MsgArenaResponse& reply)
{
    return {reply.alreadygetrewardid().begin(), reply.alreadygetrewardid().end()};
}

void ShowTaken(const std::vector<TagItemInfo>& rewards, const MsgArenaResponse& reply)
{
    ShowRewardLogic::ShowRewardView(ShowRewardLogic::RewardID::Common, rewards,
                                    {.isButtonShow = true, .clickShowTip = true});
    // Replaces the list and updates the window, so the rewards just received no longer count as
    // open.
    PeakArenaScoreRewardLogic::Instance().SetGetedReward(TakenIn(reply));
}

} // namespace

void PeakArenaScoreRewardLogic::Show()
{
    SCRIPT_OVERRIDE("PeakArenaScoreRewardLogic", "Show");
    NetMsg_PeakArena::SendRequestScoreData(
        [](const MsgArenaResponse& reply)
        {
            // Set without an update, as the window opens only afterwards and InitViewEvent fires
            // its first one.
            Instance().m_Geted = TakenIn(reply);
            Instance().m_CurScore = static_cast<int32_t>(reply.currentscore());
            UIManager::Instance().ShowView(ViewID::PeakArenaScoreReward);
        });
}

void PeakArenaScoreRewardLogic::InitViewEvent(std::function<void()> updateView)
{
    // A fresh monitor forgets the action of a window opened earlier.
    m_Monitor = {};
    m_Monitor.regAction(std::move(updateView));
    m_Monitor.fireUpdate();
}

bool PeakArenaScoreRewardLogic::IsTaken(const PeakArenaScoreRewardCfg& row) const
{
    return std::ranges::count(m_Geted, row.typeId) > 0;
}

void PeakArenaScoreRewardLogic::ClickFastGetEvetn(bool have)
{
    SCRIPT_OVERRIDE("PeakArenaScoreRewardLogic", "ClickFastGetEvetn", have);
    if (!have)
    {
        return UIMsgTips::Show(TextKey::NoScoreRewards);
    }
    // The rewards are gathered before the request is sent; after the reply they would count as
    // taken and be missing.
    NetMsg_PeakArena::SendGetAllScoreReward([rewards = GetAllCanGetReward()](const MsgArenaResponse& reply)
                                            { ShowTaken(rewards, reply); });
}

void PeakArenaScoreRewardLogic::ClickGetEvent(int32_t typeId, const std::vector<TagItemInfo>& rewards)
{
    NetMsg_PeakArena::SendGetScoreReward(typeId,
                                         [rewards](const MsgArenaResponse& reply) { ShowTaken(rewards, reply); });
}

void PeakArenaScoreRewardLogic::SetGetedReward(Ids taken)
{
    m_Geted = std::move(taken);
    m_Monitor.fireUpdate();
}

std::vector<TagItemInfo> PeakArenaScoreRewardLogic::GetAllCanGetReward() const
{
    std::vector<TagItemInfo> rewards;
    for (const auto& row : PeakArenaScoreRewardCfgHelper::Instance().GetAdjustAllCfg())
    {
        // With a score of 100, a row for 100 counts and one for 120 doesn't.
        if (row->score <= m_CurScore && !IsTaken(*row))
        {
            // "9_50,801001_5" is split at the comma into two rewards, and each of them at its
            // underscore.
            std::ranges::copy(ParseRewards(row->reward, ',', '_'), std::back_inserter(rewards));
        }
    }
    return MergeRewards(rewards);
}
