/*
 * Opens pages of the activity centre against a local server and checks what they show, what
 * requests they send and where their buttons lead. A test usually changes the player on the server
 * through AtServer, waits with StepUntil until the page has caught up, then clicks objects by
 * scene path and compares labels, sprites and request bytes. EmptiedTable takes the rows out of a
 * configuration table for the length of a scope, and ContestPlaces scripts the answers to ranking
 * requests. Request bytes are compared as hex text in protobuf wire format, so a changed field
 * number or value breaks those tests.
 */
#include "ActivityPageTest.h"
#include "activity/rank/ActivityRankTypeItem.h"
#include "engine/phone/Phone.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "localserver/World.h"
#include "localserver/services/MonthCards.h"
#include "net/NetworkTaskMgr.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/RankService/RankService.pb.h"
#include "protocol/request/request.pb.h"
#include "social/ranking/RankingDataMgr.h"
#include "startup/charge/ChargeCfgDataManager.h"
#include "startup/sdk/SDKMgr.h"
#include "support/ReplacedMethods.h"
#include "support/TableFiles.h"
#include "util/Base64.h"
#include "util/Json.h"

using localserver::Deed;

class ActivityPages : public ActivityPageTest
{
protected:
    // Paths start at the parent of the pages. The vitality lists hang there under "Table", beside
    // the UnScroll node that Page() searches, so the vitality tests come through here.
    static const SceneObject* Find(const std::string& path)
    {
        return UiDriver::Find("UI_ActivityMain/offset/PanelRight/SubItemParent/" + path);
    }

    static constexpr int32_t ArenaCoin = 5; // in the record that the centre follows
};

// --- vitality

TEST_F(ActivityPages, VitalityOpensChests)
{
    // Five wins and one recruiting bring the player to 60 points. The bar runs to 100, hence 0.6,
    // and the first three chests are within reach.
    AtServer(
        [](LocalServer::Player& player)
        {
            for (int32_t i = 0; i < 5; ++i)
            {
                player.Did({Deed::WinLevel, 110101, 3});
            }
            player.Did({Deed::Recruit, 1, 3});
        });
    Open("1061");
    const std::string bar = "Table/Progress/UI_ActivityProgress(Clone)/offset/";
    // The points come from the server, so the label is awaited before the bar and the chests are
    // read.
    StepUntil([&] { return Find(bar + "Label")->Get<engine::Label>()->Text() == "总活跃度：60"; });
    EXPECT_FLOAT_EQ(Find(bar + "Progress")->Get<engine::Slider>()->Value(), 0.6f);
    Picture("ActivityVitality");
    // Kept as a reference and used again after a reward has been taken: the page has to redraw
    // these chests in place for the later checks to hold.
    const auto& chests = Find(bar + "Table_box")->Children();
    std::string open;
    for (const SceneObject* chest : chests)
    {
        // The effect marks a chest that can be taken now. It is off both for a chest out of reach
        // and, as checked further down, for one already taken.
        open += chest->FindChild("fx_baoxiang")->IsActive() ? "+" : "-";
    }
    EXPECT_EQ(open, "+++--");

    // The fifth chest needs 100 points and there are 60, so the button in its pop-up just closes
    // it and no request goes out.
    UiDriver::Click(*chests[4]);
    StepFor(0.5f);
    EXPECT_EQ(UiDriver::Text("UI_CopyBoxReward/offset/Tips"), "活跃度达到100可以领取");
    UiDriver::Click("UI_CopyBoxReward/offset/BtnReceive");
    StepFor(0.5f);
    EXPECT_FALSE(Views().IsOnShowing(ViewID::UI_CopyBoxReward));
    EXPECT_EQ(Sent(MsgDef::MSG_ACTIVITY_VITALITY_TYPE), "");

    UiDriver::Click(*chests[2]);
    StepFor(0.5f);
    Picture("ActivityVitalityChest");
    UiDriver::Click("UI_CopyBoxReward/offset/BtnReceive");
    TakeReward();
    // Field 1 holds 2, and field 4 holds the one-character text "3" (hex 33), the number of the
    // chest at index 2.
    EXPECT_EQ(Sent(MsgDef::MSG_ACTIVITY_VITALITY_TYPE), "08 02 22 01 33");
    EXPECT_FALSE(chests[2]->FindChild("fx_baoxiang")->IsActive());
    EXPECT_EQ(chests[2]->Get<engine::Sprite>("background")->SpriteName(), "ect_BaoXiang_02");

    const SceneObject& first = *Find("Table/ScrollRight/Grid")->Children().front();
    UiDriver::Click(*first.FindChild("btn_duihuan"));
    TakeReward();
    // Taking a row's reward uses the same message with 1 in field 1, the activity "1061" in field
    // 2 and the row "11" in field 3.
    EXPECT_EQ(Sent(MsgDef::MSG_ACTIVITY_VITALITY_TYPE), "08 01 12 04 31 30 36 31 1a 02 31 31");
}

