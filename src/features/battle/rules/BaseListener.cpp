/*
 * Takes a listener from its table row to its answers to events. InitWithCfg must come first: it
 * reads the trigger types that HandleTriggerDataEvent filters by and lets the kind read its
 * arguments. Both calls into the kind go through Guard, which turns an exception into m_isInvalid.
 * Update sets the same flag when a limited time is over.
 */
#include "battle/rules/BaseListener.h"

#include "battle/rules/ListenerArguments.h"
#include "battle/rules/ListenerChecker.h"
#include "battle/rules/ListenerUtil.h"
#include "engine/base/Log.h"
#include "tables/battle/BattleTables.h"

#include <algorithm>

BaseListener::~BaseListener() = default;

void BaseListener::InitWithCfg(std::shared_ptr<const CONFIG_battle::ListenerCfg> cfg, InputData input)
{
    m_isInvalid = false;
    m_cfg = std::move(cfg);
    // InputData holds a reference and so can't be assigned; each start makes a new one.
    m_inputData = std::make_unique<InputData>(std::move(input));
    m_triggerDataTypeList = ListenerUtil::StringParseToEnumList(m_cfg->triggerType);
    m_lifeCycleType = static_cast<eListenerlifeCycle>(m_cfg->lifeCycle);
    Guard("侦听器初始化数据错误",
          [this]
          {
              ListenerArguments arguments(m_cfg->arguments);
              InitData(arguments);
          });
}

void BaseListener::HandleTriggerDataEvent(const TriggerDataEvent& event)
{
    if (!m_isInvalid && std::ranges::count(m_triggerDataTypeList, event.Type) > 0)
    {
        Guard("侦听器派发数据错误", [&] { HandleData(event); });
    }
}

void BaseListener::Guard(const char* failure, const std::function<void()>& action)
{
    try
    {
        action();
    }
    catch (const std::exception& error)
    {
        m_isInvalid = true;
        engine::Log::Error("[{}，请检查配置！配置表ID：{}]\n错误信息：{}", failure, m_cfg->id, error.what());
    }
}

void BaseListener::Update(float seconds)
{
    if (m_lifeCycleType != eListenerlifeCycle::TIME_LIMIT)
    {
        return;
    }
    // Tested before the time is added: with a limit of 1 and steps of 0.5 the third call ends it.
    if (m_lifeCycleTime >= m_cfg->lifeCycleTime)
    {
        m_isInvalid = true;
    }
    else
    {
        m_lifeCycleTime += seconds;
    }
}

std::vector<int32_t> BaseListener::ReadBuffers(ListenerArguments& arguments) const
{
    std::vector<int32_t> buffers = arguments.OtherInts();
    ListenerChecker::CheckBufferCount(Cfg(), buffers.empty());
    return buffers;
}

Character& BaseListener::Need(Character* unit)
{
    // Guard catches this when a kind calls it from InitData or HandleData.
    return unit ? *unit : throw std::invalid_argument("the event doesn't tell of this unit");
}
