/*
 * Checks which heroes the roster lists, in what order and with which marks. Roster feeds records
 * straight to the client and reads the cells back as a flat list of names. RosterAtServer changes
 * the player at a local server and waits until the client shows it, which covers the message a tap
 * sends and the refresh after a delivery.
 */
#include "hero/roster/RoleListLogic.h"
#include "playerdata/tagRoleData.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/ServerTest.h"
#include "ui/ListView.h"
#include "util/CodeText.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

class Roster : public PlayerTest
{
protected:
    /// Three heroes; of the two others one can be summoned.
    Roster()
    {
        // Ten soul stones are enough to summon 204001, and four leave 205001 six short. h1 and h3
        // have equal power, so that their levels decide between them.
        Sync({{DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","sex":1})"},
              Base("me", 100001, 30, 2),
              Base("h1", 201001, 20),
              Power("h1", 900),
              Base("h2", 202001, 1, 3),
              Power("h2", 1200),
              Base("h3", 203001, 25),
              Power("h3", 900),
              Worn("h2", 0, 700001),
              Stack(704004, 10),
              Stack(704005, 4)});
        Open();
    }
    static void Open()
    {
        RoleListLogic::Show();
        StepFor(0.3f);
    }
    /// Whom the roster shows, row by row; "" beside the last one and "-" for the line.
    static std::vector<std::string> Shown()
    {
        std::vector<std::string> names;
        for (const auto& cell : UiDriver::Find("UI_RoleList/offset/List")->Get<ListView>()->ShownCells())
        {
            // A row with the line holds no heroes, so its two places are passed over.
            if (cell->Content()->FindChild("DivideLine")->IsActive())
            {
                names.emplace_back("-");
                continue;
            }
            for (const char* place : {"Items/Left", "Items/Right"})
            {
                const engine::SceneObject* item = cell->Content()->FindChild(place)->Child(0);
                // The size of the literal counts its closing zero, which makes it 9: just enough
                // to cut off "roleitem" and the underscore behind it.
                names.push_back(item->IsActive() ? item->Name().substr(sizeof("roleitem")) : "");
            }
        }
        return names;
    }
    static std::string SoulStones(const std::string& hero)
    {
        return UiDriver::Text("roleitem_" + hero + "/SoulStones");
    }
};

TEST_F(Roster, SummonableHeroesThenOwnOnesThenTheOthers)
{
    EXPECT_THAT(Shown(), ElementsAre("204001", "player", "202001", "203001", "201001", "", "-", "205001", ""));
    EXPECT_EQ(SoulStones("204001"), Text(TextKey::CanBeSummoned));
    EXPECT_EQ(SoulStones("205001"), "4/10");
    Picture("Roster");

    // h1 moves up behind the main role with his new power. 204001 drops from ten stones to three
    // and now lacks seven, one more than 205001, so he falls from the top of the list to its end.
    Sync({Power("h1", 5000), Stack(704004, 3)});
    EXPECT_THAT(Shown(), ElementsAre("player", "201001", "202001", "203001", "-", "205001", "204001"))
        << "he who lacks fewer soul stones comes first";
}

TEST_F(Roster, ShowsOneRowOfTheLineup)
{
    const auto ids = []
    {
        std::vector<std::string> roles;
        for (const auto& role : RoleListLogic::Instance().curRoleList)
        {
            roles.push_back(role->UUID());
        }
        return roles;
    };
    // Only owned heroes are in this list; 204001 stands on the screen before them but has no
    // record yet.
    EXPECT_THAT(ids(), ElementsAre("me", "h2", "h3", "h1"));
    UiDriver::Click("UI_RoleList/offset/Middle");
    EXPECT_THAT(Shown(), ElementsAre("202001", "", "-", "205001", ""));
    EXPECT_THAT(ids(), ElementsAre("h2")) << "the hero panel pages through what is shown";
    RoleListLogic::ResetCurList();
    EXPECT_EQ(ids().size(), 4u);

    UiDriver::Click("UI_RoleList/BackButton");
    EXPECT_FALSE(Views().IsOnShowing(ViewID::RoleList));
    Open();
    // Two entries for each of the three rows of heroes, one for the line and two for the last row.
    // Opening the roster again must have dropped the choice of a row.
    EXPECT_EQ(Shown().size(), 9u) << "all again";
    Logout();
    // The list belongs to the account and mustn't outlive it.
    EXPECT_TRUE(ids().empty());
}

class RosterAtServer : public ServerTest
{
};

TEST_F(RosterAtServer, ATapSummons)
{
    AtServer([](LocalServer::Player& player) { player.Give(704002, 10); });
    Views().ShowDefaultView();
    RoleListLogic::Show();
    // The stones are given at the server, so the hero's item appears only after the roster has
    // been built. A tap before that would find nothing to hit.
    StepUntil([] { return engine::SceneObject::Find("roleitem_202001") != nullptr; });
    StepFor(0.3f);
    UiDriver::Click("roleitem_202001");
    StepUntil([this] { return !Sent(MsgDef::MSG_Hero).empty(); });
    // Compares the whole message byte by byte, so a field that is added or left out fails here
    // too.
    EXPECT_EQ(Sent(MsgDef::MSG_Hero), "08 04 3a 06 32 30 32 30 30 31 48 00");
}

TEST_F(RosterAtServer, AHeroKeepsHisMarkWhenTheServerSendsOthers)
{
    const auto isMarked = [](const std::string& hero) { return UiDriver::IsShown("roleitem_" + hero + "/HotPoint"); };
    Views().ShowDefaultView();
    RoleListLogic::Show();
    // 204001 has his mark before the test gives anything. The gift for 205001 then forces a
    // refresh, and waiting for the second mark makes sure that this refresh is over before the
    // first one is checked again.
    StepUntil([&] { return isMarked("204001"); });
    AtServer([](LocalServer::Player& player) { player.Give(704005, 10); });
    StepUntil([&] { return isMarked("205001"); });
    EXPECT_TRUE(isMarked("204001")) << "for his exclusive equipment";
}
