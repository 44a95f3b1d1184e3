#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <memory>

class EquipInfoView;
class tagRoleData;
struct EquipIconData;

/// The window that a tap on one of a role's places for equipment opens: what belongs there, and what the player can do
/// to get or wear it. EquipInfoView shows it.
class EquipInfoLogic : public PSingleton<EquipInfoLogic>
{
public:
    enum class EquipBtnType : int32_t
    {
        OK, // nothing to do
        GetPath,
        Gray_Wear,
        Wear,
        Compose, // beside the recipe, which has its own button
    };

    static void Show(const std::shared_ptr<tagRoleData>& role, const std::shared_ptr<EquipIconData>& place);
    /// Fills the window.
    static void ActiveEvent(EquipInfoView& view);
    /// It is on, so the window closes.
    static void SucceedWear();
    /// A touch beside the window: the player no longer looks for the piece.
    static void BlankAreaClicked();
    /// The close button: he still looks for it.
    static void HideViewEvent(EquipInfoView& view);
    /// The bag has changed.
    static void RefreshEquipBtn();
    /// Open again, perhaps after a way to a level.
    static void OnShowViewEvent(EquipInfoView& view);

    /// As he is now: he may have risen since. None before the first place was shown.
    std::shared_ptr<tagRoleData> Role() const;
    const std::shared_ptr<EquipIconData>& Place() const { return equipItem; }
    EquipBtnType GetBtnType() const;
    /// What the main button does for GetBtnType, but for the way to a source, which the window itself shows.
    void EquipOnClick() const;

private:
    std::shared_ptr<tagRoleData> m_role;
    std::shared_ptr<EquipIconData> equipItem;
};
