/*
 * Shows the first reward's count in the opening envelope, waits two seconds, then closes and hands
 * the whole list to the reward popup.
 */
#include "activity/redenvelope/OpenRedPacketView.h"

#include "activity/redenvelope/OpenRedPacketLogic.h"
#include "engine/ui/Label.h"

COMPONENT_TYPE(OpenRedPacketView) {}

void OpenRedPacketView::InitViewProperty()
{
    SetTipsProperty();
    Property().colliderEvent = [] {};
}

void OpenRedPacketView::UpdateView(const OpenRedPacketViewData& data)
{
    constexpr const char* Opened = "Opened";
    constexpr float TimeToWatch = 2;
    if (!data.rewards.empty())
    {
        Find<Label>("offset/fx_kaihongbao/Particles/number")->SetText(std::to_string(data.rewards.front().goodsCount));
    }
    // An update during the wait starts it anew; otherwise the window would close and the popup
    // appear twice.
    CancelCalls(Opened);
    CallLater(
        TimeToWatch,
        [this, rewards = data.rewards]
        {
            Close();
            ActivityUtil::ShowRewardListPopUpView(rewards, false);
        },
        Opened);
}
