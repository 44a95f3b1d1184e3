/*
 * Answers questions about fashions mostly by scanning the loaded rows in file order, where the
 * first match wins; wearer icons go through a map built from the rows instead. A model or icon
 * takes two steps: the fashion's own row supplies the id, then FashionResCfg supplies the look for
 * one exact career and sex. The player's career and sex come from a hook.
 */
#include "tables/fashion/FashionTables.h"

#include "engine/base/Log.h"
#include "protocol/FashionService/FashionService.pb.h"
#include "protocol/MessageEnum.h"
#include "tables/CellParsers.h"
#include "tables/TableHooks.h"

#include <algorithm>

MESSAGE_ENUM_NAMES(FashionService, FashionType)

namespace CONFIG_fashion
{

namespace
{

/// The first row that matches, in the order of the file.
template <class Row, class Matches>
std::shared_ptr<const Row> FindFirst(const TableRows<Row>& rows, Matches matches)
{
    const auto found = std::find_if(rows.begin(), rows.end(), [&](const auto& row) { return matches(*row); });
    return found != rows.end() ? *found : nullptr;
}

// When the hook has no role to give, a default-constructed one stands in, so callers need no check
// of their own.
TableHooks::MainRole MainRole()
{
    return TableHooks::Instance().mainRole().value_or(TableHooks::MainRole());
}

} // namespace

// None is compared like any other value and is no wildcard, so a caller who wants a look shared by
// everyone must pass None for both.
FashionResCfg::Pointer FashionResCfg::GetCfg(int32_t fashionId, eCareerType career, eSex sex)
{
    return FindFirst(Values(), [&](const FashionResCfg& row)
                     { return row.fashionID == fashionId && row.CareerType == career && row.Gender == sex; });
}

FashionResCfg::Pointer FashionResCfg::getSuitCfgByModelId(int32_t modelId)
{
    return FindFirst(Values(), [&](const FashionResCfg& row) { return row.model == modelId; });
}

FashionResCfg::Pointer FashionCommonCfg::GetResCfg(eCareerType career, eSex sex) const
{
    return FashionResCfg::GetCfg(id, career, sex);
}

int32_t FashionCommonCfg::GetModelID(eCareerType career, eSex sex) const
{
    const FashionResCfg::Pointer look = GetResCfg(career, sex);
    return look ? look->model : 0;
}

std::string FashionCommonCfg::GetMainRoleFashionIcon() const
{
    const TableHooks::MainRole role = MainRole();
    // Only suits differ by wearer. The other looks are stored under None, where the player's own
    // career and sex would find no row.
    const FashionResCfg::Pointer look = fashionType == FashionService::Suit ? GetResCfg(role.career, role.sex)
                                                                            : GetResCfg(eCareerType::None, eSex::None);
    return look ? look->icon : std::string();
}

int32_t FashionCommonCfg::GetPetModelID(int32_t fashionId)
{
    const Pointer pet = GetByKey(fashionId);
    if (!pet)
    {
        engine::Log::Error("unable to parse PetId:{}", fashionId);
        return 0;
    }
    return pet->GetModelID(eCareerType::None, eSex::None);
}

int32_t FashionCommonCfg::GetMainRoleModelID(int32_t fashionId)
{
    const Pointer fashion = GetByKey(fashionId);
    const TableHooks::MainRole role = MainRole();
    return fashion ? fashion->GetModelID(role.career, role.sex) : 0;
}

std::vector<std::string> FashionBonus::AttrLines() const
{
    // SplitCell yields views, so each line is copied into a string that can outlive this row.
    const std::vector<std::string_view> lines = SplitCell(attrDesc, ';');
    return {lines.begin(), lines.end()};
}

FashionEffectCfg::Pointer FashionEffectCfg::GetEffectByFashionIDCareer(int32_t fashionId, eCareerType career)
{
    return FindFirst(Values(),
                     [&](const FashionEffectCfg& row) { return row.id == fashionId && row.CareerType == career; });
}

FashionEffectCfg::Pointer FashionEffectCfg::GetMainRoleEffectByFashionID(int32_t fashionId)
{
    return GetEffectByFashionIDCareer(fashionId, MainRole().career);
}

std::optional<FP::Tuple<FashionQuantityEffectCfg::Pointer, FashionQuantityEffectCfg::Pointer>>
FashionQuantityEffectCfg::GetCfgTupleByNum(int32_t count)
{
    std::vector<Pointer> steps = Values().ToList();
    if (steps.size() < 2)
    {
        return {};
    }
    // Sorts the local list only; the search below needs ascending quantities, whatever order the
    // file has.
    std::sort(steps.begin(), steps.end(), [](const auto& a, const auto& b) { return a->quantity < b->quantity; });
    // The comparison is strict, so a step counts as reached at exactly its quantity. With steps 2,
    // 4 and 6, a count of 4 gives (4, 6), 1 gives (nothing, 2) and 9 gives (6, nothing).
    const auto next =
        std::find_if(steps.begin(), steps.end(), [&](const auto& step) { return step->quantity > count; });
    return FP::Tuple<Pointer, Pointer>{next != steps.begin() ? *(next - 1) : nullptr,
                                       next != steps.end() ? *next : nullptr};
}

FashionIconCfg::Index::Index(const Rows& rows)
{
    for (const Pointer& row : rows)
    {
        // try_emplace leaves an existing entry alone: of two rows with the same sex and fashion
        // the earlier stays, and the later is only logged.
        if (!byWearer.try_emplace({row->Gender, row->fashionID}, row).second)
        {
            engine::Log::Error("Duplicate gender fashionId pair,key={},gender={},fashionId={}", row->key,
                               EnumName(row->Gender), row->fashionID);
        }
    }
}

FashionIconCfg::Pointer FashionIconCfg::Get(eSex sex, int32_t fashionId)
{
    const auto index = LoadedIndex();
    const auto found = index->byWearer.find({sex, fashionId});
    if (found == index->byWearer.end())
    {
        engine::Log::Warning("FashionIconCfg not found,gender={},fashionId={}", EnumName(sex), fashionId);
        return nullptr;
    }
    return found->second;
}

} // namespace CONFIG_fashion
