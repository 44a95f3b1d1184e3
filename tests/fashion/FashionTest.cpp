/*
 * Plays through the fashion window, from trying on and buying to wearing, renewing and expiry, and
 * follows the looks into the city and a battle. Most tests run against a local server: the fixture
 * raises the login event and waits for prices and fashions, and some tests replace a reply or push
 * news to force a refusal or a new price. Checks compare the window, the model on the stage, the
 * worn set and the last request sent. The final test checks the sort order alone.
 */
#include "battle/flow/BattleDataMgr.h"
#include "battle/units/BattleRoleData.h"
#include "campaign/CopyCfgHelper.h"
#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "engine/render/Texture.h"
#include "engine/ui/Pictures.h"
#include "fashion/FashionDataHolder.h"
#include "fashion/FashionEvents.h"
#include "fashion/FashionLogic.h"
#include "fashion/FashionMgr.h"
#include "fashion/NetMsg_Fashion.h"
#include "fashion/UIFashionDetail.h"
#include "fashion/UIFashionRenew.h"
#include "hero/RoleMgr.h"
#include "lineup/ArmyInfo.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/ErrorService/ErrorService.pb.h"
#include "protocol/FashionService/FashionService.pb.h"
#include "protocol/FashionService/FashionUsed.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/ServerTest.h"
#include "tables/fashion/FashionTables.h"
#include "ui/SceneObjectExtension.h"
#include "util/TimeUtil.h"

using MsgDef::MSG_FASHION;

namespace
{

const std::string Window = "UI_Fashion/";

/// A fashion's place in its tab's list.
std::string CellOf(int32_t place)
{
    return Window + "scrollView/Grid/PartFashionItem_" + std::to_string(place) + "/offset/";
}

// Stops before "offset", unlike CellOf, because an empty cell shows its NullTipLabel beside that
// part and not inside it.
std::string OwnedCell(int32_t place)
{
    return Window + "ownedScrollView/Grid/PartFashionItem_" + std::to_string(place) + "/";
}

std::string Tip()
{
    return UiDriver::Text("UI_MsgTips/LblContent");
}

} // namespace

/// The main role is a man. The server sells suits 900001, 900004, 900006 and 900007.
class Fashions : public ServerTest
{
protected:
    Fashions()
    {
        // A minute behind, so that a new term has its full days left.
        AtServer([](LocalServer::Player& player)
                 { TimeUtil::SetServerTime(player.world.clock.Now() - TimeUtil::ONE_MINUTE_MILLIS); });
        // The login event starts the requests for prices and fashions. Without both, Buy would
        // find no plan and the window no cells.
        UIEventMgr::Raise(GameMainEvent::OnLogin);
        StepUntil([] { return FashionMgr::FashionData::BuyRenewCfg() && !FashionMgr::FashData().allFashList.empty(); });
    }
    // Buys the cheapest plan of a fashion. It waits for the answer and for the record, as the
    // tests look at both right afterwards.
    void Buy(int32_t fashionId, bool isWorn)
    {
        bool isDone = false;
        NetMsg_Fashion::SendBuy(
            fashionId, FashionMgr::FashionData::GetMinBuyPayCfgByFashionID(fashionId)->planid(), [&] { isDone = true; },
            isWorn);
        StepUntil([&] { return isDone && FashionMgr::IsHasFashion(fashionId); });
    }
    static void Open()
    {
        FashionLogic::ShowFashionView();
        Step();
        Step();
    }
    // Models on the stage are named after their model id, and that tells which look is shown, such
    // as 411002 for suit 900004.
    static bool IsOnStage(const std::string& object)
    {
        return UiDriver::Find("RoleModel_Fashion/modelPos/" + object) != nullptr;
    }
};

