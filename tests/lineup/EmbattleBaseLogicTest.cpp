/*
 * Tests the base of the lineup logic through a small mode, and the view that it fills.
 * SeriesOfFights overrides what a mode decides, such as who is dead, which team a hero belongs to
 * and whether life is shown. The tests set dead, states and the selection from outside; dead and
 * states must be there before Init, as the heads are checked right after it. The last two tests
 * leave the logic out and call EmbattleView directly.
 */
#include "lineup/EmbattleBaseLogic.h"
#include "battle/units/BattleOffsetUtil.h"
#include "engine/ui/Slider.h"
#include "lineup/EmbattleView.h"
#include "support/PlayerTest.h"
#include "ui/UIMsgBox.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using Texts = std::vector<std::string>;

namespace
{

/// A mode with fights after which heroes may be dead.
class SeriesOfFights : public EmbattleBaseLogic
{
public:
    void InitData() override
    {
        InitDataWithOk([] {});
    }
    void UpdateRolePanel() override
    {
        m_EmbattleView->UpdateAllRolePanel(
            nullptr, GetEmbattleRoleInfoList(m_AllheroList, m_CurrentEmbattlePos, nullptr, states));
    }
    bool IsShowHP() const override { return true; }
    bool IsDeath(const tagRoleData& role) const override { return role.UUID() == dead; }
    // The third team puts the Dui mark on the head of h2, yet AutoEmbattleCallback still takes
    // him.
    EmbattleTeamEnum GetBelongTeam(const tagRoleData& role) const override
    {
        return role.UUID() == "h2" ? EmbattleTeamEnum::THREE_TEAM : EmbattleTeamEnum::NO_TEAM;
    }

    /// The main role and the first so many heroes.
    void Select(size_t heroes)
    {
        // Replaces the selection, so 2 gives three roles with the main role. The player must own
        // at least that many heroes, or the range runs past the end of the list.
        m_SelectList = {GameData::MainRole()};
        const auto& all = GameData::Instance().getAllHeroList();
        m_SelectList.insert(m_SelectList.end(), all.begin(), all.begin() + static_cast<ptrdiff_t>(heroes));
    }
    Texts Selected() const
    {
        Texts ids;
        std::ranges::transform(m_SelectList, std::back_inserter(ids), [](const Role& role) { return role->UUID(); });
        return ids;
    }

    std::string dead;
    CurStates states;
};

} // namespace

class EmbattleBaseLogicTest : public PlayerTest
{
protected:
    EmbattleBaseLogicTest()
    {
        Sync({{DataSyn::USER_HEROS, R"({"userId":"me","heroIds":["me"]})"}, Base("me", 100001, 20)});
    }
    /// Of different models as long as there are any; the first is the strongest.
    static void AddHeroes(int32_t count)
    {
        for (int32_t i = 1; i <= count; ++i)
        {
            const std::string id = "h" + std::to_string(i);
            // h1 is 201001 with one star and a power of 999; h6 is 201001 again, with two stars
            // and 994. Sending an id again renews that hero and adds none.
            Sync({Base(id, 200001 + 1000 * ((i - 1) % 5 + 1), 20, (i - 1) / 5 + 1), Power(id, 1000 - i)});
        }
    }

    const std::shared_ptr<SeriesOfFights> logic = std::make_shared<SeriesOfFights>();
};

TEST_F(EmbattleBaseLogicTest, BeforeABattleThePlayerHearsWhoStaysAtHome)
{
    struct Case
    {
        int32_t owned;
        size_t selected;
        std::string question; // none: the battle begins at once
    };
    int32_t added = 0;
    // The main role counts too: 2 chosen heroes leave two of five places free. One hero left over
    // is named by number, six left over bring the question about fewer than five, and 4 chosen
    // heroes fill the lineup.
    for (const Case& each : {Case{2, 2, ""}, Case{3, 2, "还有1名英雄可以上阵，是否直接开始战斗？"},
                             Case{8, 2, "上阵英雄不足五名，是否直接开始战斗？"}, Case{8, 4, ""}})
    {
        // Adds heroes when the number owned differs from the case before, so the last two cases
        // share the same eight.
        AddHeroes(std::exchange(added, each.owned) == each.owned ? 0 : each.owned);
        logic->Select(each.selected);
        bool hasBegun = false;
        logic->DefaultBeginBattleCallback([&] { hasBegun = true; });
        EXPECT_EQ(hasBegun, each.question.empty()) << each.owned;
        if (!each.question.empty())
        {
            Step();
            EXPECT_EQ(UiDriver::Text("UI_MsgBox/offset/content"), each.question);
            UiDriver::Click("UI_MsgBox/offset/RightButton");
            Step();
            EXPECT_TRUE(hasBegun);
        }
    }
    // A full lineup asks no question, so it is the closed level that keeps the callback from
    // running.
    logic->Select(4);
    logic->DefaultBeginBattleCallback(120202, [] { FAIL() << "the level is closed"; });
}

