#pragma once

#include "engine/base/Math.h"
#include "ui/UIBaseView.h"

#include <functional>
#include <string>

/// Where plots show effects on the screen.
class PlayEffectView : public UIBaseView
{
    COMPONENT(PlayEffectView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIPlayEffectView;
    using OnLoaded = std::function<void(engine::SceneObject& effect)>;

    /// False when there is no such template.
    bool AddEffectFromPath(const std::string& path, engine::Vec3 pos, engine::Vec3 rotation, const OnLoaded& action);

private:
    void InitViewProperty() override;
};

namespace PlotPlayEffectLogic
{
/// Opens the view when it isn't there.
bool ShowEffect(const std::string& path, engine::Vec3 position, engine::Vec3 rotation,
                const PlayEffectView::OnLoaded& onLoaded = {});
void HideView();
} // namespace PlotPlayEffectLogic
