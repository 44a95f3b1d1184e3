// The meeting ground of a match day with twenty players who all walk: a frame takes under 2 ms without drawing, under
// 25 ms with it, also at 1920x1080. The window of a full team opens in under 20 ms while thirty members are online,
// with the frame that lays it out.

#include "core/LoadSceneLogic.h"
#include "core/UIEventMgr.h"
#include "engine/App.h"
#include "engine/base/Random.h"
#include "engine/render/Display.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "guild/competition/GCompHolders.h"
#include "guild/matchday/GCompTeamCreationLogic.h"
#include "guild/matchday/GCompTeamCreationView.h"
#include "guild/matchday/GCompTeamRecords.h"
#include "guild/matchday/GroupPrepareData.h"
#include "guild/matchday/GroupPrepareLogic.h"
#include "guild/matchday/SceneGroupPrepare.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "support/ServerTest.h"
#include "ui/UIManager.h"
#include "util/JsonRecord.h"

#include <benchmark/benchmark.h>

using InterLayer::LoadSceneLogic;

namespace
{

// Goes to the meeting ground by way of the local server and waits there until everything is
// loaded; only then may Stir be called, as it needs the current scene. BusyMeetingGround times the
// frames and stirs in between. The team window further down does without a server: TeamLeader puts
// its records in directly.
class MemberOnMatchDay : public ServerTest
{
public:
    MemberOnMatchDay()
    {
        // The server has to be prepared before the request to enter is sent. It gets there by its
        // own chat line for the competition.
        AtServer(
            [](LocalServer::Player& player) {
                player.world.services.chatLines.at("competition")(player, {"1", "1"});
            });
        // Show waits in the callback for the answer to the request.
        GroupPrepareLogic::Instance().SendEnterPrepareArea([] { GroupPrepareLogic::Instance().Show(); });
        // The name of the scene isn't enough: the loading may still be going on when the scene is
        // already active.
        StepUntil([] { return engine::Scene::ActiveName() == "PrepareGroup" && LoadSceneLogic::Loading().empty(); },
                  Frame);
        StepFor(1);
    }
    void TestBody() override {}
    using ServerTest::Step;

    /// Everybody goes to the other side.
    static void Stir()
    {
        // By reference, since the new place has to land in the shared data: the event carries only
        // the user.
        for (auto& [user, position] : GroupPrepaerDataMgr::Instance().playerPosition)
        {
            // Below 5 goes to 11, all others to 0, so each call sends everybody across: 0, 11, 0.
            position.px = position.px < 5 ? 11 : 0;
            UIEventMgr::Raise(SceneGroupPreparEnum::Move, user);
        }
        // A click on the ground comes on top of the events, with a random x from 0 to 11, so that
        // the target differs from call to call.
        SceneGroupPrepare::Current()->MoveByClick({engine::Random::Instance().Range(0.0f, 11.0f), 0, -3});
    }
};

} // namespace

static void BusyMeetingGround(benchmark::State& state, bool isDrawn, bool isLarge = false)
{
    const MemberOnMatchDay player;
    if (isLarge)
    {
        engine::App::SetScreenSize(1920, 1080);
    }
    if (GroupPrepaerDataMgr::Instance().playerData.size() != 20)
    {
        state.SkipWithError("somebody is missing");
    }
    int32_t frame = 0;
    for (auto _ : state)
    {
        // Stirs in frames 0, 60, 120 and so on, the first time before any frame is timed as idle.
        if (frame++ % 60 == 0)
        {
            MemberOnMatchDay::Stir();
        }
        MemberOnMatchDay::Step();
        if (isDrawn)
        {
            benchmark::DoNotOptimize(engine::Display::Picture());
        }
    }
}
BENCHMARK_CAPTURE(BusyMeetingGround, WithoutDrawing, false)->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(BusyMeetingGround, WithPictureReadBack, true)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK_CAPTURE(BusyMeetingGround, At1920x1080, true, true)->Unit(benchmark::kMillisecond)->UseRealTime();

namespace
{

class TeamLeader : public PlayerTest
{
public:
    TeamLeader()
    {
        Login();
        const std::string self = "me";
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me"})"},
              {DataSyn::USER_HEROS, R"({"id":"me","heroIds":["me"]})"},
              Base(self, 100001, 20)});
        // The leader is the player himself, which IsLeader is asked about before the loop.
        GCompTeamSyn team{.id = "1", .leaderId = self};
        for (const std::string& user : {self, std::string("b"), std::string("c")})
        {
            const auto army = std::make_shared<ArmyInfoSimple>();
            army->playerName = "采薇";
            army->player = std::make_shared<ArmyHeroSimple>(ArmyHeroSimple{user, 100001, 20, 1, "1"});
            // Four more heroes without a user id, two models twice each: with the player's own
            // figure that makes five in each army.
            for (const int32_t hero : {201001, 204001, 201001, 204001})
            {
                army->addHero(std::make_shared<ArmyHeroSimple>(ArmyHeroSimple{"", hero, 20, 1, "1"}));
            }
            // The flag is true only for the leader, so it has to agree with leaderId above.
            team.members.push_back(std::make_shared<GCompTeamInfo>(user == self, army, groupCompetition::NONE));
        }
        std::vector<Record> records{Write(DataSyn::GCompTeamHolder, team)};
        for (int32_t i = 0; i < 30; ++i)
        {
            // The names user0 to user29 differ from those of the three members, so nobody online
            // is already in the team.
            const std::string user = "user" + std::to_string(i);
            records.push_back(Write(
                DataSyn::GCompOnlineMember,
                GCompOnlineMemberSyn{.id = user, .userId = user, .userName = "木吒", .lv = 20, .headIcon = "10001"}));
        }
        Sync(records);
    }
    void TestBody() override {}
    using PlayerTest::Step;

private:
    template <class T>
    static Record Write(int32_t type, const T& record)
    {
        // WriteValues gets the description of the type and a bare address. Taking both from T
        // keeps them matched; a description of another type would read the wrong memory.
        return {type, Json::Write(JsonRecord::WriteValues(RecordTypeOf<T>(), &record))};
    }
};

} // namespace

static void OpenTeamWindow(benchmark::State& state)
{
    const TeamLeader player;
    // Both are needed for a full window: all thirty rows, and the leader's view of them.
    if (GCompHolderVisitor::GetOnlineMembers().size() != 30 || !GCompTeamCreationLogic::Instance().IsLeader())
    {
        state.SkipWithError("somebody is missing");
    }
    for (auto _ : state)
    {
        GCompTeamCreationLogic::Instance().ShowView();
        TeamLeader::Step();
        state.PauseTiming();
        // Looks for the last of the thirty rows, counted from 0, together with its button. The
        // search happens in every pass but with the clock stopped.
        if (!engine::SceneObject::Find("Scroll View/Grid/GCompTeamOnline_29/BtnInvitation"))
        {
            state.SkipWithError("rows are missing");
            // SkipWithError only marks the run as failed; leaving the loop is up to the caller.
            break;
        }
        // Destroyed and not just closed, so that each pass builds the window anew. The frame after
        // it takes the clearing up out of the next measurement.
        UIManager::Instance().DestroyView(GCompTeamCreationView::Id);
        TeamLeader::Step();
        state.ResumeTiming();
    }
}
BENCHMARK(OpenTeamWindow)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
