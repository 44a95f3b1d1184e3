#include "StartTest.h"
#include "startup/LoginAndRegistLogic.h"
#include "startup/LoginServerAddressInfo.h"
#include "support/ViewTest.h"

/// The client at its first login.
class LoginTest : public StartTest
{
protected:
    LoginTest()
    {
        LoginServerAddressInfo::GetInstance() = {};
        Start();
        CoreHooks::Instance().showAccountLogin = LoginAndRegistLogic::show;
        WaitFor(ViewID::UILoginAndRegist);
    }

    static void WaitFor(ViewID view)
    {
        EXPECT_TRUE(StepUntil([view] { return UIManager::Instance().IsOnShowing(view); })) << EnumName(view);
    }
};

TEST_F(LoginTest, Look)
{
    StepFor(1);
    ViewTest::Picture("login");
    UiDriver::Click("UI_LoginAndRegist/LoginUserNameInput");
    UiDriver::Type("new");
    UiDriver::Click("UI_LoginAndRegist/LoginPasswdInput");
    UiDriver::Type("secret");
    UiDriver::Click("UI_LoginAndRegist/ConfirmBtn");
    WaitFor(ViewID::UILoadGame);
    StepFor(1);
    ViewTest::Picture("loadgame");
    UiDriver::Click("UI_LoadGame/Sprite/selectServerLabel");
    WaitFor(ViewID::UISelectServer);
    StepFor(1);
    ViewTest::Picture("zones");
    UiDriver::Click("UI_SelectServer/offset/CloseButton");
    StepFor(1);
    UiDriver::Click("UI_LoadGame/LoadGameBtn");
    WaitFor(ViewID::CreateRole);
    ViewTest::Picture("role0");
    StepFor(3);
    ViewTest::Picture("role");
}
