/*
 * Runs the chat window, whose tabs are described by a fixed table of parts. Switching a tab on
 * leads to ShowPart, which stores the part and its channel and shows the right pane. A pane
 * without names is then filled by InitView at once; one with names goes through InitNames and
 * ChooseName, which settle whose messages to show. While the window is open, events bring new
 * messages to UpdateView and refresh names and unread counts. Sending, locking and joining a group
 * are left to MainChatLogic.
 */
#include "chat/window/UIMainChatView.h"

#include "chat/ChatData.h"
#include "chat/ChatViewState.h"
#include "chat/MainChatLogic.h"
#include "chat/NetMsg_Chat.h"
#include "chat/PrivateChatData.h"
#include "chat/picker/EmoOrItemChatLogic.h"
#include "chat/text/InputHandler.h"
#include "chat/window/PartPersonalNameInfo.h"
#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/Tween.h"
#include "functional/AsynUITask.h"
#include "guild/matchday/GroupPrepareData.h"
#include "playerdata/UserGroupDataHolder.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "ui/UIPoolManager.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

using namespace ChatService;

COMPONENT_TYPE(UIMainChatView) {}

namespace
{

/// The parts of a list of messages.
struct Pane
{
    const char* root;
    const char* scrollView;
    const char* table;
    const char* names; // a grid; none without such a list
};
// The code below tells panes apart by their addresses. Three channels share Common, so its list is
// filled anew when the tab changes.
constexpr Pane Common{"ChatItemScrollView", "ChatItemScrollView", "ChatItemScrollView/ChatItemTable", nullptr};
constexpr Pane Private{"Person", "Person/PrivateChatItemScrollView", "Person/PrivateChatItemScrollView/Table",
                       "Person/PrivateChatScrollView/Grid"};
constexpr Pane Interaction{"Interaction", "Interaction/Interaction Chat Scroll View",
                           "Interaction/Interaction Chat Scroll View/Table", "Interaction/Scroll View/Grid"};

constexpr const char* NameTemplate = "Assets/Prefab/UI/MainCity/Chat/Part_ChatName.prefab";

std::string Content(const std::string& path)
{
    return "Content/" + path;
}

} // namespace

// One tab with its channel, its pane and the kind of its rows. The table of them is static, so
// m_part and the tab handlers may keep pointers to its entries.
struct UIMainChatView::Part
{
    eChatType channel;
    const char* tab;
    const Pane* pane;
    ChatTemplateType rows;

    // This rests on the order of eChatType: a channel numbered above CHANNEL_PERSON gets the
    // NoSpeak notice in place of the input field.
    bool CanSpeak() const { return channel <= CHANNEL_PERSON; }
    bool LacksGroup() const { return channel == CHANNEL_GROUP && !UserGroupDataHolder::Instance().hasGroup(); }

    static const std::vector<Part>& All()
    {
        static const std::vector<Part> parts = {
            {CHANNEL_SYSTEM, "BtnSystem", &Common, ChatTemplateType::SYSTEM},
            {CHANNEL_WORLD, "BtnWorld", &Common, ChatTemplateType::OTHER},
            {CHANNEL_GROUP, "BtnFamily", &Common, ChatTemplateType::OTHER},
            {CHANNEL_PERSON, "BtnPerson", &Private, ChatTemplateType::PRIVATE},
            {CHAT_RANDOM_BOSS, "BtnInteraction", &Interaction, ChatTemplateType::INTERACTION},
        };
        return parts;
    }
};

void UIMainChatView::InitViewProperty()
{
    SetTipsProperty();
    Property().colliderMode = UIViewColliderMode::None;
}

