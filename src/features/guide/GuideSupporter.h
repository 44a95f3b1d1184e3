#pragma once

#include "core/PSingleton.h"
#include "engine/scene/SceneObject.h"
#include "util/ViewID.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

/// Something on the screen that the player is to touch.
struct TargetOnScreen
{
    engine::Ref<engine::SceneObject> object;
    engine::Ref<engine::SceneObject> root; // below which it was found
    bool is2D = false;                     // a widget
};

/// Answers the guide's questions about the screen. A view can be clicked when it is in use: seen and not locked. Those
/// that come and go over the screens, such as tips and masks, don't count.
class GuideSupporter : public PSingleton<GuideSupporter>
{
public:
    /// By name or path: among the widgets first, then among the views' models, then in the scene.
    TargetOnScreen FindTarget(const std::string& name, bool isVisible = true) const;
    bool isTargetInsideScreen(const std::string& name) const;

    /// A view by its name, in any letter case, or its number. False for any other text.
    bool IsVisible(const std::string& view) const;
    /// It is open, and neither it nor anything above it is switched off.
    bool IsVisible(ViewID view) const;

    bool isNormalView(ViewID view) const;
    bool IsTopNormalView(ViewID view) const;
    /// Those that can be clicked: pop-ups, then fixed views, then screens. Only Invaild when there are none.
    std::vector<ViewID> GetClickables() const;
    /// The same for one view, and no pop-up lies over it.
    bool CheckClickableView(ViewID view) const;
    /// The screen that lies above the others, in use or not.
    ViewID GetCurrentTopNormalViewID() const;
    /// It comes and goes over the screens.
    static bool canSkipView(ViewID view);

    /// For an object below the UI's root the depth of its view's panel; nothing for all others.
    static std::optional<int32_t> is2D(const engine::SceneObject& object);
    /// One of the views' models.
    static bool isManaged3D(const engine::SceneObject& object);
};
