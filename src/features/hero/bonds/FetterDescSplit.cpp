/*
 * Cuts a bond's description at its full-width colon into a head and a tail, for the present level
 * and, if the bond is open, for the next one.
 */
#include "hero/bonds/FetterDescSplit.h"

#include "hero/bonds/IBaseFetter.h"
#include "util/CodeText.h"

#include <string_view>
#include <tuple>
#include <utility>

namespace
{

constexpr const char* Space = "       ";

std::pair<std::string, std::string> Split(const std::string& text)
{
    // The colon takes several bytes in UTF-8, so the tail starts after its whole size: in
    // "攻击：+10%" it is found at 6 and the tail begins at 9.
    constexpr std::string_view Colon = "：";
    const size_t colon = text.find(Colon);
    if (colon == std::string::npos || colon != text.rfind(Colon))
    {
        return {};
    }
    return {text.substr(0, colon), text.substr(colon + Colon.size())};
}

} // namespace

FetterDescSplit::FetterDescSplit(const IBaseFetter& bond)
{
    std::tie(AttrDescHead, AttrDescTail) = Split(bond.FetterAttrDesc());
    AttrDescTail.insert(0, Space);
    if (!bond.IsActive())
    {
        return;
    }
    if (bond.IsFullLv())
    {
        // This text has no attribute to name, so it goes unsplit into the tail and the head stays
        // empty.
        AttrDescNextTail = bond.NextFetterDesc();
        return;
    }
    std::tie(AttrDescNextHead, AttrDescNextTail) = Split(bond.NextFetterDesc());
    AttrDescNextTail = Space + AttrDescNextTail + Text(TextKey::NextLevel);
}