TEST_F(ActivityPages, ChestsStandInTheOrderOfTheirNumbers)
{
    Open("1061");
    // Writes the points and the chests straight into the player's record, so the layout is tested
    // without any deeds. The text must be valid JSON, because the parsed result is dereferenced at
    // once.
    const auto change = [this](const char* chests)
    {
        AtServer(
            [chests](LocalServer::Player& player)
            {
                auto& record = player.records.Change(DataSyn::ActivityVitalityType, "1061");
                record["activeCount"] = 45;
                record["subBoxItemList"] = *Json::Parse(chests);
            });
    };
    const std::string bar = "Table/Progress/UI_ActivityProgress(Clone)/offset/";
    // Joins the amounts of the visible chests from left to right, with "!" after one that can be
    // taken. Hidden chests add nothing, so an empty text means that none is shown.
    const auto shown = [&]
    {
        std::string texts;
        for (const SceneObject* chest : Find(bar + "Table_box")->Children())
        {
            texts += chest->IsActive()
                         ? TextIn(*chest, "amount") + (chest->FindChild("fx_baoxiang")->IsActive() ? "! " : " ")
                         : "";
        }
        return texts;
    };
    // The ids arrive as 10, 2, 1. Ordered as numbers they give 30, 60, 90; ordered as text they
    // would run 1, 10, 2 and give 30, 90, 60. With 45 points just the first can be taken.
    change(R"([{"cfgId":"10","count":90},{"cfgId":"2","count":60},{"cfgId":"1","count":30}])");
    StepUntil([&] { return shown() == "30! 60 90 "; });
    // Three chests are wanted and five objects exist: the two left over are hidden, not removed.
    EXPECT_EQ(Find(bar + "Table_box")->Children().size(), 5u) << "as before";
    // 45 points against the highest chest's 90 make 0.5.
    EXPECT_FLOAT_EQ(Find(bar + "Progress")->Get<engine::Slider>()->Value(), 0.5f);
    // Without chests there is no highest count to measure against, and the bar has to stand at 0
    // although the player still has 45 points.
    change("[]");
    StepUntil([&] { return shown().empty(); });
    EXPECT_FLOAT_EQ(Find(bar + "Progress")->Get<engine::Slider>()->Value(), 0);
}

TEST_F(ActivityPages, VitalityWithoutChestsLeavesTheirPlaceToTheList)
{
    Open("1061");
    // This flag in the record makes the page swap its short list and the bar for the longer list,
    // ScrollRightAll, while the page is open.
    AtServer([](LocalServer::Player& player)
             { player.records.Change(DataSyn::ActivityVitalityType, "1061")["isCanGetReward"] = false; });
    const SceneObject& lists = *Find("Table");
    StepUntil([&] { return lists.FindChild("ScrollRightAll")->IsActive(); });
    EXPECT_FALSE(lists.FindChild("ScrollRight")->IsActive());
    EXPECT_FALSE(lists.FindChild("Progress")->Children().front()->IsActive());
    EXPECT_EQ(lists.FindChild("ScrollRightAll/Grid")->Children().size(), 5u);
    Picture("ActivityVitalityAll");
}

