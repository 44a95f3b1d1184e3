#pragma once

#include "randomboss/RandomBossCfg.h"
#include "ui/UIBaseView.h"

#include <string>

/// Tells the player that he has found a random boss. It leads to the list.
class RBEntryView : public UIBaseView
{
    COMPONENT(RBEntryView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::RBEntryView;
    using Data = RandomBossCfgHelper::Pointer;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
};

struct RBEntryLogic
{
    /// Once for each find, at the end of the frame.
    static void CheckAndShowEntryView();
    static void Show(const std::string& bossModelId);
};
