#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <memory>

namespace CONFIG_role
{
struct HeroStoryCfg;
}

/// Tells a hero's story, over the screen that he is shown on.
class HeroStoryView : public UIBaseView
{
    COMPONENT(HeroStoryView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::HeroStoryView;
    using Data = std::shared_ptr<const CONFIG_role::HeroStoryCfg>;

    /// Nothing but a line in the log for a hero without one.
    static void Show(int32_t modelId);

private:
    void InitViewProperty() override { SetTipsProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
};
