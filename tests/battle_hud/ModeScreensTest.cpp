#include "HudFight.h"

#include "battle/BattleEvents.h"
#include "battle/hud/HurtInfoView.h"
#include "battle/hud/ModeHooks.h"
#include "battle/hud/PeakArenaBattleView.h"
#include "battle/hud/TeamBattleBattleViewData.h"
#include "battle/hud/TeamBattleFightView.h"
#include "battle/hud/UIBattleMgr.h"
#include "battle/hud/WorldBossBattleView.h"
#include "battle/rules/DamageStatistics.h"
#include "battle/units/BattleMonsterControl.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/MonsterTables.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyCfg.h"
#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "lineup/ArmyInfo.h"
#include "protocol/FriendService/FriendService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/WorldBoss/WorldBoss.pb.h"

using engine::SceneObject;

/// A fight in a mode that has a screen of its own.
class ModeScreens : public HudFight
{
protected:
    /// In place of the usual one.
    void ShowScreenOf(int32_t levelType)
    {
        UIBattleMgr::Instance().HideBattleUIView(false);
        Battle::Current().info.LevelType = levelType;
        UIBattleMgr::Instance().ShowBattleView();
        UIBattleMgr::Instance().InitBattleView();
        UIEventMgr::Raise(BattleEvent::IN_BATTLE, levelType);
        StepFor(0.1f);
    }
    static bool IsShown(const std::string& path)
    {
        const SceneObject* const object = SceneObject::Find(path.substr(0, path.find('/')));
        const SceneObject* const part = object ? object->FindChild(path.substr(path.find('/') + 1)) : nullptr;
        return part && part->IsActive();
    }
};

struct ArenaPlayer : IRoleHeadInfo
{
    ArenaPlayer(std::string name, int32_t wins) : name(std::move(name)), wins(wins) {}
    std::string ShowName() const override { return name; }
    std::string UserHeadIconPath() const override { return "1"; }
    std::string UserQualityFrameId() const override { return "1"; }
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

TEST_F(ModeScreens, ThePeakArenaCountsWins)
{
    Fight(110101);
    PeakArenaBattleLogic::SetBatteViewData(std::make_shared<ArenaMatch>());
    ShowScreenOf(CopyType::COPY_TYPE_PEAK_ARENA);
    Picture("PeakArena");
    const std::string top = "UI_BattlePeakArena/Round/";
    EXPECT_EQ(UiDriver::Text(top + "CurrentTimes/Label"), "第2回合");
    EXPECT_EQ(UiDriver::Text(top + "blue/name"), "小倩");
    EXPECT_TRUE(IsShown(top + "Red/VictoryTimes/1"));
    EXPECT_FALSE(IsShown(top + "Red/VictoryTimes/2") || IsShown(top + "blue/VictoryTimes/1"));
    auto* const view = Views().GetView<PeakArenaBattleView>();
    view->SetBattleTime(29.01f);
    EXPECT_EQ(UiDriver::Text(top + "time_bg/time"), "30");
}
