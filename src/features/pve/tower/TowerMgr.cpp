/*
 * Keeps the server's tower record and the enemy armies by floor, and carries life and energy from
 * one fight into the next. A record that arrives hands its enemy army on to the map of floors,
 * from which the fight panel later picks its opponent. Before a fight the record's changes are
 * laid over the player's present roles; after it, the hurt values are filtered by side and turned
 * into new changes. The main role goes by his UUID in those changes and heroes by their model id,
 * so both directions must keep to the same ids.
 */
#include "pve/tower/TowerMgr.h"

#include "battle/BattleEvents.h"
#include "battle/rules/HurtValue.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "core/UIEventMgr.h"
#include "hero/RoleCfgHelper.h"
#include "lineup/ArmyInfoHelper.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/TowerService/TowerService.pb.h"
#include "pve/tower/TowerTables.h"
#include "tables/PublicData/PublicDataCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

#include <algorithm>

using TowerService::TagTowerData;
using TowerService::TagTowerHeroChange;

namespace
{

constexpr int32_t MostEnergy = 1000;
constexpr int32_t HeroLevelByDefault = 20;
constexpr int32_t LastMainRoleModel = 199'999;

// The list may be shorter than the floor asked for: with three flags, floor 2 is read, while floor
// 3 and floor -1 give false instead of reaching outside the list.
bool FlagOf(const google::protobuf::RepeatedField<bool>& flags, int32_t floor)
{
    return floor >= 0 && floor < flags.size() && flags[floor];
}

// The upper bounds come from the role as he is now, not from the fight that left him so. The id is
// the UUID, even for a hero whose change was found by his model id.
std::shared_ptr<CurAttrData> StateOf(const tagRoleData& role, int64_t life, int32_t energy)
{
    return std::make_shared<CurAttrData>(CurAttrData{
        .id = role.UUID(), .curLife = life, .curEnergy = energy, .maxLife = role.Life(), .maxEnergy = MostEnergy});
}

std::shared_ptr<CurAttrData> FreshStateOf(const tagRoleData& role)
{
    return StateOf(role, role.Life(), 0);
}

// The pointer leads into the record's own list, so it must not outlive the record. The id has to
// be in the form the list uses: UUID for the main role, model id for heroes.
const TagTowerHeroChange* ChangeOf(const TagTowerData& data, const std::string& id)
{
    const auto found = std::ranges::find(data.herochagemap(), id, &TagTowerHeroChange::userid);
    return found == data.herochagemap().end() ? nullptr : &*found;
}

/// The fallen have no life left.
std::shared_ptr<CurAttrData> StateAfter(const TagTowerHeroChange& change, const tagRoleData& hero)
{
    // The flag outweighs the number: a hero marked dead with 50 life left still gets 0. Negative
    // life or energy is raised to 0.
    const bool isAlive = change.isdead() == TowerService::TOWER_LIVING;
    return StateOf(hero, isAlive ? std::max(change.reducelife(), 0) : 0, std::max(change.reduceenegy(), 0));
}

/// He always comes back.
std::shared_ptr<CurAttrData> MainRoleAfter(const TagTowerHeroChange& change, const tagRoleData& player)
{
    int64_t life = change.reducelife();
    // The dead flag isn't consulted, since getPlayerHeroChange doesn't set it for him; life below
    // 1 is what marks a fall. With 1 life left he goes on with 1, with 0 he gets the table's value
    // for his model, or his lifeReceive when there is no row.
    if (life < 1)
    {
        const auto row = TowerRoleReverHelper::Instance().GetCfg(std::to_string(player.ModelID()));
        life = row ? row->revert : player.Attributes()->totalData.lifeReceive;
    }
    return StateOf(player, life, change.reduceenegy());
}

TagTowerHeroChange ChangeWith(std::string id, const battle::HurtValue& unit)
{
    TagTowerHeroChange change;
    change.set_userid(std::move(id));
    // This is the life the unit still has, not what it lost: StateAfter and MainRoleAfter take the
    // field as current life. The same holds for energy.
    change.set_reducelife(ToInt<int32_t>(unit.Hp));
    change.set_reduceenegy(ToInt<int32_t>(unit.Sp));
    return change;
}

void SetDead(TagTowerHeroChange& change, bool isDead)
{
    change.set_isdead(isDead ? TowerService::TOWER_DEAD : TowerService::TOWER_LIVING);
}

int32_t ModelOf(const battle::HurtValue& unit)
{
    return RoleCfgHelper::GetByTemplateID(unit.roleId)->modelId;
}

} // namespace

