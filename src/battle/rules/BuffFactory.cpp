/*
 * Turns a buff type into a buff object that the caller owns.
 */
#include "battle/rules/BuffFactory.h"

#include "battle/rules/BaseBuff.h"
#include "engine/base/Log.h"

namespace BuffFactory
{

std::unique_ptr<BaseBuff> BufferFactory(eBuffType type)
{
    // A type other than DEFAULT is logged as an error but still yields a plain BaseBuff, so the
    // result is not null.
    if (type != eBuffType::DEFAULT)
    {
        engine::Log::Error("[该类型的BUFFER不存在，请检查配置！Buffer类型 = {}]", EnumName(type));
    }
    return std::make_unique<BaseBuff>();
}

} // namespace BuffFactory
