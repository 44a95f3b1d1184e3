#pragma once

#include "magic/MagicViewFactory.h"
#include "ui/UIBaseView.h"

#include <string>

/// The window of MagicMainLogic: on the left the player's weapons by their types, on the right what can be done with
/// the chosen one.
class MagicMainView : public UIBaseView
{
    COMPONENT(MagicMainView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_MagicNew;

    void UpdateView();
    void SetInheritSelectMagic(const std::string& magicId) const;
    /// A banner that says what has succeeded.
    void FunSuccessAction(const std::string& sprite) const;

private:
    void InitViewProperty() override { SetNormalViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnActive() override;
    void OnHideView() override;
    void ViewWillDestroy() override;

    void BindBanner();
    void UpdateRightView();
    void SetBtnState() const;
    void UpdateSelectList() const;

    std::shared_ptr<MagicBaseView> m_SelectShowView;
    MagicViewType m_PreShowView = MagicViewType::UpgradeView;
    Ref<SceneObject> m_SuccessObj;
};
