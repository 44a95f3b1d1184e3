/*
 * Enters battle functions under the names by which scripts call them. DescribeBattle first
 * describes the speed functions, then BattleDataMgr with its armies, items and requests. Calls
 * pass straight to the C++ functions; the lambdas in between settle which parameter list is meant
 * or turn a pair into a list. No state is kept here.
 */
#include "battle/BattleTypes.h"

#include "battle/flow/BattleDataMgr.h"
#include "battle/flow/BattleRateControlLogic.h"
#include "campaign/CopyCfg.h"
#include "playerdata/tagRoleData.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "script/ScriptClass.h"
#include "ui/ViewTypes.h"

namespace
{

/// The answer, then the tip.
template <class T>
auto AsList(std::pair<T, std::string> (*ask)(int32_t))
{
    // Captures the function pointer by value, so the lambda stays usable after AsList has
    // returned.
    return [ask](int32_t subject)
    {
        // The order in the list is what a script indexes by: a pair of true and "x" arrives as a
        // list with true first and "x" second. Swapping them would still compile.
        const auto [answer, tip] = ask(subject);
        return ScriptValue::List{answer, tip};
    };
}

void DescribeSpeeds()
{
    namespace Rate = BattleRateControlLogic;
    // Clean and GetCurrentRate fit as they are, while the functions whose names end in NoOut
    // return a pair and go through AsList. Apply has two entries, one for a call with a rate and
    // one for a call without.
    ScriptClass<>("Quillmere.BattleRateControlLogic")
        .Static("GetCurrentRate", Rate::GetCurrentRate)
        .Static("GetNextRateNoOut", AsList(Rate::GetNextRateNoOut))
        .Static("CurrentRateIsOpenNoOut", AsList(Rate::CurrentRateIsOpenNoOut))
        .Static("IsOpenWithRateNoOut", AsList(Rate::IsOpenWithRateNoOut))
        .Static("Apply", [](int32_t levelType, const std::string& rate) { Rate::Apply(levelType, rate); })
        .Static("Apply", [](int32_t levelType) { Rate::Apply(levelType); })
        .Static("Clean", Rate::Clean);
}

} // namespace

void DescribeBattle()
{
    DescribeSpeeds();

    using Mgr = BattleDataMgr;
    using Army = Mgr::Army;
    using Armies = Mgr::Armies;
    using Texts = Mgr::Texts;
    using Roles = std::vector<std::shared_ptr<tagRoleData>>;
    using Parameters = BattleServer::BattleServerPara;

    // A name that takes several parameter lists has one entry for each, and its lambda spells out
    // the types, since a bare member pointer wouldn't say which list is meant. Methods with a
    // single entry are passed as pointers. Callbacks and the ArmyMagic pointer come in by value
    // and are moved on, which spares a second copy.
    ScriptClass<Mgr>("Quillmere.BattleDataMgr")
        .Instance("Instance", &Mgr::Instance)
        .Method("RequestEnterBattle", [](Mgr& mgr, const CopyCfg& level, GameSceneType scene,
                                         const Parameters& parameters, std::function<void()> onAnswer)
                { mgr.RequestEnterBattle(level, scene, parameters, std::move(onAnswer)); })
        .Method("RequestEnterBattle",
                [](Mgr& mgr, const CopyCfg& level, const Parameters& parameters, Mgr::Answer onAnswer)
                { mgr.RequestEnterBattle(level, parameters, std::move(onAnswer)); })
        .Method("SetBattleData", &Mgr::SetBattleData)
        .Method("SetBattleRoleData",
                [](Mgr& mgr, int32_t team, const Army& army) { mgr.SetBattleRoleData(team, army); })
        .Method("SetBattleRoleData", [](Mgr& mgr, const Army& army) { mgr.SetBattleRoleData(army); })
        .Method("SetBattleRoleData", [](Mgr& mgr, const Armies& armies) { mgr.SetBattleRoleData(armies); })
        .Method("SetBattleRoleData", [](Mgr& mgr, const Texts& armies) { mgr.SetBattleRoleData(armies); })
        .Method("SetBattleRoleData", [](Mgr& mgr, const Roles& roles, std::shared_ptr<ArmyMagic> magic)
                { mgr.SetBattleRoleData(roles, std::move(magic)); })
        .Method("SetBattleEnemyData",
                [](Mgr& mgr, int32_t team, const Army& army) { mgr.SetBattleEnemyData(team, army); })
        .Method("SetBattleEnemyData", [](Mgr& mgr, const Army& army) { mgr.SetBattleEnemyData(army); })
        .Method("SetBattleEnemyData", [](Mgr& mgr, const Armies& armies) { mgr.SetBattleEnemyData(armies); })
        .Method("SetBattleEnemyData", [](Mgr& mgr, const Texts& armies) { mgr.SetBattleEnemyData(armies); })
        .Method("SetBattleMonsterData",
                [](Mgr& mgr, int32_t team, const Army& army) { mgr.SetBattleMonsterData(team, army); })
        .Method("SetBattleMonsterData", [](Mgr& mgr, const Army& army) { mgr.SetBattleMonsterData(army); })
        .Method("SetBattleMonsterData", [](Mgr& mgr, const Armies& armies) { mgr.SetBattleMonsterData(armies); })
        .Method("SetBattleMonsterData", [](Mgr& mgr, const Texts& armies) { mgr.SetBattleMonsterData(armies); })
        .Method("EnterBattle", &Mgr::EnterBattle)
        .Method("SetBattleItem", &Mgr::SetBattleItem)
        .Method("GetBattleItem", &Mgr::GetBattleItem)
        .Method("ClearBattleData", &Mgr::ClearBattleData)
        .Method("SetESpecialItemInfo", &Mgr::SetESpecialItemInfo)
        .Method("GetESpecialItemInfo", &Mgr::GetESpecialItemInfo)
        .Method("ClearESpecialItemInfo", &Mgr::ClearESpecialItemInfo);
}
