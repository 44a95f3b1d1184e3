/*
 * Tests the order of the arena: who has a place, which rivals are offered, how a victory moves
 * people and which resident challenges next. The places live in the states of the world, and a
 * Ladder is built over them whenever a test asks, so it sees changed levels and earlier victories.
 */
#include "localserver/Ladder.h"
#include "localserver/People.h"
#include "tests/localserver/ServiceTest.h"

using namespace localserver;

namespace
{

// Kept among the world's states so that the places are saved and loaded with them.
struct LadderTestState
{
    LadderPlaces places;
};
RECORD_FIELDS(LadderTestState, places)

class LadderTest : public ServiceTest
{
protected:
    LadderTest() { player.SetHero(player.id, "level", 20); }

    Ladder Now(eOpenLevelType arena = eOpenLevelType::ARENA)
    {
        return {world.states.Get<LadderTestState>().places, player, arena};
    }
    /// Their places.
    std::vector<int32_t> Rivals(const Player& who, int32_t changes = 0)
    {
        const Ladder ladder = Now();
        std::vector<int32_t> places;
        for (const Player* rival : ladder.RivalsOf(who, 3, changes))
        {
            places.push_back(ladder.PlaceOf(*rival));
        }
        return places;
    }
};

} // namespace

TEST_F(LadderTest, NewcomersBeginAtTheEndOnceTheirLevelIsHighEnough)
{
    EXPECT_EQ(Now().PlaceOf(player), 25);
    EXPECT_EQ(Now().Players().front()->id, "resident1_1");

    Player& second = world.AddPlayer(world.AddAccount("0", "1"), 1, "阿贵", 1);
    // Place 0 means that he isn't on the ladder yet, and nobody is offered to him either. Once he
    // may enter, he comes last, even with a higher level than those before him.
    EXPECT_EQ(Now().PlaceOf(second), 0);
    EXPECT_EQ(Rivals(second), std::vector<int32_t>());
    second.SetHero(second.id, "level", 60);
    EXPECT_EQ(Now().PlaceOf(second), 26);
    EXPECT_EQ(Now().PlaceOf(player), 25);

    // Fewer may fight in the peak arena.
    LadderPlaces peak;
    EXPECT_EQ(Ladder(peak, player, eOpenLevelType::PEAK_ARENA).Players().size(), 23U);
}

TEST_F(LadderTest, TheNextOnesAboveAreOffered)
{
    const Ladder ladder = Now();
    struct Case
    {
        int32_t place;
        int32_t changes;
        std::vector<int32_t> rivals;
    };
    // Rivals come from the nine places above, three at a time, and the fourth request begins
    // again. From place 5 there are just four: after 4, 3, 2 come 1 and then 4 and 3 again.
    // Whoever has fewer than three above him also meets those below.
    const Case cases[] = {
        {25, 0, {22, 23, 24}}, {25, 1, {19, 20, 21}}, {25, 2, {16, 17, 18}},
        {25, 3, {22, 23, 24}}, {5, 1, {1, 3, 4}}, // four are left above him
        {3, 0, {1, 2, 4}},     {1, 0, {2, 3, 4}},     {1, 1, {2, 3, 4}},
    };
    for (const Case& c : cases)
    {
        EXPECT_EQ(Rivals(*ladder.Players()[c.place - 1], c.changes), c.rivals) << c.place << ", " << c.changes;
    }
}

TEST_F(LadderTest, WhoBeatsABetterOneChangesPlacesWithHim)
{
    Player& rival = *Now().Players()[21];
    // The winner comes first. He already stands higher here, so nothing moves; the other way
    // round, the player climbs 25 - 22 = 3 places.
    EXPECT_EQ(Now().Beat(rival, player), 0);
    EXPECT_EQ(Now().PlaceOf(player), 25);
    EXPECT_EQ(Now().Beat(player, rival), 3);
    EXPECT_EQ(Now().Beat(player, rival), 0);

    const Json::Object saved = world.states.Save();
    world.states.Load(saved);
    EXPECT_EQ(Now().PlaceOf(player), 22);
    EXPECT_EQ(Now().PlaceOf(rival), 25);
    EXPECT_EQ(Now().Players().size(), 25U);
}

TEST_F(LadderTest, AResidentFromBelowChallengesThePlayerOrOneFromAbove)
{
    EXPECT_EQ(Now().NextResident(player)->id, "resident24_1");
    // The player now holds place 5 and resident 5 has gone to the end, so the next one below is
    // resident 6.
    Now().Beat(player, *FindPerson(world, "resident5_1"));
    EXPECT_EQ(Now().NextResident(player)->id, "resident6_1");
}
