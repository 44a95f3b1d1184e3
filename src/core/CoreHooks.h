#pragma once

#include "core/Message.h"
#include "core/SoundRules.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Routine.h"

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

/// What the application core needs of the layers above it. Their <Folder>Wiring.cpp files fill it in before the boot
/// scene is loaded; what is left out does nothing. Main thread only.
struct CoreHooks
{
    static CoreHooks& Instance();

    // --- lists: whoever fills them adds in any order; each name has its place in startup/Wiring.cpp

    struct ManagerEntry
    {
        std::string_view name;
        const engine::ComponentType* type;
    };
    std::vector<ManagerEntry> launchManagers;
    std::vector<ManagerEntry> startUpManagers;

    struct CommandEntry
    {
        std::string_view name;
        GameFramework::CommandClass command;
    };
    std::vector<CommandEntry> commands;

    /// Components that the boot object gets after the launch.
    std::vector<const engine::ComponentType*> bootComponents;

    /// One call of such a list. The name says what is being done, for the log.
    struct Step
    {
        std::string_view name;
        std::function<void()> run;
    };
    using Steps = std::vector<Step>;
    /// From the end of the update to the login screen, one step a frame.
    Steps firstLogin;
    /// Once per process, as a step of the first login.
    Steps staticInitialization;
    /// After each platform login: the features' handlers of the server's messages.
    Steps loginRegistrations;
    /// At logout: whatever belongs to the player ends.
    Steps reset;

    // --- start

    std::function<bool()> isEnvironmentComplete = [] { return true; };
    std::function<void()> readDeviceInfo = [] {};
    /// Leads to GameController::FirstLogin once the resources are ready.
    std::function<void()> checkForUpdate = [] {};

    // --- every frame, and the application's end

    std::function<void()> sendHeartBeat = [] {};
    std::function<void()> checkRequestTimeOuts = [] {};
    /// The back key.
    std::function<void()> askToExit = [] {};
    /// The application is back from the background.
    std::function<bool()> isLoggedIn = [] { return false; };
    std::function<bool()> isConnected = [] { return true; };
    std::function<void()> reconnect = [] {};

    // --- screens

    /// A box with one button.
    std::function<void(const std::string& text, std::function<void()> onClick)> showBox =
        [](const std::string&, const std::function<void()>&) {};
    /// The bar of the update screen.
    std::function<void(int32_t maximum, const std::string& text)> showProgress = [](int32_t, const std::string&) {};
    std::function<void(int32_t value)> setProgress = [](int32_t) {};
    std::function<void(int32_t more)> addProgress = [](int32_t) {};
    /// A line of the list of script files, in clear.
    std::function<std::string(const std::string& line, const std::string& password)> decipher =
        [](const std::string& line, const std::string&) { return line; };

    // --- scene loads

    /// The fixed views too, and whatever else stands on the old scene.
    std::function<void()> closeAllViews = [] {};
    /// Covers everything, with a picture and a tip by chance.
    std::function<void()> showLoadingScreen = [] {};
    std::function<void(float progress)> setLoadingProgress = [](float) {};
    std::function<void()> closeLoadingScreen = [] {};
    /// A task may be pointing at its button.
    std::function<void()> endTaskHighlight = [] {};
    /// The battle's settings know their scene.
    std::function<void(const std::string& scene)> sceneRequested = [](const std::string&) {};

    /// On a device with little memory battles go without their costly effects.
    std::function<void()> useLowBattleSetting = [] {};

    // --- tables and the player

    /// The sound manager asks at each start of a sound.
    std::function<std::vector<SoundRule>()> soundRules = [] { return std::vector<SoundRule>(); };
    /// The file of a hero's voice, without its folder; empty when he has none.
    std::function<std::string(const std::string& heroId)> heroVoice = [](const std::string&) { return std::string(); };
    /// The player's user id, which is the main role's id too.
    std::function<std::string()> mainRoleId = [] { return std::string(); };
    /// Under which the player's settings are kept.
    std::function<std::string()> accountId = [] { return std::string(); };

    // --- login

    /// The present version of the resources asks for the login without the platform's SDK.
    std::function<bool()> isLoginWithoutSdk = [] { return false; };
    std::function<void()> initSdk = [] {};
    std::function<bool()> hasSdk = [] { return false; };
    std::function<void()> logoutOfSdk = [] {};
    std::function<void()> showLoginBackground = [] {};
    std::function<void()> showAccountLogin = [] {};
    /// The choice of the server zone.
    std::function<void()> showLoadGame = [] {};
    std::function<void()> refreshLoadGame = [] {};
};

/// Shows the text in a box; a routine that waits for the result goes on when the player has closed it.
engine::Until AskToRetry(const std::string& text);
