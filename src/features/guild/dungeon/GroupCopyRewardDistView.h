#pragma once

#include "ui/UIBaseView.h"

#include <memory>

namespace GroupCopyAdmin
{
class ApplyRewardInfo;
class ChaterItemData;
} // namespace GroupCopyAdmin

/// The loot of all chapters, for those who hand it out.
class GroupCopyRewardDistViewLogic
{
public:
    /// Asks for the list first.
    static void Show();
};

class GroupCopyRewardDistView : public UIBaseView
{
    COMPONENT(GroupCopyRewardDistView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GroupCopyRewardDistView;
    using Data = std::shared_ptr<const GroupCopyAdmin::ApplyRewardInfo>;

    void UpdateView(const GroupCopyAdmin::ApplyRewardInfo& loot) const;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;
    /// The time until the server hands out what is left by itself.
    static void ShowChapter(SceneObject& section, const GroupCopyAdmin::ChaterItemData& chapter, int32_t nextTime);
};

/// Who was given what.
class GroupCopyRewardDistLogLogic
{
public:
    static void Show();
};

class GroupCopyRewardDistLogView : public UIBaseView
{
    COMPONENT(GroupCopyRewardDistLogView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GroupCopyRewardDistLogView;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;
    void updateItemList() const;
};
