#pragma once

#include "core/SoundRules.h"
#include "tables/GeneratedTable.h"

namespace CONFIG_Sound
{

/// How important each kind of sound is, which others make it quieter, and how a replaced sound fades.
struct SoundPriority : GeneratedTable<SoundPriority>
{
    static constexpr TableInfo Info{.path = "Assets/Config/Sound/SoundPriority.csv", .capacity = 10};

    using SoundType = ::SoundType;
    SoundType SoundTypeField{};
    int32_t priority = 0;
    std::string checkPriority; // "3,5"
    float reduceVolume = 0;    // of these sounds while one of checkPriority plays
    std::string tweenOutParam; // "-0.2,0.1,5"

    /// The first row of a sound type or priority.
    static Pointer GetSoundPriotity(SoundType type);
    static Pointer GetSoundPriotityByPriority(int32_t priority);
    /// How many different priorities there are.
    static int32_t GetSize();

    const std::vector<int32_t>& GetCheckPriorityList() const { return m_checkPriorityList; }
    float VolumeChangeSpeed() const { return m_volumeChangeSpeed; }
    float ChangeTimerSpeed() const { return m_changeTimerSpeed; }
    int32_t DurationTimes() const { return m_durationTimes; }

    void WhenConstructed(const Pointer& self);

private:
    std::vector<int32_t> m_checkPriorityList;
    float m_volumeChangeSpeed = -0.2f;
    float m_changeTimerSpeed = 0.1f;
    int32_t m_durationTimes = 5;
};
RECORD_FIELDS(SoundPriority, SoundTypeField, priority, checkPriority, reduceVolume, tweenOutParam)

} // namespace CONFIG_Sound
