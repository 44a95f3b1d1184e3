#pragma once

#include "guild/dungeon/GroupCopyRecords.h"
#include "ui/UIBaseView.h"

/// The dungeon's chapters.
class GroupCopyMainView : public UIBaseView
{
    COMPONENT(GroupCopyMainView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GroupCopyMainView;

    /// What has changed since the last time flashes, see GroupCopyEffectIDContainer.
    void UpdateView();

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnActive() override { UpdateView(); }
    void OnHideView() override;
};

/// A chapter in the list. A tap on it shows what may drop there; what else it shows and what its button does goes by
/// the chapter's state, and by whether the player leads the guild.
class GroupCopyMapItem : public engine::Component
{
    COMPONENT(GroupCopyMapItem, engine::Component)

public:
    using Chapter = std::shared_ptr<GroupCopyMapRecord>;

    void Update(const Chapter& chapter);
    /// A flash.
    void ActiveEffect(bool isShown) const;

private:
    void ShowLock(const Chapter& chapter) const;
    void ShowNotStart(const Chapter& chapter) const;
    void ShowOnGoing(const Chapter& chapter) const;
    void ShowFinish(const Chapter& chapter) const;

    void ShowProgress(double progress, const std::string& text) const;
    /// Nothing when there is no text.
    void ShowReward(const GroupCopyMapRecord& chapter, const std::string& text) const;
    void ShowButton(const std::string& text, std::function<void()> onClick) const;
};

class GroupCopyRuleView : public UIBaseView
{
    COMPONENT(GroupCopyRuleView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GroupCopyRule;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
};
