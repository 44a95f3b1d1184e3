/*
 * Plays short lists of stations through the client and compares the failures they leave with the
 * expected lines. The fixture's constructor readies server and client, Play runs a list to its
 * end, and some tests also look for pictures in the folder "shots". One test stands apart from the
 * fixture and checks only the stations' names.
 */
#include "road/Road.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/EventListener.h"
#include "hero/bonds/FetterActiveLogic.h"
#include "localserver/services/Notices.h"
#include "startup/LoginAndRegistLogic.h"
#include "startup/StartTest.h"

#include <gmock/gmock.h>
#include <set>

using engine::Routine;
using testing::ElementsAre;

/// A client that plays by itself against a server that knows nobody.
class RoadTest : public StartTest
{
protected:
    RoadTest()
    {
        server.Run([](LocalServer::World& world) { localserver::Announce(world.services); });
        Start();
        CoreHooks::Instance().showAccountLogin = LoginAndRegistLogic::show;
    }

    /// What failed.
    std::vector<std::string> Play(std::vector<Station> stations)
    {
        bool hasEnded = false;
        Road& road = Road::Begin({"ada", "pw"}, std::move(stations), folder.Path() / "shots");
        // Set after Begin has returned, so the road must not end before frames are stepped.
        road.onEnd = [&] { hasEnded = true; };
        StepUntil([&] { return hasEnded; });
        return road.Failures();
    }
    static Routine Stay(Traveller&) { co_return; }
};

TEST_F(RoadTest, NamesTheStationsThatAreNotReached)
{
    constexpr auto Search = [](Traveller& player) -> Routine { co_await player.Click("UI_MainViewNew/Nowhere"); };
    constexpr auto Complain = [](Traveller&) -> Routine
    {
        // The routine itself ends well; the logged error alone makes its station fail.
        engine::Log::Error("a fault");
        co_return;
    };
    // Three stations give two lines: the lost one does not keep the later ones from being played.
    EXPECT_THAT(
        Play({{.name = "nowhere", .play = Search, .longest = 0.5f},
              {.name = "after a new login", .play = Stay},
              {.name = "noise", .play = Complain}}),
        ElementsAre("nowhere: not reached in 0.5 s, waiting for a tap on UI_MainViewNew/Nowhere: it is not there",
                    "noise: a fault"));
    EXPECT_TRUE(std::filesystem::exists(folder.Path() / "shots" / "01-lost-at-nowhere.png"));
}

TEST_F(RoadTest, TapsAwayWhatCelebratesTheLuckOfThePlayer)
{
    constexpr auto OpenARoster = [](Traveller& player) -> Routine
    {
        FetterActiveLogic::ShowView({}, false);
        co_await player.Click("BtnRole");
        co_await player.Click("UI_RoleList/BackButton");
    };
    constexpr auto BePrevented = [](Traveller& player) -> Routine
    {
        // The view opens during the press, when the tap has already begun. The handler then clears
        // itself, so that the next press does not open the view again.
        engine::EventListener::Get(*engine::SceneObject::Find("BtnRole")).onPress =
            [](engine::SceneObject& button, bool)
        {
            FetterActiveLogic::ShowView({}, false);
            engine::EventListener::Get(button).onPress = {};
        };
        co_await player.Click("BtnRole");
        co_await player.Click("UI_RoleList/BackButton");
    };
    EXPECT_THAT(Play({{.name = "a new bond", .play = OpenARoster, .longest = 20},
                      {.name = "one that comes while he taps", .play = BePrevented, .longest = 20}}),
                ElementsAre());
}

TEST(StationsTest, HaveNamesOfTheirOwn)
{
    std::set<std::string> names;
    for (const StationFile& file : StationFiles())
    {
        for (const Station& station : file.stations())
        {
            // insert gives false for a name already there, and the set spans the files, so two
            // files cannot share a name either.
            EXPECT_TRUE(names.insert(station.name).second) << station.name << " of " << file.name;
        }
    }
    EXPECT_FALSE(names.empty());
}

TEST_F(RoadTest, ANewPlayerComesByWayOfTheStory)
{
    server.Run([](LocalServer::World& world) { world.hasPrologue = true; });
    EXPECT_THAT(Play({{.name = "city", .play = Stay, .showsLogin = true}}), ElementsAre());
    // Stay does nothing, so only the picture shows that the battle was passed on the way.
    EXPECT_TRUE(std::filesystem::exists(folder.Path() / "shots" / "05-first-battle.png"));
}
