/*
 * A view behind the MagicBaseView interface that keeps its root element, the current weapon's id,
 * the caller's success action and the current model between calls. The methods for properties,
 * skills and costs are const and get the row, level or cost list as arguments, so they can't
 * change which weapon is in view. Those that show a whole mode or the model, and the strengthening
 * click, are not const and may change that state.
 */
#pragma once

#include "engine/scene/SceneObject.h"
#include "magic/MagicBaseView.h"
#include "playerdata/TagItemInfo.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

// Forward declarations are enough while only references and shared pointers to these types stand
// here; code that reads their fields must include the full definitions.
struct MagicCfg;
struct tagItemData;

/// Composes weapons from pieces, strengthens them, and takes them into battle.
class MagicUpgradeView : public MagicBaseView
{
public:
    void ShowSelectMagicView(engine::SceneObject& root, const std::string& magicId, SuccessAction action) override;
    void HideView() override;
    void DestroyView() override;

private:
    using SceneObject = engine::SceneObject;

    void BindElements();
    void ShowView();
    void ShowPieceMode(const MagicCfg& piece);
    void ShowWeaponMode(const MagicCfg& row);
    /// What both have: the weapon as it is, or as it will be.
    void ShowMagic(const MagicCfg& row, int32_t level, int32_t aptitude);
    void ShowModel(const MagicCfg& row);
    void ShowPropertyView(const MagicCfg& row, int32_t level, int32_t aptitude) const;
    void ShowSkillView(const MagicCfg& row, int32_t level) const;
    void ShowComposeCost(const MagicCfg& piece) const;
    void ShowStrengthCost(int32_t level) const;
    void ShowCosts(const std::vector<TagItemInfo>& costs, bool arePieces) const;

    void ClickPreBtnEvent() const;
    void ClickGetBtnEvent() const;
    void ClickComposeBtnEvent() const;
    void ClickFightBtnEvent() const;
    void ClickStrengthenBtnEvent();
    void ShowSuccess();

    /// None once it is gone.
    std::shared_ptr<tagItemData> Current() const;
    template <class T = SceneObject>
    T* Part(std::string_view path) const;
    void SetText(std::string_view path, const std::string& text) const;

    engine::Ref<SceneObject> m_Root;
    std::string m_CurMagicID;
    SuccessAction m_SuccessAction;
    engine::Ref<SceneObject> m_MagicModel;
    int32_t m_MagicModelID = 0;
};
