#pragma once

#include "ui/UIBaseView.h"

#include <cstdint>
#include <string>
#include <tuple>

namespace groupCompetition
{
enum GCBattleResult : int;
}

/// What a team's fights have brought its guild, and how each member fared.
class UITeamMatchBattleResultView : public UIBaseView
{
    COMPONENT(UITeamMatchBattleResultView, UIBaseView)

public:
    using GCBattleResult = groupCompetition::GCBattleResult;

    static constexpr ViewID Id = ViewID::GCompTeamResult;
    using Data = std::tuple<GCBattleResult, int32_t>; // the team's, and what it adds to the guild's score

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;

    void ShowResult(GCBattleResult result) const;
    void InitHeroList() const;
    /// A member's, for his head.
    static std::string Result(GCBattleResult result);
};
