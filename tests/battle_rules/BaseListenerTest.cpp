/*
 * Checks how listeners are made from table rows, which events reach them, whom their rows aim at
 * and how they end. A row is parsed into a listener, the unit's listenerControl owns it, and the
 * Send functions deliver events to the units concerned. A row that fails makes its own listener
 * invalid and logs an error, and a later Update drops it. Listen hands out weak pointers, so a
 * test can see both stages: invalid first, then expired.
 */
#include "battle/rules/ListenerTargetSelector.h"
#include "battle/rules/ListenerUtil.h"
#include "battle/rules/PassiveSkills.h"
#include "battle/units/PlayerMgr.h"
#include "battle_rules/ListenerTest.h"

#include <functional>

class BaseListenerTest : public ListenerTest
{
protected:
    /// Hands on every event that its unit hears of.
    class Ear : public BaseListener
    {
    public:
        std::function<void(Character& owner, const TriggerDataEvent&)> heard;

    private:
        void HandleData(const TriggerDataEvent& event) override { heard(Input().Owner, event); }
    };
    // Subscribes to every trigger type by joining all names of the enum with "|", the form that a
    // table row uses. `heard` is set before the listener is added, since an event that met an
    // empty function would throw.
    void Overhear(Character& unit, std::function<void(Character& owner, const TriggerDataEvent&)> heard)
    {
        std::string all;
        for (const std::string& name : EnumNamesOf<eTriggerDataType>().Names())
        {
            all += name + "|";
        }
        const auto ear = std::make_shared<Ear>();
        ear->InitWithCfg(std::make_shared<CONFIG_battle::ListenerCfg>(CONFIG_battle::ListenerCfg{.triggerType = all}),
                         {unit, "", 1});
        ear->heard = std::move(heard);
        unit.listenerControl->AddListener(ear);
    }
    // Takes the errors out of the log, so each check sees only those since the one before.
    std::vector<std::string> Errors() { return log.Take(engine::LogKind::Error); }
};

TEST_F(BaseListenerTest, ARowThatDoesNotWorkSwitchesOffItsListenerAlone)
{
    hero.listenerControl->AddListener(ListenerFactory::Create(
        std::make_shared<CONFIG_battle::ListenerCfg>(CONFIG_battle::ListenerCfg{.type = 16}), {hero, "", 1}));
    EXPECT_EQ(Errors(), std::vector<std::string>{"[不包含该类型的技能侦听器类型，类型：16]"});

    // These fail while the listener is being made: too few arguments, or text where a number
    // belongs. It is invalid from the start, and the next Update releases it even with no time
    // passed.
    const std::vector<std::pair<std::string, std::string>> malformed{{"", "an argument is missing"},
                                                                     {"1", "an argument is missing"},
                                                                     {"one|2|1002", "argument \"one\""},
                                                                     {"1|2|buff", "argument \"buff\""}};
    for (const auto& [arguments, failure] : malformed)
    {
        const auto listener = Listen(eListenerType::X_SKILL_TRIGGER_BUFFERS, "SKILL_HIT", arguments);
        EXPECT_TRUE(listener.lock()->IsInvalid()) << arguments;
        EXPECT_EQ(Errors(), std::vector{"[侦听器初始化数据错误，请检查配置！配置表ID：test]\n错误信息：" + failure});
        hero.listenerControl->Update(0);
        EXPECT_TRUE(listener.expired());
    }

    // This row passes the parsing, and its lack shows only when the first hit is handled. It is
    // added before `sound`, which has the same arguments and must still give its one stack from
    // the same event.
    const auto broken = Listen({.id = "broken", .triggerType = "SKILL_HIT", .arguments = "1|201|1002"});
    const auto sound = Listen(eListenerType::X_SKILL_TRIGGER_BUFFERS, "SKILL_HIT", "1|201|1002");
    EXPECT_FALSE(broken.lock()->IsInvalid());
    TriggerDataControl::SendSkillHitEvent(hero, monster, attack);
    EXPECT_TRUE(broken.lock()->IsInvalid()) << "it doesn't say how many units it means";
    EXPECT_EQ(Errors(), std::vector<std::string>{"[侦听器派发数据错误，请检查配置！配置表ID：broken]\n"
                                                 "错误信息：an argument is missing"});
    EXPECT_EQ(HeroStacks(), 1);

    // Besides names, a number is accepted: 5 stands for ATTACKED. The empty entry and the misspelt
    // one are left out while the rest stays usable, and a single error quotes the whole string.
    EXPECT_EQ(ListenerUtil::StringParseToEnumList("SKILL_HIT||5|ATACKED|HP_CHANGE"),
              (std::vector{eTriggerDataType::SKILL_HIT, eTriggerDataType::ATTACKED, eTriggerDataType::HP_CHANGE}));
    EXPECT_EQ(Errors(),
              std::vector<std::string>{"[解析ListenerCfg中的触发类型错误，错误值：SKILL_HIT||5|ATACKED|HP_CHANGE]"});
}

