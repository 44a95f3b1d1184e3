/*
 * Deals the battle's items to its monsters, keeps what each unit carries by UUID, and turns that
 * into flying boxes. Dealing has two stages: a first share goes by weight, the rest to monsters
 * drawn at random. AddDropItems must have stored a unit's items before its death asks for them.
 * Boxes then live in one list that OnUpdate moves and clears, while reductions go straight to the
 * result data without a box.
 */
#include "battle/hud/DropBoxMgr.h"

#include "battle/Battle.h"
#include "battle/flow/ResultDataControl.h"
#include "battle/hud/DropBox.h"
#include "battle/hud/UIBattleMgr.h"
#include "battle/units/BattleMonsterControl.h"
#include "battle/units/Character.h"
#include "battle/units/MonsterTables.h"
#include "battle/units/UnitInfo.h"
#include "core/GameDebug.h"
#include "core/Pools.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>

namespace
{

const std::vector<TagItemInfo>& Loot()
{
    return Battle::Current().info.m_ItemList;
}

void Give(BattleMonsterData& monster, int32_t item)
{
    // The index may lie past the end: a share of 1.5 with 4 items makes 6 boxes, and the last two
    // give nothing. Entries with the same itemID are added up and count as one kind.
    if (item < static_cast<int32_t>(Loot().size()))
    {
        monster.dropItemList[Loot()[item].itemID] += Loot()[item].itemNum;
    }
}

void Show(const IResultData::Change& change)
{
    UIBattleMgr::Instance().ReduceDropCount(change.totalCount, change.realCount);
}

} // namespace

// --- who carries what

void DropBoxMgr::RandDropItem(Waves& waves)
{
    // DealByWeight reads the first monster of the first wave, so that one must exist.
    if (waves.empty() || waves.front().empty())
    {
        return;
    }
    // The returned number is also the index of the first item still to deal. With 5 items and a
    // share of 0.5, ceil(2.5) gives 3: items 0 to 2 go by weight, 3 and 4 at random to any
    // monster, even one without weight.
    for (int32_t item = DealByWeight(waves); item < static_cast<int32_t>(Loot().size()); ++item)
    {
        auto& wave = waves[m_random.Range(0, static_cast<int32_t>(waves.size()))];
        if (!wave.empty())
        {
            Give(wave[m_random.Range(0, static_cast<int32_t>(wave.size()))], item);
        }
    }
}

int32_t DropBoxMgr::DealByWeight(Waves& waves)
{
    // The first monster's share holds for the whole battle.
    const float share = waves.front().front().monster->proportion;
    const auto boxes = static_cast<int32_t>(std::ceil(share * static_cast<float>(Loot().size())));
    std::vector<BattleMonsterData*> carriers;
    int32_t sum = 0;
    int32_t largest = 0;
    for (auto& wave : waves)
    {
        for (BattleMonsterData& monster : wave)
        {
            if (monster.monster->weight > 0)
            {
                carriers.push_back(&monster);
                sum += monster.monster->weight;
                largest = std::max(largest, monster.monster->weight);
            }
        }
    }
    if (boxes <= 0)
    {
        return 0;
    }
    if (carriers.empty())
    {
        GameDebug::LogWarning(fmt::format("copyId:{},iproportion >0,but weight=0,why?", Battle::Current().info.CopyID));
        // The caller starts after these items, so they are left out of the random deal as well.
        return boxes;
    }
    int32_t next = 0;
    for (BattleMonsterData* const monster : carriers)
    {
        // Whole division rounds down, so the parts never add up to more than boxes. With 7 boxes
        // and weights 2, 2 and 1 it gives 2, 2 and 1, which leaves 2 for the heaviest.
        for (int32_t part = boxes * monster->monster->weight / sum; part > 0; --part)
        {
            Give(*monster, next++);
        }
    }
    std::erase_if(carriers, [&](const BattleMonsterData* monster) { return monster->monster->weight < largest; });
    const int32_t rest = boxes - next;
    const auto heaviest = static_cast<int32_t>(carriers.size());
    BattleMonsterData* const lucky = carriers[m_random.Range(0, heaviest)];
    // If the rest is enough for each of the heaviest, it goes round among them: 2 left over and 2
    // heaviest get one each. If it is smaller, one monster drawn by chance takes all of it.
    for (int32_t i = 0; i < rest; ++i)
    {
        Give(rest >= heaviest ? *carriers[i % heaviest] : *lucky, next++);
    }
    return boxes;
}

