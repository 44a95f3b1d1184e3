/*
 * Runs the loot counter, the battle camera, the scenery, two camera effects and the time scale
 * against a clock that is stepped by hand. Most cases begin a fight, give an order to one of the
 * battle's shared objects, let time pass and read back what the UI or the main camera shows. The
 * loot split needs no more than a prepared battle, and the zoom and the blur bring cameras of
 * their own. Screen size and time scale are global, so what one case leaves there can reach the
 * next.
 */
#include "battle/BattleEvents.h"
#include "battle/hud/CameraMgr.h"
#include "battle/hud/DropBoxMgr.h"
#include "battle/hud/StageCameraEffects.h"
#include "battle/hud/UIBattleMgr.h"
#include "battle/units/BattleMonsterControl.h"
#include "battle/units/BattleScenceHelper.h"
#include "battle/units/Character.h"
#include "battle/units/MonsterTables.h"
#include "core/TimeScale.h"
#include "engine/scene/Camera.h"
#include "engine/time/Clock.h"
#include "support/HudFight.h"
#include "tables/battle/BattleTables.h"
#include "util/CameraEffects.h"

using engine::SceneObject;

class DropsAndCamera : public HudFight
{
protected:
    std::string Drops() const { return UiDriver::Text(screen + "Goods/font"); }
};

TEST_F(DropsAndCamera, LootFliesToItsCounter)
{
    Fight(110101);
    DropBoxMgr& drops = DropBoxMgr::Instance();
    Character& monster = Monster();
    // Three entries but four pieces: the list and later the counter go by entries, so 3 is
    // expected and not 2 + 1 + 1 = 4.
    drops.AddDropItems(monster.UUID, {{801001, 2}, {802001, 1}, {604005, 1}});
    EXPECT_EQ(drops.GetDropItemsCount(monster.UUID), 3);
    drops.AddDrop(monster);
    EXPECT_EQ(drops.GetDropItemsCount(monster.UUID), 0);
    // AddDrop has emptied the monster's list already, yet the counter waits for the flight: still
    // 0 after 0.3 s, 3 after another 3 s.
    StepFor(0.3f);
    Picture("Drops");
    EXPECT_EQ(Drops(), "0");
    StepFor(3);
    EXPECT_EQ(Drops(), "3");
    EXPECT_TRUE(UiDriver::IsShown("fx_drop_gain(Clone)"));

    drops.AddDrop(monster, "1|2|801001|1");
    StepFor(0.1f);
    // The two drops just added are still flying after 0.1 s. FINISH books them at once, 3 + 2 = 5,
    // and their landing must not count them a second time.
    UIEventMgr::Raise(BattleEvent::FINISH, 0);
    EXPECT_EQ(Drops(), "5") << "those in the air count too";
    StepFor(3);
    EXPECT_EQ(Drops(), "5");

    UIBattleMgr::Instance().GetUIItemDropBox()->SetActive(false); // as after the battle's end
    drops.AddDrop(monster, "1|1|801001|1");
    StepFor(3);
    EXPECT_FALSE(UiDriver::IsShown("fx_drop_gain(Clone)")) << "it flashes where nothing is to be seen";
}

TEST_F(DropsAndCamera, EveryItemOfTheBattleIsCarried)
{
    Battle& battle = BattleDriver::Prepare(eBattleMode::PVE, BattleSceneType::PVE_NORMAL_LOCAL);
    for (int32_t i = 0; i < 8; ++i)
    {
        battle.info.m_ItemList.push_back({.itemID = 801001 + i, .itemNum = 1});
    }
    const auto monster = [](float proportion, int32_t weight)
    {
        const auto row = std::make_shared<CONFIG_battle::Monster>();
        row->proportion = proportion;
        row->weight = weight;
        return BattleMonsterData{.monster = row};
    };
    // The weights 1, 0 and 3 add up to 4, so of the items 801001 to 801004 the first monster gets
    // one and the last gets three. The other four are checked through the sum alone, which falls
    // short of 8 if one is lost.
    DropBoxMgr::Waves waves{{monster(0.5f, 1), monster(0, 0)}, {monster(0, 3)}};
    DropBoxMgr::Instance().RandDropItem(waves);
    const auto carries = [](const BattleMonsterData& who, int32_t item) { return who.dropItemList.contains(item); };
    EXPECT_TRUE(carries(waves[0][0], 801001)) << "a quarter of the first half goes by weight";
    EXPECT_TRUE(carries(waves[1][0], 801002) && carries(waves[1][0], 801003) && carries(waves[1][0], 801004));
    size_t sum = 0;
    for (const auto& wave : waves)
    {
        for (const BattleMonsterData& who : wave)
        {
            sum += who.dropItemList.size();
        }
    }
    EXPECT_EQ(sum, 8u);
}

