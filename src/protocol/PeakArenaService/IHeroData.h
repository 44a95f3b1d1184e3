#pragma once

#include <cstdint>
#include <string>

/// A hero as lineup screens, team widgets and head icons see it, be it the player's own or one of the peak arena.
/// What a hero lacks reads as 0 or as an empty text.
class IHeroData
{
public:
    virtual ~IHeroData() = default;

    virtual std::string UUID() const = 0;
    virtual std::string TemplateId() const = 0;
    virtual int32_t Level() const = 0;
    virtual int32_t StarLevel() const = 0;
    virtual std::string QualityId() const = 0;
    virtual int64_t Exp() const = 0;
    virtual int32_t TeamId() const = 0;
    virtual std::string HeadImage() const = 0;
};
