/*
 * Provides two popups of items: loot that a fight has found, opened through
 * GroupCopyFoundItemLogic, and the possible drops of a chapter, opened through its own Show. Each
 * gets its content as view data of its Data type.
 */
#pragma once

#include "playerdata/TagItemInfo.h"
#include "ui/UIBaseView.h"

#include <memory>
#include <vector>

struct GroupCopyMapRecord;

/// What a fight has brought to the guild's loot.
class GroupCopyFoundItemLogic
{
public:
    static void ShowFindItemView(const std::vector<TagItemInfo>& items);
};

class GroupCopyFoundItemView : public UIBaseView
{
    COMPONENT(GroupCopyFoundItemView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GroupCopyFindItemView;
    using Data = std::vector<TagItemInfo>;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
};

/// What may drop in a chapter.
class GroupCopyPerhapDropView : public UIBaseView
{
    COMPONENT(GroupCopyPerhapDropView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GroupCopyDropView;
    using Data = std::shared_ptr<GroupCopyMapRecord>;

    // A null mapData is allowed; the window then shows an empty chapter.
    static void Show(const Data& mapData);

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
};
