/*
 * Hooks the chat into the client by filling registries: login steps, component types, views and
 * link handlers. It has to run before any of them is consulted for the chat.
 */
#include "chat/ChatWiring.h"

#include "chat/NetMsg_Chat.h"
#include "chat/UIChatRoleInfoView.h"
#include "chat/text/EmojiExtension.h"
#include "chat/text/HyperLinkEvent.h"
#include "chat/text/HyperLinkFactory.h"
#include "core/CoreHooks.h"
#include "items/links/HeroHyperLink.h"
#include "items/links/ItemHyperLink.h"
#include "items/links/MagicHyperLink.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "ui/ViewHooks.h"

void WireChat()
{
    // Only the function is stored; Init doesn't run here.
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_Chat", NetMsg_Chat::Init});

    engine::ComponentType::Register(EmojiExtension::StaticType());
    engine::ComponentType::Register(HyperLinkEvent::StaticType());

    ViewHooks::Instance().Add<UIChatRoleInfoView>();

    // Ties each link type of the protocol to one handler object.
    HyperLinkFactory::Add(ChatService::Hero, std::make_shared<HeroHyperLink>());
    HyperLinkFactory::Add(ChatService::Item, std::make_shared<ItemHyperLink>());
    HyperLinkFactory::Add(ChatService::Magic, std::make_shared<MagicHyperLink>());
}