TowerMgr::TowerMgr()
{
    // Read once, when the manager is made. Without the row heroes need level 20.
    const auto row = PublicDataCfgHelper::Instance().GetConfig(PublicData::ANGEL_ARRAY_HERO_LEVEL);
    angelArrayHeroLevel = row ? row->value : HeroLevelByDefault;
    cancel += UIEventMgr::Register(BattleEvent::MEMBER_DEAD,
                                   [this](const ScriptValue& unit)
                                   {
                                       const auto dead = unit.As<engine::Ref<Character>>();
                                       if (dead && dead->m_playerCamp == ePlayerCamp::Me &&
                                           dead->m_playerType == ePlayerType::MAINPLAYER)
                                       {
                                           // Kept until ResetMainRoleDieMagicPer clears it or he
                                           // falls again, so it has to be fetched before the
                                           // reset.
                                           mainRoleMagicPer = dead->Force().MagicPercent;
                                       }
                                   });
}

void TowerMgr::SetTowerData(const Data& data)
{
    // An absent record leaves the previous one and its armies in place.
    if (!data)
    {
        return GameUtil::ShowError(Text(TextKey::TowerDataIsWrong));
    }
    if (!data->enemyarmyinfo().empty())
    {
        // Empty text is passed over, so the armies known so far and the selected floor stay as
        // they are.
        addTagEnenmyData(data->enemytowerid(), ArmyInfo::fromJson(data->enemyarmyinfo()));
    }
    m_towerData = data;
}

// Leaves cloudId and the gauge of the fallen main role untouched; the latter has a reset of its
// own.
void TowerMgr::reset()
{
    m_towerData = nullptr;
    currEnemyArmyInfo = nullptr;
    towerPlayerDic.clear();
    selectTowerId = 0;
}

bool TowerMgr::isOpenByTowerId(int32_t floor) const
{
    return m_towerData && FlagOf(m_towerData->toweropenlist(), floor);
}

bool TowerMgr::isBeatByTowerId(int32_t floor) const
{
    return m_towerData && FlagOf(m_towerData->towerbeatlist(), floor);
}

bool TowerMgr::isFirstByTowerId(int32_t floor) const
{
    return m_towerData && FlagOf(m_towerData->towerfirstlist(), floor);
}

bool TowerMgr::isGetAwardByTowerId(int32_t floor) const
{
    return m_towerData && FlagOf(m_towerData->towergetarardlist(), floor);
}

int32_t TowerMgr::getCurrAwardIndex() const
{
    if (!m_towerData)
    {
        return -1;
    }
    const auto& taken = m_towerData->towergetarardlist();
    // The position in the list is the floor itself: taken, taken, not taken gives 2. An empty list
    // gives -1 as well.
    const auto first = std::ranges::find(taken, false);
    return first == taken.end() ? -1 : static_cast<int32_t>(first - taken.begin());
}

// Works on the caller's army itself, as the pointer is shared. It also makes the floor the
// selected one and replaces an army already kept for it.
TowerMgr::Army TowerMgr::addTagEnenmyData(int32_t floor, Army army)
{
    if (army)
    {
        const auto isNobody = [](const std::shared_ptr<ArmyHero>& fighter)
        { return !fighter || !fighter->roleBaseInfo; };
        // The fight panel reads roleBaseInfo of heroes and leader without asking, so whoever lacks
        // it has to go here. A leader without it becomes null, which the panel does check.
        std::erase_if(army->heroList, isNobody); // nor does a fight know them
        army->player = isNobody(army->player) ? nullptr : army->player;
        selectTowerId = floor;
        towerPlayerDic[floor] = army;
    }
    return army;
}

TowerMgr::Army TowerMgr::getTowerPlayerById(int32_t floor) const
{
    const auto found = towerPlayerDic.find(floor);
    return found == towerPlayerDic.end() ? nullptr : found->second;
}

TowerMgr::Army TowerMgr::getEnemyData(int32_t floor)
{
    // An unknown floor clears the current enemy too, so the one from an earlier choice can't
    // linger.
    currEnemyArmyInfo = getTowerPlayerById(floor);
    return currEnemyArmyInfo;
}

