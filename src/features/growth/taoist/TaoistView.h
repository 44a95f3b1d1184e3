#pragma once

#include "ui/BaseView.h"

#include <cstdint>
#include <deque>
#include <functional>
#include <string>

struct TaoistInfo;

/// The Taoist arts: a page of them, and the selected one with its practice. See TaoistLogic.
class TaoistView : public FRP::BaseView<TaoistView, FP::Dummy>
{
    COMPONENT(TaoistView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::TaosistView;

    FRP::EventStream<int32_t> TaoistItemClick; // art
    FRP::EventStream<int32_t> OnPageClick;     // an open page; DeactiveUpgradeClick comes before it
    FRP::EventStream<int32_t> OnLockClick;     // a closed one
    FRP::EventStream<FP::Dummy> ConfirmBtnClick;
    FRP::EventStream<bool> ConfirmBtnPress;
    /// The player turns to something else: practice pauses.
    FRP::EventStream<FP::Dummy> DeactiveUpgradeClick;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void InitReactiveEvents() override;
    void UpdateDataAndUI(const FP::Dummy&) override;
    void AfterShowView() override;
    void BeforeHideView() override;
    void OnDeactive() override;
    void OnApplicationPaused(bool paused) override;

    void BindToggle(int32_t page);
    void UpdateToggle(int32_t curPage, int32_t openPage) const;
    void UpdateArts() const;
    void UpdateTaoistPanel() const;
    void UpdateAttributes(const TaoistInfo& art) const;

    void ShowFloatTip(int32_t critical);
    SceneObject* ShowOnIcon(const std::string& part) const;
    /// The one that has shown longest.
    void EndFloatTip();

    struct FloatTip
    {
        Ref<SceneObject> effect;
        Ref<SceneObject> word;
    };
    std::deque<FloatTip> m_floatTips; // the oldest first
    engine::Color m_costColor;
};

/// An art in the list.
class TaoistItem : public engine::Component
{
    COMPONENT(TaoistItem, engine::Component)

public:
    static constexpr const char* prefabPath = "Assets/Prefab/UI/MainCity/Taoism/Part_TaoismItem.prefab";

    void UpdateWithInfo(const TaoistInfo& art);
    void SetSelect(bool isSelected);
    void ClickedCallback(std::function<void()> onClick);
};
