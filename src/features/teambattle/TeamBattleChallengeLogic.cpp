/*
 * Opens the team's room, refreshes it and answers its buttons. Show stores the fight in
 * TeamBattleModulesData, opens the view, sends the player's lineup to the server and has the view
 * filled. Leaving and challenging then work from the stored fight, so Show has to come before
 * them. Changes among the members reach the room through MemberChangeFreshViewData, which does
 * nothing while the room isn't showing.
 */
#include "teambattle/TeamBattleChallengeLogic.h"

#include "core/ScriptOverride.h"
#include "engine/ui/Label.h"
#include "net/DataSynHelper.h"
#include "playerdata/EmbattlePositionDataHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/tagItemData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/teamBattle/teamBattle.pb.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "teambattle/TBTeamItemHolder.h"
#include "teambattle/TeamBattleChallengeView.h"
#include "teambattle/TeamBattleEmbattleLogic.h"
#include "teambattle/TeamBattleEntry.h"
#include "teambattle/TeamBattleModulesData.h"
#include "teambattle/UserTeamBattleDataHolder.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>
#include <tuple>

/// The heroes go from the first place on.
static void ResetFightHero()
{
    const auto lineup = GameData::Instance().GetEmbattlePositionInfo(BattleCommon::Normal, "copy");
    auto places = lineup ? lineup->pos : decltype(lineup->pos)();
    // The army carries no places, just the order of its heroes: those at 7, 2 and 4 are sent as 2,
    // 4, 7. Without a lineup the list goes out empty.
    std::ranges::stable_sort(places, {}, &EmbattleHeroPosition::pos);
    const auto& weapon = GameData::MainRole()->GetMagic();
    TBArmyHerosInfo army{.magicID = weapon ? weapon->id : ""};
    for (const EmbattleHeroPosition& place : places)
    {
        // The main role isn't listed among the heroes; the army has only the id of his weapon, or
        // an empty one when he has none.
        if (!GameData::IsMainRole(place.id))
        {
            army.heroIDs.push_back(place.id);
        }
    }
    teamBattle::TeamBattleReqMsg request;
    request.set_reqtype(teamBattle::SAVE_TEAM_INFO);
    request.set_armyheros(DataSynHelper::ToJson(army));
    NetMsg_TeamBatlle::SendSaveTeamInfo(request);
}

void TeamBattleChallengeLogic::Show(const std::string& hardId, const std::string& monsterId, int32_t curWave)
{
    SCRIPT_OVERRIDE("TeamBattleChallengeLogic", "Show", std::tuple(hardId, monsterId), curWave);
    const auto player = UserTeamBattleDataHolder::Instance().get();
    // Comes before the view is opened, because UpdateView reads the monster and the difficulty
    // from there.
    TeamBattleModulesData::Instance().SetModuleBossId(hardId, curWave, player ? player->teamID : "", monsterId);
    UIManager::Instance().OpenView<TeamBattleChallengeView>(
        [](const TeamBattleChallengeView& view)
        {
            ResetFightHero();
            view.UpdateView();
        });
}

void TeamBattleChallengeLogic::MemberChangeFreshViewData(const std::string& userName)
{
    SCRIPT_OVERRIDE("TeamBattleChallengeLogic", "MemberChangeFreshViewData", userName);
    const UIManager& views = UIManager::Instance();
    // Syncs and robot replies call this at any time. When the room isn't showing there is no tip
    // about the newcomer either.
    if (!TBTeamItemHolder::Instance().get() || !views.IsOnShowing(TeamBattleChallengeView::Id))
    {
        return;
    }
    views.GetView<TeamBattleChallengeView>()->UpdateView();
    if (!userName.empty())
    {
        // Brackets are markup in a label, as the colour around the name shows, so a name that has
        // some must be escaped to appear as it is written.
        UIMsgTips::Show(FormatText("玩家 [FF7200]{0}[-] 加入了队伍", engine::Label::Escape(userName)));
    }
}

void TeamBattleChallengeLogic::ClickLeaveEvent(TeamBattleChallengeView& view)
{
    SCRIPT_OVERRIDE("TeamBattleChallengeLogic", "ClickLeaveEvent", &view);
    // Runs when the player has agreed, and reads the stored fight at that moment, not when the
    // question was asked.
    const auto leave = []
    {
        const TeamBattleModulesData& fight = TeamBattleModulesData::GetCurData();
        teamBattle::TeamBattleReqMsg request;
        request.set_reqtype(teamBattle::LEAVE_TEAM);
        request.set_teamid(fight.TeamID());
        request.set_hardid(fight.HardID());
        // The room closes only when the server agrees. After a refusal it stays open and the
        // default handler shows the reason.
        NetMsg_TeamBatlle::SendLeaveTeam(request, [](const auto&)
                                         { UIManager::Instance().CloseView<TeamBattleChallengeView>(); });
    };
    UIMsgBox::Ask(Text(TextKey::AskToLeaveTeamBattle), leave);
}

void TeamBattleChallengeLogic::ClickChallengeEvent()
{
    SCRIPT_OVERRIDE("TeamBattleChallengeLogic", "ClickChallengeEvent");
    constexpr size_t FullTeam = 3;

    const auto player = UserTeamBattleDataHolder::Instance().get();
    const auto team = TBTeamItemHolder::Instance().get();
    // The test also guards the code below, which uses player without asking again.
    if (!player || !team || team->teamMembers.size() < FullTeam)
    {
        return UIMsgTips::Show(TextKey::TeamBattleNeedsThree);
    }
    // A mate may have won a wave since the room was opened.
    TeamBattleModulesData& fight = TeamBattleModulesData::Instance();
    // Just the wave is new; the other values are written back as they were. If the room was opened
    // for wave 2 and the player's record now says 3, the fight begins at 3, which is why this has
    // to precede BeginFight.
    fight.SetModuleBossId(fight.HardID(), player->NextWave(), fight.TeamID(), fight.MonsterID());
    TeamBattleEntry::BeginFight();
}

void TeamBattleChallengeLogic::ClickAdjustEvent()
{
    TeamBattleEmbattleLogic::ShowView({});
}
