#pragma once

#include "ui/ViewDataMonitor.h"
#include "vip/VipTables.h"

#include <cstdint>
#include <functional>
#include <memory>

class FirstChargeView;

enum class FirstChargeStatus : int32_t
{
    NotCharge = 0,
    NotGainReward = 1, // charged, but he hasn't taken it yet
    RewardGained = 2,
};

/// What the window shows.
class FirstChargeViewData
{
public:
    /// As the server has told it last.
    FirstChargeStatus ChargeStatus() const;

    /// Hears of each Fire, in place of the one before.
    void Register(const std::function<void(const FirstChargeViewData&)>& update);
    void Fire() const { m_Monitor.fireUpdate(); }

private:
    ViewDataMonitor m_Monitor;
};

/// The reward for whoever charges for the first time.
class FirstChargeLogic
{
public:
    static void ShowView();
    static void HideView();
    static std::shared_ptr<FirstChargeViewData> GetViewData();
    /// Whether the player has had the reward: then nothing has to lead here any more.
    static bool HasFirstChargeFinish();
    /// What the reward is and how its window looks. None without a table.
    static FirstChargeCfgHelper::Pointer GetCfg();

private:
    static void InitView(FirstChargeView& view);
    static void UpdateView();
    static void OnViewBtnClick();
    static void GoToCharge();
    static void GainFirstChargeReward();
    static void ShowRewardListPopUpView();
};
