/*
 * Reads the constants of battles from their table and hands out one shared BattleProperty. The row
 * brings numbers and text, and the two converters turn the text into colours and lists on the way.
 * Until a row has been found, callers get that same object with its zero defaults.
 */
#include "battle/flow/BattleProperty.h"

#include "engine/base/Log.h"
#include "util/StringUtils.h"

#include <charconv>

namespace
{

/// False when the table lacks the row.
bool ReadInto(BattleProperty& property)
{
    const auto row = BattleCfgHelper::Instance().GetCfg("battle");
    if (!row)
    {
        engine::Log::Error("[BattleProperty] Init Error can not load the cfg property.");
        return false;
    }
    const auto color = BattleProperty::converToColor;
    property = {
        .WaitAfterBorn = row->waitAfterBorn,
        .RunSpeed = row->runSpeed,
        .DistanceForReady = row->distanceForReady,
        .DistanceToEnemy = row->distanceToEnemy,
        .DistanceInFront = row->distanceInFront,
        .DistanceInBack = row->distanceInBack,
        .HurtColor = color(row->hurtColor),
        .CriticalColor = color(row->criticalColor),
        .SpColor = color(row->spColor),
        .HpColor = color(row->hpColor),
        .ToneUpColor = color(row->toneupColor),
        .ToneDownColor = color(row->tonedownColor),
        .ControlColor = color(row->controlColor),
        .SpecialColor = color(row->specialbuffColor),
        .ShieldColor = color(row->shieldColor),
        .GoldColor = color(row->goldColor),
        .BattleCameraXOffset = row->battleCameraXOffset,
        .SlowDownTime = row->slowDownTime,
        .SlowDownRate = row->slowDownRate,
        .CameraZoomingParam = BattleProperty::converToList(row->cameraZoomingParam),
        .RadioBlurParam = BattleProperty::converToList(row->radioBlurParam),
    };
    return true;
}

} // namespace

const BattleProperty& BattleProperty::Instance()
{
    static BattleProperty property;
    static bool isRead = false;
    // A missing row doesn't count as read, so the next call tries again. After the first success
    // the table isn't asked any more, and a later reload of it doesn't reach this object.
    isRead = isRead || ReadInto(property);
    return property;
}

engine::Color BattleProperty::converToColor(std::string_view text)
{
    uint32_t rgba = 0;
    // Takes bare hex digits, the highest byte first: "FF0000FF" becomes the parts 1, 0, 0, 1. Text
    // that can't be parsed leaves 0, so all four parts are 0.
    std::from_chars(text.data(), text.data() + text.size(), rgba, 16);
    const auto part = [rgba](int shift) { return static_cast<float>(rgba >> shift & 0xff) / 255; };
    return {part(24), part(16), part(8), part(0)};
}

std::vector<std::string> BattleProperty::converToList(std::string_view text)
{
    // Empty text gives a list without entries, whatever Split would make of it.
    return text.empty() ? std::vector<std::string>() : StringUtils::Split(text, ',');
}
