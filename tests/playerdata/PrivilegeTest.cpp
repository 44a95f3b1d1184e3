/*
 * Checks how pushed privileges limit counts, switch features on and supply numbers, and what the
 * player is told when one is refused. A test builds the login category from text values,
 * serializes it and hands the bytes to the message handler, so parsing is covered too. Then it
 * asks PrivilegeDataMgr and reads the toast or box through Told. The manager is static, so the
 * fixture clears it before each test.
 */
#include "playerdata/PlayerHooks.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "playerdata/PrivilegeHelperExt.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "protocol/ProtobufHelper.h"
#include "support/PlayerTest.h"
#include "support/UiDriver.h"
#include "tables/AppReview/AppReview.h"

using CONFIG_AppReview::AppReview;
using Property = PrivilegeDataMgr::Property;

namespace
{

// Counts and switches both travel as text. The charge type decides whether a refusal offers a way
// to pay; left empty, it offers none.
struct Value
{
    std::string name;
    std::string value;
    std::string chargeType = {};
};

/// A player who has been told nothing yet.
class Privileges : public PlayerTest
{
protected:
    Privileges() { PrivilegeDataMgr::Clear(); }

    static void Push(const std::string& bytes) { PrivilegeDataMgr::NetMsg_Privilege::SynPrivilegeData(176, bytes); }
    static void PushLogin(const std::vector<Value>& values)
    {
        Privilege::AllPrivilege all;
        // Makes the category present even when values is empty. An empty login category and none
        // at all give different answers in the tests below.
        all.mutable_login();
        // Entries are added in the order given and repeated names are kept, which one of the cases
        // relies on.
        for (const Value& value : values)
        {
            Privilege::PrivilegeValue& entry = *all.mutable_login()->add_kv();
            entry.set_name(value.name);
            entry.set_value(value.value);
            entry.set_chargetype(value.chargeType);
        }
        Push(ProtobufHelper::Serialize(all));
    }

    /// The toast, or the box with its right button behind ">". It goes away.
    std::string Told()
    {
        // Stays empty when neither view is open. Closing what was read keeps it from being taken
        // for the answer to the next check.
        std::string told;
        if (Views().IsOnShowing(ViewID::UIMsgBox))
        {
            told = UiDriver::Text("offset/content") + " > " + UiDriver::Text("RightButton");
            Views().CloseViewOnly(ViewID::UIMsgBox);
        }
        else if (Views().IsOnShowing(ViewID::MsgTips))
        {
            told = UiDriver::Text("LblContent");
            Views().CloseViewOnly(ViewID::MsgTips);
        }
        return told;
    }
};

// The same sentence opens WayToFirst; there it stands in a box with a button, here in a toast
// without one.
constexpr const char* Closed = "提升VIP等级后可购买体力";
constexpr const char* UsedUp = "今日购买次数已用完";
constexpr const char* WayToMore = "购买次数已用完，提升VIP等级可增加次数 > 前往充值";
constexpr const char* WayToFirst = "提升VIP等级后可购买体力 > 前往充值";

} // namespace

TEST_F(Privileges, LimitWhatThePlayerMayDo)
{
    // The used count must be below the limit: 2 of 3 passes, 3 of 3 does not. A charge type
    // containing "vip" in either case brings the box, and a limit of 0 changes its text from more
    // purchases to the first one. Text that is no number counts as 0, and names must match in
    // case.
    const struct
    {
        std::vector<Value> pushed;
        int32_t used;
        bool passes;
        int32_t limit;
        std::string told;
    } cases[] = {
        {{{"buyPowerCount", "3", "vip4"}}, 2, true, 3, ""},
        {{{"buyPowerCount", "3", "vip4"}}, 3, false, 3, WayToMore},
        {{{"buyPowerCount", "3"}}, 3, false, 3, UsedUp},
        {{{"buyPowerCount", "0", "MyVIP"}}, 0, false, 0, WayToFirst},
        {{{"buyPowerCount", "many"}}, 0, false, 0, UsedUp},
        {{{"buyPowerCount", "2"}, {"buyPowerCount", "9"}}, 2, false, 2, UsedUp}, // the first counts
        {{{"BuyPowerCount", "3"}}, 0, false, 0, UsedUp},
        {{}, 0, false, 0, UsedUp},
    };
    int32_t limit = 7;
    EXPECT_FALSE(PrivilegeDataMgr::CheckCnt(Privilege::buyPowerCount, 0, limit)) << "nothing has come";
    EXPECT_EQ(Told(), UsedUp);
    for (const auto& c : cases)
    {
        PushLogin(c.pushed);
        EXPECT_EQ(PrivilegeDataMgr::CheckCnt(Privilege::buyPowerCount, c.used, limit), c.passes) << c.told;
        EXPECT_EQ(limit, c.limit);
        EXPECT_EQ(Told(), c.told);
        // Asks again with the last argument false: the same answer, but nothing may be shown.
        EXPECT_EQ(PrivilegeDataMgr::CheckCnt(Privilege::buyPowerCount, c.used, limit, false), c.passes);
        EXPECT_EQ(Told(), "");
    }
}

