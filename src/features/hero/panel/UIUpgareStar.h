/*
 * Declares a view that compares a role's configuration before and after a star upgrade. Show opens
 * it for a role held by shared pointer, the same type as its Data. ShowHead and ShowGrowth work on
 * configuration rows, so both states can be drawn alike.
 */
#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <memory>

class tagRoleData;
namespace CONFIG_role
{
struct RoleCfg;
}

/// A role who has got a star, before and after.
class UIUpgareStar : public UIBaseView
{
    COMPONENT(UIUpgareStar, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIUpgareStar;
    using Data = std::shared_ptr<tagRoleData>;

    static UIUpgareStar* Show(const std::shared_ptr<tagRoleData>& role);

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;
    void OnHideView() override;
    void CloseOnTap();

    void ShowHead(const std::string& side, const CONFIG_role::RoleCfg& row, const std::string& quality) const;
    void ShowGrowth(const CONFIG_role::RoleCfg& before, const CONFIG_role::RoleCfg& after, int32_t roleLevel) const;
};
