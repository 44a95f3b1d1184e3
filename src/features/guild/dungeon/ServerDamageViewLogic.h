#pragma once

#include "core/PSingleton.h"

#include <string>

/// The best fights in a level, of all guilds.
class ServerDamageViewLogic : public PSingleton<ServerDamageViewLogic>
{
public:
    static void ShowView(const std::string& levelId);
    /// The one that was shown last.
    const std::string& LevelID() const { return levelID; }

private:
    std::string levelID;
};
