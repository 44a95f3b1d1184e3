/*
 * Sends a chat message made of text and an emoji, and takes the growth of the message list as
 * proof that it has arrived. The list's path is shared by the check that the chat is open and by
 * the count.
 */
#include "engine/scene/SceneObject.h"
#include "road/Station.h"
#include "road/Traveller.h"

using engine::Routine;

namespace
{

constexpr const char* Messages = "UI_Chat/Content/ChatItemScrollView/ChatItemTable";

// Needs an open chat: the list's object is used without a null check, so SayHello waits for it
// before counting.
int32_t MessageCount()
{
    return engine::SceneObject::Find(Messages)->ChildCount();
}

/// By the strip on the main screen, with an emoji, and back.
Routine SayHello(Traveller& player)
{
    co_await player.Click("UI_FixLayer/MinChatView/bg");
    co_await player.See("the chat", [] { return Traveller::IsThere(Messages); });
    const int32_t before = MessageCount();
    co_await player.Type("UI_Chat/Content/ContentBG/Input", "大家好");
    co_await player.Click("UI_Chat/Content/ContentBG/BtnExpression");
    co_await player.Picture("emoji");
    co_await player.Click("UI_ChatEmoOrItem/offset/List/ContentView/Part_EmoCellContainer/Part_EmoItem(Clone)");
    co_await player.Click("UI_ChatEmoOrItem/offset/CloseButton");
    co_await player.Click("UI_Chat/Content/ContentBG/BtnSend");
    // The list is expected to stop at 20 entries: 7 messages become 8, but 20 stay 20, where
    // waiting for 21 would never end.
    co_await player.See("his own words", [before] { return MessageCount() == std::min(before + 1, 20); });
    co_await player.Picture("chat");
    co_await player.Click("UI_Chat/Content/OutBackground");
}

} // namespace

std::vector<Station> ChatStations()
{
    return {{.name = "saying hello", .play = SayHello}};
}
