/*
 * Drives a buff frame by frame and compares the order of its callbacks with a string. TracedBuff
 * writes into the fixture's `calls`, and Run returns and empties it. What happens between two Runs
 * therefore shows at the start of the next.
 */
#include "battle/rules/BaseBuff.h"

#include "battle/rules/BuffTables.h"
#include "support/BattleTest.h"

namespace
{
/// Writes down its calls by a letter each.
class TracedBuff : public BaseBuff
{
public:
    explicit TracedBuff(std::string& calls) : m_calls(calls) {}

private:
    void OnEnable() override { m_calls += 'E'; }
    void OnLoopStart() override { m_calls += 'S'; }
    void OnTriggerInLoop() override { m_calls += 'T'; }
    void OnLoopEnd() override { m_calls += 'L'; }
    void OnDisable() override { m_calls += 'D'; }
    void OnOverlappingChangeEvent() override { m_calls += std::to_string(m_AddingOverlappingCount); }

    std::string& m_calls;
};
} // namespace

class BaseBuffTest : public BattleTest
{
protected:
    /// Its calls, a dot after each frame of a quarter of a second.
    std::string Run(int frames, float seconds = 0.25f)
    {
        for (int i = 0; i < frames; ++i)
        {
            Step(seconds);
            buff.OnUpdate();
            calls += '.';
        }
        return std::exchange(calls, {});
    }
    void Begin()
    {
        // Init gets copies, so a test has to fill in `cfg` and `effect` before Begin.
        buff.Init(nullptr, AddHero(), std::make_shared<CONFIG_battle::BufferCfg>(cfg),
                  std::make_shared<CONFIG_battle::BufferEffect>(effect), 1, eBuffType::DEFAULT);
    }

    std::string calls;
    TracedBuff buff{calls};
    CONFIG_battle::BufferCfg cfg;
    CONFIG_battle::BufferEffect effect;
};

TEST_F(BaseBuffTest, ItWaitsComesUpHoldsAndFades)
{
    cfg.DelayTime = 0.5f;
    cfg.LoopDuration = 1;
    cfg.LoopTick = 0.4f;
    Begin();
    // At exactly 0.5 s it still waits; it comes up in the third frame, at 0.75 s, and its loop
    // starts in the fourth.
    EXPECT_EQ(Run(10), "..E.ST.T..T..L.D.");
    EXPECT_TRUE(buff.IsInvalid());
    buff.DisableBuffer();
    EXPECT_EQ(Run(2), "..") << "it lets go once";
}

TEST_F(BaseBuffTest, WithoutEndItTriggersInEveryFrameUnlessTheGameIsPaused)
{
    cfg.LoopDuration = -1;
    Begin();
    EXPECT_EQ(Run(3), "EST.T.T.");
    EXPECT_EQ(Run(2, 0), "..");
    buff.DisableBuffer();
    EXPECT_EQ(Run(1), "D.");
}

TEST_F(BaseBuffTest, EndedEarlyItCountsTheTimeThatItHasHeld)
{
    cfg.LoopDuration = 3;
    effect.EndDuration = 0.6f;
    Begin();
    EXPECT_EQ(Run(3), "EST...");
    // By the next frame it has been up for 0.75 s, longer than the 0.6 s of its end, so it goes
    // without an L.
    buff.DisableBuffer();
    EXPECT_EQ(Run(1), "D.");
}

TEST_F(BaseBuffTest, EndedDuringItsDelayItOnlyLetsGo)
{
    cfg.DelayTime = 1;
    Begin();
    EXPECT_EQ(Run(1), ".");
    buff.DisableBuffer();
    EXPECT_EQ(Run(1), "D.");
}

TEST_F(BaseBuffTest, AStackMoreRefreshesItEvenWhileItFades)
{
    cfg.LoopDuration = 0.3f;
    effect.EndDuration = 1;
    Begin();
    EXPECT_EQ(Run(3), "EST..L.");
    buff.AddingOverlapping(false);
    EXPECT_EQ(Run(2), "2.L.");
    // From 2 the count goes to 3, 2 and 1, but only the last is reported, in the next update.
    buff.AddingOverlapping(true);
    buff.RemoveOverlapping();
    buff.RemoveOverlapping();
    EXPECT_EQ(Run(1), "1.");
}
