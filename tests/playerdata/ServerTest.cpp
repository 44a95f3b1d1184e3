/*
 * Drives the client against a local server, first checking the data that a login leaves in
 * GameData and the holders, then how role replies and pushed messages turn into hooks,
 * notifications and tips. Requests are answered later, so each one is followed by StepUntil before
 * its effects are checked.
 */
#include "support/ServerTest.h"
#include "core/NotificationCenter.h"
#include "net/MessageMonitor.h"
#include "playerdata/EmbattlePositionDataHolder.h"
#include "playerdata/NetMsg_RoleInfo.h"
#include "playerdata/PlayerHooks.h"
#include "playerdata/tagItemData.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RoleService/RoleService.pb.h"
#include "protocol/SyncAttri/SyncAttri.pb.h"
#include "welfare/tasks/TaskItemHolder.h"

using RoleService::RoleResponse;

TEST_F(ServerTest, ASmallAccountIsThereAfterTheLogin)
{
    GameData& data = GameData::Instance();
    EXPECT_EQ(Player().Name(), "阿福");
    EXPECT_EQ(Player().Level(), 20);
    EXPECT_EQ(Player().UpgradeExp(), 1760);
    EXPECT_GT(Player().Life(), 0);
    EXPECT_EQ(data.getAllHeroList().size(), 2u);
    EXPECT_EQ(data.getHeroItemList().size(), 3u) << "with the main role";
    EXPECT_EQ(data.GetHeroCount(21), 0);
    EXPECT_EQ(data.GetHeroSkillList(Player().UUID()).size(), 6u);
    EXPECT_EQ(data.GetItemCountByModelId(801001), 50);
    EXPECT_EQ(Player().GetMagic()->modelId, 602001);
    EXPECT_FALSE(data.GetItemDataByDbId(Player().GetMagic()->id)) << "he carries it";
    EXPECT_EQ(data.GetEmbattlePositionInfo(BattleCommon::Normal, "copy")->pos.size(), 3u);
    EXPECT_TRUE(data.GetPowerInfo());
    EXPECT_TRUE(TaskItemHolder::Instance().Find(1));

    // The gift is made at the server, so the client learns of it only while stepping. From level
    // 20 with 1760 experience it brings the player to 21.
    AtServer([](LocalServer::Player& player) { player.Give(4, 2000); });
    StepUntil([] { return Player().Level() == 21; });
    EXPECT_EQ(NextNews(), "73:20");
}

TEST_F(ServerTest, AChangeOfCareerSaysWhetherItWorked)
{
    std::string trace;
    PlayerHooks::Instance().careerChanged = [&] { trace += "changed "; };
    // Adding the two removal actions joins them, so a single call of listening takes both
    // observers away.
    const RemovalAction listening =
        NotificationCenter::AddObserver(eNotification::Update_RoleList, [&] { trace += "roles "; }) +
        NotificationCenter::AddObserver(eNotification::Update_Role, [&] { trace += "role "; });
    RoleResponse response;
    server.SetReply(MsgDef::MSG_ROLE, response);
    NetMsg_RoleInfo::SendSelectCareerRole(eCareerType::Priest);
    // The first reply must arrive before the next request goes out, or the order in trace would
    // not be certain. Choosing a career adds only "changed ", changing the role adds "roles " as
    // well.
    StepUntil([&] { return !trace.empty(); });
    NetMsg_RoleInfo::SendChangeRole(eCareerType::Priest, eSex::women);
    StepUntil([&] { return trace == "changed changed roles "; });

    response.set_result(RoleService::FAIL);
    response.set_resultreason("冷却中");
    server.SetReply(MsgDef::MSG_ROLE, response);
    NetMsg_RoleInfo::SendChangeRole(eCareerType::Magican, eSex::men);
    StepUntil([] { return Views().IsOnShowing(ViewID::MsgTips); });
    EXPECT_EQ(UiDriver::Text("LblContent"), "冷却中");
    // A refused change shows its reason but reaches neither hook nor observers. The exchange
    // empties trace for the next part.
    EXPECT_EQ(std::exchange(trace, {}), "changed changed roles ");

    // The same, and news of attributes, unasked
    response.clear_result();
    response.set_type(RoleService::CHANGE_ROLE);
    MessageMonitor::ExecuteMessageEvent(MsgDef::MSG_ROLE, response.SerializeAsString());
    SyncAttri::MsgSyncAttriResponse attributes;
    // ExecuteMessageEvent handles the message before it returns, so no stepping is needed. Three
    // attribute messages follow, yet only two of them lead to Update_Role.
    MessageMonitor::ExecuteMessageEvent(MsgDef::MSG_SYNC_PLAYER, attributes.SerializeAsString());
    MessageMonitor::ExecuteMessageEvent(MsgDef::MSG_SYNC_HERO, attributes.SerializeAsString());
    attributes.set_roleid(GameData::Instance().getAllHeroList().front()->UUID());
    MessageMonitor::ExecuteMessageEvent(MsgDef::MSG_SYNC_HERO, attributes.SerializeAsString());
    EXPECT_EQ(trace, "changed roles role role ");
    listening();
    // The hook holds a reference to the local trace and must not outlive it.
    PlayerHooks::Instance() = {};
}
