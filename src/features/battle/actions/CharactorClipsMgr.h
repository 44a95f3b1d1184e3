#pragma once

#include "tables/ICfgHelper.h"

#include <string>
#include <vector>

/// A model that moves like another one.
struct CharactorClipsCfg
{
    std::string orignTemplateWithAnimation;
};
RECORD_FIELDS(CharactorClipsCfg, orignTemplateWithAnimation)

class CharactorClipsCfgHelper : public ICfgHelper<CharactorClipsCfgHelper, CharactorClipsCfg>
{
public:
    void ReLoad() override { LoadByPath("Assets/Config/CharactorClips/CharactorClipsCfg.csv"); }
};

/// The clips of each model.
namespace CharactorClipsMgr
{
/// None, and a line in the log, for an unknown model.
std::vector<std::string> GetById(const std::string& modelId);
} // namespace CharactorClipsMgr
