/*
 * Tests small parts of the city screen one at a time: the star plate, the start of the scene, the
 * swipe monitor and the remarks chosen by level. Each test builds its part directly and feeds it
 * values, a table or pointer input, then compares what it shows or reports.
 */
#include "WidgetTest.h"
#include "core/AssetManager.h"
#include "core/UIEventMgr.h"
#include "engine/base/Device.h"
#include "engine/input/Input.h"
#include "engine/ui/Layout.h"
#include "guide/AllPlayData.h"
#include "maincity/BattleBtnAniCfg.h"
#include "maincity/ClickMonitor.h"
#include "maincity/MainRoleInfo.h"
#include "maincity/MainScene.h"
#include "maincity/MainViewRoleModel.h"
#include "tables/Guidance/GuidanceTables.h"

using engine::SceneObject;

class CityParts : public WidgetTest
{
};

TEST_F(CityParts, PlateKeepsItsStars)
{
    SceneObject* const plate =
        AssetManager::LoadRes<SceneObject>("Assets/Prefab/UI/MainCity/Main/MainViewRoleModel.prefab");
    auto* model = plate->Add<MainViewRoleModel>();
    UIUtility::AddChildToTarget(&Host("ui:Text"), plate);
    // The order matters, as one plate goes through all steps and keeps its star objects. After
    // five, a count of three switches off the first two; 100 ends at seven.
    const std::pair<int32_t, const char*> steps[] = {{0, ""},      {5, "11111"},  {3, "00111"},
                                                     {4, "01111"}, {6, "111111"}, {100, "1111111"}};
    for (const auto& [stars, shown] : steps)
    {
        model->SetStar(stars);
        std::string text;
        for (const SceneObject* star : model->StarTable->Owner()->Children())
        {
            text += star->IsActive() ? "1" : "0";
        }
        EXPECT_EQ(text, shown);
    }
    model->Name->SetText("哪吒");
    model->Level->SetText("Lv.5");
    Picture("Plate");
}

TEST_F(CityParts, SceneStartsTheGuideBeforeTheMainScreen)
{
    CONFIG_Guidance::Guidance::UnLoad();
    CONFIG_Guidance::Guidance::Load("key,Remarks,actionList,priority,guideTypeField,savingMode,breakable\n"
                                    "10000,,1,0,Force,DoNotSave,false\n");
    bool isOpeningOver = false;
    RemovalActions listening;
    // The guide is looked up inside the handler, since after the scene has started it could no
    // longer be told which came first.
    listening += UIEventMgr::Register("BeforeShowMainView",
                                      [&] { isOpeningOver = AllPlayData::Instance().isGuideComplete("10000"); });
    SceneObject::Create("start")->Add<MainScene>();
    EXPECT_TRUE(isOpeningOver);
    log.Take(engine::LogKind::Error); // the main screen has its own tests
}

TEST_F(CityParts, SwipesAreLongerThanAClick)
{
    std::vector<float> swipes;
    bool isTaken = false;
    features.isScreenTaken = [&] { return isTaken; };
    auto* monitor = SceneObject::Create("monitor")->Add<ClickMonitor>();
    monitor->setAction([&](float distance) { swipes.push_back(distance); });
    // A swipe has to be longer than this to count. A screen 1280 wide gives 58, so 58 is a click
    // and 59 a swipe. The last swipe of 100 needs a screen narrower than 2200.
    const float longest = std::floor(static_cast<float>(engine::Device::ScreenWidth()) / 22);
    const auto swipe = [&](float distance)
    {
        engine::Input::PushPointer({500, 300});
        engine::Input::PushButton(true);
        Step();
        Step();
        // The screen is free again before the finger lifts, so a swipe that began while it was
        // taken is refused for its beginning.
        isTaken = false;
        engine::Input::PushPointer({500 + distance, 300});
        engine::Input::PushButton(false);
        Step();
        Step();
    };
    swipe(longest);
    swipe(longest + 1);
    swipe(-longest - 1);
    isTaken = true; // by the guide, when the finger goes down
    swipe(200);
    monitor->Disable();
    swipe(200);
    monitor->Enable();
    swipe(100);
    EXPECT_EQ(swipes, (std::vector<float>{longest + 1, -longest - 1, 100}));
}

TEST_F(CityParts, RemarksFitTheLevel)
{
    BattleBtnAniCfg row;
    // Both ends belong to the zone.
    row.LevelZone = "10,20";
    for (const auto& [level, fits] : {std::pair(9, false), {10, true}, {20, true}, {21, false}})
    {
        EXPECT_EQ(row.IsForLevel(level), fits) << level;
    }
    std::map<int32_t, int32_t> drawn;
    for (int32_t i = 0; i < 600; ++i)
    {
        ++drawn[BattleBtnAniCfgHelper::RandomFor(5)->TipID];
    }
    // The size is checked first, because reading drawn[1] would add the key if it had not been
    // drawn.
    EXPECT_EQ(drawn.size(), 3u);
    // 600 x 3/6 = 300. The spread is about 12, so a margin of 60 hardly ever fails by chance.
    EXPECT_NEAR(drawn[1], 300, 60) << "by their weights: 3, 2, 1";
    EXPECT_FALSE(BattleBtnAniCfgHelper::RandomFor(201));
}
