#pragma once

#include "tables/items/ItemCfg.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>

namespace CONFIG_AttributeLanguage
{
struct AttributeLanguageCfg;
}

/// Finds an attribute by its name for players.
using AttributeFinder =
    std::function<std::shared_ptr<const CONFIG_AttributeLanguage::AttributeLanguageCfg>(const std::string&)>;

/// What an item adds by its attrDesc, "生命+120;暴击+15". Lines that say anything else are left out.
AttributeSums ReadAttributeLines(std::string_view attrDesc, const AttributeFinder& find);
