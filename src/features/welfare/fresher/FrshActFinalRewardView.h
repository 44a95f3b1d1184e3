#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <string>

struct FrshActFinalRewardCfg;

/// All stages of the final reward for new roles. See FrshActFinalRewardLogic.
class FrshActFinalRewardView : public UIBaseView
{
    COMPONENT(FrshActFinalRewardView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::FrshActFinalReward;

    /// Those that are still to be reached with this percentage of the goals come first.
    void BindAllRewardList(int32_t percent) const;
    void BindTips(const std::string& text) const;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
};

/// A stage in the list.
class PartFrshFinalRewardItem : public engine::Component
{
    COMPONENT(PartFrshFinalRewardItem, engine::Component)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/FrshAct/Part_FinalRewardItems.prefab";

    void SetData(const FrshActFinalRewardCfg& stage, bool isReached) const;
};
