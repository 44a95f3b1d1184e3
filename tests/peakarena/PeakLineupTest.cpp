/*
 * Drives the lineup window with made-up heroes and teams, and checks how taps change the teams and
 * what is reported. TeamsOf and Enemy build the two sides; Open shows them and notes each confirm,
 * challenge and close in heard, together with the teams at that moment. Arranged turns the logic's
 * present teams into a short text, so a test can state a whole lineup in one line. Heroes go by
 * their number, which leads through PeakModels to the names of their heads and models in the
 * window.
 */
#include "engine/scene/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "engine/ui/UIEvents.h"
#include "peakarena/EmbattleLogic.h"
#include "peakarena/EnemyChoiceItem.h"
#include "peakarena/TeamHeroItem.h"
#include "peakarena/UIEmbattle.h"
#include "protocol/BattleCommon/BattleHeroPosition.h"
#include "protocol/PeakArenaService/HeroRecord.h"
#include "protocol/PeakArenaService/PeakArenaService.pb.h"
#include "protocol/PeakArenaService/TeamRecord.h"
#include "support/PlayerTest.h"

#include <fmt/format.h>

using engine::SceneObject;
using PeakArenaService::TeamRecord;
using Teams = EmbattleData::Teams;

namespace
{

constexpr int32_t PeakModels[] = {201001, 202001, 203001, 204001, 205001, 101001, 101002, 101003, 101004, 101005};

/// A player of 5000 with the heroes h0 to h9: the first one has 1000, each other one 10 less than the one before.
class PeakLineup : public PlayerTest
{
protected:
    PeakLineup()
    {
        std::vector<Record> records{
            {DataSyn::USER_HEROS,
             R"({"userId":"u1","heroIds":["u1","h0","h1","h2","h3","h4","h5","h6","h7","h8","h9"]})"},
            Base("u1", 100001, 30),
            Power("u1", 5000)};
        for (int32_t hero = 0; hero < 10; ++hero)
        {
            records.push_back(Base("h" + std::to_string(hero), PeakModels[hero], 30 - hero));
            records.push_back(Power("h" + std::to_string(hero), 1000 - 10 * hero));
        }
        Sync(records);
    }

    static Teams TeamsOf(const std::vector<std::vector<std::pair<std::string, int32_t>>>& lineups)
    {
        Teams teams;
        for (const auto& heroes : lineups)
        {
            auto& team = *teams.emplace_back(std::make_shared<TeamRecord>());
            // The size is read after the team was added, so the ids are 10, 20, 30 and can't be
            // mistaken for indices.
            team.Message().set_teamid(static_cast<int32_t>(teams.size()) * 10);
            for (const auto& [hero, position] : heroes)
            {
                team.AddHeroIdAndPosition({hero, position});
            }
        }
        return teams;
    }

    static Teams Enemy(int32_t count)
    {
        Teams teams;
        for (int32_t i = 0; i < count; ++i)
        {
            auto& message = teams.emplace_back(std::make_shared<TeamRecord>())->Message();
            const auto fill = [](auto& hero, int32_t model)
            {
                hero.set_heroid(std::to_string(model));
                hero.set_templeteid(std::to_string(model) + "_1");
                hero.set_qualityid("3_1");
                hero.set_level(28);
            };
            fill(*message.mutable_player(), 100002);
            // Team i gets i + 2 heroes: 2, 3 and 4 for three teams. The index goes up to 2 * i +
            // 1, so the ten entries of PeakModels allow five teams at most.
            for (int32_t hero = 0; hero <= i + 1; ++hero)
            {
                fill(*message.add_heros(), PeakModels[hero + i]);
            }
            message.set_enemymagicmodelid(602101);
            message.set_magiclevel(7);
        }
        return teams;
    }

    void Open(const Teams& teams, const Teams& enemy = {})
    {
        lineup = EmbattleLogic::Create(teams, enemy);
        const EmbattleEvent events = lineup->ShowEmbattleView();
        const auto note = [this](const char* name)
        {
            return [this, name](const Teams& arranged)
            {
                heard.push_back(name + (" " + Text(arranged)));
                engine::UIEvents::OneTapIsEnough(); // as by a request
            };
        };
        events.OnConfirmBtnClick.Subscribe(note("confirm"));
        events.OnChallengeBtnClick.Subscribe(note("challenge"));
        events.OnCloseBtnClick.Subscribe(note("close"));
        StepFor(0.5f);
    }

