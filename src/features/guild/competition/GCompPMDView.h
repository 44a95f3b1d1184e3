#pragma once

#include "ui/UIBaseView.h"

#include <memory>

class UIMainPmd;

/// The strip for the competition's messages, over all of its windows.
class GCompPMDView : public UIBaseView
{
    COMPONENT(GCompPMDView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GCompPMD;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnUpdate() override;

    std::shared_ptr<UIMainPmd> pmdComponent;
};
