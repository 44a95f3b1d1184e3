#pragma once

#include "core/PSingleton.h"
#include "tables/items/ItemCfg.h"
#include "util/BeanOperationUtil.h"
#include "util/GameTypes.h"
#include "util/ViewID.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

class tagRoleData;
struct EquipIconData;
struct EquipItem;
namespace engine
{
class SceneObject;
}

/// What many screens ask about the player's roles.
class RoleMgr : public PSingleton<RoleMgr>
{
public:
    using Roles = std::vector<std::shared_ptr<tagRoleData>>;

    static constexpr int32_t MAX_STAR = 7;

    // --- the roles in the order of the roster

    /// Below 0 when a comes first: the main role, then the stronger one.
    static int32_t CompareHas(const tagRoleData& a, const tagRoleData& b);
    /// Without the main role.
    static Roles ActivateHeroList();
    /// The main role first.
    static Roles AllActivateRoleDataList();
    /// Their template ids.
    static std::vector<std::string> ActivateRoleCfgIds();

    // --- equipment

    /// The six places of a hero, also of one whom the player lacks; none for an unknown template id.
    static std::vector<std::shared_ptr<EquipIconData>> GetEquipIconDataList(const std::string& templateId);
    static std::string GetRoleQualityId(const std::string& templateId);
    /// Template ids of those who could put it on now.
    static std::vector<std::string> GetRoleIdsByCanWearId(int32_t equipId);
    /// The same for what a piece becomes in the end.
    static std::vector<std::string> GetRoleIdsByCanComposeId(int32_t pieceId);
    static int32_t GetPieceEquip(int32_t pieceId);
    /// The attach materials that come back for equipment that is given up, by item.
    static std::map<int32_t, int32_t> backAdvanceMate(const std::vector<std::shared_ptr<EquipItem>>& equips);

    // --- the red mark on the way to the heroes

    /// Notes whether any role has a place that can be filled now.
    void CheckCanWear();
    /// The same, unless a script keeps the mark itself.
    void updateShowRed();
    /// After a change of an item's count, whether he gained it or not.
    void UpdateRedTip(bool isGained, int32_t itemId);
    /// After a change of a soul stone's count: whether its hero can be summoned.
    void CalcSummomList(int32_t soulStoneId);
    bool isShowRed() const { return bWear || !summonList.empty(); }
    bool isCurrRedShow = false;

    // --- heroes whom the player knows, by model id

    /// Begins anew with those whom he has.
    void UpdateModeIdList();
    /// False the first time that a hero is asked for, who is new then.
    bool isHaveHero(int32_t modelId);
    const std::vector<int32_t>& UpdateBeforModeIdList();
    void AddBeforeId(const std::string& modelId);

    // --- the main role's model, as he looks now

    /// With his weapon, and with his pet where the view wants it.
    static engine::SceneObject* PlayerModel(engine::SceneObject* parent, ViewID view);
    /// One of his own for the city, without either. None when there is nothing to make him of.
    static engine::SceneObject* PlayerModelNotPool(engine::SceneObject* parent);

    // --- small look-ups

    /// 0 for a hero whom the player lacks.
    static int32_t getHeroLevelByModerId(const std::string& modelId);
    /// The mark of a career in a corner; it shows the main role's stars.
    static std::string GetJobSpriteName(eCareerType career);
    static int64_t GetReward(eSpecialItemId currency);
    /// By how much the attributes of one record lie above those of another, for those that players know by a name.
    template <Record T>
    static AttributeSums GetDiffernetial(const T& source, const T& source1)
    {
        const auto difference = BeanOperationUtil::MinusAllFiledValue(source, source1);
        return NamedAmounts(RecordTypeOf<T>(), difference.get());
    }

private:
    static AttributeSums NamedAmounts(const RecordType& type, const void* record);

    bool bWear = false;
    std::vector<int32_t> summonList; // heroes who wait to be summoned
    std::vector<int32_t> beforModeIdList;
    std::vector<int32_t> modeIdListCache;
};
