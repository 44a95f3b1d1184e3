#include "PlotTest.h"
#include "battle/flow/Scene_Battle.h"
#include "core/LoadSceneLogic.h"
#include "engine/scene/Scene.h"
#include "support/PlayerTest.h"

/// A player who sees how the story begins.
class PrologueTest : public PlayerTest
{
protected:
    PrologueTest()
    {
        Sync({{DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","sex":1})"}, Base("me", 100001, 1)});
    }
};

TEST_F(PrologueTest, IsWorthWatching)
{
    engine::Scene::Load("xuzhang");
    Step();
    ASSERT_EQ(PlotPlayMgr::Instance().CurrentPlot(), "prologue");
    for (int i = 0; i < 24; ++i)
    {
        StepFor(2);
        Picture("prologue-" + std::to_string(i / 10) + std::to_string(i % 10));
    }
}
