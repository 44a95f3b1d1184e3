/*
 * Drives the login and payment through the SDK against a local server. SdkTest leaves the SDK's
 * login unanswered to look at when SDKMgr asks for it, while SdkLoginTest starts the whole client,
 * logs in with a prepared account and lets the server verify it. Pressing enter first leads to the
 * SDK's login and the verification; only once that has succeeded does another press lead into the
 * city. What the client asked of the SDK is read from the phone's journal, and what reached the
 * server is kept by a hook on its requests.
 */
#include "core/GameController.h"
#include "core/GameMainEvent.h"
#include "core/LoadSceneLogic.h"
#include "core/UIEventMgr.h"
#include "engine/phone/Phone.h"
#include "localserver/Player.h"
#include "localserver/World.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/SDKVerify/SDKVerify.pb.h"
#include "protocol/request/request.pb.h"
#include "startup/LoginServerAddressInfo.h"
#include "startup/StartTest.h"
#include "startup/ZoneListMgr.h"
#include "startup/charge/ChargeInfoHolder.h"
#include "startup/sdk/SDKMgr.h"
#include "support/ViewTest.h"
#include "util/Base64.h"
#include "vip/VipLogic.h"

#include <gmock/gmock.h>

using engine::Phone::Arguments;
using localserver::World;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

namespace
{

/// What the SDK was asked for by this name.
std::vector<Arguments> SdkCalls(std::string_view method)
{
    // Calls stay in the order of the journal, so at(0) is the earliest.
    std::vector<Arguments> calls;
    for (const engine::Phone::Record& call : engine::Phone::Journal())
    {
        if (call.className == "com.quillmere.sdk.SdkManager" && call.method == method)
        {
            calls.push_back(call.arguments);
        }
    }
    return calls;
}

/// The client with an SDK that opens its login, and nobody answers yet.
class SdkTest : public ViewTest
{
protected:
    SdkTest() { engine::Phone::SetAnswer("com.quillmere.sdk.SdkManager", "login", std::nullopt); }

    SDKMgr& sdk = SDKMgr::Instance();
};

/// The whole client, whose version service asks for the SDK's login.
class SdkLoginTest : public StartTest
{
protected:
    SdkLoginTest()
    {
        // Both are singletons and would keep the server address and zones of an earlier test, so
        // they are emptied before Start.
        LoginServerAddressInfo::Instance() = {};
        ZoneListMgr::Instance() = {};
        server.Run(
            [this](World& world)
            {
                world.versionFields["noSdkLogin"] = false;
                world.AddPlayer(world.AddAccount("sdk_u7", "sdk"), 1, "阿福", 1, 20);
                // Runs for each request on the server's thread; the test reads the stored content
                // only through Verification.
                world.onRequest = [this](const auto&, const request::Request& request)
                {
                    if (request.header().command() == MsgDef::MSG_SDK_VERIFY)
                    {
                        m_verification = request.body().serialized_content();
                    }
                };
            });
        engine::Phone::SetAccount("u7", "t0ken");
        Start();
        WaitFor(ViewID::UILoadGame);
    }
    ~SdkLoginTest() override { GameController::Instance().ResetLogin(false); }

    static bool IsOpen(ViewID view) { return UIManager::Instance().IsOnShowing(view); }
    static void WaitFor(ViewID view, std::source_location where = std::source_location::current())
    {
        // Passing where on lets a wait that fails name the caller's line instead of this one.
        StepUntil([view] { return IsOpen(view); }, where);
        StepFor(0.5f); // it may take a touch only when it has opened
    }
    static void PressEnter()
    {
        // The waiting window must be gone before the button is clicked.
        StepUntil([] { return !IsOpen(ViewID::NewUIWaiting); });
        UiDriver::Click("UI_LoadGame/LoadGameBtn");
    }

    /// What the server got.
    std::string Verification() const
    {
        std::string content;
        // The copy is made inside Run because the server's thread may write the string at the same
        // time.
        server.Run([&](World&) { content = m_verification; });
        return content;
    }

