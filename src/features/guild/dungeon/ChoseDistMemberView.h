#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <memory>
#include <string>

namespace GroupCopyAdmin
{
class MemberDamageInfo;
class MemberInfo;
} // namespace GroupCopyAdmin

/// Who gets an item of the loot.
class ChoseDistMemberLogic
{
public:
    /// Asks for the members first.
    static void Chose(const std::string& chaterID, int32_t itemID);
    /// The same after it was given to somebody.
    static void refreshView(const std::string& chaterID, int32_t itemID);
};

/// Those who apply for it, the others, and what each has done in the chapter.
class ChoseDistMemberView : public UIBaseView
{
    COMPONENT(ChoseDistMemberView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GroupCopyPriceApplyView;
    struct Choice
    {
        std::string chaterID;
        int32_t itemID = 0;
        std::shared_ptr<const GroupCopyAdmin::MemberDamageInfo> members;
    };
    using Data = std::shared_ptr<const Choice>;

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
    template <class Members>
    void ShowMembers(const std::string& section, const Members& members, const Data& choice) const;
};

class ChoseDistMemberItem : public engine::Component
{
    COMPONENT(ChoseDistMemberItem, engine::Component)

public:
    void UpdateItem(const GroupCopyAdmin::MemberInfo& member, int64_t bestDamage,
                    const ChoseDistMemberView::Data& choice) const;
};
