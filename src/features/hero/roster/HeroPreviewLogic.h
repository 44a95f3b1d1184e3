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
    using Hero = std::shared_ptr<const CONFIG_role::RoleCfg>;
    using Heroes = std::vector<Hero>;

    enum class WhichBtnEvent : int32_t
    {
        Left,
        Right,
    };

    /// By template id, among the heroes that the arrows lead to. An unknown one isn't shown.
    static void Show(const std::string& templateId, const Heroes& heroes);
    static void Show(const std::string& templateId);

    // --- for its view

    /// Never none while it is open.
    const Hero& Cfg() const { return cfg; }
    bool IsSingle() const { return roleIds.size() < 2; }
    void WhichBtnOnClick(WhichBtnEvent side);

private:
    void Open(const std::string& templateId, const Heroes& heroes);

    Hero cfg;
    Heroes roleIds;
};
