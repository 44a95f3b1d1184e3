#pragma once

#include "app/Settings.h"
#include "engine/scene/Component.h"
#include "util/ViewID.h"

#include <set>

class Journey;

/// Logs in where nobody is there to do it, by the login screens' own controllers: with the settings' account, into its
/// last zone, as whoever a new player would be. It does each of these once.
class AutoLogin : public engine::Component
{
    COMPONENT(AutoLogin, engine::Component)

public:
    /// Leaves each screen to the journey until it has its picture.
    static void Begin(Journey& journey, const AccountSettings& account);

    void OnLateFrame() override;

private:
    /// The screen is there and has not had its turn yet.
    bool IsNext(ViewID view) const;

    engine::Ref<Journey> m_journey;
    AccountSettings m_account;
    std::set<ViewID> m_done;
};
