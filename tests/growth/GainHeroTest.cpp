/*
 * Presents gained heroes one after another, from the call that takes their model ids to the
 * callback that reports the end. A hero the player already owns appears as pieces, a new one with
 * his skill and his bars. The tests wait for SureButton to become active, which marks that the
 * present hero is done, and click it to move on. The callback has to come in the end even if an id
 * is bad or the views are cleared.
 */
#include "battle/skills/SkillEffectCfgMgr.h"
#include "growth/gain/UIGainHeroScene.h"
#include "hero/RoleCfgHelper.h"
#include "hero/RoleMgr.h"
#include "playerdata/GainHeroLogic.h"
#include "support/PlayerTest.h"
#include "tables/role/RoleCfg.h"

using engine::SceneObject;

/// Of the heroes, the player has 201001.
class GainHero : public PlayerTest
{
protected:
    GainHero()
    {
        Sync({{DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","sex":1})"},
              Base("me", 100001, 30, 2),
              Base("h1", 201001, 20)});
        RoleMgr::Instance().UpdateModeIdList();
    }
    // Reads from the open view, so ShowGainHeroes has to come first.
    static const SceneObject* Part(const std::string& path)
    {
        return Views().GetView<UIGainHeroScene>()->Owner()->FindChild(path);
    }
    static bool CanLeave() { return Part("SureButton")->IsActive(); }
};

// The two empty ids log an error each and are passed over, so a single click, for 202001, ends the
// queue.
TEST_F(GainHero, WhoCannotBeShownHoldsNobodyUp)
{
    bool isOver = false;
    GainHeroLogic::ShowGainHeroes({"", "202001", ""}, [&] { isOver = true; });
    StepUntil(CanLeave, Frame);
    EXPECT_FALSE(isOver);
    UiDriver::Click("UI_GainHeroScene/SureButton");
    StepFor(0.1f);
    EXPECT_TRUE(isOver);
    EXPECT_EQ(log.Take(engine::LogKind::Error).size(), 2u);
}

TEST_F(GainHero, WhoseModelLacksTheActionHoldsNobodyUpEither)
{
    const std::string skill = RoleCfgHelper::GetCfg("202001_2")->skillId01;
    // The skill id without its last underscore and what follows is the id of the effect row.
    auto& row = const_cast<CONFIG_battle::skillEffect&>(*SkillEffectCfgMgr::GetById(skill.substr(0, skill.rfind('_'))));
    // The row is shared table data, so the old name is kept and put back at the end; later readers
    // would otherwise find "none".
    const std::string original = std::exchange(row.ModelActionName, "none");
    GainHeroLogic::ShowGainHeroes({"202001"}, {});
    StepUntil(CanLeave, Frame);
    row.ModelActionName = original;
}

TEST_F(GainHero, KnownOnesTurnIntoSoulsAndNewOnesShowWhatTheyCan)
{
    bool isOver = false;
    GainHeroLogic::ShowGainHeroes({"201001", "202001"}, [&] { isOver = true; });
    Step();
    StepUntil(CanLeave, Frame);
    Picture("GainHeroPieces");
    EXPECT_TRUE(Part("Pieces")->IsActive());
    EXPECT_FALSE(Part("Container_Left")->IsActive());
    UiDriver::Click("UI_GainHeroScene/SureButton");
    StepFor(1.4f);
    EXPECT_FALSE(CanLeave()) << "he is still showing his skill";
    Picture("GainHeroAction");
    // From here the button takes between 0.6 and 0.8 s, which the two steps below bracket.
    StepUntil([] { return Part("Container_Left")->IsActive(); }, Frame);
    EXPECT_FALSE(isOver);
    StepFor(0.6f);
    EXPECT_FALSE(CanLeave()) << "his best bar is still filling";
    StepFor(0.2f);
    EXPECT_TRUE(CanLeave());
    StepFor(0.3f);
    Picture("GainHero");
    EXPECT_EQ(UiDriver::Text("UI_GainHeroScene/titleLabel"), "杨戬");
    const SceneObject* const camera = engine::SceneObject::Find("camera_gain_hero(Clone)/View");
    // A copy, so the check below compares where the camera rested with where the replay has put it
    // two steps later.
    const engine::Vec3 place = camera->LocalPosition();
    UiDriver::Click("UI_GainHeroScene/Bg");
    Step();
    Step();
    EXPECT_GT(glm::distance(camera->LocalPosition(), place), 1) << "he shows it again, and the camera flies in again";
    StepUntil(CanLeave, Frame);
    UiDriver::Click("UI_GainHeroScene/SureButton");
    StepFor(0.1f);
    EXPECT_TRUE(isOver);
    EXPECT_FALSE(Views().IsOnShowing(UIGainHeroScene::Id));
}

TEST_F(GainHero, WaitsWhileThePlayerLooksElsewhere)
{
    bool isOver = false;
    GainHeroLogic::ShowGainHeroes({"202001"}, [&] { isOver = true; });
    StepUntil(CanLeave, Frame);
    Views().ShowView(ViewID::UIItemBag);
    EXPECT_FALSE(Views().IsOnShowing(UIGainHeroScene::Id));
    StepFor(0.5f);
    EXPECT_FALSE(isOver);
    Views().CloseView(ViewID::UIItemBag);
    EXPECT_TRUE(Views().IsOnShowing(UIGainHeroScene::Id));
    StepUntil(CanLeave, Frame);
    UiDriver::Click("UI_GainHeroScene/SureButton");
    StepFor(0.1f);
    EXPECT_TRUE(isOver);
}

TEST_F(GainHero, WhoTookTheStageBeforeABattleDoesntComeBackAfterIt)
{
    bool isOver = false;
    Views().ShowView(ViewID::UIItemBag); // where the way back leads
    GainHeroLogic::ShowGainHeroes({"202001"}, [&] { isOver = true; });
    StepFor(0.1f);
    // The bag and the scene over it are saved and cleared together. Recovery brings back the bag
    // alone, and the callback comes without a click.
    Views().SaveCurrentShowViews(GameSceneType::MainCity);
    Views().ClearAllView(true);
    Step();
    Views().RecoverShowingViews(GameSceneType::MainCity);
    StepFor(1);
    EXPECT_TRUE(isOver) << "what waits behind him goes on";
    EXPECT_FALSE(Views().IsOnShowing(UIGainHeroScene::Id));
    EXPECT_TRUE(Views().IsOnShowing(ViewID::UIItemBag));
}
