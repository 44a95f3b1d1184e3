#include "story/views/HiddenLine.h"

#include "battle/BattleEvents.h"
#include "core/UIEventMgr.h"
#include "ui/View.h"

#include <utility>

void HiddenLine::Keep(std::function<void()> showAgain)
{
    Forget();
    m_listeners += UIEventMgr::Register(PlotPlayMgrEnum::EndPlot, [this] { Forget(); });
    m_listeners += View::OnActiveEventStream.Subscribe(
        [this, showAgain = std::move(showAgain)](ViewID)
        {
            const auto show = showAgain; // this handler goes first
            Forget();
            show();
        });
}
