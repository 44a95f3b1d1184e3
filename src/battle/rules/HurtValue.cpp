/*
 * Converts hurt values between the battle's own type and the ArenaService message; both directions
 * return a fresh value without reading the source.
 */
#include "battle/rules/HurtValue.h"

#include "protocol/ArenaService/ArenaService.pb.h"

namespace battle
{

ArenaService::HurtValue HurtValue::createServiceHurtValue(const HurtValue&)
{
    return {};
}

HurtValue HurtValue::createWithServiceData(const ArenaService::HurtValue&)
{
    return {};
}

} // namespace battle
