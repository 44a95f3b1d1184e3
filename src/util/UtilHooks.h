#pragma once

#include "engine/base/Object.h"
#include "util/GameTypes.h"
#include "util/ViewID.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace engine
{
class Atlas;
class Camera;
class Material;
class MeshRenderer;
class SceneObject;
class Widget;
} // namespace engine

/// What the utilities need of the layers above them. They fill it in at start, in <Folder>Wiring.cpp; what is left out
/// finds nothing and does nothing. Main thread only.
struct UtilHooks
{
    static UtilHooks& Instance()
    {
        static UtilHooks hooks;
        return hooks;
    }

    // --- tables

    /// A text by its symbolic key.
    std::function<std::string(const std::string& key)> chineseText = [](const std::string&) { return std::string(); };

    struct NamedSprite
    {
        std::string sprite; // as the table writes it, with folders
        std::string atlas;
    };
    using SpriteLookup = std::function<std::optional<NamedSprite>(const std::string& id)>;
    static std::optional<NamedSprite> NoSprite(const std::string&) { return {}; }
    SpriteLookup headPortrait = NoSprite; // by image id
    SpriteLookup headFrame = NoSprite;    // by image id
    SpriteLookup itemIcon = NoSprite;     // by item id

    struct HeroQuality
    {
        int32_t colour = 0; // number of its colour
        std::string careerIcon;
        std::string careerName;
    };
    std::function<std::optional<HeroQuality>(const std::string& qualityId)> heroQuality = [](const std::string&)
    { return std::optional<HeroQuality>(); };
    /// The frame of a colour number.
    std::function<std::optional<std::string>(const std::string& colour)> qualityFrame = [](const std::string&)
    { return std::optional<std::string>(); };
    /// A hero's portrait in battle.
    std::function<std::string(const std::string& heroId)> heroHead = [](const std::string&) { return std::string(); };
    /// What an attribute's field is called.
    std::function<std::string(const std::string& field)> attributeName = [](const std::string&)
    { return std::string(); };
    std::function<int32_t(ViewID view)> viewLevelPriority = [](ViewID) { return 0; };

    // --- the player

    std::function<eSex()> mainRoleSex = [] { return eSex::None; };
    /// How much the main role has of a currency.
    std::function<int64_t(eSpecialItemId currency)> amountOf = [](eSpecialItemId) { return int64_t(0); };

    // --- screens

    /// One of the atlases that code sets sprites from.
    std::function<engine::Atlas*(const std::string& path)> atlas = [](const std::string&)
    { return static_cast<engine::Atlas*>(nullptr); };
    /// A box with "no" and "yes".
    std::function<void(const std::string& text, std::function<void()> onYes)> ask = [](const std::string&,
                                                                                       const std::function<void()>&) {};
    /// A text that fades by itself.
    std::function<void(const std::string& text)> showTip = [](const std::string&) {};
    /// Where the player can charge, opened because he lacks something.
    std::function<void()> showVip = [] {};
    /// Where gold buys coins.
    std::function<void()> showGoldHand = [] {};
    /// Asks the server what power costs; the answer comes back as a box.
    std::function<void()> askForPowerOffer = [] {};
    /// Takes the offer.
    std::function<void()> buyPower = [] {};

    /// Ties an effect's drawing order to a widget.
    std::function<void(engine::SceneObject& effect, engine::Widget* widget)> drawWithWidget = [](engine::SceneObject&,
                                                                                                 engine::Widget*) {};

    // --- the battle

    /// What draws a unit, and the materials that this had at first.
    struct UnitRenderer
    {
        engine::Ref<engine::MeshRenderer> renderer;
        std::vector<engine::Ref<engine::Material>> materials;
    };
    /// Of the unit that an object belongs to. To come from the battle's units.
    std::function<std::vector<UnitRenderer>(const engine::SceneObject& object)> unitRenderers =
        [](const engine::SceneObject&) { return std::vector<UnitRenderer>(); };
    /// To come from CameraMgr.
    std::function<engine::Camera*()> battleCamera = [] { return static_cast<engine::Camera*>(nullptr); };

    // --- the guide

    /// Something was shown: the guide looks at the screen again when the frame ends. To come from AllPlayData,
    /// like the next one.
    std::function<void()> guideUpdate = [] {};
    std::function<void(engine::SceneObject& object)> guideHiding = [](engine::SceneObject&) {};
    /// For an object below the UI's root the depth of its view's panel; nothing for all others. To come from
    /// GuideSupporter.
    std::function<std::optional<int32_t>(const engine::SceneObject& object)> depthInUI = [](const engine::SceneObject&)
    { return std::optional<int32_t>(); };
};
