#pragma once

#include "tables/GeneratedTable.h"

namespace CONFIG_ChatEmo
{

/// A chat emoticon: its picture and the short text that stands for it while typing.
struct ChatEmo : GeneratedTable<ChatEmo>
{
    static constexpr TableInfo Info{.path = "Assets/Config/ChatEmo/ChatEmo.csv", .capacity = 4};
    std::string emoPath;
    std::string emoShowText;
};
RECORD_FIELDS(ChatEmo, emoPath, emoShowText)

} // namespace CONFIG_ChatEmo
