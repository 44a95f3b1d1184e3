/*
 * Shows one compose recipe and plays how it is made. SetData stores the steps and their summed
 * cost, and ShowElements rebuilds the material cells, the name, the icon and the price. PlayAction
 * then walks through needComposeIds with a chain of delayed calls: StarAction, ItemComposeAction,
 * ItemComposeFinishAction, and back to StarAction while steps remain. The chain shares
 * effectShowIndex, mateList and effectFinish, and StopComposeEffect cuts it off at any point.
 * SetData has to come before PlayAction, which needs at least one step.
 */
#include "equipment/slot/PartEquipCompose.h"

#include "campaign/CopySweepLogic.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "equipment/slot/PartComposeItem.h"
#include "items/BaseQualityInfo.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"

#include <fmt/format.h>

COMPONENT_TYPE(PartEquipCompose) {}

using engine::Label;
using UIUtility::Find;

namespace
{

/// By the number of materials that flow together.
constexpr const char* MergeEffects[] = {"fx_hecheng_1", "fx_hecheng_2", "fx_hecheng_3"};
constexpr const char* EndEffect = "fx_hecheng_end";

// Up to 20 pieces get a cell each; from 21 on, one cell carries the whole number.
constexpr int32_t MostCells = 20; // of one material

// One step lasts 0.05 + 0.2 + 1 + 0.5 = 1.75 seconds, so a recipe of three steps plays for 5.25.
constexpr float SecondsToMaterials = 0.05f;
constexpr float SecondsToMerge = 0.2f;
constexpr float SecondsOfMerge = 1;
constexpr float SecondsOfEnd = 0.5f;

} // namespace

void PartEquipCompose::SetData(int32_t item, std::vector<int32_t> steps)
{
    StopComposeEffect();
    needComposeIds = std::move(steps);
    cost = 0;
    for (const int32_t step : needComposeIds)
    {
        // Each step must have a compose row, as the result is used without a check.
        cost += ItemCfgHelper::GetComposeCfg(step)->cost;
    }
    Find<Label>(*Owner(), "Time")->SetText(Text(needComposeIds.size() > 1 ? TextKey::TotalCost : TextKey::Cost));
    ShowElements(item);
}

void PartEquipCompose::ShowElements(int32_t item)
{
    auto* const materials = Find<engine::Grid>(*Owner(), "MateGrid");
    GameUtil::DeleteAllChild(materials->Owner());
    mateList.clear();
    for (const ComposeMate& material : ItemCfgHelper::GetComposeMate(item))
    {
        // A count of 3 gives three cells that need 1 each, while a count of 21, or the type Multi,
        // gives one cell that needs it all.
        const bool isTogether = material.type == ComposeMateType::Multi || material.count > MostCells;
        for (int32_t i = 0; i < (isTogether ? 1 : material.count); ++i)
        {
            AddMateItem(material.id, isTogether ? material.count : 1);
        }
    }
    // The layout has to wait until the new cells are in the grid.
    materials->LayOutNow();
    if (const auto row = ItemCfgHelper::GetConfig(item))
    {
        const BaseQualityInfo quality = BaseQualityInfo::Instance(row->quality, QualityInfoType::COMMON);
        Find<Label>(*Owner(), "TxtName")->SetText(fmt::format("{}{}[-]", quality.GetColor(), row->name));
        GameUtil::LoadHeadIcon(Find<engine::Picture>(*Owner(), "NewEquip/icon"), row->icon);
        Find<engine::Sprite>(*Owner(), "NewEquip/GeZi")->SetSpriteName(SpriteUtil::GetGoodsQuality(row->quality));
    }
    // The number of cells picks the branch picture, not the number of kinds: three cells give
    // ect_GuiJiHe_3.
    GameUtil::SetSpriteName(Find<engine::Sprite>(*Owner(), "Branch"), fmt::format("ect_GuiJiHe_{}", mateList.size()),
                            true);
    // The cost is that of all steps, and it stays so while PlayAction shows the single ones.
    const bool isTooDear = GameData::MainRole()->Coin() < cost;
    Find<Label>(*Owner(), "TxtCost")->SetText(fmt::format("{}{}[-]", isTooDear ? "[ff0000]" : "[e2b67a]", cost));
}

void PartEquipCompose::AddMateItem(int32_t material, int32_t count)
{
    PartComposeItem* const cell = PartComposeItem::Create(Find(*Owner(), "MateGrid"), PartComposeItem::MateIcon);
    if (!cell)
    {
        // A cell that could not be made is missing from mateList too, so it counts neither for the
        // branch picture nor for the merge effect.
        return;
    }
    cell->SetMateData(material, count);
    cell->OnClick = [this, count](int32_t item)
    {
        // The count goes to CopySweepItemInfo before the callback runs, so whatever mateOnClick
        // opens can already rely on it. mateOnClick must be set by then.
        CopySweepItemInfo::UpdateData(item, count);
        mateOnClick(item);
    };
    mateList.push_back(cell);
}

// --- how it is made

void PartEquipCompose::PlayAction(std::function<void()> whenDone)
{
    // Cancels a run that is still going, or its pending calls would advance the new one. The
    // earlier whenDone is replaced without being called.
    StopComposeEffect();
    effectFinish = std::move(whenDone);
    effectShowIndex = 0;
    StarAction();
}

void PartEquipCompose::StarAction()
{
    ShowElements(needComposeIds[effectShowIndex]);
    CallLater(SecondsToMaterials,
              [this]
              {
                  for (const auto& material : mateList)
                  {
                      material->ShowComposeEffect();
                  }
                  CallLater(SecondsToMerge, [this] { ItemComposeAction(); });
              });
}

void PartEquipCompose::ItemComposeAction()
{
    const size_t count = mateList.size();
    if (count < 1 || count > std::size(MergeEffects))
    {
        // This ends the whole run, not just this step: the steps after it are not shown.
        return effectFinish(); // there is no picture of so many
    }
    Replay(MergeEffects[count - 1]);
    CallLater(SecondsOfMerge,
              [this]
              {
                  Replay(EndEffect);
                  CallLater(SecondsOfEnd, [this] { ItemComposeFinishAction(); });
              });
}

void PartEquipCompose::ItemComposeFinishAction()
{
    // Must come before StarAction, because it cancels all pending calls and would take those of
    // the next step with it.
    StopComposeEffect();
    // With three steps the index goes 1, 2, 3: ActionComplete is called twice, then effectFinish
    // once. A single step calls effectFinish alone.
    if (++effectShowIndex < needComposeIds.size())
    {
        ActionComplete();
        StarAction();
    }
    else
    {
        effectFinish();
    }
}

void PartEquipCompose::StopComposeEffect()
{
    // Stopping does not call effectFinish, so a run that is cut off by SetData or by disabling
    // never reports its end.
    CancelAllCalls();
    for (const char* effect : MergeEffects)
    {
        Find(*Owner(), effect)->SetActive(false);
    }
    Find(*Owner(), EndEffect)->SetActive(false);
}

void PartEquipCompose::Replay(const char* effect) const
{
    // Switching off first makes the effect start again even when it is still active.
    Find(*Owner(), effect)->SetActive(false);
    Find(*Owner(), effect)->SetActive(true);
}
