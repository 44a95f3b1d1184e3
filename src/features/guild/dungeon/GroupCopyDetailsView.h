#pragma once

#include "campaign/CopyLevelDetailsLogic.h"
#include "ui/UIBaseView.h"

#include <cstdint>
#include <functional>

namespace GroupCopyBattle
{
class CopyBattleRoleStruct;
}
struct GroupCopyLevelRecord;

/// What is known of a level, from GroupCopyDetailsLogic.
class GroupCopyDetailsView : public UIBaseView, public ICopyLevelDetailsView
{
    COMPONENT(GroupCopyDetailsView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GroupCopyDetailsView;

    void UpdateView(const CopyCfg& level, const GroupCopyLevelRecord* record);
    /// Who has donated, and what it makes.
    void SetBuffRankPanel(const GroupCopyLevelRecord* record);
    /// Somebody else is fighting: nobody can begin now.
    void ShowBattleBtnGrayAndTips(const GroupCopyBattle::CopyBattleRoleStruct& fighter);
    void SetEnterEmbattleDelegate(std::function<void()> onClick) override;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnActive() override;
    void OnHideView() override;

    void HideOtherFighter();
    void ShowFightsLeft(int32_t chapter);
    void ShowDrops(int32_t level);
    void ShowBosses(const GroupCopyLevelRecord* record);
};
