/*
 * Opens and closes the chat window, remembers its state and sends what the player types. The
 * channel, the lock and whether the window has slid in are kept in a singleton apart from the
 * window, so they can be read and changed while it is closed. Sending goes through a row of
 * checks, after which the line becomes either a command or a message to the remembered channel.
 * When the window opens or hides, a stream of booleans and an event tell the other screens: false
 * on the stream means that the chat is open.
 */
#include "chat/MainChatLogic.h"

#include "chat/ChatLocalCommond.h"
#include "chat/ChatViewState.h"
#include "chat/NetMsg_Chat.h"
#include "chat/PrivateChatData.h"
#include "chat/text/InputHandler.h"
#include "chat/window/UIMainChatView.h"
#include "core/GameMainEvent.h"
#include "core/ScriptOverride.h"
#include "core/UIEventMgr.h"
#include "guild/GroupMainLogic.h"
#include "maincity/FixLayerView.h"
#include "platform/PhoneInfoObject.h"
#include "platform/log/LogService.h"
#include "playerdata/GameData.h"
#include "playerdata/UserGroupDataHolder.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

#include <optional>

using namespace ChatService;

namespace
{

/// Outlasts the window, but not the player's visit.
struct ChatWindowState : PSingleton<ChatWindowState>
{
    eChatType chatType = CHANNEL_WORLD;
    bool isShow = false; // it has slid in
    bool chatLock = false;
};

/// True at first; the end of each game closes it.
const FRP::EventStream<bool>& Updator()
{
    // The first call, and the first one after the stream was closed, makes a new stream that
    // starts with true. Fetch it through this function each time, because a copy kept from an
    // earlier game belongs to the closed stream.
    static FRP::EventStream<bool> stream = nullptr;
    if (!stream.isOpen())
    {
        stream = FRP::EventStream<bool>();
        stream.Hold(true);
    }
    return stream;
}

UIMainChatView* ChatWindow()
{
    // The view is asked for only while it is showing; otherwise callers get null and have to test
    // for it.
    return UIManager::Instance().IsOnShowing(UIMainChatView::Id) ? UIManager::Instance().GetView<UIMainChatView>()
                                                                 : nullptr;
}

/// Lines that begin so are for the client or the game masters' tools.
constexpr std::string_view CommandStart = "* ";

void RunCommand(const std::string& line)
{
    if (ChatLocalCommond::ExecuteCommond(line))
    {
        if (UIMainChatView* const window = ChatWindow()) // the command may have closed it
        {
            window->ResetInputDefaultText();
        }
        return;
    }
    // A charge line gets the phone's data at its end: "* charge 6" goes out as "* charge 6", then
    // the imei, then the system version, parted by spaces. A missing value becomes empty text, but
    // its space stays.
    if (!line.starts_with("* charge"))
    {
        return NetMsg_GM::SendMsgGMCommand(line);
    }
    const PhoneInfoObject& phone = LogService::getPhoneInfo();
    NetMsg_GM::SendMsgGMCommand(line + " " + phone.imei.value_or("") + " " + phone.systemVersion.value_or(""));
}

/// Nothing when the message may be sent.
std::optional<TextKey> WhyNotSent(eChatType channel)
{
    // Only two channels have a condition: the guild channel needs a guild, and a private message
    // needs a chosen partner.
    if (channel == CHANNEL_GROUP && !UserGroupDataHolder::Instance().hasGroup())
    {
        return TextKey::JoinGuildForChat;
    }
    const bool isToNobody = channel == CHANNEL_PERSON && PrivateChatData::Instance().CurPersonalChatUserId().empty();
    return isToNobody ? std::optional(TextKey::ChooseChatPartner) : std::nullopt;
}

} // namespace

void MainChatLogic::ShowMainChatView(eChatType chatType)
{
    SCRIPT_OVERRIDE("MainChatLogic", "ShowMainChatView", chatType);
    Show(chatType);
}

void MainChatLogic::Show(eChatType chatType)
{
    SCRIPT_OVERRIDE("MainChatLogic", "Show", chatType);
    // The channel is set before the window is shown, so code that runs while it opens already
    // finds the new one.
    ChatWindowState::Instance().chatType = chatType;
    if (UIMainChatView* view = UIManager::Instance().ShowView<UIMainChatView>())
    {
        view->EnterAnimation();
        view->InitPartViewToggleShow(chatType);
    }
}

void MainChatLogic::Hide()
{
    if (UIMainChatView* view = ChatWindow())
    {
        // The window is closed only when the animation has ended. Until then isShow keeps its
        // value.
        view->QuitAnimation(
            []
            {
                ChatWindowState::Instance().isShow = false;
                UIManager::Instance().CloseView<UIMainChatView>();
            });
    }
}

