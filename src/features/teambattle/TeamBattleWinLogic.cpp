/*
 * Ends a team battle: picks the result screen, reports the outcome to the server and gathers what
 * the win screen shows. Show fills m_ownerArmy from the battle's data, marks the friends in it and
 * then opens the view, which reads the list from here. The list's order matters, because the view
 * hands a place in it back to ClickAddBtn. That sends the request and marks the member at once
 * through AddFriendSuccess, which also refreshes the view.
 */
#include "teambattle/TeamBattleWinLogic.h"

#include "battle/flow/BattleResultLogicMgr.h"
#include "campaign/CopyBattleResultLogic.h"
#include "core/ScriptOverride.h"
#include "maincity/MainCityOpenWindow.h"
#include "playerdata/GameData.h"
#include "playerdata/RewardText.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "social/friends/NetMsg_Friend.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "teambattle/TeamBattleBattleViewData.h"
#include "teambattle/TeamBattleExchangeLogic.h"
#include "teambattle/TeamBattleFightView.h"
#include "teambattle/TeamBattleModulesData.h"
#include "teambattle/TeamBattleTables.h"
#include "teambattle/TeamBattleWinView.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "util/Numbers.h"

#include <algorithm>

void TeamBattleWinLogic::TeamBattleResult(bool isWin, int32_t)
{
    isWin ? Show() : CopyBattleResultLogic::ShowLoseView(1);
    NetMsg_TeamBatlle::ReportFight(isWin);
}

void TeamBattleWinLogic::Show()
{
    SCRIPT_OVERRIDE("TeamBattleWinLogic", "Show");
    // Must run before the friends arrive, since SetFriends just marks members already in the list.
    Instance().SetViewData();
    // Both callbacks hold a copy of this lambda, and the shared flag, false at first, joins them:
    // whichever comes first opens the view, and a later one does nothing. A plain bool would be
    // copied with each lambda, and the view could open twice.
    const auto open = [isOpen = std::make_shared<bool>()](const FriendService::FriendResponse& friends)
    {
        if (!std::exchange(*isOpen, true))
        {
            Instance().SetFriends(friends);
            TeamBattleWinView::ShowView();
        }
    };
    // The second callback passes an empty answer, with which no member counts as a friend.
    FriendRequestMgr::FetchFriends([open](const auto& friends) { open(*friends); }, [open] { open({}); });
}

// --- the members

std::map<std::string, int32_t> TeamBattleWinLogic::GetBattleHurtValue()
{
    std::map<std::string, int32_t> damage;
    if (const auto& result = BattleResultLogicMgr::Instance().clearingData())
    {
        for (const battle::HurtValue& record : result->hurtValues)
        {
            if (record.m_Camp == ePlayerCamp::Me)
            {
                // A unit can have several records, which add up: 300 and 200 under one uuid give
                // 500. A new key starts at 0.
                damage[record.uuid] += ToInt<int32_t>(record.value);
            }
        }
    }
    return damage;
}

void TeamBattleWinLogic::SetViewData()
{
    const auto damage = GetBattleHurtValue();
    // Gives 0 for a null fighter, one without base info or one without a record, so the sums below
    // need no checks.
    const auto damageOf = [&damage](const std::shared_ptr<ArmyHero>& fighter)
    {
        const auto found = fighter && fighter->roleBaseInfo ? damage.find(fighter->roleBaseInfo->id) : damage.end();
        return found == damage.end() ? 0 : found->second;
    };
    const auto* const screen = UIManager::Instance().GetView<TeamBattleFightView>();
    m_ownerArmy.clear();
    for (const auto& [army, userId, isDead] : TeamBattleBattleViewData::Instance().OwnerArmy())
    {
        // Starts with the main role's damage, and the loop adds each hero's: 500, 200 and 300 give
        // 1000.
        TeamBattleArmyWinDetail member{.curArmy = army, .userID = userId, .hurtValue = damageOf(army->player)};
        for (const auto& hero : army->heroList)
        {
            member.hurtValue += damageOf(hero);
        }
        member.isMe = member.userID == GameData::GetMainRoleUserIDbyDataHolder();
        // The fight screen keeps its requests by the main role's id, not the user id. Without that
        // screen nobody counts as asked.
        member.isInvite =
            !member.isMe && screen && screen->GetCurInviteState().contains(army->player->roleBaseInfo->id);
        m_ownerArmy.push_back(std::move(member));
    }
}

void TeamBattleWinLogic::SetFriends(const FriendService::FriendResponse& friends)
{
    for (TeamBattleArmyWinDetail& member : m_ownerArmy)
    {
        const auto isHe = [&member](const FriendService::FriendInfo& info) { return info.userid() == member.userID; };
        member.isFriend = !member.isMe && std::ranges::any_of(friends.list(), isHe);
    }
}

void TeamBattleWinLogic::ClickAddBtn(size_t member)
{
    // at() throws for a place outside the list, so the place must belong to the list as it is now.
    const TeamBattleArmyWinDetail& detail = m_ownerArmy.at(member);
    if (detail.isMe || detail.isFriend || detail.isInvite)
    {
        return UIMsgTips::Show(detail.isMe       ? TextKey::CantBefriendYourself
                               : detail.isFriend ? TextKey::AlreadyFriends
                                                 : TextKey::FriendshipAlreadyAsked);
    }
    const std::string userId = detail.userID;
    FriendRequestMgr::AddFriend(userId);
    AddFriendSuccess(userId);
}

void TeamBattleWinLogic::AddFriendSuccess(const std::string& userId)
{
    SCRIPT_OVERRIDE("TeamBattleWinLogic", "AddFriendSuccess", userId);
    auto& members = Instance().m_ownerArmy;
    // An id that isn't in the list changes no member, but the view is refreshed all the same.
    if (const auto member = std::ranges::find(members, userId, &TeamBattleArmyWinDetail::userID);
        member != members.end())
    {
        member->isInvite = true;
    }
    if (auto* const view = UIManager::Instance().GetView<TeamBattleWinView>())
    {
        view->UpdateFriendState();
    }
}

// --- what it pays

std::vector<TagItemInfo> TeamBattleWinLogic::Rewards()
{
    const auto wave = TBMonsterCombinationCfgHelper::Instance().GetCfg(TeamBattleModulesData::GetCurData().WaveKey());
    std::vector<TagItemInfo> rewards = ParseRewards(wave ? wave->reward : "", ';', '_');
    // Added even without a row, then with 0. A reward of "801001_5;2_100" gives two entries, and
    // the score is the third.
    rewards.push_back({.itemID = TeamBattleExchangeLogic::ScoreItem, .itemNum = wave ? wave->scoreGain : 0});
    return rewards;
}

void TeamBattleWinLogic::OnHideViewEvent()
{
    MainCityOpenWindow::BackMainSceen({});
}