void UIMainChatView::OnBindViewElements()
{
    for (const Part& part : Part::All())
    {
        BindTab(part);
        // Dragging a list turns the lock on, just as a tap on Open does.
        Find<engine::ScrollView>(Content(part.pane->scrollView))->onDragStarted = []
        { MainChatLogic::ChangeChatLock(true); };
    }
    OnClick(Content("OutBackground"), MainChatLogic::Hide);
    OnClick(Content("BtnJoin"), MainChatLogic::OnJoinGroupBtnClick);
    OnClick(Content("Open"), [] { MainChatLogic::ChangeChatLock(true); });
    OnClick(Content("Close"), [] { MainChatLogic::ChangeChatLock(false); });
    OnClick(Content("ContentBG/BtnExpression"), EmoOrItemChatLogic::ShowEmoOrItemView);
    OnClick(Content("ContentBG/BtnSend"), MainChatLogic::OnSendBtnClickHandler);

    auto* input = Find<TextInput>(Content("ContentBG/Input"));
    input->SetPlaceholder(Text(TextKey::TapToWrite));
    input->validator = [](const std::string& text, int32_t, char32_t added)
    { return InputHandler::ValidateInput(text, added); };
}

void UIMainChatView::BindTab(const Part& part)
{
    auto* tab = Find<Toggle>(Content(part.tab));
    // The tab that goes off changes as well; only the one that goes on may show its part.
    tab->onChanged.Set(
        [this, tab, &part]
        {
            if (tab->Value())
            {
                ShowPart(part);
            }
        });
}

void UIMainChatView::InitPartViewToggleShow(eChatType channel)
{
    for (const Part& part : Part::All())
    {
        // For an interaction channel no tab is picked, and just the look of the lock is brought up
        // to date.
        if (part.channel != channel || ChatUtils::IsInteractionChannel(channel))
        {
            continue;
        }
        auto* tab = Find<Toggle>(Content(part.tab));
        // A tab that is already on wouldn't change, so its part is shown directly. Otherwise the
        // new value runs the handler from BindTab, which does the same.
        if (tab->Value())
        {
            ShowPart(part);
        }
        else
        {
            tab->SetValue(true);
        }
    }
    ChangeChatLockBg(MainChatLogic::GetChatLock());
}

void UIMainChatView::OnShowView()
{
    // OnHideView raises the opposite; the two must stay a pair.
    UIEventMgr::Raise(SceneGroupPreparEnum::CanSenceClickMove, false);
    untilHidden +=
        UIEventMgr::Register(GameMainEvent::OnLogout, [] { PrivateChatData::Instance().SetCurPersonalChatUserId({}); });
    untilHidden += UIEventMgr::Register(ChatEvent::MESSGAE_UPDATE,
                                        [this](const ScriptValue& channel) { UpdateView(channel.As<eChatType>()); });
    untilHidden += UIEventMgr::Register(ChatEvent::PRIVATE_UPDATE, [this] { UpdateRedPointInfo(); });
    untilHidden += UIEventMgr::Register(ChatEvent::PRIVATE_NAME_UPDATE,
                                        [this]
                                        {
                                            // The kinds of invitations are fixed, so only the list
                                            // of partners has to follow this event.
                                            if (m_part && m_part->pane == &Private)
                                            {
                                                InitNames();
                                            }
                                        });
    untilHidden += UIEventMgr::Register(ChatEvent::CHAT_SEND_RESULT,
                                        [this](const ScriptValue& isSent)
                                        {
                                            // A message that failed stays in the field with its
                                            // links, ready to be sent again.
                                            if (isSent.As<bool>())
                                            {
                                                ResetInputDefaultText();
                                            }
                                        });
}

void UIMainChatView::OnHideView()
{
    EmoOrItemChatLogic::Hide();
    // The next EnterAnimation thus plays from the start, even if QuitAnimation never ran.
    Find<TweenPosition>("Content")->ResetToStart();
    ResetInputDefaultText();
    PrivateChatData::Instance().SetCurPersonalChatUserId({});
    MainChatLogic::WhenHidden();
    UIEventMgr::Raise(SceneGroupPreparEnum::CanSenceClickMove, true);
}

void UIMainChatView::ViewWillDestroy()
{
    UIEventMgr::Raise(GameMainEvent::ChatViewChangeState, ChatViewState::Destroy);
}

