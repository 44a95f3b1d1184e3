#pragma once

#include "util/GameTypes.h"

#include <string>

/// What players read of careers and of their roles.
namespace HeroMgr
{
/// The sprite of a hero's job, by template id; empty for an unknown one.
std::string GetHeroJobSpriteName(const std::string& templateId);
std::string GetJobName(eCareerType career);
/// Where a role's attributes come from, a coloured line for each source. The record's log has lines such as
/// "Equipment-life:120;attack:30".
std::string DescribeSources(const std::string& log);
} // namespace HeroMgr
