#pragma once

#include "app/Settings.h"
#include "core/AppConst.h"
#include "core/GameController.h"
#include "core/GameManager.h"
#include "support/Folders.h"
#include "support/ServerTest.h"

/// A player who leads the guild 1001.
class GuildTest : public ServerTest
{
protected:
    /// As the first login does it.
    static void StartScripts()
    {
        AppConst::EncryptPassword = Settings::Read(InSource("settings/default.json"))->scriptListPassword;
        GameFramework::GameManager::Instance()->CheckExtractResource();
        StepFor(0.5f);
        GameController::Instance().FirstLogin();
        StepFor(0.5f);
        AppConst::EncryptPassword.clear();
    }

    /// Without the client's versions, which differ from run to run.
    std::string SentInGuild(int32_t command) const
    {
        std::string sent = Sent(command);
        const size_t version = sent.find(" 12 ");
        const auto length = version == std::string::npos ? 0 : std::stoul(sent.substr(version + 4, 2), nullptr, 16);
        return length == 0 ? sent : sent.erase(version, 3 * (length + 2));
    }
};
