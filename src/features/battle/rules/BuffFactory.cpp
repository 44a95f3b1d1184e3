/*
 * Turns a buff type into a new object of the class that carries it out. A constant table maps each
 * type to a small function that makes the object, and a lookup picks the function and calls it.
 * The object comes out without a type, grantor or owner: BuffMgr::AddBuffer hands these over with
 * Init right afterwards.
 */
#include "battle/rules/BuffFactory.h"

#include "battle/rules/AttribBuff.h"
#include "battle/rules/ControlBuffs.h"
#include "battle/rules/HitBuffs.h"
#include "battle/rules/LossBuffs.h"
#include "battle/rules/RecoverBuff.h"
#include "battle/rules/RivivalBuff.h"
#include "battle/rules/ScaleBuff.h"
#include "battle/rules/StatusBuffs.h"
#include "battle/rules/TransformBuff.h"
#include "engine/base/Log.h"

#include <unordered_map>

namespace
{
using Maker = std::unique_ptr<BaseBuff> (*)();

// Gives each class a plain function of one signature, so that the table can hold them all as Maker
// pointers.
template <class Kind>
std::unique_ptr<BaseBuff> Make()
{
    return std::make_unique<Kind>();
}

// Several types may share a class, as REDUCE_HP and REDUCE_SP share DamageBuff; such a buff can
// tell them apart only by the type that Init gives it. A type without a row here ends up as a
// plain BaseBuff.
const std::unordered_map<eBuffType, Maker> BuffCache = {
    {eBuffType::DEFAULT, Make<BaseBuff>},
    {eBuffType::DIZZY, Make<DizzyBuff>},
    {eBuffType::PUZZLE, Make<PuzzleBuff>},
    {eBuffType::REDUCE_HP, Make<DamageBuff>},
    {eBuffType::SILENCE, Make<SilenceBuff>},
    {eBuffType::REDUCE_SP, Make<DamageBuff>},
    {eBuffType::LOW_DOWN_PROPERTY, Make<WeakBuff>},
    {eBuffType::LAUGHED, Make<LaughedBuff>},
    {eBuffType::IMMUNE_PHYSICAL_ATTACK, Make<ImmuneBuff>},
    {eBuffType::IMMUNE_MAGIC_ATTACK, Make<ImmuneBuff>},
    {eBuffType::SHIELD_ATTACK, Make<ShieldBuff>},
    {eBuffType::REDUCE_ATTACK, Make<ReduceAttackBuff>},
    {eBuffType::EXTERN_ATTACK, Make<ExternDamageBuff>},
    {eBuffType::RECOVER_HP, Make<RecoverBuff>},
    {eBuffType::RECOVER_SP, Make<RecoverBuff>},
    {eBuffType::INCREASE_ABILITY, Make<StrongBuff>},
    {eBuffType::TRANSFORM, Make<TransformBuff>},
    {eBuffType::RIVIVAL, Make<RivivalBuff>},
    {eBuffType::PURE, Make<PureBuff>},
    {eBuffType::IMMUNE, Make<ImmuneBuff>},
    {eBuffType::SOLID, Make<SolidBuff>},
    {eBuffType::INTERRUPT, Make<InterruptBuff>},
    {eBuffType::HARDSTRAIGHT, Make<HardStraightBuff>},
    {eBuffType::INVINCIBLE, Make<InvincibleBuff>},
    {eBuffType::SCALE, Make<ScaleBuff>},
    {eBuffType::PER_RECOVER_HP, Make<RecoverBuff>},
    {eBuffType::PER_CUT_HURT, Make<PerHurtCutBuff>},
    {eBuffType::PER_REDUCE_PDEFENCE, Make<PerCutDefenseBuff>},
    {eBuffType::PER_REDUCE_MDEFENCE, Make<PerCutDefenseBuff>},
    {eBuffType::INVISIBLE, Make<InvisibleBuff>},
    {eBuffType::VISIBLE, Make<VisibleBuff>},
    {eBuffType::VampireHpValue, Make<VampireBuff>},
    {eBuffType::VampireDamagePercent, Make<VampireBuff>},
    {eBuffType::CRITICAL, Make<CriticalBuff>},
    {eBuffType::VampireGold, Make<VampireGoldBuff>},
    {eBuffType::FLAG, Make<FlagBuff>},
    {eBuffType::LETHARGY, Make<LethargyBuff>},
    {eBuffType::CullingBlade, Make<CullingBladeBuff>},
};
} // namespace

namespace BuffFactory
{

std::unique_ptr<BaseBuff> BufferFactory(eBuffType type)
{
    const auto maker = BuffCache.find(type);
    // The type is cast from a number in the configuration, so it may have no row. The result is
    // still an object, never null, and AddBuffer relies on that when it calls Init without a
    // check.
    if (maker == BuffCache.end())
    {
        engine::Log::Error("[该类型的BUFFER不存在，请检查配置！Buffer类型 = {}]", EnumName(type));
        return std::make_unique<BaseBuff>();
    }
    return maker->second();
}

} // namespace BuffFactory
