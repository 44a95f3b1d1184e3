#include "hero/RoleUpgradeCfg.h"
#include "localserver/Days.h"
#include "localserver/Player.h"
#include "localserver/Services.h"
#include "localserver/World.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "tables/ConfigMgr.h"
#include "util/GameTypes.h"

#include <algorithm>

namespace localserver
{

/// Milliseconds since 1970; 0 while there is nothing to recover.
struct StaminaState
{
    int64_t since = 0; // the next point has been growing
    int64_t full = 0;  // when all will be there, as the client was told
};
RECORD_FIELDS(StaminaState, since, full)

namespace
{

constexpr int32_t Stamina = static_cast<int32_t>(eSpecialItemId::Power);
constexpr int64_t Growth = 360'000; // of a point, in milliseconds

int64_t MostStamina(Player& player)
{
    const int64_t level = player.records.Number(DataSyn::ROLE_BASE_ITEM, player.id, "level");
    const auto row = player.world.tables.Get<RoleUpgradeCfg>(ConfigMgr::Instance().m_RoleUpgradeCfg).Find(level);
    const int64_t most = row ? row->maxPower : 0;
    if (player.records.Number(DataSyn::USER_GAME_DATA, player.id, "maxPower") != most)
    {
        player.records.Change(DataSyn::USER_GAME_DATA, player.id)["maxPower"] = most;
    }
    return most;
}

void TellTimes(Player& player)
{
    const auto& [since, full] = player.states.Get<StaminaState>();
    const auto secondsUntil = [now = player.world.clock.Now()](int64_t time)
    { return time == 0 ? -1 : SecondsUntil(time, now); };
    Json::Object& times = player.records.Change(DataSyn::POWER_INFO, player.id);
    times["nTime"] = secondsUntil(since == 0 ? 0 : since + Growth);
    times["tTime"] = secondsUntil(full);
}

/// The points that have grown meanwhile. The client counts the times down by itself, so it hears of them only when
/// they have taken another course.
void RecoverStamina(Player& player)
{
    auto& state = player.states.Get<StaminaState>();
    const int64_t now = player.world.clock.Now();
    const int64_t most = MostStamina(player);
    const int64_t missing = most - player.Amount(Stamina);
    if (missing > 0 && state.since == 0)
    {
        state.since = now;
    }
    const int64_t grown = missing > 0 ? std::clamp<int64_t>((now - state.since) / Growth, 0, missing) : 0;
    if (grown > 0)
    {
        player.records.Change(DataSyn::USER_GAME_DATA, player.id)["power"] = player.Amount(Stamina) + grown;
        state.since += grown * Growth;
    }
    if (grown >= missing)
    {
        state.since = 0;
    }
    const int64_t full = state.since == 0 ? 0 : state.since + (missing - grown) * Growth;
    if (grown > 0 || full != state.full)
    {
        state.full = full;
        TellTimes(player);
    }
}

} // namespace

void AddStamina(Services& services)
{
    services.onEntry.push_back(TellTimes);
    services.onNewDay.push_back(TellTimes); // the record goes out for the purchases of the day
    services.onSettle.push_back(RecoverStamina);
}

} // namespace localserver
