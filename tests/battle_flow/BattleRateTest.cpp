/*
 * Checks how the chosen battle speed is kept, limited and offered. Apply stores a choice for a
 * kind of level and sets the running speed, Clean ends the speed but keeps the choice, and the
 * button asks for the next open speed along with the reason why another one is closed.
 */
#include "battle/flow/BattleRateControlLogic.h"

#include "campaign/CopyCfg.h"
#include "core/TimeScale.h"
#include "engine/time/Clock.h"
#include "support/PlayerTest.h"
#include "support/TableFiles.h"
#include "tables/ConfigMgr.h"
#include "tables/TableText.h"
#include "tables/battleRateCfg/battleRateCfg.h"

class BattleRateTest : public PlayerTest
{
protected:
    BattleRateTest()
    {
        SetPrivileges(0);
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me"})"}});
        SetLevel(3);
    }
    ~BattleRateTest() override { TimeScale::EndSpeeds(); }

    /// Speed 2 opens with level 3, speed 3 with level 15.
    static void SetLevel(int32_t level) { Sync({Base("me", 100001, level)}); }
};

using namespace BattleRateControlLogic;

TEST_F(BattleRateTest, TheChoiceIsKeptForEachKindOfLevel)
{
    // Normal and elite levels share one choice, while trial levels have their own and stay at 1.
    Apply(CopyType::COPY_TYPE_NORMAL, "2");
    Step();
    EXPECT_EQ(engine::Clock::TimeScale(), 2);
    EXPECT_EQ(GetCurrentRate(CopyType::COPY_TYPE_ELITE), 2);
    EXPECT_EQ(GetCurrentRate(CopyType::COPY_TYPE_TRIAL), 1);
    Clean();
    EXPECT_EQ(engine::Clock::TimeScale(), 1);
    // Without a speed the stored choice is used again.
    Apply(CopyType::COPY_TYPE_ELITE);
    EXPECT_EQ(engine::Clock::TimeScale(), 2);
    Apply(CopyType::COPY_TYPE_ELITE, "fast");
    EXPECT_EQ(GetCurrentRate(CopyType::COPY_TYPE_ELITE), 1);
    EXPECT_EQ(engine::Clock::TimeScale(), 2) << "no such speed";
}

TEST_F(BattleRateTest, AMistypedSpeedLetsTheFightGoOn)
{
    // The row belongs to the shared table, so its value is put back at the end.
    auto& row = const_cast<CONFIG_battleRateCfg::battleRateCfg&>(*CONFIG_battleRateCfg::battleRateCfg::GetByKey("2"));
    const float packaged = row.realRate;
    // Zero, negative and tiny cells fall back to 1, 1500 is capped at 10, and 0.8 is taken as it
    // is.
    const std::pair<float, float> cases[] = {{0, 1}, {-2, 1}, {0.0015f, 1}, {1500, 10}, {0.8f, 0.8f}};
    for (const auto& [cell, speed] : cases)
    {
        row.realRate = cell;
        Apply(CopyType::COPY_TYPE_NORMAL, "2");
        Step();
        EXPECT_EQ(engine::Clock::TimeScale(), speed) << cell;
    }
    row.realRate = packaged;
}

TEST_F(BattleRateTest, TheButtonSkipsWhatIsClosedAndSaysWhy)
{
    const int32_t type = CopyType::COPY_TYPE_TRIAL;
    EXPECT_EQ(GetNextRateNoOut(type), std::pair(2, std::string()));
    Apply(type, "2");
    // Speed 3 is closed, so the button goes round to 1.
    EXPECT_EQ(GetNextRateNoOut(type), std::pair(1, std::string("主角达到15级或VIP2后可以使用3倍速")));
    const std::string packaged = *TableText::Read(ConfigMgr::Instance().m_PrivilegeCfg);
    // No privilege in this table opens speed 3, so the reason names the level alone.
    PushTable("PrivilegeCfg.csv", "key,Remarks,vip,battleRate\n0,,0,1\n");
    TableText::BeginEdition();
    EXPECT_EQ(IsOpenWithRateNoOut(3), std::pair(false, std::string("主角达到15级后可以使用3倍速")));
    PushTable("PrivilegeCfg.csv", packaged);
    TableText::BeginEdition();

    SetPrivileges(10);
    EXPECT_EQ(GetNextRateNoOut(type), std::pair(3, std::string()));
    // Privileges are taken back first, so that the level alone has to open speed 3.
    SetPrivileges(0);
    SetLevel(15);
    EXPECT_EQ(GetNextRateNoOut(type), std::pair(3, std::string()));
}
