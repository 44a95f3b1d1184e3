/*
 * Follows a newcomer's goals from being reached to being claimed, and the final reward whose
 * stages depend on the share of goals done. Tests change the goal records at the local server,
 * wait until the client's data holder has them, and then work the window. Goal() reads that
 * holder, which makes it the thing to wait on. Rewards() reads the counts from the pop-up and
 * closes it too, so it is called once after a claim and before the next click.
 */
#include "engine/anim/Animator.h"
#include "engine/ui/Label.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "support/ServerTest.h"
#include "util/TimeUtil.h"
#include "welfare/fresher/FrshActLoigc.h"

#include <gmock/gmock.h>

using engine::SceneObject;
using testing::ElementsAre;
using enum EFrshActTabType;

namespace
{

const std::string Window = "UI_FrshAct/offset/";
const std::string Final = Window + "FinalReward/";

FrshActDataMgr::Goal Goal(int32_t id)
{
    // The result is empty for a goal that the client doesn't have, so callers who can't be sure
    // test it first.
    return FrshActDataHolder::Instance().Find(id);
}

std::string TipText()
{
    return UiDriver::Text("UI_MsgTips/LblContent");
}

/// What is printed below each child of an object.
std::vector<std::string> TextsBelow(const SceneObject& root, std::string_view label)
{
    std::vector<std::string> texts;
    for (const SceneObject* child : root.Children())
    {
        if (child->IsActive())
        {
            texts.push_back(child->Get<engine::Label>(label)->PrintedText());
        }
    }
    return texts;
}

} // namespace

class FresherTest : public ServerTest
{
protected:
    FresherTest()
    {
        // The goals come from the server, so the first one may not be there yet and is tested
        // before it is asked.
        StepUntil([] { return Goal(1) && Goal(1)->IsFinish(); });
    }
    /// Ten goals, of which these are done.
    void KeepTenGoals(const std::set<int32_t>& done) const
    {
        // With ten goals left each counts for ten percent, so four that are done make 40. Goals
        // which an earlier call marked as done stay so: {1, 2, 3, 4} and then {5, 6} make 60.
        AtServer(
            [&done](LocalServer::Player& player)
            {
                for (const std::string& id : player.records.Ids(DataSyn::FRESHER_ATIVITY_DATA))
                {
                    const int64_t goal = player.records.Number(DataSyn::FRESHER_ATIVITY_DATA, id, "cfgId");
                    // Goal 99 is kept too, but isn't among the ten that the share is counted from.
                    if (goal > 10 && goal != 99)
                    {
                        player.records.Remove(DataSyn::FRESHER_ATIVITY_DATA, id);
                    }
                    else if (done.contains(static_cast<int32_t>(goal)))
                    {
                        player.records.Change(DataSyn::FRESHER_ATIVITY_DATA, id)["status"] = 1;
                    }
                }
            });
        // Goal 16 stands for all that were removed, and the highest id in the set for all that
        // were marked. The set must not be empty, as its last element is read.
        StepUntil([&done] { return !Goal(16) && Goal(*done.rbegin())->IsFinish(); });
    }
    static void Open()
    {
        FrshActLoigc::Show();
        StepFor(0.5f);
    }
    static const SceneObject& Shown(ViewID view, std::string_view path)
    {
        return *Views().GetView(view)->Owner()->FindChild(path);
    }
    /// How many of each he has got, as a pop-up tells him. It is closed.
    static std::vector<std::string> Rewards()
    {
        StepUntil([] { return Views().IsOnShowing(ViewID::UIRewardInfo); });
        StepFor(4);
        const std::vector<std::string> counts = TextsBelow(*SceneObject::Find("mGrid"), "Count");
        Views().CloseView(ViewID::UIRewardInfo);
        StepFor(0.5f);
        return counts;
    }
};

