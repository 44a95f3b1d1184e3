#pragma once

#include <string>
#include <string_view>

namespace CONFIG_fashion
{
struct FashionCommonCfg;
}

/// What the fashion windows write.
namespace FashionTexts
{
/// By its name among the symbolic texts; the numbered one where that is missing.
std::string Get(const std::string& name, std::string_view defaultKey);
/// In the colour of its quality.
std::string NameOf(const CONFIG_fashion::FashionCommonCfg& fashion);
} // namespace FashionTexts
