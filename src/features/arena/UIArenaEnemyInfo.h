#pragma once

#include "ui/UIBaseView.h"

namespace ArenaService
{
class ArenaData;
}

/// Another player, as the arena knows him, with the heroes who defend his place.
class UIArenaEnemyInfo : public UIBaseView
{
    COMPONENT(UIArenaEnemyInfo, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UIArenaEnemyInfo;

    static void Show(const ArenaService::ArenaData& arenaData);

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void ShowView(const ArenaService::ArenaData& arenaData);
};
