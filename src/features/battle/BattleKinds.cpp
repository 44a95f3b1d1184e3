/*
 * Keeps one table from level type to BattleKind, built on first use. Enter writes a row and Of
 * reads one, falling back to a BattleKind with the default members.
 */
#include "battle/BattleKinds.h"

#include "battle/flow/BattleResultLogicMgr.h"
#include "campaign/CopyCfg.h"

#include <map>
#include <utility>

namespace
{

using enum eBattleMode;
using Results = BattleResultLogicMgr;

/// Those that belong to no feature. The features enter theirs.
std::map<int32_t, BattleKind>& Kinds()
{
    static std::map<int32_t, BattleKind> kinds = {
        {CopyType::COPY_TYPE_COMMON_PVE, {.end = Results::ReportAndShow, .endName = "HandlerCommonPveResult"}},
        {CopyType::COPY_TYPE_COMMON_PVP,
         {.mode = PVP, .end = Results::ReportAndShow, .endName = "HandlerCommonPvpResult"}},
        {CopyType::COPY_TYPE_COMMON_MUTIL_PVP,
         {.mode = THREE_TEAM_PK, .end = Results::ReportAndShow, .endName = "HandlerCommonMutilPvpResult"}},

        {CopyType::COPY_TYPE_GFIGHT, {.mode = PVP}},
        {CopyType::COPY_TYPE_MAGIC_PREVIEW, {.mode = PVE_MAGIC_PREVIEW}},
    };
    return kinds;
}

} // namespace

void BattleKinds::Enter(int32_t levelType, BattleKind kind)
{
    // Replaces the whole row if the type is already there, a built-in one included.
    Kinds()[levelType] = std::move(kind);
}

const BattleKind& BattleKinds::Of(int32_t levelType)
{
    static const BattleKind usual;
    // Unlike operator[], find adds no row for an unknown type.
    const auto found = Kinds().find(levelType);
    return found == Kinds().end() ? usual : found->second;
}
