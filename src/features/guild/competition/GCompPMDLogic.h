#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"

#include <memory>

namespace GameFramework
{
class TimerInfo;
}
namespace MainMsg
{
class MainMsgResponse;
}

/// The competition's own messages pass over its windows. Its strip is there while one of them is.
class GCompPMDLogic : public PSingleton<GCompPMDLogic>
{
public:
    GCompPMDLogic();

    /// What comes while no window of the competition is open is not kept.
    void AddInfo(const std::shared_ptr<const MainMsg::MainMsgResponse>& message);
    static bool IsInGCompView();

private:
    void TimerUpdate();

    std::shared_ptr<GameFramework::TimerInfo> timerInfo;
    RemovalActions m_registration;
};
