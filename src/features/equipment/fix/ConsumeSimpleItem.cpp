/*
 * Runs the small slots in which a piece is fed or a cost is shown. A feeding slot starts with
 * InitView, opens a list on a tap, and takes the chosen item through UpdateView, which records
 * item, count and experience in its shared data. A cost slot goes through InitViewForAwaken and
 * leaves that data alone. FixEquipCosts keeps a row of cost slots and fills them from a text of
 * item and count pairs.
 */
#include "equipment/fix/ConsumeSimpleItem.h"

#include "campaign/CopySweepLogic.h"
#include "engine/base/Log.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "equipment/fix/FixConsumeListView.h"
#include "equipment/fix/FixEquipItem.h"
#include "items/screens/ItemGainLogic.h"
#include "playerdata/GameData.h"
#include "tables/CellParsers.h"
#include "tables/PublicData/PublicDataCfgHelper.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/GameUtil.h"
#include "ui/SpriteUtil.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "util/Numbers.h"

#include <fmt/format.h>

COMPONENT_TYPE(ConsumeSimpleItem) {}

using engine::SceneObject;
using UIUtility::Find;

namespace
{

void ShowSourcesOf(int32_t item)
{
    CopySweepItemInfo::Clear();
    ItemGainLogic::Show(item, 0);
}

} // namespace

ConsumeSimpleItem* ConsumeSimpleItem::Create(SceneObject* parent)
{
    // The slot borrows the prefab of an equipment piece, which is why Show has to switch some of
    // its parts off.
    SceneObject* const slot = UIPoolManager::Instance().GetUITemplate(FixEquipItem::PAHT, ViewID::UIFixEquip);
    return UIUtility::AddPartToTarget<ConsumeSimpleItem>(parent, slot);
}

void ConsumeSimpleItem::Show(bool isFilled) const
{
    for (const char* part : {"xuanzhong", "Table", "Label"}) // only a piece of equipment has them
    {
        Find(*Owner(), part)->SetActive(false);
    }
    Find(*Owner(), "add")->SetActive(!isFilled);
    for (const char* part : {"icon", "Sprite", "number"})
    {
        Find(*Owner(), part)->SetActive(isFilled);
    }
}

void ConsumeSimpleItem::ShowPicture(const std::string& icon, int32_t quality) const
{
    GameUtil::LoadHeadIcon(Find<engine::Picture>(*Owner(), "icon"), icon);
    Find<engine::Sprite>(*Owner(), "Sprite")->SetSpriteName(SpriteUtil::GetGoodsQuality(quality));
}

// --- to be filled

void ConsumeSimpleItem::InitView(int32_t index, int32_t consumeType)
{
    // The record behind m_ItemData is overwritten in place, not replaced, so whoever shares the
    // pointer sees the slot become empty.
    m_Index = index;
    *m_ItemData = {.ConsumeType = consumeType};
    UIUtility::SetClick(*Owner(), "", [this] { OnFeedClick(); });
    Show(false);
}

void ConsumeSimpleItem::OnFeedClick()
{
    const int32_t type = m_ItemData->ConsumeType;
    // The bag decides what a tap does: with something of this type in it the list opens, otherwise
    // the player sees where to get the item that the public table names for the type.
    if (!GameData::Instance().GetItemDataByConsumeType(type).empty())
    {
        // The choice comes after this method has returned, so the slot is held by a Ref and tested
        // before use. One tap in the list puts in a single item.
        FixConsumeListView::Show(type,
                                 [slot = engine::Ref(this)](int32_t item)
                                 {
                                     if (slot)
                                     {
                                         slot->UpdateView(item, 1);
                                     }
                                 });
    }
    else if (const auto row = PublicDataCfgHelper::Instance().GetConfig(type))
    {
        ShowSourcesOf(row->value);
    }
}

void ConsumeSimpleItem::UpdateView(int32_t modelId, int32_t count)
{
    // A count below 1 or an item without a consume row leaves the slot's data and looks untouched.
    const auto row = count > 0 ? ItemCfgHelper::getConsumeCfg(modelId) : nullptr;
    if (!row)
    {
        return;
    }
    m_ItemData->ItemId = modelId;
    m_ItemData->Count = count;
    // Widened before multiplying, because the product can pass the 32-bit range: 100000 items
    // worth 50000 each give 5000000000.
    m_ItemData->Exp = int64_t{count} * row->value;
    Show(true);
    ShowPicture(row->icon, row->quality);
    Find<engine::Label>(*Owner(), "number")->SetText(std::to_string(count));
}

// --- a cost

void ConsumeSimpleItem::InitViewForAwaken(int32_t modelId, int32_t needed)
{
    // The id is captured by value because a cost slot doesn't store it in m_ItemData.
    UIUtility::SetClick(*Owner(), "", [modelId] { ShowSourcesOf(modelId); });
    Show(true);
    if (const auto row = ItemCfgHelper::GetConfig(modelId))
    {
        ShowPicture(row->icon, row->quality);
    }
    const int32_t owned = GameData::Instance().GetItemCountByModelId(modelId);
    // Owned comes first, so 3 in the bag against 10 needed reads 3/10.
    Find<engine::Label>(*Owner(), "number")->SetText(fmt::format("{}/{}", owned, needed));
}

void FixEquipCosts::Update(engine::Grid& grid, const std::string& items)
{
    const std::vector<std::string_view> entries = SplitCell(items, ';');
    // Goes through all places up to the limit, not just the entries: with two places and one
    // entry, the second slot is hidden if an earlier call made it. Entries beyond the limit aren't
    // shown.
    for (size_t i = 0; i < m_most; ++i)
    {
        if (i >= entries.size())
        {
            if (i < m_slots.size())
            {
                m_slots[i]->Owner()->SetActive(false);
            }
            continue;
        }
        const std::vector<std::string_view> parts = SplitCell(entries[i], ':');
        if (parts.size() != 2)
        {
            engine::Log::Error("No item and count in the costs of a fix-equip: {}", items);
            return;
        }
        // Slots are made one at a time in order, so i is never past the end of m_slots, and later
        // calls reuse them.
        if (i == m_slots.size())
        {
            m_slots.emplace_back(ConsumeSimpleItem::Create(grid.Owner()));
            if (!m_slotName.empty())
            {
                // Set only when the slot is made; it keeps this name when a later update gives it
                // another item.
                m_slots[i]->Owner()->SetName(m_slotName + std::string(parts[0]));
            }
        }
        m_slots[i]->Owner()->SetActive(true);
        m_slots[i]->InitViewForAwaken(ParseInt(parts[0]), ParseInt(parts[1]));
    }
    grid.LayOutNow();
}
