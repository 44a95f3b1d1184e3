#pragma once

#include "core/PSingleton.h"
#include "magic/MagicTables.h"
#include "magic/MagicViewFactory.h"

#include <cstdint>
#include <string>
#include <vector>

class MagicMainView;

/// The screen of magic weapons: what the player has chosen on it, which stays until he logs out.
class MagicMainLogic : public PSingleton<MagicMainLogic>
{
public:
    /// Begins with the weapon that he carries.
    static void Show();

    // --- for the view and its parts

    void ClickSelctViewTypeBtn(const MagicTypeCfgHelper::Pointer& type);
    void ClickUpgradeBtnEvent();
    void ClickAdvanceBtnEvent();
    void ClickSmeltBtnEvent();
    void ClickInheritBtnEvent();
    void ClickHandbookBtnEvent();
    void OnClickCloseBtnEvent() { m_NewCompose.clear(); }
    /// A battle in which the player tries a kind of weapon.
    void OnClickBtnWatch(int32_t magicModelID);

    void SetSelectViewType(MagicViewType type);
    MagicViewType GetSelectViewType() const;
    /// Of a piece only the first part of the screen can be shown.
    void SetSelectMagic(const std::string& magic);
    std::string GetSelectMagic() const;
    /// Only this type's list is unfolded.
    void SetSelectMagicType(MagicType type);
    MagicType GetSelectMagicType() const;
    /// The list goes on beyond its first five.
    void SetCheckMoreState(bool isMore);
    bool GetCheckMoreState() const;
    /// The next redraw leaves the list on the left as it is.
    void SetOnlyUpdateRightView(bool isOnlyRight);
    bool GetOnlyUpdateRightView() const { return m_OnlyUpdateRightView; }
    /// The next redraw takes that list back to its beginning.
    void SetResetLeftScroll(bool isReset);
    bool GetResetLeftScroll() const;

    // Weapons that have just been composed are marked until the screen is closed.

    void AddNewComposeMagic(const std::string& magicId);
    bool CheckMagicInNewCompose(const std::string& magicId) const;
    void LookNewMagic(const std::string& magicId);

    /// Draws the screen anew, if it is open.
    void UpdateView();
    /// A success begins to be shown on it.
    void ShowViewMask();
    void RefreshInheritView(const std::string& magicId);

private:
    void SetViewData();
    void ShowPart(MagicViewType type);

    MagicViewType m_SeletViewType = MagicViewType::UpgradeView;
    std::string m_SelectMagic; // the id of a weapon's or piece's record
    MagicType m_SelectMagicType{};
    bool m_CheckMore = false;
    bool m_OnlyUpdateRightView = false;
    bool m_ResetLeftScroll = true;
    std::vector<std::string> m_NewCompose;
};
