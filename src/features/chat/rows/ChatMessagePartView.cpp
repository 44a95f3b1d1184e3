/*
 * Fills one list row from a chat message and passes taps on it to handlers given from outside.
 * SetData keeps the message first, because ShowPlayers and ShowMessage both read it back from
 * m_message. The tap setters can be called before or after SetData, since the message is looked up
 * at the moment of the tap.
 */
#include "chat/rows/ChatMessagePartView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "playerdata/GameData.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "tables/GroupSecret/GroupSecretResourceCfg.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"

using engine::Label;
using UIUtility::Find;
using UIUtility::SetText;

COMPONENT_TYPE(ChatMessagePartView) {}

void ChatMessagePartView::SetData(const ChatMessage& message)
{
    m_message = message;
    ShowPlayers();
    ShowMessage();
    SetText(*Owner(), "LblTime", std::to_string(message->time()));
}

/// Of a message that the player has sent to somebody, it shows the receiver; else whoever sent it.
void ChatMessagePartView::ShowPlayers() const
{
    const bool hasReceiver = m_message->has_receivemessageuserinfo();
    const ChatService::MessageUserInfo& sender = m_message->sendmessageuserinfo();
    // A receiver alone isn't enough: the sender must be missing or be the player. With a receiver
    // and a foreign sender the row shows LblToMe and Info; with no receiver it shows Info and
    // neither label.
    const bool isSent = hasReceiver && (sender.userid().empty() || GameData::IsMainRole(sender.userid()));
    Find(*Owner(), "LblSendTo")->SetActive(isSent);
    Find(*Owner(), "LblToMe")->SetActive(hasReceiver && !isSent);
    Find(*Owner(), "Info")->SetActive(!isSent);
    GameUtil::LoadHeadIconByTempID(Find(*Owner(), "Info/Head"), sender.headimage());
    SpriteUtil::SetHeadFrameImage(Find<engine::Sprite>(*Owner(), "Info/GeZi"), sender.headbox());

    const ChatService::MessageUserInfo& shown = isSent ? m_message->receivemessageuserinfo() : sender;
    SetText(*Owner(), "Info/LblLv", std::to_string(shown.level()));
    SetText(*Owner(), "PlayerName", Label::Escape(shown.username()));
}

void ChatMessagePartView::ShowMessage() const
{
    // The treasure id decides between the two faces of the row: exactly one of FangShou and
    // LblMessage is active.
    const bool isDefence = !m_message->treasureid().empty();
    Find(*Owner(), "FangShou")->SetActive(isDefence);
    Find(*Owner(), "LblMessage")->SetActive(!isDefence);
    if (!isDefence)
    {
        return SetText(*Owner(), "LblMessage", Label::Escape(m_message->message()));
    }
    // The table's keys are strings, hence the conversion. A type without an entry leaves the name
    // empty instead of following a null pointer.
    const auto realm = GroupSecretResourceCfgHelper::Instance().GetCfg(std::to_string(m_message->treasuretype()));
    SetText(*Owner(), "FangShou/Label2",
            FormatText(Text(TextKey::RealmNeedsDefenders), realm ? realm->name : std::string(),
                       m_message->treasuredefnum()));
}

void ChatMessagePartView::SetBgShow(bool isShown) const
{
    Find(*Owner(), "bg")->SetActive(isShown);
}

void ChatMessagePartView::SetTap(const char* part, Action action)
{
    // Captures the row, not the message, so a row that is filled again hands over its current
    // message. The action must not be empty: calling an empty std::function throws.
    UIUtility::SetClick(*Owner(), part, [this, action = std::move(action)] { action(m_message); });
}

void ChatMessagePartView::SetButtonClickAction(Action action)
{
    SetTap("", std::move(action));
}

void ChatMessagePartView::SetHeadClickAction(Action action)
{
    SetTap("Info", std::move(action));
}

void ChatMessagePartView::SetDefendSecretClickAction(Action action)
{
    SetTap("FangShou", std::move(action));
}
