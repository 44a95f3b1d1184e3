/*
 * Runs the lobby's client code against a test server, from entering to logging out. EnterLobby
 * comes first in each test: it asks for the lobby, steps until the scene has the root of its
 * figures and then hangs the overlay in. After that the tests act through SaloonMgr, a second
 * player or a tap on the screen, and judge by the figures in the scene and by the bytes of the
 * latest lobby message.
 */
#include "core/GameController.h"
#include "core/LoadSceneLogic.h"
#include "engine/scene/Camera.h"
#include "lobby/SaloonDataHolder.h"
#include "localserver/Player.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/saloonService/saloonService.pb.h"
#include "support/GameEntry.h"
#include "support/ServerTest.h"
#include "tests/lobby/LobbyScene.h"

#include <cstring>

using engine::SceneObject;
using engine::Vec3;
using InterLayer::LoadSceneLogic;
using saloonService::CommonReqMsg;
using saloonService::CommonRspMsg;

namespace
{

class LobbyAtServerTest : public ServerTest
{
protected:
    void EnterLobby()
    {
        SaloonMgr::NewSaloon(saloonService::WorldBoss);
        SaloonMgr::Enter([] { LoadSceneLogic::Show("WorldBoss", false); });
        StepUntil([] { return SceneObject::Find("Units/Models") != nullptr; });
        // Building a LobbyScene hands its overlay to SaloonMgr at once, so this has to wait for
        // the loaded scene; the optional makes that delay possible.
        scene.emplace();
        Step();
    }
    std::string Sent() const { return ServerTest::Sent(MsgDef::MSG_SALOON); }

    std::optional<LobbyScene> scene;
};

CommonReqMsg Request(saloonService::RequestType request, float x = 0, float z = 0)
{
    CommonReqMsg message;
    message.set_reqtype(request);
    message.set_saloontype(saloonService::WorldBoss);
    message.mutable_position()->set_x(x);
    // The message's position is flat: its y carries the z of the scene.
    message.mutable_position()->set_y(z);
    return message;
}

} // namespace

TEST_F(LobbyAtServerTest, EverybodyIsSeenThere)
{
    EnterLobby();
    // 08 01 is the request, 10 01 the lobby, 1a 0a opens a position of ten bytes and 0d its x. The
    // comparison stops there, as the place itself is checked by its range below.
    EXPECT_EQ(Sent().substr(0, 21), "08 01 10 01 1a 0a 0d ");
    EXPECT_EQ(LobbyScene::FigureCount(), 12);
    EXPECT_EQ(scene->Plates(), 12);
    SceneObject* const own = SceneObject::Find("roleCircle(Clone)")->Parent();
    EXPECT_TRUE(own->Position().x >= 38 && own->Position().x <= 45) << own->Position().x;
    EXPECT_TRUE(own->Position().z >= -10 && own->Position().z <= 8) << own->Position().z;

    ChatService::ChatMessageData message;
    message.set_message("道友们好，今天一起去打世界首领吧，我已经准备好了。");
    SaloonMgr::PopSay("resident1_1", message);
    message.set_message("好！");
    SaloonMgr::PopSay("me_1", message);
    StepFor(0.5f);
    Picture("Lobby");

    OtherPlayer other(server, "other", "小倩");
    other.Ask<CommonRspMsg>(MsgDef::MSG_SALOON, Request(saloonService::Enter, 40, 5));
    StepUntil([] { return LobbyScene::FigureCount() == 13; });
    other.Ask<CommonRspMsg>(MsgDef::MSG_SALOON, Request(saloonService::Leave));
    StepUntil([] { return LobbyScene::FigureCount() == 12; });
}

TEST_F(LobbyAtServerTest, ATapLeadsThePlayerAndIsReportedTwiceASecondAtMost)
{
    EnterLobby();
    const engine::Ref own = SceneObject::Find("roleCircle(Clone)")->Parent();
    StepFor(0.6f);
    SaloonMgr::MoveByClick(Vec3(41.5f, 0, -3));
    // The last eight bytes but the tag 15 are two little-endian floats: 00 00 26 42 is 41.5 and 00
    // 00 40 c0 is -3.
    StepUntil([this] { return Sent() == "08 03 10 01 1a 0a 0d 00 00 26 42 15 00 00 40 c0"; });
    StepFor(0.3f);
    SaloonMgr::MoveByClick(Vec3(42, 0, -3));
    StepFor(0.3f);
    // The second tap came 0.3 s after the first and was not reported, nor is it made up for now,
    // at 0.6 s. The next tap is far enough from the first to be sent.
    EXPECT_EQ(Sent(), "08 03 10 01 1a 0a 0d 00 00 26 42 15 00 00 40 c0");
    SaloonMgr::MoveByClick(Vec3(43, 0, -3));
    StepUntil([this] { return Sent() == "08 03 10 01 1a 0a 0d 00 00 2c 42 15 00 00 40 c0"; });
    StepUntil([this] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });

    StepFor(3);
    const Vec3 aim(38, 0, -5);
    const Vec3 onScreen = SaloonMgr::GetCamera3D()->WorldToScreen(aim);
    UiDriver::ClickAt({onScreen.x, onScreen.y});
    StepFor(3);
    EXPECT_LT(glm::distance(own->Position(), aim), 0.1f);
}

TEST_F(LobbyAtServerTest, TheLogoutEndsItWithoutAMask)
{
    EnterLobby();
    const std::string before = Sent();
    GameController::Instance().Logout(false);
    StepUntil([] { return LoadSceneLogic::Loading().empty(); }, Frame);
    StepFor(1);
    EXPECT_EQ(SceneObject::Find("Units/Models"), nullptr);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::NewUIWaiting));
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UIMsgBox));
    // The latest message is still the one from before, so the logout sends no request to leave.
    EXPECT_EQ(Sent(), before);

    Login();
    bool isIn = false;
    EnterGame(server, "me", [&] { isIn = true; });
    StepUntil([&] { return isIn; });
    EXPECT_TRUE(SaloonPositionHolder::Instance().GetAll().empty()) << "he begins in the city";
}
