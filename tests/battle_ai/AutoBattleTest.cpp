#include "battle/BattleHooks.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/BattleRoleData.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"
#include "engine/base/Random.h"
#include "lineup/ArmyInfo.h"
#include "support/BattleDriver.h"
#include "support/ViewTest.h"

#include <cstdlib>
#include <fmt/format.h>
#include <fstream>

/// A main role and four heroes against the same, on their own.
class AutoBattleTest : public ViewTest
{
protected:
    /// Every hit with the frame in which it fell, and how it ended.
    using Story = std::vector<std::string>;

    static Story Fight()
    {
        engine::Random::Instance().Seed(17);
        BattleDriver driver;
        driver.LeaveToAI();
        Battle& battle = BattleDriver::Prepare(eBattleMode::PVP, BattleSceneType::PVP_NORMAL_SERVER);
        battle.info.SetAutoBattle(true);
        AddTeam([&](const auto& fighter) { battle.teams.AddRoleDataToOurTeam(0, fighter); });
        AddTeam([&](const auto& fighter) { battle.teams.AddRoleDataToEnemyTeam(0, fighter); });

        Story story;
        int32_t frame = 0;
        const auto tell = [&](const Character& unit, const std::string& what)
        {
            const std::string& side = EnumNamesOf<ePlayerCamp>().Text(static_cast<int32_t>(unit.m_playerCamp));
            story.push_back(fmt::format("{}: {} {} {}", frame, side, unit.ModelId, what));
        };
        BattleHooks::Instance().showUnitHpDamage = [&](const Character& unit, int64_t hurt, bool, const std::string&)
        { tell(unit, std::to_string(hurt)); };
        const RemovalAction deaths = UIEventMgr::Register(
            BattleEvent::MEMBER_DEAD, [&](const ScriptValue& unit) { tell(*unit.As<engine::Ref<Character>>(), "dies"); });
        driver.Start();
        const auto isOver = [&] { return !driver.events.empty() && driver.events.back() == "FINISH 0"; };
        for (; !isOver() && frame < 4000; ++frame)
        {
            driver.Step();
        }
        for (const ePlayerCamp side : {ePlayerCamp::Me, ePlayerCamp::Enemy})
        {
            story.push_back(battle.units.IsAllianceAllDie(side) ? "all dead" : "alive");
        }
        deaths();
        BattleDriver::Leave();
        return story;
    }

    template <class F>
    static void AddTeam(F add)
    {
        int32_t position = 0;
        for (const char* role : {"100001_1", "201001_1", "202001_1", "203001_1", "204001_1"})
        {
            const auto fighter = BattleDriver::Fighter(role, position, position == 0);
            if (position == 0)
            {
                fighter->MagicData = std::make_shared<ArmyMagic>(602001, 1);
            }
            add(fighter);
            ++position;
        }
    }
};

TEST_F(AutoBattleTest, X)
{
    for (auto& l : Fight()) puts(l.c_str());
}