void MainChatLogic::WhenOpened()
{
    // The flag is set before the stream and the event go out, so whoever reacts to them finds the
    // new state.
    ChatWindowState::Instance().isShow = true;
    Updator().Fire(false);
    UIEventMgr::Raise(GameMainEvent::ChatViewChangeState, ChatViewState::UnFold);
}

void MainChatLogic::WhenHidden()
{
    ChatWindowState::Instance().isShow = false;
    Updator().Fire(true);
    UIEventMgr::Raise(GameMainEvent::ChatViewChangeState, ChatViewState::Fold);
}

void MainChatLogic::UpdateChannelType(eChatType type)
{
    SCRIPT_OVERRIDE("MainChatLogic", "UpdateChannelType", type);
    ChatWindowState::Instance().chatType = type;
}

bool MainChatLogic::IsInPrivateChatView()
{
    SCRIPT_OVERRIDE_RESULT("MainChatLogic", "IsInPrivateChatView");
    return ChatWindow() && ChatWindow()->IsInPrivateChatView();
}

void MainChatLogic::InsertInputValue(const std::string& insertValue)
{
    SCRIPT_OVERRIDE("MainChatLogic", "InsertInputValue", insertValue);
    if (ChatWindow())
    {
        ChatWindow()->ChangeInput(insertValue);
    }
}

void MainChatLogic::OnSendBtnClickHandler()
{
    SCRIPT_OVERRIDE("MainChatLogic", "OnSendBtnClickHandler");
    // The window must be showing when this is called, since the text is read from it further down.
    const eChatType channel = ChatWindowState::Instance().chatType;
    // The test relies on the order of the enum: every channel from CHAT_TREASURE to
    // CHAT_RANDOM_BOSS is for reading only, including one that is inserted between them later.
    if (channel >= CHAT_TREASURE && channel <= CHAT_RANDOM_BOSS)
    {
        return UIMsgTips::Show(TextKey::CantSpeakInChannel);
    }
    const InputHandler::Message typed = InputHandler::Instance().GetAttachItemList_(ChatWindow()->InputValue());
    // Both must be empty to be refused; attachments without text may be sent.
    if (typed.text.empty() && typed.attachments.empty())
    {
        UIMsgTips::ShowText(ChineseCfgHelper::Instance().GetString("CHAT_NO_MESSAGE"));
        return;
    }
    // Commands work in the world channel only; elsewhere a line such as "* rewardInfo 6" is sent
    // as ordinary chat. This comes before the message is built, so a command doesn't appear in the
    // channel.
    if (channel == CHANNEL_WORLD && typed.text.starts_with(CommandStart))
    {
        return RunCommand(typed.text);
    }
    if (const auto reason = WhyNotSent(channel))
    {
        return UIMsgTips::Show(*reason);
    }
    ChatMessageData message;
    message.set_message(typed.text);
    message.mutable_attachitem()->Assign(typed.attachments.begin(), typed.attachments.end());
    // Only a private message names both sides here; for the other channels the channel itself is
    // enough to address it.
    if (channel == CHANNEL_PERSON)
    {
        message.mutable_sendmessageuserinfo()->set_userid(GameData::MainRole()->UUID());
        message.mutable_receivemessageuserinfo()->set_userid(PrivateChatData::Instance().CurPersonalChatUserId());
    }
    NetMsg_Chat::SendChatMessage(channel, message);
}

void MainChatLogic::OnJoinGroupBtnClick()
{
    SCRIPT_OVERRIDE("MainChatLogic", "OnJoinGroupBtnClick");
    GroupMainLogic::ShowGuildEntry();
}

bool MainChatLogic::GetChatLock()
{
    SCRIPT_OVERRIDE_RESULT("MainChatLogic", "GetChatLock");
    return ChatWindowState::Instance().chatLock;
}

void MainChatLogic::ChangeChatLock(bool status)
{
    SCRIPT_OVERRIDE("MainChatLogic", "ChangeChatLock", status);
    // The lock is remembered even while the window is closed; an open window is also told to
    // change its background.
    ChatWindowState::Instance().chatLock = status;
    if (ChatWindow())
    {
        ChatWindow()->ChangeChatLockBg(status);
    }
}

FRP::IEventStream<bool> MainChatLogic::updateState()
{
    return Updator();
}

// Lets another layer change the stream without touching the window's own state. Closing always
// fires true. Opening fires false only if the chat has slid in; with a folded chat the stream
// keeps its value. Other types do nothing.
void MainChatLogic::FireEvt(FixLayer::OprationType type)
{
    SCRIPT_OVERRIDE("MainChatLogic", "FireEvt", type);
    if (type == FixLayer::OprationType::Close)
    {
        Updator().Fire(true);
    }
    else if (type == FixLayer::OprationType::Open && ChatWindowState::Instance().isShow)
    {
        Updator().Fire(false);
    }
}
