#pragma once

#include "battle/BattleEnums.h"
#include "engine/base/Random.h"

#include <cstdint>
#include <map>
#include <memory>
#include <vector>

namespace CONFIG_battle
{
struct monsterAI;
}

/// A row of the monster AI at work.
class AICfgWraper
{
public:
    using Row = std::shared_ptr<const CONFIG_battle::monsterAI>;

    explicit AICfgWraper(Row row) : cfg(std::move(row)) {}

    Row cfg;
    bool passed = false; // its condition holds

    void addCdCount(float seconds) { m_cdCount += seconds; }
    void resetCdCount() { m_cdCount = 0; }
    /// It has waited long enough.
    bool isInCD() const;

private:
    float m_cdCount = 0;
};

/// The conditions under which a monster does something. Those of the player's units are empty.
class ConditionChecker
{
public:
    /// Draws its chances from a generator of its own, which begins with a number of the shared one.
    ConditionChecker();
    static std::shared_ptr<ConditionChecker> OfGroup(int32_t groupId);

    void SetCheckList(const std::vector<AICfgWraper::Row>& rows);
    std::vector<AICfgWraper>& getByType(BattleEnums::eAICheckConditionType type) { return m_checkMap[type]; }
    void addCdCount(float seconds);
    /// Of those that hold the first by priority that has luck; or none.
    AICfgWraper* GetActiveCfg();

private:
    std::map<BattleEnums::eAICheckConditionType, std::vector<AICfgWraper>> m_checkMap;
    engine::Random m_random;
};

namespace AICfgMgr
{
std::vector<AICfgWraper::Row> GetByGroupId(int32_t groupId);
} // namespace AICfgMgr
