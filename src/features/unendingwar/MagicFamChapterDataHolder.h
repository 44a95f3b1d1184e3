#pragma once

#include "core/PSingleton.h"
#include "lineup/ArmyInfo.h"
#include "net/SynDataListHolder.h"
#include "playerdata/TagItemInfo.h"

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// Who holds a dungeon, as the player sees him before the fight.
namespace MagicFamTeamInfo
{
struct HeroBaseInfo
{
    int32_t level = 0;
    std::string quality;
    int32_t star = 0;
    std::string tmpId; // "201001_2"
};
RECORD_FIELDS(HeroBaseInfo, level, quality, star, tmpId)

struct SkillInfo
{
    std::string skillId;
    int32_t skillLevel = 0;
};
RECORD_FIELDS(SkillInfo, skillId, skillLevel)

struct EquipInfo
{
    std::string tId;
    int32_t eLevel = 0;
};
RECORD_FIELDS(EquipInfo, tId, eLevel)

struct HeroInfo
{
    HeroBaseInfo baseInfo;
    std::vector<EquipInfo> equip;
    std::vector<SkillInfo> skill;
    std::vector<std::string> gem;
};
RECORD_FIELDS(HeroInfo, baseInfo, equip, skill, gem)

struct TeamInfo
{
    std::vector<HeroInfo> hero;
    std::shared_ptr<ArmyMagic> magic;
    int32_t vip = 0;
    std::string name;
    int32_t career = 0;
    std::string headId;
    std::string groupName; // of his guild
    int32_t teamFighting = 0;
    int32_t level = 0;
    std::string uuid;
};
RECORD_FIELDS(TeamInfo, hero, magic, vip, name, career, headId, groupName, teamFighting, level, uuid)
} // namespace MagicFamTeamInfo

/// A dungeon that can be fought next.
struct MSDungeonInfo
{
    std::string dungeonKey;                                // as in DungeonsDataCfg
    std::vector<int32_t> monsterBuff;                      // keys of FabaoBuffCfg
    std::shared_ptr<MagicFamTeamInfo::TeamInfo> enimyTeam; // none when nobody is known to hold it
    std::vector<TagItemInfo> dropItem;
    int32_t finishStar = 0;
};
RECORD_FIELDS(MSDungeonInfo, dungeonKey, monsterBuff, enimyTeam, dropItem, finishStar)

/// What a step of a sweep offers: the ids of buffs, 0 for one that the player has already.
struct SweepBuffData
{
    std::vector<int32_t> buffList;

    /// It is still to be done.
    bool HasChoice() const { return buffList.size() > 1; }
};
RECORD_FIELDS(SweepBuffData, buffList)

/// A chapter as the player has left it.
struct MagicChapterInfo
{
    std::string id;
    std::string chapterId;
    std::string userId;
    std::vector<TagItemInfo> canOpenBoxes; // by their kind, 1 or 2
    std::vector<int32_t> finishedStages;   // of today
    int32_t selectedDungeonIndex = -1;     // of selectableDungeons, once the player has tried one
    std::vector<MSDungeonInfo> selectableDungeons;
    std::vector<int32_t> selectedBuff;   // keys of BuffBonusCfg, the latest last
    std::vector<int32_t> unselectedBuff; // on offer
    int32_t starCount = 0;               // stars to buy them with
    std::string version;
    std::vector<SweepBuffData> sweepBuffData; // one for each step of a sweep

    const std::string& Id() const { return id; }
};
RECORD_FIELDS(MagicChapterInfo, id, chapterId, userId, canOpenBoxes, finishedStages, selectedDungeonIndex,
              selectableDungeons, selectedBuff, unselectedBuff, starCount, version, sweepBuffData)

/// What the player can do in a chapter.
enum class MagicChapterState : int32_t
{
    Locked,
    CanChallenge, // if his level is high enough
    CanSweep,
    Done, // for today
};

class MagicFamChapterDataHolder : public PSingleton<MagicFamChapterDataHolder>
{
public:
    using List = SynDataListHolder<MagicChapterInfo>::List;

    bool Syn(const DataSyn::MsgDataSyn& record) { return m_records.Syn(record); }
    /// The list itself, which may be empty; take a copy to keep it.
    const List& getAllData() { return m_records.getItemList(); }
    /// None for a chapter that the player hasn't reached.
    std::shared_ptr<const MagicChapterInfo> getChapterInfo(int32_t chapterId);
    MagicChapterState AdjustChapterOpen(int32_t chapterId);

private:
    SynDataListHolder<MagicChapterInfo> m_records;
};
