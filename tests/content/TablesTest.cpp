/*
 * Checks the packaged content as a whole: columns against row classes, ids and texts against the
 * tables that define them, and levels, monsters and skills against each other. ReadRecords gives
 * bare cells where a check is about columns or ids, and the program's own loaders give typed rows
 * for the rest. The Content fixture makes the loaders read from the content folder while a test
 * runs, so a test that looks up rows must use it. AllTables and HelperTables must together account
 * for the CSV files, which one of the tests enforces.
 */
#include "activity/centre/ActivitySortCfg.h"
#include "activity/chargerank/ActivityChargeRankCfg.h"
#include "activity/count/ActivityCountTypeCfg.h"
#include "activity/daily/ActivityDailyTypeCfg.h"
#include "activity/discount/ActivityDailyDiscountTypeCfg.h"
#include "activity/exchange/ActivityExchangeTypeCfg.h"
#include "activity/fortunecat/ActivityFortuneCatTypeCfg.h"
#include "activity/fund/GrowthFundCfg.h"
#include "activity/limithero/ActivityLimitHeroCfg.h"
#include "activity/monthcard/ActivityTimeCardTypeCfg.h"
#include "activity/online/ActivityTimeCountTypeCfg.h"
#include "activity/rank/ActivityRankTypeCfg.h"
#include "activity/rate/ActivityRateTypeCfg.h"
#include "activity/rebate/ChargeRebateItem.h"
#include "activity/recharge/ActivityDailyChargeCfg.h"
#include "activity/redenvelope/ActivityRedEnvelopeTypeCfg.h"
#include "activity/retrieval/RewardsBackCfg.h"
#include "activity/shengongbao/ShenGongBaoCfg.h"
#include "activity/vitality/ActivityVitalityTypeCfg.h"
#include "arena/ArenaCfgHelper.h"
#include "battle/BattleEnums.h"
#include "battle/actions/CharactorClipsMgr.h"
#include "battle/flow/BattleProperty.h"
#include "battle/hud/HudTables.h"
#include "battle/rules/BuffTables.h"
#include "battle/skills/SkillEffectCfgMgr.h"
#include "battle/skills/TargetTypes.h"
#include "battle/units/MonsterTables.h"
#include "campaign/CopyBuyLevelCfg.h"
#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyChapterRewardCfg.h"
#include "campaign/StoryBattleCfg.h"
#include "campaign/ThreeDBossCfg.h"
#include "campaign/WorldMapCfgHelper.h"
#include "engine/base/Log.h"
#include "equipment/fix/FixEquipTables.h"
#include "equipment/inlay/InlayCfg.h"
#include "growth/career/CareerTables.h"
#include "growth/souls/CommonSoulLogic.h"
#include "growth/spirits/SpriteAttachTables.h"
#include "guild/competition/GCompTables.h"
#include "guild/dungeon/GroupCopyTables.h"
#include "guild/secretrealm/GroupSecretTables.h"
#include "hero/HeroTables.h"
#include "hero/ModelSettingCfg.h"
#include "hero/RoleUpgradeCfg.h"
#include "hero/bonds/FetterTables.h"
#include "items/ItemGainCfg.h"
#include "items/ItemSortCfgHelper.h"
#include "localserver/services/Privileges.h"
#include "magic/MagicTables.h"
#include "maincity/BattleBtnAniCfg.h"
#include "maincity/CamRoleTransCfg.h"
#include "peakarena/PeakArenaScoreRewardCfg.h"
#include "platform/UserAgreementHelper.h"
#include "protocol/FashionService/FashionService.pb.h"
#include "protocol/Privilege/Privilege.pb.h"
#include "pve/tower/TowerTables.h"
#include "randomboss/RandomBossCfg.h"
#include "shop/GoldPointingCfgMgr.h"
#include "shop/draws/GambleCfg.h"
#include "shop/store/StoreTables.h"
#include "social/ranking/RankingCfg.h"
#include "startup/charge/ChargeCfgDataManager.h"
#include "support/Folders.h"
#include "support/LogLines.h"
#include "tables/AllTables.h"
#include "tables/AttributeLanguage/AttributeLanguageCfg.h"
#include "tables/CellParsers.h"
#include "tables/CfgCsvHelper.h"
#include "tables/CodeChinese/CodeChineseHelper.h"
#include "tables/ConfigMgr.h"
#include "tables/CsvReader.h"
#include "tables/Group/DonateTips.h"
#include "tables/Group/GroupCfgHelper.h"
#include "tables/Group/GroupDonateCfg.h"
#include "tables/Group/GroupFunctionCfg.h"
#include "tables/Group/GroupIconCfg.h"
#include "tables/Group/GroupSkillCfg.h"
#include "tables/GroupSecret/GroupSecretResourceCfg.h"
#include "tables/Hero/HeroTransformCfg.h"
#include "tables/MagicWeapon/CriticalTables.h"
#include "tables/PublicData/PublicDataCfgHelper.h"
#include "tables/TableText.h"
#include "tables/TaoistMagic/TaoistTables.h"
#include "tables/Version/VersionConfigHelper.h"
#include "tables/arena/ArenaTables.h"
#include "tables/battle/BattleTables.h"
#include "tables/battle/skillEffect.h"
#include "tables/battleTower/BattleTowerTables.h"
#include "tables/error/ErrorCfgHelper.h"
#include "tables/fashion/FashionTables.h"
#include "tables/fashion/PetTables.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/RoleQualityColorCfg.h"
#include "tables/plot/PlotTables.h"
#include "tables/pve/PveTables.h"
#include "tables/role/LevelCfgHelper.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/RoleQualityCfg.h"
#include "tables/role/RoleTables.h"
#include "tables/role/SkillCfg.h"
#include "tables/task/taskCfg.h"
#include "tables/tower/TowerMap.h"
#include "teambattle/TeamBattleTables.h"
#include "ui/TemplateMap.h"
#include "ui/WindowCfg.h"
#include "unendingwar/UnendingWarTables.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"
#include "vip/ComGiftCfg.h"
#include "vip/VipTables.h"
#include "welfare/fresher/FrshActCfg.h"
#include "welfare/tasks/DailyActivityCfg.h"
#include "welfare/worship/WorshipRewardCfg.h"
#include "worldboss/WBTables.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <iterator>
#include <map>
#include <regex>
#include <set>

namespace
{

const std::filesystem::path ContentFolder = InSource("content");

// Takes a path relative to the content folder, the form in which tables name their files, and also
// serves TableText as its source. Binary mode keeps the bytes as they are. A file that can't be
// opened gives nullopt, which differs from an empty file.
std::optional<std::string> ReadContent(const std::string& path)
{
    std::ifstream file(ContentFolder / path, std::ios::binary);
    return file ? std::optional(std::string(std::istreambuf_iterator<char>(file), {})) : std::nullopt;
}

using Cells = std::vector<std::string>;

/// All records of a table, the header first.
std::vector<Cells> ReadRecords(const std::string& path)
{
    // A file that can't be read counts as an empty text and leaves no records. Callers that use
    // the header must therefore test for an empty result first.
    const std::string text = ReadContent(path).value_or(std::string());
    std::vector<Cells> records;
    for (CsvReader csv(text); csv.Next();)
    {
        Cells& cells = records.emplace_back();
        for (size_t i = 0; i < csv.Width(); ++i)
        {
            // The cells are copied, so the records outlive the text. A cell that the reader
            // doesn't have becomes an empty one, which keeps the later columns of the record in
            // their places.
            cells.emplace_back(csv.Cell(i).value_or(std::string_view()));
        }
    }
    return records;
}

// The paths are relative to the content folder, such as "Assets/Config/copy/copy.csv", because
// they are compared as plain text with the paths that the tables give.
std::set<std::string> AllCsvFiles()
{
    std::set<std::string> paths;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(ContentFolder / "Assets/Config"))
    {
        if (entry.path().extension() == ".csv")
        {
            paths.insert(std::filesystem::relative(entry.path(), ContentFolder).string());
        }
    }
    return paths;
}

