#include "core/UIEventMgr.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "guild/matchday/GCompMixRank.h"
#include "guild/matchday/GroupPrepareData.h"
#include "guild/matchday/GroupPrepareLogic.h"
#include "guild/matchday/GroupPrepareViewData.h"
#include "guild/matchday/UIGroupPrepare.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "support/PlayerTest.h"
#include "util/TimeUtil.h"

#include <fmt/format.h>

using engine::SceneObject;

namespace
{

constexpr int32_t Models[] = {201001, 202001, 203001, 204001, 205001};

/// On the meeting ground without a server, whose records come from the test.
class MeetingGroundTest : public PlayerTest
{
protected:
    MeetingGroundTest()
    {
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me"})"},
              {DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","sex":1})"},
              {DataSyn::USER_HEROS, R"({"id":"me","heroIds":["me"]})"},
              Base("me", 100001, 30),
              {DataSyn::UserGroupAttributeData, R"({"groupId":"g1","groupName":"昆仑"})"},
              {DataSyn::GCompMatch, R"({"id":"me","matchId":101,"matches":[{"matchId":101,"curStatus":2,
                  "groupA":{"groupId":"g1","groupName":"昆仑","groupIcon":"1"},
                  "groupB":{"groupId":"g2","groupName":"蓬莱","groupIcon":"2"}}]})"}});
        Status(GCompEventsStatus::TeamEvents, 300);
        GroupPrepaerDataMgr& data = GroupPrepaerDataMgr::Instance();
        data.isInGroupPrepareScene = true;
        Come("me", "阿福", 5, -4);
    }

    static void Status(GCompEventsStatus status, int32_t secondsLeft)
    {
        Sync({{DataSyn::GCompBase,
               fmt::format(R"({{"id":"me","isStart":true,"currentStageType":1,"eventStatus":{},"endTime":{}}})",
                           static_cast<int32_t>(status), TimeUtil::GetServerTime() + secondsLeft * 1000)}});
    }
    static void Come(const std::string& id, const std::string& name, float x, float z)
    {
        GroupPrepaerDataMgr& data = GroupPrepaerDataMgr::Instance();
        const auto number = static_cast<int32_t>(data.playerData.size());
        data.playerData[id] = {
            .id = id, .userName = name, .level = 20 + number, .modelId = Models[number % std::size(Models)]};
        data.playerPosition[id] = {x, z};
    }
    void Enter()
    {
        engine::Scene::Load("PrepareGroup");
        Views().ShowView<UIGroupPrepare>();
        StepFor(0.5f);
    }
};

} // namespace

TEST_F(MeetingGroundTest, ItIsFullOfPeople)
{
    for (int32_t i = 0; i < 19; ++i)
    {
        Come("u" + std::to_string(i), "道友" + std::to_string(i), -0.5f + static_cast<float>(i * 7 % 19) * 0.63f,
             -6 + static_cast<float>(i % 5) * 1.2f);
    }
    Enter();
    ChatService::ChatMessageData message;
    message.set_message("道友们都准备好了吗？");
    Picture("MeetingGround");
}
