#pragma once

#include "ui/UIBaseView.h"

#include <memory>
#include <string>

namespace GroupCopyBattle
{
class CopyRewardInfo;
}

/// What came of a fight in the dungeon.
class GroupCopyExBattleLogic
{
public:
    /// What the player gets, if the server says it; then the life of all bosses: before the fight, now, and when whole.
    static void show(const GroupCopyBattle::CopyRewardInfo* reward, float before, float current, float total,
                     const std::string& levelID);
};

class GroupCopyExBattleView : public UIBaseView
{
    COMPONENT(GroupCopyExBattleView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::GroupCopyBattleExit;

    struct Fight
    {
        std::shared_ptr<const GroupCopyBattle::CopyRewardInfo> dropInfo;
        float beforeHp = 0;
        float currentHp = 0;
        float totalHp = 0;
        std::string levelID;
    };
    using Data = std::shared_ptr<const Fight>;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
    void UpDateView(const Fight& fight) const;
};
