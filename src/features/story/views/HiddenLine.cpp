#include "story/views/HiddenLine.h"

#include "battle/BattleEvents.h"
#include "core/UIEventMgr.h"
#include "story/PlotPlayMgr.h"
#include "ui/View.h"

#include <utility>

void HiddenLine::Keep(std::function<void()> showAgain)
{
    Forget();
    if (!PlotPlayMgr::Instance().IsPlaying()) // its end has hidden the line, or came before
    {
        return;
    }
    m_listeners += UIEventMgr::Register(PlotPlayMgrEnum::EndPlot, [this] { Forget(); });
    m_listeners += View::OnActiveEventStream.Subscribe(
        [this, showAgain = std::move(showAgain)](ViewID)
        {
            const auto show = showAgain; // this handler goes first
            Forget();
            show();
        });
}