TEST_F(EmbattleBaseLogicTest, TheDeadStayAtHome)
{
    AddHeroes(6);
    logic->dead = "h1";
    logic->states["h2"] = std::make_shared<CurAttrData>(CurAttrData{.id = "h2", .curLife = 30, .curEnergy = 500});
    // The totals for the bars: 30 of 120 is 0.25, and 500 of 1000 is 0.5. The fighting power
    // repeats the 1000 - 2 from AddHeroes, so the order stays.
    Sync({{DataSyn::ROLE_ATTR_ITEM, R"({"heroId":"h2","fighting":998,"totalData":{"life":120,"energy":1000}})"}});
    logic->Init(-1);
    StepFor(0.5f);
    Picture("LineupSeries");
    EXPECT_TRUE(UiDriver::IsShown("Hero_201001/Death"));
    EXPECT_FALSE(UiDriver::IsShown("Hero_202001/Death"));
    EXPECT_TRUE(UiDriver::IsShown("Hero_202001/Dui"));
    EXPECT_EQ(engine::SceneObject::Find("Hero_202001/XueTiao/blood")->Get<engine::Slider>()->Value(), 0.25f);
    EXPECT_EQ(engine::SceneObject::Find("Hero_202001/XueTiao/anger")->Get<engine::Slider>()->Value(), 0.5f);

    logic->AutoEmbattleCallback();
    // h1 is the strongest but dead, so he is passed over; h6 finds the five places taken.
    EXPECT_THAT(logic->Selected(), ElementsAre("me", "h2", "h3", "h4", "h5"));
}

TEST_F(EmbattleBaseLogicTest, TheListScrollsByItsArrows)
{
    AddHeroes(10);
    logic->Init(-1);
    StepFor(0.5f);
    auto& slider = *engine::SceneObject::Find("HeroSlider")->Get<engine::Slider>();
    UiDriver::Click("YingXiong/R");
    EXPECT_FLOAT_EQ(slider.Value(), 0.5f); // of ten heads
    UiDriver::Click("YingXiong/R");
    EXPECT_EQ(slider.Value(), 1);
    Picture("LineupScrolled");
    // Drawing the heads again must keep the place the player scrolled to, while choosing a row
    // goes back to the start.
    logic->UpdateRolePanel();
    EXPECT_EQ(slider.Value(), 1);
    UiDriver::Click("Table_AnNiu/QianPai");
    EXPECT_EQ(slider.Value(), 0);
}

TEST_F(EmbattleBaseLogicTest, TheFunctionButtonSaysWhatItDoes)
{
    EmbattleView& view = *EmbattleView::Show();
    const auto label = [] { return UiDriver::Text("SingleTeamOperate/FuncKey/Label"); };
    int32_t pressed = 0;
    view.ActiveBeginBattleBtn([&] { pressed = 1; });
    EXPECT_EQ(label(), "开始战斗");
    view.SetCountDownText(3);
    EXPECT_EQ(label(), "开始战斗(3)");
    view.SetCountDownText(0);
    EXPECT_EQ(label(), "开始战斗");
    // The new function replaces the old one together with the label, and the press below ends with
    // 2.
    view.ActiveNextTeamBtn([&] { pressed = 2; });
    EXPECT_EQ(label(), "下一队");
    StepFor(0.5f);
    UiDriver::Click("SingleTeamOperate/FuncKey");
    EXPECT_EQ(pressed, 2);
}

TEST_F(EmbattleBaseLogicTest, RivalsAreShownInARow)
{
    AddHeroes(2);
    Sync({{DataSyn::USER_MAGIC, R"({"id":"w","modelId":602001,"count":1,"allExtendAttr":{"2":"12"}})"}});
    EmbattleView& view = *EmbattleView::Show();
    view.UpdateRivalPanel(GameData::MainRole(), GameData::MainRole()->GetMagic(),
                          GameData::Instance().getAllHeroList());
    StepFor(0.5f);
    Picture("LineupRivals");
    const engine::SceneObject& table = *engine::SceneObject::Find("RivalTeamTable");
    EXPECT_EQ(table.ChildCount(), 4);
    EXPECT_EQ(UiDriver::Text("PART_Magic(Clone)/level"), "Lv.12");
    // Replaces the row shown before: main role, weapon and two heroes made 4 children, and now
    // there is one.
    view.UpdateRivalPanel(nullptr, nullptr, {GameData::Instance().GetHeroByUUId("h2")});
    EXPECT_EQ(table.ChildCount(), 1);
    EXPECT_TRUE(UiDriver::IsShown("Hero_202001_1/Stars/Star1"));
    EXPECT_FALSE(UiDriver::IsShown("Hero_202001_1/Stars/Star2"));
}
