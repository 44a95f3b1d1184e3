#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"
#include "net/SynDataSingleHolder.h"
#include "teambattle/TeamBattleRecords.h"

#include <cstdint>
#include <memory>
#include <string>

namespace GameFramework
{
class TimerInfo;
}

/// The player's team. While somebody is missing it asks for a robot every 20 seconds.
class TBTeamItemHolder : public PSingleton<TBTeamItemHolder>
{
public:
    /// Once per login.
    void InitEvent();

    bool Syn(const DataSyn::MsgDataSyn& record);
    int32_t GetVersion() const { return dataSingleHolder.getVersion(); }
    /// None before the server has told of one.
    std::shared_ptr<TBTeamItem> get() const { return dataSingleHolder.get(); }

    /// False for somebody who isn't in the team too.
    bool CheckRobot(const std::string& userId) const;
    /// Fills the team at once, for the guide.
    void GuildAddRobot();

private:
    size_t Size() const;
    void StartTimeStick();
    void TimerUpdate();
    static void AddTeamRobot();
    void AddToTipsList() const;

    SynDataSingleHolder<TBTeamItem> dataSingleHolder;
    std::shared_ptr<GameFramework::TimerInfo> m_TimeInfo;
    RemovalActions untilLogout;
};
