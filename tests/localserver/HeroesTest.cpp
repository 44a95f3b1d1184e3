/*
 * Tests how the local server raises, equips and teaches a player's heroes, and how their
 * attributes and power follow. The fixture supplies one hero at level 20; a test sends requests
 * through the Ask overloads or changes the player's data directly, then compares replies, stored
 * records and item amounts. Gains are mostly checked as differences, so the old value must be read
 * before the change. SetHero and AddHero show in the attributes at once, while the tests follow
 * direct edits of records or states with Settle, Complete or UpdateAttributes before they read
 * derived numbers. Time passes when a test sets world.clock.
 */
#include "ServiceTest.h"

#include "localserver/Armies.h"
#include "localserver/RoleAttributes.h"
#include "localserver/services/Equipment.h"
#include "localserver/services/Skills.h"
#include "localserver/services/TaoistArts.h"
#include "playerdata/UserGroupDataHolder.h"
#include "playerdata/tagItemData.h"
#include "protocol/CommonMsg/CommonMsg.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/EquipService/EquipService.pb.h"
#include "protocol/FashionService/FashionService.pb.h"
#include "protocol/HeroService/HeroService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/OtherRoleAttr/OtherRoleAttr.pb.h"
#include "protocol/RoleService/RoleService.pb.h"
#include "protocol/SkillService/SkillService.pb.h"
#include "protocol/TaoistMagic/TaoistMagic.pb.h"

using EquipService::EquipResponse;
using localserver::EquipmentOf;
using SkillService::SkillResponse;

namespace
{

constexpr int32_t Coin = 1;
constexpr int32_t Gold = 2;
constexpr int32_t SoulStones = 704001;

class LocalServerHeroes : public ServiceTest
{
protected:
    // Level 20 matters to the skill tests, because a skill rises no further than its hero's level.
    LocalServerHeroes() { player.SetHero(hero, "level", 20); }

    // The three overloads are told apart by the enum type of their first argument. They hide the
    // Ask of the base class, which is why the calls inside name ServiceTest explicitly.
    int32_t Ask(HeroService::eHeroType type, const std::string& model = {})
    {
        HeroService::MsgHeroRequest request;
        request.set_herotype(type);
        request.set_heroid(hero);
        request.set_heromodelid(model);
        request.set_isaddbtnuse(false);
        return ServiceTest::Ask<HeroService::MsgHeroResponse>(MsgDef::MSG_Hero, request).eheroresulttype();
    }
    EquipResponse Ask(EquipService::EquipEventType type)
    {
        EquipService::EquipRequest request;
        request.set_eventtype(type);
        request.set_roleid(hero);
        return ServiceTest::Ask<EquipResponse>(MsgDef::MSG_EQUIP, request);
    }
    // A plain query sends a skill entry too, with 0 levels to add, so one helper serves queries,
    // upgrades and purchases.
    SkillResponse Ask(SkillService::SkillEventType type, int32_t levels = 0, int32_t skillId = 20100101)
    {
        SkillService::SkillRequest request;
        request.set_eventtype(type);
        request.set_heroid(hero);
        SkillService::SkillData& skill = *request.add_updateskilllist();
        skill.set_skillid(skillId);
        skill.set_additivelevel(levels);
        return ServiceTest::Ask<SkillResponse>(MsgDef::MSG_SKILL, request);
    }
    // Reads the stored number and calculates nothing, so it is as fresh as the last update of the
    // attributes.
    int64_t Power() { return player.records.Number(DataSyn::ROLE_ATTR_ITEM, hero, "fighting"); }
    // Gives 0 when the hero has no such skill, which the tests use to see that one is gone.
    int64_t SkillLevel(const std::string& skill)
    {
        return player.records.Number(DataSyn::SKILL_ITEM, hero + "_" + skill, "level");
    }
    // Moves the clock and settles nothing. The product is an int32_t, so a wait has to stay below
    // 2,147,484 seconds, about 24 days; the longest one here is 24 * 3600 = 86,400.
    void Wait(int32_t seconds) { world.clock.Set(world.clock.Now() + seconds * 1000); }

