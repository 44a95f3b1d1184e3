#pragma once

#include "core/PSingleton.h"

#include <string>

/// The player chooses the weapon that takes over another one's growth. Weapons are the ids of their records.
class MagicInheritSelectLogic : public PSingleton<MagicInheritSelectLogic>
{
public:
    void Show(const std::string& source);

    // --- for the window

    const std::string& SourceMagic() const { return m_SourceMagic; }
    /// Empty until one is chosen.
    const std::string& TargetMagic() const { return m_TargetMagic; }
    void SetTargetMagic(const std::string& target);
    /// Draws the window anew, if it is open.
    void UpdateView();

private:
    void ClearViewData();

    std::string m_SourceMagic;
    std::string m_TargetMagic;
};
