#pragma once

#include "util/EnumNames.h"

#include <cstdint>

/// Numbers of the skill effect table.
namespace SkillEffectEnum
{

enum class ReleaseType : int32_t
{
    Normal,
    Chant, // strikes at its end
    Guide, // shoots while it lasts
};
ENUM_NAMES(ReleaseType, Normal, Chant, Guide)

enum class FlyType : int32_t
{
    StraightLine,
    Parabola,
    Link, // from target to target
    PassThrough,
    Curve,
    CountDown, // hits when its time is up
};
ENUM_NAMES(FlyType, StraightLine, Parabola, Link, PassThrough, Curve, CountDown)

enum class eBulletType : int32_t
{
    ATTACK,
    ASSIST,
};
ENUM_NAMES(eBulletType, ATTACK, ASSIST)

enum class eUnitSkillType : int32_t
{
    Normal,
    UniqueSkill,
    AutoSkill,
    Magic,
};
ENUM_NAMES(eUnitSkillType, Normal, UniqueSkill, AutoSkill, Magic)

} // namespace SkillEffectEnum

/// Of a stage of effects.
enum class EffectState : int32_t
{
    RUNNING,
    PAUSE,
    DESTROY,
};
ENUM_NAMES(EffectState, RUNNING, PAUSE, DESTROY)

/// Where a projectile aims.
enum class EffectFlyEndPoint : int32_t
{
    Horizontal, // at the height from which it starts
    RootBone,
};
ENUM_NAMES(EffectFlyEndPoint, Horizontal, RootBone)