    /// " h0:1  h1:2 || h2:1 "
    static std::string Text(const Teams& teams)
    {
        std::string text;
        for (const auto& team : teams)
        {
            // The separator depends on the text so far, so empty teams at the front leave no
            // trace. Three empty teams give an empty text; h0 alone in the first of three gives "
            // h0:1 ||", but alone in the third just " h0:1 ".
            text += text.empty() ? "" : "|";
            for (const auto& place : team->Message().heropositions())
            {
                text += fmt::format(" {}:{} ", place.heroid(), place.pos());
            }
        }
        return text;
    }
    std::string Arranged() const { return Text(lineup->Data().teams); }

    static void TapHead(int32_t hero)
    {
        UiDriver::Click("YingXiong/Scroll View/Table/Hero_" + std::to_string(PeakModels[hero]));
    }
    static bool IsOnStage(int32_t hero) { return UiDriver::IsShown("ModelPlane/" + std::to_string(PeakModels[hero])); }
    static void ShowTeam(int32_t team) { UiDriver::Click(fmt::format("MultipleTeamOperate/{}_Dui", team)); }
    static std::string Toast()
    {
        // Empty if no message is showing, so that a test can also check that none came.
        return Views().IsOnShowing(ViewID::MsgTips) ? UiDriver::Text("UI_MsgTips/LblContent") : std::string();
    }
    static std::string Question() { return UiDriver::Text("UI_MsgBox/offset/content"); }
    static void Answer(const char* button)
    {
        StepFor(0.5f);
        UiDriver::Click(std::string("UI_MsgBox/offset/") + button);
        StepFor(0.5f);
    }

    std::shared_ptr<EmbattleLogic> lineup;
    std::vector<std::string> heard;
};

} // namespace

TEST_F(PeakLineup, TapsArrangeThePresentTeam)
{
    Open(TeamsOf({{{"h0", 1}, {"h1", 3}}, {}, {{"h2", 1}, {"h3", 2}}}));
    TapHead(4);
    EXPECT_EQ(Arranged(), " h0:1  h1:3  h4:2 || h2:1  h3:2 ") << "he takes the smallest free place";
    // The player counts too: his 5000, then 1000, 990 and 960 for h0, h1 and h4.
    EXPECT_EQ(UiDriver::Text("YingXiong/Power/Label"), std::to_string(5000 + 1000 + 990 + 960));
    // A tap on a hero who is already in the team takes him out. This frees place 1, which h3 gets
    // below.
    TapHead(0);
    EXPECT_FALSE(IsOnStage(0));

    TapHead(3); // of the third team
    EXPECT_EQ(Question().substr(Question().find("已在")), "已在第3队，是否调换到本队？");
    Answer("LeftButton");
    EXPECT_EQ(Arranged(), " h1:3  h4:2 || h2:1  h3:2 ");
    TapHead(3);
    Answer("RightButton");
    EXPECT_EQ(Arranged(), " h1:3  h4:2  h3:1 || h2:1 ");
    EXPECT_TRUE(IsOnStage(3));

    // h5 takes the last of the four places, so h0 is turned away with a message and nothing
    // changes.
    TapHead(5);
    TapHead(0);
    EXPECT_EQ(Toast(), "上阵人数已满");
    EXPECT_EQ(Arranged(), " h1:3  h4:2  h3:1  h5:4 || h2:1 ");
    UiDriver::Click("YingXiong/Scroll View/Table/Hero_100001");
    EXPECT_EQ(Toast(), "主角必须出战");

    auto* const camera = SceneObject::Find("ModelCamera")->Get<engine::Camera>();
    const SceneObject* const model = SceneObject::Find("ModelPlane/" + std::to_string(PeakModels[5]));
    // The model is tapped on the stage itself. The model camera projects a point 0.8 above the
    // model's position, so that the tap doesn't land at its very bottom; h5 then leaves the team.
    UiDriver::ClickAt(engine::Vec2(camera->WorldToScreen(model->Position() + engine::Vec3(0, 0.8f, 0))));
    EXPECT_EQ(Arranged(), " h1:3  h4:2  h3:1 || h2:1 ");
}

