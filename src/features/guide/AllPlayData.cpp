/*
 * Answers what guide conditions ask by reading the managers that own the player's data, the
 * campaign, battles and plots at the moment of the question. Ids arrive as text and are parsed
 * first, and text that is no number ends in a default answer instead of an error. The state kept
 * here is the last target found on the screen with its name, and GuideTarget, which has to be set
 * before HitTarget runs. Code that may have changed an answer calls Update or UpdateNextFrame, and
 * the guide manager then looks again at the end of a frame.
 */
#include "guide/AllPlayData.h"

#include "battle/Battle.h"
#include "battle/ai/AutoBattleLogic.h"
#include "battle/units/Character.h"
#include "battle/units/PlayerMgr.h"
#include "campaign/CopyCfg.h"
#include "campaign/CopyDataMgr.h"
#include "campaign/MainCopyLogic.h"
#include "core/GameDebug.h"
#include "core/SceneHelper.h"
#include "equipment/fix/FixEquipItemData.h"
#include "equipment/fix/FixEquipMainData.h"
#include "functional/AsynUITask.h"
#include "guide/GuidanceMgr.h"
#include "guide/Guides.h"
#include "hero/RoleCfgHelper.h"
#include "magic/MagicUtil.h"
#include "peakarena/PeakArenaDataMgr.h"
#include "playerdata/EmbattlePositionDataHolder.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "protocol/PeakArenaService/TeamRecord.h"
#include "story/PlotPlayMgr.h"
#include "tables/items/ItemCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/RoleQualityCfg.h"
#include "ui/SceneObjectExtension.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"
#include "util/TimeUtil.h"
#include "welfare/tasks/TaskMgr.h"

#include <algorithm>

using MultiTasks::AsynUITask;

namespace
{

constexpr int32_t EquipmentPlaces = 6;
constexpr int32_t ChosenCareer = 2; // of the rookie flag
constexpr int32_t CareerLevel = 10;
// Must differ from Guidance::FinishedProgress, which is -1, or isGuideComplete would take a guide
// that doesn't exist for a finished one.
constexpr int32_t NoSuchGuide = -2;

// Text that is no number gives a default record and not null, because the callers read fields of
// the result without a check.
std::shared_ptr<TagCopyLevelRecord> RecordOf(const std::string& copyLevel)
{
    const std::optional<int32_t> id = TryParseInt(copyLevel);
    return id ? CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(*id) : std::make_shared<TagCopyLevelRecord>();
}

std::shared_ptr<tagRoleData> RoleOfModel(const std::string& heroModel)
{
    const std::optional<int32_t> id = TryParseInt(heroModel);
    return id ? GameData::Instance().GetRoleDataByModelId(*id) : nullptr;
}

// Goes from the template id through the hero's table row to the model id, which is the key for
// finding owned heroes. The callers test the result for null.
std::shared_ptr<tagRoleData> RoleOfTemplate(const std::string& heroTemplate)
{
    return GameData::Instance().GetRoleDataByModelId(RoleCfgHelper::GetByTemplateID(heroTemplate)->modelId);
}

// A role carries a quality id, not the quality itself; the table translates it. An id without a
// row gives -1, so that a condition like "quality >= 0" fails for it.
int32_t QualityOf(const tagRoleData& role)
{
    const auto row = RoleQualityCfgHelper::Instance().GetCfg(role.QualityId());
    return row ? row->quality : -1;
}

} // namespace

AllPlayData& AllPlayData::Instance()
{
    static AllPlayData instance;
    return instance;
}

void AllPlayData::Update()
{
    constexpr int32_t Priority = 9;
    // Static, so that each call hands over the same task object and the scheduler can recognise
    // one that is already waiting. A task built on each call would be a new one every time.
    static const MultiTasks::EndFrameTask Look([] { GuidanceMgr::Instance().LookAgain(); });
    AsynUITask::ScheduleOnceEndFrame(Look, Priority);
}

