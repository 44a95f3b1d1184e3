/*
 * The single access point for the data a battle starts with. Callers reach one shared object
 * through Instance(). Setters, requests and clearing calls have empty bodies, so they keep nothing
 * and call no callback. The two getters give references to constant empty objects.
 */
#include "battle/flow/BattleDataMgr.h"

BattleDataMgr& BattleDataMgr::Instance()
{
    // Built on the first call and kept until the program ends; since C++11 this is done once even
    // when threads call together.
    static BattleDataMgr none;
    return none;
}

void BattleDataMgr::RequestEnterBattle(const CopyCfg&, GameSceneType, const BattleServer::BattleServerPara&,
                                       std::function<void()>)
{
}

void BattleDataMgr::RequestEnterBattle(const CopyCfg&, const BattleServer::BattleServerPara&, Answer) {}

void BattleDataMgr::SetBattleData(const CopyCfg&, int32_t) {}

void BattleDataMgr::SetBattleRoleData(int32_t, const Army&) {}

void BattleDataMgr::SetBattleRoleData(const Armies&) {}

void BattleDataMgr::SetBattleRoleData(const Texts&) {}

void BattleDataMgr::SetBattleRoleData(const std::vector<std::shared_ptr<tagRoleData>>&, std::shared_ptr<ArmyMagic>) {}

void BattleDataMgr::SetBattleEnemyData(int32_t, const Army&) {}

void BattleDataMgr::SetBattleEnemyData(const Army&) {}

void BattleDataMgr::SetBattleEnemyData(const Armies&) {}

void BattleDataMgr::SetBattleEnemyData(const Texts&) {}

void BattleDataMgr::SetBattleMonsterData(int32_t, const Army&) {}

void BattleDataMgr::SetBattleMonsterData(const Army&) {}

void BattleDataMgr::SetBattleMonsterData(const Armies&) {}

void BattleDataMgr::SetBattleMonsterData(const Texts&) {}

void BattleDataMgr::EnterBattle(int32_t, GameSceneType) {}

void BattleDataMgr::SetBattleItem(const std::vector<std::string>&) {}

const std::vector<TagItemInfo>& BattleDataMgr::GetBattleItem() const
{
    // Static because a reference is returned: a local list would be gone when the caller reads it.
    // Callers share this one list and cannot change it.
    static const std::vector<TagItemInfo> none;
    return none;
}

void BattleDataMgr::ClearBattleData() {}

void BattleDataMgr::SetESpecialItemInfo(const std::string&) {}

const ESpecialItemInfo& BattleDataMgr::GetESpecialItemInfo() const
{
    // Static for the same lifetime reason. A const object without an initializer compiles only
    // where the type itself gives its members their defaults.
    static const ESpecialItemInfo none;
    return none;
}

void BattleDataMgr::ClearESpecialItemInfo() {}

void BattleDataMgr::SetPeakArenaBattleViewData(const std::shared_ptr<IPeakBattleTopBarInfo>&) {}

void BattleDataMgr::SetTeamBattleBattleViewData(const std::shared_ptr<TeamBattleBattleViewData>&) {}
