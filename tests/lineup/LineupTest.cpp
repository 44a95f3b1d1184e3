#include "lineup/EmbattleBaseLogic.h"
#include "lineup/EmbattleFormationLogic.h"
#include "lineup/EmbattleView.h"
#include "lineup/MainViewEmbattleLogic.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/ServerTest.h"

#include "engine/ui/Slider.h"

#include <gmock/gmock.h>

using engine::SceneObject;
using testing::ElementsAre;
using Texts = std::vector<std::string>;

/// The player u1, whose main lineup is the one that a test stores.
class LineupTest : public ServerTest
{
protected:
    LineupTest()
    {
        Sync({{DataSyn::USER_HEROS, R"({"userId":"u1","heroIds":["u1"]})"}, Base("u1", 100001, 20)});
        Store({{"u1", 0}});
    }

    static void Store(const std::vector<std::pair<std::string, int32_t>>& places)
    {
        std::string list;
        for (const auto& [role, position] : places)
        {
            list += fmt::format(R"({}{{"id":"{}","pos":{}}})", list.empty() ? "" : ",", role, position);
        }
        Sync({{DataSyn::EmbattleInfo, fmt::format(R"({{"type":5,"posInfo":[{{"key":"copy","pos":[{}]}}]}})", list)}});
    }

    void Open()
    {
        MainViewEmbattleLogic::ShowView();
        StepFor(0.5f);
    }
    /// A tap in the list, by the model's id.
    static void Tap(int32_t model) { UiDriver::Click("Scroll View/Table/Hero_" + std::to_string(model)); }
    static std::string PlaceOf(const std::string& model)
    {
        const SceneObject* object = SceneObject::Find("ModelPlane/" + model + "(Clone)");
        const engine::Vec3 place = object ? object->LocalPosition() : engine::Vec3(-99);
        return fmt::format("{:g} {:g} {:g}", place.x, place.y, place.z);
    }
};

TEST_F(LineupTest, AHeroJoinsAndTheLineupIsStored)
{
    Sync({Base("h1", 201001, 20, 2), Power("h1", 90000)});
    Open();
    Tap(201001);
    Step();
    EXPECT_EQ(PlaceOf("100001"), "3.8 0 4");
    EXPECT_EQ(PlaceOf("201001"), "3.8 0 7");
    Picture("Lineup");

    UiDriver::Click("SingleTeamOperate/FuncKey");
    StepUntil([&] { return !Sent(MsgDef::MSG_BATTLE_COMMON).empty(); });
    EXPECT_EQ(Sent(MsgDef::MSG_BATTLE_COMMON),
              "08 01 10 05 1a 04 63 6f 70 79 22 06 0a 02 75 31 10 00 22 06 0a 02 68 31 10 01");
}