/// The tables of the helpers, with the columns that no field takes. Whoever writes a helper adds its files here.
struct HelperTable
{
    std::string path;
    // Held by reference, so the description must live as long as the array below.
    const RecordType& row;
    // A column in this set needs no field. The default lets an entry leave the set out.
    std::set<std::string> unread = {};
};
// A path must be spelled exactly as on disk, with the same capitals, since EveryTableHasAReader
// strikes it out by comparing text. Several files may share one row class, as those of
// ActivityRetrieveReward do.
const HelperTable HelperTables[] = {
    {"Assets/Config/CodeChinese/CodeChinese.csv", RecordTypeOf<CodeChineseCfg>()},
    {"Assets/Config/Group/AuthorityCfg.csv", RecordTypeOf<GroupAuthorityCfg>()},
    {"Assets/Config/Group/DonateCfg.csv", RecordTypeOf<GroupDonateCfg>()},
    {"Assets/Config/Group/DonateType.csv", RecordTypeOf<GroupDonateTypeCfg>()},
    {"Assets/Config/Group/FunctionCfg.csv", RecordTypeOf<GroupFunctionCfg>()},
    {"Assets/Config/Group/GroupBaseConfigCfg.csv", RecordTypeOf<GroupBaseCfg>()},
    {"Assets/Config/Group/GroupIconCfg.csv", RecordTypeOf<GroupIconCfg>()},
    {"Assets/Config/Group/GroupLevelCfg.csv", RecordTypeOf<GroupLevelCfg>()},
    {"Assets/Config/Group/GroupLog.csv", RecordTypeOf<GroupLogCfg>()},
    {"Assets/Config/Group/GroupSkillCfg.csv", RecordTypeOf<GroupSkillCfg>()},
    {"Assets/Config/Group/GroupSkillLevelCfg.csv", RecordTypeOf<GroupSkillLevelCfg>()},
    {"Assets/Config/PublicData/publicdata.csv", RecordTypeOf<PublicDataCfg>()},
    {"Assets/Config/Version/VersionConfig.csv", RecordTypeOf<VersionConfig>()},
    {TemplateMapHelper::Path, RecordTypeOf<TemplateMap>()},
    {"Assets/Config/store/CommodityCfg.csv", RecordTypeOf<CommodityCfg>()},
    {"Assets/Config/store/StoreCfg.csv", RecordTypeOf<StoreCfg>()},
    {"Assets/Config/window/window.csv", RecordTypeOf<WindowCfg>()},
    {"Assets/Config/error/ErrorCfg.csv", RecordTypeOf<ErrorCfg>()},
    {"Assets/Config/LevelCfg/LevelCfg.csv", RecordTypeOf<LevelCfg>()},
    {"Assets/Config/cfgBuyCoin/cfgbuycoin.csv", RecordTypeOf<GoldPointingCfg>()},
    {"Assets/Config/dailyActivity/dailyActivity.csv", RecordTypeOf<DailyActivityCfg>()},
    {"Assets/Config/Gamble/gamble.csv", RecordTypeOf<GambleCfg>()},
    {"Assets/Config/CamRoleTrans/CamRoleTrans.csv", RecordTypeOf<CamRoleTransCfg>()},
    {"Assets/Config/worship/statuePosition.csv", RecordTypeOf<StatuePositionCfg>()},
    {"Assets/Config/worship/worshipReward.csv", RecordTypeOf<WorshipRewardCfg>()},
    {"Assets/Config/tower/TowerAward.csv", RecordTypeOf<TowerAwardCfg>()},
    {"Assets/Config/tower/TowerRoleRevert.csv", RecordTypeOf<TowerRoleRevertCfg>()},
    {"Assets/Config/RandomBoss/RandomBossCfg.csv", RecordTypeOf<RandomBossCfg>()},
    {"Assets/Config/arena/arenaPrize.csv", RecordTypeOf<ArenaPrizeCfg>()},
    {"Assets/Config/arena/arenaRank.csv", RecordTypeOf<ArenaHistoryRewardCfg>()},
    {"Assets/Config/arena/arenaRule.csv", RecordTypeOf<ArenaRuleCfg>()},
    {"Assets/Config/PeakArena/peakArenaScoreReward.csv", RecordTypeOf<PeakArenaScoreRewardCfg>()},
    {"Assets/Config/TeamBattle/cost.csv", RecordTypeOf<TeamBattleCostCfg>()},
    {"Assets/Config/TeamBattle/monsterCombination.csv", RecordTypeOf<TBMonsterCombinationCfg>()},
    {"Assets/Config/TeamBattle/team.csv", RecordTypeOf<TeamBattleTeamCfg>()},
    {"Assets/Config/TeamBattle/teamStore.csv", RecordTypeOf<TeamStoreCfg>()},
    {"Assets/Config/UnendingWar/buffBonus.csv", RecordTypeOf<BuffBonusCfg>()},
    {"Assets/Config/UnendingWar/dungeonScore.csv", RecordTypeOf<DungeonScoreCfg>()},
    {"Assets/Config/UnendingWar/dungeonsData.csv", RecordTypeOf<DungeonsDataCfg>()},
    {"Assets/Config/UnendingWar/fabaoBuff.csv", RecordTypeOf<FabaoBuffCfg>()},
    {"Assets/Config/UnendingWar/magicChapterCfg.csv", RecordTypeOf<MagicChapterCfg>()},
    {"Assets/Config/UnendingWar/magicScoreRank.csv", RecordTypeOf<MagicScoreRankCfg>()},
    {"Assets/Config/worldBoss/WBBuyBuffCfg.csv", RecordTypeOf<WBBuyBuffCfg>()},
    {"Assets/Config/worldBoss/WBCfg.csv", RecordTypeOf<WBCfg>()},
    {"Assets/Config/worldBoss/WBRankAwardCfg.csv", RecordTypeOf<WBRankAwardCfg>()},
    {"Assets/Config/worldBoss/WBSettingCfg.csv", RecordTypeOf<WBSettingCfg>()},
    {"Assets/Config/fresherActivity/FresherActivityCfg.csv", RecordTypeOf<FrshActCfg>()},
    {"Assets/Config/fresherActivity/FresherActivityFinalRewardCfg.csv", RecordTypeOf<FrshActFinalRewardCfg>()},
    {"Assets/Config/GroupCompetition/GCompChampionRewardCfg.csv", RecordTypeOf<GCompChampionRewardCfg>()},
    {"Assets/Config/GroupCompetition/GCompGeneralCfg.csv", RecordTypeOf<GCompGeneralCfg>()},
    {"Assets/Config/GroupCompetition/GCompGroupRewardCfg.csv", RecordTypeOf<GCompGroupRewardCfg>()},
    {"Assets/Config/GroupCompetition/GCompGroupScoreCfg.csv", RecordTypeOf<GCompGroupScoreCfg>()},
    {"Assets/Config/GroupCompetition/GCompPersonalScoreCfg.csv", RecordTypeOf<GCompPersonalScoreCfg>()},
    {"Assets/Config/GroupCompetition/GCompScoreRewardCfg.csv", RecordTypeOf<GCompScoreRewardCfg>()},
    {"Assets/Config/GroupCompetition/GCompTimeCfg.csv", RecordTypeOf<GCompTimeCfg>()},
    {"Assets/Config/GroupCompetition/PersonalContinueWinRankReward.csv",
     RecordTypeOf<PersonalContinueWinRankRewardCfg>()},
    {"Assets/Config/GroupCompetition/PersonalKillRankReward.csv", RecordTypeOf<PersonalKillRankRewardCfg>()},
    {"Assets/Config/GroupCopy/GroupCopyDonateCfg.csv", RecordTypeOf<GroupCopyDonateCfg>()},
    {"Assets/Config/GroupCopy/GroupCopyLevelCfg.csv", RecordTypeOf<GroupCopyLevelCfg>()},
    {"Assets/Config/GroupCopy/GroupCopyMapCfg.csv", RecordTypeOf<GroupCopyMapCfg>()},
    {"Assets/Config/GroupSecret/GroupSecretBaseCfg.csv", RecordTypeOf<GroupSecretBaseCfg>()},
    {"Assets/Config/GroupSecret/GroupSecretMainViewCfg.csv", RecordTypeOf<GroupSecretMainViewCfg>()},
    {"Assets/Config/GroupSecret/GroupSecretMemberAddition.csv", RecordTypeOf<GroupSecretMemberAdditionCfg>()},
    {"Assets/Config/GroupSecret/GroupSecretResourceCfg.csv", RecordTypeOf<GroupSecretResourceCfg>()},
    {"Assets/Config/GroupSecret/GroupSecretViewTypeCfg.csv", RecordTypeOf<GroupSecretViewTypeCfg>()},
    {"Assets/Config/ranking/ranking.csv", RecordTypeOf<RankingCfg>()},
    {"Assets/Config/roleUpgrade/roleUpgrade.csv", RecordTypeOf<RoleUpgradeCfg>()},
    {"Assets/Config/mainCity/BattleBtnAniCfg.csv", RecordTypeOf<BattleBtnAniCfg>()},
    {"Assets/Config/item/ComposeCfg.csv", RecordTypeOf<ComposeCfg>()},
    {"Assets/Config/item/Consume.csv", RecordTypeOf<ConsumeCfg>()},
    {"Assets/Config/item/FashionSpecialItem.csv", RecordTypeOf<FashionSpecialItem>()},
    {"Assets/Config/item/Gem.csv", RecordTypeOf<GemCfg>()},
    {"Assets/Config/item/HeroEquip.csv", RecordTypeOf<HeroEquipCfg>()},
    {"Assets/Config/item/ItemGain.csv", RecordTypeOf<ItemGainCfg>()},
    {"Assets/Config/item/ItemSort.csv", RecordTypeOf<ItemSortCfg>()},
    {"Assets/Config/item/Magic.csv", RecordTypeOf<MagicCfg>()},
    {"Assets/Config/item/Piece.csv", RecordTypeOf<PieceCfg>()},
    {"Assets/Config/item/SoulStone.csv", RecordTypeOf<SoulStoneCfg>()},
    {"Assets/Config/item/SpecialItem.csv", RecordTypeOf<BaseItemCfg>()},
    {"Assets/Config/MagicNew/MagicAptitude.csv", RecordTypeOf<MagicAptitude>()},
    {"Assets/Config/MagicNew/MagicCamera.csv", RecordTypeOf<MagicCamera>()},
    {"Assets/Config/MagicNew/MagicExp.csv", RecordTypeOf<MagicExpCfg>()},
    {"Assets/Config/MagicNew/MagicHandbookDisplay.csv", RecordTypeOf<MagicHandbookDisplay>()},
    {"Assets/Config/MagicNew/MagicInheritFactor.csv", RecordTypeOf<MagicInheritFactor>()},
    {"Assets/Config/MagicNew/MagicSmeltMaterial.csv", RecordTypeOf<MagicSmeltMaterial>()},
    {"Assets/Config/MagicNew/MagicTypeCfg.csv", RecordTypeOf<MagicTypeCfg>()},
    {"Assets/Config/MagicWeapon/MagicAptitudeCoefficient.csv", RecordTypeOf<MagicAptitudeFighting>()},
    {"Assets/Config/SystemFightingExpected/MagicLevelFighting.csv", RecordTypeOf<MagicLevelFighting>()},
    {"Assets/Config/SystemFightingExpected/MagicQualityFighting.csv", RecordTypeOf<MagicQualityFighting>()},
    {"Assets/Config/MagicWeapon/MagicProperty.csv", RecordTypeOf<MagicPropertyCfg>()},
    {"Assets/Config/MagicWeapon/MagicSmelt.csv", RecordTypeOf<MagicSmeltCfg>()},
    {"Assets/Config/Charge/ChargeCfg.csv", RecordTypeOf<ChargeCfg>()},
    {"Assets/Config/userAgreement/userAgreement.csv", RecordTypeOf<UserAgreement>()},
    {"Assets/Config/role/RoleQualityCfg.csv", RecordTypeOf<RoleQualityCfg>()},
    {"Assets/Config/role/RoleQualityColorCfg.csv", RecordTypeOf<RoleQualityColorCfg>()},
    {"Assets/Config/skillCfg/SkillCfg.csv", RecordTypeOf<SkillCfg>()},
    {"Assets/Config/cfgbuySkill/cfgbuySkill.csv", RecordTypeOf<HeroCfgBuySkill>()},
    {"Assets/Config/hero/heroCamp.csv", RecordTypeOf<HeroCampCfg>()},
    {"Assets/Config/hero/heroGroupCfg.csv", RecordTypeOf<HeroGroupCfg>()},
    {"Assets/Config/HeroRating/HeroRatingCfg.csv", RecordTypeOf<HeroRatingCfg>()},
    {"Assets/Config/modelSetting/ModelSettingCfg.csv", RecordTypeOf<ModelSettingCfg>()},
    {"Assets/Config/HeroFetters/magicEquipConditionCfg.csv", RecordTypeOf<FetterMagicEquipConditionCfg>()},
    {"Assets/Config/fixEquip/FixEquipCfg.csv", RecordTypeOf<FixEquipCfg>()},
    {"Assets/Config/fixEquip/FixNormEquipLevelCost.csv", RecordTypeOf<FixNormEquipLevelCost>()},
    {"Assets/Config/fixEquip/FixExpEquipLevelCost.csv", RecordTypeOf<FixExpEquipLevelCost>()},
    {"Assets/Config/fixEquip/FixNormEquipLevelCfg.csv", RecordTypeOf<FixNormEquipLevelCfg>()},
    {"Assets/Config/fixEquip/FixExpEquipLevelCfg.csv", RecordTypeOf<FixEquipLevelCfg>()},
    {"Assets/Config/fixEquip/FixNormEquipQualityCfg.csv", RecordTypeOf<FixNormEquipQualityCfg>()},
    {"Assets/Config/fixEquip/FixExpEquipQualityCfg.csv", RecordTypeOf<FixEquipQualityCfg>()},
    {"Assets/Config/fixEquip/FixNormEquipStarCfg.csv", RecordTypeOf<FixNormEquipStarCfg>()},
    {"Assets/Config/fixEquip/FixExpEquipStarCfg.csv", RecordTypeOf<FixEquipStarCfg>()},
    {"Assets/Config/hero/heroFixEquipCamera.csv", RecordTypeOf<FixEquipHeroTranformCfg>()},
    {"Assets/Config/Inlay/InlayCfg.csv", RecordTypeOf<InlayCfg>()},
    {"Assets/Config/fetter/FetterCfg.csv", RecordTypeOf<NSfetter::FetterCfg>()},
    {"Assets/Config/fetter/FetterRoleCfg.csv", RecordTypeOf<NSfetter::FetterRoleCfg>()},
    {"Assets/Config/copy/Attribute.csv", RecordTypeOf<AttributeCfg>()},
    {"Assets/Config/copy/3dboss.csv", RecordTypeOf<ThreeDBossCfg>()},
    {"Assets/Config/copy/cfgbuylevel.csv", RecordTypeOf<CopyBuyLevelCfg>()},
    {"Assets/Config/copy/CopyChapterRewardCfg.csv", RecordTypeOf<CopyChapterRewardCfg>()},
    {"Assets/Config/Activity/ActivityCountTypeCfg.csv", RecordTypeOf<ActivityCountTypeCfg>()},
    {"Assets/Config/Activity/ActivityCountTypeSubCfg.csv", RecordTypeOf<ActivityCountTypeSubCfg>()},
    {"Assets/Config/Activity/ActivityDailyChargeCfg.csv", RecordTypeOf<ActivityDailyChargeTypeItemCfg>()},
    {"Assets/Config/Activity/ActivityDailyChargeSubCfg.csv", RecordTypeOf<ActivityDailyChargeTypeSubItemCfg>()},
    {"Assets/Config/Activity/ActivityDailyCountTypeCfg.csv", RecordTypeOf<ActivityDailyTypeCfg>()},
    {"Assets/Config/Activity/ActivityDailyCountTypeSubCfg.csv", RecordTypeOf<ActivityDailyTypeSubCfg>()},
    {"Assets/Config/Activity/ActivityDailyDiscountItemCfg.csv", RecordTypeOf<ActivityDailyDiscountItemCfg>()},
    {"Assets/Config/Activity/ActivityDailyDiscountTypeCfg.csv", RecordTypeOf<ActivityDailyDiscountTypeCfg>()},
    {"Assets/Config/Activity/ActivityExchangeTypeCfg.csv", RecordTypeOf<ActivityExchangeTypeCfg>()},
    {"Assets/Config/Activity/ActivityExchangeTypeSubCfg.csv", RecordTypeOf<ActivityExchangeTypeSubCfg>()},
    {"Assets/Config/Activity/ActivityGrowthFund/GrowthFundBasic.csv", RecordTypeOf<GrowthFundBasicCfg>()},
    {"Assets/Config/Activity/ActivityGrowthFund/GrowthFundGift.csv", RecordTypeOf<GrowthFundGiftCfg>()},
    {"Assets/Config/Activity/ActivityGrowthFund/GrowthFundReward.csv", RecordTypeOf<GrowthFundRewardCfg>()},
    {"Assets/Config/Activity/ActivityFortunCatTypeCfg.csv", RecordTypeOf<ActivityFortuneCatTypeCfg>()},
    {"Assets/Config/Activity/ActivityFortunCatTypeSubCfg.csv", RecordTypeOf<ActivityFortuneCatTypeSubCfg>()},
    {"Assets/Config/Activity/ActivityLimitGamblePlanCfg.csv", RecordTypeOf<ActivityLimitGamblePlanCfg>()},
    {"Assets/Config/Activity/ActivityLimitHeroBoxCfg.csv", RecordTypeOf<ActivityLimitHeroBoxCfg>()},
    {"Assets/Config/Activity/ActivityLimitHeroCfg.csv", RecordTypeOf<ActivityLimitHeroCfg>()},
    {"Assets/Config/Activity/ActivityLimitHeroRankCfg.csv", RecordTypeOf<ActivityLimitHeroRankCfg>()},
    {"Assets/Config/Activity/ActivityRateTypeCfg.csv", RecordTypeOf<ActivityRateTypeCfg>()},
    {"Assets/Config/Activity/ActivityRedEnvelopeTypeCfg.csv", RecordTypeOf<ActivityRedEnvelopeTypeCfg>()},
    {"Assets/Config/Activity/ActivityRedEnvelopeTypeSubCfg.csv", RecordTypeOf<ActivityRedEnvelopeTypeSubCfg>()},
    {"Assets/Config/Activity/ActivityRetrieveReward/NorRewardsList.csv", RecordTypeOf<RewardsBackCfg>()},
    {"Assets/Config/Activity/ActivityRetrieveReward/PerRewardsList.csv", RecordTypeOf<RewardsBackCfg>()},
    {"Assets/Config/Activity/ActivityRetrieveReward/RewardsBack.csv", RecordTypeOf<RewardsBackCfg>()},
    {"Assets/Config/Activity/chargeRebate.csv", RecordTypeOf<ChargeRebateCfg>()},
    {"Assets/Config/Activity/ActivityRankTypeCfg.csv", RecordTypeOf<ActivityRankTypeCfg>()},
    {"Assets/Config/Activity/ActivityRankTypeSubCfg.csv", RecordTypeOf<ActivityRankTypeSubCfg>()},
    {"Assets/Config/Activity/ActivitySortCfg.csv", RecordTypeOf<ActivitySortCfg>()},
    {"Assets/Config/Activity/ActivityTimeCardTypeCfg.csv", RecordTypeOf<ActivityTimeCardTyepCfg>()},
    {"Assets/Config/Activity/ActivityTimeCardTypeSubCfg.csv", RecordTypeOf<ActivityTimeCardTypeSubItemCfg>()},
    {"Assets/Config/Activity/ActivityTimeCountTypeCfg.csv", RecordTypeOf<ActivityTimeCountTypeCfg>()},
    {"Assets/Config/Activity/ActivityTimeCountTypeSubCfg.csv", RecordTypeOf<ActivityTimeCountTypeSubCfg>()},
    {"Assets/Config/Activity/ActivityVitalityTypeCfg.csv", RecordTypeOf<ActivityVitalityTypeCfg>()},
    {"Assets/Config/Activity/ActivityVitalityTypeSubCfg.csv", RecordTypeOf<ActivityVitalityTypeSubCfg>()},
    {"Assets/Config/Activity/ActivityChargeRank/ActivityChargeRankCfg.csv", RecordTypeOf<ActivityChargeRankCfg>()},
    {"Assets/Config/Activity/ActivityChargeRank/ActivityChargeRankSubCfg.csv",
     RecordTypeOf<ActivityChargeRankSubCfg>()},
    {"Assets/Config/EvilBaoArrive/EvilBaoArriveCfg.csv", RecordTypeOf<ShenGongBaoCfg>()},
    {"Assets/Config/EvilBaoArrive/EvilBaoArriveSubCfg.csv", RecordTypeOf<ShenGongBaoSubCfg>()},
    {"Assets/Config/Gift/ComGiftCfg.csv", RecordTypeOf<ComGiftCfg>()},
    {"Assets/Config/vip/PrivilegeCfg.csv", RecordTypeOf<PrivilegeCfg>()},
    {"Assets/Config/Charge/VipGiftCfg.csv", RecordTypeOf<VipGiftCfg>()},
    {"Assets/Config/Charge/FirstChargeCfg.csv", RecordTypeOf<FirstChargeCfg>()},
    {"Assets/Config/copy/copy.csv", RecordTypeOf<CopyCfg>()},
    {"Assets/Config/copy/gift.csv", RecordTypeOf<GiftCfg>()},
    {"Assets/Config/copy/map.csv", RecordTypeOf<WorldMapCfg>()},
    {"Assets/Config/copy/Enemys.csv", RecordTypeOf<EnemyCfg>()},
    {"Assets/Config/copy/ItemsShow.csv", RecordTypeOf<ItemShowCfg>()},
    {"Assets/Config/story/StoryBattle.csv", RecordTypeOf<StoryBattleCfg>()},
    {"Assets/Config/Loading/LoadingHeroCfg.csv", RecordTypeOf<LoadingHeroCfg>()},
    {"Assets/Config/CommonSoul/ExchangeRate.csv", RecordTypeOf<ExchangeRate>()},
    {"Assets/Config/PlayerCfg/CareerCfg.csv", RecordTypeOf<CareerCfg>()},
    {"Assets/Config/PlayerCfg/ChangeRoleInfoCfg.csv", RecordTypeOf<ChangeRoleInfoCfg>()},
    {"Assets/Config/SpriteAttach/SpriteAttachCfg.csv", RecordTypeOf<SpriteAttachCfg>()},
    {"Assets/Config/SpriteAttach/SpriteAttachRoleCfg.csv", RecordTypeOf<SpriteAttachRoleCfg>()},
    {"Assets/Config/SpriteAttach/SpriteAttachLevelCost.csv", RecordTypeOf<SpriteAttachLevelCost>()},
    {"Assets/Config/SpriteAttach/SpriteAttachAttrCfg.csv", RecordTypeOf<SpriteAttachAttrCfg>()},
    {"Assets/Config/EffectSoundPath/EffectSoundPathCfg.csv", RecordTypeOf<SoundEffectPathCfg>()},
    {"Assets/Config/copy/scenecfg.csv", RecordTypeOf<SceneCfg>()},
    {"Assets/Config/ReleaseSkillTips/ReleaseSkillTipsCfg.csv", RecordTypeOf<ReleaseSkillTipsCfg>()},
    {"Assets/Config/CharactorClips/CharactorClipsCfg.csv", RecordTypeOf<CharactorClipsCfg>()},
    {"Assets/Config/battle/BattleCfg.csv", RecordTypeOf<BattleCfg>()},
    {"Assets/Config/battle/battle.csv", RecordTypeOf<CONFIG_battle::Battle>()},
    {"Assets/Config/battle/monster.csv", RecordTypeOf<CONFIG_battle::Monster>()},
    {"Assets/Config/battle/summon.csv", RecordTypeOf<CONFIG_battle::Summon>()},
    {"Assets/Config/battle/BufferCfg.csv", RecordTypeOf<CONFIG_battle::BufferCfg>()},
    {"Assets/Config/battle/BufferEffect.csv", RecordTypeOf<CONFIG_battle::BufferEffect>()},
    {"Assets/Config/heroskillfeecfg.csv", RecordTypeOf<HeroSkillFeeCfg>()},
};

