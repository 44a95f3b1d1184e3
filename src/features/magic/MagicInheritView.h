#pragma once

#include "magic/MagicBaseView.h"

/// Hands a weapon's growth on to another one.
class MagicInheritView : public MagicBaseView
{
public:
    MagicInheritView() : MagicBaseView("Inherit") {}
    /// Another weapon forgets who was to inherit.
    void ShowSelectMagicView(SceneObject& root, const std::string& magicId, SuccessAction action) override;
    void HideView() override;
    void SetInheritSelectMagic(const std::string& magicId) override;

private:
    void BindElements() override;
    void ShowView() override;
    void HideEffects() const override;
    void ShowPreMagicView();
    void ShowNestMagicView();
    void ShowNoTarget() const;

    void ClickInheritBtnEvent();
    void ShowEffect(const std::string& target);
    void FinishEffect(const std::string& target);

    std::string m_NextMagicID; // who inherits; empty until one is chosen
};
