/*
 * Checks how many tries the trials have left, how used ones are bought back with gold and what the
 * hub shows of them. No trial is fought here: the tests write the used tries straight into the
 * player's state through TrialOf, then read the outcome from the service's replies. Records turns
 * such a reply into lines of text, so that a whole list can be compared at once.
 */
#include "ServiceTest.h"
#include "localserver/services/Trials.h"
#include "protocol/CopyTrialService/CopyTrialService.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "protocol/PveService/PveService.pb.h"
#include "util/GameTypes.h"

#include <fmt/format.h>
#include <gmock/gmock.h>

using namespace CopyTrialService;
using testing::ElementsAre;

namespace
{

class TrialTriesTest : public ServiceTest
{
protected:
    MsgTrialResponse Ask(eTrialType type, int32_t trial = 0)
    {
        MsgTrialRequest request;
        request.set_trialtype(type);
        request.set_infoid(trial);
        return ServiceTest::Ask<MsgTrialResponse>(MsgDef::MSG_TRIAL, request);
    }
    /// "1: 2 left, 0 resets, 0"
    std::vector<std::string> Records(eTrialType type)
    {
        // Keeps the order of the reply, so the comparisons check that as well.
        std::vector<std::string> records;
        const MsgTrialResponse reply = Ask(type);
        for (const TrialData& record : reply.trialdata())
        {
            records.push_back(fmt::format("{}: {} left, {} resets, {}", record.infoid(), record.copycount(),
                                          record.resetcount(), record.passstar()));
        }
        return records;
    }
    int64_t Gold() const { return player.Amount(static_cast<int32_t>(eSpecialItemId::Gold)); }
};

} // namespace

TEST_F(TrialTriesTest, CelestialTrialsAreClosedOnOtherDays)
{
    EXPECT_THAT(Records(TRIAL_TYPE_TRIAL), ElementsAre("1: 2 left, 0 resets, 0", "2: 2 left, 0 resets, 0"));
    EXPECT_EQ(Records(TRAIL_VALLEY), Records(TRIAL_TYPE_TRIAL));
    // The last number is normally the stars won; the -1 goes with trial 4, which is closed on this
    // day.
    EXPECT_THAT(Records(TRIAL_TYPE_CELESTIAL), ElementsAre("3: 2 left, 0 resets, 0", "4: 2 left, 0 resets, -1"))
        << "it is a Wednesday";
}

TEST_F(TrialTriesTest, TriesCanBeBoughtBackWhenAllAreUsed)
{
    using localserver::TrialOf;
    player.SetVip(9);
    player.Give(static_cast<int32_t>(eSpecialItemId::Gold), 1000);
    const int64_t gold = Gold();
    EXPECT_EQ(Ask(TRIAL_RESET_COUNT, 1).trialresulttype(), FAIL) << "there are tries left";
    EXPECT_EQ(Ask(TRIAL_RESET_COUNT, 99).trialresulttype(), FAIL);
    TrialOf(player, 1) = {.used = 2, .passStar = 3};
    // With its tries used up, trial 4 can only be refused for being closed.
    TrialOf(player, 4).used = 2;
    EXPECT_EQ(Ask(TRIAL_RESET_COUNT, 4).trialresulttype(), FAIL) << "it is closed today";
    // None of the three refusals has cost anything.
    EXPECT_EQ(Gold(), gold);
    ASSERT_EQ(Ask(TRIAL_RESET_COUNT, 1).trialresulttype(), SUCCESS);
    EXPECT_EQ(Gold(), gold - 50);
    // For 50 gold both tries are back and the reset is counted, while the 3 stars stay.
    EXPECT_EQ(Records(TRIAL_TYPE_TRIAL).front(), "1: 2 left, 1 resets, 3");

    // No tries are left and 950 gold is, so only the number of resets can be the reason for the
    // refusal.
    TrialOf(player, 1) = {.used = 2, .resets = 99, .passStar = 3};
    EXPECT_EQ(Ask(TRIAL_RESET_COUNT, 1).trialresulttype(), FAIL) << "no VIP level allows so many";
    world.clock.Set("2026-12-17T10:00:00");
    // A new day clears used tries and resets alike, but not the stars.
    player.BeginDay();
    EXPECT_EQ(Records(TRIAL_TYPE_TRIAL).front(), "1: 2 left, 0 resets, 3");
}

TEST_F(TrialTriesTest, TheHubCountsWhatIsLeft)
{
    // One of two tries is used, so card 3 below has 2 - 1 = 1 left.
    localserver::TrialOf(player, 2).used = 1;
    std::vector<std::string> cards;
    const auto reply =
        ServiceTest::Ask<PveService::PveServiceResponse>(MsgDef::MSG_PVE_INFO, PveService::PveServiceResponse());
    for (const PveService::PveActivity& activity : reply.pveactivitylist())
    {
        cards.push_back(fmt::format("{}: {}", activity.copytpe(), activity.remaintimes()));
    }
    EXPECT_THAT(cards, ElementsAre("2: 2", "3: 1", "4: 2", testing::StartsWith("5: "), "6: 0",
                                   testing::StartsWith("7: "), "8: 0", "9: 0"));
}
