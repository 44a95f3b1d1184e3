#include "guild/GuildTest.h"
#include "guild/dungeon/GroupCopyMainLogic.h"
#include "guild/dungeon/GroupCopyRecordHolders.h"
#include "localserver/Guilds.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "util/TimeUtil.h"

namespace
{

const std::string Chapters = "UI_GroupCopyMain/offset/Scroll View/Table/GroupCopyMapItem_";

/// The leader of guild 1001 in its dungeon.
class GuildDungeonTest : public GuildTest
{
protected:
    GuildDungeonTest()
    {
        server.Run([](LocalServer::World& world) { TimeUtil::SetServerTime(world.clock.Now()); });
        GroupCopyMainLogic::ShowGroupCopyUI();
        StepUntil([] { return UiDriver::IsShown("UI_GroupCopyMain"); });
    }
};

} // namespace

TEST_F(GuildDungeonTest, Pictures)
{
    StepFor(0.5f);
    Picture("GroupCopyMain");
    UiDriver::Click(Chapters + "0/Button");
    StepFor(0.3f);
    Picture("GoOrReset");
    UiDriver::Click("UI_GroupCopyGoOrReset/offset/Button1");
    StepFor(0.5f);
    Picture("Map");
    UiDriver::Click("UI_GroupCopyMap/LevelButtonPanel/ButtonList/StagePart_41001/Button/Up");
    StepFor(0.5f);
    Picture("Details");
    UiDriver::Click("UI_GroupCopyDetails/bangpaifuben/zhanzhu/zhanzhu");
    StepFor(0.5f);
    Picture("Donate");
    UiDriver::Click("UI_GroupCopyDonate/offset/Button");
    StepUntil([] { return UiDriver::Text("UI_GroupCopyDonate/offset/Shuxing") == "全队属性+5%"; });
    StepUntil([] { return !UiDriver::IsShown("UI_Waiting"); });
    UiDriver::Click("UI_GroupCopyDonate/offset/Exit");
    StepFor(2.5f);
    Picture("Details2");
    UiDriver::Click("UI_GroupCopyDetails/bangpaifuben/paihang");
    StepUntil([] { return UiDriver::IsShown("UI_ServerDamageRank"); });
    StepFor(0.5f);
    Picture("ServerRank");
}
