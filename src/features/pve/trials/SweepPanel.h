#pragma once

#include "engine/scene/Component.h"

#include <cstdint>
#include <string>

namespace engine
{
class Label;
}

/// Sweeps of a trial, in the windows that show a difficulty. It goes on an instance of its template.
class SweepPanel : public engine::Component
{
    COMPONENT(SweepPanel, engine::Component)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/Pve/SweepPanel.prefab";

    /// With tickets, or with gold, which only VIPs may.
    static bool CanPay();

    void OnWake() override;
    void SetData(int32_t triesLeft, const std::string& levelId);

private:
    void updateTicketNum();
    void OnBtnClick(int32_t sweeps);
    /// Each costs a ticket, or gold in its place.
    static void Request(int32_t requestType, int32_t levelId, int32_t sweeps);

    engine::Ref<engine::Label> m_LblTicketsNum;
    int32_t m_LevelID = 0;
    int32_t m_CopyCount = 0; // tries left
};
