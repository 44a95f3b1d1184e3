/*
 * Plays whole fights between two computer-led teams and compares them as lists of text lines.
 * Fight seeds the random numbers, builds both sides, steps until the end and returns the hits and
 * deaths it was told of, with the outcome as the last line. One test checks that a fight leaves no
 * components or listeners behind; the other that a seed gives the same list in another order of
 * fights and in a second process. That process is this same executable, which an environment
 * variable tells to write its last list to a file instead of comparing.
 */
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
#include "support/Folders.h"
#include "support/ViewTest.h"

#include <algorithm>
#include <cstdlib>
#include <fmt/format.h>
#include <fstream>

/// A main role with a full magic weapon and four heroes against the same, all on their own.
class AutoBattleTest : public ViewTest
{
protected:
    /// Every hit and death with its frame, and who falls in the end.
    using Story = std::vector<std::string>;

    static Story Fight(uint32_t seed)
    {
        // Seeded before the driver and the teams exist, so that random numbers drawn while they
        // are set up also depend on the seed.
        engine::Random::Instance().Seed(seed);
        BattleDriver driver;
        driver.LeaveToAI();
        Battle& battle = BattleDriver::Prepare(eBattleMode::PVP, BattleSceneType::PVP_NORMAL_SERVER);
        battle.info.SetAutoBattle(true);
        for (const auto& fighter : Team("100001_1", 602002))
        {
            battle.teams.AddRoleDataToOurTeam(0, fighter);
        }
        for (const auto& fighter : Team("100003_1", 602003))
        {
            battle.teams.AddRoleDataToEnemyTeam(0, fighter);
        }

        Story story;
        int32_t frame = 0;
        // Reads the frame by reference, so a line carries the step during which it was told. Two
        // fights with the same hits at different times therefore differ.
        const auto tell = [&](const Character& unit, const std::string& what)
        {
            const bool isOurs = unit.m_playerCamp == ePlayerCamp::Me;
            story.push_back(fmt::format("{}: {} {} {}", frame, isOurs ? "our" : "their", unit.ModelId, what));
        };
        BattleHooks::Instance().showUnitHpDamage = [&](const Character& unit, int64_t hurt, bool, const std::string&)
        { tell(unit, std::to_string(hurt)); };
        // Both listeners refer to locals of this call and mustn't outlive it, so what undoes them
        // is gathered here.
        RemovalActions listeners;
        listeners += UIEventMgr::Register(BattleEvent::MEMBER_DEAD, [&](const ScriptValue& unit)
                                          { tell(*unit.As<engine::Ref<Character>>(), "dies"); });
        bool isOver = false;
        listeners += UIEventMgr::Register(BattleEvent::FINISH, [&] { isOver = true; });
        driver.Start();
        // The limit ends a fight that neither side can win; its story then closes with
        // "undecided".
        for (; !isOver && frame < 4000; ++frame)
        {
            driver.Step();
        }
        const bool haveWeFallen = battle.units.IsAllianceAllDie(ePlayerCamp::Me);
        const bool haveTheyFallen = battle.units.IsAllianceAllDie(ePlayerCamp::Enemy);
        // Equal flags mean that both sides stand or both have fallen, and neither counts as a win.
        story.emplace_back(haveWeFallen == haveTheyFallen ? "undecided" : haveWeFallen ? "we fall" : "they fall");
        return story;
    }

    static std::vector<std::shared_ptr<BattleRoleData>> Team(const char* mainRole, int32_t magicWeapon)
    {
        const auto weapon = tagMagicData::CreateMagicItem(magicWeapon, {{ItemBag::Magic_Level, "1"}});
        std::vector<std::shared_ptr<BattleRoleData>> team = {
            std::make_shared<BattleRoleData>(*RoleCfgHelper::GetCfg(mainRole), true, 0, nullptr, weapon.get())};
        team.front()->m_FightForce->MagicPercent = 1;
        for (const char* hero : {"201001_1", "202001_1", "203001_1", "205001_1"})
        {
            // The size before the push is the hero's position: the main role holds 0, so the
            // heroes get 1 to 4.
            team.push_back(BattleDriver::Fighter(hero, static_cast<int32_t>(team.size())));
        }
        return team;
    }

    /// The last fight in a process of its own, whose memory lies elsewhere.
    Story FightElsewhere() const
    {
        const std::filesystem::path file = folder.Path() / "story";
        const auto self = std::filesystem::read_symlink("/proc/self/exe");
        // The assignment before the command sets the variable for the child alone. It makes the
        // child take the writing branch of the test, so it starts no further process.
        const std::string command = fmt::format("{}={} {} --gtest_filter=AutoBattleTest.TheSame* > {}.log 2>&1",
                                                StoryFile, ForShell(file), ForShell(self), ForShell(file));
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

TEST_F(AutoBattleTest, OneSideFallsAndNothingStays)
{
    EXPECT_NE(Fight(1).back(), "undecided"); // it loads what stays for the next one
    const int64_t running = RunningComponents();
    // An undo that still converts to true belongs to a listener the fight has left registered.
    const std::vector<RemovalAction> registrations = UIEventMgr::Record([] { Fight(1); });
    EXPECT_EQ(RunningComponents(), running);
    EXPECT_TRUE(std::ranges::none_of(registrations, [](const RemovalAction& undo) { return static_cast<bool>(undo); }));
}

/// Whatever was fought before: pools hand out other copies then, and the clocks stand elsewhere.
TEST_F(AutoBattleTest, TheSameSeedGivesTheSameFight)
{
    constexpr uint32_t Fights = 8;
    std::vector<Story> stories;
    for (uint32_t seed = 0; seed < Fights; ++seed)
    {
        stories.push_back(Fight(seed));
    }
    if (const char* file = std::getenv(StoryFile))
    {
        // The child has fought seeds 0 to 7 by now, and the last of them is the one the parent
        // compares.
        std::ofstream(file) << fmt::format("{}\n", fmt::join(stories.back(), "\n"));
        return;
    }
    // Counts from 7 down to 0; comparing before the decrement keeps the unsigned seed from
    // wrapping too early. Backwards, a fight follows another one than before: seed 3 came after 2
    // and now comes after 4.
    for (uint32_t seed = Fights; seed-- > 0;)
    {
        EXPECT_EQ(Fight(seed), stories[seed]) << seed;
    }
    EXPECT_EQ(FightElsewhere(), stories.back());
}