// --- the server takes activities out of their tables

/// A table that has lost its rows.
class EmptiedTable
{
public:
    // The file name is what follows the last slash; a path without one is taken whole, as npos + 1
    // is 0. The packaged text is read before anything is pushed, because the destructor needs it
    // to put the rows back.
    explicit EmptiedTable(const std::string& path)
        : m_file(path.substr(path.rfind('/') + 1)), m_packaged(*TableText::Read("Assets/Config/Activity/" + path))
    {
        // Keeps the text up to and including the first line break, which is the header line, so
        // the table still has its columns but no rows.
        Push(m_packaged.substr(0, m_packaged.find('\n') + 1));
    }
    ~EmptiedTable() { Push(m_packaged); }
    // A copy would push the packaged rows back at its own end, while the first object should still
    // keep the table empty.
    EmptiedTable(const EmptiedTable&) = delete;

private:
    // Emptying and restoring both pass through here, so each of them begins an edition of its own.
    void Push(const std::string& text) const
    {
        PushTable(m_file, text);
        TableText::BeginEdition();
    }
    const std::string m_file;
    const std::string m_packaged;
};

TEST_F(ActivityPages, AnActivityThatIsGoneLeadsNowhere)
{
    // Each page is opened while its table is whole, and then loses the table before its button is
    // clicked. The first entry spells out std::tuple because the type of the list is deduced from
    // it; the braced ones follow.
    for (const auto& [activity, table, button] :
         {std::tuple{"1031", "ActivityRateTypeCfg.csv", "offset/Btn_Go"},
          {"1081", "ActivityRankTypeCfg.csv", "offset/Btn_Rank"},
          {"1091", "ActivityDailyDiscountItemCfg.csv", "Btn_Buy"},
          {"1101", "ActivityRedEnvelopeTypeCfg.csv", "offset/Bottem/Btn_Receive"},
          {"1151", "ActivityGrowthFund/GrowthFundBasic.csv", "Part_GrowthFundTitle(Clone)/BtnBuy"}})
    {
        Open(activity);
        // Looked up before the table is emptied, so that the click lands on a button drawn from
        // the full table.
        const SceneObject* const target = UiDriver::Find(button);
        ASSERT_TRUE(target) << button;
        // Lives until the end of this round, so the rows are back before the next activity is
        // opened.
        const EmptiedTable gone(table);
        StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
        UiDriver::Click(*target);
        StepFor(0.3f);
        // The click must leave the player in the activity centre, without a crash or a change to
        // another view.
        EXPECT_TRUE(Views().IsOnShowing(ActivityMainView::Id)) << activity;
    }
}

TEST_F(ActivityPages, ARankingMayComeWhenItsActivityIsGone)
{
    // Holding the reply fixes the order: the page asks, the table loses its rows, and then the
    // ranking arrives for an activity that has no row any more.
    server.Add({.kind = LocalServer::Fault::Kind::Hold, .command = MsgDef::MSG_ACTIVITY_CHARGE_RANK});
    Open("1191");
    const EmptiedTable gone("ActivityChargeRank/ActivityChargeRankCfg.csv");
    server.ReleaseHeld();
    StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
    EXPECT_TRUE(Views().IsOnShowing(ActivityMainView::Id));
}

// --- contests

