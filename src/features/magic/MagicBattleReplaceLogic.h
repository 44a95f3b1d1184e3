#pragma once

#include "core/PSingleton.h"
#include "magic/bag/MagicWeaponLogic.h"

#include <memory>
#include <string>

struct tagItemData;

/// The player chooses the weapon that he carries into battle.
class MagicBattleReplaceLogic : public PSingleton<MagicBattleReplaceLogic>
{
public:
    using Wishes = MagicWeaponLogic::Wishes;

    /// Openers wish what they could wish of the bag of magic weapons. This window tells them of the weapon that he
    /// carries, once when it closes and after each change; the other wishes are for scripts.
    static void Show(const Wishes& wishes);

    // --- for the window

    void ClickReplaceBtnEvent(const std::shared_ptr<tagItemData>& magicData);
    void ClickHideBtnEvent();
    /// The list stays where it is.
    void UpdateView();

private:
    void WhenTaken(const std::string& name);

    MagicWeaponLogic::ItemAction m_CloseAction;
    MagicWeaponLogic::ItemAction m_TakeAction;
};
