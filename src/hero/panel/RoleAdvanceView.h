#pragma once

#include "hero/panel/RoleAdvanceLogic.h"
#include "ui/UIBaseView.h"

#include <memory>
#include <string>
#include <tuple>

/// A role before and after he advanced. The player sees it piece by piece.
class RoleAdvanceView : public UIBaseView
{
    COMPONENT(RoleAdvanceView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_AdvancedSuccess;
    using Role = std::shared_ptr<RoleAdvanceBaseInfo>;
    using Data = std::tuple<Role, Role, RoleAdvanceLogic::Ttile, std::string>; // before, after, and the opened skill

private:
    void InitViewProperty() override { SetTipsProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;
    void OnHideView() override;

    void ShowHead(const std::string& side, const RoleAdvanceBaseInfo& role) const;
    void ShowSkill(const std::string& skillId) const;
    void Reveal(float seconds, const char* part);
};