TEST_F(FresherTest, ADoneGoalIsClaimedOnce)
{
    EXPECT_EQ(Goal(1)->state(), FrshActItem::State::unreceive) << "he has been at level 10";
    EXPECT_EQ(Goal(2)->currentValue, "20/22");
    Open();
    Picture("FresherGoals");
    const int32_t pills = Owned(801001);
    // Gives the ids of the goals in the order of the list, not their states.
    const auto states = []
    {
        std::vector<int32_t> ids;
        for (const auto& goal : FrshActLoigc::Instance().list())
        {
            ids.push_back(goal->cfgId);
        }
        return ids;
    };
    EXPECT_THAT(states(), ElementsAre(1, 2));
    UiDriver::Click(Window + "ListView/ContentView/Goal_1/reward");
    StepUntil([&] { return Owned(801001) == pills + 5; });
    EXPECT_EQ(Sent(MsgDef::MSG_FRSH_ACT), "08 01");
    EXPECT_THAT(Rewards(), ElementsAre("5000", "5"));
    EXPECT_EQ(Goal(1)->state(), FrshActItem::State::received);
    EXPECT_THAT(states(), ElementsAre(2, 1)) << "what is over comes last";

    // The third tab opens only on the second day, so the click brings a tip and the chosen tab
    // doesn't change.
    UiDriver::Click(Window + "BigType/Button3");
    EXPECT_EQ(TipText(), "第2天开放");
    EXPECT_EQ(FrshActLoigc::Instance().tabType(), Level) << "he stays where he was";
    // The second kind is chosen first, so that the change of tab has something to reset.
    UiDriver::Click(Window + "SmallType/Button2");
    StepFor(0.3f);
    EXPECT_EQ(FrshActLoigc::Instance().actType(), eActivityType::A_NormalCopyLv);
    UiDriver::Click(Window + "BigType/Button2");
    EXPECT_EQ(FrshActLoigc::Instance().actType(), eActivityType::A_HeroGrade) << "a tab begins with its first kind";
    Views().CloseView(ViewID::FrshAct);
    // Shown without FrshActLoigc::Show(), the window must still go back to the Level tab, although
    // the second tab was the last one chosen.
    Views().ShowView(ViewID::FrshAct); // as the way back does
    EXPECT_EQ(FrshActLoigc::Instance().tabType(), Level);
}

TEST_F(FresherTest, TheFinalRewardGrowsWithTheShareOfGoals)
{
    KeepTenGoals({1, 2, 3, 4});
    const int32_t pills = Owned(801002);
    Open();
    UiDriver::Click(Window + "Button2");
    StepFor(0.5f);
    Picture("FresherFinalReward");
    // He has 40 percent and the first stage asks for 30. Once that is claimed the same 40 stands
    // against 60, and the next click is refused.
    EXPECT_EQ(UiDriver::Text(Final + "ProgressReward/ProgressNum"), "40/30");
    UiDriver::Click(Final + "BtnReceive");
    StepUntil([&] { return Owned(801002) == pills + 10; });
    EXPECT_EQ(Sent(MsgDef::MSG_FRSH_ACT), "08 63");
    EXPECT_THAT(Rewards(), ElementsAre("10", "20000", "100")) << "those of the first stage";
    EXPECT_EQ(UiDriver::Text(Final + "ProgressReward/ProgressNum"), "40/60");
    UiDriver::Click(Final + "BtnReceive");
    EXPECT_EQ(TipText(), "完成的目标不足，不能领取");

    KeepTenGoals({5, 6});
    UiDriver::Click(Final + "BtnIntroduce");
    StepFor(0.5f);
    Picture("FresherStages");
    EXPECT_THAT(TextsBelow(Shown(ViewID::FrshActFinalReward, "offset/Scroll ViewBottem/Grid"), "progress"),
                ElementsAre("完成100%的目标", "完成30%的目标", "完成60%的目标"));
}

TEST_F(FresherTest, TheSuitIsShownOffAtEachVisit)
{
    Open();
    // One visit isn't enough: by its end the suit stands in idle, and only the second one proves
    // that show is played from the start again.
    for (int32_t visit = 1; visit <= 2; ++visit)
    {
        UiDriver::Click(Window + "Button2");
        StepFor(0.5f);
        const auto* const suit = UiDriver::Find(Final + "ModelTexture")->GetInSubtree<engine::Animator>();
        EXPECT_EQ(suit->Current().name, "show") << visit;
        StepFor(2);
        EXPECT_EQ(suit->Current().name, "idle") << visit;
        UiDriver::Click(Window + "BigType/Button1");
        StepFor(0.5f);
    }
}

TEST_F(FresherTest, TheActivityStaysAsLongAsThereIsSomethingToTake)
{
    // Moves the server's time by whole days; a negative number takes it back.
    const auto pass = [](int32_t days)
    { TimeUtil::SetServerTime(TimeUtil::GetServerTime() + days * TimeUtil::ONE_DAY_MILLIS); };
    EXPECT_TRUE(FrshActDataMgr::FrshActOpen());
    pass(8);
    EXPECT_TRUE(FrshActDataMgr::FrshActOpen()) << "a reward waits";
    Open();
    EXPECT_EQ(UiDriver::Text(Window + "Time/Label1"), "活动已经结束");
    // Set straight in the client's data: what was finished gets 3 and the rest 0, so no reward
    // waits any more and the activity may end.
    for (const auto& goal : FrshActDataHolder::Instance().All())
    {
        goal->status = goal->IsFinish() ? 3 : 0;
    }
    EXPECT_FALSE(FrshActDataMgr::FrshActOpen());
    // The time goes back first, so that the end of the activity can't be the reason why it is
    // closed after the logout.
    pass(-8);
    Logout();
    EXPECT_FALSE(FrshActDataMgr::FrshActOpen()) << "nothing is left for the next player";
}
