// The chat window opens with 20 rows in under 20 ms, with the frame that lays it out. A message that arrives costs
// under 1 ms with the window and the main screen's strip open, and one of a megabyte that is made to hurt under 10 ms:
// that is what a frame takes longer than a quiet one.

#include "chat/ChatData.h"
#include "chat/MainChatLogic.h"
#include "chat/rows/PartChatItemView.h"
#include "chat/strip/MinChatLogic.h"
#include "engine/scene/SceneObject.h"
#include "maincity/FixLayerView.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "support/PlayerTest.h"
#include "util/TimeUtil.h"

#include <benchmark/benchmark.h>

using namespace ChatService;

namespace
{

constexpr const char* Rows = "UI_Chat/Content/ChatItemScrollView/ChatItemTable";

class BusyWorld : public PlayerTest
{
public:
    BusyWorld()
    {
        Sync({Base("me", 100001, 90, 7)});
        for (int32_t i = 0; i < 20; ++i)
        {
            Hear("大家好，今天谁去打第三章的首领？我一个人打不过#求带一下，谢谢各位道友了！");
        }
    }
    void TestBody() override {}
    using PlayerTest::Step;

    static void Hear(const std::string& text)
    {
        const auto message = std::make_shared<ChatMessageData>();
        message->set_message(text);
        message->set_time(TimeUtil::GetServerTime());
        MessageUserInfo& sender = *message->mutable_sendmessageuserinfo();
        sender.set_userid("u2");
        sender.set_username("小明");
        sender.set_headimage("head_2_0");
        sender.set_headbox("headbox_1");
        for (int32_t i = 0; i < 3; ++i)
        {
            ChatAttachItem& emoji = *message->add_attachitem();
            emoji.set_type(Emo);
            emoji.set_id("1");
        }
        ChatData::Instance().UpdateMsgData(false, CHANNEL_WORLD, {message});
    }
    /// With the frame that lays it out.
    static void Open()
    {
        MainChatLogic::ShowMainChatView(CHANNEL_WORLD);
        Step();
    }
    static void ShowStrip()
    {
        UIManager::Instance().ShowView<FixLayer::FixLayerView>();
        engine::SceneObject::Find("UI_FixLayer")->FindChild("MinChatView")->SetActive(true);
        MinChatLogic::UpdateMinChatView();
    }
    static bool HasRows()
    {
        const auto* const rows = engine::SceneObject::Find(Rows);
        return rows && rows->GetAllInSubtree<PartChatItemView>().size() == 20;
    }
};

/// A quiet frame without a text.
void HearWithAllOpen(benchmark::State& state, const std::string& text)
{
    const BusyWorld world;
    BusyWorld::ShowStrip();
    BusyWorld::Open();
    for (auto _ : state)
    {
        if (!text.empty())
        {
            BusyWorld::Hear(text);
        }
        BusyWorld::Step();
    }
    if (!BusyWorld::HasRows())
    {
        state.SkipWithError("the window shows no messages");
    }
}

} // namespace

static void OpenTheChat(benchmark::State& state)
{
    const BusyWorld world;
    for (auto _ : state)
    {
        state.PauseTiming();
        UIManager::Instance().DestroyView(ViewID::UIChat); // the first opening takes longest
        BusyWorld::Step();
        state.ResumeTiming();
        BusyWorld::Open();
    }
    if (!BusyWorld::HasRows())
    {
        state.SkipWithError("the window shows no messages");
    }
}
BENCHMARK(OpenTheChat)->Unit(benchmark::kMillisecond);

static void AQuietFrame(benchmark::State& state)
{
    HearWithAllOpen(state, {});
}
BENCHMARK(AQuietFrame)->Unit(benchmark::kMillisecond);

static void HearAMessage(benchmark::State& state)
{
    HearWithAllOpen(state, "有人一起吗#？");
}
BENCHMARK(HearAMessage)->Unit(benchmark::kMillisecond);

static void HearAMegabyte(benchmark::State& state)
{
    std::string text;
    while (text.size() < 1'000'000)
    {
        text += "#[";
    }
    HearWithAllOpen(state, text);
}
BENCHMARK(HearAMegabyte)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