/// Columns with amounts, which may be as large as ids, with days of the week, "1234567", and times of day, "120000".
const std::set<std::string> AmountColumns = {"rechargeCount", "life",
                                             "time",          "timeStr",
                                             "upNeedCoin",    "fightingmin",
                                             "fightingmax",   "fightingRequired",
                                             "totalProduct",  "recommendedPower",
                                             "minPower",      "maxPower"};

// The source of TableText is shared by the whole process, so the destructor takes it back.
// Otherwise tests of other fixtures in the same run would go on reading from the content folder.
class Content : public testing::Test
{
protected:
    Content() { TableText::SetSource(ReadContent); }
    ~Content() override { TableText::SetSource({}); }
};

/// The numbers in a text that have the length of ids.
std::vector<int32_t> IdsIn(const std::string& text)
{
    // The second group takes 6 to 8 digits without a leading zero. Neither side may touch a digit
    // or a dot, so "7:100200;0.123456" gives just 100200. The character after the number is looked
    // at but not consumed: in "100200,100201" the comma is still there to come before the second
    // id. Were it consumed, every other id of a list would be lost.
    static const std::regex id("(^|[^0-9.])([1-9][0-9]{5,7})(?![0-9.])");
    std::vector<int32_t> ids;
    for (std::sregex_iterator found(text.begin(), text.end(), id), end; found != end; ++found)
    {
        // Eight digits at most, so the number fits into int32_t.
        ids.push_back(ParseInt((*found)[2].str()));
    }
    return ids;
}

