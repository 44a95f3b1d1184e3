#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <string>

struct tagItemData;

/// A weapon as the older screens of the bag show it.
struct MagicDisplayData
{
    int32_t itemId = 0;
    std::string icon;
    int32_t state = 0; // 1 for the one that the main role carries
    std::string name;
    std::string roleLevel; // the main role's
    int32_t level = 0;
    std::string expText; // "120/300"
    std::string description;
    std::string skill;
    std::string propertySprite;
    std::string propertyName;
    float expShare = 0; // of what the level needs
    int32_t exp = 0;
    int32_t levelExp = 0;
};

/// What the server tells of a weapon's growth.
struct MagicSyncData
{
    std::string id;
    int32_t modelId = 0;
    int32_t magicLevel = 0;
    int32_t magicExp = 0;
};

/// What strengthening in the bag goes by.
class MagicDataMgr : public PSingleton<MagicDataMgr>
{
public:
    int32_t RandomSeed = 0; // of the critical successes

    /// Empty, with a line in the log, for what is no weapon.
    static MagicDisplayData ParseTagItemData(const tagItemData& weapon);
};