TEST_F(ActivityPages, AContestAsksOnceForThePlayersPlace)
{
    const auto asked = std::make_shared<int>(0); // the server may outlive the test's body
    server.Run(
        [asked](LocalServer::World& world)
        {
            // Each ranking request changes the player's coins. As the page asks again at a new
            // record, a page that did not tell this change from others would go on asking without
            // end.
            world.onRequest = [asked, &world](const auto&, const request::Request& request)
            {
                if (request.header().command() == MsgDef::MSG_RANKING) // a record of the player comes with the reply
                {
                    world.FindPlayer("me", 1)->Give(ArenaCoin, ++*asked);
                }
            };
        });
    Open("1081");
    StepUntil([] { return TextIn(Page(), "offset/Rank/MyRank") != ""; });
    // Gives a second request time to show up; without this pause the count could be read too early
    // and pass by luck.
    StepFor(2);
    // The counter is read where it is written, inside the server's own run.
    server.Run([asked](LocalServer::World&) { EXPECT_EQ(*asked, 1); });
    EXPECT_NE(TextIn(Page(), "offset/Rank/MyRank"), "未上榜");
    Picture("ActivityRank");

    const auto rows = Rows("offset/Scroll View/Grid");
    ASSERT_EQ(rows.size(), 5u);
    // The third place has a trophy instead of a text, while the fourth row covers places 4 to 10
    // and has a text put together from three labels.
    EXPECT_EQ(rows[2]->Get<engine::Sprite>("RankTrophy")->SpriteName(), "font_3rd");
    EXPECT_FALSE(rows[2]->FindChild("RankLabel")->IsActive());
    EXPECT_FALSE(rows[3]->FindChild("RankTrophy")->IsActive());
    EXPECT_EQ(TextIn(*rows[3], "RankLabel/left") + TextIn(*rows[3], "RankLabel/Label") +
                  TextIn(*rows[3], "RankLabel/right"),
              "4至10");
    EXPECT_EQ(rows[0]->FindChild("Table")->Children().size(), 3u);

    UiDriver::Click(*Page().FindChild("offset/Btn_Rank"));
    StepUntil([] { return !RankingDataMgr::Instance().rankingList().empty(); }, Frame);
    EXPECT_TRUE(Views().IsOnShowing(ViewID::Ranking));
}

// Call Answer first and Ask second: Answer sets the reply that the server will give, and Ask
// changes the player's record, which makes the page request it. Place reads the result from the
// page.
class ContestPlaces : public ActivityPages
{
protected:
    /// What the server says from now on.
    void Answer(RankService::ERankResultType result, int32_t place)
    {
        RankService::MsgRankResponse reply;
        reply.set_requesttype(RankService::RANK_MY_INFO);
        reply.set_ranktype(0);
        reply.set_resulttype(result);
        // The player's place travels in the team field. Zero stands for having no place, which the
        // page shows as "未上榜".
        reply.mutable_baserankinfo()->set_team(place);
        server.SetReply(MsgDef::MSG_RANKING, reply);
    }
    /// The page asks at each new record of the player.
    void Ask() const
    {
        AtServer([](LocalServer::Player& player) { player.Give(ArenaCoin, 1); });
    }
    static std::string Place() { return TextIn(Page(), "offset/Rank/MyRank"); }
};

// The refusal carries the place 5, and the page must ignore it because of the result type. Later
// answers still have to get through.
TEST_F(ContestPlaces, ARefusalChangesNothing)
{
    Answer(RankService::NOT_LEVEL, 5);
    Open("1081");
    // Waiting for the request and then for the end of the waiting view makes sure that the refusal
    // has been handled. Otherwise the empty label could just mean that no answer had come yet.
    StepUntil([this] { return Sent(MsgDef::MSG_RANKING) == "08 05 10 00"; });
    StepUntil([] { return !Views().IsOnShowing(ViewID::NewUIWaiting); });
    EXPECT_EQ(Place(), "");
    Answer(RankService::SUCCESS, 7);
    Ask();
    StepUntil([] { return Place() == "7"; });
    // A place that was shown before must be replaced, so 7 gives way to the text for no place.
    Answer(RankService::SUCCESS, 0);
    Ask();
    StepUntil([] { return Place() == "未上榜"; });
}