void UIMainChatView::EnterAnimation()
{
    auto* tween = Find<TweenPosition>("Content");
    // One tween serves both ways, so each way sets its own end handler before it plays.
    tween->onFinished.Set(MainChatLogic::WhenOpened);
    tween->PlayForward();
}

void UIMainChatView::QuitAnimation(std::function<void()> onFinished)
{
    auto* tween = Find<TweenPosition>("Content");
    tween->onFinished.Set(std::move(onFinished));
    tween->PlayBackward();
}

// --- what a channel shows

void UIMainChatView::ShowPart(const Part& part)
{
    // Text and links written for one channel don't follow the player to another.
    ResetInputDefaultText();
    m_part = &part;
    m_channel = part.channel;
    MainChatLogic::UpdateChannelType(m_channel);
    for (const Part& other : Part::All())
    {
        Find(Content(other.tab) + "/Arrow")->SetActive(&other == &part);
    }
    for (const Pane* pane : {&Common, &Private, &Interaction})
    {
        Find(Content(pane->root))->SetActive(pane == part.pane);
    }
    Find(Content("ContentBG"))->SetActive(part.CanSpeak() && !part.LacksGroup());
    Find(Content("NoSpeak"))->SetActive(!part.CanSpeak());
    Find(Content("NoGroup"))->SetActive(part.LacksGroup());
    Find(Content("BtnJoin"))->SetActive(part.LacksGroup());
    UpdateRedPointInfo();
    if (part.pane->names)
    {
        // InitNames loads messages only when the choice differs from m_chosenName. Were the old
        // name kept, coming back to the same partner would leave the list unfilled.
        m_chosenName.clear();
        InitNames();
    }
    else
    {
        InitView();
    }
}

ChatUtils::List UIMainChatView::MessageList() const
{
    // Needs m_part, so UpdateView, which an event may call before a part is shown, checks it
    // first.
    return {Find<ScrollView>(Content(m_part->pane->scrollView)), Find<Table>(Content(m_part->pane->table)),
            Find<Label>(Content("Time"))};
}

void UIMainChatView::InitView()
{
    const ChatMessages messages = m_channel == CHANNEL_PERSON
                                      ? PrivateChatData::Instance().GetChatLog(m_chosenName, false)
                                      : ChatData::Instance().GetChatList(m_channel);
    ChatUtils::InitPartChatView(messages, MessageList(), m_channel, m_part->rows);
}

void UIMainChatView::UpdateView(eChatType channel)
{
    // News of other channels is dropped here; InitView asks the data for them when their tab is
    // opened. Among the invitations m_channel is the chosen kind, which may differ from the tab's
    // own channel.
    if (!m_part || channel != m_channel)
    {
        return;
    }
    const ChatMessages messages = m_channel == CHANNEL_PERSON
                                      ? PrivateChatData::Instance().GetChatLog(m_chosenName, true)
                                      : ChatData::Instance().GetUpdateChatList(m_channel);
    ChatUtils::UpdatePartChatView(messages, MessageList(), m_channel, m_part->rows);
}

void UIMainChatView::UpdateRedPointInfo()
{
    const int32_t unread = PrivateChatData::Instance().GetUnreadMsgCount();
    Find(Content("BtnPerson/HotPoint"))->SetActive(unread > 0);
    Find<Label>(Content("BtnPerson/HotPoint/count"))->SetText(std::to_string(unread));
}

bool UIMainChatView::IsInPrivateChatView() const
{
    // True for each pane with a list of names, so for the invitations as well as the private
    // talks.
    return m_part && m_part->pane->names;
}

// --- partners, or kinds of invitations

std::vector<PartNameInfo> UIMainChatView::Names() const
{
    if (m_part->pane == &Private)
    {
        return PrivateChatData::Instance().GetPersonalNameList();
    }
    // The kind's number travels as the user id, and ChooseName parses it back into a channel.
    std::vector<PartNameInfo> kinds;
    for (const auto& [kind, text] : {std::pair(CHAT_RANDOM_BOSS, TextKey::BossChannel),
                                     {CHAT_TEAM, TextKey::TeamChannel},
                                     {CHAT_TREASURE, TextKey::TreasureChannel}})
    {
        kinds.push_back({.Name = Text(text), .UserId = std::to_string(kind)});
    }
    return kinds;
}

