#pragma once

#include "battle/rules/ListenerTypes.h"
#include "battle/rules/TriggerDataEvent.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace CONFIG_battle
{
struct ListenerCfg;
}
class Character;
class ListenerArguments;

/// A passive skill at work: it hears what its row names and answers in the way of its kind, which derives from this.
///
/// A kind that meets bad data throws: that switches off this listener alone, with a line in the log.
class BaseListener
{
public:
    struct InputData
    {
        Character& Owner;
        std::string SkillId; // the skill that named the listener
        int32_t Level = 0;   // for everything that it grants
    };

    virtual ~BaseListener();

    void InitWithCfg(std::shared_ptr<const CONFIG_battle::ListenerCfg> cfg, InputData input);
    void HandleTriggerDataEvent(const TriggerDataEvent& event);
    void Update(float seconds);
    bool IsInvalid() const { return m_isInvalid; }

protected:
    virtual void InitData(ListenerArguments&) {}
    virtual void HandleData(const TriggerDataEvent&) {}

    const CONFIG_battle::ListenerCfg& Cfg() const { return *m_cfg; }
    const InputData& Input() const { return *m_inputData; }
    /// In the order of the row.
    const std::vector<eTriggerDataType>& TriggerTypes() const { return m_triggerDataTypeList; }

    /// All further arguments; the log says when there are none.
    std::vector<int32_t> ReadBuffers(ListenerArguments& arguments) const;
    /// A unit that the kind needs of an event. Throws without it: the row names a type of event that doesn't suit.
    static Character& Need(Character* unit);

private:
    void Guard(const char* failure, const std::function<void()>& action);

    std::shared_ptr<const CONFIG_battle::ListenerCfg> m_cfg;
    std::unique_ptr<InputData> m_inputData;
    std::vector<eTriggerDataType> m_triggerDataTypeList;
    eListenerlifeCycle m_lifeCycleType = eListenerlifeCycle::FOREVER;
    float m_lifeCycleTime = 0; // since it began
    bool m_isInvalid = false;
};

/// Counts what a listener waits for.
struct ListenerCounter
{
    int32_t needed = 0;
    int32_t current = 0;

    /// Whether that was the last one; the next begins anew.
    bool CountUp()
    {
        const bool isLast = ++current >= needed;
        current = isLast ? 0 : current;
        return isLast;
    }
};
