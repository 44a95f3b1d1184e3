#pragma once

#include "core/PSingleton.h"
#include "functional/EventStream.h"
#include "tables/Group/GroupDonateCfg.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

class GroupDonateView;

namespace groupproto
{
class GroupDonateRspMsg;
class OpenDonateViewRspMsg;
} // namespace groupproto

/// One kind of donation as the player sees it.
struct DonateInfo
{
    int32_t donateID = -1;
    std::shared_ptr<const GroupDonateCfg> donateCfg;
    std::vector<std::pair<DonateIncomeType, int32_t>> incomeTuple; // what it brings, and how much
    bool isEnable = false;                                         // the server takes it

    /// None without a row.
    static std::shared_ptr<DonateInfo> Create(std::shared_ptr<const GroupDonateCfg> row);
};

/// What the player's donations stand at. The counts are those of today, as the server last told them.
struct GroupDonateViewData
{
    int32_t leftDonateTimes = 0;
    int32_t totalDonateTimes = 0;
    int32_t privateContribution = 0;
    int32_t donateType = 1;                           // a groupproto::GroupDonateType: the tab
    std::vector<std::shared_ptr<DonateInfo>> donates; // in the order of the table

    /// None when there is no such donation.
    std::shared_ptr<const DonateInfo> Find(int32_t donateId) const;
    /// An offer without donations changes nothing.
    void UpdateDonateMsg(const groupproto::OpenDonateViewRspMsg& offer);
    void UpdateDonateMsg(const groupproto::GroupDonateRspMsg& counts);
};

/// Donates to the player's guild.
class GroupDonateLogic : public PSingleton<GroupDonateLogic>
{
public:
    using Data = std::shared_ptr<const GroupDonateViewData>;

    GroupDonateLogic() { m_dataStream.Hold(m_data); }
    ~GroupDonateLogic() { m_dataStream.Dispose(); }

    /// Fires after each donation and change of the tab.
    const FRP::IEventStream<Data>& DataStream() const { return m_dataStream; }
    GroupDonateViewData& GetData() { return *m_data; }
    void fireDataUpdate() const { m_dataStream.Fire(m_data); }

    /// Asks the server which donations are open to him, and shows them. The calls are for a script in its place.
    static void ShowDonateView(const std::function<void()>& success = {}, const std::function<void()>& failure = {});
    /// Asks again.
    static void RefreshOffer();
    /// Says what follows from the window's clicks.
    static void InitDonateReactiveEvt(GroupDonateView& view);

    /// Tells the player what he lacks, and asks him before part of the donation would be lost.
    static void Donate(int32_t donateId);
    /// At once.
    static void reqDonate(int32_t donateId);

private:
    void ChangeTab(int32_t donateType) const;
    static void CheckMoneyAndDonate(const DonateInfo& donation);
    static void CheckTokenAndDonate(const DonateInfo& donation);

    const std::shared_ptr<GroupDonateViewData> m_data = std::make_shared<GroupDonateViewData>();
    FRP::EventStream<Data> m_dataStream;
};
