#pragma once

#include "playerdata/HeroRecords.h"
#include "protocol/PeakArenaService/IHeroData.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace CONFIG_role
{
struct RoleCfg;
}
struct EquipItem;

/// One of the player's heroes as of his last base record: with the next one a new object takes his place in the game
/// data, and in his lineup. What he wears and how strong he is are always the present ones. The main role is a role of
/// this kind too, see tagPlayerData.
class tagRoleData : public IHeroData
{
public:
    explicit tagRoleData(std::shared_ptr<const RoleBaseInfo> base);

    std::string UUID() const override { return Base().id; }
    /// The key of his row in the role table; empty while nothing is known of him.
    std::string TemplateId() const override;
    int32_t Level() const override { return Base().level; }
    int32_t StarLevel() const override { return Base().starLevel; }
    std::string QualityId() const override { return Base().qualityId; }
    /// Within his level.
    int64_t Exp() const override { return Base().exp; }
    /// What it takes to the next level; 0 when the level table doesn't say.
    int64_t UpgradeExp() const;
    /// Names the hero whatever his stars; -1 while nothing is known of him.
    int32_t ModelID() const { return Base().modeId; }
    std::string HeadImage() const override { return {}; }

    // What the role table says of a hero. Of these the main role has a career, a name and a normal attack of his own.

    eCareerType Career() const;
    eHeroCamp HeroCamp() const;
    std::string ImageName() const;
    virtual std::string Name() const;
    virtual std::string AttackId() const;

    // How strong he is, all zeros before the server has said so.

    int64_t Life() const { return Attributes()->totalData.life; }
    int32_t Energy() const { return Attributes()->totalData.energy; }
    /// Never none. It has a sheet with all that adds to his attributes, and one without.
    std::shared_ptr<const RoleAttrData> Attributes() const;

    std::vector<std::shared_ptr<EquipItem>> GetEquipList() const;
    /// The piece of that model that he wears, or none.
    std::shared_ptr<EquipItem> GetEquipCopyByModelID(int32_t modelId) const;
    int32_t GetEquipNum() const;
    bool IsHaveEquip(int32_t modelId) const;

    // His place in a lineup, kept here by whoever arranges it.

    int32_t TeamId() const override { return m_teamId; }
    void SetTeamId(int32_t team) { m_teamId = team; }
    int32_t Position() const { return m_position; }
    void SetPosition(int32_t position) { m_position = position; }

protected:
    tagRoleData() = default;
    virtual const RoleBaseInfo& Base() const { return *m_base; }

private:
    std::shared_ptr<const RoleBaseInfo> m_base;
    std::shared_ptr<const CONFIG_role::RoleCfg> m_row;
    int32_t m_teamId = -1;
    int32_t m_position = 0;
};
