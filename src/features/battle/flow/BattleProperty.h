#pragma once

#include "engine/base/Math.h"
#include "tables/ICfgHelper.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

/// The constants of all battles, in one row. Distances are steps of the grid, unless told otherwise; colours are
/// "FF0000FF".
struct BattleCfg
{
    float waitAfterBorn = 0;
    float runSpeed = 0;
    float distanceForReady = 0; // in the world
    int32_t distanceToEnemy = 0;
    int32_t distanceInFront = 0;
    int32_t distanceInBack = 0;
    std::string hurtColor;
    std::string criticalColor;
    std::string spColor;
    std::string hpColor;
    std::string toneupColor;
    std::string tonedownColor;
    std::string controlColor;
    std::string specialbuffColor;
    std::string shieldColor;
    std::string goldColor;
    float battleCameraXOffset = 0;
    float slowDownTime = 0;
    float slowDownRate = 0;
    std::string cameraZoomingParam;
    std::string radioBlurParam;
};
RECORD_FIELDS(BattleCfg, waitAfterBorn, runSpeed, distanceForReady, distanceToEnemy, distanceInFront, distanceInBack,
              hurtColor, criticalColor, spColor, hpColor, toneupColor, tonedownColor, controlColor, specialbuffColor,
              shieldColor, goldColor, battleCameraXOffset, slowDownTime, slowDownRate, cameraZoomingParam,
              radioBlurParam)

class BattleCfgHelper : public ICfgHelper<BattleCfgHelper, BattleCfg>
{
public:
    void ReLoad() override { LoadByPath("Assets/Config/battle/BattleCfg.csv"); }
};

/// The same, ready for use. Everything is 0 when the table lacks the row.
struct BattleProperty
{
    static constexpr float BattleFieldLength = 25; // how far shots reach

    static const BattleProperty& Instance();

    float WaitAfterBorn = 0;
    float RunSpeed = 0;
    float DistanceForReady = 0; // between a unit that has run up and its enemy
    int32_t DistanceToEnemy = 0;
    int32_t DistanceInFront = 0; // added for the middle row
    int32_t DistanceInBack = 0;  // and for the rear
    engine::Color HurtColor = engine::Color::Clear();
    engine::Color CriticalColor = engine::Color::Clear();
    engine::Color SpColor = engine::Color::Clear();
    engine::Color HpColor = engine::Color::Clear();
    engine::Color ToneUpColor = engine::Color::Clear();
    engine::Color ToneDownColor = engine::Color::Clear();
    engine::Color ControlColor = engine::Color::Clear();
    engine::Color SpecialColor = engine::Color::Clear();
    engine::Color ShieldColor = engine::Color::Clear();
    engine::Color GoldColor = engine::Color::Clear();
    float BattleCameraXOffset = 0;
    float SlowDownTime = 0; // of the last kill, in real seconds
    float SlowDownRate = 0;
    std::vector<std::string> CameraZoomingParam;
    std::vector<std::string> RadioBlurParam;

    static engine::Color converToColor(std::string_view text);
    static std::vector<std::string> converToList(std::string_view text);
};
