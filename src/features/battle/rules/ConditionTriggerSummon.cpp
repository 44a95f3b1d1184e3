/*
 * Waits for skills or deaths that fit the condition of its row and summons units then. HandleData
 * sorts the events: skills go to OnSkill and deaths to OnRoleDead, which may both end in Summon,
 * while interval events age the units already there. Those units are kept in a shared Summons
 * object that handlers of the battle hold too. InitData has to run before the first event, because
 * it creates that object.
 */
#include "battle/rules/ConditionTriggerSummon.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/BattleHooks.h"
#include "battle/actions/BehaviourCommandControl.h"
#include "battle/rules/ListenerArguments.h"
#include "battle/rules/ListenerChecker.h"
#include "battle/rules/ListenerUtil.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"
#include "battle/units/SummonCreator.h"
#include "engine/base/Log.h"

/// The units that the listener has summoned. They go with the round even where the listener has ended with its owner,
/// so the battle's handlers hold them too.
class ConditionTriggerSummon::Summons
{
public:
    // The handlers capture the shared pointer, so they are registered here and not in the
    // constructor, where no shared pointer to the object exists yet.
    static std::shared_ptr<Summons> Create(Battle& battle, float lifeTime)
    {
        const auto summons = std::make_shared<Summons>(battle, lifeTime);
        battle.events.Register(BattleEvent::ROUND_END,
                               [summons](const ScriptValue& hasNextRound)
                               {
                                   if (hasNextRound.As<bool>())
                                   {
                                       summons->Remove();
                                   }
                               });
        // With a negative life time Age returns at once, so units still there at the finish no
        // longer run out of time.
        battle.events.Register(BattleEvent::FINISH, [summons] { summons->m_lifeCycleTime = Endless; });
        return summons;
    }
    Summons(Battle& battle, float lifeTime) : m_battle(battle), m_lifeCycleTime(lifeTime) {}

    void Add(Character& summon)
    {
        BattleHooks::Instance().initUnitUI(summon);
        m_battle.units.AddSummonUnit(summon);
        m_summonList.emplace_back(&summon);
    }

    void Remove()
    {
        // The next units start with a fresh clock.
        m_currentLifeCycleTime = 0;
        // The member is emptied before the loop starts, so a die command that leads back to Add or
        // Remove can't change the list being walked.
        for (const engine::Ref<Character>& summon : std::exchange(m_summonList, {}))
        {
            // A summon that has left the battle's units by another way gets no second die command
            // from here.
            if (summon && m_battle.units.IsContainSummonUnit(*summon))
            {
                m_battle.units.RemoveUnit(*summon);
                BehaviourCommandControl::ExecuteSummonDieCommand(*summon);
            }
        }
    }

    /// All go together, when the time of the first ones is over.
    void Age(float seconds)
    {
        if (m_lifeCycleTime < 0 || m_summonList.empty())
        {
            return;
        }
        // The clock runs only while there are summons, and Add doesn't reset it. With a life time
        // of 10, units added at 0 and at 6 both go at 10.
        m_currentLifeCycleTime += seconds;
        if (m_currentLifeCycleTime >= m_lifeCycleTime)
        {
            Remove();
        }
    }

private:
    static constexpr float Endless = -1;

    Battle& m_battle;
    float m_lifeCycleTime;
    float m_currentLifeCycleTime = 0;
    UnitRefs m_summonList;
};

ConditionTriggerSummon::ConditionTriggerSummon() = default;

ConditionTriggerSummon::~ConditionTriggerSummon() = default;

