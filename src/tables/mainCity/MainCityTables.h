#pragma once

#include "tables/GeneratedTable.h"

// The buildings of the main city. But for the texts of the bubbles, rows are keyed by the number of the building's
// kind.
namespace CONFIG_mainCity
{

/// Where the hero walks before a building opens.
struct cityPostion : GeneratedTable<cityPostion>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/mainCity/cityPostion.csv", .capacity = 17, .runsSharedAction = false};
    int32_t cityType = 0;
    int32_t walk = 0; // 1: walk there first
    float posX = 0;
    float posY = 0;
    float posZ = 0;
};
RECORD_FIELDS(cityPostion, cityType, walk, posX, posY, posZ)

/// A building's speech bubble: its place and how many seconds it shows and rests.
struct citySpeak : GeneratedTable<citySpeak>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/mainCity/citySpeak.csv", .capacity = 8, .runsSharedAction = false};
    int32_t cityType = 0;
    int32_t direction = 0; // 1: background mirrored horizontally, else vertically
    int32_t minSpeedTime = 0;
    int32_t maxSpeedTime = 0; // not reached
    int32_t continueTime = 0;
    float offsetX = 0;
    float offsetY = 0;
};
RECORD_FIELDS(citySpeak, cityType, direction, minSpeedTime, maxSpeedTime, continueTime, offsetX, offsetY)

/// A text that a building's bubble may say.
struct citySpeakContent : GeneratedTable<citySpeakContent>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/mainCity/citySpeakContent.csv", .capacity = 22, .runsSharedAction = false};
    int32_t cityType = 0;
    std::string content;
};
RECORD_FIELDS(citySpeakContent, cityType, content)

/// A building's title.
struct title : GeneratedTable<title>
{
    static constexpr TableInfo Info{
        .path = "Assets/Config/mainCity/title.csv", .capacity = 17, .runsSharedAction = false};
    int32_t cityType = 0;
    std::string titleName;
    int32_t picture = 0; // 1: show the sprite instead of the text
    std::string picturePath;
    int32_t show = 0; // 1: always shown
    float offsetX = 0;
    float offsetY = 0;
};
RECORD_FIELDS(title, cityType, titleName, picture, picturePath, show, offsetX, offsetY)

} // namespace CONFIG_mainCity
