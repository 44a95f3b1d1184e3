#pragma once

#include "core/PSingleton.h"
#include "net/SynDataSingleHolder.h"

#include <cstdint>
#include <functional>
#include <string>

namespace GuidanceService
{
class GuidanceResponse;
}

/// How the player's progress in the guides gets to the server and back. Changes travel with any request; see Guides.
namespace GuidanceNet
{
/// What the server has saved. The guides are ready then, and wait for the main screen.
void SetProgress(const GuidanceService::GuidanceResponse& reply);
/// Asks for it; the call comes in any case.
void GetVerifyProgress(const std::function<void()>& onFinished);
/// The same, once for each player.
void GetProgress(const std::function<void()>& onFinished);
/// Asks for what a step of a guide gives the player. It comes like everything that he gets.
void GiveItem(int32_t giveActionId);
} // namespace GuidanceNet

/// Whether the server has closed the guides.
struct NewGuideClosure
{
    bool close = false;
    std::string id;
};
RECORD_FIELDS(NewGuideClosure, close, id)

class NewGuideClosureHolder : public PSingleton<NewGuideClosureHolder>
{
public:
    bool Syn(const DataSyn::MsgDataSyn& record);
    std::shared_ptr<NewGuideClosure> get() const { return m_holder.get(); }
    bool isClose() const { return get() && get()->close; }

private:
    SynDataSingleHolder<NewGuideClosure> m_holder;
};

class NetMsg_NewGuideClosure
{
public:
    /// Once per login.
    static void Init();
};
