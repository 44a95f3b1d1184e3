/*
 * Turns what the player writes into the text and attachments that are sent. The Insert methods
 * store each bracketed text with its type and id; GetAttachItemList_ later looks bracketed pieces
 * up again and sets a mark for those that Encode can resolve, while the others stay plain text.
 * The stored entries must therefore last until the message is built.
 */
#include "chat/text/InputHandler.h"

#include "chat/text/HyperLinkFactory.h"
#include "engine/base/Utf8.h"
#include "items/links/IHyperLink.h"
#include "protocol/ChatService/ChatService.pb.h"
#include "tables/ChatEmo/ChatEmo.h"

#include <boost/algorithm/string/replace.hpp>
#include <fmt/format.h>

using ChatService::ChatAttachItem;
using ChatService::eAttachItemType;

std::string InputHandler::Insert(eAttachItemType type, const std::string& id, const std::string& name)
{
    std::string shown = "[" + name + "]";
    itemMap.try_emplace(shown, InsertAttachInfo{type, id});
    return shown;
}

std::string InputHandler::InsertEmo(const std::string& emoId)
{
    const auto row = CONFIG_ChatEmo::ChatEmo::GetByKey(emoId);
    return row ? Insert(ChatService::Emo, emoId, row->emoShowText) : std::string();
}

std::string InputHandler::InsertItem(const std::string& id, const std::string& name)
{
    return Insert(ChatService::Item, id, name);
}

std::string InputHandler::InsertHero(const std::string& id, const std::string& name)
{
    return Insert(ChatService::Hero, id, name);
}

// The level is part of the text, so "Bow-3" and "Bow-4" get separate entries.
std::string InputHandler::InsertMagic(const std::string& id, int32_t level, const std::string& name)
{
    return Insert(ChatService::Magic, id, fmt::format("{}-{}", name, level));
}

std::optional<ChatAttachItem> InputHandler::Encode(const std::string& piece) const
{
    const auto inserted = itemMap.find(piece);
    if (inserted == itemMap.end())
    {
        return std::nullopt;
    }
    const auto& [type, id] = inserted->second;
    ChatAttachItem item;
    item.set_type(type);
    item.set_id(id);
    // Emoji need no link handler; their id is sent as it is.
    if (type == ChatService::Emo)
    {
        return item;
    }
    const IHyperLink* link = HyperLinkFactory::GetHyperLinkHandler(type);
    const auto linked = link ? link->Encode(id) : std::nullopt;
    if (!linked)
    {
        return std::nullopt;
    }
    item.set_id(linked->Id);
    if (!linked->Value.empty())
    {
        item.set_extrainfo(linked->Value);
    }
    return item;
}

InputHandler::Message InputHandler::GetAttachItemList_(const std::string& input) const
{
    // Typed marks are escaped first, so that afterwards a "#" in the message stands for an
    // attachment. With [Bow] inserted, "#1 [Bow]" becomes "amp;1 #" and one attachment.
    const std::string text = boost::replace_all_copy(input, Attach_Mark, Escape_Symbol);
    Message message;
    for (size_t at = 0; at < text.size();)
    {
        const size_t end = text.find(']', at);
        if (end == std::string::npos)
        {
            message.text += text.substr(at);
            break;
        }
        if (text[at] != '[')
        {
            // No bracket opens here, so the text up to the next "[" is copied; a stray "]" goes
            // with it.
            const size_t next = std::min(text.find('[', at), text.size());
            message.text += text.substr(at, next - at);
            at = next;
            continue;
        }
        const std::string piece = text.substr(at, end + 1 - at);
        if (auto item = Encode(piece))
        {
            message.attachments.push_back(std::move(*item));
            message.text += Attach_Mark;
        }
        else
        {
            message.text += piece;
        }
        at = end + 1;
    }
    return message;
}

// ASCII counts 1 and everything else 2. Only the text already there is weighed, so at exactly 130,
// say 60 Chinese characters and 10 digits, one more character still gets in.
char32_t InputHandler::ValidateInput(std::string_view text, char32_t added)
{
    constexpr int32_t Full = 130;
    if (added >= 0x2000 && added <= 0x200F) // blanks of all widths, and marks of direction
    {
        return 0;
    }
    int32_t weight = 0;
    for (size_t index = 0; index < text.size() && weight <= Full;)
    {
        weight += engine::Utf8::Next(text, index) < 0x80 ? 1 : 2;
    }
    return weight > Full ? 0 : added;
}
