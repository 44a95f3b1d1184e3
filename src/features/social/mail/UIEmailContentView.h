/*
 * Holds one mail and, when it has goods to claim, the reward for them, for a pop-up that others
 * read through const accessors. The reward rows are built on their own and cleared when the view
 * hides.
 */
#pragma once

#include "items/ItemUtils.h"
#include "social/mail/EmailDataMgr.h"
#include "ui/UIBaseView.h"

#include <optional>

/// The pop-up of UIEmailContentLogic.
class UIEmailContentView : public UIBaseView
{
    COMPONENT(UIEmailContentView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::EmailContent;
    using Data = EmailDataMgr::Email;

    // The reference points into the view; copy the mail if it must outlive the view or its next
    // InitData.
    const EmailDataMgr::Email& emailInfo() const { return m_email; }
    /// None when there is nothing to claim.
    const std::optional<RewardData>& rewardData() const { return m_goods; }

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;
    void OnHideView() override { ClearReward(); }

    void SetEmailContent();
    void ShowReward();
    void AddRewardItem(const ResourceData& money);
    void AddSubItem(const ItemData& item);
    void ClearReward();
    void RepositionTable();

    EmailDataMgr::Email m_email;
    std::optional<RewardData> m_goods;
};
