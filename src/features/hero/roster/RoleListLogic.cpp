/*
 * Decides whom the roster shows, in what order, and what a click on a hero does. GenContainerData
 * builds the rows: FindMissing splits the heroes whom the player lacks into those he can summon,
 * which it returns, and the rest, which it leaves in notGetList. The player's own heroes follow
 * the summonable ones, and the rest come below a line. notGetList outlives the call because
 * RoleOnClick hands it to the preview as the list for its arrows.
 */
#include "hero/roster/RoleListLogic.h"

#include "core/ScriptOverride.h"
#include "hero/NetMsg_Hero.h"
#include "hero/RoleCfgHelper.h"
#include "hero/RoleMgr.h"
#include "hero/panel/RoleLogic.h"
#include "hero/roster/HeroPreviewLogic.h"
#include "hero/roster/RoleListView.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/role/RoleCfg.h"
#include "ui/UIManager.h"

#include <algorithm>
#include <set>
#include <tuple>

using CONFIG_role::RoleCfg;

namespace
{

using Items = std::vector<RoleListItemData>;

RoleListItemData ItemOf(const RoleCfg& hero, RoleHasType type)
{
    return {hero.modelId, hero.roleId, type};
}

void AddPairs(std::vector<RoleListItemContainerData>& rows, const Items& items)
{
    // Five items make three rows; the last gets a default right half, whose model id 0 means
    // nobody.
    for (size_t i = 0; i < items.size(); i += 2)
    {
        rows.push_back({items[i], i + 1 < items.size() ? items[i + 1] : RoleListItemData()});
    }
}

} // namespace

void RoleListLogic::Show()
{
    SCRIPT_OVERRIDE("RoleListLogic", "Show");
    UIManager& views = UIManager::Instance();
    // A roster that is already open keeps its filter and scroll position.
    if (views.IsOnShowing(RoleListView::Id))
    {
        return;
    }
    // Set before the view opens, so that whatever it builds while opening is unfiltered.
    Instance().toggleType = RoleArrangeType::All;
    if (RoleListView* view = views.ShowView<RoleListView>())
    {
        view->ScrollResetPosition();
    }
}

void RoleListLogic::RefreshList()
{
    SCRIPT_OVERRIDE("RoleListLogic", "RefreshList");
    UIManager& views = UIManager::Instance();
    if (views.IsOnShowing(RoleListView::Id))
    {
        views.GetView<RoleListView>()->RefreshUI();
    }
}

void RoleListLogic::HeroSummon(const std::string& modelId)
{
    SCRIPT_OVERRIDE("RoleListLogic", "HeroSummon", modelId);
    NetMsg_Hero::SendSummonHero(modelId);
}

void RoleListLogic::ResetCurList()
{
    SCRIPT_OVERRIDE("RoleListLogic", "ResetCurList");
    // Unlike GenContainerData, this takes the roles without applying the filter.
    Instance().curRoleList = RoleMgr::AllActivateRoleDataList();
}

void RoleListLogic::ToggleOnChange(RoleArrangeType type)
{
    if (type == toggleType)
    {
        return;
    }
    toggleType = type;
    // The list is refreshed first, so that the scroll is reset on the new content.
    RefreshList();
    if (auto* view = UIManager::Instance().GetView<RoleListView>())
    {
        view->ScrollResetPosition();
    }
}

void RoleListLogic::RoleOnClick(const RoleListItemData& item) const
{
    // A summonable hero is requested from the server at once, and a missing one is previewed among
    // the others who are missing. Any other type is taken for an owned hero and opens his own
    // screen.
    switch (item.hasType)
    {
    case RoleHasType::Summon:
        NetMsg_Hero::SendSummonHero(std::to_string(item.modelId));
        break;
    case RoleHasType::None:
        HeroPreviewLogic::Show(item.templateId, notGetList);
        break;
    default:
        RoleLogic::Show(item.templateId);
        break;
    }
}

// --- whom it shows

