#include "battle/BattleEvents.h"
#include "battle/BattleHooks.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/BattleRoleData.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "engine/base/Random.h"
#include "hero/RoleCfgHelper.h"
#include "playerdata/tagItemData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "support/BattleDriver.h"
#include "support/ViewTest.h"

#include <algorithm>
#include <cstdlib>
#include <fmt/format.h>
#include <fstream>

/// A main role with a full magic weapon and four heroes against the same, all on their own.
class AutoBattleTest : public ViewTest
{
protected:
    /// Every hit and death with its frame, and how many are left on each side.
    using Story = std::vector<std::string>;

    static Story Fight()
    {
        engine::Random::Instance().Seed(17);
        BattleDriver driver;
        driver.LeaveToAI();
        Battle& battle = BattleDriver::Prepare(eBattleMode::PVP, BattleSceneType::PVP_NORMAL_SERVER);
        battle.info.SetAutoBattle(true);
        for (const auto& fighter : Team(602002))
        {
            battle.teams.AddRoleDataToOurTeam(0, fighter);
        }
        for (const auto& fighter : Team(602003))
        {
            battle.teams.AddRoleDataToEnemyTeam(0, fighter);
        }

        Story story;
        int32_t frame = 0;
        const auto tell = [&](const Character& unit, const std::string& what)
        {
            const bool isOurs = unit.m_playerCamp == ePlayerCamp::Me;
            story.push_back(fmt::format("{}: {} {} {}", frame, isOurs ? "our" : "their", unit.ModelId, what));
        };
        BattleHooks::Instance().showUnitHpDamage = [&](const Character& unit, int64_t hurt, bool, const std::string&)
        { tell(unit, std::to_string(hurt)); };
        RemovalActions listeners;
        listeners += UIEventMgr::Register(BattleEvent::MEMBER_DEAD, [&](const ScriptValue& unit)
                                          { tell(*unit.As<engine::Ref<Character>>(), "dies"); });
        bool isOver = false;
        listeners += UIEventMgr::Register(BattleEvent::FINISH, [&] { isOver = true; });
        driver.Start();
        for (; !isOver && frame < 4000; ++frame)
        {
            driver.Step();
        }
        story.push_back(
            fmt::format("{} against {}", battle.units.GetPlayerList().size(), battle.units.GetMonsterList().size()));
        return story;
    }

    static std::vector<std::shared_ptr<BattleRoleData>> Team(int32_t magicWeapon)
    {
        const auto weapon = tagMagicData::CreateMagicItem(magicWeapon, {{ItemBag::Magic_Level, "1"}});
        std::vector<std::shared_ptr<BattleRoleData>> team = {
            std::make_shared<BattleRoleData>(*RoleCfgHelper::GetCfg("100001_1"), true, 0, nullptr, weapon.get())};
        team.front()->m_FightForce->MagicPercent = 1;
        for (const char* hero : {"201001_1", "202001_1", "203001_1", "204001_1"})
        {
            team.push_back(BattleDriver::Fighter(hero, static_cast<int32_t>(team.size())));
        }
        return team;
    }

    /// The same fight in a process of its own, whose memory lies elsewhere.
    Story FightElsewhere() const
    {
        const std::filesystem::path file = folder.Path() / "story";
        const auto self = std::filesystem::read_symlink("/proc/self/exe");
        const std::string command = fmt::format("{}='{}' '{}' --gtest_filter=AutoBattleTest.* > '{}.log' 2>&1",
                                                StoryFile, file.string(), self.string(), file.string());
        EXPECT_EQ(std::system(command.c_str()), 0);
        std::ifstream stream(file);
        Story story;
        for (std::string line; std::getline(stream, line);)
        {
            story.push_back(line);
        }
        return story;
    }

    static int64_t RunningComponents()
    {
        Step(); // what has ended goes
        return std::ranges::count_if(engine::SceneObject::FindAll<engine::Component>(), &engine::Component::IsRunning);
    }

    static constexpr const char* StoryFile = "FIGHT_STORY_FILE";
};

TEST_F(AutoBattleTest, OneSideFallsInTheSameWayEachTimeAndNothingStays)
{
    const Story first = Fight();
    if (const char* file = std::getenv(StoryFile))
    {
        std::ofstream(file) << fmt::format("{}\n", fmt::join(first, "\n"));
        return;
    }
    EXPECT_EQ(first.back(), "3 against 0");
    EXPECT_EQ(FightElsewhere(), first);

    const int64_t running = RunningComponents();
    const std::vector<RemovalAction> registrations = UIEventMgr::Record([&] { EXPECT_EQ(Fight(), first); });
    EXPECT_EQ(RunningComponents(), running);
    EXPECT_TRUE(std::ranges::none_of(registrations, [](const RemovalAction& undo) { return static_cast<bool>(undo); }));
}