void UIMainChatView::InitNames()
{
    const std::vector<PartNameInfo> names = Names();
    if (names.empty())
    {
        ShowNames();
        return InitView();
    }
    const std::string& partner = PrivateChatData::Instance().CurPersonalChatUserId();
    // The partner comes from PrivateChatData, so one set there from elsewhere is taken up here.
    // With no partner and the names 7 and 9, 7 is chosen; if the list changes later while 7 is
    // still the partner, the messages aren't loaded again.
    const std::string wanted = m_part->pane == &Private ? partner : m_chosenName;
    if (const std::string chosen = wanted.empty() ? names.front().UserId : wanted; chosen != m_chosenName)
    {
        ChooseName(chosen);
    }
    // Comes after the choice, since it marks the button of m_chosenName.
    ShowNames();
}

void UIMainChatView::ChooseName(const std::string& key)
{
    m_chosenName = key;
    if (m_part->pane == &Interaction)
    {
        m_channel = static_cast<eChatType>(ParseInt(key));
        MainChatLogic::UpdateChannelType(m_channel);
        return InitView();
    }
    PrivateChatData& talks = PrivateChatData::Instance();
    talks.SetCurPersonalChatUserId(key);
    talks.ReadPersonalMsg(key);
    if (talks.HasChatLog(key))
    {
        return InitView();
    }
    NetMsg_Chat::GetPersonalChatList(key,
                                     [self = Ref(this), key]
                                     {
                                         // By the time of the answer the window may be gone, or
                                         // the player may have gone to another tab or partner;
                                         // then this talk must not fill the list.
                                         if (self && self->m_part->pane == &Private && self->m_chosenName == key)
                                         {
                                             self->InitView();
                                         }
                                     });
}

void UIMainChatView::ShowNames()
{
    const std::vector<PartNameInfo> names = Names();
    Find(Content("Person/NoPartner"))->SetActive(names.empty());
    // A tap on a button goes straight to ChooseName and doesn't rebuild the list, as the button's
    // toggle has already changed.
    UITableExtension::UpdateContainer<PartPersonalNameInfo>(
        Find<Grid>(Content(m_part->pane->names)), names,
        UIPoolManager::Instance().GetUITemplate(NameTemplate, ViewID::UIChat),
        [this](const PartNameInfo& name, PartPersonalNameInfo& cell)
        { cell.InitData(name, name.UserId == m_chosenName, [this](const std::string& key) { ChooseName(key); }); },
        true);
}

// --- typing

const std::string& UIMainChatView::InputValue() const
{
    return Find<TextInput>(Content("ContentBG/Input"))->Value();
}

void UIMainChatView::ChangeInput(const std::string& text)
{
    // InsertEmo gives an empty text for an unknown emoji; the field then stays as it is.
    if (text.empty())
    {
        return;
    }
    auto* const input = Find<TextInput>(Content("ContentBG/Input"));
    input->SetValue(InputValue() + text);
    input->Select();
}

void UIMainChatView::ResetInputDefaultText()
{
    // Field and remembered links go together. Without the links, a bracketed text left in the
    // field would be sent as plain words; without clearing the field's old links, the same words
    // typed later would become an attachment.
    Find<TextInput>(Content("ContentBG/Input"))->SetValue({});
    InputHandler::Instance().ResetInputValue();
}

void UIMainChatView::ChangeChatLockBg(bool isOn)
{
    // Open is lit while the lock is on, Close while it is off. Only the backgrounds fade, and the
    // buttons themselves stay active.
    Find<Widget>(Content("Open/Background"))->SetAlpha(isOn ? 1.0f : 0.0f);
    Find<Widget>(Content("Close/Background"))->SetAlpha(isOn ? 0.0f : 1.0f);
    Find(Content("SpriteLockBg"))->SetActive(isOn);
}