TEST_F(Fashions, AreTriedOnBoughtAndRenewed)
{
    Open();
    Picture("Fashion");
    // Place 1 holds suit 900004. Trying it on changes the model on the stage and nothing else: the
    // worn set stays empty and no new request goes out.
    ASSERT_TRUE(UiDriver::Click(CellOf(1) + "tryBtn"));
    EXPECT_TRUE(IsOnStage("411002"));
    EXPECT_FALSE(FashionMgr::GetFashionUsed()->SuitId) << "the model tries it on, not the player";
    EXPECT_EQ(Sent(MSG_FASHION), "08 01");

    const int64_t gold = Player().Gold();
    StepFor(0.3f); // he looks before he buys
    ASSERT_TRUE(UiDriver::Click(CellOf(1) + "button_buy"));
    StepFor(0.3f);
    Picture("FashionPrices");
    UiDriver::Click("UI_FashionRenew/offset/Sure");
    // The cheapest plan costs 100 gold, and the purchase also puts the suit on.
    StepUntil([&] { return Player().Gold() == gold - 100 && FashionLogic::IsWear(900004); });
    EXPECT_EQ(Sent(MSG_FASHION), "08 02 10 a4 f7 36 1a 08 39 30 30 30 30 34 5f 31 20 01") << "for 7 days";
    Step();
    EXPECT_FALSE(Views().IsOnShowing(UIFashionRenew::Id));

    // What he has comes last, and can be taken off or renewed.
    const std::string bought = CellOf(3);
    EXPECT_EQ(UiDriver::Text(bought + "Alredy"), "7天后到期");
    EXPECT_TRUE(UiDriver::Find(bought + "takeOffBtn"));
    Picture("FashionOwned");
    ASSERT_TRUE(UiDriver::Click(bought + "button_buyagain"));
    Step();
    Step();
    UiDriver::Click("UI_FashionRenew/offset/Sure");
    // The renewal adds to the running term: 7 days and 7 more make 14. It costs 90, so 190 gold
    // are gone in all.
    StepUntil([&] { return UiDriver::Text(bought + "Alredy") == "14天后到期"; });
    EXPECT_EQ(Player().Gold(), gold - 190);
}

