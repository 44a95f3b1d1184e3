#pragma once

#include <functional>
#include <memory>
#include <string>

namespace engine
{
class SceneObject;
}

/// One of the parts that the right side of the weapon screen shows. Each finds its own child of that side.
class MagicBaseView : public std::enable_shared_from_this<MagicBaseView>
{
public:
    /// Shows a banner by its sprite, once something has succeeded.
    using SuccessAction = std::function<void(const std::string& sprite)>;

    virtual ~MagicBaseView() = default;
    virtual void ShowSelectMagicView(engine::SceneObject& root, const std::string& magicId, SuccessAction action) = 0;
    virtual void HideView() = 0;
    /// The player has chosen who inherits.
    virtual void SetInheritSelectMagic(const std::string&) {}
    /// Lets go of the models that it has made.
    virtual void DestroyView() = 0;
};
