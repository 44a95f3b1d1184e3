#pragma once

#include "engine/scene/SceneObject.h"
#include "tables/Activity/ActivityIconUnlock.h"

/// The city view's buttons for activities, each shown only while there is something behind it.
class UIMainActivityIcon
{
public:
    explicit UIMainActivityIcon(engine::SceneObject& iconGo);

    /// Shows or hides an icon; one without a button here changes nothing.
    void SetActiveType(eActivityIcon icon, bool isActive);

    // Whether the player's level has reached the icon and there is something behind it.
    static bool ActiveActivityIcon();
    static bool ActiveLoginRewardIcon();
    static bool ActiveSevenDayIcon();
    static bool ActiveRechargeIcon();
    static bool ActiveLimitHeroIcon();
    static bool ActiveSignIcon();
    static bool ActivShenGongBaoIcon();

private:
    void BindButtons();
    void SetRedPointState();
    void RepositionNow();

    engine::Ref<engine::SceneObject> m_iconGo;
};
