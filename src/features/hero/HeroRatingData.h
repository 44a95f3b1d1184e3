#pragma once

#include "hero/HeroTables.h"

#include <cstdint>
#include <string>

/// The grade of a hero at one of his stars, as the tables have it at the moment.
class HeroRatingData
{
public:
    HeroRatingData(int32_t heroModelId, int32_t heroStar) : m_model(heroModelId), m_star(heroStar) {}

    /// Some have none.
    bool IsShow() const { return Row() != nullptr; }
    // Pictures, below "Assets/Textures/"; empty without a grade.
    std::string ratingTex() const { return IconOf(Row()); }
    std::string ratingTexBig() const;
    /// Of the number in a role's row.
    static std::string IconOfRating(int32_t rating);

private:
    using Pointer = HeroRatingCfgHelper::Pointer;
    Pointer Row() const;
    static std::string IconOf(const Pointer& row);

    int32_t m_model;
    int32_t m_star;
};

namespace HeroRatingLogic
{
inline HeroRatingData GetHeroRatingData(int32_t modelId, int32_t star)
{
    return {modelId, star};
}
} // namespace HeroRatingLogic