// The arguments are taken one after the other, so the order of these reads is the order in the
// row. A skill condition has one argument of its own, a status condition two; OUR_ROLE_DEAD goes
// straight on to the summon id.
void ConditionTriggerSummon::InitData(ListenerArguments& arguments)
{
    m_conditionType = arguments.Value<eConditionType>();
    if (m_conditionType == eConditionType::SKILL_BEGAN_OR_HIT)
    {
        m_skillId = arguments.Text();
    }
    else if (m_conditionType == eConditionType::ENEMY_ROLE_DEAD_AND_STATUS)
    {
        m_statusType = arguments.Value<RoleStatusEnum>();
        m_statusParam = arguments.Text();
    }
    m_summonId = arguments.Text();
    constexpr int32_t MostSummons = 20;
    // A row that asks for 50 gets 20; with 0 or less the loop in Summon makes none.
    m_summonCount = std::min(arguments.Int(), MostSummons);
    m_summonMode = arguments.Value<eSummonMode>();
    m_associationType = arguments.Value<eSummonAssociationType>();
    m_summons = Summons::Create(Input().Owner.GetBattle(), arguments.Float());
    // Takes whatever is left, so it has to be the last read.
    m_positionParams = arguments.OtherTexts();
}

void ConditionTriggerSummon::HandleData(const TriggerDataEvent& event)
{
    switch (event.Type)
    {
    case eTriggerDataType::SKILL_BEGAN_RELEASE:
    case eTriggerDataType::SKILL_HIT:
        OnSkill(event);
        break;
    case eTriggerDataType::ROLE_DEAD:
        OnRoleDead(Need(event.unit));
        break;
    case eTriggerDataType::INTERVAL_TIME:
        m_summons->Age(event.value);
        break;
    default:
        break;
    }
}

void ConditionTriggerSummon::OnSkill(const TriggerDataEvent& event)
{
    if (m_conditionType != eConditionType::SKILL_BEGAN_OR_HIT || !ListenerChecker::IsMeant(m_skillId, event.skillId))
    {
        return;
    }
    // The old ones go before the new ones are made; afterwards Remove would take both.
    if (m_summonMode == eSummonMode::SINGLE)
    {
        m_summons->Remove();
    }
    Summon(Need(event.attacker), event.target);
}

void ConditionTriggerSummon::OnRoleDead(Character& dead)
{
    const ePlayerType type = dead.m_playerType;
    // These kinds don't count as deaths, so a summoned unit of such a kind can't set off the next
    // summoning by dying.
    if (type == ePlayerType::SUMMON_NORMAL || type == ePlayerType::SUMMON_ANIMAL || type == ePlayerType::HIRE_ASSIST)
    {
        return;
    }
    Character& owner = Input().Owner;
    // The removal comes before the check below. If the owner itself dies under OUR_ROLE_DEAD, its
    // old units go and the new ones stay.
    if (m_associationType == eSummonAssociationType::ASSOCIATION_GRANTOR && &dead == &owner)
    {
        m_summons->Remove();
    }
    const bool isOurs = dead.m_playerCamp == owner.m_playerCamp;
    if ((m_conditionType == eConditionType::OUR_ROLE_DEAD && isOurs) ||
        (m_conditionType == eConditionType::ENEMY_ROLE_DEAD_AND_STATUS && !isOurs &&
         ListenerUtil::GetStatusCount(&dead, m_statusType, m_statusParam) > 0))
    {
        Summon(owner, &dead);
    }
}

void ConditionTriggerSummon::Summon(Character& attacker, Character* target)
{
    if (m_summonId.empty())
    {
        engine::Log::Error("[召唤错误，召唤ID为空，请检查配置表！BufferID = {}]", m_summonId);
        return;
    }
    // The count holds for each unit that the row means: 2 units and a count of 3 make 6 summons,
    // less those that the creator doesn't deliver.
    ListenerUtil::ListenerTrigger(attacker, target, Cfg(),
                                  [&](Character& unit)
                                  {
                                      for (int32_t i = 0; i < m_summonCount; ++i)
                                      {
                                          if (Character* summon = SummonCreator::Create(
                                                  attacker, unit, m_summonId, Input().Level, m_positionParams))
                                          {
                                              m_summons->Add(*summon);
                                          }
                                      }
                                  });
}
