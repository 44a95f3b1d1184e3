#pragma once

#include "magic/MagicBaseView.h"

struct SkillCfg;

/// Rolls a weapon's aptitude anew. What has changed stays to be seen until another weapon or part is chosen.
class MagicSmeltView : public MagicBaseView
{
public:
    MagicSmeltView() : MagicBaseView("Melting") {}
    void ShowSelectMagicView(SceneObject& root, const std::string& magicId, SuccessAction action) override;

private:
    struct Worth
    {
        int32_t aptitude = 0;
        int32_t fight = 0;
    };
    static Worth WorthOf(const tagItemData& weapon);

    void BindElements() override;
    void ShowView() override;
    void HideEffects() const override;
    void ShowCostItems(int32_t aptitude) const;
    void ShowPropertyView(const MagicCfg& row, int32_t aptitude, int32_t level) const;
    void ShowSkill(SceneObject& line, const SkillCfg& skill, int32_t aptitude, int32_t level) const;

    void ClickSmeltBtnEvent();
    void ShowEffect(int32_t aptitudeBefore, const std::string& magicId);
    void FinishEffect(const std::string& banner);

    Worth m_Before; // the last smelting
};