TEST_F(Fashions, CostWhatTheServerSaysNow)
{
    Open();
    UiDriver::Click(CellOf(1) + "tryBtn");
    StepFor(0.3f);
    UiDriver::Click(CellOf(1) + "button_buy");
    StepFor(0.3f);
    // Keeps the path of the first price row and not the object, so each check reads what the
    // window shows at that moment.
    const std::string price = UiDriver::Find("UI_FashionRenew/offset/ScrollView/Grid")->Child(0)->Path() + "/Diamond";
    EXPECT_EQ(UiDriver::Text(price), "100");
    // Pushes a new price for the 7-day plan of 900004, without a request, while the price window
    // is open. The wait looks for the new number, so payment must differ from the one shown
    // before.
    const auto change = [&](int32_t payment, eSpecialItemId currency)
    {
        AtServer(
            [&](LocalServer::Player& player)
            {
                FashionService::FashionResponse news;
                auto& fashion = *news.mutable_fashioncommon()->mutable_buyrenewcfg()->add_buyrenewlist();
                fashion.set_fashionid(900004);
                FashionService::PayCfg& plan = *fashion.add_buycfg();
                plan.set_day(7);
                plan.set_payment(payment);
                plan.set_cointype(static_cast<int32_t>(currency));
                plan.set_planid("900004_1");
                news.set_error(0);
                player.Push(MSG_FASHION, news);
            });
        StepUntil([&] { return UiDriver::Text(price) == std::to_string(payment); });
    };
    change(300, eSpecialItemId::GuildCoin);
    // The picture has to change with the currency, or the right number would stand beside the
    // wrong coin.
    EXPECT_EQ(UiDriver::Find(price + "/Sprite")->Get<engine::Picture>()->MainTexture()->AssetPath(),
              "Assets/Textures/Item/guild_coin.png");
    // A price far above the player's gold. The click must send nothing, so the last request is
    // still the one from before.
    change(1'000'000'000, eSpecialItemId::Gold);
    UiDriver::Click("UI_FashionRenew/offset/Sure");
    // Gives a request that was wrongly sent the time to show up. Checking at once could miss it.
    AwaitAnswers();
    EXPECT_EQ(Sent(MSG_FASHION), "08 01") << "he can't pay it";
}

TEST_F(Fashions, ARefusedWearLeavesTheOldLookAndCanBeTriedAgain)
{
    // The wing is worn and the suit only owned, so the test can tell whether a refused suit
    // disturbs what was on before.
    Buy(900002, true);
    Buy(900001, false);
    Open();
    // Sets the server's next reply to a wear request. With suit 0 it carries only the error.
    // Otherwise it names the worn set, with the wing beside the suit.
    const auto answer = [this](int32_t error, int32_t suit)
    {
        FashionService::FashionResponse reply;
        reply.set_error(error);
        if (suit != 0)
        {
            auto& worn = *reply.mutable_fashioncommon()->mutable_usedfashion();
            worn.set_suitid(suit);
            worn.set_wingid(900002);
        }
        server.SetReply(MSG_FASHION, reply);
    };
    answer(ErrorService::FAIL, 0);
    ASSERT_TRUE(UiDriver::Click(CellOf(3) + "button_pulldown"));
    // After the refusal the stage shows the man's own model 100001 again, and the wing is still
    // worn.
    StepUntil([] { return !FashionLogic::IsWear(900001); });
    EXPECT_EQ(Sent(MSG_FASHION), "08 04 10 a1 f7 36");
    EXPECT_TRUE(IsOnStage("100001"));
    EXPECT_TRUE(FashionLogic::IsWear(900002));

    // The same button must work a second time, so the refusal may not leave it blocked or the suit
    // marked as worn.
    answer(0, 900001);
    ASSERT_TRUE(UiDriver::Click(CellOf(3) + "button_pulldown"));
    StepUntil([] { return FashionMgr::FashData().usedCache->SuitId == 900001; });
    Step();
    EXPECT_EQ(Tip(), "已穿上");
    EXPECT_TRUE(IsOnStage("411001"));
    // What others see of the player is built from the same set, so the suit and the wing must both
    // be in it, along with his sex and career.
    const auto army = FashionMgr::GetArmyFashion();
    EXPECT_EQ(army->suitId, 900001);
    EXPECT_EQ(army->wingId, 900002);
    EXPECT_EQ(army->gender, 1);
    EXPECT_EQ(army->career, 1);
}

TEST_F(Fashions, ARefusedTakeOffLeavesTheOldLookToo)
{
    Buy(900002, true);
    Buy(900001, true);
    Open();
    const std::string suit = CellOf(3);
    FashionService::FashionResponse refusal;
    refusal.set_error(ErrorService::FAIL);
    server.SetReply(MSG_FASHION, refusal);
    ASSERT_TRUE(UiDriver::Click(suit + "takeOffBtn"));
    // The suit leaves the local set right with the click, before the server has answered. The
    // refusal then has to put it back, which the next wait looks for.
    EXPECT_FALSE(FashionMgr::FashData().usedCache->SuitId);
    StepUntil([] { return FashionMgr::FashData().usedCache->SuitId == 900001; });
    Step();
    EXPECT_EQ(Sent(MSG_FASHION), "08 05 10 a1 f7 36");
    // Model and button must follow the restored set, and the tip for a successful take-off must
    // not appear.
    EXPECT_TRUE(IsOnStage("411001"));
    EXPECT_TRUE(UiDriver::Find(suit + "takeOffBtn"));
    EXPECT_NE(Tip(), "已卸下");
}

TEST_F(Fashions, GoWithTheirWearerIntoTheCityAndTheNextBattle)
{
    Buy(900002, true);
    Buy(900001, true);
    std::shared_ptr<ArmyInfo> army;
    BattleServer::BattleServerPara level;
    level.set_copyid(110101);
    // Enters the battle as the game does and keeps the player's army, which arrives as JSON. So
    // the test also covers that the fashions survive being written and read back.
    BattleDataMgr::Instance().RequestEnterBattle(*CopyCfgHelper::Instance().GetCopyCfg(110101), level,
                                                 [&army](int32_t, const auto& ours, const auto&)
                                                 { army = ArmyInfo::fromJson(ours.front()); });
    StepUntil([&army] { return army != nullptr; });
    // Builds the battle's data from that army alone. The suit and the wing have to arrive as model
    // ids, 411001 and 421001.
    const BattleFashionData inBattle =
        BattleRoleData(*army->player, true, army->armyMagic, army->armyFashion.get()).FashionData;
    EXPECT_EQ(inBattle.Suit.modelId, 411001);
    EXPECT_EQ(inBattle.Wing.modelId, 421001);

    // The city builds its model from the worn set. It is made without a parent, so the test
    // destroys it at the end.
    engine::SceneObject* const inCity = RoleMgr::PlayerModelNotPool(nullptr);
    ASSERT_TRUE(inCity);
    EXPECT_TRUE(inCity->Name().starts_with("411001")) << inCity->Name();
    EXPECT_TRUE(SceneObjectExtension::FindChildRecursive(inCity, "wing"));
    inCity->Destroy();
}

TEST_F(Fashions, GoWithTheirTermAndWithTheirPlayer)
{
    Buy(900004, true);
    EXPECT_EQ(FashionMgr::GetFashionUsed()->SuitId, 900004);
    // Eight days in seconds, one day more than the term of 7.
    PassTime(8 * 24 * 60 * 60);
    StepUntil([] { return !FashionMgr::IsHasFashion(900004) && !FashionMgr::GetFashionUsed()->SuitId; });
    EXPECT_EQ(FashionMgr::FashData().GetOwnedCnt(), 0);

    Buy(900001, true);
    Open();
    // The next player must not inherit anything, so logging out has to empty the lists and drop
    // the worn set even while the window is open.
    Logout();
    const FashionMgr::FashionData& data = FashionMgr::FashData();
    EXPECT_TRUE(data.allFashList.empty());
    EXPECT_EQ(data.GetOwnedCnt(), 0);
    EXPECT_FALSE(FashionLogic::IsWear(900001));
    EXPECT_FALSE(data.usedCache);
}

TEST_F(Fashions, TheDetailsSayWhatCanBeDone)
{
    // The row belongs to the table that the whole program reads, so it is changed in place and set
    // back at the end of the test.
    auto& rabbit = const_cast<CONFIG_fashion::FashionCommonCfg&>(*CONFIG_fashion::FashionCommonCfg::GetByKey(900005));
    rabbit.notAllowBuy = true;
    Open();
    // On the pet page the first pet stands on the stage although none is worn, so the page never
    // starts empty.
    UiDriver::Click(Window + "Tabs/Pet");
    Step();
    EXPECT_TRUE(IsOnStage("401001")) << "the first pet is shown, though none is worn";
    Picture("FashionPets");

    ASSERT_TRUE(UiDriver::Click(Window + "scrollView/Grid/PartFashionItem_1/offset")); // not for sale
    Step();
    Picture("FashionDetails");
    // A pet that isn't for sale brings a tip, and the details stay open. Trying it on is still
    // allowed: that closes them and puts its model 401002 on the stage.
    UiDriver::Click("UI_FashionDetail/button_buy");
    EXPECT_EQ(Tip(), "该时装暂不出售");
    EXPECT_TRUE(Views().IsOnShowing(UIFashionDetail::Id));
    UiDriver::Click("UI_FashionDetail/button_pulldown");
    Step();
    EXPECT_FALSE(Views().IsOnShowing(UIFashionDetail::Id));
    EXPECT_TRUE(IsOnStage("401002"));
    rabbit.notAllowBuy = false;
}

TEST_F(Fashions, OwnedSuitsBringMoreWithEachStep)
{
    Open();
    UiDriver::Click(Window + "Tabs/OwnedBtn");
    Step();
    // With nothing owned the cells show a placeholder, and the effect of the first step is
    // announced as not yet active.
    EXPECT_EQ(UiDriver::Text(OwnedCell(2) + "NullTipLabel"), "还没有时装");
    EXPECT_EQ(UiDriver::Text(Window + "Effect/enableTitle"), "已激活0件套效果");
    EXPECT_EQ(UiDriver::Text(Window + "Effect/disableTitle"), "1件套效果");

    // Adds one owned fashion straight to the client's data, without the server. An end of -1 means
    // that it never expires, and the doubled braces are plain ones to the formatter.
    const auto own = [](int32_t fashion, int32_t type, int64_t end = -1)
    {
        Sync({{DataSyn::FASHION_ITEM,
               fmt::format(R"({{"id":"{0}","fashionId":{0},"type":{1},"expiredTime":{2},"isBrought":true}})", fashion,
                           type, end),
               1, DataSyn::ADD_SINGLE}});
        Step();
    };
    // The pet comes first on purpose of the count: only the suit after it may fill a cell and
    // raise the effect to one piece with 500 life.
    own(900003, FashionService::Pet);
    own(900001, FashionService::Suit);
    EXPECT_EQ(UiDriver::Text(OwnedCell(0) + "offset/Alredy"), "永久");
    EXPECT_EQ(UiDriver::Text(OwnedCell(1) + "NullTipLabel"), "还没有时装") << "pets aren't listed";
    EXPECT_EQ(UiDriver::Text(Window + "Effect/enableTitle"), "已激活1件套效果");
    EXPECT_EQ(UiDriver::Text(Window + "Effect/ScrollView/After"), "生命 +500");
    own(900004, FashionService::Suit);
    own(900006, FashionService::Suit);
    // The fourth suit ended long ago, but its record is still there. It counts until the server
    // removes it, so the last step with 1000 life is reached.
    own(900007, FashionService::Suit, 1);
    EXPECT_EQ(UiDriver::Text(OwnedCell(3) + "offset/Alredy"), "已到期") << "until the server takes it back";
    EXPECT_EQ(UiDriver::Text(Window + "Effect/ScrollView/Finish"), "生命 +1000");
    EXPECT_TRUE(UiDriver::Find(Window + "Effect/FashionFnished"));
    Picture("FashionEffects");
}

TEST_F(Fashions, RecordsThatNobodyKnowsDoNoHarm)
{
    int32_t updates = 0;
    // The handler counts the updates in a local variable, so it has to be removed at the end of
    // the test.
    const RemovalAction heard = UIEventMgr::Register(FashionEvents::FashionUpdate, [&] { ++updates; });
    const std::string suit = R"({"id":"a","fashionId":900001,"type":2,"isBrought":true})";
    // An update for a record that isn't there adds it, and raises the event once.
    Sync({{DataSyn::FASHION_ITEM, suit, 1, DataSyn::UPDATE_SINGLE}});
    EXPECT_EQ(updates, 1);
    EXPECT_TRUE(FashionMgr::IsHasFashion(900001));
    Sync({{DataSyn::FASHION_ITEM, suit, 1, DataSyn::REMOVE_SINGLE}}); // of record "1"
    EXPECT_EQ(FashionDataHolder::Instance().GetFashionItemCnt(), 1);
    // An empty list replaces everything that was there, so the suit is gone although no removal
    // named it.
    Sync({{DataSyn::FASHION_ITEM, "{}", 1, DataSyn::UPDATE_LIST}});
    EXPECT_FALSE(FashionMgr::IsHasFashion(900001));
    heard();
}

TEST(FashionOrder, WhatCanBeBoughtComesFirstThenWhatEndsFirst)
{
    const auto item = [](int32_t id, int32_t type, bool isOwned, int64_t end)
    {
        FashionItem made(id, type);
        made.isBrought = isOwned;
        made.expiredTime = end;
        return made;
    };
    using namespace FashionService;
    // The list is already in the wanted order. The kind outweighs the rest: suits, then wings,
    // then pets, so a wing for sale still follows the owned suits. Within the suits the one not
    // owned leads, despite its higher id 9. The owned ones follow by their end as a plain number,
    // so -1 stands before 5, and with equal ends id 3 precedes 4.
    const FashionItem inOrder[] = {item(9, Suit, false, 99), item(7, Suit, true, -1), item(3, Suit, true, 5),
                                   item(4, Suit, true, 5),   item(2, Wing, false, 0), item(1, Pet, true, -1)};
    for (size_t i = 1; i < std::size(inOrder); ++i)
    {
        // Each pair is compared both ways round, as a sort needs the sign to turn when the two are
        // swapped.
        EXPECT_LT(FashionItem::OwnedSorter(inOrder[i - 1], inOrder[i]), 0) << i;
        EXPECT_GT(FashionItem::OwnedSorter(inOrder[i], inOrder[i - 1]), 0) << i;
    }
}
