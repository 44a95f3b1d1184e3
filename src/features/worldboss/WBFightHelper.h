#pragma once

#include "core/PSingleton.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace WorldBoss
{
class FightBeginRep;
}
struct CopyCfg;
struct WBBroatCastData;

/// How a fight against the world boss ended.
enum class WBFightEndType : int32_t
{
    None,
    BeKilled, // the player's side has fallen
    BattleTimeUp,
    ActivityOver, // the boss has left
    OtherKillBoss,
    KillBoss,
};
ENUM_NAMES(WBFightEndType, None, BeKilled, BattleTimeUp, ActivityOver, OtherKillBoss, KillBoss)

/// The player's fight against the world boss, from the request to the report.
class WBFightHelper : public PSingleton<WBFightHelper>
{
public:
    using Level = std::shared_ptr<const CopyCfg>;

    /// The server knows his lineup. Calls back when the battle begins.
    void ApplyEnterBattle(const std::vector<std::string>& heroIds, const Level& level,
                          const std::function<void()>& onEntered);
    /// Reports the end, and shows it whatever becomes of the report.
    void ApplyExistBattle(bool isWin, int32_t restTime);
    /// The boss is dead or has left: a fight that runs ends at once, one that is being loaded with its first blow.
    void HandlerServerBC(const WBBroatCastData& news);

    /// What the last fight has cost the boss, and what he had left then.
    int64_t GetTotalHurt(int64_t& life) const;

    /// In gold, for the next revival.
    static int32_t GetReliveCost();
    /// For his card among the activities: when he comes or goes.
    static std::string GetPveTips();

private:
    void EnterBattle(const WorldBoss::FightBeginRep& armies, const Level& level);
    void Settle() const;
    void ShowEnd(int32_t restTime);

    int64_t beforeFightHp = 0;
    std::string bossID; // in the battle
    bool inBattle = false;
    bool m_isFighting = false; // the battle has been loaded and runs
    bool m_isCalledOff = false;
    WBFightEndType endType = WBFightEndType::None;
    std::string killBossRoleName;
};
