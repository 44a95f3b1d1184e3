/*
 * Shows one difficulty as a card and decides what a tap on it does. ShowItem stores the ids, then
 * derives the challenges left, the lock and the mark of the player's own team from the synced
 * records. A tap on the boss checks level and remaining challenges before it opens the team's room
 * or the list of teams; the buy button leads through the daily allowance and a question to a
 * request, whose reply redraws the main screen.
 */
#include "teambattle/TeamBattlePartBossItem.h"

#include "engine/ui/Pictures.h"
#include "hero/RoleCfgHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "protocol/teamBattle/teamBattle.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/role/RoleCfg.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "teambattle/TeamBattleChallengeLogic.h"
#include "teambattle/TeamBattleDifficulty.h"
#include "teambattle/TeamBattleJoinLogic.h"
#include "teambattle/TeamBattleMainLogic.h"
#include "teambattle/TeamBattleTables.h"
#include "teambattle/UserTeamBattleDataHolder.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"
#include "vip/VipLogic.h"

using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(TeamBattlePartBossItem) {}

namespace
{

std::string CurrentTeam()
{
    const auto player = UserTeamBattleDataHolder::Instance().get();
    return player ? player->teamID : "";
}

TeamHardInfo TodayOf(const std::string& hardId)
{
    const auto player = UserTeamBattleDataHolder::Instance().get();
    // A difficulty with no entry today yields a default record.
    return player && player->finishedHardMap.contains(hardId) ? player->finishedHardMap.at(hardId) : TeamHardInfo();
}

void BuyChallenges(const std::string& hardId, const TagItemInfo& cost)
{
    const bool isGold = cost.itemID == static_cast<int32_t>(eSpecialItemId::Gold);
    // Only gold is compared with the player's purse here; a price in another item goes straight to
    // the request.
    if (isGold && GameData::MainRole()->Gold() < cost.itemNum)
    {
        return GameUtil::ShowBuyTipByType(eSpecialItemId::Gold, Text(TextKey::AskToChargeForChallenges));
    }
    teamBattle::TeamBattleReqMsg request;
    request.set_reqtype(teamBattle::BUY_TIMES);
    request.set_hardid(hardId);
    NetMsg_TeamBatlle::SendBuyTimes(request,
                                    [](const auto&)
                                    {
                                        UIMsgTips::Show(TextKey::PurchaseSucceeded);
                                        // The card's count comes from the player record, so the
                                        // whole screen is redrawn from it.
                                        TeamBattleMainLogic::FreshView();
                                    });
}

} // namespace

void TeamBattlePartBossItem::OnWake()
{
    UIUtility::SetClick(*Owner(), "Icon", [this] { OnClickBossIcon(); });
    UIUtility::SetClick(*Owner(), "buyTimes/buy", [this] { OnClickBuyBtn(); });
}

void TeamBattlePartBossItem::ShowItem(const std::string& hardId, const std::string& monsterId)
{
    m_hardID = hardId;
    m_monsterID = monsterId;
    // Needs m_hardID set. It also switches the count labels on, so it has to run before the
    // current team's card hides them below.
    SetChanllengeCount();
    const auto boss = RoleCfgHelper::GetByModelId(ParseInt(monsterId));
    GameUtil::LoadHeadIcon(Find<engine::Picture>(*Owner(), "Icon"), boss->battleIcon);
    ShowLock(boss->name);
    // The team id is asked for too, since HardID can still name a difficulty while the player's
    // own record has no team.
    const bool isCurrent = !CurrentTeam().empty() && TeamBattleMainLogic::HardID() == hardId;
    Find(*Owner(), "Challenge")->SetActive(isCurrent);
    if (isCurrent)
    {
        Find(*Owner(), "buyTimes/greenLabel")->SetActive(false);
        Find(*Owner(), "buyTimes/redLabel")->SetActive(false);
    }
}

void TeamBattlePartBossItem::ShowLock(const std::string& bossName) const
{
    // A locked card hides the whole count and purchase group, whatever SetChanllengeCount has
    // switched on inside it.
    const bool isLocked = TeamBattleDifficulty::IsLevelTooLow(m_hardID);
    Find(*Owner(), "buyTimes")->SetActive(!isLocked);
    Find(*Owner(), "LockLabel")->SetActive(isLocked);
    SetText(*Owner(), "LockLabel",
            "[FF0000](" + std::to_string(TeamBattleDifficulty::LimitLevel(m_hardID)) + Text(TextKey::LevelToOpen));
    SetText(*Owner(), "Details", (isLocked ? "[B3B3B3]" : "[FFBB00]") + bossName);
    GameUtil::GrayTexture(Find<engine::Picture>(*Owner(), "Icon"), isLocked);
}