TEST_F(BaseListenerTest, AListenerForAWhileEndsOnceItsTimeHasPassed)
{
    const auto listener =
        Listen({.type = 14, .lifeCycle = 1, .lifeCycleTime = 3, .selectTargetParam = "0", .arguments = "1002"});
    // The time has to be exceeded, not just reached: after three updates of 1 s the listener still
    // works at exactly 3 s, the fourth makes it invalid and the fifth removes it.
    for (int i = 0; i < 3; ++i)
    {
        hero.listenerControl->Update(1);
        EXPECT_FALSE(listener.lock()->IsInvalid());
    }
    hero.listenerControl->Update(1);
    EXPECT_TRUE(listener.lock()->IsInvalid());
    hero.listenerControl->Update(1);
    EXPECT_TRUE(listener.expired());
}

TEST_F(BaseListenerTest, EventsReachThoseWhomTheyConcern)
{
    Character& summon = AddUnit(ePlayerCamp::Me, ePlayerType::SUMMON_NORMAL);
    Character& second = AddHero();
    std::string heard;
    const std::vector<std::pair<Character*, char>> names{{&hero, 'h'}, {&second, '2'}, {&monster, 'm'}, {&summon, 's'}};
    for (const auto& [unit, name] : names)
    {
        Overhear(*unit, [&heard, name = name](Character&, const TriggerDataEvent&) { heard += name; });
    }
    using namespace TriggerDataControl;
    // Events about a skill go to one unit, the one who uses it, except that being attacked is told
    // to the target. Deaths, the start of the fight, stuns and changes of team damage go to
    // everybody. The strings fix the order too: the summon was created before the second hero, yet
    // hears last.
    const std::vector<std::pair<std::function<void()>, std::string>> cases{
        {[&] { SendSkillBeginReleaseEvent(hero, nullptr, attack); }, "h"},
        {[&] { SendSkillHitEvent(hero, monster, attack); }, "h"},
        {[&] { SendAttackedEvent(hero, monster, attack, 5, false); }, "m"},
        {[&] { SendSkillDamageResultEvent(hero, monster, attack, 5, false); }, "h"},
        {[&] { SendSkillKillTargetEvent(hero, monster, attack); }, "h"},
        {[&] { SendSkillEndReleaseEvent(hero, nullptr, attack); }, "h"},
        {[&] { SendRoleDeadEvent(monster); }, "h2ms"},
        {[&] { SendStartFightEvent(battle); }, "h2ms"},
        {[&] { SendRoleDizzyOrStunOtherEvent(nullptr, hero); }, "h2ms"},
        {[&] { SendTeamDamageChange(monster, hero); }, "h2ms"},
    };
    for (const auto& [send, receivers] : cases)
    {
        heard.clear();
        send();
        EXPECT_EQ(heard, receivers) << &send - &cases.front().first;
    }
}

TEST_F(BaseListenerTest, UnitsMayComeWhileAnEventIsDelivered)
{
    std::vector<Character*> heard;
    Overhear(hero,
             [&](Character& owner, const TriggerDataEvent&)
             {
                 heard.push_back(&owner);
                 // Each newcomer gets an ear in the middle of the delivery and still hears the
                 // same event, hence 1 + 20 = 21. A loop that kept iterators or references into
                 // the list of units would lose them when it grows.
                 for (int i = 0; i < 20; ++i) // so that the list moves
                 {
                     Overhear(AddUnit(ePlayerCamp::Me, ePlayerType::HIRE),
                              [&](Character& late, const TriggerDataEvent&) { heard.push_back(&late); });
                 }
             });
    TriggerDataControl::SendStartFightEvent(battle);
    EXPECT_EQ(heard.size(), 21U);
}

