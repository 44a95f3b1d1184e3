#pragma once

#include "protocol/PeakArenaService/IHeroData.h"

#include <memory>

namespace PeakArenaService
{

class HeroData;

/// A hero of a peak-arena team. It never changes, so copies share the message.
class HeroRecord final : public IHeroData
{
public:
    explicit HeroRecord(const HeroData& message);
    /// Takes over what the views see of any hero; it has no fighting power and no skills.
    explicit HeroRecord(const IHeroData& hero);

    std::string UUID() const override;
    std::string TemplateId() const override;
    int32_t Level() const override;
    int32_t StarLevel() const override;
    std::string QualityId() const override;
    int64_t Exp() const override;
    int32_t TeamId() const override;
    std::string HeadImage() const override;
    int32_t Fighting() const;

    const HeroData& Message() const { return *m_message; }

private:
    std::shared_ptr<const HeroData> m_message;
};

} // namespace PeakArenaService
