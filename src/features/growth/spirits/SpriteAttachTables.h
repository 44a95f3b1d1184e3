#pragma once

#include "tables/ICfgHelper.h"

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

// The spirits that heroes carry, six each. These tables are the server's too, so what is reckoned with them asks for
// nothing of the client.

struct SpriteAttachCfg
{
    int32_t id = 0;
    std::string name;
    std::string iconId;
    int32_t levelCostPlanId = 0; // of SpriteAttachLevelCost
    int32_t levelPlanId = 0;     // of SpriteAttachAttrCfg
    int32_t unlockPlanId = 0;

    // What unlocks it.
    int32_t level = 0;     // of the hero
    int32_t quality = 0;   // of the hero; 0 for any
    std::string preSprite; // see PreSprites

    struct PreSprite
    {
        int32_t spirit = 0;
        int32_t level = 0;
    };
    /// Earlier spirits of the hero and the levels that they need: "1,5;2,3".
    std::vector<PreSprite> PreSprites() const;
    /// The level of a locked spirit is 1.
    using LevelOf = std::function<int32_t(int32_t spirit)>;
    bool ArePreSpritesMet(const LevelOf& levelOf) const;
    bool IsOpenTo(int32_t heroLevel, int32_t heroQuality, const LevelOf& levelOf) const;
};
RECORD_FIELDS(SpriteAttachCfg, id, name, iconId, levelCostPlanId, levelPlanId, unlockPlanId, level, quality, preSprite)

class SpriteAttachCfgHelper : public ICfgHelper<SpriteAttachCfgHelper, SpriteAttachCfg>
{
public:
    void ReLoad() override;
    /// None for an unknown spirit.
    static Pointer Get(int32_t spirit) { return Instance().GetCfg(std::to_string(spirit)); }
};

/// Which spirits a hero has, by his model.
struct SpriteAttachRoleCfg
{
    std::string roleId;
    int32_t spriteItem1 = 0;
    int32_t spriteItem2 = 0;
    int32_t spriteItem3 = 0;
    int32_t spriteItem4 = 0;
    int32_t spriteItem5 = 0;
    int32_t spriteItem6 = 0;

    /// In the order in which they are shown.
    std::vector<int32_t> Spirits() const
    {
        return {spriteItem1, spriteItem2, spriteItem3, spriteItem4, spriteItem5, spriteItem6};
    }
};
RECORD_FIELDS(SpriteAttachRoleCfg, roleId, spriteItem1, spriteItem2, spriteItem3, spriteItem4, spriteItem5, spriteItem6)

class SpriteAttachRoleCfgHelper : public ICfgHelper<SpriteAttachRoleCfgHelper, SpriteAttachRoleCfg>
{
public:
    void ReLoad() override;
};

/// The way from one level of a spirit to the next.
struct SpriteAttachLevelCost
{
    int32_t id = 0;
    int32_t planId = 0;
    int32_t level = 0;
    std::string costType;
    float costCount = 0; // coins for a point of experience
    int64_t exp = 0;     // points to the next level
};
RECORD_FIELDS(SpriteAttachLevelCost, id, planId, level, costType, costCount, exp)

/// What experience does to a spirit, and what it costs.
class SpiritLevels
{
public:
    using Row = std::shared_ptr<const SpriteAttachLevelCost>;

    explicit SpiritLevels(const std::vector<Row>& table = {});

    /// None for a level beyond the plan.
    Row GetByPlanIdAndLv(int32_t plan, int32_t level) const;
    /// The highest of all plans together, and what it takes in the first of them that has it.
    int32_t GetMaxLv() const { return m_maxLv; }
    int64_t GetMaxExp() const { return m_maxLvExp; }

    /// A level that is exactly full doesn't give way to the next one yet.
    struct Reached
    {
        int32_t level = 0;
        int64_t exp = 0;    // since the level where it began, with what was there
        int64_t needed = 0; // from there to the end of the level reached

        bool operator==(const Reached&) const = default;
    };
    Reached Feed(int32_t plan, int32_t level, int64_t exp, int64_t more) const;
    /// He has filled the last level: more experience would be lost.
    bool IsFull(const Reached& reached) const { return reached.level >= m_maxLv && reached.exp >= reached.needed; }
    /// Each level's share at its own price. What the last level can't hold is free.
    int64_t Price(int32_t plan, int32_t level, int64_t exp, int64_t more) const;

private:
    std::map<std::pair<int32_t, int32_t>, Row> m_rows; // by plan and level
    int32_t m_maxLv = 0;
    int64_t m_maxLvExp = 0;
};

class SpriteAttachLevelCostCfgHelper : public ICfgHelper<SpriteAttachLevelCostCfgHelper, SpriteAttachLevelCost>
{
public:
    void ReLoad() override;
    static const SpiritLevels& Levels() { return Instance().m_levels; }

private:
    SpiritLevels m_levels;
};

/// What a spirit adds to its hero at a level.
struct SpriteAttachAttrCfg
{
    std::string id; // "plan_level"
    int32_t planId = 0;
    int32_t level = 0;
    std::string attrData; // "生命_120;攻击_15"
    std::string precentAttrData;
    std::string FK1;
    std::string FK2;
    std::string FK3;
    std::string FK4;
    std::string FK5;
    std::string FK6;
    std::string FK7;
    std::string FK8;

    using Lines = std::vector<std::pair<std::string, std::string>>;
    /// Names for players and amounts.
    Lines ParseAttr2() const;
    static std::string KeyOf(int32_t plan, int32_t level) { return std::to_string(plan) + "_" + std::to_string(level); }
};
RECORD_FIELDS(SpriteAttachAttrCfg, id, planId, level, attrData, precentAttrData, FK1, FK2, FK3, FK4, FK5, FK6, FK7, FK8)

class SpriteAttachAttrCfgHelper : public ICfgHelper<SpriteAttachAttrCfgHelper, SpriteAttachAttrCfg>
{
public:
    void ReLoad() override;
    /// None for a level that the plan lacks.
    static Pointer GetByPlanIdAndLv(int32_t plan, int32_t level);
};
