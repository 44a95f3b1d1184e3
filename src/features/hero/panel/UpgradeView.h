#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <string>

/// Celebrates a new level of the main role: what it has brought, and what opens next. UpgradeLogic queues it.
class UpgradeView : public UIBaseView
{
    COMPONENT(UpgradeView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::RoleLevelUpgrade;
    using Data = int32_t; // the level before

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override { m_preLevel = Read<Data>(data); }
    void OnShowView() override;
    void OnHideView() override { CancelAllCalls(); }

    void RefreshView() const;
    void SetRow(const std::string& row, int32_t before, int32_t after) const;
    void ShowGround();
    void ShowRest() const;
    void ShowUnlock(int32_t level) const;

    int32_t m_preLevel = 0;
};