void TeamBattlePartBossItem::SetChanllengeCount()
{
    const TeamHardInfo today = TodayOf(m_hardID);
    int32_t usual = 0;
    // Purchases raise the total and finished fights lower what is left: a total of 3 with 2
    // finished leaves 1 and the green label; a third fight leaves 0, which brings the red label
    // and the buy button.
    leftCount = TeamBattleCostCfgHelper::Instance().GetTotalChallengeTimes(m_hardID, today.buyTimes, &usual) -
                today.finishTimes;
    const bool isUsedUp = leftCount < 1;
    Find(*Owner(), "buyTimes/buy")->SetActive(isUsedUp);
    Find(*Owner(), "buyTimes/redLabel")->SetActive(isUsedUp);
    Find(*Owner(), "buyTimes/greenLabel")->SetActive(!isUsedUp);
    SetText(*Owner(), "buyTimes/redLabel", FormatText(Text(TextKey::ChallengesLeftOfAll), leftCount, usual));
    SetText(*Owner(), "buyTimes/greenLabel", FormatText(Text(TextKey::ChallengesLeft), leftCount));
}

void TeamBattlePartBossItem::UpdateRedPoint(const std::string& hardId, bool isShown) const
{
    Find(*Owner(), "redpoint")->SetActive(isShown && hardId == m_hardID);
}

// --- taps

void TeamBattlePartBossItem::OnClickBossIcon() const
{
    if (TeamBattleDifficulty::IsLevelTooLow(m_hardID))
    {
        UIMsgTips::Show(Text(TextKey::WhenLevelReaches) + std::to_string(TeamBattleDifficulty::LimitLevel(m_hardID)) +
                        Text(TextKey::LevelAllowsChallenge));
        return;
    }
    // Relies on the count that the last ShowItem left behind, so the card must be redrawn after a
    // fight or purchase.
    if (leftCount < 1)
    {
        return UIMsgTips::Show(TextKey::NoChallengesLeft);
    }
    const auto player = UserTeamBattleDataHolder::Instance().get();
    // Without a record the player counts as being at the first wave, which blocks nothing below.
    const int32_t wave = player ? player->NextWave() : 1;
    const std::string current = TeamBattleMainLogic::HardID();
    // Own difficulty with a team goes straight to its room. Another difficulty is refused only
    // once the team is past its first wave: at wave 3 the tip appears, at wave 1 the list of teams
    // opens. Having no team also leads to the list.
    if (current == m_hardID && !CurrentTeam().empty())
    {
        TeamBattleChallengeLogic::Show(m_hardID, m_monsterID, wave);
    }
    else if (!current.empty() && current != m_hardID && wave > 1)
    {
        UIMsgTips::Show(TextKey::OtherDifficultyUnfinished);
    }
    else
    {
        TeamBattleJoinLogic::Show(m_hardID);
    }
}

void TeamBattlePartBossItem::OnClickBuyBtn() const
{
    constexpr int32_t HighestVip = 15;

    bool isEnabled = false;
    const int32_t allowed = PrivilegeDataMgr::GetIntVal(Privilege::teamBattleTimes, isEnabled);
    const int32_t bought = TodayOf(m_hardID).buyTimes;
    const ChineseCfgHelper& texts = ChineseCfgHelper::Instance();
    // With 2 bought of 3 allowed the purchase is offered; with 3 of 3 it is not. Then the highest
    // VIP level gets a plain tip, and lower ones are asked whether to go to the VIP screen.
    if (bought < allowed)
    {
        AskWhetherToBuy(bought, allowed);
    }
    else if (GameData::MainRole()->Vip() == HighestVip)
    {
        UIMsgTips::Show(texts.GetString("TeamBattleTips"));
    }
    else
    {
        UIMsgBox::Ask(texts.GetString("TeamBattleBuyTips"), [] { VipLogic::ShowView(eChargeEntranceType::Tips); });
    }
}

void TeamBattlePartBossItem::AskWhetherToBuy(int32_t bought, int32_t allowed) const
{
    // Prices are looked up by the number of the purchase: after 2 today, this asks for the third.
    // Without such a price the tap does nothing.
    const auto price = TeamBattleCostCfgHelper::Instance().GetCostInfo(m_hardID, bought + 1);
    if (!price)
    {
        return;
    }
    UIMsgBox::Ask(FormatText("重置需要花费{0}{1},是否重置？\n(今日已重置{2}/{3}次)", price->cost.itemNum, price->name,
                             bought, allowed),
                  [hardId = m_hardID, cost = price->cost] { BuyChallenges(hardId, cost); });
}
