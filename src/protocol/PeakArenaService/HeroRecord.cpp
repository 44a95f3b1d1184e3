/*
 * Keeps a hero as a message of its own and answers each getter from it. Both constructors copy
 * their source, a message as a whole and an IHeroData field by field, so later changes to the
 * source don't reach the record.
 */
#include "protocol/PeakArenaService/HeroRecord.h"

#include "protocol/PeakArenaService/PeakArenaService.pb.h"

namespace PeakArenaService
{
namespace
{

// Takes a snapshot by calling each getter of the hero. The fighting value isn't among the fields
// set, so Fighting() on such a record gives the message's default.
std::shared_ptr<const HeroData> ToMessage(const IHeroData& hero)
{
    auto message = std::make_shared<HeroData>();
    message->set_templeteid(hero.TemplateId());
    message->set_heroid(hero.UUID());
    message->set_level(hero.Level());
    message->set_starlevel(hero.StarLevel());
    message->set_exp(hero.Exp());
    message->set_teamid(hero.TeamId());
    // An empty quality leaves the field unset, instead of present but empty; the image below is
    // treated alike.
    if (const std::string quality = hero.QualityId(); !quality.empty())
    {
        message->set_qualityid(quality);
    }
    if (const std::string image = hero.HeadImage(); !image.empty())
    {
        message->set_headimage(image);
    }
    return message;
}

} // namespace

HeroRecord::HeroRecord(const HeroData& message) : m_message(std::make_shared<HeroData>(message)) {}
HeroRecord::HeroRecord(const IHeroData& hero) : m_message(ToMessage(hero)) {}

std::string HeroRecord::UUID() const
{
    return m_message->heroid();
}
std::string HeroRecord::TemplateId() const
{
    return m_message->templeteid();
}
int32_t HeroRecord::Level() const
{
    return m_message->level();
}
int32_t HeroRecord::StarLevel() const
{
    return m_message->starlevel();
}
std::string HeroRecord::QualityId() const
{
    return m_message->qualityid();
}
int64_t HeroRecord::Exp() const
{
    return m_message->exp();
}
int32_t HeroRecord::TeamId() const
{
    return m_message->teamid();
}
std::string HeroRecord::HeadImage() const
{
    return m_message->headimage();
}
int32_t HeroRecord::Fighting() const
{
    return m_message->fighting();
}

} // namespace PeakArenaService
