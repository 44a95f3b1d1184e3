#pragma once

#include <cstdint>
#include <map>
#include <string>

namespace balance
{
class Fights;

/// The player's way up in both arenas.
class Arenas
{
public:
    explicit Arenas(Fights& fights) : m_fights(fights) {}

    void FightInArena();
    /// Three teams fight there, and he himself in each of them.
    void FightInPeakArena();

private:
    template <class Offer>
    std::string ChooseRival(int32_t place, int64_t power, const Offer& offer) const;
    void NoteRival(const std::string& rival, bool isWon, int64_t power, int32_t place, const char* arena);

    Fights& m_fights;
    std::map<std::string, int64_t> m_lostTo; // who has beaten him, and his own power then
};

} // namespace balance
