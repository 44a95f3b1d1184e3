/*
 * Checks how the lobby turns synchronised records and chat messages into figures, name plates and
 * bubbles. The fixture gives the player his own records, creates the saloon, loads the scene and
 * then builds the overlay, in this order. The tests push further records through the client's own
 * handler, let time pass and look at the children of Units/Models and of the overlay. Figures are
 * found by model number, so a test that asks for one gives its players different models.
 */
#include "lobby/SaloonMgr.h"

#include "engine/anim/Animator.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Pictures.h"
#include "fashion/FashionMgr.h"
#include "lobby/SaloonBox.h"
#include "lobby/SaloonDataHolder.h"
#include "net/NetMsg_Data_Syn.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/FashionService/FashionUsed.h"
#include "protocol/saloonService/saloonService.pb.h"
#include "support/PlayerTest.h"
#include "tests/lobby/LobbyScene.h"
#include "util/CameraEffects.h"

#include <fmt/format.h>

namespace
{

constexpr int32_t Nezha = 201001; // tests know the figures by their models
constexpr int32_t Yangjian = 202001;
constexpr int32_t Own = 100001;

/// In a lobby without a server, whose records come from the test.
class LobbyTest : public PlayerTest
{
protected:
    // The overlay comes last because its constructor initialises SaloonMgr with the loaded scene;
    // the step before it lets the loading take effect.
    LobbyTest()
    {
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me"})"},
              {DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","sex":1})"},
              {DataSyn::USER_HEROS, R"({"id":"me","heroIds":["me"]})"},
              Base("me", Own, 30)});
        SaloonMgr::NewSaloon(saloonService::WorldBoss);
        engine::Scene::Load("WorldBoss");
        Step();
        scene.emplace();
    }

    static Record Somebody(const std::string& id, int32_t model, const std::string& name = "某人")
    {
        // Doubled braces are fmt's way to write a single one. The values go into the JSON
        // unescaped, so a name with a quote or a backslash would break the record.
        return {DataSyn::SaloonPlayer,
                fmt::format(R"({{"id":"{}","userName":"{}","level":7,"career":1,"modelId":{},"starLevel":2}})", id,
                            name, model),
                1, DataSyn::ADD_SINGLE};
    }
    static Record At(const std::string& id, float x, float z, int32_t operation)
    {
        return {DataSyn::SaloonPosition, fmt::format(R"({{"id":"{}","px":{},"pz":{}}})", id, x, z), 1, operation};
    }
    static void Come(const std::string& id, int32_t model, float x = 40, float z = 0)
    {
        // The player's record goes before his position, since a position of somebody unknown
        // brings no figure.
        Sync({Somebody(id, model), At(id, x, z, DataSyn::ADD_SINGLE)});
    }
    // A removal carries a bare id instead of JSON, so the message is built by hand and given to
    // the handler as serialised bytes. The step afterwards runs a frame before the caller looks.
    static void Go(const std::string& id)
    {
        DataSyn::MsgDataSynList list;
        DataSyn::MsgDataSyn& record = *list.add_msgdatasyn();
        record.set_syntype(DataSyn::SaloonPosition);
        record.set_synoptype(DataSyn::REMOVE_SINGLE);
        record.set_version(1);
        record.add_syndata()->set_id(id);
        NetMsg_Data_Syn::OnMsgDataSyn(0, list.SerializeAsString());
        Step();
    }
    static void Say(const std::string& id, const std::string& text)
    {
        ChatService::ChatMessageData message;
        message.set_message(text);
        SaloonMgr::PopSay(id, message);
    }
    static std::string StateOf(int32_t model)
    {
        // The figure must exist and have an animator: neither pointer is checked here.
        return LobbyScene::Figure(model)->Get<engine::Animator>()->Current().name;
    }

    std::optional<LobbyScene> scene;
};

} // namespace

