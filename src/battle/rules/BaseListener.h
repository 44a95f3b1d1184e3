#pragma once

#include "battle/rules/ListenerTypes.h"
#include "battle/rules/TriggerDataEvent.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace CONFIG_battle
{
struct ListenerCfg;
}
class Character;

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

    virtual ~BaseListener() = default;

    void InitWithCfg(std::shared_ptr<const CONFIG_battle::ListenerCfg> cfg, InputData input);
    void HandleTriggerDataEvent(const TriggerDataEvent& event);
    void Update(float seconds);
    bool IsInvalid() const { return m_isInvalid; }

protected:
    /// Reads the row's arguments.
    virtual void InitData() {}
    virtual void HandleData(const TriggerDataEvent&) {}

    const CONFIG_battle::ListenerCfg& Cfg() const { return *m_cfg; }
    const InputData& Input() const { return *m_inputData; }
    /// In the order of the row.
    const std::vector<eTriggerDataType>& TriggerTypes() const { return m_triggerDataTypeList; }

private:
    std::shared_ptr<const CONFIG_battle::ListenerCfg> m_cfg;
    std::unique_ptr<InputData> m_inputData;
    std::vector<eTriggerDataType> m_triggerDataTypeList;
    eListenerlifeCycle m_lifeCycleType = eListenerlifeCycle::FOREVER;
    float m_lifeCycleTime = 0; // since it began
    bool m_isInvalid = false;
};