TEST_F(PeakLineup, QuickTapsAllCount)
{
    Open(TeamsOf({{}, {}, {}}));
    TapHead(4);
    // Both taps count, so h4 is placed and taken out again. The same goes for the step to the next
    // team, which leads from index 0 to 2.
    UiDriver::ClickAgain();
    EXPECT_EQ(Arranged(), "") << "he has thought better of it";
    UiDriver::Click("SingleTeamOperate/NextTeamBtn");
    UiDriver::ClickAgain();
    EXPECT_EQ(lineup->Data().curTeamIndex, 2);
}

TEST_F(PeakLineup, AutomaticallyTheStrongestWhoAreFreeComeAlong)
{
    Open(TeamsOf({{{"h1", 1}, {"h8", 2}, {"h2", 3}, {"h9", 4}}, {{"h0", 1}}, {}}));
    UiDriver::Click("SingleTeamOperate/AutoEmbattle");
    // h0 is the strongest but belongs to the second team, so the best free ones are h1 to h4 with
    // 990 to 960. h1 and h2 keep places 1 and 3; h3 and h4 take 2 and 4 from h8 and h9.
    EXPECT_EQ(Arranged(), " h1:1  h2:3  h3:2  h4:4 | h0:1 |");
    // A second run finds the same four and must not shuffle their places.
    UiDriver::Click("SingleTeamOperate/AutoEmbattle");
    EXPECT_EQ(Arranged(), " h1:1  h2:3  h3:2  h4:4 | h0:1 |");
    for (const int32_t hero : {3, 8})
    {
        const std::string head = fmt::format("Table/Hero_{}/", PeakModels[hero]);
        EXPECT_EQ(UiDriver::IsShown(head + "XuanZhong"), hero == 3);
        EXPECT_EQ(UiDriver::IsShown(head + "Dui"), hero == 3);
    }
}

TEST_F(PeakLineup, TheLastTeamLeadsOn)
{
    // The number of enemy teams and the button that the third team then shows. Of these cases only
    // three enemy teams make it a fight; none or two leave it a confirmation.
    const std::pair<int32_t, const char*> cases[] = {{0, "Qieding"}, {2, "Qieding"}, {3, "ChuZhan"}};
    for (const auto& [enemies, button] : cases)
    {
        Open(TeamsOf({{}, {}, {}}), Enemy(enemies));
        for (const int32_t team : {1, 2, 3})
        {
            for (const char* name : {"NextTeamBtn", "Qieding", "ChuZhan"})
            {
                EXPECT_EQ(UiDriver::IsShown(std::string("SingleTeamOperate/") + name),
                          std::string(name) == (team < 3 ? "NextTeamBtn" : button))
                    << name << " of team " << team << " with " << enemies << " enemies";
            }
            if (team < 3)
            {
                UiDriver::Click("SingleTeamOperate/NextTeamBtn");
            }
        }
        EXPECT_TRUE(SceneObject::Find("3_Dui/Mark")->IsActive());
        EmbattleLogic::CloseView();
    }
}

TEST_F(PeakLineup, WhoLeavesHeroesAtHomeIsAsked)
{
    using Lineups = std::vector<std::vector<std::pair<std::string, int32_t>>>;
    const auto vacancyOf = [](const std::vector<int32_t>& counts)
    {
        Lineups lineups;
        // Runs on through all teams, so that no hero is used twice; the ten heroes are the limit.
        int32_t hero = 0;
        for (const int32_t count : counts)
        {
            auto& heroes = lineups.emplace_back();
            for (int32_t position = 1; position <= count; ++position)
            {
                heroes.emplace_back("h" + std::to_string(hero++), position);
            }
        }
        const auto vacancy = EmbattleLogic::Create(TeamsOf(lineups))->CheckTeamCntEnough();
        return vacancy ? fmt::format("{} {}", vacancy->team, vacancy->count) : std::string();
    };
    // The result names a team and the smaller of its free places and the heroes left. 4, 2, 0
    // leaves four heroes and two places in the second team; 4, 4, 0 leaves two heroes for the four
    // places of the third.
    EXPECT_EQ(vacancyOf({4, 2, 0}), "2 2");
    EXPECT_EQ(vacancyOf({4, 4, 0}), "3 2");
    EXPECT_EQ(vacancyOf({4, 4, 1}), "") << "one is left, and each team has one";
    EXPECT_EQ(vacancyOf({4, 4, 2}), "") << "all are placed";

    Open(TeamsOf({{{"h0", 1}, {"h1", 2}, {"h2", 3}, {"h3", 4}}, {{"h4", 1}, {"h5", 2}}, {}}), Enemy(3));
    ShowTeam(3);
    UiDriver::Click("SingleTeamOperate/ChuZhan");
    EXPECT_EQ(Question(), "第2队还可以上阵2名英雄，是否直接挑战？");
    Answer("LeftButton");
    EXPECT_TRUE(heard.empty());
    UiDriver::Click("SingleTeamOperate/ChuZhan");
    Answer("RightButton");
    EXPECT_EQ(heard, std::vector<std::string>{"challenge " + Arranged()});
}

