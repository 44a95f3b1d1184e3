/*
 * Holds the paths of the table files as constant members of one shared object, beside a loading
 * interface that has no loading to do. A caller takes a path through Instance(), as
 * CodeChineseHelper::ReLoad does with m_CodeChinese, and hands it to the code that reads the file.
 * InitConfig, MonitorAsynLoadProgress and StopAsynLoad run their callback before they return, so
 * what follows the call runs after the callback. The one changing state is m_isInitConfig, which
 * affects nothing but the numbers that InitConfig reports.
 */
#pragma once

#include "util/Json.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

namespace engine
{
// A forward declaration is enough for declaring ReLoad, even though it returns a Routine by value.
// Code that calls ReLoad needs the full type from engine/scene/Routine.h.
class Routine;
}

/// The paths of the helper tables' files. Every table loads itself at its first use, so the calls that once loaded them
/// all only tell at once that it is done.
class ConfigMgr
{
public:
    using Progress = std::function<void(int32_t loaded, int32_t total)>;

    // Keep the result as a reference. The class can be copied, and a copy would duplicate all the
    // path strings and carry its own m_isInitConfig, which a Reset of the shared object doesn't
    // touch.
    static ConfigMgr& Instance();

    /// A JSON text of the table bundle; nothing, with a line in the log, when it is missing or no JSON.
    static std::optional<Json::Value> LoadConfig(const std::string& strPath);

    // Init, InitBattle and Clear have no effect, so it doesn't matter when they are called. Clear
    // in particular leaves m_isInitConfig as it is; only Reset puts it back.
    void Init() {}
    void InitBattle() {}
    void Clear() {}
    static void ReLoadAll(const std::function<void()>& action);
    /// The same for who waits for it, until the next frame.
    static engine::Routine ReLoad(std::function<void()> notifyFinish);
    /// Reports 0 of 0, and 1 of 1 when asked again before a reset.
    void InitConfig(const Progress& updateProgressAct);
    // Reports once, within the call. A receiver that turns the pair into a fraction has to allow
    // for a total of 0. The function must not be empty: calling an empty std::function throws
    // std::bad_function_call.
    void MonitorAsynLoadProgress(const Progress& updateProgressAct) { updateProgressAct(0, 0); }
    // GetCfgLoaded and GetMax give the same 0 of 0 that MonitorAsynLoadProgress reports, so code
    // that polls and code that listens agree. Change the three together.
    int32_t GetCfgLoaded() const { return 0; }
    int32_t GetMax() const { return 0; }
    // False from the start, so a loop that waits for loading to end stops at its first check.
    bool PeekAsynLoading() const { return false; }
    // With no load to stop, the callback runs at once. It must hold a function, since there is no
    // test for an empty one as in ReLoadAll.
    void StopAsynLoad(const std::function<void()>& onFinished) { onFinished(); }
    /// At logout.
    void Reset() { m_isInitConfig = false; }

