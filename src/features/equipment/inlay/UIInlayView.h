#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <string>
#include <vector>

class PartItemIcon;
class PartRoleHeadIcon;
struct InlayCfg;

/// The screen of InlayLogic: a role with his six places, the gems of the bag, and what his gems do together.
class UIInlayView : public UIBaseView
{
    COMPONENT(UIInlayView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIInlay;

    void RefreshUI();
    /// The gems of the bag, with the chosen one.
    void RefreshBagGemList();

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;

    void RefreshHead();
    void showItemInfo();
    /// Returns the levels of his gems.
    std::vector<int32_t> RefreshInlayingGem();
    void ShowPlace(int32_t place, int32_t gem);
    void SetExtraAttrTxt(const std::vector<int32_t>& gemLevels);
    void TakeAllOff();

    Ref<PartRoleHeadIcon> partRoleHeadIcon;
    std::vector<Ref<PartItemIcon>> inlayItemList;
    std::vector<Ref<PartItemIcon>> partGemList;
    Ref<PartItemIcon> shuXingItem;
};

/// The rules of gems.
class UIInlayDesView : public UIBaseView
{
    COMPONENT(UIInlayDesView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIInlayDes;

private:
    void InitViewProperty() override { SetTipsProperty(); }
    void OnBindViewElements() override;
};
