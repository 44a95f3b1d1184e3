#pragma once

#include "util/RecordFields.h"

#include <filesystem>
#include <optional>
#include <string>
#include <vector>

struct AccountSettings
{
    std::string name;
    std::string password;
};
RECORD_FIELDS(AccountSettings, name, password)

/// The publisher's SDK.
struct SdkSettings
{
    std::string appId;
    std::string appKey;
    std::string paymentService; // takes what players pay; without one nothing becomes of a purchase
};
RECORD_FIELDS(SdkSettings, appId, appKey, paymentService)

/// Who counts new installations.
struct InstallSettings
{
    std::string statisticsService; // with a slash at the end; empty: nobody
    std::string signingValue;
};
RECORD_FIELDS(InstallSettings, statisticsService, signingValue)

/// What differs between the places where the client runs. settings/default.json fits the local server.
struct Settings
{
    std::vector<std::string> versionServices; // asked in this order
    std::string loginServer;                  // host and port, for when the version service names none
    int32_t codecConstant = 0;                // scrambles the payload of frames; 0 to 255
    bool useTls = false;                      // between client and game servers, below all else
    std::string scriptListPassword;           // enciphers the list of script files
    std::string dataFolder;                   // empty: below the user's data home
    AccountSettings account;                  // headless runs log in with it
    SdkSettings sdk;
    InstallSettings install;
    int64_t worldBossHurt = 100'000'000; // goes to the server with every report of damage

    /// Nothing, with a log line that says why, when the file is missing or something in it isn't what it must be.
    static std::optional<Settings> Read(const std::filesystem::path& file);
    /// Gives each part of the client its own. Before the boot scene is loaded.
    void Apply() const;
};
RECORD_FIELDS(Settings, versionServices, loginServer, codecConstant, useTls, scriptListPassword, dataFolder, account,
              sdk, install, worldBossHurt)
