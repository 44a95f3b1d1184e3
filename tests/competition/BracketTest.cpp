/*
 * Draws brackets of the test's own and checks how the competition's main screen shows them. Match
 * makes one match for a place in the bracket, Show syncs the whole bracket as a record and opens
 * the screen, and Lights and IsGrey read back who has won. In the drawing for 16 guilds the places
 * run from 1 in the first round over 9 and 13 to the final at 15; in the one for 8 the final is 7.
 * The window with a guild's card is replaced by a list of what would have been shown.
 */
#include "engine/ui/Pictures.h"
#include "guild/competition/GCompMainLogic.h"
#include "guild/competition/GCompRecords.h"
#include "support/PlayerTest.h"
#include "support/ReplacedMethods.h"
#include "util/JsonRecord.h"

#include <gmock/gmock.h>

using engine::SceneObject;
using testing::ElementsAre;

namespace
{

const std::string Drawing16 = "UI_GCompMain/offset/SixteenPanel/";
const std::string Drawing8 = "UI_GCompMain/offset/EightPanel/";

/// The main screen, with a bracket that the test has drawn.
class BracketTest : public PlayerTest
{
protected:
    BracketTest()
    {
        Login();
        // Both methods write to m_cards, so a hold on a guild leaves its id and then "-" when the
        // card is put away.
        m_replaced.Add("GCompGroupInfoLogic", "ShowView",
                       [this](SceneObject*, const std::shared_ptr<const GCompGroupInfo>& guild)
                       { m_cards.push_back(guild->groupId); });
        m_replaced.Add("GCompGroupInfoLogic", "HideView", [this] { m_cards.push_back("-"); });
    }

    /// A match between the guilds "a" and "b" of its place.
    static std::shared_ptr<GCompMatchData> Match(int32_t position, GCompMatchTopType level, GCompEventsStatus status,
                                                 const std::string& winner = {})
    {
        // The ids carry the place, so a guild can be told from its text alone: place 3 has a3 and
        // b3, named 帮派a3 and 帮派b3.
        const auto guild = [position](const std::string& side)
        {
            const std::string id = side + std::to_string(position);
            return std::make_shared<GCompGroupInfo>(GCompGroupInfo{.groupId = id, .groupName = "帮派" + id});
        };
        // The winner is passed as a side: "b" at place 3 becomes b3. An empty one stays empty and
        // does not turn into a bare number.
        return std::make_shared<GCompMatchData>(
            GCompMatchData{.matchId = 100 + position,
                           .groupA = guild("a"),
                           .groupB = guild("b"),
                           .winner = winner.empty() ? winner : winner + std::to_string(position),
                           .curStatus = status,
                           .topType = level,
                           .position = position});
    }
    static void Show(const GCompMatchSyn& bracket)
    {
        // The bracket is written to JSON from its record type and takes the same way as data from
        // the server. It has to be synced before the screen is opened on it.
        Sync({{DataSyn::GCompMatch, Json::Write(JsonRecord::WriteValues(RecordTypeOf<GCompMatchSyn>(), &bracket))}});
        GCompMainLogic::BackFromPrepareScene();
        StepFor(0.5f);
    }
    // Names of the lights that are on, in the order of the children, which ElementsAre relies on.
    static std::vector<std::string> Lights(const std::string& drawing)
    {
        std::vector<std::string> lit;
        for (const SceneObject* light : UiDriver::Find(drawing + "Lights")->Children())
        {
            if (light->IsActive())
            {
                lit.push_back(light->Name());
            }
        }
        return lit;
    }
    static bool IsGrey(const std::string& guild)
    {
        // Whatever isn't plain white counts as grey.
        return UiDriver::Find(guild + "/LabelBg")->Get<engine::Sprite>()->GetColor() != engine::Color{1, 1, 1, 1};
    }

    // Declared before m_replaced and so destroyed after it, as the replacements write to it.
    std::vector<std::string> m_cards; // of which guilds they were shown; "-" where one was put away

private:
    ReplacedMethods m_replaced;
};

} // namespace

using enum GCompMatchTopType;
using enum GCompEventsStatus;

