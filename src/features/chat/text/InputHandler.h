#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace ChatService
{
class ChatAttachItem;
enum eAttachItemType : int;
} // namespace ChatService

/// Between what the player types and what is sent. Emoji and links stand in the input field as texts in brackets, which
/// this class remembers; on their way to the server each becomes a "#", with an attachment that says what it stands
/// for.
class InputHandler : public PSingleton<InputHandler>
{
public:
    static constexpr std::string_view Attach_Mark = "#";
    static constexpr std::string_view Escape_Symbol = "amp;"; // a "#" that the player typed

    // What the input field shows for a thing. The caller adds it to the field's text.

    /// Empty for an unknown emoji.
    std::string InsertEmo(const std::string& emoId);
    std::string InsertItem(const std::string& id, const std::string& name);
    std::string InsertHero(const std::string& id, const std::string& name);
    /// By the weapon's record.
    std::string InsertMagic(const std::string& id, int32_t level, const std::string& name);

    struct Message
    {
        std::string text;
        std::vector<ChatService::ChatAttachItem> attachments; // in the order of their marks
    };
    Message GetAttachItemList_(const std::string& input) const;

    void ResetInputValue() { itemMap.clear(); }

    /// The character that goes into the field, or 0: invisible ones don't, nor does anything when it is full.
    static char32_t ValidateInput(std::string_view text, char32_t added);

private:
    struct InsertAttachInfo
    {
        ChatService::eAttachItemType type;
        std::string id;
    };

    std::string Insert(ChatService::eAttachItemType type, const std::string& id, const std::string& name);
    std::optional<ChatService::ChatAttachItem> Encode(const std::string& piece) const;

    std::map<std::string, InsertAttachInfo, std::less<>> itemMap; // by what the field shows; the first one has it
};
