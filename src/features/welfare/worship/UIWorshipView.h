#pragma once

#include "ui/UIBaseView.h"
#include "util/GameTypes.h"

#include <cstdint>

namespace WorshipService
{
class WorshipInfo;
}

/// Whom the player can worship and what it brings. A drawer below lists who did.
class UIWorshipView : public UIBaseView
{
    COMPONENT(UIWorshipView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::Worship;
    using Data = eCareerType; // whose statue has been tapped

    void UpdateWorshipState(bool canWorship);

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;

    void Worship() const;
    void SetOpen(bool isOpen);
    void SetWorshipData(const WorshipService::WorshipInfo& player) const;
    void ShowReward() const;
    void UpdateList() const;

    eCareerType careerType{};
    bool isCanWorship = false;
    bool open = false; // the drawer
};