TowerMgr::States TowerMgr::getTowerPlayerData() const
{
    States states;
    // Without a record or without changes everybody starts with full life and no energy. The flag
    // also guards the two places below that dereference the record.
    const bool isFresh = !m_towerData || m_towerData->herochagemap().empty();
    const tagRoleData& player = *GameData::MainRole();
    const TagTowerHeroChange* const own = isFresh ? nullptr : ChangeOf(*m_towerData, player.UUID());
    states[player.UUID()] = own ? MainRoleAfter(*own, player) : FreshStateOf(player);
    for (const auto& hero : GameData::Instance().getAllHeroList())
    {
        // The level itself is enough: where 20 is needed, 19 stays out and 20 goes in. The main
        // role isn't held to it.
        if (hero->Level() >= angelArrayHeroLevel)
        {
            // Looked up by model id, yet stored under the UUID, which is how the map is keyed.
            const auto* const left = isFresh ? nullptr : ChangeOf(*m_towerData, std::to_string(hero->ModelID()));
            states[hero->UUID()] = left ? StateAfter(*left, *hero) : FreshStateOf(*hero);
        }
    }
    return states;
}

TowerMgr::Army TowerMgr::getCurrPlayerArmy(const std::vector<std::shared_ptr<tagRoleData>>& roles, const States& states)
{
    std::vector<std::shared_ptr<CurAttrData>> list;
    for (const auto& [role, state] : states)
    {
        // The map's key can be dropped because the state carries the same id. States of heroes
        // outside the lineup are handed over too.
        list.push_back(state);
    }
    return ArmyInfoHelper::BuildArmy(roles, list);
}

TowerMgr::HurtList TowerMgr::updateChange(const HurtList& hurts, ePlayerCamp camp)
{
    HurtList fighters;
    std::ranges::copy_if(hurts, std::back_inserter(fighters),
                         [camp](const battle::HurtValue& unit)
                         {
                             return unit.m_Camp == camp && (unit.m_PlayerType == ePlayerType::MAINPLAYER ||
                                                            unit.m_PlayerType == ePlayerType::HIRE);
                         });
    return fighters;
}

TowerMgr::ChangeList TowerMgr::getPlayerHeroChange(const HurtList& hurts)
{
    ChangeList changes;
    for (const battle::HurtValue& unit : updateChange(hurts, ePlayerCamp::Me))
    {
        if (unit.m_PlayerType == ePlayerType::MAINPLAYER)
        {
            // Put in front wherever he stood among the hurt values. His dead flag stays unset;
            // MainRoleAfter judges by life alone.
            changes.insert(changes.begin(), ChangeWith(GameData::MainRole()->UUID(), unit));
            continue;
        }
        const int32_t model = ModelOf(unit);
        const auto hero = GameData::Instance().GetHeroByModelID(model);
        // A unit that matches none of the player's heroes is reported and left out, and the rest
        // are still gathered.
        if (!hero)
        {
            GameUtil::ShowError("佣兵取了数据s id=" + std::to_string(model));
            continue;
        }
        SetDead(changes.emplace_back(ChangeWith(std::to_string(hero->ModelID()), unit)), unit.isDead);
    }
    return changes;
}

TowerMgr::ChangeList TowerMgr::getEnemyHeroChange(const std::string& enemyId, const HurtList& hurts, ePlayerCamp camp)
{
    ChangeList changes;
    for (const battle::HurtValue& unit : updateChange(hurts, camp))
    {
        if (unit.m_PlayerType == ePlayerType::MAINPLAYER)
        {
            SetDead(*changes.insert(changes.begin(), ChangeWith(enemyId, unit)), unit.isDead);
            continue;
        }
        const int32_t model = ModelOf(unit);
        const std::string id = std::to_string(model);
        // Both checks merely report; the change is added all the same. A model of 199999 is still
        // taken for a main role, 200000 no longer.
        if (model <= LastMainRoleModel)
        {
            GameUtil::ShowError("佣兵取了主角数据 id=" + id);
        }
        if (std::ranges::count(changes, id, &TagTowerHeroChange::userid) > 0)
        {
            GameUtil::ShowError("佣兵添加相同数据 id=" + id);
        }
        SetDead(changes.emplace_back(ChangeWith(id, unit)), unit.isDead);
    }
    return changes;
}
