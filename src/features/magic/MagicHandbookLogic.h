#pragma once

#include "core/PSingleton.h"
#include "magic/MagicTables.h"

#include <cstdint>

/// All magic weapons that there are, by their types.
class MagicHandbookLogic : public PSingleton<MagicHandbookLogic>
{
public:
    /// Begins with the swords.
    static void Show();

    // --- for the window

    MagicType SelectMagicType() const { return m_SelectMagicType; }
    void SetSelectType(MagicType type);
    /// Draws the window anew, if it is open.
    void UpdateView();

private:
    MagicType m_SelectMagicType = MagicType::SwordType;
};

/// The main role's bond with a weapon.
class MagicHandbookFetterLogic
{
public:
    static void Show(int32_t itemId);
};