void DropBoxMgr::AddDropItems(const std::string& uuid, const std::map<int32_t, int32_t>& items)
{
    // A second call for the same UUID replaces the first list.
    _dropItemDic[uuid] = items;
}

int32_t DropBoxMgr::GetDropItemsCount(const std::string& uuid) const
{
    const auto found = _dropItemDic.find(uuid);
    return found != _dropItemDic.end() ? static_cast<int32_t>(found->second.size()) : 0;
}

// --- the boxes

void DropBoxMgr::AddDrop(Character& unit)
{
    constexpr float SecondsOfEffect = 3;
    const int32_t count = GetDropItemsCount(unit.UUID);
    const engine::SceneObject* const bone =
        unit.m_UnitInfo ? unit.m_UnitInfo->FindBoneByName(UnitInfo::HitName) : nullptr;
    if (auto* const effect = Pools::CreateFromBattlePool("Assets/Prefab/Effect/Common/fx_Boss_die.prefab"))
    {
        effect->SetPosition(bone ? bone->Position() : unit.Position());
        effect->DestroyAfter(SecondsOfEffect);
    }
    for (int32_t i = 0; i < count; ++i)
    {
        // One box for each kind, with the default DropInfo: neither the item nor its amount
        // travels with the box. The count serves to widen the scatter.
        Throw(unit, {}, count);
    }
    // A second call for the same unit plays the effect again but throws no boxes.
    _dropItemDic.erase(unit.UUID);
}

void DropBoxMgr::AddDrop(Character& unit, const std::string& drop)
{
    std::vector<int32_t> numbers;
    for (const std::string& number : StringUtils::Split(drop, '|'))
    {
        numbers.push_back(ParseInt(number));
    }
    // Missing numbers become 0, so a text without a box count throws nothing. "1|2|801001|1"
    // throws 2 boxes of type 1, each with one of item 801001.
    numbers.resize(4);
    constexpr int32_t MostBoxes = 100;
    const int32_t boxes = std::min(numbers[1], MostBoxes);
    for (int32_t i = 0; i < boxes; ++i)
    {
        Throw(unit, {numbers[0], numbers[2], numbers[3]}, boxes);
    }
}

void DropBoxMgr::AddDrop(Character& unit, int32_t type, int32_t id, int32_t count, int32_t dropCount)
{
    // Throws a single box; dropCount just tells how many fall together, for the scatter.
    Throw(unit, {type, id, count}, dropCount);
}

void DropBoxMgr::Throw(Character& unit, const DropInfo& info, int32_t dropCount)
{
    // make_shared is required, as the box asks for a weak pointer to itself. A box that cannot be
    // shown may already be expired here.
    m_DropBoxList.push_back(std::make_shared<DropBox>(unit, info, dropCount, m_random));
}

void DropBoxMgr::ReduceDrop(int32_t, int32_t id, int32_t count)
{
    if (IResultData* const result = Battle::Current().resultData.GetMode())
    {
        Show(result->AddDropItemData(id, -count));
    }
}

void DropBoxMgr::ReduceDropShare(int32_t, int32_t id, float share)
{
    if (IResultData* const result = Battle::Current().resultData.GetMode())
    {
        Show(result->AddDropItemData(id, -share));
    }
}

void DropBoxMgr::OnUpdate()
{
    // Done before the updates, so a box that expires during them stays in the list until the next
    // frame. Erasing the last pointer runs its destructor, which clears up what is still on the
    // screen.
    std::erase_if(m_DropBoxList, [](const auto& box) { return box->IsExpired(); });
    for (const auto& box : m_DropBoxList)
    {
        box->OnUpdate();
    }
}

void DropBoxMgr::DestroyAllBox()
{
    for (const auto& box : m_DropBoxList)
    {
        // The list is left as it is; the boxes are now expired and go at the next OnUpdate. Until
        // then ResultAllDropItem can still count them.
        box->ForceDestroy();
    }
}

void DropBoxMgr::ResultAllDropItem()
{
    for (const auto& box : m_DropBoxList)
    {
        box->ResultDropItem();
    }
}
