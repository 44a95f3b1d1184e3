#pragma once

#include "core/PSingleton.h"
#include "functional/EventStream.h"
#include "net/SynDataSingleHolder.h"
#include "tables/Assistant/Assistant.h"

#include <map>
#include <string>
#include <vector>

/// What the server thinks that the player should do next.
struct AssistantData
{
    std::vector<Assistant::EventID> assistantEvent; // the most urgent first
    std::map<Assistant::EventID, std::string> extraParameters;

    /// What the server adds to a suggestion, such as the hero it is about; empty for most.
    std::string GetParam(Assistant::EventID event) const;
    /// Drops suggestions that say nothing.
    void CheckInvalid() { std::erase(assistantEvent, Assistant::EventID::Invaild); }
};
RECORD_FIELDS(AssistantData, assistantEvent, extraParameters)

class AssistanceDataHolder : public PSingleton<AssistanceDataHolder>
{
public:
    using Events = std::vector<Assistant::EventID>;

    /// Once per process.
    static void Init();

    bool Syn(const DataSyn::MsgDataSyn& record);
    /// None until the server has sent it.
    std::shared_ptr<AssistantData> get() const { return m_holder.get(); }

    /// The suggestions, whenever they or what the player has seen of them change.
    static FRP::IEventStream<Events> IDStream();
    static void refresh();

private:
    SynDataSingleHolder<AssistantData> m_holder;
};

class NetMsg_Assistance
{
public:
    /// Once per login.
    static void Init();
};