TEST_F(LobbyTest, FiguresFollowTheRecords)
{
    Come("a", Nezha, 40, 0);
    Come("me", Own, 44, 1);
    EXPECT_EQ(LobbyScene::FigureCount(), 2);
    EXPECT_EQ(scene->Plates(), 2);
    // Raises the event for a second time without a new record; the figure and plate that are there
    // have to be kept.
    SaloonMgr::Raise(SaloonEventEnum::Add, "a");
    EXPECT_EQ(LobbyScene::FigureCount(), 2) << "nobody has two";
    EXPECT_EQ(scene->Plates(), 2);

    Sync({At("b", 41, 0, DataSyn::ADD_SINGLE)});
    EXPECT_EQ(LobbyScene::FigureCount(), 2) << "nobody knows yet who that is";
    Sync({Somebody("b", Yangjian), At("b", 41, 0, DataSyn::UPDATE_LIST)});
    EXPECT_EQ(LobbyScene::FigureCount(), 2) << "a list that is new as a whole changes no figures";
    // Unlike the whole list, a partial one does add figures: d gets his, while c has no player
    // record and stays unseen. That makes three with a and the player.
    Sync({At("c", 41, 0, DataSyn::UPDATE_PART_LIST), Somebody("d", Yangjian),
          At("d", 41, 0, DataSyn::UPDATE_PART_LIST)});
    EXPECT_EQ(LobbyScene::FigureCount(), 3);

    Go("d");
    Come("me", Own);
    Go("me");
    // b has the same model as d, so finding none proves both that d has gone and that b never got
    // a figure.
    EXPECT_EQ(LobbyScene::Figure(Yangjian), nullptr);
    EXPECT_NE(LobbyScene::Figure(Own), nullptr) << "the player himself stays";
    EXPECT_EQ(scene->Plates(), 2);
}

TEST_F(LobbyTest, NobodyHasMoreThanSevenStars)
{
    // Asks for 100 stars, far above the limit, so the table has to be cut to seven rather than
    // filled by the record.
    Sync({{DataSyn::SaloonPlayer, fmt::format(R"({{"id":"a","modelId":{},"starLevel":100}})", Nezha), 1,
           DataSyn::ADD_SINGLE},
          At("a", 40, 0, DataSyn::ADD_SINGLE)});
    EXPECT_EQ(engine::SceneObject::Find("GroupPrepareRoleModel(Clone)/Top/StarTable")->ChildCount(), 7);
}

TEST_F(LobbyTest, NamesInACrowdDontLieOnEachOther)
{
    constexpr int32_t Crowd = 8;
    for (int32_t i = 0; i < Crowd; ++i)
    {
        // Players 0 and 1 share the first spot, 2 and 3 the next, up to four spots close together.
        // Plates that merely followed their figures would coincide in pairs.
        const int32_t spot = i / 2; // for two
        Come(std::to_string(i), Nezha, 40 + 0.3f * static_cast<float>(spot % 3), 0.4f * static_cast<float>(spot));
    }
    StepFor(0.5f);
    std::vector<engine::Bounds> plates;
    for (const engine::SceneObject* const plate : scene->overlay->Children())
    {
        // Nobody has spoken, so the overlay's children are all plates. Measuring them against the
        // overlay puts their bounds into one common space.
        plates.push_back(engine::Widget::BoundsOf(*plate->FindChild("Top/Name"), *scene->overlay));
    }
    ASSERT_EQ(plates.size(), Crowd);
    std::ranges::sort(plates, {}, [](const engine::Bounds& plate) { return plate.center.y; });
    for (size_t i = 1; i < plates.size(); ++i)
    {
        // With the plates sorted from bottom to top, comparing neighbours is enough. Each must
        // begin where the one below ends, with 0.1 allowed for rounding.
        EXPECT_GE(plates[i].Min().y, plates[i - 1].Max().y - 0.1f) << i;
    }
}

TEST_F(LobbyTest, TheyWalkSixUnitsASecond)
{
    Come("a", Nezha, 30, 0);
    Come("me", Own, 44, 1);
    EXPECT_EQ(StateOf(Nezha), "mainstand");
    // The way from 30 to 42 is 12 units and takes two seconds: he is at 36 after one, still runs
    // at 1.9 and stands at 2.1. The player's own record names 30 as well, but must not move him
    // from 44.
    Sync({At("a", 42, 0, DataSyn::UPDATE_SINGLE), At("me", 30, 1, DataSyn::UPDATE_SINGLE)});
    EXPECT_EQ(StateOf(Nezha), "run");
    StepFor(1);
    EXPECT_NEAR(LobbyScene::Figure(Nezha)->Position().x, 36, 0.3f);
    EXPECT_NEAR(LobbyScene::Figure(Nezha)->Forward().x, 1, 0.01f);
    StepFor(0.9f);
    EXPECT_EQ(StateOf(Nezha), "run");
    StepFor(0.2f);
    EXPECT_EQ(StateOf(Nezha), "mainstand");
    EXPECT_FLOAT_EQ(LobbyScene::Figure(Nezha)->Position().x, 42);
    EXPECT_FLOAT_EQ(LobbyScene::Figure(Own)->Position().x, 44) << "he goes by his own taps";

    // The same target again is a way of no length, which must not start the run.
    Sync({At("a", 42, 0, DataSyn::UPDATE_SINGLE)});
    Step();
    Step();
    EXPECT_EQ(StateOf(Nezha), "mainstand") << "he was there already";
}

