/*
 * Takes the team from its room into the fight in steps that each wait for the server: START_FIGHT
 * is sent, its answer leads to the request for the battle, and that answer brings the armies as
 * JSON to Enter. Enter fills TeamBattleBattleViewData, hands the same armies to BattleDataMgr and
 * starts the battle. The order of the team's members, taken from MembersWithArmies, runs through
 * all of it.
 */
#include "teambattle/TeamBattleEntry.h"

#include "battle/flow/BattleDataMgr.h"
#include "battle/units/MonsterTables.h"
#include "campaign/CopyCfgHelper.h"
#include "engine/base/Log.h"
#include "lineup/ArmyInfo.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/teamBattle/teamBattle.pb.h"
#include "teambattle/NetMsg_TeamBatlle.h"
#include "teambattle/TBTeamItemHolder.h"
#include "teambattle/TeamBattleModulesData.h"
#include "teambattle/TeamBattleTables.h"
#include "ui/ViewTypes.h"

#include <algorithm>

using namespace teamBattle;
using OwnArmies = std::vector<TeamBattleBattleViewData::OwnArmy>;

namespace
{

std::vector<std::shared_ptr<StaticMemberTeamInfo>> MembersWithArmies()
{
    const auto team = TBTeamItemHolder::Instance().get();
    // A copy of the list, so that erasing members without a player id leaves the team's own record
    // whole.
    auto members = team ? team->teamMembers : std::vector<std::shared_ptr<StaticMemberTeamInfo>>();
    std::erase_if(members, [](const auto& member) { return member->PlayerId().empty(); });
    return members;
}

void SavePositions()
{
    std::string positions;
    const auto members = MembersWithArmies();
    for (size_t i = 0; i < members.size(); ++i)
    {
        // Each member becomes "userID&index|", counted from 0: users a and b give "a&0|b&1|". An
        // empty team sends nothing.
        positions += fmt::format("{}&{}|", members[i]->userID, i);
    }
    if (!positions.empty())
    {
        TeamBattleReqMsg request = NetMsg_TeamBatlle::RequestForFight(SAVE_MEMBER_POSITION);
        request.set_mempos(positions);
        NetMsg_TeamBatlle::SendSaveTeamPos(request);
    }
}

void Enter(const CopyCfg& level, const TBMonsterCombinationCfg& wave, int32_t battleType,
           const BattleDataMgr::Texts& ours, const BattleDataMgr::Texts& enemies)
{
    BattleDataMgr::Armies armies;
    for (const std::string& text : ours)
    {
        if (auto army = ArmyInfo::fromJson(text))
        {
            armies.push_back(std::move(army));
        }
        else
        {
            // A text that can't be read costs only that army; the others still fight.
            engine::Log::Error("创建服务器的json字符串ArmyInfo失败，，，{}", text);
        }
    }
    TeamBattleBattleViewData& data = TeamBattleBattleViewData::Instance();
    // Cleared before it is filled, so that nothing of an earlier fight, such as its dead, remains.
    data.Clear();
    data.SetViewData(TeamBattleEntry::InOrderOfMembers(armies), TeamBattleEntry::MonstersOf(wave));
    BattleDataMgr::Armies inOrder;
    // The battle gets its armies from the record, not straight from the answer.
    // TeamBattleFightView uses the battle's team number as an index into OwnerArmy, so both lists
    // must have the same order.
    std::ranges::transform(data.OwnerArmy(), std::back_inserter(inOrder), [](const auto& own) { return own.army; });

    BattleDataMgr& battles = BattleDataMgr::Instance();
    // This pointer shares ownership of nothing: it points to the singleton, and releasing it must
    // not delete the record.
    battles.SetTeamBattleBattleViewData({std::shared_ptr<void>(), &data});
    battles.SetBattleItem({});
    battles.SetBattleData(level, battleType);
    battles.SetBattleRoleData(inOrder);
    battles.SetBattleEnemyData(enemies);
    battles.EnterBattle(level.levelID, GameSceneType::MainCity);
    SavePositions();
}

} // namespace

std::vector<MonsterInfo> TeamBattleEntry::MonstersOf(const TBMonsterCombinationCfg& wave)
{
    std::vector<MonsterInfo> teams;
    for (const std::string& id : {wave.monsterTeam1, wave.monsterTeam2, wave.monsterTeam3})
    {
        const auto row = id.empty() ? nullptr : BattleHelper::Instance().GetCfg(id);
        // The first enemy of a row stands for the whole team on screen, with his name, picture,
        // level and quality. An empty id, a missing row or a missing monster gives no entry, so
        // later teams move up.
        if (const auto monster = row ? MonsterCfgMgr::GetById(row->Enemy_1) : nullptr)
        {
            teams.push_back({.monsterName = monster->name,
                             .imageName = monster->imageName,
                             .monsterLevel = monster->level,
                             .qualityId = monster->qualityId,
                             .battleInfo = row});
        }
    }
    return teams;
}

OwnArmies TeamBattleEntry::InOrderOfMembers(const std::vector<std::shared_ptr<ArmyInfo>>& armies)
{
    OwnArmies own;
    // Members lead the search, so the result follows their order, not that of the armies. For
    // members a, b and armies b, a it is a, b; a member whose army didn't come is skipped.
    for (const auto& member : MembersWithArmies())
    {
        const auto army =
            std::ranges::find_if(armies,
                                 [id = member->PlayerId()](const auto& candidate)
                                 {
                                     const auto& player = candidate->player;
                                     // An army without player data can't be matched to anyone and
                                     // drops out here.
                                     return player && player->roleBaseInfo && player->roleBaseInfo->id == id;
                                 });
        if (army != armies.end())
        {
            own.push_back({.army = *army, .userID = member->userID});
        }
    }
    return own;
}

void TeamBattleEntry::BeginFight()
{
    const auto ask = [](const TeamBattleRspMsg&)
    {
        // Looked up when the server has agreed, with the wave that is current then. If the wave or
        // its level isn't in the tables, no battle is requested.
        const auto wave =
            TBMonsterCombinationCfgHelper::Instance().GetCfg(TeamBattleModulesData::GetCurData().WaveKey());
        const auto level = wave ? CopyCfgHelper::Instance().GetCopyCfg(wave->copyId) : nullptr;
        if (!level)
        {
            return;
        }
        BattleServer::BattleServerPara parameters;
        parameters.set_copyid(level->levelID);
        parameters.set_postypekey("default");
        BattleDataMgr::Instance().RequestEnterBattle(*level, parameters,
                                                     [level, wave](int32_t type, const auto& ours, const auto& enemies)
                                                     { Enter(*level, *wave, type, ours, enemies); });
    };
    NetMsg_TeamBatlle::SendInBattle(NetMsg_TeamBatlle::RequestForFight(START_FIGHT), ask);
}
