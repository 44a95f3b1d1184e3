/*
 * Answers questions about a hero's spirits by joining his role data with the config tables. The
 * condition methods read the hero into a Carrier and test him against the spirit's row; the level
 * methods take from that row the plan to read. Nothing is stored between calls. A spirit without a
 * row gives false, null, no lines or plan 0.
 */
#include "growth/spirits/SpriteAttachUtil.h"

#include "items/BaseQualityInfo.h"
#include "playerdata/GameData.h"
#include "playerdata/tagRoleData.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/role/RoleQualityCfg.h"
#include "util/ColorUtils.h"
#include "util/Format.h"

#include <fmt/format.h>

namespace
{

/// A hero as the conditions see him.
struct Carrier
{
    explicit Carrier(const std::string& hero) : id(hero)
    {
        // A hero who isn't found keeps level 0 and quality 0.
        if (const auto role = GameData::Instance().GetRoleDataByUUID(hero))
        {
            level = role->Level();
            quality = RoleQualityCfgHelper::ColourOf(role->QualityId());
        }
    }
    // Looked up on demand through the id, unlike level and quality, which are read once in the
    // constructor.
    int32_t LevelOf(int32_t spirit) const
    {
        return SpriteAttachHolder::Instance().GetSpriteAttachItem(id, spirit)->level;
    }

    std::string id;
    int32_t level = 0;
    int32_t quality = 0;
};

} // namespace

std::shared_ptr<const SpriteAttachItem> SpriteAttachUtil::GetUnlockItem(int32_t spirit)
{
    // Only the id is set; the other fields keep their defaults.
    return std::make_shared<SpriteAttachItem>(SpriteAttachItem{.spriteAttachId = spirit});
}

std::vector<SpriteAttachUtil::Spirit> SpriteAttachUtil::GetSpriteAttachCfg(const std::string& hero)
{
    std::vector<Spirit> spirits;
    const auto role = GameData::Instance().GetRoleDataByUUID(hero);
    const auto row = role ? SpriteAttachRoleCfgHelper::Instance().GetCfg(std::to_string(role->ModelID())) : nullptr;
    for (const int32_t id : row ? row->Spirits() : std::vector<int32_t>())
    {
        // An id without a row is left out: six ids with one unknown give five spirits, so don't
        // rely on the length.
        if (const Spirit spirit = SpriteAttachCfgHelper::Get(id))
        {
            spirits.push_back(spirit);
        }
    }
    return spirits;
}

// --- unlocking

bool SpriteAttachUtil::IsAttachOpen(const std::string& hero, int32_t spirit)
{
    const Carrier carrier(hero);
    const Spirit row = SpriteAttachCfgHelper::Get(spirit);
    return row && row->IsOpenTo(carrier.level, carrier.quality, [&](int32_t id) { return carrier.LevelOf(id); });
}

// True means that the earlier spirits are far enough, so nothing stands in the way, despite the
// name. The hero's own level and quality don't count here, as they do in IsAttachOpen.
bool SpriteAttachUtil::PreSpriteAttachLimit(const std::string& hero, int32_t spirit)
{
    const Carrier carrier(hero);
    const Spirit row = SpriteAttachCfgHelper::Get(spirit);
    return row && row->ArePreSpritesMet([&](int32_t id) { return carrier.LevelOf(id); });
}

std::vector<std::string> SpriteAttachUtil::ParseUnlockCondition(const std::string& hero, int32_t spirit)
{
    std::vector<std::string> lines;
    const Spirit row = SpriteAttachCfgHelper::Get(spirit);
    if (!row)
    {
        return lines;
    }
    const Carrier carrier(hero);
    const auto add = [&lines](const char* text, bool isMet, const auto&... values)
    {
        lines.push_back(FormatText(ChineseCfgHelper::Instance().GetString(text),
                                   isMet ? StandardColor::cGreen : StandardColor::cRed, lines.size() + 1, values...));
    };
    add("AttachUnlock1", carrier.level >= row->level, row->level);
    if (row->quality != 0)
    {
        add("AttachUnlock2", carrier.quality >= row->quality,
            BaseQualityInfo::Instance(row->quality, QualityInfoType::COMMON).GetColorName());
    }
    for (const auto& [id, level] : row->PreSprites())
    {
        const Spirit earlier = SpriteAttachCfgHelper::Get(id);
        add("AttachUnlock3", carrier.LevelOf(id) >= level, earlier ? earlier->name : std::string(), level);
    }
    return lines;
}

// --- levels

SpiritLevels::Reached SpriteAttachUtil::CalDisplayLvAndExp(const SpriteAttachItem& item, int64_t more)
{
    // CalUpgradeGold passes on the same plan, level, experience and amount, so that the level
    // shown and its price belong together. Change both or neither.
    const Spirit row = SpriteAttachCfgHelper::Get(item.spriteAttachId);
    return SpriteAttachLevelCostCfgHelper::Levels().Feed(row ? row->levelCostPlanId : 0, item.level, item.exp, more);
}

int64_t SpriteAttachUtil::CalUpgradeGold(const SpriteAttachItem& item, int64_t more)
{
    const Spirit row = SpriteAttachCfgHelper::Get(item.spriteAttachId);
    return SpriteAttachLevelCostCfgHelper::Levels().Price(row ? row->levelCostPlanId : 0, item.level, item.exp, more);
}

std::shared_ptr<const SpriteAttachAttrCfg> SpriteAttachUtil::AttributesAt(int32_t spirit, int32_t level)
{
    const Spirit row = SpriteAttachCfgHelper::Get(spirit);
    // Attributes go by levelPlanId; experience and gold above go by levelCostPlanId.
    return row ? SpriteAttachAttrCfgHelper::GetByPlanIdAndLv(row->levelPlanId, level) : nullptr;
}

std::pair<std::shared_ptr<const SpriteAttachAttrCfg>, std::shared_ptr<const SpriteAttachAttrCfg>>
SpriteAttachUtil::GetCurAndNextAttrCfg(int32_t spirit, int32_t level)
{
    // Level 5 gives the rows of 5 and 6. At the top level the second is null, so test each by
    // itself.
    return {AttributesAt(spirit, level), AttributesAt(spirit, level + 1)};
}

std::vector<std::string> SpriteAttachUtil::ParseAttr(const SpriteAttachAttrCfg& row)
{
    std::vector<std::string> lines;
    for (const auto& [name, value] : row.ParseAttr2())
    {
        lines.push_back(fmt::format("{} {}+{}[-]", name, StandardColor::cGreen, value));
    }
    return lines;
}
