/*
 * Answers taps on the label of a chat message. OnClick asks the label for the link at the tapped
 * point and passes it on to the handler of its type; without a link there, it praises the sender.
 */
#include "chat/text/HyperLinkEvent.h"

#include "chat/text/HyperLinkFactory.h"
#include "engine/ui/Label.h"
#include "items/links/IHyperLink.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "social/friends/NetMsg_Praise.h"
#include "social/friends/PraiseDataHolder.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"

COMPONENT_TYPE(HyperLinkEvent) {}

void HyperLinkEvent::OnClick()
{
    const auto* label = Owner()->Get<engine::Label>();
    if (!label)
    {
        return;
    }
    if (const auto url = label->LinkAt(engine::UIEvents::LastWorldPoint()))
    {
        FollowLink(*url);
    }
    else
    {
        Click2PraiseHandler();
    }
}

void HyperLinkEvent::FollowLink(const std::string& url)
{
    // What stands before the first "&" gives type and id; the rest goes to the handler as it is,
    // further "&" included. Without a type the link counts as an item.
    const size_t split = url.find('&');
    if (split == std::string::npos)
    {
        return;
    }
    const auto header = HyperLinkConst::ReadExtraInfo(url.substr(0, split));
    const auto type = header.find("type");
    const auto id = header.find("id");
    const IHyperLink* handler = HyperLinkFactory::GetHyperLinkHandler(
        type != header.end() ? ParseInt(type->second) : static_cast<int32_t>(ChatService::Item));
    if (handler)
    {
        handler->OnClickHandler(id != header.end() ? id->second : std::string(), url.substr(split + 1));
    }
}

void HyperLinkEvent::Click2PraiseHandler() const
{
    if (!msgData || msgData->sendmessageuserinfo().userid().empty())
    {
        return;
    }
    const auto& sender = msgData->sendmessageuserinfo();
    const auto show = [](TextKey text, const std::string& name = {})
    { UIMsgTips::ShowText(FormatText(Text(text), name)); };
    if (PraiseDataHolder::Instance().HasPraiseSomeone(sender.userid()))
    {
        show(TextKey::AlreadyPraised);
        return;
    }
    // The callback holds its own copy of the name and nothing of this component, so it doesn't
    // need the label to live on. Escaping keeps a name from acting as markup.
    NetMsg_Praise::SendPraiseToSomeoneMsg(sender.userid(), [show, name = engine::Label::Escape(sender.username())]
                                          { show(TextKey::YouPraisedPlayer, name); });
}
