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

protected:
    void InitData(const ViewData& data) override;
    void OnShowView() override;
    virtual void ShowHead(const std::string& side, const RoleAdvanceBaseInfo& role) const;
    /// Makes the window as high as what it holds, in the middle of the screen.
    void ResetHeight() const;
    void Reveal(float seconds, const char* part);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnHideView() override;

    void ShowSkill(const std::string& skillId) const;
};

/// The main role before and after he changed his career, with the names of both unless they are the same.
class RoleAdvanceSucceedView : public RoleAdvanceView
{
    COMPONENT(RoleAdvanceSucceedView, RoleAdvanceView)

public:
    static constexpr ViewID Id = ViewID::RoleAdvance;

private:
    void InitData(const ViewData& data) override;
    void OnShowView() override;
    void ShowHead(const std::string& side, const RoleAdvanceBaseInfo& role) const override;
};
