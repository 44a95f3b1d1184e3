/*
 * Polls the held boss record with no initial delay and then every five seconds, raising the show
 * event while there is a record; nothing here hides the icon again.
 */
#include "worldboss/WBMainIcon.h"

#include "core/UIEventMgr.h"
#include "worldboss/WBDataHolder.h"

COMPONENT_TYPE(WBMainIcon) {}

void WBMainIcon::OnWake()
{
    constexpr float Interval = 5; // seconds

    CallRepeatedly("UpdateAndCheck", 0, Interval,
                   []
                   {
                       if (WBDataHolder::Instance().Get())
                       {
                           UIEventMgr::Raise(WBEvtEnum::ShowIcon);
                       }
                   });
}
