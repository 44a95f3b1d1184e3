/*
 * Checks how a TeamRecord keeps its hero ids, places and hero objects in step, and what comparing
 * and copying take into account. Team builds a record through AddHeroIdAndPosition, and tests then
 * change its message directly to bring the lists out of step. Placed and Shown turn two of the
 * lists into plain strings. The last test makes a HeroRecord from another hero through the
 * IHeroData interface.
 */
#include "protocol/BattleCommon/BattleHeroPosition.h"
#include "protocol/PeakArenaService/HeroRecord.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "protocol/PeakArenaService/TeamRecord.h"

#include <gmock/gmock.h>

using namespace PeakArenaService;
using testing::ElementsAre;

namespace
{

using Lineup = std::vector<BattleCommon::HeroEmbattleInfo>;

// The fixed team id matters, since Compare looks at it: two teams built here differ in nothing but
// their lineup.
std::shared_ptr<TeamRecord> Team(const Lineup& lineup)
{
    auto team = std::make_shared<TeamRecord>();
    team->Message().set_teamid(1);
    for (const auto& hero : lineup)
    {
        team->AddHeroIdAndPosition(hero);
    }
    return team;
}

std::vector<std::string> Placed(const TeamRecord& team)
{
    std::vector<std::string> placed;
    for (const auto& position : team.Message().heropositions())
    {
        placed.push_back(position.heroid() + std::to_string(position.pos()));
    }
    return placed;
}

std::vector<std::string> Shown(const ITeamInfo& team)
{
    std::vector<std::string> shown;
    for (const auto& hero : team.Heros())
    {
        shown.push_back(hero->UUID());
    }
    return shown;
}

} // namespace

TEST(PeakArenaTeam, ComparesTheLineupInAnyOrder)
{
    const auto team = Team({{"a", 1}, {"b", 2}});
    const auto same = [&](const Lineup& lineup) { return TeamRecord::Compare(team.get(), Team(lineup).get()); };
    EXPECT_TRUE(same({{"b", 2}, {"a", 1}}));
    EXPECT_FALSE(same({{"a", 2}, {"b", 1}})) << "places swapped";
    EXPECT_FALSE(same({{"a", 1}, {"c", 2}}));
    EXPECT_FALSE(same({{"a", 1}}));
    EXPECT_FALSE(same({{"a", 1}, {"b", 2}, {"c", 3}}));
    EXPECT_FALSE(TeamRecord::Compare(team.get(), nullptr));
    // Two missing teams don't count as equal either.
    EXPECT_FALSE(TeamRecord::Compare(nullptr, nullptr));

    // The fields set to their defaults here are still unset in the original, and the two must
    // compare equal.
    const auto other = TeamRecord::Create(team.get());
    other->Message().set_magicid("");
    other->Message().set_magiclevel(0);
    EXPECT_TRUE(TeamRecord::Compare(team.get(), other.get())) << "no weapon, said in two ways";
    // Each step from here undoes the one before, so that a single difference decides the result.
    other->Message().set_magiclevel(1);
    EXPECT_FALSE(TeamRecord::Compare(team.get(), other.get()));
    other->Message().set_magiclevel(0);
    other->Message().set_magicid("m");
    EXPECT_FALSE(TeamRecord::Compare(team.get(), other.get()));
    other->Message().clear_magicid();
    other->Message().set_teamid(2);
    EXPECT_FALSE(TeamRecord::Compare(team.get(), other.get()));
}

TEST(PeakArenaTeam, AddsAndRemovesHeroes)
{
    const auto team = Team({{"a", 1}, {"b", 2}, {"a", 3}});
    EXPECT_THAT(team->HeroIds(), ElementsAre("a", "b", "a"));
    team->RemoveHeroById("x");
    EXPECT_EQ(team->HeroCnt(), 3);
    // The id list loses its first "a" and keeps the second, while places 1 and 3 both go.
    team->RemoveHeroById("a");
    EXPECT_THAT(team->HeroIds(), ElementsAre("b", "a")) << "one id";
    EXPECT_THAT(Placed(*team), ElementsAre("b2")) << "but every place";
}

