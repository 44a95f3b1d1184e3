#pragma once

#include "core/PSingleton.h"
#include "functional/EventStream.h"
#include "playerdata/TagItemInfo.h"
#include "util/EnumNames.h"

#include <memory>
#include <string>
#include <tuple>
#include <utility>
#include <vector>

namespace FightGrowth
{
class UpgradeFightingTitleResponse;
class UpgradeItemRequired;
class UserFightingGrowthSynData;
class UserFightingGrowthWaySynData;
} // namespace FightGrowth

/// What the server has told of the player's fighting growth, and the title that he reached last.
class FightGrowthData
{
public:
    /// The latest message of a kind; none until one has come.
    template <class Message>
    const std::shared_ptr<const Message>& Get() const
    {
        return std::get<std::shared_ptr<const Message>>(m_serverData);
    }
    template <class Message>
    void Update(std::shared_ptr<const Message> message)
    {
        std::get<std::shared_ptr<const Message>>(m_serverData) = std::move(message);
    }

    /// The title's row; empty before the first upgrade.
    std::string LastUpKey;
    /// What that title has brought.
    std::vector<TagItemInfo> LastUpRewards() const;

private:
    template <class... Message>
    using Latest = std::tuple<std::shared_ptr<const Message>...>;
    Latest<FightGrowth::UpgradeFightingTitleResponse, FightGrowth::UpgradeItemRequired,
           FightGrowth::UserFightingGrowthWaySynData, FightGrowth::UserFightingGrowthSynData>
        m_serverData;
};

/// The data of the fight-up windows.
class FightUpDataMgr : public PSingleton<FightUpDataMgr>
{
public:
    using Data = std::shared_ptr<const FightGrowthData>;

    /// Raised when the player has another title.
    enum class TitleEvt : int32_t
    {
        Refresh_Title,
    };

    FightUpDataMgr() { m_dataStream.Hold(m_data); }
    ~FightUpDataMgr() { m_dataStream.Dispose(); }

    const FRP::IEventStream<Data>& DataStream() const { return m_dataStream; }
    const FightGrowthData& GetData() const { return *m_data; }

    /// Takes one of the server's messages, if there is one, and tells the windows.
    template <class Message>
    void UpdateFightGrowthData(std::shared_ptr<Message> message)
    {
        if (message)
        {
            m_data->Update<Message>(std::move(message));
        }
        m_dataStream.Fire(m_data);
    }
    void SetLastUpKey(std::string title) { m_data->LastUpKey = std::move(title); }

private:
    const std::shared_ptr<FightGrowthData> m_data = std::make_shared<FightGrowthData>();
    FRP::EventStream<Data> m_dataStream;
};
ENUM_NAMES(FightUpDataMgr::TitleEvt, Refresh_Title)
