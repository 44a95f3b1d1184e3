#include "startup/Wiring.h"
#include "support/Folders.h"

#include "core/AppFacade.h"
#include "core/GameController.h"
#include "core/PathUtil.h"
#include "engine/assets/Files.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "support/EngineTest.h"
#include "support/LogLines.h"
#include "support/TableFiles.h"
#include "tables/role/RoleCfg.h"

#include <gmock/gmock.h>

using namespace GameFramework;

/// The whole client, as the boot scene starts it.
class Client : public EngineTest
{
protected:
    Client()
    {
        WireClient();
        engine::Scene::SetSource([](const std::string& name)
                                 { return engine::Files::Read(InSource("content/Scenes/" + name + ".xml")); });
        engine::Scene::Load("Start");
        Step();
    }
};

TEST_F(Client, TheFirstFrameAddsTheManagersInTheirOrder)
{
    std::string names;
    for (const engine::Component* component : engine::SceneObject::Find("GameMain")->Components())
    {
        names += component->Type().name + " ";
    }
    EXPECT_THAT(names, testing::StartsWith("Main SoundManager AudioListener TimerManager NetworkManager "
                                           "ResourceManager ThreadManager GameManager UIPoolManager AssetManager "
                                           "UIManager "));
    EXPECT_TRUE(AppFacade::Instance().HasCommand("NetworkEvent"));
}

TEST_F(Client, VoicesOfHeroesComeFromTheirTable)
{
    const std::string row = "1001" + std::string(77, ',') + "nezha.mp3" + std::string(24, ',');
    const TableFiles files{{"Assets/Config/role/RoleCfg.csv", std::string(101, ',') + "\n" + row + "\n"}};
    EXPECT_EQ(PathUtil::GetRoleSound("1001"), "Assets/Audio/Role/nezha.mp3");
    EXPECT_EQ(PathUtil::GetRoleSound("1002"), "");
}

TEST_F(Client, EveryStepOfLoginAndLogoutWorksWithoutAServer)
{
    LogLines log;
    GameController::Instance().FirstLogin();
    StepFor(1);
    for (int login = 0; login < 2; ++login)
    {
        GameController::Instance().InitNetModelData();
        GameController::Instance().ResetLogin(false);
        StepFor(1);
    }
    EXPECT_THAT(log.Take(engine::LogKind::Exception), testing::IsEmpty());
}