TEST_F(ContestPlaces, AnAnswerThatComesLateIsShown)
{
    Answer(RankService::SUCCESS, 7);
    server.Add({.kind = LocalServer::Fault::Kind::Hold, .command = MsgDef::MSG_RANKING});
    Open("1081");
    StepUntil(
        []
        {
            // Drives the network tasks by hand until the unanswered request brings up the message
            // box.
            NetworkTaskMgr::Instance().OnUpdateTask();
            return Views().IsOnShowing(ViewID::UIMsgBox);
        },
        0.5f);
    EXPECT_EQ(Place(), "未上榜") << "as far as he knows";
    UiDriver::Click("UI_MsgBox/offset/MiddleButton"); // connects anew
    StepUntil([] { return Place() == "7"; });
}

TEST_F(ActivityPages, PlacesAndRewardsAreReadFromTheTable)
{
    const struct
    {
        const char* range;
        const char* start;
        const char* end;
        // True when the range is a single place. "3" then serves as both start and end, whereas
        // "5_" has no upper end and gives an empty text for it.
        bool isOne;
    } ranges[] = {{"3", "3", "3", true}, {"4_10", "4", "10", false}, {"5_", "5", "", false}};
    for (const auto& each : ranges)
    {
        const ActivityRankTypeSubCfg row{.rankRange = each.range};
        EXPECT_EQ(row.GetRankRangeStart(), each.start);
        EXPECT_EQ(row.GetRankRangeEnd(), each.end);
        EXPECT_EQ(row.IsJustRankNotRankge(), each.isOne);
    }
    // Writes goods as "id x count" for comparison. The row has the id 11 because the server's
    // changes are looked up by activity and row.
    const auto goodsOf = [](const char* reward)
    {
        std::string text;
        for (const auto& goods : ActivityRankTypeSubCfg{.reward = reward, .id = 11}.GetRewards("1081"))
        {
            text += std::to_string(goods.goodsId) + "x" + std::to_string(goods.goodsCount) + " ";
        }
        return text;
    };
    EXPECT_EQ(goodsOf("1001_5,2002_1"), "1001x5 2002x1 ");
    EXPECT_EQ(goodsOf(""), "");
    // The change for row 11 of activity 1081 replaces the whole reward: two kinds of goods in the
    // table become the single 801001x7.
    Sync({{DataSyn::ActivityModifiedCfg, R"({"id":1081,"version":9,"rewardStrMap":{"11":"801001_7"}})", 99}});
    EXPECT_EQ(goodsOf("1001_5,2002_1"), "801001x7 ");
}

// --- month cards

TEST_F(ActivityPages, MonthCardsLastAsLongAsTheyWereBoughtFor)
{
    // Declared before the replacement that refers to it, so it is destroyed after it.
    std::string bought;
    ReplacedMethods replaced;
    // Stands in for the purchase request, so clicks are written down and nothing is paid. The
    // friend's id is empty when buying for oneself, which is why the record reads "2 3 ".
    replaced.Add("ActivityMainLogic", "BuyMonthCardReq",
                 [&bought](int32_t product, const std::string& friendId)
                 { bought += std::to_string(product) + friendId + " "; });
    Open("1021");
    const SceneObject& normal = *Page().FindChild("offset/bg_monthcard1");
    const SceneObject& extr = *Page().FindChild("offset/bg_monthcard2");
    EXPECT_EQ(TextIn(normal, "DayReceive"), "每天获得100元宝");
    EXPECT_EQ(TextIn(normal, "ResidualTime1"), "尚未购买");
    EXPECT_EQ(TextIn(normal, "btn_buy1/Label"), "购买");
    UiDriver::Click(*normal.FindChild("btn_buy1"));
    UiDriver::Click(*extr.FindChild("btn_buy2"));
    EXPECT_EQ(bought, "2 3 ");
    Picture("ActivityMonthCards");

    // Adds the days of a card directly on the server, once for each purchase, without passing
    // through payment.
    const auto deliver = [this](ChargeType product, int32_t times)
    {
        AtServer(
            [=](LocalServer::Player& player)
            {
                for (int32_t i = 0; i < times; ++i)
                {
                    localserver::AddCardDays(player, static_cast<int32_t>(product));
                }
            });
    };
    // Five purchases of 30 days make 150, and the card can still be renewed.
    deliver(ChargeType::MonthCard, 5);
    deliver(ChargeType::MonthCardLiftLong, 1);
    StepUntil([&] { return TextIn(normal, "ResidualTime1") == "剩余150天"; });
    StepUntil([&] { return extr.FindChild("active")->IsActive(); });
    // The lifelong card has nothing to renew, so its button goes away, while the normal card's
    // button changes from buying to renewing.
    EXPECT_FALSE(extr.FindChild("btn_buy2")->IsActive());
    EXPECT_EQ(TextIn(normal, "btn_buy1/Label"), "续费");
    Picture("ActivityMonthCardsBought");
    UiDriver::Click(*normal.FindChild("btn_buy1"));
    EXPECT_EQ(bought, "2 3 2 ");
    // The sixth purchase makes 180 days. That is the limit: the next click shows a tip and the
    // record of purchases stays as it was.
    deliver(ChargeType::MonthCard, 1);
    StepUntil([&] { return TextIn(normal, "ResidualTime1") == "剩余180天"; });
    UiDriver::Click(*normal.FindChild("btn_buy1"));
    EXPECT_EQ(UiDriver::Text("UI_MsgTips"), "月卡的天数已达上限");
    EXPECT_EQ(bought, "2 3 2 ");
}

