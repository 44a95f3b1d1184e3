#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <functional>

/// Worship, once a day, of the player whom the server names. UIWorshipView is its window; UIWorshipDataMgr knows who is
/// worshipped.
class UIWorshipLogic : public Singleton<UIWorshipLogic>
{
public:
    using Callback = std::function<void()>;

    /// The window of a career's statue. Tells the player when worship is closed, or when there is nobody to worship.
    static void Show(int32_t career);
    /// Asks first when some of the power that it brings would be lost. The callback runs after the server's reply,
    /// whatever it says. Ask UIWorshipDataMgr::CanWorship before.
    static void StarWorship(const Callback& callback = {});

    /// For the window, if it is open.
    static void UpdateWorshipState(bool canWorship);
    static bool IsShow();
};

/// The pop-up with the rules, which scripts open.
class UIWorshipIntroLogic : public Singleton<UIWorshipIntroLogic>
{
public:
    static void Show();
    static void Hide();
};
