#include "battle/rules/BuffFactory.h"

#include "battle/rules/BaseBuff.h"

namespace BuffFactory
{

std::unique_ptr<BaseBuff> BufferFactory(eBuffType)
{
    return {};
}

} // namespace BuffFactory
