#pragma once

#include "ui/UIBaseView.h"

#include <memory>
#include <string>

namespace GroupCopyCmd
{
class ArmyHurtStruct;
class GroupCopyHurtRank;
} // namespace GroupCopyCmd

/// Who of the guild has dealt how much damage in a chapter.
class GroupCopyHurtListViewLogic
{
public:
    static void Show(const std::string& mapID);
};

class GroupCopyHurtListView : public UIBaseView
{
    COMPONENT(GroupCopyHurtListView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GroupCopyHarmRank;
    using Data = std::shared_ptr<const GroupCopyCmd::GroupCopyHurtRank>; // the best first

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
};

class GroupCopyHurtRankItem : public engine::Component
{
    COMPONENT(GroupCopyHurtRankItem, engine::Component)

public:
    /// The place counts from 0.
    void UpdateView(const GroupCopyCmd::ArmyHurtStruct& member, int32_t place, int64_t bestDamage) const;
};
