#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace CONFIG_role
{
struct RoleCfg;
}

/// What a hero is like, whether the player has him or not.
class HeroPreviewLogic : public PSingleton<HeroPreviewLogic>
{
public:
    using Heroes = std::vector<std::shared_ptr<const CONFIG_role::RoleCfg>>;

    /// By template id, among the heroes that the arrows lead to.
    static void Show(const std::string& templateId, const Heroes& heroes);
    static void Show(const std::string& templateId);
};
