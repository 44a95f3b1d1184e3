#pragma once

#include "core/PSingleton.h"
#include "welfare/fresher/FrshActDataMgr.h"

#include <optional>
#include <vector>

/// The window with the goals for new roles: what the player has chosen there. FrshActView shows it.
class FrshActLoigc : public PSingleton<FrshActLoigc>
{
public:
    static void Show();
    /// Something has changed; without a window nothing happens.
    static void RefreshView();

    // --- what the player does

    /// A closed tab tells when it opens.
    void largeToggleOnChange(EFrshActTabType tab);
    void largeToggleOnChange(EFrshActTabType tab, eActivityType kind);
    void littleToggleOnChange(eActivityType kind);
    void BtnFinalRewardClick();
    static void BtnIntroduceClick();
    static void BtnAchieveClick();

    // --- what the window shows

    /// None while it shows the final reward.
    EFrshActTabType tabType() const { return m_tab; }
    eActivityType actType() const { return m_kind; }
    bool blnShowFinalReward() const { return m_kind == eActivityType::A_Final; }
    /// The goals of the chosen kind: rewards to be taken first, then what is to be done, then what is over.
    std::vector<FrshActDataMgr::Goal> list() const;

private:
    EFrshActTabType m_tab = EFrshActTabType::none;
    eActivityType m_kind = eActivityType::none;
};
