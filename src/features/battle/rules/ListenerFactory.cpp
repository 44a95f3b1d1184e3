/*
 * Builds the listener that belongs to a row of the listener table. Create looks up the row's type
 * in ListenerKinds, calls the maker found there, and lets InitWithCfg take the row and the input
 * before it returns the object. A type without an entry gives nullptr, which
 * ListenerControl::AddListener accepts and ignores.
 */
#include "battle/rules/ListenerFactory.h"

#include "battle/rules/BuffListeners.h"
#include "battle/rules/ConditionTriggerSummon.h"
#include "battle/rules/OperationListeners.h"
#include "engine/base/Log.h"
#include "tables/battle/BattleTables.h"

#include <unordered_map>

namespace
{
using ListenerMaker = std::shared_ptr<BaseListener> (*)();

// Gives each class a plain function of the same signature, so that one table can hold them all as
// pointers. The object still lacks its row and input, which Create supplies.
template <class Kind>
std::shared_ptr<BaseListener> MakeListener()
{
    return std::make_shared<Kind>();
}

// A new type needs its entry here, or Create turns its rows away.
const std::unordered_map<eListenerType, ListenerMaker> ListenerKinds = {
    {eListenerType::X_SKILL_TRIGGER_BUFFERS, MakeListener<SkillTriggerBuffers>},
    {eListenerType::X_SKILL_TRIGGER_MODIF_SKILL, MakeListener<AttackTriggerModifSkill>},
    {eListenerType::X_SECOND_TRIGGER_BUFFERS, MakeListener<IntervalTimeTriggerBuffers>},
    {eListenerType::ATTRI_CHANGE_TRIGGER_BUFFERS, MakeListener<AttriChangeTriggerBuffers>},
    {eListenerType::X_ATTACKED_TRIGGER_BUFFERS, MakeListener<AttackedTriggerOperation>},
    {eListenerType::X_ATTACK_CERTAIN_STATUS_TRIGGER_BUFFERS, MakeListener<AttackCertainStatusTriggerBuffers>},
    {eListenerType::X_ATTACK_CERTAIN_STATUS_TRIGGER_LIMITED_BUFFERS,
     MakeListener<AttackCertainStatusTriggerLimitedBuffers>},
    {eListenerType::ROLE_DEAD_TRIGGER_OPERATION, MakeListener<RoleDeadTriggerOperation>},
    {eListenerType::X_SKILL_TRIGGER_APPEND_ATTRI_OPERATION, MakeListener<SkillTriggerAppendAttriOperation>},
    {eListenerType::START_FIGHT_TRIGGER_BUFFERS, MakeListener<StartFightTriggerBuffers>},
    {eListenerType::COLLECT_SKILL_DATA_TRIGGER_OPERATION, MakeListener<ColletSkillDataTriggerOperation>},
    {eListenerType::COLLECT_ROLE_STATUS_DATA_TRIGGER_OPERATION, MakeListener<ColletRoleStatusDataTriggerOperation>},
    {eListenerType::SKILL_KILL_TARGET_TRIGGER_OPERATION, MakeListener<SkillKillTargetTriggerOperation>},
    {eListenerType::CONDITION_TRIGGER_SUMMON, MakeListener<ConditionTriggerSummon>},
    {eListenerType::IMMEDIATELY_TRIGGER_BUFFERS, MakeListener<ImmediatelyTriggerBuffers>},
    {eListenerType::TEAM_TOTAL_DAMAGE_TRIGGER_BUFFERS, MakeListener<TeamTotalDamageTriggerBuffers>},
};
} // namespace

namespace ListenerFactory
{

std::shared_ptr<BaseListener> Create(std::shared_ptr<const CONFIG_battle::ListenerCfg> cfg,
                                     BaseListener::InputData input)
{
    // The number comes straight from the table; one that matches no enum value is simply not
    // found.
    const auto maker = ListenerKinds.find(static_cast<eListenerType>(cfg->type));
    if (maker == ListenerKinds.end())
    {
        engine::Log::Error("[不包含该类型的技能侦听器类型，类型：{}]", cfg->type);
        return nullptr;
    }
    const std::shared_ptr<BaseListener> listener = maker->second();
    // Both arguments are moved away here, so cfg can't be used below this line.
    listener->InitWithCfg(std::move(cfg), std::move(input));
    return listener;
}

} // namespace ListenerFactory
