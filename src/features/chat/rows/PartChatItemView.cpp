/*
 * Shows one player's message as a row with head, level, name, signs and a text bubble, and opens
 * the sender's card on a tap. InitView stores the message and the channel first, since the other
 * methods take both from the members. ShowSpeaker asks ChatUtils::GetSpeaker, which may answer
 * with the player's own data, while OnItemClick reads the sender in the message itself. ShowText
 * lets EmojiExtension prepare the text and fits bubble and row to the size that it reports.
 */
#include "chat/rows/PartChatItemView.h"

#include "chat/ChatRoleInfoLogic.h"
#include "chat/rows/ChatUtils.h"
#include "chat/text/EmojiExtension.h"
#include "chat/text/HyperLinkEvent.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "playerdata/GameData.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "protocol/FashionService/FashionUsed.h"
#include "tables/fashion/FashionTables.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIUtility.h"

#include <algorithm>
#include <cmath>

using engine::Label;
using engine::Sprite;
using UIUtility::Find;

COMPONENT_TYPE(PartChatItemView) {}

void PartChatItemView::InitView(const ChatMessage& message, ChatService::eChatType chatType, bool isLeft)
{
    m_message = message;
    m_chatType = chatType;
    ShowSpeaker();
    ShowText(isLeft);
    UIUtility::SetClick(*Owner(), "Info", [this] { OnItemClick(); });
}

void PartChatItemView::ShowSpeaker() const
{
    const ChatService::MessageUserInfo speaker = ChatUtils::GetSpeaker(*m_message);
    GameUtil::LoadHeadIconByTempID(Find(*Owner(), "Info/Head"), speaker.headimage());
    SpriteUtil::SetHeadFrameImage(Find<Sprite>(*Owner(), "Info/GeZi"), speaker.headbox());
    const auto career = static_cast<eCareerType>(speaker.careertype());
    Find<Sprite>(*Owner(), "Info/Occupation")->SetSpriteName(SpriteUtil::GetHeroJob(career));
    Find<Sprite>(*Owner(), "Info/ChatSign")->SetSpriteName(ChatUtils::GetChatChannelMark(m_chatType));
    Find<Label>(*Owner(), "Info/Table/LblLv")->SetText(std::to_string(speaker.level()));
    Find<Label>(*Owner(), "Info/Table/PlayerName")->SetText(Label::Escape(speaker.username()));

    const int32_t suit = speaker.fashiontemplateid();
    // Only a suit above 0 is looked up. If there is none, or the table doesn't know it, the sign
    // is hidden and its picture cleared, so nothing stays from an earlier filling.
    const auto fashion =
        suit > 0 ? CONFIG_fashion::FashionIconCfg::Get(static_cast<eSex>(speaker.gender()), suit) : nullptr;
    Find(*Owner(), "Info/Table/FashionSign")->SetActive(fashion != nullptr);
    Find<Sprite>(*Owner(), "Info/Table/FashionSign")->SetSpriteName(fashion ? fashion->icon : std::string());
    Find(*Owner(), "Info/Table/Vip")->SetActive(speaker.viplv() > 0);
    Find<Label>(*Owner(), "Info/Table/Vip/count")->SetText(std::to_string(speaker.viplv()));
    // Comes last, because the names, numbers and active signs set above decide how much room each
    // part takes.
    Find<engine::Table>(*Owner(), "Info/Table")->LayOutNow();
}

void PartChatItemView::ShowText(bool isLeft) const
{
    auto* label = Find<Label>(*Owner(), "msg/LblMessage");
    auto* bubble = Find<Sprite>(*Owner(), "msg/LabBg");
    // The label must get the returned text and not the raw message, as the size used below belongs
    // to that text. GetOrAdd keeps a second filling from adding another component.
    const EmojiExtension::Printed printed = label->Owner()->GetOrAdd<EmojiExtension>()->AddAttach(
        *m_message, {.isLeft = isLeft, .needHyper = true, .hasMarks = ChatUtils::HasMarks(m_chatType)});
    label->SetText(printed.text);
    if (!ChatUtils::IsInteractionChannel(m_chatType))
    {
        label->Owner()->GetOrAdd<HyperLinkEvent>()->InitChatMessageData(m_message);
    }
    // The template's text is one line high.
    const float border = static_cast<float>(label->FontSize());
    // At font size 20 a text of 80.7 by 50.3 gives more = 50 - 20 = 30, so the bubble is 80 + 20 +
    // 20 = 120 wide and 40 + 30 = 70 high. A text no higher than the font size gives 0, and the
    // bubble keeps its least height of 40.
    const float more = std::max(std::trunc(printed.size.y) - border, 0.0f);
    bubble->SetSize(std::trunc(printed.size.x) + border + 20, 2 * border + more);
    auto* row = Owner()->Get<engine::Widget>();
    // The message part hangs below the row's origin, so its negative y adds to the height: a
    // bubble of 70 at y -30 needs 70 + 30 + 6 = 106. The maximum keeps a short text from making
    // the row lower than it is.
    row->SetHeight(std::max(row->Height(), bubble->Height() - Find(*Owner(), "msg")->LocalPosition().y + 6));
}

void PartChatItemView::OnItemClick() const
{
    const ChatService::MessageUserInfo& sender = m_message->sendmessageuserinfo();
    // A message without a sender id and one of the player's own open no card.
    if (sender.userid().empty() || GameData::IsMainRole(sender.userid()))
    {
        return;
    }
    ChatRoleInfoLogic::ShowChatRoleInfoView({
        .userId = sender.userid(),
        .userName = sender.username(),
        .level = sender.level(),
        .groupId = sender.groupid(),
        .groupName = sender.groupname(),
        .headImage = sender.headimage(),
        .headbox = sender.headbox(),
        .careerType = sender.careertype(),
        .reportMsg = m_message->message(),
        .chatType = m_chatType,
        .vipLv = sender.viplv(),
        .fashionUsage = std::make_shared<FashionUsed>(sender.fashionused()),
        .sex = static_cast<eSex>(sender.gender()),
        .power = sender.fighting(),
    });
}
