/*
 * Lets the player arrange the army that his team keeps for him, on top of the common lineup
 * window. Opening it rebuilds the selection from the team's record, and the OK button leads
 * through OKBattleCallback to RequestCopyBattle, which sends hero ids and magic to the server.
 * Only its answer closes the window and raises TeamMemberChange. The heroes' own Position fields
 * carry the order from loading to saving.
 */
#include "teambattle/TeamBattleEmbattleLogic.h"

#include "campaign/CopyCfg.h"
#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "lineup/EmbattleView.h"
#include "net/DataSynHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/tagItemData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/teamBattle/teamBattle.pb.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "teambattle/TBTeamItemHolder.h"
#include "teambattle/TeamBattleRecords.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"

#include <algorithm>
#include <functional>

static constexpr size_t HeroesInFullArmy = 4;

void TeamBattleEmbattleLogic::ShowView(const std::shared_ptr<const CopyCfg>& copyCfg)
{
    SCRIPT_OVERRIDE("TeamBattleEmbattleLogic", "ShowView", copyCfg);
    Instance().Init(-1);
    Instance().UpdateView(copyCfg);
}

void TeamBattleEmbattleLogic::UpdateView(const std::shared_ptr<const CopyCfg>& copyCfg)
{
    SCRIPT_OVERRIDE("TeamBattleEmbattleLogic", "UpdateView", copyCfg);
    m_CopyCfg = copyCfg;
}

void TeamBattleEmbattleLogic::InitData()
{
    SCRIPT_OVERRIDE("TeamBattleEmbattleLogic", "InitData");
    InitDataWithOk([] { Instance().OKBattleCallback(); });
}

void TeamBattleEmbattleLogic::UpdateRolePanel()
{
    SCRIPT_OVERRIDE("TeamBattleEmbattleLogic", "UpdateRolePanel");
    ListAllRoles();
}

void TeamBattleEmbattleLogic::SetMagicAttribute(const std::shared_ptr<tagMagicData>& magic)
{
    SCRIPT_OVERRIDE("TeamBattleEmbattleLogic", "SetMagicAttribute", magic);
    // Null means the main role's own magic. The result is also kept for RequestCopyBattle, so what
    // is saved matches what was last shown.
    const auto& shown = magic ? magic : GameData::MainRole()->GetMagic();
    if (m_EmbattleView)
    {
        m_EmbattleView->SetMagicAttribute(shown);
    }
    m_MagicData = shown;
}

// --- the present army

void TeamBattleEmbattleLogic::InitEmbattlePostionScene()
{
    SCRIPT_OVERRIDE("TeamBattleEmbattleLogic", "InitEmbattlePostionScene");
    // The selection has to exist first: both the total and the stances are worked out from it.
    m_SelectList = GetFightHeros();
    SetTotalFight(m_SelectList);
    UpdateStanceAndFetter(m_SelectList, nullptr);
}

EmbattleBaseLogic::RoleList TeamBattleEmbattleLogic::GetFightHeros() const
{
    // The main role leads the list and stays alone in it when the team has no army stored for him.
    RoleList army{GameData::MainRole()};
    const auto team = TBTeamItemHolder::Instance().get();
    const auto member = team ? team->Find(GameData::MainRole()->UUID()) : nullptr;
    if (!member || !member->userStaticTeam)
    {
        return army;
    }
    // The place for a hero whom heroPosMap doesn't mention: one after the hero before him. With A
    // stored at 3 and B without a place, B gets 4. A hero who is skipped uses up no place.
    int32_t next = 1;
    for (const auto& fighter : member->userStaticTeam->heroList)
    {
        const auto hero = std::ranges::find(m_AllheroList, fighter->id, &tagRoleData::UUID);
        if (hero == m_AllheroList.end())
        {
            continue; // he has left the player since
        }
        const auto place = member->heroPosMap.find(fighter->id);
        const int32_t position = place == member->heroPosMap.end() ? next : place->second;
        (*hero)->SetPosition(position);
        army.push_back(*hero);
        next = position + 1;
    }
    return army;
}

// --- saving

void TeamBattleEmbattleLogic::OKBattleCallback()
{
    SCRIPT_OVERRIDE("TeamBattleEmbattleLogic", "OKBattleCallback");
    // The selection is built with the main role in it, so more than 4 means him and at least four
    // heroes. A full army is saved at once, and so is a small one when the player has fewer than 4
    // heroes to choose from; otherwise he is asked first.
    if (m_SelectList.size() > HeroesInFullArmy || m_AllheroList.size() < HeroesInFullArmy)
    {
        return RequestCopyBattle();
    }
    UIMsgBox::Ask(Text(TextKey::AskToSaveSmallLineup), [] { Instance().RequestCopyBattle(); });
}

void TeamBattleEmbattleLogic::RequestCopyBattle()
{
    // Sorted as a copy, to leave the window's own selection in its order. The highest position
    // goes first: 1, 3, 2 are sent as 3, 2, 1, and equal ones keep their order.
    RoleList roles = m_SelectList;
    std::ranges::stable_sort(roles, std::greater(), &tagRoleData::Position);
    TBArmyHerosInfo army{.magicID = m_MagicData ? m_MagicData->id : ""};
    for (const Role& role : roles)
    {
        // The main role is left out of the ids; GetFightHeros puts him back when the army is
        // loaded.
        if (!GameData::IsMainRole(role->UUID()))
        {
            army.heroIDs.push_back(role->UUID());
        }
    }
    teamBattle::TeamBattleReqMsg request = NetMsg_TeamBatlle::RequestForFight(teamBattle::SAVE_TEAM_INFO);
    request.set_armyheros(DataSynHelper::ToJson(army));
    NetMsg_TeamBatlle::SendSaveTeamInfo(request, [](const auto&) { Instance().WhenSaved(); });
}

void TeamBattleEmbattleLogic::WhenSaved()
{
    BackCallback();
    UIMsgTips::Show(TextKey::LineupSaved);
    UIEventMgr::Raise(TeamBattleTeamChange::TeamMemberChange);
}
