#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

class tagPlayerData;
class tagRoleData;
struct EmbattlePositionInfo;
struct EquipItem;
struct HeroItem;
struct InlayItem;
struct RoleAttrData;
struct RoleBaseInfo;
struct SkillItem;
struct SynHeroFettersData;
struct SynPowerInfo;
struct UserData;
struct UserGameData;
struct tagItemData;
struct tagMagicData;

namespace ItemBag
{
enum EItemTypeDef : int;
}

namespace NSGameData
{

/// The way to all that the client holds of the player: the main role, his heroes, and look-ups in the holders of synced
/// data. Holders are shared instances that end with the logout, and this is one of them. What isn't there is none, 0 or
/// empty.
class GameData : public PSingleton<GameData>
{
public:
    GameData();
    ~GameData();

    /// Never none; empty before the login.
    static const std::shared_ptr<tagPlayerData>& MainRole() { return Instance().m_MainRole; }

    /// The account of the platform login, which the login screens know also after the logout.
    static const std::string& AccountId() { return s_accountId; }
    static void UpdateAccountId(const std::string& account) { s_accountId = account; }

    /// The player's user id, which is the main role's id too.
    static std::string GetMainRoleUserIDbyDataHolder();
    static bool IsMainRoleCreated() { return !GetMainRoleUserIDbyDataHolder().empty(); }
    static bool IsMainRole(const std::string& role);

    // --- roles

    using RoleList = std::vector<std::shared_ptr<tagRoleData>>;

    /// Without the main role; whose base record changed last comes last. It may change with each sync record.
    const RoleList& getAllHeroList();
    /// The main role for his own model and for -1.
    std::shared_ptr<tagRoleData> GetRoleDataByModelId(int32_t modelId);
    std::shared_ptr<tagRoleData> GetHeroByModelID(int32_t modelId);
    std::shared_ptr<tagRoleData> GetHeroByTempId(const std::string& templateId);
    std::string ConvertTempToUUID(const std::string& templateId);
    /// A hero, never the main role.
    std::shared_ptr<tagRoleData> GetHeroByUUId(const std::string& role);
    std::shared_ptr<tagRoleData> GetRoleDataByUUID(const std::string& role);

    /// How many roles of at least this level the player has, himself included.
    int32_t GetHeroCount(std::optional<int32_t> minimumLevel = {}) const;

    // --- their records

    std::shared_ptr<RoleBaseInfo> GetRoleBaseInfobyDataHolder(const std::string& role) const;
    std::shared_ptr<RoleAttrData> GetAttrDatabyDataHolder(const std::string& role) const;
    /// In their order.
    std::vector<std::shared_ptr<SkillItem>> GetHeroSkillList(const std::string& role) const;
    /// What he wears, and the gems that he bears, in order of arrival.
    std::vector<std::shared_ptr<EquipItem>> GetEquipList(const std::string& role) const;
    std::shared_ptr<EquipItem> GetEquipCopyByModelID(const std::string& role, int32_t modelId) const;
    int32_t GetEquipNum(const std::string& role) const;
    bool IsHaveEquip(const std::string& role, int32_t modelId) const;
    std::vector<std::shared_ptr<InlayItem>> GetInlayDataList(const std::string& role) const;
    /// All of a role's records; none before those of his base and of his attributes have come.
    std::shared_ptr<HeroItem> getHeroItem(const std::string& role) const;
    std::shared_ptr<HeroItem> getMainRoleHeroItem() const { return getHeroItem(GetMainRoleUserIDbyDataHolder()); }
    /// Of all roles, the main role included.
    std::vector<std::shared_ptr<HeroItem>> getHeroItemList() const;
    std::shared_ptr<SynHeroFettersData> GetHeroFettersData(int32_t heroModelId) const;
    std::shared_ptr<EmbattlePositionInfo> GetEmbattlePositionInfo(int32_t lineupType, const std::string& key) const;

    // --- the player's

    std::shared_ptr<UserData> GetUserDataByDataHolder() const;
    std::shared_ptr<UserGameData> GetUserGameDataByDataHolder() const;
    std::shared_ptr<SynPowerInfo> GetPowerInfo() const;

    // --- his bag

    using ItemList = std::vector<std::shared_ptr<tagItemData>>;

    std::shared_ptr<tagItemData> GetItemDataByDbId(const std::string& stack) const;
    ItemList GetItemDataList(int32_t modelId) const;
    /// The smallest stack first.
    ItemList GetItemDataSortList(int32_t modelId) const;
    ItemList GetItemDataByType(ItemBag::EItemTypeDef kind) const;
    ItemList GetItemDataByConsumeType(int32_t consumeType) const;
    ItemList GetItemList() const;
    void ResetAllItemNewState();
    /// In all stacks; of a fashion 1 when he owns it.
    int32_t GetItemCountByModelId(int32_t modelId) const;
    /// The weapon that the main role carries if it is this one, else one like it from the bag.
    std::shared_ptr<tagMagicData> GetMagicByItemID(const std::string& item) const;

private:
    void WhenBaseChanged(const std::shared_ptr<RoleBaseInfo>& base);

    static inline std::string s_accountId;

    RoleList m_heroList;
    RemovalActions m_listeners;
    std::shared_ptr<tagPlayerData> m_MainRole; // made last: he hears of a change after the list
};

} // namespace NSGameData

using NSGameData::GameData;
