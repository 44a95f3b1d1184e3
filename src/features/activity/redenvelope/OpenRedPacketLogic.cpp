/*
 * Keeps the rewards of the latest envelope and passes them to its window. Show stores the list
 * before it opens the view; InitView then registers that view and fires once, so it is filled at
 * once.
 */
#include "activity/redenvelope/OpenRedPacketLogic.h"

#include "activity/redenvelope/OpenRedPacketView.h"
#include "core/ScriptOverride.h"
#include "ui/UIManager.h"

void OpenRedPacketViewData::Register(const std::function<void(const OpenRedPacketViewData&)>& update)
{
    // A fresh monitor drops the earlier action, so a reopened window isn't updated twice.
    m_monitor = {};
    m_monitor.regAction([this, update] { update(*this); });
}

void OpenRedPacketLogic::Show(const std::vector<ActivityCfgGoods>& rewards)
{
    SCRIPT_OVERRIDE("OpenRedPacketLogic", "Show", rewards);
    if (!rewards.empty())
    {
        SetRewardInfo(rewards);
    }
    UIManager::Instance().OpenView<OpenRedPacketView>([](OpenRedPacketView& view) { Instance().InitView(view); });
}

void OpenRedPacketLogic::SetRewardInfo(const std::vector<ActivityCfgGoods>& rewards)
{
    SCRIPT_OVERRIDE("OpenRedPacketLogic", "SetRewardInfo", rewards);
    m_viewData.rewards = rewards;
}

void OpenRedPacketLogic::InitView(OpenRedPacketView& view)
{
    // The registration can outlast the window, hence the check of the reference before each
    // update.
    m_viewData.Register(
        [shown = engine::Ref(&view)](const OpenRedPacketViewData& data)
        {
            if (shown)
            {
                shown->UpdateView(data);
            }
        });
    m_viewData.Fire();
}
