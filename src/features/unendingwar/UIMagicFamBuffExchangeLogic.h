#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <vector>

class UIMagicFamBuffExchangeView;

/// What the player can buy.
struct UIMagicFamBuffExchangeViewData
{
    std::vector<int32_t> buffIds;
    std::vector<bool> selectable; // for each of them; the others he has
    int32_t starNum = 0;
    int32_t lateExchangeBuffId = 0; // the latest that he asked for
};

/// Where stars buy buffs, after a stage or for the steps of a sweep.
class UIMagicFamBuffExchangeLogic : public PSingleton<UIMagicFamBuffExchangeLogic>
{
public:
    static void Show(bool isSweep);
    /// A buff was bought.
    static void UpdataView();
    /// The same in a sweep.
    static void CheckSweepBuffState();
    /// The rest of a sweep's step was given up.
    static void UpdataBuffViewWhenGiveUp();

    // --- for the view

    const UIMagicFamBuffExchangeViewData& GetCurrentViewData() const { return m_viewData; }
    /// Whenever it opens, also when it comes back by itself.
    static void InitClickEvent(UIMagicFamBuffExchangeView& view);
    static void Exchange(int32_t buffId);
    /// Leaves what is on offer: all of it, if the player agrees, or that of a sweep's step.
    static void Hide();

private:
    void SetLateBuffId(int32_t id);
    void setBuffState();
    void setViewData();
    void SetSweepViewData();
    static void Leave();

    bool m_isSweep = false;
    UIMagicFamBuffExchangeViewData m_viewData;
};
