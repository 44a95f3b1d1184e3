/*
 * Works out what a weapon gains from the player's training materials and shows it as a line of
 * text and a list of materials. The experience of the materials is added up and compared with what
 * the weapon's present level still lacks. If it isn't more than that, the text tells the gain;
 * otherwise it tells the level reached, within the limits of player and weapon. Either way
 * showGoodItem then picks materials until the given experience is covered.
 */
#include "magic/bag/UIMagicAutoSTView.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "items/ItemComparer.h"
#include "items/rewards/PartRewardItem.h"
#include "magic/MagicCells.h"
#include "magic/MagicCfgHelper.h"
#include "magic/MagicUtil.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/UITableExtension.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>

COMPONENT_TYPE(UIMagicAutoSTView) {}

namespace
{

int64_t ExpOfOne(const tagItemData& material)
{
    const auto row = ItemCfgHelper::getConsumeCfg(material.modelId);
    return row ? row->magicForgeExp : 0;
}

/// The level that a weapon reaches with so much experience beyond its present one.
int32_t LevelWith(int64_t experience, int32_t level)
{
    // The experience counts from the start of the next level. At level 5 with 150 left over, and
    // 100 needed in both rows 6 and 7, it falls to 50 and then to -50, and the result is 7. The
    // first level without a row ends the climb and is itself the result.
    for (++level; experience >= 0; ++level)
    {
        const auto row = ItemCfgHelper::getMagicExpCfg(level);
        if (!row)
        {
            return level;
        }
        experience -= row->exp;
    }
    return level - 1;
}

} // namespace

void UIMagicAutoSTView::OnBindViewElements()
{
    OnClick("offset/BtnClose", [this] { Close(); });
    OnClick("offset/BtnSure", GameUtil::FunctionNotOpen);
}

void UIMagicAutoSTView::InitData(const ViewData& data)
{
    if (const Data weapon = Read<Data>(data))
    {
        RefreshMagicView(*weapon);
    }
}

void UIMagicAutoSTView::RefreshMagicView(const tagItemData& weapon) const
{
    const auto row = ItemCfgHelper::getMagicCfg(weapon.modelId);
    const int32_t level = MagicItemExt::GetLevel(weapon);
    const auto levelRow = ItemCfgHelper::getMagicExpCfg(level);
    if (!row || !levelRow)
    {
        return;
    }
    const Materials materials = MagicCfgHelper::GetTrainItemDataList(weapon.modelId);
    int64_t total = 0;
    for (const auto& material : materials)
    {
        total += ExpOfOne(*material) * material->count;
    }

    auto* const line = Find<Label>("offset/Tips");
    const int64_t rest = levelRow->exp - MagicItemExt::GetCurrentExp(weapon);
    if (total <= rest)
    {
        line->SetText(FormatText(Text(TextKey::WeaponGainsExperience), row->name, total));
        return showGoodItem(materials, total);
    }
    // What the weapon lacks at its present level is paid first, and the remainder climbs on. An
    // uplevel below 1 sets no limit: with 40 reached and a player of level 35, an uplevel of 30
    // gives 30, and 0 gives 35.
    int32_t target = std::min(LevelWith(total - rest, level), GameData::MainRole()->Level());
    target = row->uplevel >= 1 ? std::min(target, row->uplevel) : target;
    line->SetText(FormatText(Text(TextKey::WeaponReachesLevel), row->name, target));
    const auto full = ItemCfgHelper::GetMagicFullExp(target);
    // Without a total for the target level the demand is 0, and the list stays empty.
    showGoodItem(materials, full ? *full + rest - ItemCfgHelper::GetMagicFullExp(level).value_or(0) : 0);
}

void UIMagicAutoSTView::showGoodItem(Materials materials, int64_t maxExp) const
{
    ItemComparer::Sort(materials, false);
    SceneObject* const grid = Find("offset/Scroll View/Grid");
    size_t count = 0;
    for (const auto& material : materials)
    {
        const int64_t each = ExpOfOne(*material);
        // Materials without experience are left out, which also keeps the division below from
        // dividing by zero.
        if (each <= 0 || maxExp <= 0)
        {
            continue;
        }
        auto* const cell =
            MagicCells::GetOrMake(*grid, "Item" + std::to_string(count++), PartRewardItem::GetPartItemTemplate(), Id)
                .GetOrAdd<PartRewardItem>();
        cell->Owner()->SetActive(true);
        cell->SetData(material, false, false, true, true);
        // Rounded up, as a material can't be used in part: 250 at 100 apiece takes 3, and the -50
        // left over ends the picking. With only 2 in stock both are used, and 50 passes on to the
        // next material.
        const int64_t used = std::min<int64_t>((maxExp + each - 1) / each, material->count);
        cell->SetItemCount(std::to_string(used));
        maxExp -= used * each;
    }
    UITableExtension::HideFrom(*grid, count);
    Find<Grid>("offset/Scroll View/Grid")->LayOutNow();
}