TEST_F(BaseListenerTest, ARowMeansUnitsOfOneSide)
{
    using enum ePlayerCamp;
    Character& other = AddUnit(Other, ePlayerType::HIRE);
    struct Case
    {
        eTargetType type;
        ePlayerCamp ofHero, ofHeroAlone, ofMonster, ofOther;
    };
    // Attacker and Self differ only for a unit of the third camp: Attacker leaves it in Other,
    // while Self counts it as Enemy. For that unit, Targeter and Rival both mean Me. The hero's
    // camps are the same with and without a second unit.
    for (const Case& each :
         {Case{eTargetType::Attacker, Me, Me, Enemy, Other}, Case{eTargetType::Targeter, Enemy, Enemy, Me, Me},
          Case{eTargetType::Self, Me, Me, Enemy, Enemy}, Case{eTargetType::Rival, Enemy, Enemy, Me, Me}})
    {
        SCOPED_TRACE(EnumName(each.type));
        EXPECT_EQ(ListenerTargetSelector::GetTargetCamp(hero, &monster, each.type), each.ofHero);
        EXPECT_EQ(ListenerTargetSelector::GetTargetCamp(hero, nullptr, each.type), each.ofHeroAlone);
        EXPECT_EQ(ListenerTargetSelector::GetTargetCamp(monster, &hero, each.type), each.ofMonster);
        EXPECT_EQ(ListenerTargetSelector::GetTargetCamp(other, nullptr, each.type), each.ofOther);
    }
    EXPECT_EQ(ListenerTargetSelector::GetSingleTarget(eTargetType::Attacker, hero, &monster), UnitList{&hero});
    EXPECT_EQ(ListenerTargetSelector::GetSingleTarget(eTargetType::Targeter, hero, &monster), UnitList{&monster});
    // A missing target gives an empty list and no error; only Self, which means a whole side, is
    // logged as a mistake for a single target.
    EXPECT_TRUE(ListenerTargetSelector::GetSingleTarget(eTargetType::Targeter, hero, nullptr).empty());
    EXPECT_TRUE(ListenerTargetSelector::GetSingleTarget(eTargetType::Self, hero, &monster).empty());
    EXPECT_EQ(Errors(),
              std::vector<std::string>{"[侦听器目标类型有误，单体不能选择我方或敌方类型，选择的目标类型：Self]"});

    const auto find = [&]
    {
        return ListenerTargetSelector::FindBufferTargetList(hero, &monster, eTargetType::Rival,
                                                            eListenerTargetType::ALL, 0);
    };
    // The hero's rivals include the third camp as well as the monster. With the PUZZLE buff the
    // search turns to his own side, and he himself is among those found.
    EXPECT_EQ(find(), (UnitList{&monster, &other}));
    Give(hero, eBuffType::PUZZLE, "");
    EXPECT_EQ(find(), UnitList{&hero}) << "confused, it takes its own side for the other";
}

TEST_F(BaseListenerTest, EveryRowOfTheTableWorks)
{
    // Filled in as for a real hit, with both units, a skill and a value, so that handlers of
    // different trigger types find what they read. Only the type changes from call to call.
    TriggerDataEvent event{
        .unit = &hero, .attacker = &hero, .target = &monster, .skillId = "20100100_1", .skill = attack};
    event.value = 1;
    for (const auto& cfg : CONFIG_battle::ListenerCfg::Values())
    {
        SCOPED_TRACE(cfg->id);
        const auto listener = ListenerFactory::Create(cfg, {hero, "20100104_1", 1});
        ASSERT_TRUE(listener);
        for (int i = 0; i < 20; ++i)
        {
            for (const eTriggerDataType type : ListenerUtil::StringParseToEnumList(cfg->triggerType))
            {
                event.Type = type;
                listener->HandleTriggerDataEvent(event);
            }
        }
        // A failure while handling an event would have made the listener invalid, as with `broken`
        // above, so this covers all twenty rounds.
        EXPECT_FALSE(listener->IsInvalid());
    }
}

TEST_F(BaseListenerTest, SomebodyCanTriggerPassiveSkillsByHand)
{
    const auto skills = std::make_shared<PassiveSkillMgr>();
    skills->passiveSkillList = {std::make_shared<DoubleDamagePSkill>(hero, ePassiveTriggerEvent::Die),
                                std::make_shared<TriggerBuffPSkill>(hero, ePassiveTriggerEvent::HpChange)};
    hero.Force().physiqueAttack = 100;
    hero.Force().spiritAttack = 30;
    PassiveSkillPool& pool = PassiveSkillPool::Instance();
    pool.Add(hero, skills);
    // Neither call may double the attack: the first has the wrong event for that skill, and the
    // second asks only for the monster's own skills, of which there are none. TriggerAll with Die
    // then reaches the hero's skill although the monster is named, and doubles both attacks.
    pool.TriggerAll(monster, ePassiveTriggerEvent::HpChange);
    pool.TriggerOne(monster, ePassiveTriggerEvent::Die);
    EXPECT_EQ(hero.Force().physiqueAttack, 100);
    pool.TriggerAll(monster, ePassiveTriggerEvent::Die);
    EXPECT_EQ(hero.Force().physiqueAttack, 200);
    EXPECT_EQ(hero.Force().spiritAttack, 60);
    pool.Remove(hero);
    EXPECT_FALSE(pool.get(hero));
}
