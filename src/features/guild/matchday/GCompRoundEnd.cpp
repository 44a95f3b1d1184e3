/*
 * Reads from the guild competition's base info whether a round is over, and announces it to the
 * player. The message runs for ten seconds and then leads to UIGroupPrepare.
 */
#include "guild/matchday/GCompRoundEnd.h"

#include "core/UIEventMgr.h"
#include "guild/competition/GCompHolders.h"
#include "guild/matchday/UIGroupPrepare.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "util/CodeText.h"

bool IsRoundOver()
{
    const GCompEventsStatus status = GCompHolderVisitor::GetBaseInfoSyn()->eventStatus;
    return status == GCompEventsStatus::Rest || status == GCompEventsStatus::Finish;
}

RemovalAction WhenRoundEnds()
{
    const auto tell = []
    {
        constexpr int32_t Seconds = 10;
        if (IsRoundOver())
        {
            UIMsgBox::ShowCountTimeMsgBox(Text(TextKey::RoundIsOver), Seconds,
                                          [](eMsgBoxType) { UIManager::Instance().ShowView<UIGroupPrepare>(); });
        }
    };
    // The status is looked at with each change of the base info; the caller has to keep the
    // returned action to end that.
    return UIEventMgr::Register(GCompEvent::BaseInfoChange, tell);
}