    // Initialized before the constructor's body, which already needs it, and after the base class
    // that provides player.
    const std::string hero = player.id + "_201001";
};

} // namespace

TEST_F(LocalServerHeroes, RiseForSoulStonesAndCoins)
{
    const int64_t power = Power();
    const int64_t coins = player.Amount(Coin);
    EXPECT_EQ(Ask(HeroService::EVOLUTION_HERO), HeroService::SUCCESS);
    EXPECT_EQ(player.records.Number(DataSyn::ROLE_BASE_ITEM, hero, "starLevel"), 2);
    // The hero starts with 20 soul stones, and the first rise takes them all together with 5,000
    // coins.
    EXPECT_EQ(player.Amount(SoulStones), 0);
    EXPECT_EQ(player.Amount(Coin), coins - 5'000);
    EXPECT_GT(Power(), power);

    EXPECT_EQ(Ask(HeroService::EVOLUTION_HERO), HeroService::NOT_ENOUGH_SOULSTONE);
    player.Give(SoulStones, 1'000);
    // With stones in plenty and no coins left, the refusal can come from the coins alone. The
    // stones must still be there afterwards: nothing is taken unless both can be paid.
    player.Pay(Coin, player.Amount(Coin));
    EXPECT_EQ(Ask(HeroService::EVOLUTION_HERO), HeroService::NOT_ENOUGH_COIN);
    EXPECT_EQ(player.Amount(SoulStones), 1'000);
    // No star follows the seventh. The player has no coins at this point, so DATA_ERROR also shows
    // that the star is checked before the price.
    player.SetHero(hero, "starLevel", 7);
    EXPECT_EQ(Ask(HeroService::EVOLUTION_HERO), HeroService::DATA_ERROR);
}

TEST_F(LocalServerHeroes, AreMarkedOnceTheirStarCanRise)
{
    constexpr int32_t StarCanRise = 107;
    constexpr int32_t SoulOfMainRole = 704006;
    // Without stones for the other hero, the mark can be lit only by the main role, whose level is
    // what this test varies.
    player.Pay(SoulStones, player.Amount(SoulStones));
    player.Give(SoulOfMainRole, 100);
    const auto marked = [&](int32_t level)
    {
        player.SetHero(player.id, "level", level);
        // The mark is brought up to date when the world settles, not by SetHero.
        world.Settle();
        return IsLit(StarCanRise);
    };
    EXPECT_FALSE(marked(14)) << "the main role has to wait";
    EXPECT_TRUE(marked(15));
}

TEST_F(LocalServerHeroes, ComeForSoulStonesOnce)
{
    EXPECT_EQ(Ask(HeroService::SUMMON_HERO, "202001"), HeroService::SUCCESS);
    EXPECT_TRUE(player.records.Find(DataSyn::ROLE_BASE_ITEM, player.id + "_202001"));
    // The summons uses up all the stones of 202001. The two refusals after it, one for missing
    // stones and one for a hero already owned, leave the 20 stones of 201001 untouched.
    EXPECT_EQ(player.Amount(704002), 0);
    EXPECT_EQ(Ask(HeroService::SUMMON_HERO, "203001"), HeroService::NOT_ENOUGH_SOULSTONE);
    EXPECT_EQ(Ask(HeroService::SUMMON_HERO, "201001"), HeroService::DATA_ERROR);
    EXPECT_EQ(player.Amount(SoulStones), 20);
}

TEST_F(LocalServerHeroes, EatNothingButPills)
{
    constexpr int32_t Pill = 801001;
    constexpr int32_t Stone = 805001; // whose value is for magic weapons
    player.SetHero(player.id, "level", 30);
    // Both items are offered in the same way, two at a time, so the kind of item alone decides.
    // What is refused must stay in the bag.
    for (const int32_t item : {Pill, Stone})
    {
        const int64_t owned = player.Amount(item);
        HeroService::MsgHeroRequest request;
        request.set_herotype(HeroService::USE_EXP);
        request.set_heroid(hero);
        request.set_isaddbtnuse(false);
        request.add_taguseitem()->set_soltid(item);
        request.mutable_taguseitem(0)->set_number(2);
        const bool isEaten =
            ServiceTest::Ask<HeroService::MsgHeroResponse>(MsgDef::MSG_Hero, request).eheroresulttype() ==
            HeroService::SUCCESS;
        EXPECT_EQ(isEaten, item == Pill);
        EXPECT_EQ(player.Amount(item), owned - (isEaten ? 2 : 0));
    }
}

TEST_F(LocalServerHeroes, StrikeNormalBlows)
{
    EXPECT_EQ(SkillLevel("20100100"), 1);
    Ask(SkillService::Skill_Upgrade, 1, 20100100);
    EXPECT_EQ(SkillLevel("20100100"), 1) << "it never rises";

    // Complete has to bring the missing blow back at level 1. The power stays equal because the
    // stored number, read after the removal, still includes that blow.
    player.records.Remove(DataSyn::SKILL_ITEM, hero + "_20100100"); // as players were saved before
    const int64_t power = Power();
    player.Complete();
    EXPECT_EQ(SkillLevel("20100100"), 1);
    EXPECT_EQ(Power(), power);

    // The skills of the old career go and those of the new one come, so the old blow reads as
    // level 0.
    localserver::ReplaceSkills(player, hero, 100003);
    EXPECT_EQ(SkillLevel("20100100"), 0);
    EXPECT_EQ(SkillLevel("10000300"), 1) << "another career strikes another blow";

    OtherRoleAttr::OtherRoleAttrRequest request;
    request.set_userid(player.id);
    const auto shown = ServiceTest::Ask<OtherRoleAttr::OtherRoleAttrResponse>(MsgDef::MSG_OtherRoleAttr, request);
    EXPECT_EQ(shown.info().herolist(0).skillinfo_size(), 5) << "others see only what a window has room for";
}

TEST_F(LocalServerHeroes, AdvanceWithSixPieces)
{
    const int64_t bare = Power();
    // Leaves the bag without the one piece that the hero needs besides the five others. Five of
    // six are put on, and advancing is refused until the sixth is worn.
    player.Pay(700003, 2);
    EXPECT_EQ(Ask(EquipService::OneKeyWearEquip).onekeysuccessindex_size(), 5);
    EXPECT_NE(Ask(EquipService::Advance).error(), 0);
    player.Give(700003, 1);
    const EquipResponse last = Ask(EquipService::OneKeyWearEquip);
    ASSERT_EQ(last.onekeysuccessindex_size(), 1);
    EXPECT_EQ(last.onekeysuccessindex(0), 2);
    // Putting on the last piece takes nothing more of what is worn already, so one 700001 stays in
    // the bag.
    EXPECT_EQ(player.Amount(700001), 1);
    const int64_t worn = Power();
    EXPECT_GT(worn, bare);

    // Experience 30 at the fifth attach level, before which lie 100, gives 2 materials of 50 each.
    const auto attach = [this](int32_t level, int32_t exp)
    {
        Json::Object& piece = player.records.Change(DataSyn::EQUIP_ITEM, EquipmentOf(player, hero).front().id);
        piece["level"] = level;
        piece["exp"] = exp;
    };
    attach(5, 30);
    // Advancing gives back the experience of the pieces: 100 + 30 = 130 makes 2 materials for 100,
    // and the other 30 are kept for the next time.
    const int64_t materials = player.Amount(804001);
    const EquipResponse advanced = Ask(EquipService::Advance);
    EXPECT_EQ(advanced.error(), 0);
    EXPECT_EQ(player.Amount(804001), materials + 2);
    EXPECT_EQ(player.records.Find(DataSyn::ROLE_BASE_ITEM, hero)->at("qualityId"), "1_2");
    // The pieces are used up by advancing. Their worth moves into the hero himself, so his power
    // must rise although he wears nothing.
    EXPECT_TRUE(EquipmentOf(player, hero).empty());
    EXPECT_GT(Power(), worn) << "what he gave for it still counts";
    EXPECT_EQ(advanced.openskillid(), "20100103_1");
    EXPECT_EQ(SkillLevel("20100103"), 1);

    EXPECT_FALSE(Ask(EquipService::OneKeyWearEquip).tipmsg().empty()) << "the bag has nothing for the next step";
    localserver::Equip(player, hero);
    // At the first level nothing lies before the 20, so 30 kept + 20 = 50 makes exactly one more
    // material, the third in all.
    attach(1, 20);
    EXPECT_EQ(Ask(EquipService::Advance).error(), 0);
    EXPECT_EQ(player.Amount(804001), materials + 3) << "with the 30 that were left";
}

TEST_F(LocalServerHeroes, LearnWhileTheyHavePointsAndCoins)
{
    const int64_t power = Power();
    const int64_t coins = player.Amount(Coin);
    EXPECT_EQ(Ask(SkillService::QUERY_SKILL_INFO).remainskillpoints(), 10) << "all that he can have";
    const SkillResponse learnt = Ask(SkillService::Skill_Upgrade, 3);
    EXPECT_EQ(learnt.remainskillpoints(), 7);
    EXPECT_EQ(learnt.failreason(), "");
    EXPECT_EQ(SkillLevel("20100101"), 4);
    // A level costs 100 coins times the level it starts from: 1 to 2, 2 to 3 and 3 to 4 make 600
    // together. Each of the three also adds 12 to the power.
    EXPECT_EQ(player.Amount(Coin), coins - 100 - 200 - 300);
    EXPECT_EQ(Power(), power + 3 * 12);

    // Enough points for 17 levels, so that the hero's level is what stops him. From 4 he would
    // reach 21; he gets the 16 levels up to 20, and the reply still gives a reason for stopping.
    player.records.Change(DataSyn::USER_GAME_DATA, player.id)["skillPointCount"] = 20;
    EXPECT_NE(Ask(SkillService::Skill_Upgrade, 17).failreason(), "") << "no further than the hero";
    EXPECT_EQ(SkillLevel("20100101"), 20);
    // Lifts the limit of the hero's level, so that the missing coins are the reason left for
    // refusing.
    player.SetHero(hero, "level", 30);
    player.Pay(Coin, player.Amount(Coin));
    EXPECT_NE(Ask(SkillService::Skill_Upgrade, 1).failreason(), "");
    EXPECT_EQ(SkillLevel("20100101"), 20);
}

TEST_F(LocalServerHeroes, StrikeAsTheTablesSayNow)
{
    const std::string id = hero + "_20100101";
    const auto saved = player.records.Get<SkillItem>(DataSyn::SKILL_ITEM, id);
    // Pretends that the skill was saved with other numbers. Complete must replace them with those
    // of the tables, whatever the record holds.
    SkillItem old = saved;
    old.skillRate = 1;
    old.skillDamage = 220;
    player.records.Set(DataSyn::SKILL_ITEM, id, old);
    player.Complete();
    const auto renewed = player.records.Get<SkillItem>(DataSyn::SKILL_ITEM, id);
    EXPECT_EQ(renewed.skillRate, saved.skillRate);
    EXPECT_EQ(renewed.skillDamage, 0);
}

TEST_F(LocalServerHeroes, CarryTheBestWeaponThatTheirCareerCanUse)
{
    constexpr int32_t Seal = 602001;     // strikes with physical attack
    constexpr int32_t Umbrella = 602002; // calls a fighter
    constexpr int32_t Mirror = 602201;   // helps everybody
    const auto carried = [this] { return player.records.Number(DataSyn::USER_MAGIC, player.id, "modelId"); };
    // Sends the stored sex along, so that the request changes nothing but the career.
    const auto become = [this](eCareerType career)
    {
        RoleService::RoleRequest request;
        request.set_requesttype(RoleService::CHANGE_ROLE);
        request.set_sex(static_cast<int32_t>(player.records.Number(DataSyn::USER_DATA, player.id, "sex")));
        request.set_careertype(static_cast<int32_t>(career));
        ServiceTest::Ask<RoleService::RoleResponse>(MsgDef::MSG_ROLE, request);
    };
    // Changes every copy of the model in the bag. The level is kept as text under the key "2" of
    // the extended attributes.
    const auto grow = [this](int32_t model, const char* level)
    {
        for (const std::string& id : player.records.Ids(DataSyn::USER_ITEM_BAG))
        {
            if (player.records.Number(DataSyn::USER_ITEM_BAG, id, "modelId") == model)
            {
                player.records.Change(DataSyn::USER_ITEM_BAG, id)["allExtendAttr"].as_object()["2"] = level;
            }
        }
    };
    player.Give(Mirror, 1);
    grow(Seal, "40");
    grow(Mirror, "12");
    become(eCareerType::Magican);
    // The Seal is far ahead with level 40 against 12, but its physical attack is of no use to the
    // new career, so the Mirror is chosen and the player is told about it.
    EXPECT_EQ(carried(), Mirror);
    EXPECT_EQ(Pushed<CommonMsg::CommonMsgResponse>(MsgDef::MSG_COMMON_MESSAGE).message(),
              "已为你换上12级法宝照妖镜，可以在法宝界面更换");
    // The Umbrella is now ahead of the Mirror with 30 against 12. It still isn't taken, because a
    // change of career that keeps the kind of attack leaves the weapon alone.
    grow(Umbrella, "30");
    become(eCareerType::Priest);
    EXPECT_EQ(carried(), Mirror) << "he attacks as before";
    // Physical attack counts again, so the Seal wins with the highest level, 40.
    become(eCareerType::SwordsMan);
    EXPECT_EQ(carried(), Seal);
}

TEST_F(LocalServerHeroes, GainWhatTheirSkillsPromise)
{
    const auto attributes = [this]
    { return player.records.Get<RoleAttrData>(DataSyn::ROLE_ATTR_ITEM, hero).totalData; };
    player.SetHero(hero, "qualityId", "1_4");
    // Read after the quality is set, so that its own gain isn't counted, but before the skills
    // open, so that their first level is.
    const AttrData before = attributes();
    localserver::OpenSkill(player, hero);
    const int64_t power = Power();
    Ask(SkillService::Skill_Upgrade, 4, 20100104);
    // Opened at level 1 and raised by 4, the skill stands at 5: 5 * 40 = 200 life. The power was
    // read after opening, so just the 4 new levels count there: 4 * 16 = 64.
    EXPECT_NEAR(attributes().life, before.life + 5 * 40, 1) << "his own equipment adds a share";
    EXPECT_NEAR(Power(), power + 4 * (12 + 4), 3) << "for each level, and for its life";
    Ask(SkillService::Skill_Upgrade, 2, 20100105);
    // Level 3 after two more steps gives 3 * 3 = 9. The power grows by 2 * 15 = 30, which makes 94
    // with the 64 from before.
    EXPECT_EQ(attributes().spiritDef, before.spiritDef + 3 * 3);
    EXPECT_NEAR(Power(), power + 4 * (12 + 4) + 2 * (12 + 3), 4);
    // The six levels add up to 12, which gives 12 * 12 = 144; with 20 for the life and 9 for the
    // defence that is 173.
    EXPECT_NEAR(localserver::PowerFrom(localserver::PowerSource::Skills, player, hero),
                12 * (1 + 1 + 1 + 5 + 3 + 1) + 5 * 4 + 3 * 3, 4);
}

TEST_F(LocalServerHeroes, DrainMoreLifeTheMoreThereIs)
{
    const auto drained = [this](const std::string& role)
    { return player.records.Get<RoleAttrData>(DataSyn::ROLE_ATTR_ITEM, role).totalData.attackVampire; };
    player.SetHero(hero, "level", 1);
    const int32_t before = drained(hero);
    player.SetHero(hero, "level", 21);
    // The 20 levels between add twice what he drains at level 1. As 3 * 0 would satisfy this too,
    // the next check asks for more than 0.
    EXPECT_EQ(drained(hero), 3 * before);
    EXPECT_GT(before, 0);
    EXPECT_EQ(drained(player.id + "_204001"), 0) << "who drains none";
}

TEST_F(LocalServerHeroes, ShowWhateverMakesThemStronger)
{
    const std::string priestess = player.id + "_204001"; // physical attack does nothing for her
    // The two heroes attack in different ways, so an attack that is worthless to one has to show
    // in the other. Hence the sum of both.
    const auto power = [&] { return Power() + player.records.Number(DataSyn::ROLE_ATTR_ITEM, priestess, "fighting"); };
    for (int32_t art = 1; art <= 8; ++art)
    {
        // Read anew in every round, because the arts learnt before stay and count already.
        const int64_t before = power();
        player.states.Get<localserver::TaoistArts>().levels[art] = 10;
        player.UpdateAttributes();
        EXPECT_GT(power(), before) << "art " << art;
    }
    for (int32_t skill = 1; skill <= 9; ++skill)
    {
        const int64_t before = power();
        // The whole record is fetched, changed and stored again; the attributes follow with
        // UpdateAttributes.
        auto own = player.records.Get<UserGroupData>(DataSyn::UserGroupAttributeData, player.id);
        const std::string id = std::to_string(skill);
        own.studySkill[id] = std::make_shared<GroupSkillItem>(GroupSkillItem{id, 3});
        player.records.Set(DataSyn::UserGroupAttributeData, player.id, own);
        player.UpdateAttributes();
        EXPECT_GT(power(), before) << "guild skill " << skill;
    }
}

TEST_F(LocalServerHeroes, AreNoWeakerForAnAttackThatIsNotTheirs)
{
    const auto power = [this]
    { return player.records.Number(DataSyn::ROLE_ATTR_ITEM, player.id + "_204001", "fighting"); };
    player.SetHero(player.id, "level", 20);
    const int64_t before = power();
    TaoistMagic::TaoistRequest request;
    request.set_reqtype(TaoistMagic::updateTaoist);
    request.set_taoistid(2); // physical attack, and she has spells
    request.set_upgradecount(1);
    // Must succeed, or the equal power below would prove nothing.
    ASSERT_EQ(ServiceTest::Ask<TaoistMagic::TaoistResponse>(MsgDef::MSG_TAOIST, request).errorcode(), 0);
    EXPECT_EQ(power(), before);
}

TEST_F(LocalServerHeroes, RegainSkillPoints)
{
    player.SetVip(1);
    // Two skills share the 20 points of VIP level 1, since one alone would come to the limit of
    // the hero's level: 1 + 20 is more than 20.
    Ask(SkillService::Skill_Upgrade, 10);
    SkillResponse points = Ask(SkillService::Skill_Upgrade, 10, 20100102);
    EXPECT_EQ(points.remainskillpoints(), 0);
    const int32_t period = points.remainseconds();
    constexpr int32_t SlowMachine = 2; // seconds that may pass between the requests
    EXPECT_NEAR(period, 300 - 10, SlowMachine) << "less what the VIP level allows";
    // Goes 5 seconds past the moment when a point is due. Those 5 seconds already count for the
    // next point, which is therefore due in 290 - 5 = 285 seconds.
    Wait(period + 5);
    points = Ask(SkillService::QUERY_SKILL_INFO);
    EXPECT_EQ(points.remainskillpoints(), 1);
    EXPECT_NEAR(points.remainseconds(), period - 5, SlowMachine);
    EXPECT_EQ(points.recoverskillpoints(), 1);

    const int64_t gold = player.Amount(Gold);
    // Points are sold only when none is left, so the last one is spent before the purchase
    // succeeds. It brings 10 points for 50 gold.
    EXPECT_NE(Ask(SkillService::Buy_Skill_Point).failreason(), "") << "there is one left";
    Ask(SkillService::Skill_Upgrade, 1);
    EXPECT_EQ(Ask(SkillService::Buy_Skill_Point).remainskillpoints(), 10);
    EXPECT_EQ(player.Amount(Gold), gold - 50);
    EXPECT_EQ(player.records.Number(DataSyn::USER_GAME_DATA, player.id, "buySkillTimes"), 1);

    // A day would bring 86,400 / 290, almost 300 points, but they stop at 20. The count of
    // purchases starts again from 0.
    Wait(24 * 3600);
    points = Ask(SkillService::QUERY_SKILL_INFO);
    EXPECT_EQ(points.remainskillpoints(), 20);
    EXPECT_EQ(points.recoverskillpoints(), 0);
    EXPECT_EQ(player.records.Number(DataSyn::USER_GAME_DATA, player.id, "buySkillTimes"), 0);
}

TEST_F(LocalServerHeroes, AreAdvisedToLearnOnceTheyHavePointsAgain)
{
    const auto isAdvised = [this] { return world.services.advice.at(Assistant::EventID::UpdateSkill)(player); };
    player.SetHero(player.id, "level", 30);
    player.SetVip(1);
    EXPECT_TRUE(isAdvised());
    Ask(SkillService::Skill_Upgrade, 10);
    Ask(SkillService::Skill_Upgrade, 10, 20100102);
    EXPECT_FALSE(isAdvised());
    // No request follows the wait, so the passing of time alone has to bring the advice back.
    Wait(8 * 3600);
    EXPECT_TRUE(isAdvised());
}

TEST_F(LocalServerHeroes, GainWhatBondsPromise)
{
    const auto attributes = [this](const std::string& role)
    { return player.records.Get<RoleAttrData>(DataSyn::ROLE_ATTR_ITEM, role); };
    // What comes on top of the hero's own attack. Subtracting his own keeps the growth that a new
    // star brings out of the comparison.
    const auto addition = [&]
    { return attributes(hero).totalData.physiqueAttack - attributes(hero).roleBaseTotalData.physiqueAttack; };
    const int32_t alone = addition();
    const int64_t power = Power();
    player.AddHero(202001, 2);
    EXPECT_EQ(addition(), alone + 10) << "as soon as the other one joins";
    EXPECT_NEAR(Power(), power + 10, 1);
    // An army has to fight with the same attack, bonds included, as the attributes show.
    EXPECT_EQ(localserver::ArmyOf(player, {{hero, 1}}).heroList.front()->attrData->physiqueAttack,
              attributes(hero).totalData.physiqueAttack);
    player.SetHero(hero, "starLevel", 2);
    EXPECT_EQ(addition(), alone + 20);

    // A weapon in the bag is enough for a share of what he has by himself.
    const int64_t life = attributes(player.id).totalData.life;
    player.Pay(602002, 1);
    world.Settle();
    const RoleAttrData without = attributes(player.id);
    // The weapon's share is 3 percent of his own life, not of the total, which would count other
    // gains twice.
    EXPECT_EQ(life, without.totalData.life + without.roleBaseTotalData.life * 3 / 100);

    // An almost empty record stands for an old save. Complete must calculate the attributes again,
    // the bonds among them.
    player.records.Set(DataSyn::ROLE_ATTR_ITEM, hero, RoleAttrData{.heroId = hero});
    player.Complete();
    EXPECT_EQ(addition(), alone + 20) << "saved by a server that knew less";
}

TEST_F(LocalServerHeroes, GainWhatFashionsPromise)
{
    constexpr int32_t Warrior = 1;
    player.Give(Gold, 1'000);
    player.SetHero(player.id, "careerType", Warrior);
    // Looks into the stored JSON by name, so one helper serves several attributes. An unknown name
    // makes at() throw.
    const auto amount = [&](const char* attribute)
    {
        const Json::Value& total = player.records.Find(DataSyn::ROLE_ATTR_ITEM, player.id)->at("totalData");
        return total.as_object().at(attribute).as_int64();
    };
    const int64_t life = amount("life");
    const int64_t attack = amount("physiqueAttack");
    FashionService::FashionRequest request;
    request.set_eventtype(FashionService::buy);
    request.set_fashionid(900001);
    request.set_buyrenewplanid("900001_1");
    ASSERT_EQ(ServiceTest::Ask<FashionService::FashionResponse>(MsgDef::MSG_FASHION, request).error(), 0);
    EXPECT_EQ(amount("life"), life + 600 + 200) << "of the suit, and of having one";
    EXPECT_EQ(amount("physiqueAttack"), attack + 60);
    // Eight days are longer than the plan bought here lasts. Settling then takes away both parts
    // of the life, 600 + 200, without a request.
    world.clock.Set(world.clock.Now() + int64_t{8} * 24 * 60 * 60'000);
    world.Settle();
    EXPECT_EQ(amount("life"), life) << "it is gone";
}
