#pragma once

#include "ui/UIBaseView.h"

#include <memory>

namespace CONFIG_pve
{
struct copyEntry;
}

/// The way to both arenas, and to a third mode that is still to come.
class UIPVPEntry : public UIBaseView
{
    COMPONENT(UIPVPEntry, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIPVPEntry;

    static UIPVPEntry* Show();

    // By level types.

    static bool IsCopyOpen(int32_t type);
    static void SelectItems(int32_t type);

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void UpdateBtnState(const char* slot, const std::shared_ptr<const CONFIG_pve::copyEntry>& entry, int32_t type);
};
