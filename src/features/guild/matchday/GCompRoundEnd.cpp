#include "guild/matchday/GCompRoundEnd.h"

#include "core/UIEventMgr.h"
#include "guild/competition/GCompHolders.h"
#include "guild/matchday/UIGroupPrepare.h"
#include "tables/CodeChinese/CodeChineseHelper.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"

RemovalAction WhenRoundEnds()
{
    const auto tell = []
    {
        constexpr int32_t Seconds = 10;
        const GCompEventsStatus status = GCompHolderVisitor::GetBaseInfoSyn()->eventStatus;
        if (status == GCompEventsStatus::Rest || status == GCompEventsStatus::Finish)
        {
            UIMsgBox::ShowCountTimeMsgBox(CodeChineseHelper::Text("441"), Seconds,
                                          [](eMsgBoxType) { UIManager::Instance().ShowView<UIGroupPrepare>(); });
        }
    };
    return UIEventMgr::Register(GCompEvent::BaseInfoChange, tell);
}