TEST_F(Privileges, AreAskedForByWhatIsLeftAndBySeveral)
{
    int32_t limit = 7;
    // What is left decides alone: 1 passes although nothing has been pushed, and 0 fails below
    // despite a limit of 20. The limit is merely reported.
    EXPECT_TRUE(PrivilegeDataMgr::CheckCntByLeftCnt(Privilege::buyPowerCount, 1, limit));
    EXPECT_EQ(limit, 0);
    EXPECT_FALSE(PrivilegeDataMgr::CheckCanUseTime(Privilege::buyPowerCount, 0, 0, limit, false));
    PushLogin({{"buyPowerCount", "20", "vip"}});
    EXPECT_FALSE(PrivilegeDataMgr::CheckCntByLeftCnt(Privilege::buyPowerCount, 0, limit));
    EXPECT_EQ(limit, 20);
    EXPECT_EQ(Told(), WayToMore);
    // The two counts are added and may reach the limit: 10 + 10 fits into 20, 12 + 10 does not.
    // Without any record, 0 + 0 was refused above.
    EXPECT_TRUE(PrivilegeDataMgr::CheckCanUseTime(Privilege::buyPowerCount, 10, 10, limit));
    EXPECT_FALSE(PrivilegeDataMgr::CheckCanUseTime(Privilege::buyPowerCount, 12, 10, limit));
    EXPECT_EQ(limit, 20);
    EXPECT_EQ(Told(), WayToMore);
}

TEST_F(Privileges, SwitchFeaturesOn)
{
    EXPECT_FALSE(PrivilegeDataMgr::CheckIsEnable(Privilege::buyPowerCount));
    EXPECT_EQ(Told(), Closed);
    // Case and surrounding blanks don't matter, but "1" is not taken for true. The first element
    // spells out std::pair because the type of the list is deduced from it.
    for (const auto& [value, isOn] : {std::pair("True", true), {" true ", true}, {"false", false}, {"1", false}})
    {
        PushLogin({{"buyPowerCount", value, "other"}});
        EXPECT_EQ(PrivilegeDataMgr::CheckIsEnable(Privilege::buyPowerCount), isOn) << value;
        EXPECT_EQ(Told(), isOn ? "" : std::string(Closed) + " > ") << "nothing leads to this kind of charge";
    }
}

TEST_F(Privileges, LeadToTheVipWindow)
{
    int shown = 0;
    PlayerHooks::Instance().showVip = [&] { ++shown; };
    for (const char* chargeType : {"sVip3", "monthCard"})
    {
        PrivilegeHelperExt::ShowEnableorImprovePrivilegeTip("更多？", chargeType);
        Picture("PrivilegeTip");
        UiDriver::Click("RightButton");
        // Gives the box time to close after the click.
        StepFor(0.2f);
        EXPECT_FALSE(Views().IsOnShowing(ViewID::UIMsgBox));
    }
    EXPECT_EQ(shown, 2);
    // Another view's id does not open the VIP window, so the count stays at 2.
    PrivilegeHelperExt::Show(ViewID::CareerArena);
    EXPECT_EQ(shown, 2);
    // The hook refers to the local counter and must be gone before the test returns.
    PlayerHooks::Instance() = {};
}