/// The ids of the list in the README.
std::set<int32_t> ListedIds()
{
    const std::string list = ReadContent("README.md").value_or(std::string());
    // Finds the numbers that stand alone, and with them both ends of a range.
    const std::vector<int32_t> single = IdsIn(list);
    std::set<int32_t> ids(single.begin(), single.end());
    static const std::regex range("([0-9]{6,8}) to ([0-9]{6,8})");
    for (std::sregex_iterator found(list.begin(), list.end(), range), end; found != end; ++found)
    {
        // Stops before the upper end, which the search for single numbers has added: "100001 to
        // 100004" brings 100001, 100002 and 100003 here.
        for (int32_t id = ParseInt((*found)[1].str()); id < ParseInt((*found)[2].str()); ++id)
        {
            ids.insert(id);
        }
    }
    return ids;
}

} // namespace

/// Every packaged table has the columns that its row class describes, and no row is refused.
TEST_F(Content, GeneratedTablesFitTheirDescription)
{
    for (TableLoader* table : AllTables())
    {
        SCOPED_TRACE(table->Path());
        const std::vector<Cells> records = ReadRecords(table->Path());
        // Ends the test before front() is called on an empty vector.
        ASSERT_FALSE(records.empty()) << "no such file in content/";
        // Compares names and order, so a column that is added, renamed or moved in the file shows
        // up here.
        EXPECT_EQ(records.front(), table->Headers());
        // Must exist before the table is created, because whatever the loader logs meanwhile is
        // the sign of a row or cell that it did not accept.
        LogLines log;
        EXPECT_GT(table->Create()->Size(), 0u);
        EXPECT_EQ(log.All(), "");
    }
}

