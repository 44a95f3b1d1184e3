#pragma once

#include "engine/scene/Component.h"

#include <memory>

struct MagicChapterCfg;

/// A chapter's card in the main window.
class PartMagicFamDifficultyItem : public engine::Component
{
    COMPONENT(PartMagicFamDifficultyItem, engine::Component)

public:
    void showUpdate(const std::shared_ptr<const MagicChapterCfg>& chapter);
};