void AllPlayData::UpdateNextFrame()
{
    // Two stages: Run puts off the call of Update, and Update in turn waits for the end of the
    // frame in which it is called.
    AsynUITask::Run(Update);
}

bool AllPlayData::FindAndCacheTarget(const std::string& name)
{
    const engine::SceneObject* known = m_cacheTarget.object.Get();
    // A blank name succeeds without touching the cache. Otherwise the cached object serves again
    // if it is active, was found under this name and still bears it: "Panel/BtnOk" fits an object
    // named "BtnOk", but no longer once that object has been renamed. The activity test must stay
    // ahead of known->Name(), since the reference may have become empty.
    if (StringUtils::Trim(name).empty() ||
        (SceneObjectExtension::IsTruelyActive(known) && m_cacheName == name && name.ends_with(known->Name())))
    {
        return true;
    }
    const TargetOnScreen found = GuideSupporter::Instance().FindTarget(name);
    // A search that fails leaves the cache as it was, so that TargetOf with a blank name can still
    // give the last target that was found.
    if (found.object)
    {
        m_cacheTarget = found;
        m_cacheName = name;
    }
    return static_cast<bool>(found.object);
}

// A name that can't be found gives an empty target, never the cached one of another name. With a
// blank name the cached target comes back unchecked: it may be empty or no longer active.
TargetOnScreen AllPlayData::TargetOf(const std::string& name)
{
    return FindAndCacheTarget(name) ? m_cacheTarget : TargetOnScreen();
}

int32_t AllPlayData::level() const
{
    return GameData::MainRole()->Level();
}
int32_t AllPlayData::starLevel() const
{
    return GameData::MainRole()->StarLevel();
}
int32_t AllPlayData::quality() const
{
    return QualityOf(*GameData::MainRole());
}
int32_t AllPlayData::power() const
{
    return GameData::MainRole()->Attributes()->fighting;
}
int32_t AllPlayData::coinCount() const
{
    // Coins are counted in 64 bits, the guide's numbers have 32. 3,000,000,000 coins give
    // 2,147,483,647; a bare cast would turn them negative, and a condition that asks for enough
    // coins would fail for a rich player.
    const int64_t coins = GameData::MainRole()->Coin();
    if (coins > INT32_MAX)
    {
        GameDebug::LogWithFormat(engine::LogKind::Information, "coin too large, return int.Maxvalue({} instead",
                                 INT32_MAX);
    }
    return static_cast<int32_t>(std::min<int64_t>(coins, INT32_MAX));
}
int32_t AllPlayData::peakArenaScore() const
{
    return GameData::MainRole()->PeakArenaScore();
}
int32_t AllPlayData::mapType() const
{
    return static_cast<int32_t>(MainCopyLogic::GetCurrentMapType());
}

const GuideExp::HostType& AllPlayData::Type() const
{
    return GuideExp::HostTypeOf<AllPlayData>();
}

// Looks the name up in a small table of getters and calls the one that it finds, so each read
// gives the present value in a new object. An unknown name gives null, which differs from a value
// of 0. A new property needs a row here besides its getter.
GuideExp::ValuePtr AllPlayData::Property(std::string_view name) const
{
    static constexpr std::pair<std::string_view, int32_t (AllPlayData::*)() const> properties[] = {
        {"level", &AllPlayData::level},         {"starLevel", &AllPlayData::starLevel},
        {"quality", &AllPlayData::quality},     {"power", &AllPlayData::power},
        {"coinCount", &AllPlayData::coinCount}, {"peakArenaScore", &AllPlayData::peakArenaScore},
        {"mapType", &AllPlayData::mapType},
    };
    const auto found = std::ranges::find(properties, name, [](const auto& property) { return property.first; });
    return found != std::end(properties) ? GuideExp::VInt::Create((this->*found->second)()) : nullptr;
}

bool AllPlayData::hasItem(const std::string& item) const
{
    return getItemCount(item) > 0;
}

