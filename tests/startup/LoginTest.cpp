#include "support/LocalServer.h"
#include "support/ViewTest.h"

#include "core/GameController.h"
#include "startup/LoginServerAddressInfo.h"

#include <chrono>
#include <thread>

/// The client at its first login, and a server to log in on.
class LoginTest : public ViewTest
{
protected:
    LoginTest()
    {
        LoginServerAddressInfo::GetInstance() = {};
        server.ClientSettings().Apply();
        GameController::Instance().FirstLogin();
        StepUntil([] { return Views().IsOnShowing(ViewID::UILoginAndRegist); });
    }

    static void StepUntil(const std::function<bool()>& isDone)
    {
        const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (!isDone())
        {
            ASSERT_LT(std::chrono::steady_clock::now(), limit);
            Step();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }

    LocalServer server;
};

TEST_F(LoginTest, Look)
{
    StepFor(1);
    Picture("login");
    UiDriver::Click("UI_LoginAndRegist/LoginUserNameInput");
    UiDriver::Type("new");
    UiDriver::Click("UI_LoginAndRegist/LoginPasswdInput");
    UiDriver::Type("secret");
    UiDriver::Click("UI_LoginAndRegist/ConfirmBtn");
    StepUntil([] { return Views().IsOnShowing(ViewID::UILoadGame); });
    StepFor(1);
    Picture("loadgame");
    UiDriver::Click("UI_LoadGame/Sprite/selectServerLabel");
    StepUntil([] { return Views().IsOnShowing(ViewID::UISelectServer); });
    StepFor(1);
    Picture("zones");
    UiDriver::Click("UI_SelectServer/offset/CloseButton");
    StepFor(1);
    UiDriver::Click("UI_LoadGame/LoadGameBtn");
    StepUntil([] { return Views().IsOnShowing(ViewID::CreateRole); });
    Picture("role0");
    StepFor(3);
    Picture("role");
}