TEST_F(Content, HelperTablesFitTheirRows)
{
    for (const HelperTable& table : HelperTables)
    {
        SCOPED_TRACE(table.path);
        const std::vector<Cells> records = ReadRecords(table.path);
        ASSERT_FALSE(records.empty()) << "no such file in content/";
        // Starts at the third column, as IdsAgree does, so the first two need neither a field nor
        // an entry among the unread ones.
        for (size_t i = 2; i < records.front().size(); ++i)
        {
            const std::string& name = records.front()[i];
            // The check runs from the file to the class: a column that no field takes fails,
            // unless the entry lists it as unread.
            EXPECT_TRUE(table.row.Find(name) || table.unread.contains(name)) << "no field for the column " << name;
        }
        LogLines log;
        // Loads by the description alone, without the row class as a template argument, so one
        // loop serves tables of many classes. A table without rows fails, even if its header is
        // right.
        EXPECT_GT(CfgCsvHelper::Load(table.row, table.path, {}, CfgCsvHelper::KeyKind::Text, {})->Size(), 0u);
        EXPECT_EQ(log.All(), "");
    }
}

TEST_F(Content, EveryTableHasAReader)
{
    // Begins with the files on disk and strikes out what has a reader, so the message of a failure
    // lists the paths that are left. Striking out a path that has no file does nothing here. The
    // two tests above notice that case, as they find no records.
    std::set<std::string> paths = AllCsvFiles();
    paths.erase(ConfigMgr::Instance().m_ClientToLuaFunctionCfg); // has no rows while no script replaces anything
    for (TableLoader* table : AllTables())
    {
        paths.erase(table->Path());
    }
    for (const HelperTable& table : HelperTables)
    {
        paths.erase(table.path);
    }
    EXPECT_EQ(paths, std::set<std::string>());
}