// Counts the entries of the item list and doesn't add up what they hold: two entries of 99 pieces
// give 2. That is enough for hasItem, which asks only for more than 0.
int32_t AllPlayData::getItemCount(const std::string& item) const
{
    const std::optional<int32_t> id = TryParseInt(item);
    return id ? static_cast<int32_t>(GameData::Instance().GetItemDataList(*id).size()) : 0;
}

bool AllPlayData::hasMagicItem(const std::string& weapon) const
{
    const std::optional<int32_t> id = TryParseInt(weapon);
    return id && MagicUtil::CheckMagicGeted(*id);
}

int32_t AllPlayData::getSoulCount(const std::string& heroModel) const
{
    const std::optional<int32_t> id = TryParseInt(heroModel);
    if (!id)
    {
        return 0;
    }
    // The table is searched row by row for the model id, and the first row that has it names the
    // soul stone to count. A model without a row gives 0, the same as a hero without stones.
    for (const auto& row : CONFIG_role::RoleCfg::Values())
    {
        if (row->modelId == *id)
        {
            return GameData::Instance().GetItemCountByModelId(row->soulStoneId);
        }
    }
    return 0;
}

bool AllPlayData::isAllWear(const std::string& heroTemplate) const
{
    const std::shared_ptr<tagRoleData> hero = RoleOfTemplate(heroTemplate);
    return hero && hero->GetEquipNum() >= EquipmentPlaces;
}

bool AllPlayData::isEquipWith(const std::string& heroTemplate, const std::string& equipment) const
{
    const std::shared_ptr<tagRoleData> hero = RoleOfTemplate(heroTemplate);
    const std::optional<int32_t> id = TryParseInt(equipment);
    return hero && id && hero->IsHaveEquip(*id);
}

// Each doubt ends in false: a hero whom the player lacks, text that is no number, a piece already
// worn, an item without an equipment row. The level comparison is strict: with a row level of 20,
// a hero of level 20 gives false and one of level 21 gives true.
bool AllPlayData::canWearEquip(const std::string& heroTemplate, const std::string& equipment) const
{
    const std::shared_ptr<tagRoleData> hero = RoleOfTemplate(heroTemplate);
    const std::optional<int32_t> id = TryParseInt(equipment);
    if (!hero || !id || hero->IsHaveEquip(*id))
    {
        return false;
    }
    const std::shared_ptr<const HeroEquipCfg> row = ItemCfgHelper::getHeroEquipCfg(*id);
    return row && hero->Level() > row->level;
}

int32_t AllPlayData::getSkillLevel(const std::string& heroModel, const std::string& skill) const
{
    const std::shared_ptr<tagRoleData> hero = RoleOfModel(heroModel);
    if (!hero)
    {
        return 0;
    }
    // Skills are filed under the hero's UUID, hence the way from the model to the role first. The
    // match is by part of the id, so "101" also fits "1012", and the order of the list decides
    // between them. A hero without such a skill gives 0, like a hero who is missing.
    const auto skills = GameData::Instance().GetHeroSkillList(hero->UUID());
    const auto found = std::ranges::find_if(skills, [&](const auto& owned)
                                            { return owned->skillId.find(skill) != std::string::npos; });
    return found != skills.end() ? (*found)->level : 0;
}

int32_t AllPlayData::getHeroLevel(const std::string& heroModel) const
{
    const std::shared_ptr<tagRoleData> hero = RoleOfModel(heroModel);
    return hero ? hero->Level() : 0;
}

// -1 has two causes that the caller can't tell apart: the hero is missing, or the quality table
// lacks his quality id.
int32_t AllPlayData::GetRoleQuality(int32_t heroModel) const
{
    const std::shared_ptr<tagRoleData> hero = GameData::Instance().GetRoleDataByModelId(heroModel);
    return hero ? QualityOf(*hero) : -1;
}

// Searches the hero list instead of using RoleOfModel, which finds the main role too.
bool AllPlayData::hasHero(const std::string& heroModel, const std::string&) const
{
    const std::optional<int32_t> id = TryParseInt(heroModel);
    return id && std::ranges::any_of(GameData::Instance().getAllHeroList(),
                                     [&](const auto& hero) { return hero->ModelID() == *id; });
}

