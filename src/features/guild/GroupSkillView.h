#pragma once

#include "ui/UIBaseView.h"

struct GroupSkillCell;
struct GroupSkillLevelCfg;

/// The guild's skills, tab by tab, and the selected one with what its next level takes.
class GroupSkillView : public UIBaseView
{
    COMPONENT(GroupSkillView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GroupSkillView;

    /// Has the buttons and tabs do what they say.
    void FollowClicks();
    /// From the first skill on. Tabs without skills stay away.
    void ShowFromStart() const;
    void UpdateView() const;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnShowView() override;

    void SetRightPanel(const GroupSkillCell& selected) const;
    /// What the guild or the member has, and what the next level takes of it.
    void SetConsume(int32_t owned, int32_t needed) const;
    void SetAllGroupSkillCells(const std::vector<GroupSkillCell>& cells) const;
};