TEST_F(ActivityPages, AMonthCardIsPaidForAndCounts)
{
    engine::Phone::SetAnswer("com.quillmere.sdk.SdkManager", "login", std::nullopt); // he is in already
    // Payments go to the service named in the local server's settings, so the purchase is credited
    // to the player there and comes back as 30 days.
    engine::Phone::SetPaymentService(server.ClientSettings().sdk.paymentService);
    SDKMgr::Instance().InitSDK();
    Open("1021");
    const SceneObject& card = *Page().FindChild("offset/bg_monthcard1");
    UiDriver::Click(*card.FindChild("btn_buy1"));
    StepUntil([&] { return TextIn(card, "ResidualTime1") == "剩余30天"; });
    EXPECT_EQ(TextIn(card, "btn_buy1/Label"), "续费");
    const std::vector<engine::Phone::Record> calls = engine::Phone::Journal();
    const auto pay = std::ranges::find(calls, "pay", &engine::Phone::Record::method);
    // The search result is dereferenced below, so the test has to stop here if no payment was
    // made.
    ASSERT_NE(pay, calls.end());
    // The last argument of the call is Base64 around JSON. The friend's id must be null there, not
    // an empty text.
    EXPECT_THAT(Base64::Decode(std::get<std::string>(pay->arguments.back())), testing::HasSubstr(R"("friendId":null)"))
        << "it is no gift";
}

TEST_F(ActivityPages, TheRulesOfMonthCardsOpenAtTheCard)
{
    Open("1021");
    // Opens the rules through the given button, reads how far they are scrolled and closes them
    // again, so that the next button can be clicked. A larger y means further down.
    const auto topOf = [](const std::string& button)
    {
        UiDriver::Click(*Page().FindChild("offset/" + button));
        StepFor(0.5f);
        const float top = UiDriver::Find("UI_MonthCardRule/ScrollView")->LocalPosition().y;
        Picture("ActivityMonthCardRules");
        UiDriver::Click("UI_MonthCardRule/ButtonClose");
        StepFor(0.5f);
        return top;
    };
    const float normal = topOf("bg_monthcard1/bg1/btn_details1");
    const float extr = topOf("bg_monthcard2/bg1/btn_details2");
    EXPECT_GT(normal, 0);
    // The second card's rules stand below those of the first, so its button has to scroll further.
    EXPECT_GT(extr, normal);
    UiDriver::Click("UI_ActivityMain/offset/PanelRight/TitleParent/Part_MonthCardTitle(Clone)/BtnRule");
    StepFor(0.5f);
    // The button in the title belongs to no single card and opens the rules at their beginning.
    EXPECT_EQ(UiDriver::Find("UI_MonthCardRule/ScrollView")->LocalPosition().y, 0);
}
