#pragma once

#include "protocol/PeakArenaService/ITeamInfo.h"

#include <string_view>

namespace BattleCommon
{
struct HeroEmbattleInfo;
}

namespace PeakArenaService
{

class TeamInfo;

/// One team of the peak arena, the player's or an enemy's, with what the lineup editor does to it.
class TeamRecord final : public ITeamInfo
{
public:
    TeamRecord();
    explicit TeamRecord(const TeamInfo& message);
    ~TeamRecord() override;
    TeamRecord(const TeamRecord&) = delete;
    TeamRecord& operator=(const TeamRecord&) = delete;

    /// A copy to work on, without the army text and the hide flag; null for null.
    static std::shared_ptr<TeamRecord> Create(const TeamRecord* source);

    /// Puts the source's lineup, magic weapon and main role into an existing team; nothing happens without both.
    static void ShallowCopy(TeamRecord* target, const TeamRecord* source);

    /// Whether both are the same team with the same weapon and the same heroes at the same places, in any order.
    static bool Compare(const TeamRecord* left, const TeamRecord* right);

    /// Makes the ids follow the positions and drops the heroes that have none.
    void CheckPosition();

    /// Adds a hero to the lineup, without a look at who is there already.
    void AddHeroIdAndPosition(const BattleCommon::HeroEmbattleInfo& hero);

    /// Takes a hero out of the lineup: its first id and all its positions.
    void RemoveHeroById(std::string_view heroId);

    void SetHideByRule(bool hide) { m_hideByRule = hide; }

    /// The message to read, edit and send.
    TeamInfo& Message() { return *m_message; }
    const TeamInfo& Message() const { return *m_message; }

    int32_t TeamID() const override;
    std::vector<std::shared_ptr<const IHeroData>> Heros() const override;
    std::vector<std::string> HeroIds() const override;
    std::string MagicId() const override;
    int32_t EnemyMagicModelId() const override;
    int32_t MagicLevel() const override;
    std::shared_ptr<const IHeroData> Player() const override;
    int32_t EnemyHeroCnt() const override;
    int32_t HeroCnt() const override;
    bool HideByRule() const override { return m_hideByRule; }

private:
    std::unique_ptr<TeamInfo> m_message;
    bool m_hideByRule = false;
};

} // namespace PeakArenaService
