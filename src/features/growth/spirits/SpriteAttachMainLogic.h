#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"

#include <cstdint>
#include <string>

/// The screen of the heroes' spirits: chooses a hero and one of his spirits, and unlocks those that have become free.
class SpriteAttachMainLogic : public PSingleton<SpriteAttachMainLogic>
{
public:
    SpriteAttachMainLogic();

    /// By database id; empty for the main role.
    static void ShowView(const std::string& hero);

    // --- for its view

    const std::string& SelectedHeroId() const { return m_selectedHeroId; }
    int32_t SelectedSpriteAttachId() const { return m_selectedSpriteAttachId; }
    void OpenUpgrade() const;

private:
    /// With his first spirit.
    void Select(const std::string& hero);
    void ReqUnlock(int32_t spirit) const;

    std::string m_selectedHeroId;
    int32_t m_selectedSpriteAttachId = 0;
    RemovalActions m_listeners;
};