/// In the list of texts, and where one has its name beside its use.
TEST_F(Content, EveryNamedTextIsThere)
{
    // Has to match a whole line of the list, such as "    Confirm = 1234,".
    const std::regex listed(R"(\s*(\w+) = (\d+),)");
    // Matches "TextKey{1234}" as well as "TextKey Confirm{1234}". The name is a group of its own
    // in both patterns, so that the number is the second group either way.
    const std::regex besideItsUse(R"(TextKey( \w+)?\{(\d+)\})");
    size_t count = 0;
    for (const auto& file : std::filesystem::recursive_directory_iterator(InSource("src")))
    {
        const bool isList = file.path().filename() == "TextKey.h";
        std::ifstream stream(file.path());
        std::smatch found;
        for (std::string line; std::getline(stream, line);)
        {
            // The condition after the colon belongs together: outside the list, a line is first
            // searched for the plain word, which spares most lines the slow regular expression.
            if (isList ? std::regex_match(line, found, listed)
                       : line.find("TextKey") != std::string::npos && std::regex_search(line, found, besideItsUse))
            {
                // found points into line, so it must be used before the next line is read.
                EXPECT_TRUE(CodeChineseHelper::Instance().ContainsKey(found.str(2))) << line;
                ++count;
            }
        }
    }
    // Fails if the patterns no longer fit the way the code is written. Without it the test would
    // then pass with nothing checked.
    EXPECT_GT(count, 0u);
}

TEST_F(Content, IdsAgree)
{
    // Begins with the ids from the README, which need no row in a table.
    std::set<int32_t> known = ListedIds();
    const std::set<std::string> paths = AllCsvFiles();
    for (const std::string& path : paths)
    {
        for (const Cells& record : ReadRecords(path))
        {
            // The keys of all files are gathered before the first cell is checked, because a table
            // may name ids of a table that comes later in the order of paths.
            known.insert(ParseInt(record.front()));
        }
    }
    for (const std::string& path : paths)
    {
        const std::vector<Cells> records = ReadRecords(path);
        for (const Cells& record : records)
        {
            // The key itself needs no check, as it has just been gathered.
            for (size_t column = 2; column < record.size(); ++column)
            {
                // A cell may hold several ids between other signs, such as "100200:5;100201:1".
                // Here both ids are checked, while 5 and 1 are too short to count.
                for (const int32_t id : IdsIn(record[column]))
                {
                    // A number passes if it is a known id, or if its column is one of amounts. The
                    // column's name comes from the header, so no record may be wider than that.
                    EXPECT_TRUE(known.contains(id) || AmountColumns.contains(records.front()[column]))
                        << path << ", row " << record.front() << ", " << records.front()[column]
                        << ": nothing has the id " << id;
                }
            }
        }
    }
}

/// Whatever the heroes' tables name stands in the tables that it comes from.
TEST_F(Content, TheCastIsComplete)
{
    // Cuts the level off: "5001_3" is looked up as "5001". Without an underscore find returns
    // npos, and substr then keeps the whole text.
    const auto hasSkill = [](const std::string& skillAtLevel)
    { return CONFIG_battle::skillEffect::GetByKey(skillAtLevel.substr(0, skillAtLevel.find('_'))) != nullptr; };
    for (const auto& role : CONFIG_role::RoleCfg::Values())
    {
        SCOPED_TRACE(role->roleId);
        // The key is made of two other columns, so model 1001 with 3 stars must have the key
        // "1001_3".
        EXPECT_EQ(role->roleId, ToText(role->modelId) + "_" + ToText(role->starLevel));
        if (role->roleType == 2)
        {
            EXPECT_EQ(role->canShow, 0) << "a boss is no hero";
            // The checks below are for heroes and players' roles, and a boss is spared them.
            continue;
        }
        // An empty nextRoleId passes, as there is nothing to look up. Any other must be the key of
        // a row.
        EXPECT_TRUE(role->nextRoleId.empty() || CONFIG_role::RoleCfg::GetByKey(role->nextRoleId));
        for (const std::string& skill :
             {role->attackId, role->skillId01, role->skillId02, role->skillId03, role->skillId04, role->skillId05})
        {
            EXPECT_TRUE(hasSkill(skill)) << skill;
        }
        // The cell is a list with ';' between attributes and '_' within one. The first part of
        // each is the attribute's name as players read it, and it must be in the table of names.
        for (const auto& attribute : StringExtension::SplitToTupleArr(role->attrData, ';', '_'))
        {
            EXPECT_TRUE(CONFIG_AttributeLanguage::AttributeLanguageCfg::GetCfgByChineseName(attribute.value().p1))
                << attribute->p1;
        }
        EXPECT_TRUE(CONFIG_Hero::HeroTransformCfg::GetByKey(role->modelId));
        // Roles of type 1 need no story. The others are looked up by model, so all star levels of
        // a hero share one.
        EXPECT_TRUE(role->roleType == 1 || CONFIG_role::HeroStoryCfg::GetByKey(role->modelId));
    }

    using namespace CONFIG_fashion;
    for (const auto& fashion : FashionCommonCfg::Values())
    {
        SCOPED_TRACE(fashion->name);
        const bool isSuit = fashion->fashionType == FashionService::Suit;
        const bool isPet = fashion->fashionType == FashionService::Pet;
        for (int32_t career = 1; career <= 5; ++career)
        {
            const auto wearer = static_cast<eCareerType>(career);
            // Effects are looked up for each career, also where the fashion's model is the same
            // for all of them.
            EXPECT_TRUE(FashionEffectCfg::GetEffectByFashionIDCareer(fashion->id, wearer));
            for (const eSex sex : {eSex::women, eSex::men})
            {
                const int32_t model =
                    isSuit ? fashion->GetModelID(wearer, sex) : fashion->GetModelID(eCareerType::None, eSex::None);
                // A model of 0 means that the row has none for this wearer.
                EXPECT_NE(model, 0);
                // Reads as "if it is a pet, its model has a row". Many checks below are written in
                // this way, with the negated condition first.
                EXPECT_TRUE(!isPet || PetModelCfg::GetByKey(model));
            }
        }
    }

    for (const auto& level : CONFIG_TaoistMagic::TaoistConsumeCfg::Values())
    {
        // One level may name several plans, and each of them needs its row.
        for (const int32_t plan : level->getSeqList())
        {
            EXPECT_TRUE(CONFIG_TaoistMagic::TaoistCriticalPlanCfg::GetByKey(plan)) << plan;
        }
    }
    for (const auto& material : CONFIG_MagicWeapon::CriticalEnhance::Values())
    {
        // The row gives its plans by index, from 0 up to but not including PlanGroupCount().
        for (int32_t i = 0; i < material->PlanGroupCount(); ++i)
        {
            EXPECT_TRUE(CONFIG_MagicWeapon::CriticalSeq::GetByKey((*material)[i])) << (*material)[i];
        }
    }
}

/// As far as the highest VIP level lets players buy.
TEST_F(Content, EveryPurchaseHasItsPrice)
{
    constexpr int32_t HighestVip = 15;
    const Privilege::AllPrivilege most = localserver::PrivilegesAt(HighestVip);
    // Finds an entry of the category by its name and turns its value into a number. The name must
    // be there, because the result of the search is dereferenced at once.
    const auto countOf = [](const Privilege::PrivilegeProperty& category, std::string_view name)
    { return ParseInt(std::ranges::find(category.kv(), name, &Privilege::PrivilegeValue::name)->value()); };
    // The first pair states its type, and the two in braces take it over.
    for (const auto& [path, count] :
         {std::pair("Assets/Config/copy/cfgbuylevel.csv", countOf(most.copy(), "eliteResetCnt")),
          {"Assets/Config/PeakArena/peakArenaBuyCost.csv", countOf(most.peakarena(), "peakMaxCount")},
          {"Assets/Config/cfgBuyCoin/cfgbuycoin.csv", countOf(most.login(), "useCoinTransCount")}})
    {
        // Takes the third cell of the last row, so the rows must stand in rising order of
        // purchases.
        const std::string last = ReadRecords(path).back()[2]; // "80", or "3~99"
        // For "3~99" the part after '~' counts, so 99. For "80" find returns npos, and npos + 1
        // wraps round to 0, which keeps the whole text. The last price must reach at least as far
        // as the number of purchases allowed.
        EXPECT_GE(ParseInt(last.substr(last.find('~') + 1)), count) << path;
    }
}

