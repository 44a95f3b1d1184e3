#pragma once

#include "ui/UIBaseView.h"

struct DefendTeamInfoSynData;
struct SecretBaseInfoSynData;

/// One defender of a realm, see GroupSecretTeamLogic.
class GroupSecretTeamView : public UIBaseView
{
    COMPONENT(GroupSecretTeamView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_GroupSecretTeam;

    /// Stays as it is when the defender is gone.
    void UpdateView();

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;

    void ShowButtons(const SecretBaseInfoSynData& realm, bool isBeaten, bool isOwnTeam) const;
    void ShowPlayer(const DefendTeamInfoSynData& team) const;
    void ShowWeapon(const DefendTeamInfoSynData& team) const;
    void ShowUnits(const DefendTeamInfoSynData& team, bool isEnemy);
};
