/*
 * Answers questions about the player's roles, records and items, for the most part by asking the
 * holders of synced data at each call. Of the roles it keeps objects of its own: m_MainRole, made
 * once, and m_heroList, built from BaseInfoUpdate events. A base record may come before the
 * player's id is known, so the list can hold the main role for a while. Look-ups therefore go
 * through getAllHeroList, which takes him out, and treat m_MainRole apart. Who he is follows from
 * GetMainRoleUserIDbyDataHolder.
 */
#include "playerdata/GameData.h"

#include "core/UIEventMgr.h"
#include "playerdata/EmbattlePositionDataHolder.h"
#include "playerdata/EquipDataHolder.h"
#include "playerdata/HeroFettersDataHolder.h"
#include "playerdata/HeroHolders.h"
#include "playerdata/InlayDataHolder.h"
#include "playerdata/ItemBagDataHolder.h"
#include "playerdata/PlayerEvents.h"
#include "playerdata/PlayerHooks.h"
#include "playerdata/PowerInfoHolder.h"
#include "playerdata/UserHolders.h"
#include "playerdata/tagItemData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"

#include <algorithm>

namespace NSGameData
{

namespace
{

using Role = std::shared_ptr<tagRoleData>;

// Gives the first match, or none. Each pointer is dereferenced unchecked, so the range must not
// hold an empty one.
template <class Range, class Matches>
Role FindRole(const Range& roles, const Matches& matches)
{
    const auto found = std::ranges::find_if(roles, [&](const Role& role) { return matches(*role); });
    return found == std::ranges::end(roles) ? nullptr : *found;
}

} // namespace

GameData::GameData()
{
    m_listeners += UIEventMgr::Register(RoleDataUpdateEvent::BaseInfoUpdate, [this](const ScriptValue& argument)
                                        { WhenBaseChanged(argument.As<std::shared_ptr<RoleBaseInfo>>()); });
    m_MainRole = std::make_shared<tagPlayerData>();
}

GameData::~GameData()
{
    // Callers may hold the shared main role longer than this object lives, so his listeners are
    // ended here and not left to his destructor.
    m_MainRole->CancelAllListeners();
}

std::string GameData::GetMainRoleUserIDbyDataHolder()
{
    // The hero list counts only with an id in it. The user record is taken as it is, even with an
    // empty id, so the game data is asked only when there is no user record.
    if (const auto& heroes = UserHerosDataHolder::Instance().get(); heroes && !heroes->userId.empty())
    {
        return heroes->userId;
    }
    if (const auto& user = UserDataHolder::Instance().get())
    {
        return user->userId;
    }
    const auto& game = UserGameDataHolder::Instance().get();
    return game ? game->userId : std::string();
}

bool GameData::IsMainRole(const std::string& role)
{
    // Until a record tells the player's id, that id is empty, and without the first check an empty
    // role would pass for the main role.
    return !role.empty() && role == GetMainRoleUserIDbyDataHolder();
}

// --- roles

void GameData::WhenBaseChanged(const std::shared_ptr<RoleBaseInfo>& base)
{
    if (!base)
    {
        return;
    }
    auto hero = std::make_shared<tagRoleData>(base);
    // This is a copy of the pointer, so the former object outlives its removal from the list
    // below.
    if (const Role before = FindRole(m_heroList, [&](const tagRoleData& role) { return role.UUID() == base->id; }))
    {
        // Position and team aren't part of the base record, so they would be lost with the former
        // object if they weren't carried over.
        hero->SetPosition(before->Position());
        hero->SetTeamId(before->TeamId());
        std::erase(m_heroList, before);
    }
    // With A, B, C in the list, a new record for A leaves B, C, A. Whoever kept the former object
    // of A doesn't see the new one and has to look it up again.
    m_heroList.push_back(std::move(hero));
}

const GameData::RoleList& GameData::getAllHeroList()
{
    // The main role's records look like a hero's, and they may come before the one that tells his id.
    std::erase_if(m_heroList, [](const Role& hero) { return IsMainRole(hero->UUID()); });
    // The caller gets the member itself, not a copy. A loop over it must not set off a base
    // update, which erases and appends here.
    return m_heroList;
}

Role GameData::GetRoleDataByModelId(int32_t modelId)
{
    // GetHeroByModelID knows the main role by his own model, so only -1 needs a case here.
    return modelId == -1 ? m_MainRole : GetHeroByModelID(modelId);
}

Role GameData::GetHeroByModelID(int32_t modelId)
{
    return m_MainRole->ModelID() == modelId
               ? m_MainRole
               : FindRole(getAllHeroList(), [&](const tagRoleData& role) { return role.ModelID() == modelId; });
}

Role GameData::GetHeroByTempId(const std::string& templateId)
{
    // An empty id finds nobody, even if the main role's own template id is empty too.
    if (templateId.empty() || m_MainRole->TemplateId() == templateId)
    {
        return templateId.empty() ? nullptr : m_MainRole;
    }
    return FindRole(getAllHeroList(), [&](const tagRoleData& role) { return role.TemplateId() == templateId; });
}

std::string GameData::ConvertTempToUUID(const std::string& templateId)
{
    const Role role = GetHeroByTempId(templateId);
    return role ? role->UUID() : std::string();
}

Role GameData::GetHeroByUUId(const std::string& role)
{
    return FindRole(getAllHeroList(), [&](const tagRoleData& hero) { return hero.UUID() == role; });
}

Role GameData::GetRoleDataByUUID(const std::string& role)
{
    return IsMainRole(role) ? m_MainRole : GetHeroByUUId(role);
}

int32_t GameData::GetHeroCount(std::optional<int32_t> minimumLevel) const
{
    const auto& owned = UserHerosDataHolder::Instance().get();
    const auto counts = [&](const std::string& role)
    {
        // Without a minimum each listed id counts, even if its base record hasn't come; with one,
        // a role without a record is left out. Of five ids with records for levels 10, 20, 30 and
        // 40, no minimum gives 5 and a minimum of 20 gives 3.
        const auto base = minimumLevel ? GetRoleBaseInfobyDataHolder(role) : nullptr;
        return !minimumLevel || (base && base->level >= *minimumLevel);
    };
    return owned ? static_cast<int32_t>(std::ranges::count_if(owned->heroIds, counts)) : 0;
}

// --- their records

std::shared_ptr<RoleBaseInfo> GameData::GetRoleBaseInfobyDataHolder(const std::string& role) const
{
    return RoleBaseDataHolder::Instance().getById(role);
}

std::shared_ptr<RoleAttrData> GameData::GetAttrDatabyDataHolder(const std::string& role) const
{
    return RoleAttrDataHolder::Instance().getById(role);
}

std::vector<std::shared_ptr<SkillItem>> GameData::GetHeroSkillList(const std::string& role) const
{
    auto skills = SkillItemHolder::Instance().getItemList(role);
    // Sorts a local list, so the holder's order stays as it was. Skills with the same order value
    // keep their sequence.
    std::ranges::stable_sort(skills, {}, [](const auto& skill) { return skill->order; });
    return skills;
}

std::vector<std::shared_ptr<EquipItem>> GameData::GetEquipList(const std::string& role) const
{
    return EquipDataHolder::Instance().GetEquipListByUUID(role);
}

std::shared_ptr<EquipItem> GameData::GetEquipCopyByModelID(const std::string& role, int32_t modelId) const
{
    return EquipDataHolder::Instance().GetEquipCopyByUUIDAndModelID(role, modelId);
}

int32_t GameData::GetEquipNum(const std::string& role) const
{
    return EquipDataHolder::Instance().GetEquipNumByUUID(role);
}

bool GameData::IsHaveEquip(const std::string& role, int32_t modelId) const
{
    return EquipDataHolder::Instance().IsHaveEquip(role, modelId);
}

std::vector<std::shared_ptr<InlayItem>> GameData::GetInlayDataList(const std::string& role) const
{
    return InlayDataHolder::Instance().getInlayItemList(role);
}

std::shared_ptr<HeroItem> GameData::getHeroItem(const std::string& role) const
{
    const auto base = GetRoleBaseInfobyDataHolder(role);
    const auto attributes = GetAttrDatabyDataHolder(role);
    if (!base || !attributes)
    {
        return nullptr;
    }
    // The skills stand here as the holder lists them, not sorted as by GetHeroSkillList. These
    // three lists may be empty; only the two records above are required.
    return std::make_shared<HeroItem>(HeroItem{base, attributes, SkillItemHolder::Instance().getItemList(role),
                                               EquipDataHolder::Instance().getEquipItemList(role),
                                               InlayDataHolder::Instance().getInlayItemList(role)});
}

std::vector<std::shared_ptr<HeroItem>> GameData::getHeroItemList() const
{
    std::vector<std::shared_ptr<HeroItem>> items;
    if (const auto& owned = UserHerosDataHolder::Instance().get())
    {
        for (const std::string& role : owned->heroIds)
        {
            // A role with incomplete records is skipped, so the result can be shorter than heroIds
            // and their indexes needn't match.
            if (auto item = getHeroItem(role))
            {
                items.push_back(std::move(item));
            }
        }
    }
    return items;
}

std::shared_ptr<SynHeroFettersData> GameData::GetHeroFettersData(int32_t heroModelId) const
{
    return HeroFettersDataHolder::Instance().Find(heroModelId);
}

std::shared_ptr<EmbattlePositionInfo> GameData::GetEmbattlePositionInfo(int32_t lineupType,
                                                                        const std::string& key) const
{
    return EmbattlePositionDataHolder::Instance().GetEmbattlePositionInfo(lineupType, key);
}

// --- the player's

std::shared_ptr<UserData> GameData::GetUserDataByDataHolder() const
{
    return UserDataHolder::Instance().get();
}

std::shared_ptr<UserGameData> GameData::GetUserGameDataByDataHolder() const
{
    return UserGameDataHolder::Instance().get();
}

std::shared_ptr<SynPowerInfo> GameData::GetPowerInfo() const
{
    return PowerInfoHolder::Instance().CurPowerInfo();
}

// --- his bag

std::shared_ptr<tagItemData> GameData::GetItemDataByDbId(const std::string& stack) const
{
    return ItemBagDataHolder::Instance().GetItemDataByDbId(stack);
}

GameData::ItemList GameData::GetItemDataList(int32_t modelId) const
{
    return ItemBagDataHolder::Instance().GetItems([&](const tagItemData& item) { return item.modelId == modelId; });
}

GameData::ItemList GameData::GetItemDataSortList(int32_t modelId) const
{
    ItemList items = GetItemDataList(modelId);
    // Stacks of 30, 5 and 12 come out as 5, 12, 30; equal ones stay in the order in which the bag
    // gave them.
    std::ranges::stable_sort(items, {}, [](const auto& item) { return item->count; });
    return items;
}

GameData::ItemList GameData::GetItemDataByType(ItemBag::EItemTypeDef kind) const
{
    return ItemBagDataHolder::Instance().GetItems([&](const tagItemData& item) { return item.type == kind; });
}

GameData::ItemList GameData::GetItemDataByConsumeType(int32_t consumeType) const
{
    return ItemBagDataHolder::Instance().GetItems(
        [&](const tagItemData& item)
        {
            // The type is checked first, so the table is asked for consumables only. An item
            // without a row never matches.
            const auto row = item.type == ItemBag::Consume ? ItemCfgHelper::GetConfig(item.modelId) : nullptr;
            return row && row->consumeType == consumeType;
        });
}

GameData::ItemList GameData::GetItemList() const
{
    return ItemBagDataHolder::Instance().GetItems([](const tagItemData&) { return true; });
}

void GameData::ResetAllItemNewState()
{
    // The list is a copy, but its pointers lead to the held items, so the flag changes in the bag
    // itself.
    for (const auto& item : GetItemList())
    {
        item->NewState = false;
    }
}

int32_t GameData::GetItemCountByModelId(int32_t modelId) const
{
    // For these the hook's answer is the count, and the stacks in the bag aren't looked at.
    if (ItemCfgHelper::isFashionSpecialItem(modelId))
    {
        return PlayerHooks::Instance().ownsFashion(modelId);
    }
    return ItemBagDataHolder::Instance().GetItemCountByModelId(modelId);
}

std::shared_ptr<tagMagicData> GameData::GetMagicByItemID(const std::string& item) const
{
    const auto& carried = m_MainRole->GetMagic();
    if (carried && carried->id == item)
    {
        return carried;
    }
    constexpr int32_t WholeWeapon = 2;
    const auto inBag = GetItemDataByDbId(item);
    const auto row = inBag ? ItemCfgHelper::getMagicCfg(inBag->modelId) : nullptr;
    // An id that isn't in the bag, an item without a weapon row and a row of another magicType all
    // give none.
    return row && row->magicType == WholeWeapon ? tagMagicData::CreateMagicItem(*inBag) : nullptr;
}

} // namespace NSGameData
