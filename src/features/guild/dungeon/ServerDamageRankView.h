#pragma once

#include "guild/dungeon/GroupCopyArmyDamageInfo.h"
#include "ui/UIBaseView.h"

/// Who beat a level first, and below him the fights with the most damage.
class ServerDamageRankView : public UIBaseView
{
    COMPONENT(ServerDamageRankView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::ServerDamageRank;

    void UpdateView(const std::string& levelId);

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void OnActive() override;

    void UpdateFirstKillUI(const GroupCopyArmyDamageInfo& fight);
};

/// A fight in the ranking, with the lineup.
class ServerRankItemCompoment : public engine::Component
{
    COMPONENT(ServerRankItemCompoment, engine::Component)

public:
    void UpdateView(const GroupCopyArmyDamageInfo& fight, int32_t place) const;
};
