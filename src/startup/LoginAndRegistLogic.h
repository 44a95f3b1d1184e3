#pragma once

namespace engine
{
class SceneObject;
}

/// The account form, for clients without a publisher's SDK.
class LoginAndRegistLogic
{
public:
    static void show();
    static void CloseShow();

    // The form's buttons
    static void confirmOnClick(engine::SceneObject& clicked);
    /// The server makes a new account.
    static void quickRegistOnClick(engine::SceneObject& clicked);
};
