/*
 * Checks how synced records become the main role, the heroes and the lists that GameData and the
 * holders offer. Tests send batches of JSON records with Sync, then compare the getters, the
 * queued news, the raised events and the versions noted for each type. The main role is the one
 * named by the user id of the game record; other base records become heroes. Records may come in
 * different orders, and a logout must leave none of them behind. The last test needs no player, as
 * it parses one JSON text.
 */
#include "core/UIEventMgr.h"
#include "net/DataSynHelper.h"
#include "net/DataSynVersionMgr.h"
#include "playerdata/EquipDataHolder.h"
#include "playerdata/HeroFettersDataHolder.h"
#include "playerdata/HeroRecords.h"
#include "playerdata/InlayDataHolder.h"
#include "playerdata/PlayerEvents.h"
#include "playerdata/PowerInfoHolder.h"
#include "playerdata/UserHolders.h"
#include "playerdata/UserSimpleInfo.h"
#include "playerdata/UserTmpGameDataHolder.h"
#include "playerdata/tagItemData.h"
#include "protocol/ReConnection/ReConnection.pb.h"
#include "support/PlayerTest.h"

#include <gmock/gmock.h>

using namespace DataSyn;
using testing::ElementsAre;
using testing::IsEmpty;

class PlayerRecords : public PlayerTest
{
protected:
    static std::string Versions()
    {
        // Written as "type=version " in the order in which the types were first synced, so one
        // comparison covers numbers and order.
        std::string text;
        for (const ReConnection::SyncVersion& version : DataSynVersionMgr::Instance().getSynMsg())
        {
            text += std::to_string(version.type()) + "=" + std::to_string(version.version()) + " ";
        }
        return text;
    }
    static std::vector<std::string> Heroes()
    {
        std::vector<std::string> heroes;
        for (const auto& hero : GameData::Instance().getAllHeroList())
        {
            heroes.push_back(hero->UUID());
        }
        return heroes;
    }
    /// Counts an event until the result is called.
    static RemovalAction Count(PlayerUpdateEvents event, int& count)
    {
        // The counter is held by reference, so the result has to be called before the counter goes
        // out of scope.
        return UIEventMgr::Register(event, [&count] { ++count; });
    }

    // The three versions differ, so that Versions shows which record each number came from.
    const Record game{USER_GAME_DATA, R"({"userId":"me","power":80,"towerCoin":7,"attackId":"10000100"})", 3};
    const Record user{USER_DATA, R"({"userId":"me","userName":"阿福","vip":2,"sex":1,"headImage":"head_1_1"})", 4};
    // The amount of coins doesn't fit into 32 bits, which shows that it is kept in a wider type.
    const Record major{DataSyn::MajorData, R"({"id":"me","coin":5000000000,"gold":12})", 2};
};