bool RoleListLogic::bCurArrangeType(const RoleCfg& row) const
{
    // All takes the value 0, so the enum runs one ahead of positionType: Front is 1 and matches
    // position 0, Behind is 3 and matches 2.
    return toggleType == RoleArrangeType::All || row.positionType == static_cast<int32_t>(toggleType) - 1;
}

const RoleListLogic::Heroes& RoleListLogic::getAllSummonable()
{
    // Gathered on first use and kept. It holds the heroes of every position, so a change of filter
    // doesn't touch it.
    if (m_AllCfg.empty())
    {
        std::set<int32_t> models;
        for (const auto& row : RoleCfgHelper::GetAllHeroCfg())
        {
            // The insertion succeeds only for the first row of a model, so a hero with several
            // rows enters once. It stands last, so a row that fails the other tests doesn't use up
            // its model.
            if (row->canShow != 0 && row->summonFlag == 1 && models.insert(row->modelId).second)
            {
                m_AllCfg.push_back(row);
            }
        }
    }
    return m_AllCfg;
}

RoleListLogic::Heroes RoleListLogic::FindMissing()
{
    // The nearest to being summoned first; those without a sex are no people and come last.
    using Rank = std::tuple<bool, float, int32_t, int32_t>;
    // Ranks are compared field by field, the greatest first: 5 of 10 soul stones (0.5) go before 8
    // of 20 (0.4), and equal shares fall to the higher sortNum, then the higher model id. As the
    // flag leads, a hero with sex -1 comes after the others even at 0.9.
    std::vector<std::pair<Rank, Heroes::value_type>> missing;
    Heroes summonable;
    GameData& player = GameData::Instance();
    for (const auto& hero : getAllSummonable())
    {
        if (!bCurArrangeType(*hero) || player.GetHeroByModelID(hero->modelId))
        {
            continue;
        }
        const int32_t soulStones = player.GetItemCountByModelId(hero->soulStoneId);
        // Taking these out leaves shares below 1 for the ranking. With a count of 0 or more, a
        // summonNumber of 0 also ends here and never reaches the division.
        if (soulStones >= hero->summonNumber)
        {
            summonable.push_back(hero);
            continue;
        }
        const float share = static_cast<float>(soulStones) / static_cast<float>(hero->summonNumber);
        missing.push_back({{hero->sex != -1, share, hero->sortNum, hero->modelId}, hero});
    }
    std::ranges::stable_sort(summonable, std::greater(), [](const auto& hero) { return hero->modelId; });
    std::ranges::stable_sort(missing, std::greater(), [](const auto& hero) { return hero.first; });
    // The transform below appends, so without this the list would grow with each refresh.
    notGetList.clear();
    std::ranges::transform(missing, std::back_inserter(notGetList), [](const auto& hero) { return hero.second; });
    return summonable;
}

std::vector<RoleListItemContainerData> RoleListLogic::GenContainerData()
{
    Items present;
    // Has to run before notGetList is read further down, since this call fills it anew.
    for (const auto& hero : FindMissing())
    {
        present.push_back(ItemOf(*hero, RoleHasType::Summon));
    }
    curRoleList = RoleMgr::AllActivateRoleDataList();
    // Drops the roles outside the filter, and those whose template has no row to tell their
    // position.
    std::erase_if(curRoleList,
                  [this](const auto& role)
                  {
                      const auto row = RoleCfgHelper::GetCfg(role->TemplateId());
                      return !row || !bCurArrangeType(*row);
                  });
    for (const auto& role : curRoleList)
    {
        present.push_back({role->ModelID(), role->TemplateId(), RoleHasType::Has});
    }

    std::vector<RoleListItemContainerData> rows;
    AddPairs(rows, present);
    // The line appears only when somebody is missing, and those below it start a row of their own:
    // 3 heroes present and 2 missing give two rows, the line and one more row.
    if (!notGetList.empty())
    {
        rows.push_back({.justShowDivideLine = true});
        Items missing;
        std::ranges::transform(notGetList, std::back_inserter(missing),
                               [](const auto& hero) { return ItemOf(*hero, RoleHasType::None); });
        AddPairs(rows, missing);
    }
    return rows;
}
