#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace engine
{
class Random;
}

namespace localserver
{

/// Something that a draw may bring.
struct Prize
{
    int32_t item = 0; // of a hero his model
    int32_t count = 0;
    int32_t weight = 0; // against the others

    bool IsHero() const { return item / 100'000 == 2; }
    /// As the client knows it: "202001_1" for a hero.
    std::string Id() const { return std::to_string(item) + (IsHero() ? "_1" : ""); }
};

/// What a table writes as "201001~1~6;801001~3~180".
std::vector<Prize> ReadPrizes(std::string_view text, char separator);
Prize ChoosePrize(const std::vector<Prize>& prizes, engine::Random& random);
} // namespace localserver
