/*
 * Builds the text and picks the colour for the numbers and words that float over a unit, then
 * hands both to the unit. Texts that may carry states go through NameOf, which reads them with
 * ReadLabel and asks the unit's animator whether they show now. Damage to life and its recovery
 * also bring up the life bar, after their label.
 */
#include "battle/hud/UnitUIControl.h"

#include "battle/actions/AnimatorControl.h"
#include "battle/flow/BattleProperty.h"
#include "battle/hud/UIUnit.h"
#include "battle/units/Character.h"
#include "battle/units/UnitLabels.h"
#include "util/EnumNames.h"
#include "util/StringUtils.h"

#include <algorithm>
#include <fmt/format.h>
#include <map>
#include <vector>

namespace
{

struct FlutterInfo
{
    std::string name;
    std::vector<CharacterEvent> stateList; // empty: it always shows
};

/// Read once for each text.
const FlutterInfo& ReadLabel(const std::string& text)
{
    // Kept for the whole run. A map's entries stay where they are when others are added, so the
    // returned reference stays good.
    static std::map<std::string, FlutterInfo> cache;
    const auto [found, isNew] = cache.try_emplace(text);
    FlutterInfo& info = found->second;
    if (isNew)
    {
        // "眩晕|Hurt|Run" gives the name 眩晕 and the states Hurt and Run.
        const std::vector<std::string> parts = StringUtils::Split(text, '|');
        info.name = parts.front();
        for (size_t i = 1; i < parts.size(); ++i)
        {
            // A word that is no state still goes in, as None. Left out, it could leave the list
            // empty, and the label would then show in every state.
            info.stateList.push_back(ParseEnum<CharacterEvent>(parts[i]).value_or(CharacterEvent::None));
        }
    }
    return info;
}

/// The label's name; empty while the unit is in another state.
std::string NameOf(const Character& unit, const std::string& text)
{
    if (text.empty())
    {
        return {};
    }
    const FlutterInfo& info = ReadLabel(text);
    // A unit without an animator shows only labels that name no states.
    const bool shows =
        info.stateList.empty() ||
        (unit.animatorControl && std::ranges::count(info.stateList, unit.animatorControl->GetCurrentState()) > 0);
    return shows ? info.name : std::string();
}

void ShowHpBar(const Character& unit)
{
    // The cast gives null for a missing display as well as for one of another type.
    if (const auto display = std::dynamic_pointer_cast<UIUnit>(unit.m_UIUnit))
    {
        display->ShowHpBar();
    }
}

/// "name -12"
void ShowNamed(Character& unit, int64_t value, const std::string& extText, std::string_view sign,
               const engine::Color& color)
{
    // A value of 0 leaves the name empty, so both reasons to show nothing meet in one test.
    const std::string name = value != 0 ? NameOf(unit, extText) : std::string();
    if (!name.empty())
    {
        unit.ShowBubbleLabel(fmt::format("{} {}{}", name, sign, value), color);
    }
}

const BattleProperty& Colors()
{
    return BattleProperty::Instance();
}

} // namespace

void UnitUIControl::ShowUnitHpDamage(Character& unit, int64_t hurt, bool isCritical, const std::string& extText)
{
    if (hurt != 0)
    {
        // The word for a critical hit stands in only where the caller gave no text; the colour
        // tells of it either way.
        const std::string prefix = isCritical && extText.empty() ? UnitLabels::Critical() : extText;
        unit.ShowBubbleLabel(fmt::format("{} -{}", prefix, hurt),
                             isCritical ? Colors().CriticalColor : Colors().HurtColor);
        ShowHpBar(unit);
    }
}

void UnitUIControl::ShowUnitHpRecover(Character& unit, int64_t recover, const std::string& extText)
{
    if (recover != 0)
    {
        unit.ShowBubbleLabel(fmt::format("{} +{}", extText, recover), Colors().HpColor);
        ShowHpBar(unit);
    }
}

void UnitUIControl::ShowUnitSpDamage(Character& unit, int32_t damage, const std::string& extText)
{
    ShowNamed(unit, damage, extText, "-", Colors().ToneDownColor);
}

void UnitUIControl::ShowUnitSpRecover(Character& unit, int32_t recover)
{
    if (recover != 0)
    {
        unit.ShowBubbleLabel(fmt::format("{} +{}", UnitLabels::Energy(), recover), Colors().SpColor);
    }
}

void UnitUIControl::ShowUnitToneUp(Character& unit, int32_t value, const std::string& extText)
{
    ShowNamed(unit, value, extText, "", Colors().ToneUpColor);
}

void UnitUIControl::ShowUnitToneDown(Character& unit, int32_t value, const std::string& extText)
{
    // No sign is added, so a loss must come in as a negative number: -600 reads "name -600".
    ShowNamed(unit, value, extText, "", Colors().ToneDownColor);
}

void UnitUIControl::ShowUnitShield(Character& unit, int64_t value, const std::string& extText)
{
    ShowNamed(unit, value, extText, "-", Colors().ShieldColor);
}

void UnitUIControl::ShowUnitSpecial(Character& unit, const std::string& extText)
{
    unit.ShowHeartBeatLabel(extText, Colors().SpecialColor);
}

void UnitUIControl::ShowUnitControled(Character& unit, const std::string& extText)
{
    if (const std::string name = NameOf(unit, extText); !name.empty())
    {
        unit.ShowHeartBeatLabel(name, Colors().ControlColor);
    }
}