// Takes what follows "Hero_" as the model id and compares it as text. "Panel/Hero_1001" asks for
// model 1001, while "Hero_1001_a" fits no hero, because the whole rest has to match.
bool AllPlayData::isInBattle(const std::string& objectName, const std::string&) const
{
    constexpr std::string_view mark = "Hero_";
    const size_t place = objectName.find(mark);
    if (place == std::string::npos)
    {
        return false;
    }
    // A position of 0 or less means that the hero is listed but doesn't stand in the lineup.
    const auto stands = [model = objectName.substr(place + mark.size())](const tagRoleData& role, int32_t position)
    { return position > 0 && std::to_string(role.ModelID()) == model; };
    const auto lineup = GameData::Instance().GetEmbattlePositionInfo(BattleCommon::Normal, "copy");
    // Without a saved lineup the main role is the one hero who can be in it, and his own position
    // decides.
    if (!lineup)
    {
        return stands(*GameData::MainRole(), GameData::MainRole()->Position());
    }
    return std::ranges::any_of(lineup->pos,
                               [&](const EmbattleHeroPosition& position)
                               {
                                   // The lineup holds UUIDs; a place whose id belongs to no hero
                                   // of the player is passed over.
                                   const auto hero = GameData::Instance().GetRoleDataByUUID(position.id);
                                   return hero && stands(*hero, position.pos);
                               });
}

int32_t AllPlayData::getFixNormalEquip(int32_t index) const
{
    FixEquipMainData& data = FixEquipMainData::Instance();
    // Has to come before the list of roles is read, so that the first role and his pieces are
    // taken from reloaded data.
    data.Reload();
    const auto pieces = data.AllRoleList().empty()
                            ? FixNormEquipDataItemHolder::List()
                            : FixNormEquipDataItemHolder::Instance().getItemList(data.AllRoleList().front()->UUID());
    // The index is checked at both ends, with a signed size, so that a negative index or one past
    // the last piece gives 0.
    return index >= 0 && index < std::ssize(pieces) ? pieces[index]->level : 0;
}

bool AllPlayData::isCareerSelected() const
{
    // Whether the role exists is asked first, since the rest reads it. Level 9 gives true with any
    // flag; level 10 gives false with flag 1 and true with flag 2.
    return GameData::IsMainRoleCreated() &&
           (GameData::MainRole()->RookieFlag() >= ChosenCareer || GameData::MainRole()->Level() < CareerLevel);
}

bool AllPlayData::isTaskComplete(const std::string& task) const
{
    return TaskMgr::isTaskComplete(task);
}

bool AllPlayData::isPlotComplete(const std::string& plot) const
{
    return PlotPlayMgr::Instance().IsPlotComplete(plot);
}

bool AllPlayData::isPlotTrigger(const std::string& plot, const std::string& step) const
{
    const std::optional<int32_t> place = TryParseInt(step);
    return place && PlotPlayMgr::Instance().IsPlotTriggers(plot, *place);
}

bool AllPlayData::isGuideComplete(const std::string& guide) const
{
    const std::optional<int32_t> id = TryParseInt(guide);
    // A guide that doesn't exist has progress -2 and therefore counts as not complete.
    return id && getGuideProgress(*id) == Guidance::FinishedProgress;
}

int32_t AllPlayData::getGuideProgress(int32_t guide) const
{
    const Guides::Pointer found = Guides::Instance().GetByKey(guide);
    return found ? found->progress() : NoSuchGuide;
}

bool AllPlayData::isCheckpointComplete(const std::string& copyLevel) const
{
    return RecordOf(copyLevel)->passStar > 0;
}
int32_t AllPlayData::getCheckpointStarNum(const std::string& copyLevel) const
{
    return RecordOf(copyLevel)->passStar;
}

// Stars win over the state: a level with 3 stars gives 3 even if its state is negative. With no
// stars the state is passed on as it is.
int32_t AllPlayData::getBattleState(const std::string& copyLevel) const
{
    const auto record = RecordOf(copyLevel);
    return record->passStar > 0 ? record->passStar : record->state;
}