    SDKMgr& sdk = SDKMgr::Instance();

private:
    std::string m_verification; // belongs to the server's thread
};

} // namespace

TEST_F(SdkTest, TheSdkIsAskedOnceInThreeSeconds)
{
    EXPECT_FALSE(sdk.LoginSDK()) << "there is none yet";
    sdk.InitSDK();
    // The next check is about a first login asked before the clock reaches three seconds, where a
    // last time of zero could be taken for a recent one. A later clock would make it prove
    // nothing.
    ASSERT_LT(engine::Clock::RealTime(), 3);
    EXPECT_FALSE(sdk.CheckLoginPlatformSuccess());
    EXPECT_THAT(SdkCalls("login"), SizeIs(1)) << "also in the first seconds";
    StepFor(1);
    sdk.CheckLoginPlatformSuccess();
    EXPECT_THAT(SdkCalls("login"), SizeIs(1));
    // Now 3.5 seconds have passed since the first login, so the SDK may be asked again; at one
    // second it was not.
    StepFor(2.5f);
    sdk.CheckLoginPlatformSuccess();
    EXPECT_THAT(SdkCalls("login"), SizeIs(2));
    EXPECT_THAT(SdkCalls("init"), SizeIs(1));
}

TEST_F(SdkTest, AnotherAccountCanFollowTheFirst)
{
    sdk.InitSDK();
    // Set by hand, since this fixture's login is never answered.
    sdk.IsLogin = true;
    sdk.Reset();
    sdk.LoginSDK();
    EXPECT_THAT(SdkCalls("logout"), SizeIs(1));
    // Right after the logout the login is held back; it goes out once 3.5 seconds have passed.
    EXPECT_THAT(SdkCalls("login"), IsEmpty());
    StepFor(3.5f);
    sdk.LoginSDK();
    EXPECT_THAT(SdkCalls("login"), SizeIs(1));
}

TEST_F(SdkLoginTest, WhatIsPaidForIsDelivered)
{
    PressEnter();
    StepUntil([this] { return sdk.IsLoginPlatformSuccess; });
    EXPECT_THAT(SdkCalls("login"), SizeIs(1));
    const auto request = ProtobufHelper::DeSerialize<SDKVerify::SDKVerifyRequest>(Verification());
    EXPECT_EQ(request->sdktype(), 56);
    EXPECT_EQ(request->verifyinfo(),
              R"({"gameId":null,"channel":null,"userId":"u7","sid":null,"ext":"","version":null,)"
              R"("sign":null,"loginToken":"t0ken"})");

    StepFor(0.5f);
    // The first press only logged in and verified; this one enters the game.
    PressEnter();
    StepUntil([] { return engine::Scene::ActiveName() == SceneType::MainCity && !IsOpen(ViewID::UI_loading); });
    EXPECT_THAT(SdkCalls("submitRoleData"), SizeIs(1));
    sdk.NotifyLoginFinish();
    EXPECT_TRUE(sdk.CheckSDKPass) << "too late to matter";

    int told = 0;
    // The listener counts in a local variable by reference, so it has to be removed before the
    // test ends.
    const RemovalAction listener = UIEventMgr::Register("ChargeInfoSyn", [&] { ++told; });
    const int64_t gold = GameData::MainRole()->AmountOf(eSpecialItemId::Gold);
    VipLogic::ShowView(eChargeEntranceType::GoldPoint);
    WaitFor(ViewID::Vip);
    UiDriver::Click("UI_Vip/offset/recharge/Scroll View/grid/Sprite_3");
    StepUntil([&] { return told > 0; });
    // Leaves time for a second event, which the count of one would then reveal.
    StepFor(1);
    listener();
    EXPECT_EQ(told, 1);
    EXPECT_EQ(GameData::MainRole()->AmountOf(eSpecialItemId::Gold), gold + 60);
    EXPECT_THAT(ChargeInfoHolder::Instance().get()->alreadyChargeIds, ElementsAre("p1"));

    const std::string role = GameData::GetMainRoleUserIDbyDataHolder();
    // The same text is expected in Base64 as the last argument of pay. Values that are not set
    // appear as null, while an empty channel stays an empty string.
    const std::string privateField = R"({"productId":"p1","chargeEntrance":"3","friendId":null,"orderInfo":null,)"
                                     R"("imei":"860000000000001","sysVer":"Linux 6.1","accountId":"u7","channelId":"",)"
                                     R"("zoneId":1,"roleId":")" +
                                     role + "\"}";
    // The order number can't be known beforehand, so it is taken from the call itself; the
    // comparison below therefore checks the other arguments, and that pay was called once.
    const std::string order = std::get<std::string>(SdkCalls("pay").at(0)[2]);
    EXPECT_THAT(SdkCalls("pay"),
                ElementsAre(Arguments{"0.01", "p1", order, "1", ZoneListMgr::Instance().LastZone->zoneName, role,
                                      "阿福", "20", Base64::Encode(privateField)}));
    EXPECT_THAT(SdkCalls("activitypay"), SizeIs(1));
}

