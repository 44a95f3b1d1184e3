/*
 * Tells the player which chapter is finished and what that brought. Show opens the view, takes the
 * finished chapter from UnendingWarLogic's entry id and hands over the name and the rewards that
 * the chapter table has for it. The view's button leads back here to Hide, which closes it before
 * the main city opens.
 */
#include "unendingwar/UIMagicFamChapterPassLogic.h"

#include "core/ScriptOverride.h"
#include "maincity/MainCityOpenWindow.h"
#include "playerdata/RewardText.h"
#include "ui/UIManager.h"
#include "unendingwar/UIMagicFamChapterPassView.h"
#include "unendingwar/UnendingWarLogic.h"
#include "unendingwar/UnendingWarTables.h"

static int32_t FinishedChapter()
{
    // The entry id already stands one past the finished chapter: with 4 there, chapter 3 is shown.
    return UnendingWarLogic::Instance().entryChpterId - 1;
}

static std::shared_ptr<const MagicChapterCfg> RowOfChapter(int32_t chapterId)
{
    return MagicChapterCfgCfgHelper::Instance().GetCfg(std::to_string(chapterId));
}

void UIMagicFamChapterPassLogic::Show()
{
    SCRIPT_OVERRIDE("UIMagicFamChapterPassLogic", "Show");
    if (auto* const view = UIManager::Instance().ShowView<UIMagicFamChapterPassView>())
    {
        // Cleared only once the view is there, so the flag stays set if ShowView returns null.
        UnendingWarLogic::Instance().IsFirstPassChapter = false;
        view->UpdateView(GetCurrentChapterName(), GetChapterPassRewards(FinishedChapter()));
    }
}

std::string UIMagicFamChapterPassLogic::GetCurrentChapterName()
{
    SCRIPT_OVERRIDE_RESULT("UIMagicFamChapterPassLogic", "GetCurrentChapterName");
    const auto row = RowOfChapter(FinishedChapter());
    return row ? row->stageName : std::string();
}

std::vector<TagItemInfo> UIMagicFamChapterPassLogic::GetChapterPassRewards(int32_t chapterId)
{
    const auto row = RowOfChapter(chapterId);
    return row ? ParseRewards(row->passBonus, ',', '_') : std::vector<TagItemInfo>();
}

void UIMagicFamChapterPassLogic::Hide()
{
    UIManager::Instance().CloseView<UIMagicFamChapterPassView>();
    MainCityOpenWindow::BackMainSceen({});
}