/// Every level that a table leads to has its scenes, and what the game modes name stands in their tables.
TEST_F(Content, TheLevelsAreComplete)
{
    // Maps each level to somebody who leads to it, for the message alone. If several lead to one
    // level, the last to be entered is named, and the level is still checked once.
    std::map<std::string, std::string> users; // of levels
    // The condition accepts each row, so this walks the whole table and gives the key along with
    // the row.
    for (const auto& [key, trial] : CONFIG_pve::copyInfo::Get([](const auto&, const auto&) { return true; }))
    {
        for (const std::string_view difficulty : SplitCell(trial->degreeID, ','))
        {
            const auto row = CONFIG_pve::copyLevel::GetByKey(std::string(difficulty));
            // The test ends here if the row is missing, since its levelID is read next.
            ASSERT_TRUE(row) << difficulty;
            users[row->levelID] = "trial " + key;
        }
        // Besides its levels, a trial needs an entry for its type, which several trials may share.
        EXPECT_TRUE(CONFIG_pve::copyEntry::GetByKey(ToText(trial->type))) << key;
    }
    for (const auto& floor : CONFIG_tower::TowerMap::Values())
    {
        users[ToText(floor->copyId)] = "floor " + floor->key;
    }
    for (const auto& arena : CONFIG_arena::arenaInfo::Values())
    {
        users[arena->copyId] = arena->name;
    }
    for (const auto& boss : CONFIG_battleTower::BattleTowerBossCfg::Values())
    {
        users[ToText(boss->bossId)] = boss->bossName;
    }
    for (const auto& task : CONFIG_task::taskCfg::Values())
    {
        // The first number of skip tells where a task leads, and 1 stands for a level. Tasks that
        // lead elsewhere are passed over.
        if (StringExtension::SplitToIntTuple(task->skip, '_').p1 == 1)
        {
            // Drops the "1_" in front: "1_100200" gives level "100200". This relies on the first
            // number having one digit, which the comparison above ensures for cells written
            // without extra signs.
            users[task->skip.substr(2)] = task->title;
        }
    }
    for (const auto& helper : CONFIG_plot::AssistHeroInfo::Values())
    {
        users[ToText(helper->levelId)] = "helper " + ToText(helper->heroModelId);
        // A helper is looked up as the hero with one star, so model 1001 needs the row "1001_1".
        EXPECT_TRUE(CONFIG_role::RoleCfg::GetByKey(ToText(helper->heroModelId) + "_1")) << helper->heroModelId;
    }
    for (const auto& plot : CONFIG_plot::AssistInFightingPlot::Values())
    {
        users[ToText(plot->levelId)] = plot->triggerPlotId;
    }
    // In this table and the next the keys themselves are the levels, so the rows needn't be looked
    // at.
    for (const std::string& level : CONFIG_plot::TimeTriggerPlot::Keys())
    {
        users[level] = "plots at a time";
    }
    for (const std::string& level : CONFIG_plot::RoleTriggerPlot::Keys())
    {
        users[level] = "plots of skills";
    }
    for (const auto& [level, user] : users)
    {
        // Scenes are keyed by level and number, and the first is enough here: level 100200 needs
        // "100200_1".
        EXPECT_TRUE(CONFIG_battle::stage::GetByKey(level + "_1")) << "no scene for level " << level << " of " << user;
    }
    for (const auto& stage : CONFIG_battle::stage::Values())
    {
        // Applies to scenes with a boss alone. Other scenes may place the camera as they like.
        EXPECT_TRUE(stage->BossBattle != 1 || stage->camPosX == 0)
            << "the camera would leave out the rearmost heroes before the boss of " << stage->Id;
    }

    for (const auto& floor : CONFIG_battleTower::BattleTowerFloorCfg::Values())
    {
        EXPECT_TRUE(CONFIG_battleTower::BattleTowerGroupCfg::GetByKey(floor->groupId)) << floor->floor;
    }
    const auto goals = CfgCsvHelper::load<CopyChapterRewardCfg>("Assets/Config/copy/CopyChapterRewardCfg.csv");
    for (const auto& chapter : CfgCsvHelper::load<WorldMapCfg>("Assets/Config/copy/map.csv"))
    {
        const auto goal = goals.Find(std::to_string(chapter->chapterRewardCfgId));
        // A chapter whose goal has no row gets an empty list, and then passes only if it has no
        // chest.
        const std::vector<int32_t> chapters = goal ? goal->MapIds() : std::vector<int32_t>();
        // Compares a count with a truth value, which becomes 0 or 1. A chapter with a chest must
        // therefore stand in its goal's list exactly once, and one without a chest not at all.
        // Listed twice it gives 2 and fails.
        EXPECT_EQ(std::ranges::count(chapters, chapter->id), chapter->godBoxID != 0)
            << "the chest of " << chapter->description << " must count for the goal that it is shown with";
    }
    // Compares the numbers of rows and of names in the enumeration, so an addition to one side
    // alone is noticed.
    EXPECT_EQ(CONFIG_Group::DonateTips::Keys().size(), EnumNamesOf<CONFIG_Group::DonateTipsKey>().Names().size());
}

