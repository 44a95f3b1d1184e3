#include "engine/base/Preferences.h"
#include "engine/scene/Scene.h"
#include "maincity/FeatureHooks.h"
#include "maincity/MainViewNew.h"
#include "support/PlayerTest.h"

using engine::SceneObject;
using Texts = std::vector<std::string>;

/// The main screen over its city, with a player of level 20 and two heroes.
class MainScreenTest : public PlayerTest
{
protected:
    MainScreenTest()
    {
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me","power":98,"headFrame":"headbox_1"})"},
              {DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","vip":2,"sex":1,"headImage":"head_1_1"})"},
              {DataSyn::MajorData, R"({"id":"me","coin":203400,"gold":5120})"},
              {DataSyn::USER_HEROS, R"({"id":"me","heroIds":["me","nezha","yangjian"]})"},
              {DataSyn::USER_GLOBAL_DATA_SYN, R"({"id":"me","fightingTeam":48213})"},
              {DataSyn::EmbattleInfo,
               R"({"type":5,"posInfo":[{"key":"copy","pos":[{"id":"me"},{"id":"nezha"},{"id":"yangjian"}]}]})"},
              Base("nezha", 201001, 18, 3),
              Base("yangjian", 202001, 20, 2)});
    }
    ~MainScreenTest() override { features = before; }

    void Open(int32_t level)
    {
        Sync({Base("me", 100001, level)});
        for (const char* feature : {"BtnArena", "BtnExercise", "BtnSwitch"}) // no news to him
        {
            engine::Preferences::SetInt(std::string("UnlockFunc_me_") + feature, 1);
        }
        engine::Scene::Load("MainCitynew");
        StepFor(1);
        view = Views().GetView<MainViewNew>();
    }

    FeatureHooks& features = FeatureHooks::Instance();
    const FeatureHooks before = features;
    MainViewNew* view = nullptr;
};

TEST_F(MainScreenTest, Pictures)
{
    Open(20);
    ASSERT_TRUE(view);
    Picture("MainScreen");
    UiDriver::Click("UI_MainViewNew/BottomRight/BtnSwitch");
    StepFor(0.5f);
    Picture("MainScreenSmall");
}
