/*
 * Answers a player's request to begin a battle with the armies of both sides, and remembers the
 * level's type so that a later report can be matched to it. Answer asks the maker registered in
 * services.battles for that type, or AgainstTheTable where there is none, and writes the sides it
 * gets into the reply. TakeBattle spends the remembered type, so a battle has to be answered here
 * before its report can count.
 */
#include "localserver/services/BattleEntry.h"

#include "battle/BattleEnums.h"
#include "engine/base/Log.h"
#include "localserver/Armies.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Campaign.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"

#include <algorithm>

using namespace BattleServer;

namespace localserver
{

namespace
{

/// The last battle that a player was given.
struct BegunBattle
{
    int32_t levelType = -1; // none once it was reported
};
RECORD_FIELDS(BegunBattle, levelType)

/// The usual battle: the table knows the monsters, and the client has it.
BattleSides AgainstTheTable(Player& player, const CopyCfg& level, const BattleServerPara& battle)
{
    constexpr auto Type = BattleSceneType::PVE_NORMAL_LOCAL;
    if (level.battleType != static_cast<int32_t>(Type) || !IsLevelOpen(player, level))
    {
        return {};
    }
    return {.type = Type, .ours = {ArmyOf(player, StoredLineup(player, battle.postypekey()))}, .enemies = {}};
}

bool HasFighters(const ArmyInfo& army)
{
    return army.player || !army.heroList.empty();
}

void Answer(Player& player, const BattleServerRequest& request, BattleServerResponse& reply)
{
    const BattleServerPara& battle = request.paraforcopy();
    const auto level = LevelOf(player, battle.copyid());
    const auto& makers = player.world.services.battles;
    const auto maker = makers.find(level->levelType);
    const BattleSides sides =
        maker == makers.end() ? AgainstTheTable(player, *level, battle) : maker->second(player, *level, battle);
    reply.set_requesttype(request.requesttype());
    reply.set_copytype(request.copytype());
    reply.set_battletype(static_cast<int32_t>(sides.type));
    // A maker refuses by returning no sides: none_of is true for an empty list, just as when no
    // army has a player or heroes. BegunBattle isn't touched then, so an earlier battle can still
    // be reported.
    if (std::ranges::none_of(sides.ours, HasFighters))
    {
        engine::Log::Info("Local server, refused a battle in level {} of type {}", level->levelID, level->levelType);
        return reply.set_resulttype(Fail);
    }
    std::ranges::for_each(sides.ours, [&](const ArmyInfo& army) { reply.add_myarmyinfo(TextOf(army)); });
    std::ranges::for_each(sides.enemies, [&](const ArmyInfo& army) { reply.add_enemyarmyinfo(TextOf(army)); });
    player.states.Get<BegunBattle>() = {level->levelType};
    reply.set_resulttype(BattleServer::Success);
}

} // namespace

bool TakeBattle(Player& player, int32_t levelType)
{
    BegunBattle& begun = player.states.Get<BegunBattle>();
    const bool isThis = begun.levelType == levelType;
    // Spent only on a match: asking for type 3 while 5 is remembered gives false and leaves the 5.
    if (isThis)
    {
        begun = {};
    }
    return isThis;
}

void AddBattleEntry(Services& services)
{
    services.Add(MsgDef::MSG_BATTLE_SERVER, Answer);
}

} // namespace localserver
