/*
 * Converts a unit's battle record to the arena's protobuf message and back. The round trip isn't
 * complete: uuid isn't sent and icon goes out blank, so a record read from a message has the
 * defaults for both. Player type and camp travel as plain numbers, so renumbering either enum
 * changes the meaning of messages already stored or sent.
 */
#include "battle/rules/HurtValue.h"

#include "protocol/ArenaService/ArenaService.pb.h"

namespace battle
{

ArenaService::HurtValue HurtValue::createServiceHurtValue(const HurtValue& record)
{
    ArenaService::HurtValue message;
    message.set_heroid(record.roleId);
    message.set_value(record.value);
    message.set_icon("");
    message.set_startlevel(record.starlevel);
    message.set_level(record.level);
    message.set_isdead(record.isDead);
    message.set_playertype(static_cast<int32_t>(record.m_PlayerType));
    message.set_camp(static_cast<int32_t>(record.m_Camp));
    message.set_hp(record.Hp);
    message.set_sp(record.Sp);
    message.set_quality(record.quality);
    return message;
}

HurtValue HurtValue::createWithServiceData(const ArenaService::HurtValue& message)
{
    return {.roleId = message.heroid(),
            .value = message.value(),
            .starlevel = message.startlevel(),
            .level = message.level(),
            .quality = message.quality(),
            .isDead = message.isdead(),
            .m_PlayerType = static_cast<ePlayerType>(message.playertype()),
            .m_Camp = static_cast<ePlayerCamp>(message.camp()),
            .Hp = message.hp(),
            .Sp = message.sp()};
}

} // namespace battle