TEST_F(LobbyTest, AWindowInFrontLeavesThemTheirPace)
{
    Come("a", Nezha, 30, 0);
    engine::SceneObject& figures = LobbyScene::Models();
    figures.SetActive(false);
    // The order to walk arrives while the figures are inactive, so the run has to be taken up when
    // they are shown again.
    Sync({At("a", 42, 0, DataSyn::UPDATE_SINGLE)});
    figures.SetActive(true);
    StepFor(1);
    EXPECT_EQ(StateOf(Nezha), "run") << "he doesn't glide";
    StepFor(1.2f);
    // After 2.2 s the walk of two seconds is over. Hiding and showing the figures now must bring
    // back standing, not the run that was played before.
    figures.SetActive(false);
    figures.SetActive(true);
    EXPECT_EQ(StateOf(Nezha), "mainstand");
}

TEST_F(LobbyTest, OthersComeAndSpeakWhileThePlayerIsElsewhere)
{
    engine::SceneObject& figures = LobbyScene::Models();
    // Both roots are hidden, so the figure, its plate and its bubble are created under inactive
    // parents and must be complete once these are shown.
    figures.SetActive(false);
    scene->overlay->SetActive(false);
    Come("a", Nezha);
    Say("a", "你好");
    figures.SetActive(true);
    scene->overlay->SetActive(true);
    EXPECT_EQ(StateOf(Nezha), "mainstand");
    EXPECT_EQ(UiDriver::Text("UnitUIs/GroupPrepareRoleModel(Clone)"), "Lv.7 某人");
    EXPECT_EQ(UiDriver::Text("UnitUIs/Part_PopSayUIItem(Clone)"), "你好");
}

TEST_F(LobbyTest, WhatOthersWriteIsShownAsText)
{
    // The name and the message look like colour markup; the brackets have to reach the screen as
    // letters instead of colouring the rest.
    Sync({Somebody("a", Nezha, "[ff0000]红"), At("a", 40, 0, DataSyn::ADD_SINGLE)});
    EXPECT_EQ(UiDriver::Text("UnitUIs/GroupPrepareRoleModel(Clone)"), "Lv.7 [ff0000]红");
    Say("a", "[00ff00]绿");
    EXPECT_EQ(UiDriver::Text("UnitUIs/Part_PopSayUIItem(Clone)"), "[00ff00]绿");
}

TEST_F(LobbyTest, ABubbleStaysByTheLengthOfItsText)
{
    Come("a", Nezha);
    struct Case
    {
        const char* letter;
        int32_t count;
        float seconds;
    };
    // The times fit two seconds plus one for every five full units of text: 14 gives 2 + 2 and 15
    // gives 2 + 3. An emoji counts as two units, as in UTF-16, so three of them make 6 and stay
    // for 3 s. Even an empty text gets its two seconds.
    constexpr Case Cases[] = {{"好", 0, 2}, {"好", 4, 2}, {"好", 5, 3}, {"好", 14, 4}, {"好", 15, 5}, {"😀", 3, 3}};
    for (const auto& [letter, count, seconds] : Cases)
    {
        std::string text;
        for (int32_t i = 0; i < count; ++i)
        {
            text += letter;
        }
        Say("a", text);
        // Looks 0.1 s before and 0.1 s after the expected end, so that the bubble is gone before
        // the next case begins.
        StepFor(seconds - 0.1f);
        EXPECT_EQ(scene->Bubbles(), 1) << text;
        StepFor(0.2f);
        EXPECT_EQ(scene->Bubbles(), 0) << text;
    }
}

TEST_F(LobbyTest, BubblesBelongToTheirSpeakers)
{
    Come("a", Nezha, 39, -4);
    Come("b", Yangjian, 43, -4);
    Say("stranger", "没人看见我");
    EXPECT_EQ(scene->Bubbles(), 0);
    Say("a", "一");
    Say("b", "二");
    StepFor(1.5f);
    Say("a", "又来");
    EXPECT_EQ(scene->Bubbles(), 2) << "he keeps his own";
    // It is 2.5 s now: b's bubble ended at 2 s, while a's was renewed at 1.5 s and would last
    // until 3.5 s. When a leaves below, his bubble still has time left, so its end is due to his
    // leaving.
    StepFor(1);
    EXPECT_EQ(scene->Bubbles(), 1) << "his time begins anew";
    Say("b", "再");
    Go("a");
    Step();
    EXPECT_EQ(scene->Bubbles(), 1) << "it goes with him";
    EXPECT_EQ(UiDriver::Text("UnitUIs/Part_PopSayUIItem(Clone)"), "再");
}

