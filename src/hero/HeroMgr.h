#pragma once

#include "util/GameTypes.h"

#include <string>

/// What careers are called and marked with.
namespace HeroMgr
{
/// The sprite of a hero's job, by template id; empty for an unknown one.
std::string GetHeroJobSpriteName(const std::string& templateId);
std::string GetJobName(eCareerType career);
} // namespace HeroMgr
