/*
 * Keeps two facts for each player in the device's preferences: the difficulty last chosen in each
 * of two trials, and the highest difficulty of a trial whose opening lock was shown. The choices
 * are read from their stored text at each call. The lock entries are read once, in the
 * constructor, and answered from memory after that. Either writer stores its whole text anew.
 */
#include "pve/trials/PVETrialScMemory.h"

#include "engine/base/Preferences.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "tables/CellParsers.h"
#include "util/Numbers.h"

#include <algorithm>
#include <array>
#include <fmt/format.h>

using engine::Preferences::GetText;
using engine::Preferences::SetText;

namespace
{

constexpr int32_t Difficulties = 5;

// The player's UUID leads the key, so that players who share a device don't share entries. The
// main role must exist by then.
std::string KeyOf(const char* what)
{
    return fmt::format("{}_{}", GameData::MainRole()->UUID(), what);
}

std::string ChoiceKey()
{
    return KeyOf("PVETrialScLastChoice");
}

std::string EffectKey()
{
    return KeyOf("PVETrialScLockEffect");
}

/// "3_1"; what can't be read is the first difficulty.
std::array<int32_t, 2> ReadChoice()
{
    std::array<int32_t, 2> choice{1, 1};
    const std::string text = GetText(ChoiceKey());
    const auto parts = SplitCell(text, '_');
    for (size_t i = 0; i < std::min(parts.size(), choice.size()); ++i)
    {
        const int32_t difficulty = ParseInt(parts[i]);
        // Each part is checked by itself: "7_2" gives 1 and 2, and "4" alone gives 4 and 1.
        choice[i] = difficulty >= 1 && difficulty <= Difficulties ? difficulty : 1;
    }
    return choice;
}

} // namespace

// --- the last choice

int32_t PVETrialScLastChoice::GetLastDifficulty(size_t card)
{
    const auto choice = ReadChoice();
    return card < choice.size() ? choice[card] : 1;
}

void PVETrialScLastChoice::Remember(size_t card, int32_t difficulty)
{
    // Both choices share one text, so the other one is read first and written back: with "3_1"
    // stored, card 1 and difficulty 4 give "3_4".
    auto choice = ReadChoice();
    if (card < choice.size())
    {
        choice[card] = difficulty;
        SetText(ChoiceKey(), fmt::format("{}_{}", choice[0], choice[1]));
    }
}

// --- locks that have opened

PVETrialScLockEffect::PVETrialScLockEffect()
{
    const std::string text = GetText(EffectKey());
    for (const std::string_view entry : SplitCell(text, ';'))
    {
        const auto parts = SplitCell(entry, '_');
        if (parts.size() == 2)
        {
            effectDict.emplace_back(ParseInt(parts[0]), ParseInt(parts[1]));
        }
    }
}

bool PVETrialScLockEffect::IsLockEffectShowed(int32_t trial, int32_t difficulty) const
{
    // One entry covers the easier difficulties too: with trial 301 stored at 3, difficulty 2
    // counts as shown and 4 doesn't.
    return std::ranges::any_of(effectDict,
                               [&](const auto& entry) { return entry.first == trial && entry.second >= difficulty; });
}

void PVETrialScLockEffect::ShowEffect(int32_t trial, int32_t difficulty)
{
    if (IsLockEffectShowed(trial, difficulty))
    {
        return;
    }
    const auto entry = std::ranges::find(effectDict, trial, &std::pair<int32_t, int32_t>::first);
    // After the check above the trial is either new or stored with a lower difficulty, so this
    // never lowers an entry.
    entry == effectDict.end() ? static_cast<void>(effectDict.emplace_back(trial, difficulty))
                              : static_cast<void>(entry->second = difficulty);
    std::string text;
    for (const auto& [id, highest] : effectDict)
    {
        text += fmt::format("{}_{};", id, highest);
    }
    SetText(EffectKey(), text);
}