TEST_F(LobbyTest, TextsDontShowThroughOtherBubbles)
{
    Come("a", Nezha, 39, -4);
    Come("b", Yangjian, 40, -4);
    Say("a", "一");
    Say("b", "二");
    std::vector<std::vector<int32_t>> depths;
    for (engine::SceneObject* const child : scene->overlay->Children())
    {
        if (child->Name() == "Part_PopSayUIItem(Clone)")
        {
            // Makes one list for each bubble, holding the depths of all its widgets.
            std::ranges::transform(child->GetAllInSubtree<engine::Widget>(), std::back_inserter(depths.emplace_back()),
                                   &engine::Widget::Depth);
        }
    }
    ASSERT_EQ(depths.size(), 2U);
    // Separate ranges are required: even the topmost widget of the first bubble lies below the
    // lowest of the second. Otherwise a text could be drawn over the other's background.
    EXPECT_LT(std::ranges::max(depths[0]), std::ranges::min(depths[1]));
}

TEST_F(LobbyTest, AnotherPlaceBringsItsOwnValues)
{
    FashionMgr::FashData().fashionUsed = std::make_shared<FashionUsed>();
    FashionMgr::FashData().fashionUsed->PetId = 900003;
    Come("me", Own);
    EXPECT_EQ(LobbyScene::Figure(Own)->FindChild("pet"), nullptr);
    // Differs from the world boss lobby in what is checked below: the player's pet is shown, the
    // standing animation is another, stars are left out, and the bubble's height and time are
    // fixed instead of following the text.
    const SaloonStyle style{.view = ViewID::GCompPrepareView,
                            .idle = "idle",
                            .ownPet = ViewID::GCompPrepareView,
                            .hasStars = false,
                            .bubble = [](const SaloonBubbleText&)
                            { return SaloonBubbleShape{.background = 110, .rise = 30, .seconds = 1}; }};
    engine::SceneObject* const overlay = scene->overlay.Get();
    SaloonBox box({.cameras = {.main = SaloonMgr::GetCamera3D(),
                               .scene = SaloonMgr::GetCamera3D(),
                               .ui = SaloonMgr::GetCameraUI()},
                   .models = &LobbyScene::Models(),
                   .plates = overlay,
                   .bubbles = overlay},
                  style);
    box.Add({.id = "me"}, 41, 0);
    // Asks the box itself, because the first lobby has put a figure with the same model under the
    // same root, and a search by model could find that one.
    EXPECT_NE(box.FigureOf("me")->FindChild("pet"), nullptr);
    box.Add({.id = "a", .modelId = Nezha, .starLevel = 3, .playerFashion = {.petId = 900003}}, 40, 0);
    EXPECT_NE(LobbyScene::Figure(Nezha)->FindChild("pet"), nullptr);
    EXPECT_EQ(StateOf(Nezha), "idle");
    // The newest plate is the overlay's last child. It has no stars although the record says 3.
    EXPECT_EQ(overlay->Child(overlay->ChildCount() - 1)->FindChild("Top/StarTable")->ChildCount(), 0);

    ChatService::ChatMessageData message;
    message.set_message("很长很长很长很长很长很长的一句话");
    box.PopSay("a", message);
    const engine::SceneObject& bubble = *overlay->FindChild("Part_PopSayUIItem(Clone)");
    EXPECT_EQ(bubble.Get<engine::Sprite>("SpriteBG")->Height(), 110);
    StepFor(1.1f);
    // In the world boss lobby this text would stay for five seconds. A bubble that has ended is
    // still an object in the overlay, merely inactive, which is why the reference may be read here
    // and why Count skips inactive children.
    EXPECT_FALSE(bubble.IsActive());
}

TEST_F(LobbyTest, WhoIsDefeatedSeesItInGrey)
{
    const engine::SceneObject& camera = *SaloonMgr::GetCamera3D()->Owner();
    SaloonMgr::DoGray(true);
    // Repeated on purpose: a second effect on the camera would remain when the first is taken off.
    SaloonMgr::DoGray(true);
    EXPECT_EQ(camera.GetAll<CameraGrayEffect>().size(), 1U);
    SaloonMgr::DoGray(false);
    Step();
    EXPECT_TRUE(camera.GetAll<CameraGrayEffect>().empty());
}

TEST_F(LobbyTest, ASceneLeavesOnlyItsOwnLobby)
{
    Come("a", Nezha);
    Say("a", "再见");
    // The new saloon is there before the old scene ends, so the end of that scene has to clear its
    // own plates and bubbles without dropping the new saloon. The later load of Login has no
    // successor prepared, and then none remains.
    SaloonMgr::NewSaloon(saloonService::WorldBoss); // the player enters again
    engine::Scene::Load("WorldBoss");
    Step();
    EXPECT_TRUE(SaloonMgr::Current());
    EXPECT_EQ(scene->overlay->ChildCount(), 0) << "plates and bubbles end with the first one";
    engine::Scene::Load("Login");
    Step();
    EXPECT_FALSE(SaloonMgr::Current());
}
