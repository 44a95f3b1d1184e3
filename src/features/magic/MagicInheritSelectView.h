#pragma once

#include "ui/UIBaseView.h"

#include <memory>

struct tagItemData;

/// The window of MagicInheritSelectLogic: the weapons that have grown less than the source.
class MagicInheritSelectView : public UIBaseView
{
    COMPONENT(MagicInheritSelectView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_MagicInheritSelect;

    void UpdateView() const;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
};

/// One of them. A click chooses it.
class MagicInheritSelectPartItem : public engine::Component
{
    COMPONENT(MagicInheritSelectPartItem, engine::Component)

public:
    void ShowItem(const std::shared_ptr<tagItemData>& magic, const std::string& target);

private:
    void OnWake() override;
    void ClickMagicEvent() const;

    std::shared_ptr<tagItemData> m_CurMagic;
};
