#pragma once

#include "activity/ActivityUtil.h"
#include "core/PSingleton.h"
#include "ui/ViewDataMonitor.h"

#include <functional>
#include <vector>

class OpenRedPacketView;

/// What is in the envelope.
class OpenRedPacketViewData
{
public:
    std::vector<ActivityCfgGoods> rewards;

    /// Hears of each Fire, in place of the one before.
    void Register(const std::function<void(const OpenRedPacketViewData&)>& update);
    void Fire() const { m_monitor.fireUpdate(); }

private:
    ViewDataMonitor m_monitor;
};

/// Opens a red envelope before the player's eyes.
class OpenRedPacketLogic : public PSingleton<OpenRedPacketLogic>
{
public:
    /// Nothing in the list: the envelope holds what it held before.
    void Show(const std::vector<ActivityCfgGoods>& rewards);
    void SetRewardInfo(const std::vector<ActivityCfgGoods>& rewards);
    /// Shows the envelope's present content in the open view.
    void FireData() const { m_viewData.Fire(); }

private:
    void InitView(OpenRedPacketView& view);

    OpenRedPacketViewData m_viewData;
};
