#include "guild/GroupMainLogic.h"
#include "support/ServerTest.h"
#include "util/TimeUtil.h"

namespace
{

class GuildHallTest : public ServerTest
{
protected:
    GuildHallTest()
    {
        server.Run([](LocalServer::World& world) { TimeUtil::SetServerTime(world.clock.Now()); });
    }

    static void EnterHall()
    {
        ShowMainScreen();
        GroupMainLogic::ShowGuildEntry();
        StepUntil([] { return Views().IsOnShowing(ViewID::GroupMainView); });
        StepFor(0.5f);
    }
};

} // namespace

TEST_F(GuildHallTest, TheHallShowsTheGuild)
{
    EnterHall();
    Picture("GuildHall");
}
