/*
 * Decides whether a player may fight or sweep a level of the daily trials, and sets up his side of
 * the battle. MayTry is the common gate: With asks it before a battle and MaySweepTrial before a
 * sweep, while UseTries writes down what was spent. Tries, stars and coins are kept in the
 * TrialState that TrialOf hands out.
 */
#include "localserver/services/TrialBattles.h"

#include "battle/BattleEnums.h"
#include "campaign/CopyCfg.h"
#include "localserver/Armies.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "localserver/services/Campaign.h"
#include "localserver/services/Trials.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/CopyService/CopyService.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"

#include <algorithm>

using namespace CopyService;
using CONFIG_pve::copyInfo;

namespace localserver
{

namespace
{

int32_t LevelOfRole(const Player& player)
{
    return static_cast<int32_t>(player.records.Number(DataSyn::ROLE_BASE_ITEM, player.id, "level"));
}

bool IsDifficultyOpen(const Player& player, int32_t level)
{
    // A level without a row in the table counts as closed.
    return std::ranges::any_of(
        player.world.tables.Get<CONFIG_pve::copyLevel>(), [&](const auto& difficulty)
        { return difficulty->levelID == std::to_string(level) && difficulty->openLv <= LevelOfRole(player); });
}

/// The table's monsters, against the lineup that is stored for this kind of trials.
BattleMaker With(BattleCommon::eBattlePositionType lineup)
{
    return [lineup](Player& player, const CopyCfg& level, const BattleServer::BattleServerPara& battle) -> BattleSides
    {
        const auto trial = TrialWithLevel(player, level.levelID);
        // Asks for one try but doesn't use it up. Empty sides stand for no battle.
        if (!trial || MayTry(player, *trial, level.levelID, 1) != ITEM_BACK)
        {
            return {};
        }
        return {.type = BattleSceneType::PVE_NORMAL_LOCAL,
                .ours = {ArmyOf(player, StoredLineup(player, battle.postypekey(), lineup))},
                .enemies = {}};
    };
}

/// Each difficulty by itself. A fortune level always counts as won: there it is known what the fight has brought.
bool HasWon(Player& player, const copyInfo& trial, int32_t level)
{
    return trial.type == CopyType::COPY_TYPE_FORTUNE ? TrialOf(player, trial.id).coins.contains(level)
                                                     : LevelRecordOf(player, level).passStar > 0;
}

} // namespace

EResultType MayTry(Player& player, const copyInfo& trial, int32_t level, int32_t times, bool hasBegun)
{
    // A fight that has begun skips only the test of the day; difficulty and tries are still
    // checked. With 1 try left, 2 times give NOT_ENOUGH_TIMES.
    if ((!hasBegun && !IsTrialDay(player, trial)) || !IsDifficultyOpen(player, level))
    {
        return NOT_OPEN;
    }
    return TriesLeft(player, trial) < times ? NOT_ENOUGH_TIMES : ITEM_BACK;
}

EResultType MaySweepTrial(Player& player, const copyInfo& trial, int32_t level, int32_t times)
{
    // A count of 0 or less is turned away here, since the test of the tries in MayTry would let it
    // pass.
    const bool mayEver = times > 0 && HasWon(player, trial, level) && LevelOfRole(player) >= trial.sweepLv;
    const EResultType result = mayEver ? MayTry(player, trial, level, times) : NOT_OPEN;
    return result == ITEM_BACK ? SWEEP_SUCCESS : result;
}

void UseTries(Player& player, const copyInfo& trial, int32_t times, int32_t stars)
{
    TrialState& state = TrialOf(player, trial.id);
    state.used += times;
    // Stars only go up, and the best counts for the whole trial, not for one level.
    state.passStar = std::max(state.passStar, stars);
}

void AddTrialBattles(Services& services)
{
    services.battles[CopyType::COPY_TYPE_TRIAL] = With(BattleCommon::Lxsg);
    services.battles[CopyType::COPY_TYPE_FORTUNE] = With(BattleCommon::Jbzd);
    services.battles[CopyType::COPY_TYPE_CELESTIAL] = With(BattleCommon::Schj);
}

} // namespace localserver