/// The server may have answered the first tap before the second one.
TEST_F(PeakLineup, ADoubleTapDecidesOnce)
{
    const auto tapTwice = [](const std::string& button)
    {
        UiDriver::Click(button);
        UiDriver::ClickAgain();
    };
    const std::tuple<int32_t, std::string, std::string> cases[] = {{0, "Qieding", "confirm "},
                                                                   {3, "ChuZhan", "challenge "}};
    for (const auto& [enemies, button, decision] : cases)
    {
        heard.clear();
        // With 4, 4 and 1 heroes no question about free places comes up, so the tap decides at
        // once.
        Open(TeamsOf({{{"h0", 1}, {"h1", 2}, {"h2", 3}, {"h3", 4}},
                      {{"h4", 1}, {"h5", 2}, {"h6", 3}, {"h7", 4}},
                      {{"h8", 1}}}),
             Enemy(enemies));
        ShowTeam(3);
        // The handler from Open calls OneTapIsEnough, so the second tap does nothing. A second
        // later the same button decides again.
        tapTwice("SingleTeamOperate/" + button);
        EXPECT_EQ(heard, std::vector{decision + Arranged()});
        StepFor(1);
        UiDriver::Click("SingleTeamOperate/" + button);
        EXPECT_EQ(heard.size(), 2U) << "he wants it again";

        heard.clear();
        tapTwice("UI_PeakEmbattle/FanHui");
        StepFor(1);
        EXPECT_EQ(heard, std::vector{"close " + Arranged()});
        EXPECT_FALSE(Views().IsOnShowing(UIEmbattle::Id));
    }
}

TEST_F(PeakLineup, EachTeamHasAWeaponOfItsOwn)
{
    // The 12 under allExtendAttr is the level that the team has to report below.
    Sync({{DataSyn::USER_MAGIC, R"({"id":"w","modelId":602101,"count":1,"allExtendAttr":{"2":"12"}})"}});
    Open(TeamsOf({{{"h0", 1}}, {}, {}}));
    const auto choose = []
    {
        UiDriver::Click("Adapter1/FaBao/GengHuan");
        StepFor(0.5f);
        // Opening and closing the window is enough to equip the present team; nothing in it is
        // tapped to choose.
        UiDriver::Click("UI_MagicBattleReplace/offset/BtnClose");
    };
    const std::string name = "Adapter1/FaBao/Label";
    EXPECT_FALSE(UiDriver::IsShown(name));
    choose(); // what he carries
    const std::string weapon = UiDriver::Text(name);
    EXPECT_EQ(Toast(), weapon + "已装备到第1队");
    EXPECT_EQ(lineup->Data().teams[0]->MagicId(), "w");
    EXPECT_EQ(lineup->Data().teams[0]->MagicLevel(), 12);
    // Lets the first message vanish, or Toast would still read it and the check below would fail.
    StepFor(5);
    choose();
    EXPECT_EQ(Toast(), "") << "it has that one already";
    ShowTeam(2);
    EXPECT_FALSE(UiDriver::IsShown(name));
}

