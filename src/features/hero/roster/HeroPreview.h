/*
 * Declares the widgets and the model of the preview; which hero is shown stays with
 * HeroPreviewLogic, so nothing here remembers him.
 */
#pragma once

#include "hero/roster/HeroPreviewLogic.h"
#include "ui/UIBaseView.h"

#include <array>
#include <memory>
#include <string>

class PartSkillIcon;
class RoleModel;

/// The screen of HeroPreviewLogic.
class HeroPreview : public UIBaseView
{
    COMPONENT(HeroPreview, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::HeroPreview;

    ~HeroPreview() override;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    SceneObject* Init3DBackGround() override;
    void OnShowView() override;
    void OnUpdate() override;
    void ViewWillDestroy() override;

    void Turn(HeroPreviewLogic::WhichBtnEvent side);
    void RefreshView();
    void SetSkills(const std::string& templateId);
    void ShowGrowUpDesc(const std::string& growUp);
    void SetStatInfo(const std::string& statInfo);

    // Made by Init3DBackGround and released in ViewWillDestroy.
    std::unique_ptr<RoleModel> roleModel;
    std::array<Ref<PartSkillIcon>, 4> skillicons;

    struct Bar
    {
        Ref<ProgressBar> widget;
        float target = 0; // to which it grows
    };
    // Bar 0 takes field 1 of the stat text, bar 2 takes field 3; field 0 is the kind.
    std::array<Bar, 3> m_bars;
};
