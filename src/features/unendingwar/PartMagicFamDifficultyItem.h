#pragma once

#include "engine/scene/Component.h"

#include <memory>

struct MagicChapterCfg;

/// A chapter's card in the main window: the way to its next stage or, once it was finished, its sweep.
class PartMagicFamDifficultyItem : public engine::Component
{
    COMPONENT(PartMagicFamDifficultyItem, engine::Component)

public:
    void showUpdate(const std::shared_ptr<const MagicChapterCfg>& chapter);

    void OnWake() override;

private:
    void OnClickChallage() const;
    void OnClickSweep() const;
    void OnClickLock() const;

    std::shared_ptr<const MagicChapterCfg> m_chapter;
};
