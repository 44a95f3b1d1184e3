/*
 * Connects the chat with the rest of the client. WireChat hands over the login handlers, component
 * types, views and link kinds, and describes to scripts what they may use of the chat. PrintText
 * is the way in for scripts: it builds a message from plain texts and tables and gives it to the
 * label.
 */
#include "chat/ChatLocalCommond.h"
#include "chat/ChatTypes.h"
#include "chat/NetMsg_Chat.h"
#include "chat/UIChatRoleInfoView.h"
#include "chat/picker/CellContainer.h"
#include "chat/picker/UIEmoOrItemChatView.h"
#include "chat/rows/PartChatItemView.h"
#include "chat/rows/PartSystemItem.h"
#include "chat/strip/MinChatLogic.h"
#include "chat/strip/UIChatSettingView.h"
#include "chat/strip/UIMinChatView.h"
#include "chat/text/EmojiExtension.h"
#include "chat/text/HyperLinkEvent.h"
#include "chat/text/HyperLinkFactory.h"
#include "chat/window/PartPersonalNameInfo.h"
#include "chat/window/UIMainChatView.h"
#include "core/CoreHooks.h"
#include "items/links/HeroHyperLink.h"
#include "items/links/ItemHyperLink.h"
#include "items/links/MagicHyperLink.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "script/ScriptClass.h"
#include "script/ScriptType.h"
#include "ui/ViewHooks.h"
#include "util/Numbers.h"

#include <map>
#include <string>
#include <vector>

/// Scripts have no messages, but texts and tables: {{type = 1, id = "2"}} makes an emoji of the first "#".
static std::string PrintText(EmojiExtension& label, const std::string& header, const std::string& text,
                             const std::vector<std::map<std::string, std::string>>& attachments, bool isLeft,
                             bool needHyper)
{
    ChatService::ChatMessageData message;
    message.set_message(text);
    // Each table is copied on purpose: the index operator inserts an empty text for a missing key,
    // which a const map wouldn't allow. So {type = 1, id = "2"} gets an empty extraInfo.
    for (std::map<std::string, std::string> attachment : attachments)
    {
        ChatService::ChatAttachItem& item = *message.add_attachitem();
        item.set_type(ParseInt(attachment["type"]));
        item.set_id(attachment["id"]);
        item.set_extrainfo(attachment["extraInfo"]);
    }
    // Scripts get only the text out of the label's result.
    return label.AddAttach(message, {.header = header, .isLeft = isLeft, .needHyper = needHyper}).text;
}

static void DescribeEmoji()
{
    // The label is the first parameter of PrintText, so scripts call this as a method of the
    // label, under the name AddAttach.
    ScriptClass<EmojiExtension>("Quillmere.EmojiExtension").Method("AddAttach", PrintText);
}

void WireChat()
{
    ScriptTypes::Describe({DescribeEmoji});
    ScriptTypes::AddEvents<ChatEvent>();
    CoreHooks& core = CoreHooks::Instance();
    // The functions are only handed over here, not called.
    core.loginRegistrations.push_back({"NetMsg_Chat", NetMsg_Chat::Init});
    core.loginRegistrations.push_back({"NetMsg_GM", NetMsg_GM::Init});

    engine::ComponentType::Register(EmojiExtension::StaticType());
    engine::ComponentType::Register(HyperLinkEvent::StaticType());

    ViewHooks& views = ViewHooks::Instance();
    views.Add<UIChatRoleInfoView>();
    views.Add<UIChatSettingView>();
    views.Add<UIEmoOrItemChatView>();
    views.Add<UIMainChatView>();

    // Every kind of link that the chat is to show needs its own entry; a new kind is added here.
    HyperLinkFactory::Add(ChatService::Hero, std::make_shared<HeroHyperLink>());
    HyperLinkFactory::Add(ChatService::Item, std::make_shared<ItemHyperLink>());
    HyperLinkFactory::Add(ChatService::Magic, std::make_shared<MagicHyperLink>());
}
