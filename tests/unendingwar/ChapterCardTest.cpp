/*
 * Puts the cards of three chapters on screen straight from the chapter table, with no hub around
 * them, and checks what each offers and what a click on it does. ShowCards has to run first: it
 * syncs the player's records and only then builds the cards, so that the records are in place when
 * showUpdate runs. The cards carry their chapter's number in their name, and Card turns that
 * number back into a path for UiDriver.
 */
#include "engine/ui/Panel.h"
#include "support/PlayerTest.h"
#include "support/ReplacedMethods.h"
#include "support/UiDriver.h"
#include "ui/UIManager.h"
#include "ui/UIPoolManager.h"
#include "unendingwar/PartMagicFamDifficultyItem.h"
#include "unendingwar/UnendingWarLogic.h"
#include "unendingwar/UnendingWarTables.h"

#include <fmt/format.h>

namespace
{

class ChapterCardTest : public PlayerTest
{
protected:
    /// He has won the first chapter, and the first stage of the second; there are three.
    static void ShowCards(int32_t level, const std::string& finishedInFirst)
    {
        Sync({{DataSyn::USER_GAME_DATA, R"({"userId":"me"})"},
              {DataSyn::USER_DATA, R"({"userId":"me","userName":"阿福","sex":1})"},
              Base("me", 100001, level),
              {DataSyn::MagicSecretData, R"({"userId":"me","todayScore":85,"secretGold":120,"maxStageID":"201_1"})"},
              Chapter(1, finishedInFirst),
              Chapter(2, "1"),
              Chapter(3, "")});
        engine::SceneObject* const root = Views().Roots().Of(UIViewType::Normal);
        root->GetOrAdd<engine::Panel>();
        for (const auto& chapter : MagicChapterCfgCfgHelper::Instance().GetAllCfg())
        {
            constexpr const char* Template = "Assets/Prefab/UI/MainCity/MagicFam/Part_FamItem.prefab";
            auto* const card = UIUtility::AddChildToTarget(root, UIPoolManager::Instance().GetUITemplate(Template));
            card->SetName(fmt::format("Part_FamItem_{}", chapter->chapterId));
            // Centred on the second chapter: 1 lands at -230, 2 at 0 and 3 at 230.
            card->SetLocalPosition({static_cast<float>(chapter->chapterId - 2) * 230, 0, 0});
            card->GetOrAdd<PartMagicFamDifficultyItem>()->showUpdate(chapter);
        }
        StepFor(0.5f);
    }
    static Record Chapter(int32_t id, const std::string& finished)
    {
        return {DataSyn::MagicChapterData,
                fmt::format(R"({{"id":"c{0}","chapterId":"{0}","userId":"me","finishedStages":[{1}]}})", id, finished)};
    }
    static std::string Card(int32_t chapter, const std::string& path)
    {
        return fmt::format("Part_FamItem_{}/{}", chapter, path);
    }
    static std::string Toast() { return UiDriver::Text("UI_MsgTips"); }
};

} // namespace

TEST_F(ChapterCardTest, EachChapterOffersWhatComesNext)
{
    // Nothing of the first chapter is finished today, yet 201_1 lies beyond it, so it can be
    // swept. In the second, the furthest stage is already finished today, which leaves a
    // challenge.
    ShowCards(30, "");
    Picture("UnendingWarChapters");
    EXPECT_TRUE(UiDriver::IsShown(Card(1, "Btn_Sweep")));
    EXPECT_TRUE(UiDriver::IsShown(Card(2, "Btn_Challenge")));
    UiDriver::Click(Card(3, "Locker"));
    StepFor(0.3f);
    EXPECT_EQ(Toast(), "通过寒冰阵后开放");

    bool hasEntered = false;
    ReplacedMethods replaced;
    // The replacement notes the call instead of opening the view; the click must still store the
    // chapter it came from.
    replaced.Add("UIMagicFamChallengeLogic", "show", [&] { hasEntered = true; });
    UiDriver::Click(Card(2, "Btn_Challenge"));
    EXPECT_TRUE(hasEntered);
    EXPECT_EQ(UnendingWarLogic::Instance().entryChpterId, 2);
}

TEST_F(ChapterCardTest, ItWaitsForTheLevelAndForTheNextDay)
{
    // All eight stages are finished, so the sweep button says that the chapter is passed. Level 17
    // is one short of the 18 that the second card asks for.
    ShowCards(17, "1,2,3,4,5,6,7,8");
    EXPECT_EQ(UiDriver::Text(Card(1, "Btn_Sweep")), "已通过");
    EXPECT_FALSE(UiDriver::IsShown(Card(2, "Btn_Challenge")));
    UiDriver::Click(Card(2, "Locker"));
    StepFor(0.3f);
    EXPECT_EQ(Toast(), "主角达到18级后开放");
}
