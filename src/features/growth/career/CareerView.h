/*
 * Holds only the widgets of the window, while the choice itself stays in CareerLogic; RefreshView
 * repaints everything from there.
 */
#pragma once

#include "ui/UIBaseView.h"

#include <memory>
#include <vector>

class PartSkillIcon;
class RoleModel;

/// The window of CareerLogic: the main role as he would be, and what that costs.
class CareerView : public UIBaseView
{
    COMPONENT(CareerView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::Career;

    CareerView();
    // Defined in the .cpp, where RoleModel is a complete type; the unique_ptr could not delete it
    // with the forward declaration alone.
    ~CareerView() override;

    void RefreshView();

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void InitUIView() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;
    void OnUpdate() override;
    void OnHideView() override;
    void ViewWillDestroy() override;

    void BindToggles();
    void ShowToggles() const;
    void ShowSkills() const;
    void ShowModel() const;
    void ShowDescription() const;
    void ShowState() const;
    void ShowCost() const;

    std::unique_ptr<RoleModel> m_model;
    std::vector<Ref<PartSkillIcon>> m_skills; // by order
};
