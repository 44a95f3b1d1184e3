/*
 * Opens the countdown popup and runs it on timers: half a second of pause, three seconds of count,
 * one and a half of start effect, then the request for battle. Each step schedules the next, which
 * makes 5 seconds from opening to request.
 */
#include "guild/matchday/GCompStartBattleView.h"

#include "core/ScriptOverride.h"
#include "guild/matchday/GCompEmbattle.h"
#include "guild/matchday/GCompRoundEnd.h"
#include "guild/matchday/GCompStartBattleLogic.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"

COMPONENT_TYPE(UIGCompStartBattleView) {}

void GCompStartBattleLogic::ShowView()
{
    SCRIPT_OVERRIDE("GCompStartBattleLogic", "ShowView");
    UIManager::Instance().ShowView<UIGCompStartBattleView>();
}

void UIGCompStartBattleView::InitViewProperty()
{
    SetPopupViewProperty();
    Property().colliderEvent = [] {};
}

void UIGCompStartBattleView::OnShowView()
{
    untilHidden += WhenRoundEnds();
    Find("Fx_daojishi")->SetActive(false);
    Find("UI_StartFighting")->SetActive(false);
    CallLater(0.5f, [this] { ShowTime2StartEffect(); });
}

void UIGCompStartBattleView::ShowTime2StartEffect()
{
    constexpr int32_t Counted = 3; // seconds
    Find("Fx_daojishi")->SetActive(true);
    // The first call comes at once, and the post-decrement shows 3, 2 and 1 at seconds 0, 1 and 2.
    // The effect at second 3 cancels the count, which would go on below 1.
    CallRepeatedly("count", 0, 1,
                   [this, left = Counted]() mutable
                   { UIUtility::SetText(*Owner(), "Fx_daojishi/Number", std::to_string(left--)); });
    CallLater(Counted, [this] { ShowStartBattleEffect(); });
}

void UIGCompStartBattleView::ShowStartBattleEffect()
{
    CancelCalls("count");
    Find("Fx_daojishi")->SetActive(false);
    Find("UI_StartFighting")->SetActive(true);
    CallLater(1.5f, [this] { StartBattle(); });
}

void UIGCompStartBattleView::StartBattle()
{
    GCompEmbattleHelper::ToBattle(
        [view = Ref(this)]
        {
            // The view may be gone by the time this runs.
            if (view)
            {
                view->Close();
            }
        });
}