TEST_F(PeakLineup, TheEnemysTeamsStandOverTheOwn)
{
    Sync({{DataSyn::USER_MAGIC, R"({"id":"w","modelId":602101,"count":1,"allExtendAttr":{"2":"12"}})"}});
    const Teams own = TeamsOf({{{"h0", 1}, {"h1", 2}, {"h2", 3}, {"h3", 4}}, {{"h4", 1}, {"h5", 3}}, {}});
    own[0]->Message().set_magicid("w");
    const Teams enemy = Enemy(3);
    // Only the second enemy team is made secret, so the window goes from open to secret and back,
    // and marks left over would show up.
    enemy[1]->SetHideByRule(true);
    Open(own, enemy);
    Picture("PeakLineup");
    const std::string panel = "TopPanelWidget/RivalTeamPanel/";
    const auto shownHeads = [&panel](const std::string& part)
    {
        int32_t count = 0;
        for (const SceneObject* const head : SceneObject::Find(panel + "RivalTeamTable")->Children())
        {
            // A head may lack the part, hence the null check. The whole hierarchy counts, as a
            // hidden parent hides the part too.
            const SceneObject* const object = head->Child(0)->FindChild(part);
            count += object && object->IsActiveInHierarchy() ? 1 : 0;
        }
        return count;
    };
    // The enemy's teams have 2, 3 and 4 heroes, so the four marks on the second one don't tell its
    // real number.
    EXPECT_EQ(shownHeads("Icon"), 2);
    ShowTeam(2);
    Picture("PeakLineupSecret");
    EXPECT_EQ(shownHeads("QueMark"), 4) << "whatever he has";
    EXPECT_TRUE(UiDriver::IsShown(panel + "UpTeamMagic/bg/QueMark"));
    EXPECT_FALSE(UiDriver::IsShown(panel + "UpTeamMagic/icon/icon"));
    ShowTeam(3);
    EXPECT_EQ(UiDriver::Text(panel + "label1"), "第3队");
    EXPECT_EQ(shownHeads("Icon"), 4);
    EXPECT_EQ(shownHeads("QueMark"), 0);
    EXPECT_FALSE(UiDriver::IsShown(panel + "UpTeamMagic/bg/QueMark"));
    EXPECT_TRUE(UiDriver::IsShown(panel + "UpTeamMagic/icon/icon"));
}

TEST_F(PeakLineup, AnotherRowBeginsFromTheLeft)
{
    Open(TeamsOf({{}, {}, {}}));
    const auto* const slider = SceneObject::Find("Scroll View/HeroSlider")->Get<engine::Slider>();
    UiDriver::Click("YingXiong/R");
    // Of 11 heads, the player's included, 6 are in view, which leaves 5 steps. A tap goes on by 2,
    // so the slider stands at 2 / 5 = 0.4.
    EXPECT_NEAR(slider->Value(), 2.0f / (11 - 6), 0.01f);
    // This leaves the slider away from the start; the change to the other row below sets it back
    // to 0.
    UiDriver::Click("Table_AnNiu/QuanBu");
    EXPECT_GT(slider->Value(), 0);
    UiDriver::Click("Table_AnNiu/QianPai");
    EXPECT_EQ(slider->Value(), 0);
    TapHead(0);
    EXPECT_EQ(Arranged(), " h0:1 ||");
}

TEST_F(PeakLineup, AHeadOfATemplateShowsAHero)
{
    // The cell is built by hand, with a child for each thing the item fills. The stars begin
    // hidden, so a lit one is the item's doing.
    SceneObject* const cell = SceneObject::Create("Cell");
    SceneObject* const head = SceneObject::Create("Head", cell);
    SceneObject::Create("HeadImage", head)->Add<engine::Picture>();
    const auto* const frame = SceneObject::Create("Quality", head)->Add<engine::Sprite>();
    const auto* const level = SceneObject::Create("Level", head)->Add<engine::Label>();
    SceneObject* const stars = SceneObject::Create("stars", head);
    for (const char* star : {"1", "2", "3"})
    {
        SceneObject::Create(star, stars)->SetActive(false);
    }
    PeakArenaService::HeroData hero;
    hero.set_templeteid("201001_1");
    hero.set_qualityid("3_1");
    hero.set_level(12);
    // Three stars first and two later: the third has to go out again when the item is filled anew.
    hero.set_starlevel(3);
    const TeamHeroItem item(cell);
    item.SetData(PeakArenaService::HeroRecord(hero));
    // Hides the head, and the next SetData has to bring it back.
    item.SetUnknown();
    EXPECT_FALSE(head->IsActive());
    hero.set_starlevel(2);
    item.SetData(PeakArenaService::HeroRecord(hero));
    EXPECT_EQ(level->Text(), "12");
    EXPECT_FALSE(frame->SpriteName().empty());
    EXPECT_TRUE(stars->Child(1)->IsActive());
    EXPECT_FALSE(stars->Child(2)->IsActive());
    EXPECT_TRUE(head->IsActive());
}