TEST_F(Privileges, GiveNumbers)
{
    bool isEnabled = true;
    std::string chargeType = "old";
    // With no record at all the default of 1 is not used: the answer is 0 and disabled, and the
    // old charge type is wiped. An empty login category, pushed next, does give the default and
    // counts as enabled.
    EXPECT_EQ(PrivilegeDataMgr::GetIntVal(Privilege::buyPowerCount, isEnabled, chargeType, 1), 0) << "nothing has come";
    EXPECT_FALSE(isEnabled);
    EXPECT_EQ(chargeType, "");
    PushLogin({});
    EXPECT_EQ(PrivilegeDataMgr::GetIntVal(Privilege::buyPowerCount, isEnabled, 1), 1);
    EXPECT_TRUE(isEnabled);
    PushLogin({{"buyPowerCount", " +3 ", "vip"}});
    EXPECT_EQ(PrivilegeDataMgr::GetIntVal(Privilege::buyPowerCount, isEnabled, chargeType, 1), 3);
    EXPECT_EQ(chargeType, "vip");
    // Beyond the largest int32_t, 2'147'483'647. The value becomes 0 and disabled rather than the
    // default, and the last argument makes it tell the player.
    PushLogin({{"buyPowerCount", "3000000000"}});
    EXPECT_EQ(PrivilegeDataMgr::GetIntVal(Privilege::buyPowerCount, isEnabled, 1, true), 0);
    EXPECT_FALSE(isEnabled);
    EXPECT_EQ(Told(), Closed);
}

TEST_F(Privileges, ComeByCategoriesAndGoAtTheLogout)
{
    std::vector<std::string> told;
    RemovalActions removals;
    const auto listen = [&](const char* name, const FRP::IEventStream<Property>& stream)
    {
        removals += stream.Subscribe(
            [&told, name, stream](const Property& record)
            {
                // Distinguishes no record, -1, from a record without entries, 0. While listeners
                // run, Sample still gives the former record, hence "login 1 after -1".
                const auto size = [](const Property& property) { return property ? property->kv_size() : -1; };
                told.push_back(fmt::format("{} {} after {}", name, size(record), size(stream.Sample())));
            });
    };
    listen("login", PrivilegeDataMgr::loginData());
    listen("arena", PrivilegeDataMgr::arenaData());
    PushLogin({{"buyPowerCount", "3"}});
    PushLogin({});
    EXPECT_EQ(told, (std::vector<std::string>{"login 1 after -1", "login 0 after 1"}));

    SetPrivileges(0);
    PushLogin({});
    int32_t limit = 0;
    // The empty login push replaced its own category and left the arena's entries in place.
    EXPECT_TRUE(PrivilegeDataMgr::CheckCnt(Privilege::arenaMaxCount, 0, limit)) << "another category";
    told.clear();
    Logout();
    EXPECT_EQ(told, (std::vector<std::string>{"arena -1 after 4", "login -1 after 0"}));
    EXPECT_FALSE(PrivilegeDataMgr::CheckCnt(Privilege::arenaMaxCount, 0, limit, false));
}

TEST_F(Privileges, DontCountWhileVipIsHidden)
{
    // The first row stays for as long as the process does.
    auto& review = const_cast<AppReview&>(*AppReview::GetAppReviewCfgByFunType(AppReview::funType::OPEN_VIP));
    // The row outlives the test, so its state is put back at the end. A failed EXPECT does not
    // leave the function, so that line is still reached.
    const auto before = std::exchange(review.state, CONFIG_AppReview::FunState::CLOSE);
    PushLogin({{"buyPowerCount", "3"}});
    int32_t limit = 7;
    // With VIP hidden, 9 used of 3 passes, as do nothing left and a privilege that was never
    // pushed; the limit reads 0.
    EXPECT_TRUE(PrivilegeDataMgr::CheckCnt(Privilege::buyPowerCount, 9, limit));
    EXPECT_TRUE(PrivilegeDataMgr::CheckCntByLeftCnt(Privilege::buyPowerCount, 0, limit));
    EXPECT_TRUE(PrivilegeDataMgr::CheckCanUseTime(Privilege::buyPowerCount, 9, 9, limit));
    EXPECT_EQ(limit, 0);
    EXPECT_TRUE(PrivilegeDataMgr::CheckIsEnable(Privilege::isAllowReport));
    EXPECT_EQ(Told(), "");
    review.state = before;
}
