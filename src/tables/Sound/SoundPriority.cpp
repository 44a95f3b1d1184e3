/*
 * Splits the list cells of each sound row once, as the row is made, and enters the row in one map
 * by type and one by priority. The static getters call Load before they touch these maps.
 */
#include "tables/Sound/SoundPriority.h"

#include "tables/CellParsers.h"
#include "tables/FirstRows.h"

namespace CONFIG_Sound
{

static FirstRows<SoundPriority::SoundType, SoundPriority> s_cfgMap;
static FirstRows<int32_t, SoundPriority> s_soundPriorityMap;

void SoundPriority::WhenConstructed(const Pointer& self)
{
    for (const std::string_view part : SplitCell(checkPriority, ','))
    {
        // Parts that are no number are passed over: "3,x,5" gives 3 and 5.
        if (const std::optional<int32_t> other = TryParseInt(part))
        {
            m_checkPriorityList.push_back(*other);
        }
    }
    // With fewer than three parts the cell is ignored as a whole, and the defaults -0.2, 0.1 and 5
    // stay.
    if (const std::vector<std::string_view> fade = SplitCell(tweenOutParam, ','); fade.size() >= 3)
    {
        m_volumeChangeSpeed = ParseFloat(fade[0]);
        m_changeTimerSpeed = ParseFloat(fade[1]);
        m_durationTimes = ParseInt(fade[2]);
    }
    s_cfgMap.Add(SoundTypeField, self);
    s_soundPriorityMap.Add(priority, self);
}

SoundPriority::Pointer SoundPriority::GetSoundPriotity(SoundType type)
{
    Load();
    return s_cfgMap.Find(type);
}

SoundPriority::Pointer SoundPriority::GetSoundPriotityByPriority(int32_t priority)
{
    Load();
    return s_soundPriorityMap.Find(priority);
}

int32_t SoundPriority::GetSize()
{
    Load();
    return static_cast<int32_t>(s_soundPriorityMap.Size());
}

} // namespace CONFIG_Sound
