#pragma once

#include "core/RemovalAction.h"
#include "functional/EventStream.h"
#include "playerdata/UserRecords.h"
#include "playerdata/tagItemData.h"
#include "playerdata/tagRoleData.h"

#include <cstdint>
#include <memory>
#include <string>

/// The main role: a role like his heroes and, in one, the player himself. Always as the last sync records say, and
/// empty before them. His id is the player's user id. There is one, GameData::MainRole().
class tagPlayerData final : public tagRoleData
{
public:
    /// Watches the records for what the player has to be told: a new level, a new VIP level.
    tagPlayerData();
    ~tagPlayerData() override;
    /// For the logout: others may hold him still.
    void CancelAllListeners() { m_listeners.Run(); }

    std::string UUID() const override;
    std::string Name() const override { return User().userName; }
    std::string AttackId() const override { return Game().attackId; }
    /// The portrait that he has chosen.
    std::string HeadImage() const override { return User().headImage; }
    std::string HeadFrame() const { return Game().headFrame; }
    eSex Sex() const { return User().sex; }
    /// -1 while it isn't known.
    int32_t Vip() const { return User().vip; }
    /// What he has paid so far.
    int32_t Recharge() const { return Game().recharge; }

    int64_t Coin() const { return Major().coin; }
    int32_t Gold() const { return Major().gold; }
    int32_t Power() const { return Game().power; }
    int32_t ArenaCoin() const { return Game().arenaCoin; }
    int32_t TowerCoin() const { return Game().towerCoin; }
    /// What he has done for his guild.
    int32_t GuildCoin() const;
    int32_t UnendingWarCoin() const;
    int32_t PeakArenaCoin() const { return Game().peakArenaCoin; }
    int32_t WakenPiece() const { return Game().wakenPiece; }
    int32_t WakenKey() const { return Game().wakenKey; }
    /// Any of them; 0 for what is no currency.
    int64_t AmountOf(eSpecialItemId currency) const;

    int32_t BuyPowerTimes() const { return Game().buyPowerTimes; }
    int32_t BuyCoinTimes() const { return Game().buyCoinTimes; }
    int32_t BuySkillTimes() const { return Game().buySkillTimes; }
    int32_t SkillPointCount() const { return Game().skillPointCount; }
    int64_t LastRecoverSkillPointTime() const { return Game().lastRecoverSkillPointTime; }
    int32_t FreeChat() const { return Game().freeChat; }
    int32_t TaskNum() const { return Game().taskNum; }
    int32_t RookieFlag() const { return Game().rookieFlag; }
    int32_t PeakArenaScore() const { return Game().peakArenaScore; }
    std::string GuildId() const { return Game().guildId; }
    std::string GuildName() const { return Game().guildName; }

    /// The magic weapon that he carries into battle, or none.
    const std::shared_ptr<tagMagicData>& GetMagic() const { return m_Magic; }
    /// Gives him another one; false when he has none now.
    bool SyncMagicData(const tagItemData& item);
    bool SyncMagicData(int32_t itemId, const tagMagicData::Attributes& attributes);

    /// Fires him whenever a record of the player's own or his level has changed; closes with him.
    FRP::IEventStream<const tagPlayerData*> tagPlayerDataStream() const { return m_updates; }

private:
    const RoleBaseInfo& Base() const override;
    static const UserData& User();
    static const UserGameData& Game();
    static const MajorData& Major();

    void WhenUserChanged();
    void WhenRecordChanged();
    void WhenBaseChanged(const RoleBaseInfo& base);

    std::shared_ptr<tagMagicData> m_Magic;
    FRP::EventStream<const tagPlayerData*> m_updates;
    RemovalActions m_listeners;

    // What the player knows already.
    int32_t m_knownVip = 0;
    int32_t m_knownLevel = 0;
    int32_t m_knownModel = 0;
};
