#pragma once

#include "engine/scene/Component.h"
#include "hero/bonds/IBaseFetter.h"

namespace engine
{
class Grid;
class ScrollView;
} // namespace engine
class PartFettersDesc;
class PartFettersItem;

/// The tab with a role's bonds on the hero panel: a line for each, and below them a card for each. Put it on an empty
/// object; it fills 440 x 440 units around it.
class HeroFetterPanel : public engine::Component
{
    COMPONENT(HeroFetterPanel, engine::Component)

public:
    /// Does nothing while the tab is hidden.
    void UpdateView(const FetterList& bonds);

    void OnWake() override;
    void OnDisabled() override;

private:
    void SetFetterColor(const std::shared_ptr<const IBaseFetter>& bond, PartFettersDesc& line, PartFettersItem& card);

    engine::Ref<engine::Grid> tableDesc;
    engine::Ref<engine::Grid> tableFetter;
    engine::Ref<engine::ScrollView> scrollView;
    engine::Ref<engine::SceneObject> labelUnlock;
};