TEST_F(BracketTest, LightsTheWaysOfWinners)
{
    // In the first round a light names the side that won, as in 3_B; from the semi-finals on there
    // is one light for a match. Place 4 is still being fought and lights nothing.
    Show({.matches = {Match(3, Top16, Finish, "b"), Match(4, Top16, PersonalEvents), Match(13, Top4, Finish, "a")}});
    EXPECT_THAT(Lights(Drawing16), ElementsAre("3_B", "13"));
    Picture("Bracket16");
    EXPECT_FALSE(UiDriver::IsShown(Drawing8));
    EXPECT_EQ(UiDriver::Text(Drawing16 + "Champion/Name"), "虚位以待");
    EXPECT_FALSE(UiDriver::IsShown(Drawing16 + "Champion/fx_guanjun"));
    const std::string final = Drawing16 + "Center/StateFinal/Pos/";
    // The final has no match yet, so there is nothing to watch. With place 15 under way, below,
    // the button appears.
    EXPECT_FALSE(UiDriver::IsShown(final + "Fight"));
    Show({.matches = {Match(13, Top4, Finish, "a"), Match(14, Top4, Finish, "b"), Match(15, Top2, PersonalEvents)}});
    EXPECT_TRUE(UiDriver::IsShown(final + "Fight")) << "everybody wants to watch it";
    Picture("BracketFinal");

    // The number of guilds selects the drawing, and the other one has to be hidden. Place 7 is the
    // final here, so its winner b7 is the champion.
    Show({.matches = {Match(2, Top8, Finish, "a"), Match(5, Top4, Finish, "b"), Match(7, Top2, Finish, "b")},
          .matchNumType = GCompMatchNumType::Num8});
    EXPECT_THAT(Lights(Drawing8), ElementsAre("2_A", "5", "7"));
    Picture("Bracket8");
    EXPECT_FALSE(UiDriver::IsShown(Drawing16));
    EXPECT_FALSE(UiDriver::IsShown(Drawing8 + "CenterPanel/Group2")) << "it never has a match";
    EXPECT_EQ(UiDriver::Text(Drawing8 + "CenterPanel/Champion/Name"), "帮派b7");
    EXPECT_TRUE(UiDriver::IsShown(Drawing8 + "CenterPanel/Champion/fx_guanjun"));
    UiDriver::Hold(Drawing8 + "CenterPanel/Champion", 0.1f);
    EXPECT_THAT(m_cards, ElementsAre("b7", "-"));
}

TEST_F(BracketTest, MatchesShowHowTheyStand)
{
    // One row for each case: a match can be watched from the team events until it is finished, and
    // replayed after that. The loser turns grey; if a finished match names no winner, the first
    // guild does.
    const struct
    {
        GCompEventsStatus status;
        const char* winner;
        bool canWatch, canReplay, isAGrey, isBGrey;
    } cases[] = {{None, "", false, false, false, false},          {Prepare, "", false, false, false, false},
                 {TeamEvents, "", true, false, false, false},     {Rest, "", true, false, false, false},
                 {PersonalEvents, "", true, false, false, false}, {Finish, "a", false, true, false, true},
                 {Finish, "b", false, true, true, false},         {Finish, "", false, true, true, false}};
    for (const auto& expected : cases)
    {
        // Names the status in the message when a check in the loop fails.
        SCOPED_TRACE(static_cast<int32_t>(expected.status));
        Show({.matches = {Match(1, Top16, expected.status, expected.winner),
                          Match(9, Top8, expected.status, expected.winner)}});
        const std::string match = Drawing16 + "LeftPanel/Group1/";
        EXPECT_EQ(UiDriver::Text(match + "Team2/Name"), "帮派b1");
        EXPECT_EQ(IsGrey(match + "Team1"), expected.isAGrey);
        EXPECT_EQ(IsGrey(match + "Team2"), expected.isBGrey);
        // The same case is drawn at place 1 and at place 9 of the next round, and both must offer
        // the same buttons.
        for (const std::string& place : {match, Drawing16 + "LeftPanel/StateTop/Pos/"})
        {
            EXPECT_EQ(UiDriver::IsShown(place + "Fight"), expected.canWatch);
            EXPECT_EQ(UiDriver::IsShown(place + "BtnCheck"), expected.canReplay);
        }
    }
    // No match is drawn for this place, so both names are placeholders and there is nothing to
    // replay.
    const std::string nobody = Drawing16 + "LeftPanel/Group2/";
    EXPECT_EQ(UiDriver::Text(nobody + "Team1/Name"), "虚位以待");
    EXPECT_FALSE(UiDriver::IsShown(nobody + "BtnCheck"));
    EXPECT_EQ(UiDriver::Text(Drawing16 + "LeftPanel/Group3/Team2/Name"), "虚位以待");
    UiDriver::Hold(nobody + "Team1", 0.1f);
    // Letting go puts the card away even where none was shown, hence the lone "-". The list isn't
    // cleared, so the next check still begins with it.
    EXPECT_THAT(m_cards, ElementsAre("-")) << "nobody has no card";
    UiDriver::Hold(Drawing16 + "LeftPanel/Group1/Team2", 0.1f);
    EXPECT_THAT(m_cards, ElementsAre("-", "b1", "-"));
}