TEST_F(PlayerRecords, FillTheMainRoleInAnyOrder)
{
    const Record base{ROLE_BASE_ITEM, Base("me", 100001, 5).json, 7};
    const Record attributes{ROLE_ATTR_ITEM, R"({"heroId":"me","totalData":{"life":900}})", 7};
    // The second order is the reverse of the first: attributes and base arrive before the game
    // record has said whose they are.
    const std::vector<Record> orders[] = {{game, base, user, major, attributes}, {attributes, base, major, user, game}};
    for (const std::vector<Record>& order : orders)
    {
        // Checked on both rounds, so the second one also proves that the logout brought back the
        // values of an empty role.
        EXPECT_EQ(Player().Vip(), -1);
        EXPECT_EQ(Player().ModelID(), -1);
        EXPECT_EQ(Player().TemplateId(), "");
        Sync(order);
        EXPECT_EQ(Player().UUID(), "me");
        EXPECT_EQ(Player().Name(), "阿福");
        EXPECT_EQ(Player().Vip(), 2);
        EXPECT_EQ(Player().Sex(), eSex::men);
        EXPECT_EQ(Player().Coin(), 5'000'000'000);
        EXPECT_EQ(Player().Gold(), 12);
        EXPECT_EQ(Player().AmountOf(eSpecialItemId::BraveCoin), 7);
        EXPECT_EQ(Player().TemplateId(), "100001_1");
        EXPECT_EQ(Player().Level(), 5);
        EXPECT_EQ(Player().UpgradeExp(), 60);
        EXPECT_EQ(Player().Life(), 900);
        EXPECT_EQ(Player().AttackId(), "10000100") << "his own, not that of the role table";
        // The main role's base record must not end up among the heroes, even when it came before
        // the game record.
        EXPECT_THAT(Heroes(), IsEmpty());
        EXPECT_EQ(GameData::Instance().GetRoleDataByUUID("me"), GameData::MainRole());
        EXPECT_EQ(NextNews(), "");

        // Two level-ups in one batch give one piece of news, and its 5 is the level before the
        // first of them.
        Sync({Base("me", 100001, 6), Base("me", 100001, 7)});
        EXPECT_EQ(NextNews(), "73:5") << "queued once, for both levels";
        EXPECT_EQ(NextNews(), "");
        Logout();
        Login();
    }
    Sync({game, base, user, major});
    EXPECT_EQ(Versions(), "16=3 14=7 15=4 86=2 ");
}

TEST_F(PlayerRecords, NothingIsLeftForTheNextAccount)
{
    std::vector<std::string> heard;
    const RemovalAction listening = UserDataHolder::updatingData().Subscribe(
        [&](const std::shared_ptr<UserData>& record) { heard.push_back(record->userName); });
    // Version -1 with UPDATE_LIST stands for the whole list, not for a change to it.
    const Record item{USER_ITEM_BAG, R"({"id":"i1","modelId":801001,"count":3})", -1, UPDATE_LIST};
    const Record weapon{USER_MAGIC, R"({"id":"w1","modelId":602001,"allExtendAttr":{"2":"4"}})"};
    Sync({game,
          user,
          major,
          Base("me", 100001, 5),
          Base("h1", 201001, 5),
          item,
          weapon,
          {USER_HEROS, R"({"userId":"me","heroIds":["me","h1"]})"},
          {POWER_INFO, R"({"speed":360})"},
          {SKILL_ITEM, R"({"id":"s1","ownerId":"h1","order":1})"},
          {USER_TMP_GAME_DATA, R"({"fightingAll":9})"}});
    const GameData& data = GameData::Instance();
    // Counts the ids in USER_HEROS, where the main role is listed too.
    EXPECT_EQ(data.GetHeroCount(), 2);
    EXPECT_EQ(data.GetItemCountByModelId(801001), 3);
    EXPECT_EQ(Player().GetMagic()->id, "w1");
    EXPECT_EQ(data.GetPowerInfo()->speed, 360);
    EXPECT_EQ(data.GetHeroSkillList("h1").size(), 1u);

    // Holding the old role keeps its memory in use, so the new one can't get the same address and
    // the comparison below means what it says.
    const std::shared_ptr<tagPlayerData> before = GameData::MainRole();
    Logout();
    EXPECT_EQ(Versions(), "");
    Login();
    // Only the game record has come for the new account, so the rest must read as empty: level 0,
    // VIP -1, no weapon.
    Sync({{USER_GAME_DATA, R"({"userId":"other"})"}});
    const GameData& next = GameData::Instance();
    EXPECT_NE(GameData::MainRole(), before);
    EXPECT_EQ(Player().UUID(), "other");
    EXPECT_EQ(Player().Name(), "");
    EXPECT_EQ(Player().Level(), 0);
    EXPECT_EQ(Player().Vip(), -1);
    EXPECT_EQ(Player().Coin(), 0);
    EXPECT_FALSE(Player().GetMagic());
    EXPECT_THAT(Heroes(), IsEmpty());
    EXPECT_THAT(next.GetItemList(), IsEmpty());
    EXPECT_THAT(next.GetHeroSkillList("h1"), IsEmpty());
    EXPECT_EQ(next.GetHeroCount(), 0);
    EXPECT_FALSE(next.GetPowerInfo());
    EXPECT_FALSE(next.GetRoleBaseInfobyDataHolder("h1"));
    EXPECT_FALSE(UserTmpGameDataHolder::Instance().get());
    EXPECT_FALSE(UserDataHolder::updatingData().Sample());

    Sync({{USER_DATA, R"({"userId":"other","userName":"小红","vip":5})"}});
    EXPECT_EQ(NextNews(), "") << "her VIP level is no news";
    EXPECT_THAT(heard, ElementsAre("阿福", "小红")) << "who listens goes on listening";
    // Ends the subscription before the list it writes to is destroyed.
    listening();
}

TEST_F(PlayerRecords, TellWhatIsNewToThePlayer)
{
    int attributes = 0;
    int models = 0;
    int levels = 0;
    const RemovalAction counting = Count(PlayerUpdateEvents::AttrUpdate, attributes) +
                                   Count(PlayerUpdateEvents::UpdateModelID, models) +
                                   Count(PlayerUpdateEvents::PlayerUpgrade, levels);
    // News comes for the step from 1 to 2, but not for the first record, the step from 0 to 1, a
    // repeated level or a drop.
    const std::pair<int32_t, const char*> vips[] = {{0, ""}, {1, ""}, {2, "92:0"}, {2, ""}, {1, ""}};
    for (const auto& [vip, news] : vips)
    {
        Sync({{USER_DATA, R"({"userId":"me","vip":)" + std::to_string(vip) + "}"}});
        EXPECT_EQ(NextNews(), news) << vip;
    }
    // Five records were sent and each raised the event, even the one that repeated VIP 2.
    EXPECT_EQ(attributes, 5);
    // The first base record sets model and level without events. After it, 100001 to 100002 is the
    // one new model and 5 to 6 the one upgrade; the drop to 4 and the hero's level 9 don't count.
    Sync({Base("me", 100001, 5), Base("h1", 201001, 9), Base("me", 100002, 6), Base("me", 100002, 4)});
    EXPECT_EQ(models, 1);
    EXPECT_EQ(levels, 1);

    std::vector<std::vector<int32_t>> strength;
    const RemovalAction listening = UIEventMgr::Register(RoleUpdateEvent::FightUpdate, [&](const ScriptValue& argument)
                                                         { strength.push_back(argument.As<std::vector<int32_t>>()); });
    for (const int32_t fighting : {1000, 1200, 1200, 900})
    {
        Sync({{USER_TMP_GAME_DATA, R"({"fightingAll":)" + std::to_string(fighting) + "}"}});
    }
    // Each event carries the new strength and the gain: 1000 from nothing gives 1000 and 1000,
    // then 1200 gives 1200 and 200. An equal or lower value raises nothing.
    EXPECT_THAT(strength, ElementsAre(ElementsAre(1000, 1000), ElementsAre(1200, 200)));
    counting();
    listening();
}

TEST_F(PlayerRecords, ChangeSingleFieldsOfTheGameRecordAlone)
{
    Sync({{USER_GAME_DATA, R"({"power":9})", 1, UPDATE_FIELD}});
    EXPECT_EQ(log.Take(engine::LogKind::Exception).size(), 1u) << "there is nothing to change yet";
    // Power goes from 80 to 9, while the tower coins missing from the update stay at 7.
    Sync({game, {USER_GAME_DATA, R"({"power":9})", 5, UPDATE_FIELD}});
    EXPECT_EQ(Player().Power(), 9);
    EXPECT_EQ(Player().TowerCoin(), 7);
    // A single field of the user record is not applied, so VIP stays 2, but version 6 is noted.
    // The text that can't be parsed throws, and its version 7 is not noted.
    Sync({user, {USER_DATA, R"({"vip":9})", 6, UPDATE_FIELD}, {USER_DATA, "no JSON", 7}});
    EXPECT_EQ(log.Take(engine::LogKind::Exception).size(), 1u);
    EXPECT_EQ(Player().Vip(), 2);
    EXPECT_EQ(Versions(), "16=5 15=6 ");
}

TEST_F(PlayerRecords, HeroesAreFoundByAllTheirIds)
{
    Sync({game, Base("me", 100001, 5), Base("h1", 201001, 5, 3), Base("h2", 204001, 8), Base("h1", 201001, 6, 3)});
    EXPECT_THAT(Heroes(), ElementsAre("h2", "h1")) << "who changed last comes last";
    GameData& data = GameData::Instance();
    const auto id = [](const std::shared_ptr<tagRoleData>& role) { return role ? role->UUID() : "none"; };
    // Model -1 stands for the main role. Looking up a hero by model also finds the main role,
    // whereas looking one up by id does not.
    EXPECT_EQ(id(data.GetRoleDataByModelId(-1)), "me");
    EXPECT_EQ(id(data.GetRoleDataByModelId(201001)), "h1");
    EXPECT_EQ(id(data.GetHeroByModelID(100001)), "me");
    EXPECT_EQ(id(data.GetHeroByModelID(205001)), "none");
    // A template id joins model and star: 201001 with 3 stars is "201001_3".
    EXPECT_EQ(id(data.GetHeroByTempId("201001_3")), "h1");
    EXPECT_EQ(id(data.GetHeroByTempId("")), "none");
    EXPECT_EQ(id(data.GetHeroByUUId("me")), "none");
    EXPECT_EQ(data.ConvertTempToUUID("204001_1"), "h2");

    // Fetched once and kept: the attributes and equipment synced further down must show through
    // this same object.
    const std::shared_ptr<tagRoleData> hero = data.GetHeroByUUId("h1");
    EXPECT_EQ(hero->Level(), 6);
    EXPECT_EQ(hero->Name(), "哪吒") << "by the role table";
    EXPECT_EQ(hero->Career(), eCareerType::Warrior);
    EXPECT_EQ(hero->Life(), 0);
    // The skills are sent with order 2 before order 1, so s1 in front shows that the list is
    // sorted by order and not by arrival.
    Sync({{ROLE_ATTR_ITEM, R"({"heroId":"h1","totalData":{"life":70},"roleBaseTotalData":{"spiritAttack":8}})"},
          {HERO_FETTERS, R"({"heroModelId":201001,"openList":{"7":{"conditionList":[3,2]}}})"},
          {EQUIP_ITEM, R"({"id":"e1","ownerId":"h1","modelId":700001})"},
          {SKILL_ITEM, R"({"id":"s2","ownerId":"h1","order":2})"},
          {SKILL_ITEM, R"({"id":"s1","ownerId":"h1","order":1})"}});
    EXPECT_EQ(hero->Life(), 70);
    EXPECT_EQ(hero->Attributes()->roleBaseTotalData.Attack(), 8);
    EXPECT_TRUE(hero->IsHaveEquip(700001));
    EXPECT_EQ(data.GetHeroSkillList("h1").front()->id, "s1");
    EXPECT_EQ(data.getHeroItem("h1")->equipList.size(), 1u);
    EXPECT_FALSE(data.getHeroItem("h2")) << "nothing is known of her attributes";
    EXPECT_THAT(data.GetHeroFettersData(201001)->openList.at(7).conditionList, ElementsAre(3, 2));
}

TEST_F(PlayerRecords, WhatARoleWearsAndBearsIsFoundByPlaceAndModel)
{
    // Slot 3 is filled for both owners with different models, so a search that ignored the owner
    // would return the wrong piece. The last argument is the level, which makes 700004 the one
    // piece that isStrong accepts.
    Sync({Worn("h1", 0, 700001),
          Worn("h1", 3, 700004, 2),
          Worn("h2", 3, 700014),
          {INLAY_ITEM, R"({"id":"g1","ownerId":"h1","slotId":2,"modelId":800001})"}});
    const EquipDataHolder& worn = EquipDataHolder::Instance();
    EXPECT_EQ(worn.GetEquipCopyByUUIDAndSlotID("h1", 3)->modelId, 700004);
    EXPECT_EQ(worn.GetEquipCopyByUUIDAndModelID("h1", 700004)->equipIndex, 3);
    EXPECT_FALSE(worn.IsHaveEquip("h1", 700014)) << "another one wears it";
    EXPECT_EQ(worn.GetEquipNumByUUID("h1"), 2);
    EXPECT_EQ(worn.GetEquipNumByUUID("h3"), 0);
    const auto isStrong = [](const EquipItem& piece) { return piece.level > 1; };
    EXPECT_EQ(worn.GetEquipCopyByUUIDAndOtherAttr("h1", isStrong)->modelId, 700004);
    EXPECT_FALSE(worn.GetEquipCopyByUUIDAndOtherAttr("h2", isStrong));
    EXPECT_EQ(InlayDataHolder::Instance().GetByUUIDAndSlotID("h1", 2)->id, "g1");
    // Nothing is set into slot 0, and an empty slot gives a null pointer.
    EXPECT_FALSE(InlayDataHolder::Instance().GetByUUIDAndSlotID("h1", 0));
    const GameData& data = GameData::Instance();
    EXPECT_EQ(data.GetEquipNum("h1"), 2);
    EXPECT_EQ(data.GetEquipList("h2").front()->modelId, 700014);
    EXPECT_EQ(data.GetInlayDataList("h1").size(), 1u);
    EXPECT_TRUE(data.GetInlayDataList("h2").empty());
}

TEST(UserSimpleInfo, TellsOfAnotherPlayersRoles)
{
    // The JSON is split over two raw strings that are joined without a gap, so the comma at the
    // end of the first is part of the text. The template id is again built from model and star,
    // 201001 and 2.
    const auto other = DataSynHelper::ToNoOptObj<UserSimpleInfo>(
        R"({"playerName":"小红","player":{"isPlayer":true,"attrData":{"life":70}},)"
        R"("heroList":[{"roleBaseInfo":{"modeId":201001,"starLevel":2},"skillList":[{"skillId":"20100101_3"}]}]})");
    EXPECT_EQ(other->playerName, "小红");
    EXPECT_EQ(other->player->attrData.life, 70);
    EXPECT_EQ(other->heroList.at(0)->roleBaseInfo.TemplateId(), "201001_2");
    EXPECT_EQ(other->heroList.at(0)->skillList.at(0)->skillId, "20100101_3");
}
