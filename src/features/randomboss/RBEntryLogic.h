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
    void OnHideView() override;
};

struct RBEntryLogic
{
    /// At the end of the frame, until the player has seen it.
    static void CheckAndShowEntryView();
    /// When its turn comes among the queued pop-ups.
    static void Show(const std::string& bossModelId);
};