/// Each wave's monsters exist, and can do what their rows say.
TEST_F(Content, TheMonstersAreComplete)
{
    const auto monsters = CfgCsvHelper::load<CONFIG_battle::Monster>("Assets/Config/battle/monster.csv");
    const auto skills = CfgCsvHelper::load<SkillCfg>("Assets/Config/skillCfg/SkillCfg.csv");
    const auto waves = CfgCsvHelper::load<CONFIG_battle::Battle>("Assets/Config/battle/battle.csv");
    // Without waves the loop over them would check nothing and still pass.
    ASSERT_GT(waves.size(), 0u);
    std::map<int32_t, std::set<std::string>> shown; // to the player before he fights, by level
    for (const auto& level : CfgCsvHelper::load<EnemyCfg>("Assets/Config/copy/Enemys.csv"))
    {
        // Unused places put an empty text into the set, which does no harm, since empty ids are
        // not looked up in it.
        shown[level->copyID] = {level->enemy1, level->enemy2, level->enemy3, level->enemy4, level->enemy5};
    }
    for (const auto& wave : waves)
    {
        // The first place must be filled. The comparison with the battle tower below builds on
        // that, as it begins its text with this monster.
        EXPECT_FALSE(wave->Enemy_1.empty()) << wave->Id;
        const bool isOnTheWay = ParseInt(wave->CopyId) < 160'000; // in later levels each round begins at the start
        // In levels below 160,000 the second wave must stand beyond 48 and the third beyond 72, so
        // that the heroes, who move on from wave to wave, come to it from the front.
        EXPECT_TRUE(!isOnTheWay || wave->Enemy_1_x > 24 * wave->Index) << wave->Id << " stands among the heroes";
        std::set<std::string> present;
        for (const std::string& id :
             {wave->Enemy_1, wave->Enemy_2, wave->Enemy_3, wave->Enemy_4, wave->Enemy_5, wave->Enemy_6})
        {
            EXPECT_TRUE(id.empty() || monsters.Find(id)) << wave->Id << ": " << id;
            // insert reports whether the id is new in this wave. An empty id is let through before
            // that, so several places may stay empty.
            EXPECT_TRUE(id.empty() || present.insert(id).second)
                << wave->Id << ": of two " << id << " one loses what it carries";
            // A level without a row of shown enemies gets an empty set here, so each monster in
            // its waves is reported.
            EXPECT_TRUE(id.empty() || shown[ParseInt(wave->CopyId)].contains(id)) << wave->Id << " hides " << id;
        }
    }
    for (const auto& floor : CONFIG_battleTower::BattleTowerFloorCfg::Values())
    {
        // Each group is a level, and its floors are waves in turns of three: floors 1, 2 and 3
        // take waves 1, 2 and 3, and floor 4 begins again with 1. Floor 5 in group 2 gives (5 - 1)
        // % 3 + 1 = 2, so the key is "180002_2".
        const std::string id = fmt::format("{}_{}", 180'000 + ParseInt(floor->groupId), (floor->floor - 1) % 3 + 1);
        const auto wave = waves.Find(id);
        ASSERT_TRUE(wave) << id;
        std::string monstersThere = wave->Enemy_1;
        for (const std::string& monster : {wave->Enemy_2, wave->Enemy_3, wave->Enemy_4})
        {
            // An empty place adds no separator: monsters 11 and 13 with a gap between them give
            // "11;13".
            monstersThere += monster.empty() ? "" : ";" + monster;
        }
        // The texts are compared whole, so the floor must announce its monsters in the order of
        // their places in the wave.
        EXPECT_EQ(floor->enemyies, monstersThere) << "the battle tower announces others on floor " << floor->floor;
    }
    for (const auto& monster : monsters)
    {
        EXPECT_GT(monster->life, 0) << monster->Id;
        EXPECT_FALSE(monster->Normal.empty()) << monster->Id;
        // An Enter of 0 means that the monster has no skill for its entrance. This id leads
        // straight to the effects, unlike the skills below.
        EXPECT_TRUE(monster->Enter == 0 || CONFIG_battle::skillEffect::GetByKey(ToText(monster->Enter))) << monster->Id;
        for (const std::string& id : {monster->Normal, monster->Skill01, monster->Skill02, monster->Skill03,
                                      monster->Skill04, monster->Skill05})
        {
            const auto skill = skills.Find(id);
            // Follows two links, from the monster to the skill's row and from there to its effect.
            // An empty place passes, though the check above demands a normal attack.
            EXPECT_TRUE(id.empty() || (skill && CONFIG_battle::skillEffect::GetByKey(skill->skillEffectId)))
                << monster->Id << ": " << id;
        }
    }
}

/// A unit that chooses a skill which it can't perform or reach anybody with stands idle for good.
TEST_F(Content, EverySkillCanBeUsed)
{
    // If the file can't be read the text is empty, and then each clip that a skill names is
    // reported.
    const std::string controller = ReadContent("Assets/Animation/Role.controller").value_or(std::string());
    float strikesFrom = 0;
    for (const auto& row : CONFIG_battle::skillEffect::Values())
    {
        for (const std::string& clip : {row->ModelActionName, row->LoopModelAction, row->LoopReleaseModelAction})
        {
            // The quotes around the name keep a longer name from passing for it: "Attack" is not
            // found in name="Attack2".
            EXPECT_TRUE(clip.empty() || controller.find("name=\"" + clip + "\"") != std::string::npos)
                << row->Id << ": " << clip;
        }
        if (static_cast<SkillType>(row->Type) == SkillType::NormalAttack)
        {
            // Takes the longest reach of all normal attacks. The loop must be finished before the
            // next one compares with it, as the rows come in no order of type.
            strikesFrom = std::max(strikesFrom, row->FindTargetDistance);
        }
    }
    for (const auto& row : CONFIG_battle::skillEffect::Values())
    {
        const auto type = static_cast<SkillType>(row->Type);
        const bool isCharged = type == SkillType::UniqueSkill || type == SkillType::MagicSkill;
        // Normal attacks that reach 2 and 8 far make the limit 8, so a charged skill that reaches
        // 6 fails. A unit may stand as far away as its normal attack allows and must be able to
        // use its charged skill from there.
        EXPECT_TRUE(!isCharged || row->FindTargetDistance >= strikesFrom) << row->Id;
    }
}

/// Harm or healing, its share of the attack, to whom, and how often.
TEST_F(Content, SkillsDoWhatIsSaidOfThem)
{
    // std::regex works on single bytes, while each Chinese character takes several. That is why
    // these patterns hold whole words and put no such character into brackets or in front of a
    // repeat sign.
    const std::regex harm("伤害");
    const std::regex healing("恢复|治疗");
    const std::regex share("([0-9]+)%");
    // Takes the number of strikes from a phrase such as "3次，每次", and not from another number with
    // the same counting word.
    const std::regex times("([0-9]+)次，每次");
    // Gives the first number that fits the pattern, or 0 if the text has none. The checks below
    // take 0 as "not mentioned".
    const auto number = [](const std::string& text, const std::regex& pattern)
    {
        std::smatch found;
        return std::regex_search(text, found, pattern) ? ParseInt(found[1].str()) : 0;
    };
    const auto says = [](const std::string& text, std::string_view words)
    { return text.find(words) != std::string::npos; };
    for (const auto& skill : CfgCsvHelper::load<SkillCfg>("Assets/Config/skillCfg/SkillCfg.csv"))
    {
        const auto effect = CONFIG_battle::skillEffect::GetByKey(skill->skillEffectId);
        const std::string& text = skill->desc;
        if (!effect || static_cast<SkillType>(effect->Type) == SkillType::PassiveSkill)
        {
            continue; // it reaches nobody by itself: what it does is up to its listeners
        }
        SCOPED_TRACE(skill->skillId + ": " + text);
        // A skill heals if its effect has both these values. Anything else counts as harm or as
        // neither.
        const bool heals = effect->TargetType == 0 && effect->HitType == 1;
        // Looks for the word that must not appear: a healing skill may not speak of harm, and any
        // other may not speak of healing. Both descriptions are joined, so that neither can
        // contradict the effect.
        EXPECT_FALSE(std::regex_search(text + skill->attrDesc, heals ? harm : healing));
        EXPECT_EQ(skill->skillDamage, 0) << "points that are worth ever less";
        // The first percentage in the text counts as the share of the attack, so a description
        // must name it before other percentages.
        const int32_t percent = number(text, share);
        if (percent == 0)
        {
            continue; // a normal attack, or nothing that strikes
        }
        // A rate of 1.5 must read as "150%". The tolerance covers the rounding of the float.
        EXPECT_NEAR(skill->skillRate * 100, percent, 0.01f);
        // The cell lists the strikes with commas between them, so "3次，每次" needs three parts. A
        // text without the phrase and an empty cell both count as a single strike.
        EXPECT_EQ(std::max(number(text, times), 1),
                  std::max<size_t>(StringUtils::Split(effect->EffectFlyCombo, ',').size(), 1));
        const bool reachesAll = static_cast<EffectTargetType>(effect->EffectTargetType) == EffectTargetType::ALL;
        // Checks both directions: a skill that reaches all must say so, and one that says so must
        // reach all. Either phrase will do, for enemies or for the team.
        EXPECT_EQ(says(text, "所有敌人") || says(text, "全体队友"), reachesAll);
        // The words about a target and the enemies around it must likewise go together with the
        // Range type, and be absent from any other skill.
        EXPECT_EQ(says(text, "目标及其周围的敌人"),
                  static_cast<BulletType>(effect->BulletTargetType) == BulletType::Range);
    }
}
