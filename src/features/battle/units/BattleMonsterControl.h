#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

namespace CONFIG_battle
{
struct Battle;
struct Monster;
} // namespace CONFIG_battle
class Battle;

struct BattleMonsterData
{
    std::string id;
    int32_t xPosition = 0; // on the enemies' grid
    int32_t zPosition = 0;
    std::shared_ptr<const CONFIG_battle::Monster> monster;
    std::map<int32_t, int32_t> dropItemList; // what falls when it dies: item and count
};

/// The monsters that the battle table gives a level, round by round.
class BattleMonsterControl
{
public:
    using Wave = std::vector<BattleMonsterData>;

    explicit BattleMonsterControl(Battle& battle) : m_battle(battle) {}

    /// Those of the battle's level; the battle then has as many rounds as there are waves.
    void InitData();
    Wave GetAllMonster() const;
    bool HasNextRound() const { return m_nextBattleIndex < static_cast<int32_t>(m_waves.size()); }
    /// The wave that comes next; none after the last.
    const Wave* GetCurrentMonsterTeamData() const;
    void IncrementMonsterTeamIndex() { ++m_nextBattleIndex; }
    int32_t GetMonsterTeamIndex() const { return m_nextBattleIndex; }
    void Clean();

private:
    static Wave MonstersOf(const CONFIG_battle::Battle& row);

    Battle& m_battle;
    std::vector<Wave> m_waves;
    int32_t m_nextBattleIndex = 0;
};