    // The one .json path of this list, which makes it a path for LoadConfig; the others end in
    // .csv and are for the table readers. The members are const, so a reference to one stays good
    // and unchanged as long as the shared object lives.
    const std::string m_charatorClips = "Assets/Config/charatorClips.json";
    // CfgCsvHelper looks for pushed text by what follows the last slash, here "window.csv". Two
    // tables in different folders should therefore not have the same file name, or text pushed for
    // one would be taken for the other as well.
    const std::string m_WindowCfg = "Assets/Config/window/window.csv";
    const std::string m_SkillFeeCfg = "Assets/Config/skillCfg/SkillFeeCfg.csv";
    const std::string m_Rolecfg = "Assets/Config/role/RoleCfg.csv";
    const std::string m_BattleCfg = "Assets/Config/battle/BattleCfg.csv";
    // Lies directly in Assets/Config without a folder of its own, unlike m_SkillFeeCfg, and is
    // written in lower case. CfgCsvHelper passes a path on as it stands and doesn't adjust letter
    // case.
    const std::string m_HeroSkillFeeCfg = "Assets/Config/heroskillfeecfg.csv";
    const std::string m_CamRoleTransCfg = "Assets/Config/CamRoleTrans/CamRoleTrans.csv";
    const std::string m_HeroGroupCfg = "Assets/Config/hero/heroGroupCfg.csv";
    // The copy folder comes back far down the list, for instance at m_CopyCfg, m_GiftCfg,
    // m_SceneCfg and m_3DBossPos. Each path is written out in full, so moving the folder means
    // changing every one of them.
    const std::string m_CopyBuyLevelCfg = "Assets/Config/copy/cfgbuylevel.csv";
    const std::string m_AttributeCfg = "Assets/Config/copy/Attribute.csv";
    // More files of the item folder stand further down, at m_ItemGain, m_ItemSort and
    // m_EquipComposeCfg.
    const std::string m_ConsumeCfg = "Assets/Config/item/Consume.csv";
    const std::string m_HeroEquipCfg = "Assets/Config/item/HeroEquip.csv";
    const std::string m_PieceCfg = "Assets/Config/item/Piece.csv";
    const std::string m_MagicCfg = "Assets/Config/item/Magic.csv";
    const std::string m_GemCfg = "Assets/Config/item/Gem.csv";
    const std::string m_SoulStoneCfg = "Assets/Config/item/SoulStone.csv";
    const std::string m_SpecialItemCfg = "Assets/Config/item/SpecialItem.csv";
    const std::string m_LevelCfg = "Assets/Config/LevelCfg/LevelCfg.csv";
    const std::string m_RoleQualityCfg = "Assets/Config/role/RoleQualityCfg.csv";
    const std::string m_RoleQualityColorCfg = "Assets/Config/role/RoleQualityColorCfg.csv";
    const std::string m_HeroBuySkillInfocfg = "Assets/Config/cfgbuySkill/cfgbuySkill.csv";
    // This one is MagicExp.csv in MagicNew, while the next two are in MagicWeapon. The folder
    // can't be told from the member's name, so look at the string before moving files.
    const std::string m_MagicWeaponCfg = "Assets/Config/MagicNew/MagicExp.csv";
    const std::string m_MagicSmeltCfg = "Assets/Config/MagicWeapon/MagicSmelt.csv";
    const std::string m_MagicPropertyCfg = "Assets/Config/MagicWeapon/MagicProperty.csv";
    const std::string m_CopyCfg = "Assets/Config/copy/copy.csv";
    const std::string m_ItemShowCfg = "Assets/Config/copy/ItemsShow.csv";
    const std::string m_ItemProbability = "Assets/Config/copy/ItemProbability.csv";
    const std::string m_EnemyCfg = "Assets/Config/copy/Enemys.csv";
    // Folder and file differ in letter case, cfgBuyCoin and cfgbuycoin.csv. Where the file system
    // tells case apart, both have to be kept exactly so.
    const std::string m_BuyCoinCfg = "Assets/Config/cfgBuyCoin/cfgbuycoin.csv";
    const std::string m_StoryBattleCfg = "Assets/Config/story/StoryBattle.csv";
    const std::string m_PrivilegeCfg = "Assets/Config/vip/PrivilegeCfg.csv";
    const std::string m_RechargeCfg = "Assets/Config/vip/RechargeCfg.csv";
    const std::string m_ItemGain = "Assets/Config/item/ItemGain.csv";
    const std::string m_ItemSort = "Assets/Config/item/ItemSort.csv";
    const std::string m_map = "Assets/Config/copy/map.csv";
    const std::string m_RoleUpgradeCfg = "Assets/Config/roleUpgrade/roleUpgrade.csv";
    const std::string m_RoleEquipAttachCfg = "Assets/Config/role/EquipAttachCfg.csv";
    const std::string m_PublicDataCfg = "Assets/Config/PublicData/publicdata.csv";
    const std::string m_HeroRatingCfg = "Assets/Config/HeroRating/HeroRatingCfg.csv";
    const std::string m_RankingCfg = "Assets/Config/ranking/ranking.csv";
    const std::string m_ChangeRoleInfoCfg = "Assets/Config/PlayerCfg/ChangeRoleInfoCfg.csv";
    const std::string m_VersionConfig = "Assets/Config/Version/VersionConfig.csv";
    const std::string m_heroTransformCfg = "Assets/Config/hero/heroTransformCfg.csv";
    const std::string m_HeroCampCfg = "Assets/Config/hero/heroCamp.csv";
    const std::string m_EquipComposeCfg = "Assets/Config/item/ComposeCfg.csv";
    const std::string m_DailyActivityCfg = "Assets/Config/dailyActivity/dailyActivity.csv";
    const std::string m_ArenaRuleCfg = "Assets/Config/arena/arenaRule.csv";
    const std::string m_ArenaPrizeCfg = "Assets/Config/arena/arenaPrize.csv";
    const std::string m_PeakArenaScoreCfg = "Assets/Config/arena/peakArenaScore.csv";
    const std::string m_PeakArenaPrizeCfg = "Assets/Config/arena/peakArenaPrize.csv";
    // The file is arenaRank.csv, which the member's name doesn't suggest. For a table read through
    // CfgCsvHelper, pushed text has to come under that file name, not under the member's.
    const std::string m_ArenaHistoryRewardCfg = "Assets/Config/arena/arenaRank.csv";
    const std::string m_ModelSetting = "Assets/Config/modelSetting/ModelSettingCfg.csv";
    const std::string m_StoreCfg = "Assets/Config/store/StoreCfg.csv";
    const std::string m_CommodityCfg = "Assets/Config/store/CommodityCfg.csv";
    const std::string m_GiftCfg = "Assets/Config/copy/gift.csv";
    const std::string m_UnendingWarCfg = "Assets/Config/UnendingWar/UnendingWarCfg.csv";
    const std::string m_UnendingWarInfoCfg = "Assets/Config/UnendingWar/UnendingWarInfoCfg.csv";
    const std::string m_TowerAwardCfg = "Assets/Config/tower/TowerAward.csv";
    const std::string m_StatuePositionCfg = "Assets/Config/worship/statuePosition.csv";
    const std::string m_WorshipRewardCfg = "Assets/Config/worship/worshipReward.csv";
    const std::string m_TowerRoleRevert = "Assets/Config/tower/TowerRoleRevert.csv";
    const std::string m_TowerMapCfg = "Assets/Config/tower/TowerMap.csv";
    const std::string m_GambleCfg = "Assets/Config/Gamble/gamble.csv";
    const std::string m_CareerCfg = "Assets/Config/PlayerCfg/CareerCfg.csv";
    const std::string m_SecretCfg = "Assets/Config/secretArea/secretCfg.csv";
    const std::string m_SecretFindExpend = "Assets/Config/secretArea/findSecretExpend.csv";
    const std::string m_SecretBuyCoin = "Assets/Config/secretArea/buySecretCoin.csv";
    const std::string m_LoadingHeroCfg = "Assets/Config/Loading/LoadingHeroCfg.csv";
    const std::string m_InlayCfg = "Assets/Config/Inlay/InlayCfg.csv";
    const std::string m_ErrorCfg = "Assets/Config/error/ErrorCfg.csv";
    const std::string m_FetterCfg = "Assets/Config/fetter/FetterCfg.csv";
    const std::string m_FetterRoleCfg = "Assets/Config/fetter/FetterRoleCfg.csv";
    const std::string m_FrshActCfg = "Assets/Config/fresherActivity/FresherActivityCfg.csv";
    const std::string m_FrshActFinalRewardCfg = "Assets/Config/fresherActivity/FresherActivityFinalRewardCfg.csv";
    // Some files of the Group folder repeat the word Group and others don't: m_GroupSkillCfg is
    // GroupSkillCfg.csv, but m_GroupAuthorityCfg is AuthorityCfg.csv. Search for the path rather
    // than the member when tracing a file.
    const std::string m_GroupSkillCfg = "Assets/Config/Group/GroupSkillCfg.csv";
    const std::string m_GroupSkillLevelCfg = "Assets/Config/Group/GroupSkillLevelCfg.csv";
    const std::string m_GroupAuthorityCfg = "Assets/Config/Group/AuthorityCfg.csv";
    const std::string m_GroupDonateCfg = "Assets/Config/Group/DonateCfg.csv";
    const std::string m_GroupIconCfg = "Assets/Config/Group/GroupIconCfg.csv";
    const std::string m_GroupDonateTypeCfg = "Assets/Config/Group/DonateType.csv";
    const std::string m_GroupFunctionCfg = "Assets/Config/Group/FunctionCfg.csv";
    const std::string m_GroupBaseCfg = "Assets/Config/Group/GroupBaseConfigCfg.csv";
    const std::string m_GroupLevelCfg = "Assets/Config/Group/GroupLevelCfg.csv";
    const std::string m_GroupLogCfg = "Assets/Config/Group/GroupLog.csv";
    // Many tables of this folder come in twos, a file and a second one with Sub in its name.
    // Nothing derives one path from the other, so renaming such a pair takes two edits.
    const std::string m_ActivityCountTypeCfg = "Assets/Config/Activity/ActivityCountTypeCfg.csv";
    const std::string m_ActivityCountTypeSubCfg = "Assets/Config/Activity/ActivityCountTypeSubCfg.csv";
    const std::string m_ActivityExchangeTypeCfg = "Assets/Config/Activity/ActivityExchangeTypeCfg.csv";
    const std::string m_ActivityExchangeTypeSubCfg = "Assets/Config/Activity/ActivityExchangeTypeSubCfg.csv";
    const std::string m_ActivityRedEnvelopeTypeCfg = "Assets/Config/Activity/ActivityRedEnvelopeTypeCfg.csv";
    const std::string m_ActivityRedEnvelopeTypeSubCfg = "Assets/Config/Activity/ActivityRedEnvelopeTypeSubCfg.csv";
    const std::string m_ComGiftCfg = "Assets/Config/Gift/ComGiftCfg.csv";
    const std::string m_ChargeCfg = "Assets/Config/Charge/ChargeCfg.csv";
    const std::string m_FirstChargeCfg = "Assets/Config/Charge/FirstChargeCfg.csv";
    // ActivityTimeCardTypeCfg.csv here and ActivityTimeCountTypeCfg.csv a few members down differ
    // in one word. All paths are plain strings, so the compiler accepts either one in the other's
    // place.
    const std::string m_ActivityTimeCardCfg = "Assets/Config/Activity/ActivityTimeCardTypeCfg.csv";
    const std::string m_ActivityTimeCardSubItemCfg = "Assets/Config/Activity/ActivityTimeCardTypeSubCfg.csv";
    const std::string m_ActivityRateTypeCfg = "Assets/Config/Activity/ActivityRateTypeCfg.csv";
    // The file name has Count where the member has none. m_ActivityDailyChargeTypeCfg goes the
    // other way: its file leaves out the Type.
    const std::string m_ActivityDailyTypeCfg = "Assets/Config/Activity/ActivityDailyCountTypeCfg.csv";
    const std::string m_ActivityDailyTypeSubCfg = "Assets/Config/Activity/ActivityDailyCountTypeSubCfg.csv";
    const std::string m_ActivityTimeCountTypeCfg = "Assets/Config/Activity/ActivityTimeCountTypeCfg.csv";
    const std::string m_ActivityTimeCountTypeSubCfg = "Assets/Config/Activity/ActivityTimeCountTypeSubCfg.csv";
    const std::string m_ActivityVitalityTypeCfg = "Assets/Config/Activity/ActivityVitalityTypeCfg.csv";
    const std::string m_ActivityVitalityTypeSubCfg = "Assets/Config/Activity/ActivityVitalityTypeSubCfg.csv";
    // Lies in Charge beside m_ChargeCfg, not in the vip folder, where m_PrivilegeCfg and
    // m_RechargeCfg have their files.
    const std::string m_VipGiftCfg = "Assets/Config/Charge/VipGiftCfg.csv";
    const std::string m_ActivityRankTypeCfg = "Assets/Config/Activity/ActivityRankTypeCfg.csv";
    const std::string m_ActivityRankTypeSubCfg = "Assets/Config/Activity/ActivityRankTypeSubCfg.csv";
    // The file name is written with Fortun, the member with Fortune. Only the string decides what
    // is read, and it has to match the file letter for letter: when no text is found for a path,
    // CfgCsvHelper::Load returns null rather than throwing.
    const std::string m_ActivityFortuneCatCfg = "Assets/Config/Activity/ActivityFortunCatTypeCfg.csv";
    const std::string m_ActivityFortuneCatSubCfg = "Assets/Config/Activity/ActivityFortunCatTypeSubCfg.csv";
    const std::string m_ActivityDailyDiscountTypeCfg = "Assets/Config/Activity/ActivityDailyDiscountTypeCfg.csv";
    const std::string m_ActivityDailyDiscountItemCfg = "Assets/Config/Activity/ActivityDailyDiscountItemCfg.csv";
    const std::string m_ActivityDailyChargeTypeCfg = "Assets/Config/Activity/ActivityDailyChargeCfg.csv";
    const std::string m_ActivityDailyChargeTypeSubCfg = "Assets/Config/Activity/ActivityDailyChargeSubCfg.csv";
    const std::string m_ActivityLimitHeroCfg = "Assets/Config/Activity/ActivityLimitHeroCfg.csv";
    const std::string m_ActivityLimitHeroBoxCfg = "Assets/Config/Activity/ActivityLimitHeroBoxCfg.csv";
    const std::string m_ActivityLimitHeroRankCfg = "Assets/Config/Activity/ActivityLimitHeroRankCfg.csv";
    // This file name leaves out Hero, which the three members above have in theirs.
    const std::string m_ActivityLimitHeroGamblePlanCfg = "Assets/Config/Activity/ActivityLimitGamblePlanCfg.csv";
    // These files lie one folder deeper. For a push that makes no difference:
    // "Assets/Config/Activity/ActivityRetrieveReward/RewardsBack.csv" is still cut down to
    // "RewardsBack.csv".
    const std::string m_ActivityRetrieveRewardCfg = "Assets/Config/Activity/ActivityRetrieveReward/RewardsBack.csv";
    const std::string m_ActivityRetrieveNormalCfg = "Assets/Config/Activity/ActivityRetrieveReward/NorRewardsList.csv";
    const std::string m_ActivityRetrievePerfectCfg = "Assets/Config/Activity/ActivityRetrieveReward/PerRewardsList.csv";
    const std::string m_ActivityGrowthFundBasicCfg = "Assets/Config/Activity/ActivityGrowthFund/GrowthFundBasic.csv";
    const std::string m_ActivityGrowthFundGiftCfg = "Assets/Config/Activity/ActivityGrowthFund/GrowthFundGift.csv";
    const std::string m_ActivityGrowthFundRewardCfg = "Assets/Config/Activity/ActivityGrowthFund/GrowthFundReward.csv";
    const std::string m_ActivitySortCfg = "Assets/Config/Activity/ActivitySortCfg.csv";
    const std::string m_FixEquipCfg = "Assets/Config/fixEquip/FixEquipCfg.csv";
    // Lies in the hero folder, like m_heroTransformCfg, and not with the other FixEquip files in
    // fixEquip.
    const std::string m_FixEquipHeroTranformCfg = "Assets/Config/hero/heroFixEquipCamera.csv";
    // The Norm and Exp files run in parallel: level, level cost, quality and star exist once for
    // each. The names differ in that one word, so take care to pick both the level and its cost
    // from the same group.
    const std::string m_FixNormEquipLevelCfg = "Assets/Config/fixEquip/FixNormEquipLevelCfg.csv";
    const std::string m_FixNormEquipLevelCost = "Assets/Config/fixEquip/FixNormEquipLevelCost.csv";
    const std::string m_FixNormEquipQualityCfg = "Assets/Config/fixEquip/FixNormEquipQualityCfg.csv";
    const std::string m_FixNormEquipStarCfg = "Assets/Config/fixEquip/FixNormEquipStarCfg.csv";
    const std::string m_FixExpEquipLevelCfg = "Assets/Config/fixEquip/FixExpEquipLevelCfg.csv";
    const std::string m_FixExpEquipLevelCost = "Assets/Config/fixEquip/FixExpEquipLevelCost.csv";
    const std::string m_FixExpEquipQualityCfg = "Assets/Config/fixEquip/FixExpEquipQualityCfg.csv";
    const std::string m_FixExpEquipStarCfg = "Assets/Config/fixEquip/FixExpEquipStarCfg.csv";
    const std::string m_GroupSecretViewTypeCfg = "Assets/Config/GroupSecret/GroupSecretViewTypeCfg.csv";
    const std::string m_GroupSecretResourceCfg = "Assets/Config/GroupSecret/GroupSecretResourceCfg.csv";
    const std::string m_GroupSecretBaseCfg = "Assets/Config/GroupSecret/GroupSecretBaseCfg.csv";
    const std::string m_GroupSecretMainViewCfg = "Assets/Config/GroupSecret/GroupSecretMainViewCfg.csv";
    const std::string m_GroupSecretMemberAddtionCfg = "Assets/Config/GroupSecret/GroupSecretMemberAddition.csv";
    // From here to m_dungeonDataCfg the files share the UnendingWar folder with m_UnendingWarCfg
    // and m_UnendingWarInfoCfg further up.
    const std::string m_magicChapterCfg = "Assets/Config/UnendingWar/magicChapterCfg.csv";
    const std::string m_buffBounsCfg = "Assets/Config/UnendingWar/buffBonus.csv";
    const std::string m_dungeonScoreCfg = "Assets/Config/UnendingWar/dungeonScore.csv";
    const std::string m_fabaoBuffCfg = "Assets/Config/UnendingWar/fabaoBuff.csv";
    const std::string m_magicScoreRankCfg = "Assets/Config/UnendingWar/magicScoreRank.csv";
    const std::string m_dungeonDataCfg = "Assets/Config/UnendingWar/dungeonsData.csv";
    const std::string m_EntranceCfg = "Assets/Config/entranceConfig/EntranceCfg.csv";
    const std::string m_SceneCfg = "Assets/Config/copy/scenecfg.csv";
    const std::string m_GroupCopyMapCfg = "Assets/Config/GroupCopy/GroupCopyMapCfg.csv";
    const std::string m_GroupCopyLevelCfg = "Assets/Config/GroupCopy/GroupCopyLevelCfg.csv";
    const std::string m_GroupCopyDonate = "Assets/Config/GroupCopy/GroupCopyDonateCfg.csv";
    // HeroFetters is a different folder from fetter, which holds the files of m_FetterCfg and
    // m_FetterRoleCfg.
    const std::string m_FetterMagicEquipConditionCfg = "Assets/Config/HeroFetters/magicEquipConditionCfg.csv";
    // File names as general as team.csv and cost.csv are easily chosen twice. Since the folder is
    // cut off when pushed text is looked up, a new table elsewhere needs another name.
    const std::string m_TeamBattleTeamCfg = "Assets/Config/TeamBattle/team.csv";
    const std::string m_TeamBattleMonsterCombinationCfg = "Assets/Config/TeamBattle/monsterCombination.csv";
    const std::string m_TeamBattleStoreCfg = "Assets/Config/TeamBattle/teamStore.csv";
    const std::string m_TeamBattleCostCfg = "Assets/Config/TeamBattle/cost.csv";
    const std::string m_ReleaseSkillTips = "Assets/Config/ReleaseSkillTips/ReleaseSkillTipsCfg.csv";
    const std::string m_CopyChapterReward = "Assets/Config/copy/CopyChapterRewardCfg.csv";
    const std::string m_RandomBossCfg = "Assets/Config/RandomBoss/RandomBossCfg.csv";
    const std::string m_GCompChampionRewardCfg = "Assets/Config/GroupCompetition/GCompChampionRewardCfg.csv";
    const std::string m_GCompGeneralCfg = "Assets/Config/GroupCompetition/GCompGeneralCfg.csv";
    const std::string m_GCompGroupScoreCfg = "Assets/Config/GroupCompetition/GCompGroupScoreCfg.csv";
    // The files of this member and of m_GCompWinRewardCfg begin with Personal, while the others in
    // GroupCompetition begin with GComp.
    const std::string m_GCompKillRewardCfg = "Assets/Config/GroupCompetition/PersonalKillRankReward.csv";
    const std::string m_GCompPersonalScoreCfg = "Assets/Config/GroupCompetition/GCompPersonalScoreCfg.csv";
    const std::string m_GCompScoreRewardCfg = "Assets/Config/GroupCompetition/GCompScoreRewardCfg.csv";
    const std::string m_GCompTimeCfg = "Assets/Config/GroupCompetition/GCompTimeCfg.csv";
    const std::string m_GCompWinRewardCfg = "Assets/Config/GroupCompetition/PersonalContinueWinRankReward.csv";
    const std::string m_GCompGroupRewardCfg = "Assets/Config/GroupCompetition/GCompGroupRewardCfg.csv";
    const std::string m_3DBossPos = "Assets/Config/copy/3dboss.csv";
    const std::string m_MagicTypeCfg = "Assets/Config/MagicNew/MagicTypeCfg.csv";
    const std::string m_MagicHandbookCfg = "Assets/Config/MagicNew/MagicHandbookDisplay.csv";
    const std::string m_MagicInheritFactorCfg = "Assets/Config/MagicNew/MagicInheritFactor.csv";
    const std::string m_MagicAptitudeCfg = "Assets/Config/MagicNew/MagicAptitude.csv";
    const std::string m_MagicLevelFightCfg = "Assets/Config/SystemFightingExpected/MagicLevelFighting.csv";
    const std::string m_MagicQualityFightCfg = "Assets/Config/SystemFightingExpected/MagicQualityFighting.csv";
    // Comes from MagicWeapon, although the two members above it read from SystemFightingExpected.
    // It is also a different file from MagicAptitude.csv, which belongs to m_MagicAptitudeCfg.
    const std::string m_MagicAptitudeFightCfg = "Assets/Config/MagicWeapon/MagicAptitudeCoefficient.csv";
    const std::string m_MagicSmeltMaterialCfg = "Assets/Config/MagicNew/MagicSmeltMaterial.csv";
    const std::string m_MagicCameraCfg = "Assets/Config/MagicNew/MagicCamera.csv";
    // Lies in PeakArena, whereas m_PeakArenaScoreCfg and m_PeakArenaPrizeCfg have their files in
    // arena.
    const std::string m_PeakArenaScoreRewardCfg = "Assets/Config/PeakArena/peakArenaScoreReward.csv";
    const std::string m_SpriteAttachCfg = "Assets/Config/SpriteAttach/SpriteAttachCfg.csv";
    const std::string m_SpriteAttachAttrCfg = "Assets/Config/SpriteAttach/SpriteAttachAttrCfg.csv";
    const std::string m_SpriteAttachLevelCostCfg = "Assets/Config/SpriteAttach/SpriteAttachLevelCost.csv";
    const std::string m_SpriteAttachRoleCfg = "Assets/Config/SpriteAttach/SpriteAttachRoleCfg.csv";
    const std::string m_ChargeRebateCfg = "Assets/Config/Activity/chargeRebate.csv";
    const std::string m_WBTaskCfg = "Assets/Config/worldBoss/WBCfg.csv";
    const std::string m_WBRankAwardCfg = "Assets/Config/worldBoss/WBRankAwardCfg.csv";
    const std::string m_WBCfg = "Assets/Config/worldBoss/WBCfg.csv";
    const std::string m_WBBuyBuffCfg = "Assets/Config/worldBoss/WBBuyBuffCfg.csv";
    const std::string m_WBSettingCfg = "Assets/Config/worldBoss/WBSettingCfg.csv";
    const std::string m_BattleBtnAniCfg = "Assets/Config/mainCity/BattleBtnAniCfg.csv";
    const std::string m_CommonSoulExchangeRateCfg = "Assets/Config/CommonSoul/ExchangeRate.csv";
    // The files of this member and the next go by EvilBaoArrive, so a search for the member's name
    // doesn't lead to them.
    const std::string m_ShenGongBaoCfg = "Assets/Config/EvilBaoArrive/EvilBaoArriveCfg.csv";
    const std::string m_ShenGongBaoSubCfg = "Assets/Config/EvilBaoArrive/EvilBaoArriveSubCfg.csv";
    const std::string m_ActivityChargeRankCfg = "Assets/Config/Activity/ActivityChargeRank/ActivityChargeRankCfg.csv";
    const std::string m_ActivityChargeRankSubCfg =
        "Assets/Config/Activity/ActivityChargeRank/ActivityChargeRankSubCfg.csv";
    // A table in .csv form, not to be confused with m_charatorClips at the top, which is JSON and
    // spelled differently.
    const std::string m_CharactorClipsCfg = "Assets/Config/CharactorClips/CharactorClipsCfg.csv";
    const std::string m_SoundEffectCfg = "Assets/Config/EffectSoundPath/EffectSoundPathCfg.csv";
    // Folder and file order the words differently, ClientFunctionToLua and
    // ClientToLuaFunctionCfg.csv, so neither can be formed from the other.
    const std::string m_ClientToLuaFunctionCfg = "Assets/Config/ClientFunctionToLua/ClientToLuaFunctionCfg.csv";
    // CodeChineseHelper::ReLoad loads its table from here. The log line of CodeChineseHelper::Text
    // has the file name written into it, so a renamed file needs a change there too.
    const std::string m_CodeChinese = "Assets/Config/CodeChinese/CodeChinese.csv";

private:
    // Private, so that a fresh object comes only from Instance() and callers share one flag.
    ConfigMgr() = default;

    // Starts as false, so the first InitConfig of the program and the first after a Reset report
    // the same numbers.
    bool m_isInitConfig = false;
};
