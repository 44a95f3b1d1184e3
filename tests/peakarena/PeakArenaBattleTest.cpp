/*
 * Shows the peak arena's fight screen with a made-up match and reads the top bar back from the
 * scene. The match object supplies names, wins and round number, and the view only has to display
 * them. The player is on the red side and the enemy on the blue one.
 */
#include "campaign/CopyCfg.h"
#include "peakarena/PeakArenaBattleView.h"
#include "support/HudFight.h"

namespace
{

struct ArenaPlayer : IRoleHeadInfo
{
    ArenaPlayer(std::string name, int32_t wins) : name(std::move(name)), wins(wins) {}
    std::string ShowName() const override { return name; }
    std::string UserHeadIconPath() const override { return "head_1_1"; }
    std::string UserQualityFrameId() const override { return "headbox_1"; }
    int32_t WinNum() const override { return wins; }

    std::string name;
    int32_t wins;
};

struct ArenaMatch : IPeakBattleTopBarInfo
{
    std::shared_ptr<IRoleHeadInfo> PlayerSelf() const override { return std::make_shared<ArenaPlayer>("阿福", 1); }
    std::shared_ptr<IRoleHeadInfo> PlayerEnemy() const override { return std::make_shared<ArenaPlayer>("小倩", 0); }
    int32_t ShowBattleNum() const override { return 2; }
};

} // namespace

TEST_F(HudFight, ThePeakArenaCountsWins)
{
    Fight(110101);
    PeakArenaBattleLogic::SetBatteViewData(std::make_shared<ArenaMatch>());
    ShowScreenOf(CopyType::COPY_TYPE_PEAK_ARENA);
    Picture("PeakArena");
    const std::string top = "UI_BattlePeakArena/Round/";
    EXPECT_EQ(UiDriver::Text(top + "CurrentTimes/Label"), "第2回合");
    EXPECT_EQ(UiDriver::Text(top + "blue/name"), "小倩");
    EXPECT_TRUE(UiDriver::IsShown(top + "Red/VictoryTimes/1"));
    // One win lights only the first red mark, and no win leaves blue without one.
    EXPECT_FALSE(UiDriver::IsShown(top + "Red/VictoryTimes/2") || UiDriver::IsShown(top + "blue/VictoryTimes/1"));
    auto* const view = Views().GetView<PeakArenaBattleView>();
    // Part of a second counts as a whole one, so 29.01 is shown as 30 and not as 29.
    view->SetBattleTime(29.01f);
    EXPECT_EQ(UiDriver::Text(top + "time_bg/time"), "30");
}
