#pragma once

#include "core/LoadSceneLogic.h"
#include "engine/scene/Scene.h"
#include "guild/competition/GCompMainLogic.h"
#include "support/ServerTest.h"

#include <string>

/// On the way to the meeting ground, on it, and back.
class MatchDayTest : public ServerTest
{
protected:
    MatchDayTest() { BeginDay(); }

    /// A day of matches: 1 is the gathering, on which nobody has come yet, 2 the team events, 4 the personal ones.
    void BeginDay(int32_t status = 1) const
    {
        AtServer(
            [status](LocalServer::Player& player) {
                player.world.services.chatLines.at("competition")(player, {"1", std::to_string(status)});
            });
    }

    static void See(const std::string& scene)
    {
        StepUntil([&] { return engine::Scene::ActiveName() == scene && InterLayer::LoadSceneLogic::Loading().empty(); },
                  Frame);
    }

    void Enter() const
    {
        PassTime(); // how long it lasts counts
        StepUntil([] { return GCompMainLogic::IfCanGoIntoPrepareScene().first; });
        GCompMainLogic::ToPreparationScene();
        See("PrepareGroup");
        StepFor(0.6f);
        AwaitAnswers();
    }
};
