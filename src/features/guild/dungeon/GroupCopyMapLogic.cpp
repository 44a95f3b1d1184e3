/*
 * Keeps the id of the chapter whose map is shown and pages to its neighbours. Chapters are not
 * linked to each other directly: the way leads from a chapter's last or first level to the
 * adjoining level, and from there to that level's chapter. The view holds no id of its own but
 * reads this one, so paging means changing the id and then drawing again.
 */
#include "guild/dungeon/GroupCopyMapLogic.h"

#include "campaign/CopyCfgHelper.h"
#include "core/ScriptOverride.h"
#include "guild/GroupBaseDataHolder.h"
#include "guild/dungeon/GroupCopyMapView.h"
#include "guild/dungeon/GroupCopyRecordHolders.h"
#include "guild/dungeon/GroupCopyTables.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

void GroupCopyMapLogic::Show(const std::string& chapterId)
{
    SCRIPT_OVERRIDE("GroupCopyMapLogic", "Show", chapterId);
    // Set before the view opens, because GroupCopyMapView::UpdateView reads the id from here.
    Instance().chaterID = chapterId;
    UIManager::Instance().ShowView<GroupCopyMapView>();
}

void GroupCopyMapLogic::NextMapButtonCallBack()
{
    const auto chapter = GroupCopyMapCfgHelper::Instance().GetCfg(chaterID);
    if (!chapter)
    {
        return UIMsgTips::Show(TextKey::DataIsWrong);
    }
    const auto level = GroupCopyLevelCfgHelper::Instance().GetNextCfg(std::to_string(chapter->endLvID));
    const auto next = level ? GroupCopyMapRecordHolder::Instance().GetRecordWithCfg(level->chaterID) : nullptr;
    // Reached both when no level follows and when the following level's chapter has no record.
    if (!next)
    {
        return UIMsgTips::Show(TextKey::ThisIsLastChapter);
    }
    const auto guild = GroupBaseDataHolder::Instance().get();
    // Without a guild the next chapter counts as closed. PrevButtonCallBack makes no such check
    // and goes back whatever the guild's level.
    if (!guild || guild->groupLevel < next->unlockLv)
    {
        return UIMsgTips::Show(TextKey::NextChapterIsClosed);
    }
    ShowChapter(next->chaterID);
}

void GroupCopyMapLogic::PrevButtonCallBack()
{
    const auto chapter = GroupCopyMapCfgHelper::Instance().GetCfg(chaterID);
    if (!chapter)
    {
        return UIMsgTips::Show(TextKey::DataIsWrong);
    }
    const auto level = GroupCopyLevelCfgHelper::Instance().GetPreviousCfg(chapter->startLvID);
    const auto previous = level ? GroupCopyMapRecordHolder::Instance().GetRecordWithCfg(level->chaterID) : nullptr;
    if (!previous)
    {
        return UIMsgTips::Show(TextKey::ThisIsFirstChapter);
    }
    ShowChapter(previous->chaterID);
}

void GroupCopyMapLogic::ShowChapter(const std::string& chapterId)
{
    chaterID = chapterId;
    // The id changes even when the map isn't open; only the drawing is skipped.
    if (auto* const view = UIManager::Instance().GetView<GroupCopyMapView>())
    {
        view->UpdateView();
    }
}
