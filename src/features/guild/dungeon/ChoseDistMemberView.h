#pragma once

#include "core/PSingleton.h"
#include "ui/UIBaseView.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

namespace GroupCopyAdmin
{
class ChaterDamageReqMsg;
class MemberDamageInfo;
class MemberInfo;
} // namespace GroupCopyAdmin

/// Who gets an item of the loot.
class ChoseDistMemberLogic : public PSingleton<ChoseDistMemberLogic>
{
public:
    /// Asks for the members first.
    static void Chose(const std::string& chaterID, int32_t itemID);
    /// The same again, once somebody has got one.
    static void refreshView();
    /// Asks before, and tells when he can't get it.
    static void GiveTo(const GroupCopyAdmin::MemberInfo& member);

private:
    static void AskForMembers(std::function<void(const GroupCopyAdmin::MemberDamageInfo&)> onAnswer);
    static void Show(const GroupCopyAdmin::MemberDamageInfo& members);
    void FillItem(GroupCopyAdmin::ChaterDamageReqMsg& data) const;
    void SendApplyMsg(const std::string& member) const;

    std::string chaterID;
    int32_t itemID = 0;
};

/// Those who apply for it, the others, and what each has done in the chapter.
class ChoseDistMemberView : public UIBaseView
{
    COMPONENT(ChoseDistMemberView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GroupCopyPriceApplyView;
    using Data = std::shared_ptr<const GroupCopyAdmin::MemberDamageInfo>;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
    template <class Members>
    void ShowMembers(const std::string& section, const Members& members) const;
};

class ChoseDistMemberItem : public engine::Component
{
    COMPONENT(ChoseDistMemberItem, engine::Component)

public:
    void UpdateItem(const GroupCopyAdmin::MemberInfo& member, int64_t bestDamage) const;
};
