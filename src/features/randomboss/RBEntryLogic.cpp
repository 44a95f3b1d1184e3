/*
 * Announces a found boss in a popup and leads from there to the main boss window.
 * CheckAndShowEntryView puts the check off to the end of the frame, Show queues the popup with the
 * boss's table row, and a click on it fetches the boss list before RBMainLogic::Show opens. The
 * find stays in RBModuleFindBossData until the popup hides.
 */
#include "randomboss/RBEntryLogic.h"

#include "battle/units/MonsterTables.h"
#include "campaign/CopyChapterRewardLogic.h"
#include "core/ScriptOverride.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "functional/AsynUITask.h"
#include "randomboss/NetMsg_RandomBoss.h"
#include "randomboss/RBMainLogic.h"
#include "ui/GameUtil.h"
#include "ui/UIManager.h"

COMPONENT_TYPE(RBEntryView) {}

void RBEntryLogic::CheckAndShowEntryView()
{
    constexpr int32_t Priority = 9;
    static const MultiTasks::EndFrameTask Announce(
        []
        {
            // Asked again at the end of the frame, as the find may have been cleared since the
            // task was scheduled.
            const auto found = RBModuleFindBossData::Instance().BossModelId();
            if (found && !CopyChapterRewardLogic::IsDue()) // else after the letter
            {
                Show(*found);
            }
        });

    SCRIPT_OVERRIDE("RBEntryLogic", "CheckAndShowEntryView");
    if (RBModuleFindBossData::Instance().BossModelId())
    {
        MultiTasks::AsynUITask::ScheduleOnceEndFrame(Announce, Priority);
    }
}

void RBEntryLogic::Show(const std::string& bossModelId)
{
    SCRIPT_OVERRIDE("RBEntryLogic", "Show", bossModelId);
    // An id without a row in the table is passed over, and no popup is queued.
    if (const auto row = RandomBossCfgHelper::GetCfgByKey(bossModelId))
    {
        UIManager::Instance().CreateViewToPopupList<RBEntryView>({.data = row});
        UIManager::Instance().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
    }
}

void RBEntryView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().colliderMode = UIViewColliderMode::Normal;
}

void RBEntryView::OnBindViewElements()
{
    OnClick("offset/Bg",
            [this]
            {
                Close();
                // The main window opens only on success; a refusal leaves just the tip.
                NetMsg_RandomBoss::SendEntryView(RBMainLogic::Show);
            });
}

void RBEntryView::InitData(const ViewData& data)
{
    const auto row = Read<Data>(data);
    if (!row)
    {
        return;
    }
    Find<Label>("offset/tips")->SetText(row->findDes);
    // Without a monster row the text still appears and the icon stays as it was.
    if (const auto monster = MonsterCfgMgr::GetById(row->id))
    {
        GameUtil::LoadHeadIcon(Find<Picture>("offset/iconNewFunction"), monster->imageName);
    }
}

void RBEntryView::OnHideView()
{
    // Until this runs, each further check would announce the same boss again.
    RBModuleFindBossData::Instance().ClearFindBossData(); // he has been told
}
