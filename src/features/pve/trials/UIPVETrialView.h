#pragma once

#include "pve/trials/TrialListView.h"

#include <cstdint>
#include <string>
#include <vector>

/// The pictures that a widget can show, by number. Each is loaded when it is to be seen.
class MyTextureContainer : public engine::Component
{
    COMPONENT(MyTextureContainer, engine::Component)

public:
    std::vector<std::string> frames; // their paths
};

/// The five difficulties of the trial copy or of the fortune copy. PVETrialLogic leads through it.
class UIPVETrialView : public TrialListView
{
    COMPONENT(UIPVETrialView, TrialListView)

public:
    static constexpr ViewID Id = ViewID::UIPVETrial2;

    /// Shows the trial of that type. Without records it changes nothing.
    void ShowInfo(const TrialRecords& records, int32_t copyType);

private:
    void OnBindViewElements() override;

    TrialRecord geTrialDataByType(int32_t copyType) const;
    void ShowBackground(int32_t number);
};
