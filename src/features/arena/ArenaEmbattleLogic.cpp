/*
 * Runs the lineup window for the arena's attack and defence, which share one instance and one
 * m_SelectList. The Show methods build the list from hero ids and stored positions, then open the
 * window. From the defence window OKBattleCallback saves the team at the server; from the attack
 * window BeginBattleCallback leads to RequestCopyBattle, which announces the fight and then enters
 * it. ArenaMgr must already hold the rival's id by then, as both requests read it there.
 */
#include "arena/ArenaEmbattleLogic.h"

#include "arena/ArenaMgr.h"
#include "arena/NetMsg_Arena.h"
#include "battle/flow/BattleDataMgr.h"
#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyUtil.h"
#include "core/ScriptOverride.h"
#include "lineup/EmbattleFormationLogic.h"
#include "lineup/EmbattleView.h"
#include "playerdata/EmbattlePositionDataHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ArenaService/ArenaService.pb.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/BattleCommon/BattleHeroPosition.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "ui/UIMsgTips.h"

#include <algorithm>
#include <utility>

using namespace ArenaService;
using BattleCommon::BattleHeroPosition;

// --- the window

void ArenaEmbattleLogic::ShowAtkEmbattleView(const Ids& heroIDList)
{
    SCRIPT_OVERRIDE("ArenaEmbattleLogic", "ShowAtkEmbattleView", heroIDList);
    Instance().ShowLineup(heroIDList, ARENA_ATK); // the base has set up the fight button
}

void ArenaEmbattleLogic::ShowDefEmbattleView(const Ids& heroIDList)
{
    SCRIPT_OVERRIDE("ArenaEmbattleLogic", "ShowDefEmbattleView", heroIDList);
    ArenaEmbattleLogic& logic = Instance();
    logic.ShowLineup(heroIDList, ARENA_DEFEND);
    // The view is missing if InitView failed, and there is no button to set up then.
    if (logic.m_EmbattleView)
    {
        logic.m_EmbattleView->ActiveOkBtn([] { Instance().OKBattleCallback(); });
    }
}

void ArenaEmbattleLogic::ShowLineup(const Ids& heroes, ArenaEmbattleType type)
{
    // The list is filled before the window opens, because InitData reads it for the total power
    // and the stance.
    m_SelectList = LineupOf(heroes, type);
    if (InitView())
    {
        InitData();
        AllHeroCallback();
    }
}

ArenaEmbattleLogic::RoleList ArenaEmbattleLogic::LineupOf(const Ids& heroes, ArenaEmbattleType type)
{
    GameData& data = GameData::Instance();
    const auto stored = data.GetEmbattlePositionInfo(BattleCommon::ArenaPos, std::to_string(type));
    const auto mainRole = GameData::MainRole();
    // The main role always stands on place 0 and opens both lists, so the search for free places
    // counts him from the start.
    mainRole->SetPosition(0);
    RoleList lineup{mainRole};
    RoleList placed{mainRole};
    for (const std::string& id : heroes)
    {
        // Ids that yield no hero are left out of the lineup.
        if (const Role hero = data.GetHeroByUUId(id)) // not the main role
        {
            lineup.push_back(hero);
            // With no stored lineup, or for a hero it doesn't know, the position is negative and
            // the hero waits for the second pass.
            const int32_t position = stored ? stored->GetHeroPosition(id) : -1;
            if (position >= 0)
            {
                hero->SetPosition(position);
                placed.push_back(hero);
            }
        }
    }
    // Places are given out only after all stored ones are known; otherwise a new hero could take
    // the place of one that comes later. With the main role on 0 and a stored hero on 2, two new
    // heroes get 1 and 3. Each joins the placed list at once, so the next one gets another place.
    for (const Role& hero : lineup)
    {
        if (std::ranges::count(placed, hero) == 0)
        {
            hero->SetPosition(EmbattleFormationLogic::GetNextPositionIndex(placed));
            placed.push_back(hero);
        }
    }
    // The order is that of the ids passed in, after the main role; the places don't change it.
    return lineup;
}

void ArenaEmbattleLogic::InitData()
{
    SCRIPT_OVERRIDE("ArenaEmbattleLogic", "InitData");
    m_EmbattleView->SetRivalTeamPanelActive(false);
    m_EmbattleView->SetSingleTeamPanelActive(true);
    InitEmbattlePostionScene();
    // The arena lineup shows a single team, so there is no rival's attribute to pass on.
    SetMagicAttribute(nullptr);
}

void ArenaEmbattleLogic::InitEmbattlePostionScene()
{
    SCRIPT_OVERRIDE("ArenaEmbattleLogic", "InitEmbattlePostionScene");
    SetTotalFight(m_SelectList);
    UpdateStanceAndFetter(m_SelectList, nullptr);
}

void ArenaEmbattleLogic::UpdateRolePanel()
{
    SCRIPT_OVERRIDE("ArenaEmbattleLogic", "UpdateRolePanel");
    ListAllRoles();
}

