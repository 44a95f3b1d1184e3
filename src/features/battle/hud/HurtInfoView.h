#pragma once

#include "battle/rules/HurtValue.h"
#include "ui/UIBaseView.h"

#include <functional>
#include <string>
#include <vector>

/// What each fighter has dealt in a battle, the player's side on the left.
class HurtInfoView : public UIBaseView
{
    COMPONENT(HurtInfoView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::HurtInfoView;
    using HurtValues = std::vector<battle::HurtValue>;

    /// None when there is no such view.
    static HurtInfoView* Show();
    void SetCloseCallback(std::function<void()> callback) const { OnClick("offset/CloseBtn", std::move(callback)); }
    /// Against monsters, of which those of one model are shown together.
    void UpdatePVEView(const HurtValues& records);
    void UpdatePVPView(const HurtValues& records);

private:
    /// Who stands in one place.
    struct Fighter
    {
        std::string icon;
        std::string frame;
        int32_t level = 0;
    };
    struct HurtSlider
    {
        Ref<Slider> slider;
        float value = 0; // what it will show
    };

    void InitViewProperty() override { SetTipsProperty(); }
    void OnBindViewElements() override {}
    void OnUpdate() override;

    void Begin();
    void ShowHeroes(const char* side, HurtValues records);
    void ShowFighter(const std::string& slot, const battle::HurtValue& record, const Fighter& fighter);

    /// The longest one is full.
    void ScaleBars();

    std::vector<HurtSlider> m_UISliderList; // those that are to grow
};

/// Opens that window.
namespace HurtInfoLogic
{
/// Empty; none when there is no such view.
HurtInfoView* InitView();
/// For the battle that was fought last.
void ShowView();
void ShowPVPViewWithHurtValues(const HurtInfoView::HurtValues& records);
void CloseCallback();
} // namespace HurtInfoLogic
