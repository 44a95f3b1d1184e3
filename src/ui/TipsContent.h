#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

/// The head of a tip: what the thing is. Empty texts and zeros aren't shown.
struct ItemBaseInfo
{
    std::string name; // with its colour
    std::string level;
    std::string count;
    std::string icon;    // below "Assets/Textures/"
    std::string quality; // sprites
    std::string mark;
    std::string magicType;
    std::string monsterMark;
    std::string moneyIcon; // of the currency that it sells for
    std::string price;
    std::string ratingIcon; // of a hero, below "Assets/Textures/"
    int32_t fight = 0;
    int32_t star = 0;
};

/// What a tip says of a thing.
struct TipsContent
{
    std::optional<ItemBaseInfo> base;
    std::vector<std::string> attributes; // a line for each
    std::string description;
};

/// A thing in a chat message, as its owner has it.
struct LinkedThing
{
    std::string id;
    int32_t level = 0;
    std::string qualityId;
    int32_t star = 0;
    int32_t fight = 0;
};