TEST(PeakArenaTeam, FollowsItsPositions)
{
    const auto team = Team({{"a", 1}, {"b", 2}});
    for (const char* id : {"x", "b", "y", "a"})
    {
        team->Message().add_heros()->set_heroid(id);
    }
    team->Message().add_heroids("x");
    // The ids now read b, a, x. CheckPosition drops x, which has no place, and restores the order
    // of the places; the hero objects lose x and y but keep their own order.
    team->Message().mutable_heroids()->SwapElements(0, 1);
    team->CheckPosition();
    EXPECT_THAT(team->HeroIds(), ElementsAre("a", "b"));
    EXPECT_THAT(Shown(*team), ElementsAre("b", "a"));
    EXPECT_EQ(team->EnemyHeroCnt(), 2);
}

TEST(PeakArenaTeam, CopiesWhatTheEditorNeeds)
{
    const auto source = Team({{"a", 1}});
    source->Message().add_heros()->set_heroid("a");
    source->Message().mutable_player()->set_heroid("p");
    source->Message().set_magicid("m");
    source->Message().set_enemymagicmodelid(5);
    source->Message().set_armyinfo("{}");
    source->SetHideByRule(true);

    const auto copy = TeamRecord::Create(source.get());
    copy->AddHeroIdAndPosition({"b", 2});
    EXPECT_EQ(source->HeroCnt(), 1) << "the copy has lists of its own";
    EXPECT_EQ(copy->MagicId(), "m");
    EXPECT_EQ(copy->EnemyMagicModelId(), 5);
    EXPECT_EQ(copy->Player()->UUID(), "p");
    // Neither the army info nor the hide flag is carried over, though the source has both.
    EXPECT_FALSE(copy->Message().has_armyinfo());
    EXPECT_FALSE(copy->HideByRule());
    EXPECT_FALSE(TeamRecord::Create(nullptr));

    const auto target = Team({{"x", 3}, {"y", 4}});
    target->Message().set_teamid(9);
    target->Message().set_armyinfo("own");
    target->Message().set_magiclevel(7);
    // The target's lists are replaced, not extended, and its level 7 is cleared because the source
    // has none. The second call, without a source, changes nothing.
    TeamRecord::ShallowCopy(target.get(), source.get());
    TeamRecord::ShallowCopy(target.get(), nullptr);
    EXPECT_TRUE(TeamRecord::Compare(target.get(), source.get()));
    EXPECT_THAT(Shown(*target), ElementsAre("a"));
    EXPECT_EQ(target->Player()->UUID(), "p");
    EXPECT_FALSE(target->Message().has_magiclevel());
    EXPECT_EQ(target->Message().armyinfo(), "own");
    EXPECT_FALSE(target->HideByRule());
}

TEST(PeakArenaTeam, TakesOverAnyHero)
{
    HeroData message;
    message.set_heroid("h1");
    message.set_templeteid("2001_5");
    message.set_level(60);
    message.set_starlevel(5);
    message.set_qualityid("q");
    message.set_exp(5'000'000'000);
    message.set_fighting(999);
    message.add_skills();
    const HeroRecord source(message);
    EXPECT_EQ(source.Fighting(), 999);

    // Without the cast the copy constructor would be the better match, and the way through the
    // interface would go untested.
    const HeroRecord hero(static_cast<const IHeroData&>(source));
    // The fighting value and the skill are left behind, while the team id is written although it
    // is 0.
    EXPECT_EQ(hero.Message().ShortDebugString(), "heroId: \"h1\" templeteId: \"2001_5\" level: 60 starLevel: 5 "
                                                 "qualityId: \"q\" exp: 5000000000 teamId: 0");
    EXPECT_EQ(hero.TemplateId() + hero.UUID() + hero.QualityId() + hero.HeadImage(), "2001_5h1q");
    // 60 + 5 + 5,000,000,000 + 0; the experience alone exceeds 32 bits.
    EXPECT_EQ(hero.Level() + hero.StarLevel() + hero.Exp() + hero.TeamId(), 5'000'000'065);
}