// Reads the sign of the state alone, here and in isBattleLose, so with a state of 0 both are
// false. Stars play no part, unlike in isCheckpointComplete.
bool AllPlayData::isBattleWin(const std::string& copyLevel) const
{
    return RecordOf(copyLevel)->state > 0;
}
bool AllPlayData::isBattleLose(const std::string& copyLevel) const
{
    return RecordOf(copyLevel)->state < 0;
}

bool AllPlayData::isCurrentCheckpoint(const std::string& copyLevel, const std::string& levelType) const
{
    const std::optional<int32_t> id = TryParseInt(copyLevel);
    const std::optional<int32_t> type = TryParseInt(levelType);
    // If either text is no number, there is no current level to compare with and the answer is
    // false; the parsed id is read only after that test.
    const CopyDataMgr::Level current = id && type ? CopyDataMgr::Instance().GetCurCopyCfg(*type) : nullptr;
    return current && current->levelID == *id;
}

bool AllPlayData::isEliteOpen() const
{
    const CopyDataMgr::Level current = CopyDataMgr::Instance().GetCurCopyCfg(CopyType::COPY_TYPE_ELITE);
    return current && CopyDataMgr::Instance().IsOpenMap(current->mapID);
}

bool AllPlayData::isEliteMap() const
{
    return mapType() == static_cast<int32_t>(MapLevelType::ELITE);
}
bool AllPlayData::isNormalMap() const
{
    return mapType() == static_cast<int32_t>(MapLevelType::NORMAL);
}

bool AllPlayData::isBattling() const
{
    return SceneHelper::IsInBattleScene();
}
bool AllPlayData::isNormalAutoBattle() const
{
    return AutoBattleLogic::GetAutoBattle(0);
}

bool AllPlayData::IsBossDie() const
{
    const Battle& battle = Battle::Current();
    // The boss is looked up only in boss mode. No boss counts as a dead one, so outside boss mode
    // the answer is true.
    const Character* boss = battle.info.IsBossMode ? battle.units.GetBoss() : nullptr;
    return !boss || boss->GetHpCount() < 1;
}

bool AllPlayData::isPeakArenaHasTeamInfo(int32_t team) const
{
    const PeakArenaData& data = PeakArenaDataMgr::Data();
    const int32_t index = data.GetTeamIdx(team);
    // A negative index means that there is no such team, and it must be ruled out before it is
    // used to reach into the list.
    return index >= 0 && data.peakArenaInfo.teams[index]->HeroCnt() > 0;
}

bool AllPlayData::isInAPeriodOfTime(int32_t startMinute, int32_t endMinute) const
{
    const LocalTime now = TimeUtil::GetServerDate();
    // Compares seconds, so the end minute counts only up to its first second: with an end of 750,
    // 12:30:00 is 45000 and inside, 12:30:01 is outside. The bounds are multiplied in 64 bits,
    // since a large minute would overflow 32. A start later than the end is never met; a period
    // doesn't run past midnight.
    const int32_t seconds = (now.hour * 60 + now.minute) * 60 + now.second;
    return seconds >= int64_t{startMinute} * 60 && seconds <= int64_t{endMinute} * 60;
}

// GuidanceMgr::RunCommandsOf sets GuideTarget just before the commands of a step and empties it
// after them, so this finds a target only while they run.
void AllPlayData::HitTarget() const
{
    engine::SceneObject* target = GuideTarget.Get();
    if (!target)
    {
        GameDebug::Log("guide target not found, can not simulate hit target");
        return;
    }
    GameDebug::LogWithFormat(engine::LogKind::Information, "HitTarget ({})", target->Name());
    // The ordinary click handler is tried first. Only if none took the click does the object get
    // an "OnClick" call with itself as the argument.
    if (!SceneObjectExtension::CallOnClick(target))
    {
        target->Call("OnClick", target);
    }
}