TEST_F(DropsAndCamera, TheCameraTurnsWithAFingerWithinLimits)
{
    Fight(110101);
    CameraMgr& rig = *CameraMgr::Instance();
    const auto turn = [&] { return rig.Owner()->LocalAngles().y; };
    UiDriver::Drag({200, 300}, {1100, 300});
    EXPECT_NEAR(turn(), 30, 0.01f);
    CONFIG_battle::stage locked;
    locked.LockCamera = 1;
    locked.fov = 38;
    // Locking also undoes the turn already made: the angle goes from 30 back to 0, and the same
    // drag as before no longer moves it.
    rig.SetData(&locked);
    EXPECT_NEAR(turn(), 0, 0.01f);
    UiDriver::Drag({200, 300}, {1100, 300});
    EXPECT_NEAR(turn(), 0, 0.01f);

    rig.BattleBoundary = 7.5f;
    EXPECT_FLOAT_EQ(rig.GetBattleWall(true).x - rig.GetBattleWall(false).x, 15);
}

TEST_F(DropsAndCamera, AWideScreenShowsAFightFromNearer)
{
    Fight(110101);
    CONFIG_battle::stage stage;
    stage.fov = 36;
    CameraMgr::Instance()->SetData(&stage);
    const auto angleAt = [&](int32_t width, int32_t height)
    {
        engine::App::SetScreenSize(width, height);
        Step();
        return engine::Camera::Main()->fieldOfView;
    };
    // 1.778125 is 1138 / 640. At 1280 x 640 the ratio is 2, so 36 shrinks to about 32; 1920 x 1080
    // gives 1.7778, just below that bound, and keeps 36.
    EXPECT_FLOAT_EQ(angleAt(1280, 640), 36 * 1.778125f / 2);
    EXPECT_EQ(angleAt(1920, 1080), 36);
    EXPECT_EQ(angleAt(1024, 768), 36) << "the camera itself shows more of its height";
    // Without this the global size would stay at 1024 x 768 for the tests that follow.
    engine::App::SetScreenSize(1138, 640);
}

TEST_F(DropsAndCamera, TheFightIsSeenWithoutItsScenery)
{
    Fight(110101);
    // Kept from before the hiding, so that a swapped main camera is noticed as well as a lost one.
    const engine::Camera* const camera = engine::Camera::Main();
    BattleScenceHelper::HideScenesBuilding();
    EXPECT_FALSE(UiDriver::IsShown("Pine1"));
    EXPECT_TRUE(camera && engine::Camera::Main() == camera) << "magic weapons put their own scene there";
    BattleScenceHelper::ShowScenesBuilding();
    EXPECT_TRUE(UiDriver::IsShown("Pine1"));
}

TEST_F(DropsAndCamera, AZoomEndsWhereItBegan)
{
    auto* const camera = SceneObject::Create("camera")->Add<engine::Camera>();
    camera->fieldOfView = 30;
    SceneObject* const target = SceneObject::Create("target");
    target->SetPosition({5, 0, 5});
    CameraZoomAndRotateEffect zoom;
    zoom.setMainCamera(camera);
    zoom.setLookAtTarget(target);
    zoom.setParamList({"10", "0", "20", "-1", "1", "1", "0.4", "0.2", "0.3", "0.3"});
    std::string views;
    // Nothing else updates the effect, so each frame steps the clock first and then calls Update.
    // Every tenth frame is noted, twelve in all: down from 30 to 20, held there from frame 40 to
    // 60, and back at 30 by frame 100.
    for (int frame = 0; frame <= 110; ++frame)
    {
        Step(0.01f);
        zoom.Update();
        if (frame % 10 == 0)
        {
            views += std::to_string(std::lround(camera->fieldOfView)) + ' ';
        }
    }
    EXPECT_EQ(views, "30 26 23 21 20 20 20 21 22 26 30 30 ");
    EXPECT_EQ(camera->Owner()->Rotation(), engine::Quat(1, 0, 0, 0));
}

TEST_F(DropsAndCamera, ABlurLastsAsItsCurveSays)
{
    const auto* const camera = SceneObject::Create("camera")->Add<engine::Camera>();
    CameraRadioBlurEffect blur;
    blur.SetEffectCamera(*camera);
    blur.SetParamList({"0", "0", "0.2", "1", "0.5", "0"});
    blur.Update();
    const auto& handler = *camera->Owner()->Get<RadioBlurHandler>();
    EXPECT_TRUE(handler.CurMaterial);
    StepFor(0.4f);
    EXPECT_TRUE(handler.IsPlaying());
    // The end is caught between two readings: still playing at 0.4 s, over at 0.6 s, with the
    // list's 0.5 in between.
    StepFor(0.2f);
    EXPECT_FALSE(handler.IsPlaying());
}

TEST_F(DropsAndCamera, ALogoutFromThePauseLetsTheNextBattleRun)
{
    Fight(110101);
    UiDriver::Click(bar + "RateBg");
    UIBattleMgr::Instance().PauseGame();
    // A second pause must neither resume the game nor need a second release: the scale stays 0,
    // and one logout brings it to 1.
    UIBattleMgr::Instance().PauseGame();
    Step();
    EXPECT_EQ(engine::Clock::TimeScale(), 0);
    Logout();
    Step();
    EXPECT_EQ(engine::Clock::TimeScale(), 1);
    EXPECT_FALSE(UIBattleMgr::Instance().IsPause());
}
