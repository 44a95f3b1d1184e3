#pragma once

#include "tables/ICfgHelper.h"

#include <cstdint>
#include <memory>
#include <string>

namespace CONFIG_battle
{

/// What a buff does and for how long. A buff has one row for all levels, or rows of its levels.
struct BufferCfg
{
    std::string Id;              // "1002", "1002_3"
    int32_t OverlappingType = 0; // an eBuffOverlappingType
    int32_t OverlappingMaxCount = 0;
    int32_t Type = 0;  // an eBuffType
    int32_t Group = 0; // bits, for those who are immune or dispel
    int32_t BuffEffectId = 0;
    float DelayTime = 0;
    float LoopDuration = 0; // below 0 without end
    float LoopTick = 0;     // 0 for none
    int32_t IsCancel = 0;   // not 0: it ends with the round
    std::string BuffValue;  // its strength, in the form of its type
    float BaseHitRate = 0;  // its chance; 0 always takes hold
    float LvParam = 0;
    float ResistParam = 0;
    std::string AbilityChange; // as screens of heroes tell it
};
RECORD_FIELDS(BufferCfg, Id, OverlappingType, OverlappingMaxCount, Type, Group, BuffEffectId, DelayTime, LoopDuration,
              LoopTick, IsCancel, BuffValue, BaseHitRate, LvParam, ResistParam, AbilityChange)

/// What is seen of a buff. An effect is a template of the folder Buffer, empty for none; its point is a bone.
struct BufferEffect
{
    int32_t Id = 0;
    std::string Name; // rises from the unit; may end in states in which alone it shows: "眩晕|Hurt"
    std::string PreEffectId;
    std::string PreBindPoint;
    float PreDuration = 0;
    std::string LoopEffectId;
    std::string LoopBindPoint;
    std::string EndEffectId;
    std::string EndBindPoint;
    float EndDuration = 0;
};
RECORD_FIELDS(BufferEffect, Id, Name, PreEffectId, PreBindPoint, PreDuration, LoopEffectId, LoopBindPoint, EndEffectId,
              EndBindPoint, EndDuration)

} // namespace CONFIG_battle

class BufferCfgHelper : public ICfgHelper<BufferCfgHelper, CONFIG_battle::BufferCfg>
{
public:
    void ReLoad() override { LoadIndexed("Assets/Config/battle/BufferCfg.csv"); }
};

class BufferEffectHelper : public ICfgHelper<BufferEffectHelper, CONFIG_battle::BufferEffect>
{
public:
    void ReLoad() override { LoadIndexed("Assets/Config/battle/BufferEffect.csv"); }
};

/// The rows of a buff; none for 0 and for an unknown one.
namespace BuffCfgMgr
{
/// That of the level goes before that of all levels.
std::shared_ptr<const CONFIG_battle::BufferCfg> GetBuffCfgById(int32_t buffId, int32_t level);
std::shared_ptr<const CONFIG_battle::BufferEffect> GetBuffEffectById(int32_t buffId);
} // namespace BuffCfgMgr
