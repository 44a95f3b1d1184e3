/*
 * Turns one row of the gain table into the list that screens show. Stores, trials, campaign levels
 * and sources in words each become an ItemSource; the `go` actions capture plain values, so they
 * don't depend on the row after the call. Stores and trials that the tables lack are recognised by
 * an empty `map`, while levels are checked as they are made. One sort at the end settles the
 * order.
 */
#include "items/ItemSources.h"

#include "campaign/CopyCfg.h"
#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyDataMgr.h"
#include "campaign/CopyLevelDetailsLogic.h"
#include "campaign/WorldMapCfgHelper.h"
#include "core/ErrorBox.h"
#include "items/ItemGainCfg.h"
#include "items/ItemSortCfgHelper.h"
#include "pve/hub/PVEEntryCheck.h"
#include "pve/hub/PVEEntryLogic.h"
#include "shop/store/StoreMgr.h"
#include "shop/store/StoreTables.h"
#include "tables/CellParsers.h"
#include "tables/pve/PveTables.h"
#include "util/CodeText.h"
#include "util/Format.h"
#include "util/Numbers.h"

#include <algorithm>
#include <fmt/format.h>
#include <tuple>

namespace
{

using Trial = ItemGainCfg::Trial;

std::string Roman(int32_t difficulty)
{
    constexpr const char* Numerals[] = {"Ⅰ", "Ⅱ", "Ⅲ", "Ⅳ", "Ⅴ", "Ⅵ"};
    // Outside 1 to 6 the text is empty; 2 reads index 1 and gives "Ⅱ".
    return 1 <= difficulty && difficulty <= 6 ? Numerals[difficulty - 1] : "";
}

ItemSource FromStore(eStoreType store)
{
    // A missing row leaves `map` empty, which makes OrganizeData drop the store.
    const auto row = StoreHelper::Instance().GetStoreCfg(store);
    return {.GainType = EquipItemGainType::Shop,
            .IsOpen = StoreMgr::CheckCanOpenStore(store),
            .id = fmt::format("shop:{}", static_cast<int32_t>(store)),
            .map = row ? row->name : "",
            .whyClosed = Text(TextKey::SourceStoreIsClosed),
            .go = [store] { StoreMgr::ShowStoreView(store, true); }};
}

ItemSource FromTrial(const Trial& trial)
{
    const auto check = PVEEntryCheckFactory::GetInstance(trial.type);
    const auto entry = CONFIG_pve::copyEntry::GetByKey(std::to_string(trial.type));
    // Without a check the trial counts as closed. Without an entry row its `map` stays empty and
    // OrganizeData drops it.
    return {.GainType = EquipItemGainType::Trial,
            .IsOpen = check && check->IsOpen(trial.type, trial.difficulty, trial.subId),
            .id = fmt::format("trial:{}", trial.type),
            .name = trial.type == CopyType::COPY_TYPE_CELESTIAL
                        ? PVEEntryCheckCelestial::GetCopyInfoName(trial.type, trial.subId)
                        : "",
            .map = entry ? entry->name : "",
            .difficulty = FormatText(Text(TextKey::TrialDifficulty), Roman(trial.difficulty)),
            .whyClosed = Text(TextKey::SourceTrialIsClosed),
            .go = [trial] { PVEEntryLogic::GoIntoPveWithLvCheck(trial.type, trial); }};
}

/// Nothing for one that the tables lack.
std::optional<ItemSource> FromLevel(int32_t id)
{
    const auto level = CopyCfgHelper::Instance().GetCopyCfg(id);
    if (!level)
    {
        return std::nullopt;
    }
    const auto chapter = WorldMapCfgHelper::Instance().GetCfg(level->mapID);
    if (!chapter)
    {
        // A level that names a missing chapter is an error in the tables and gets logged, whereas
        // an unknown level above is passed over silently.
        GameUtil::ConfigErrorLog("WorldMapCfg 无mapID=" + std::to_string(level->mapID), true);
        return std::nullopt;
    }
    // Added to the order of elite levels so that they follow the normal ones of equal openness: a
    // normal 110101 keeps 110101, an elite 120101 gets 1120101. This relies on normal ids staying
    // below a million.
    constexpr int32_t AfterAllNormal = 1'000'000;
    CopyDataMgr& campaign = CopyDataMgr::Instance();
    const bool isElite = level->levelType != CopyType::COPY_TYPE_NORMAL;
    return ItemSource{.GainType = EquipItemGainType::Copy,
                      .IsOpen = campaign.IsOpenLevel(level) && campaign.IsNormalOneWon(*level),
                      .id = std::to_string(id),
                      .name = level->name + Text(isElite ? TextKey::EliteStage : TextKey::NormalStage),
                      .map = chapter->name,
                      .times = isElite ? fmt::format("({}/{})", campaign.GetCanBattleCount(id), level->resetNum) : "",
                      .whyClosed = Text(TextKey::SourceStageIsClosed),
                      .go = [id] { CopyLevelDetailsLogic::DirectShowView(id, true); },
                      .order = id + (isElite ? AfterAllNormal : 0)};
}

int32_t PlaceOf(EquipItemGainType kind)
{
    // The table counts the kinds from 1 and the enum from 0, so Shop is looked up as "1" and
    // Unlink as "4". A kind without a row gets 0.
    const auto row = ItemSortCfgHelper::Instance().GetCfg(std::to_string(static_cast<int32_t>(kind) + 1));
    return row ? row->sortNum : 0;
}

} // namespace

std::vector<ItemSource> ItemSources::OrganizeData(const ItemGainCfg& row)
{
    std::vector<ItemSource> sources;
    const auto numbers = [](const std::string& cell)
    {
        std::vector<int32_t> ids;
        for (const std::string_view part : SplitCell(cell, ','))
        {
            if (!part.empty()) // "110101,"
            {
                ids.push_back(ParseInt(part));
            }
        }
        return ids;
    };
    std::ranges::transform(numbers(row.shop), std::back_inserter(sources),
                           [](int32_t store) { return FromStore(static_cast<eStoreType>(store)); });
    std::ranges::transform(row.GetTrialList(), std::back_inserter(sources), FromTrial);
    // This has to run before the sources in words are added below: those have no `map` either and
    // would be erased too.
    std::erase_if(sources, [](const ItemSource& source) { return source.map.empty(); }); // the tables lack it
    for (const int32_t level : numbers(row.levelIds))
    {
        if (auto source = FromLevel(level))
        {
            sources.push_back(std::move(*source));
        }
    }
    for (const std::string_view description : SplitCell(row.unlink, ','))
    {
        sources.push_back({.GainType = EquipItemGainType::Unlink, .IsOpen = true, .name = std::string(description)});
    }
    // The keys are compared from left to right. False comes first, so open sources lead; the
    // negated place puts a `sortNum` of 5 (-5) before one of 3 (-3); `order` then separates
    // levels. Shops, trials and sources in words all have order 0, so within a kind the stable
    // sort keeps them as the row lists them.
    std::ranges::stable_sort(sources, {},
                             [](const ItemSource& source)
                             { return std::tuple(!source.IsOpen, -PlaceOf(source.GainType), source.order); });
    return sources;
}
