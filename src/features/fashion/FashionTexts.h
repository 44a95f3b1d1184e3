#pragma once

#include "util/TextKey.h"

#include <string>

namespace CONFIG_fashion
{
struct FashionCommonCfg;
}

/// What the fashion windows write.
namespace FashionTexts
{
/// By its name among the symbolic texts; the other one where that is missing.
std::string Get(const std::string& name, TextKey byDefault);
/// In the colour of its quality.
std::string NameOf(const CONFIG_fashion::FashionCommonCfg& fashion);
} // namespace FashionTexts
