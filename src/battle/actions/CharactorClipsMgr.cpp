/*
 * Answers a request for clips with an empty list, whatever the id.
 */
#include "battle/actions/CharactorClipsMgr.h"

namespace CharactorClipsMgr
{

std::vector<std::string> GetById(const std::string&)
{
    return {};
}

} // namespace CharactorClipsMgr