void ArenaEmbattleLogic::TouchHeroCallback(const Role& role)
{
    SCRIPT_OVERRIDE("ArenaEmbattleLogic", "TouchHeroCallback", role);
    EmbattleBaseLogic::TouchHeroCallback(role);
}

std::vector<BattleHeroPosition> ArenaEmbattleLogic::Positions(bool withMainRole) const
{
    std::vector<BattleHeroPosition> positions;
    for (const Role& role : m_SelectList)
    {
        if (withMainRole || !GameData::IsMainRole(role->UUID()))
        {
            positions.push_back(BattleCommon::CreateBattleHeroPosition(role->UUID(), role->Position()));
        }
    }
    return positions;
}

// --- the defence

void ArenaEmbattleLogic::SaveDefTeam(std::function<void(bool isSaved)> onAnswer)
{
    // The copy kept on the device lists template ids, while the request to the server names the
    // heroes by their unique ids. Both leave out the main role.
    Ids heroes;
    for (const Role& role : m_SelectList)
    {
        if (!GameData::IsMainRole(role->UUID()))
        {
            heroes.push_back(role->TemplateId());
        }
    }
    const std::vector<BattleHeroPosition> positions = Positions(false);
    MsgArenaRequest request = NetMsg_Arena::Request(CHANGE_HERO);
    request.mutable_heroids()->Add(positions.begin(), positions.end());
    // The ids travel inside the handler because the answer comes later, when m_SelectList may hold
    // another lineup.
    NetMsg_Arena::Send(request,
                       [heroes = std::move(heroes), onAnswer = std::move(onAnswer)](const NetMsg_Arena::Reply& reply)
                       {
                           const bool isSaved = reply->arenaresulttype() == ARENA_SUCCESS;
                           // The device's copy and the arena window change only once the server
                           // has accepted, so a refusal leaves both as they were. The window gets
                           // the heroes from the reply, which carry their power.
                           if (isSaved)
                           {
                               CopyUtil::SetLocalTeam(CopyType::COPY_TYPE_ARENA, 0, heroes);
                               const auto& defenders = reply->arenadata().heros();
                               ArenaMgr::Instance().refreshArenaViews({defenders.begin(), defenders.end()});
                           }
                           // SetDefTeamWithAtkTeam passes an empty function, so its saving ends
                           // without a word to the player.
                           if (onAnswer)
                           {
                               onAnswer(isSaved);
                           }
                       });
}

void ArenaEmbattleLogic::OKBattleCallback()
{
    SCRIPT_OVERRIDE("ArenaEmbattleLogic", "OKBattleCallback");
    // The window closes only on success; after a refusal it stays open with the lineup as
    // arranged.
    SaveDefTeam([](bool isSaved)
                { isSaved ? Instance().BackCallback() : UIMsgTips::Show(TextKey::ArenaActionFailed); });
}

void ArenaEmbattleLogic::SetDefTeamWithAtkTeam()
{
    // Either trace of a defence is enough to leave it alone: the team kept on this device or the
    // positions under the defence key.
    const bool isStored =
        CopyUtil::GetLocalTeam(CopyType::COPY_TYPE_ARENA, 0) ||
        GameData::Instance().GetEmbattlePositionInfo(BattleCommon::ArenaPos, std::to_string(ARENA_DEFEND));
    if (!isStored) // neither here nor from another device
    {
        SaveDefTeam({});
    }
}

// --- the fight

void ArenaEmbattleLogic::BeginBattleCallback()
{
    SCRIPT_OVERRIDE("ArenaEmbattleLogic", "BeginBattleCallback");
    DefaultBeginBattleCallback([] { Instance().RequestCopyBattle(); });
}

// Two steps in a row: the server is first told of the rival and the places, and only its answer
// runs start, which asks to enter the battle.
void ArenaEmbattleLogic::RequestCopyBattle()
{
    const auto start = []
    {
        const auto level = CopyCfgHelper::Instance().GetCopyCfg(CopyCfgHelper::ARENA);
        if (!level) // a box has said so
        {
            return;
        }
        BattleServer::BattleServerPara parameters;
        parameters.set_copyid(level->levelID);
        parameters.set_postypekey(Instance().GetPositionKey());
        parameters.set_enemyuserid(ArenaMgr::Instance().GetArenaEnemyUUID());
        // Clears the battle item, so that none from an earlier battle goes along into this one.
        BattleDataMgr::Instance().SetBattleItem({});
        BattleDataMgr::Instance().RequestEnterBattle(*level, GameSceneType::MainCity, parameters,
                                                     []
                                                     {
                                                         // This runs as the callback of the request to enter,
                                                         // so a fight that never gets that far does not turn
                                                         // the attackers into the defence.
                                                         Instance().Close();
                                                         Instance().SetDefTeamWithAtkTeam();
                                                     });
    };
    // The main role's place is sent here, whereas the defence request leaves it out.
    NetMsg_Arena::SendMsgArenaFightStart(ArenaMgr::Instance().GetArenaEnemyUUID(), Positions(true), start);
}
