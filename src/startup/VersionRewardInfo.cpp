/*
 * Reads rewards from text and shows them as cells of a grid. Parse makes the list; RewardGrid
 * copies one hidden cell for each reward and lets a RewardItem on the copy fill in picture and
 * label. Bind must come before SetRewardItem, which needs grid and cell.
 */
#include "startup/VersionRewardInfo.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "ui/GameUtil.h"
#include "ui/UIUtility.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <utility>

std::vector<VersionRewardInfo> VersionRewardInfo::Parse(const std::string& text)
{
    std::vector<VersionRewardInfo> rewards;
    for (const std::string& entry : StringUtils::Split(text, ';'))
    {
        const std::vector<std::string> fields = StringUtils::Split(entry, ',');
        // In "7,3,a,b;8,1" the first entry gives a reward, the second has two fields and is
        // skipped. Fields after the fourth are ignored.
        if (fields.size() >= 4)
        {
            rewards.push_back({ParseInt(fields[0]), ParseInt(fields[1]), fields[2], fields[3]});
        }
    }
    return rewards;
}

COMPONENT_TYPE(RewardItem) {}

void RewardItem::OnWake()
{
    lblItemText = UIUtility::Find<engine::Label>(*Owner(), "Label");
    item_Icon = UIUtility::Find<engine::Picture>(*Owner(), "Texture");
}

void RewardItem::setItemIcon(const VersionRewardInfo& reward)
{
    constexpr float IconSize = 80;

    GameUtil::LoadHeadIcon(item_Icon.Get(), reward.icon);
    GameUtil::MakeTexture2PrefectScale(IconSize, item_Icon.Get());
    lblItemText->SetText(reward.itemName + "x" + std::to_string(reward.itemCount));
}

void RewardGrid::Bind(engine::SceneObject* grid, engine::SceneObject* cell)
{
    m_grid = grid;
    m_cell = cell;
    cell->SetActive(false);
}

void RewardGrid::SetRewardItem(const std::vector<VersionRewardInfo>& rewards)
{
    Clear();
    for (const VersionRewardInfo& reward : rewards)
    {
        engine::SceneObject* item = UIUtility::AddChildToTarget(m_grid.Get(), engine::SceneObject::Copy(*m_cell.Get()));
        // The pattern cell was hidden by Bind, so its copy has to be switched on.
        item->SetActive(true);
        item->Add<RewardItem>()->setItemIcon(reward);
        m_items.emplace_back(item);
    }
    if (auto* grid = m_grid->Get<engine::Grid>())
    {
        grid->MarkForLayout();
    }
}

void RewardGrid::Clear()
{
    // exchange empties m_items before anything is destroyed; an item that is already gone is
    // passed over.
    for (const engine::Ref<engine::SceneObject>& item : std::exchange(m_items, {}))
    {
        if (item)
        {
            item->SetActive(false); // a layout in this frame leaves no room for it
            item->Destroy();
        }
    }
}
