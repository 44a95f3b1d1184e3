#pragma once

#include "core/PSingleton.h"
#include "core/RemovalAction.h"
#include "functional/EventStream.h"
#include "pve/battletower/BattleTowerData.h"

#include <memory>
#include <utility>

class tagPlayerData;
class tagRoleData;
enum class ViewID : int32_t;

/// Keeps the battle tower's data from login to logout, and tells the windows when they are to be drawn again.
class BattleTowerDataMgr : public PSingleton<BattleTowerDataMgr>
{
public:
    using Data = std::shared_ptr<IBattleTowerData>;

    /// Once per game: from then on each login makes a manager.
    static void Init();

    BattleTowerDataMgr();
    ~BattleTowerDataMgr();

    static BattleTowerData& battleTowerData() { return *Instance().m_battleTowerData; }
    /// What all windows of the tower draw. It holds the data from the start, never none. A firing from inside another
    /// is dropped; the next one brings its values.
    FRP::IEventStream<Data> DataStream() const { return m_dataStream; }

    /// Lets the data take a reply, then fires it.
    template <class Reply>
    void UpdateBattleTowerData(Reply reply)
    {
        m_battleTowerData->Update(std::move(reply));
        FireData();
    }
    /// Without data nothing changes.
    void UpdateBattleTowerData(std::shared_ptr<BattleTowerServer::BattleTowerConfig> config, bool fire);
    void FireData() const { m_dataStream.Fire(m_battleTowerData); }

    /// For the challenge window, once it has shown the effect of a won group. It fires nothing.
    void WinShown() { m_battleTowerData->client.hasWonGroup = false; }

    /// Who fought, as the server wants to hear it.
    static BattleTowerServer::RankingHeroInfoMsg Adapt(const tagRoleData& hero);
    static BattleTowerServer::RankingHeroInfoMsg Adapt(const tagPlayerData& mainRole);

private:
    static void OnMainViewActive(ViewID view, bool isClose);

    std::shared_ptr<BattleTowerData> m_battleTowerData;
    FRP::EventStream<Data> m_dataStream;
    RemovalActions cancelLogout;
};
