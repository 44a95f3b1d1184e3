/*
 * Shows a message from the server in a background that fits its text, and acts on a tap according
 * to the event the message carries. SetData keeps the message, and OnItemClick later reads the
 * event and its arguments from it. A friend event ends in OfferFriendship, which answers with a
 * tip or asks before it sends a request.
 */
#include "chat/rows/PartSystemItem.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "hero/roster/HeroPreviewLogic.h"
#include "playerdata/GameData.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "social/friends/NetMsg_Friend.h"
#include "social/friends/UIFriendLogic.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Format.h"

using engine::Label;

COMPONENT_TYPE(PartSystemItem) {}

namespace
{

void OfferFriendship(const std::string& name, const std::string& userId)
{
    const std::string shownName = Label::Escape(name);
    if (GameData::IsMainRole(userId))
    {
        UIMsgTips::Show(TextKey::CantAddYourself);
    }
    else if (UIFriendLogic::IsMyFriend(userId))
    {
        UIMsgTips::Show(FormatText(Text(TextKey::PlayerIsFriend), shownName));
    }
    else
    {
        // The id is captured by value: the answer comes later, when the reference may no longer be
        // valid.
        UIMsgBox::Ask(FormatText(Text(TextKey::AskToAddFriend), shownName),
                      [userId] { FriendRequestMgr::AddFriend(userId); });
    }
}

} // namespace

void PartSystemItem::SetData(const ChatMessage& message)
{
    chatMsgData = message;
    auto* label = UIUtility::Find<Label>(*Owner(), "Label");
    label->SetText(message->message());
    auto* background = UIUtility::Find<engine::Sprite>(*Owner(), "bg");
    // Measured after SetText, as the sizes follow the text. A label of 200 by 20 gives a
    // background of 240 by 33 and a row height of 37.
    background->SetSize(label->Width() + 40, label->Height() + 13);
    Owner()->Get<engine::Widget>()->SetHeight(background->Height() + 4);
    UIUtility::SetClick(*Owner(), "", [this] { OnItemClick(); });
}

void PartSystemItem::OnItemClick() const
{
    const auto& arguments = chatMsgData->clickeventdata();
    // The number of arguments is checked before they are read: one for a hero, name and id for a
    // friend. With fewer, or with another event, the tap does nothing.
    if (chatMsgData->clickevent() == ChatService::HeroPreview && arguments.size() >= 1)
    {
        HeroPreviewLogic::Show(arguments[0]);
    }
    else if (chatMsgData->clickevent() == ChatService::AddFriend && arguments.size() >= 2)
    {
        OfferFriendship(arguments[0], arguments[1]);
    }
}
