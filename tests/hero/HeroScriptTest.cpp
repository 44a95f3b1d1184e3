/*
 * Calls the hero manager from a script with no heroes synced, as a check that its fields and
 * methods are reachable under their odd names.
 */
#include "hero/HeroTypes.h"
#include "script/ClientTest.h"

TEST_F(ClientTest, ScriptsAskForHeroes)
{
    ScriptTypes::Describe({DescribeHeroes});
    Start();
    // The first question about 201001 remembers it, so the second one is answered with true. The
    // mark set by hand is lost when updateShowRed works it out again.
    EXPECT_EQ(Run(R"(
        local heroes = Quillmere.RoleMgr
        Note(tostring(heroes.isHaveHero(201001)), tostring(heroes.isHaveHero(201001)))
        heroes.AddBeforeId('201001')
        Note(#heroes.UpdateBeforModeIdList(), heroes.Instance:getHeroLevelByModerId('201001'))
        heroes.Instance.isCurrRedShow = true
        heroes.Instance:updateShowRed()
        Note(tostring(heroes.Instance:isShowRed())))"),
              "false true 0 0 false");
}
