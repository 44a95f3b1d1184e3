/*
 * Attaches nothing to the character it is given, neither skill wrapper nor listener.
 */
#include "battle/units/UnitCreatorUtil.h"

namespace UnitCreatorUtil
{

void CreateSkillWraper(Character&, const SkillItem*, const SkillCfg&, const std::string&) {}

void CreateSkillListeners(Character&, const std::vector<std::string>&, const std::string&, int32_t) {}

// A plain std::string converts to string_view and comes here; a vector of strings goes to the
// overload above.
void CreateSkillListeners(Character&, std::string_view, const std::string&, int32_t) {}

void CreateSkillListener(Character&, const std::string&, const std::string&, int32_t) {}

} // namespace UnitCreatorUtil