TEST_F(SdkLoginTest, WhoeverIsNotVerifiedLogsInAnew)
{
    // The server answers properly but says no, so its own message is shown.
    SDKVerify::SDKVerifyResponse refusal;
    refusal.set_resulttype(SDKVerify::FAIL);
    refusal.set_msg("账号已封停");
    server.SetReply(MsgDef::MSG_SDK_VERIFY, refusal);
    PressEnter();
    WaitFor(ViewID::UIMsgBox);
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "账号已封停");
    // The SDK's login lasts until the player presses the button, which then logs out.
    EXPECT_TRUE(sdk.IsLogin);
    UiDriver::Click("UI_MsgBox/offset/MiddleButton");
    StepFor(3);
    EXPECT_FALSE(sdk.IsLogin);
    EXPECT_THAT(SdkCalls("logout"), SizeIs(1));

    // Here the request itself is refused; the player reads a general message instead of "busy".
    server.Add({.kind = LocalServer::Fault::Kind::Refuse, .command = MsgDef::MSG_SDK_VERIFY, .text = "busy"});
    PressEnter();
    WaitFor(ViewID::UIMsgBox);
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "登录验证失败，请重新登录");
    // The logout after the first refusal made a second login necessary.
    EXPECT_THAT(SdkCalls("login"), SizeIs(2));
    // While a verification is pending, this event brings up the network message; here it must
    // leave the text alone.
    UIEventMgr::Raise(GameMainEvent::LoginServerConnectTimeOut);
    EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "登录验证失败，请重新登录") << "nobody waits any more";
}

TEST_F(SdkLoginTest, WhoeverFindsNoServerCanTryAgain)
{
    const auto retry = []
    {
        WaitFor(ViewID::UIMsgBox);
        EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), "网络连接失败，请检查网络后重试");
        UiDriver::Click("UI_MsgBox/offset/MiddleButton");
    };
    server.Kill();
    PressEnter();
    WaitFor(ViewID::UIMsgBox);
    // Restarted while the message is still open, with the hold in place before the retry, so that
    // the next request arrives but gets no answer.
    server.Restart();
    server.Add({.kind = LocalServer::Fault::Kind::Hold, .command = MsgDef::MSG_SDK_VERIFY});
    retry();
    // Nothing reached the server while it was down, so the first content seen here is the held
    // request.
    StepUntil([this] { return !Verification().empty(); });
    EXPECT_FALSE(sdk.IsLoginPlatformSuccess);
    // Raised by hand instead of waiting for the real timeout; the retry after it is answered.
    UIEventMgr::Raise(GameMainEvent::LoginServerConnectTimeOut);
    retry();
    StepUntil([this] { return sdk.IsLoginPlatformSuccess; });
    EXPECT_THAT(SdkCalls("login"), SizeIs(1)) << "the SDK's login still holds";
}
