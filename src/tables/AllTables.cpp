/*
 * Gathers the loaders of the generated tables into one list, which settles both what is handled
 * together and in what order. An entry is the address of the loader that a record type's Table()
 * returns, so the list owns no loader and copies no rows. AutoConfigMgr goes through the entries
 * when it is constructed and puts them into a list of its own, by which it then loads, unloads and
 * counts the tables. An include here only makes a record type known; it takes an entry in the list
 * as well for the manager to reach the table.
 */
#include "tables/AllTables.h"

#include "tables/Activity/ActivityIconUnlock.h"
#include "tables/AppReview/AppReview.h"
#include "tables/Assistant/Assistant.h"
#include "tables/AttributeLanguage/AttributeLanguageCfg.h"
#include "tables/ChatEmo/ChatEmo.h"
#include "tables/FAQ/faq.h"
#include "tables/FightingGrowth/FightingGrowthTables.h"
#include "tables/FuncUnlock/FuncUnlockTables.h"
#include "tables/GotoWay/GotoWayCfg.h"
#include "tables/Group/DonateTips.h"
#include "tables/GroupSecret/GroupSecretLevelGetResCfg.h"
#include "tables/Guidance/GuidanceTables.h"
#include "tables/Hero/HeroTransformCfg.h"
#include "tables/HeroFetters/FettersTables.h"
#include "tables/ItemUseEffect/ItemUseEffectCfg.h"
#include "tables/LoadingText/LoadingTextTables.h"
#include "tables/LoadingVersion/LoadingVersion.h"
#include "tables/LogServerInfo/LogServer.h"
#include "tables/MagicWeapon/CriticalTables.h"
#include "tables/Notifications/NotificationCfg.h"
#include "tables/PeakArena/PeakArenaTables.h"
#include "tables/Privilege/PrivilegeTables.h"
#include "tables/RedPoint/RedPointMap.h"
#include "tables/RewardInfoCfg/RewardInfoCfg.h"
#include "tables/Sound/SoundPriority.h"
#include "tables/TaoistMagic/TaoistTables.h"
#include "tables/VersionInfo/VersionInfo.h"
#include "tables/arena/ArenaTables.h"
#include "tables/battle/BattleTables.h"
#include "tables/battle/skillEffect.h"
#include "tables/battleRateCfg/battleRateCfg.h"
#include "tables/battleTower/BattleTowerTables.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/copy/FortuneResult.h"
#include "tables/entranceConfig/EntranceCfg.h"
#include "tables/fashion/FashionTables.h"
#include "tables/fashion/PetTables.h"
#include "tables/fighting/FightingWeightCfg.h"
#include "tables/fightup/fightup.h"
#include "tables/iOSCpuCfg/IOSCpuCfg.h"
#include "tables/mainCity/MainCityTables.h"
#include "tables/mainmsg/MainMsgTables.h"
#include "tables/openLevelLimit/OpenLevelTables.h"
#include "tables/plot/PlotTables.h"
#include "tables/pve/PveTables.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/RoleTables.h"
#include "tables/setting/HeadTables.h"
#include "tables/sign/SignTables.h"
#include "tables/skillCfg/SkillFeeCfg.h"
#include "tables/store/WakenLotteryTables.h"
#include "tables/task/taskCfg.h"
#include "tables/tower/TowerMap.h"

// The list is a function-local static: the first call builds it, later calls return the same
// vector, and C++ lets just one thread do the building. This also keeps the Table() calls out of
// static initialization, where the order between source files is not fixed. Position matters
// because AutoConfigMgr::Load walks from front to back: battleRateCfg comes first, then the battle
// tables and two of the plot tables, and Assistant is last. A table entered twice would be visited
// and counted twice, so the total passed to progress callbacks would be one too high.
const std::vector<TableLoader*>& AllTables()
{
    // In the order in which they are loaded together.
    static const std::vector<TableLoader*> tables = {
        &CONFIG_battleRateCfg::battleRateCfg::Table(),
        &CONFIG_battle::Drop::Table(),
        &CONFIG_battle::FortuneDamage::Table(),
        &CONFIG_battle::FortuneDrop::Table(),
        &CONFIG_battle::ListenerCfg::Table(),
        &CONFIG_battle::monsterAI::Table(),
        &CONFIG_battle::skillEffect::Table(),
        &CONFIG_battle::stage::Table(),
        &CONFIG_battle::magicCfg::Table(),
        &CONFIG_plot::RoleTriggerPlot::Table(),
        &CONFIG_plot::TimeTriggerPlot::Table(),
        &CONFIG_ActivityIconUnlock::ActivityIconUnlock::Table(),
        &CONFIG_AppReview::AppReview::Table(),
        &CONFIG_arena::arenaInfo::Table(),
        &CONFIG_arena::arenaScore::Table(),
        &CONFIG_AttributeLanguage::AttributeLanguageCfg::Table(),
        &CONFIG_battleTower::BattleTowerBossCfg::Table(),
        &CONFIG_battleTower::BattleTowerChestCfg::Table(),
        &CONFIG_battleTower::BattleTowerCommonCfg::Table(),
        &CONFIG_battleTower::BattleTowerConfigCfg::Table(),
        &CONFIG_battleTower::BattleTowerFloorCfg::Table(),
        &CONFIG_battleTower::BattleTowerGroupCfg::Table(),
        &CONFIG_battleTower::BattleTowerRewardCfg::Table(),
        &CONFIG_ChatEmo::ChatEmo::Table(),
        &CONFIG_chineseString::ChineseString::Table(),
        &CONFIG_entranceConfig::EntranceCfg::Table(),
        &CONFIG_FAQ::faq::Table(),
        &CONFIG_fashion::FashionBuyRenewCfg::Table(),
        &CONFIG_fashion::FashionCommonCfg::Table(),
        &CONFIG_fashion::FashionEffectCfg::Table(),
        &CONFIG_fashion::FashionIconCfg::Table(),
        &CONFIG_fashion::FashionQuantityEffectCfg::Table(),
        &CONFIG_fashion::FashionResCfg::Table(),
        &CONFIG_fashion::PetByHeroCfg::Table(),
        &CONFIG_fashion::PetModelCfg::Table(),
        &CONFIG_fashion::PetPosition::Table(),
        &CONFIG_fighting::FightingWeightCfg::Table(),
        &CONFIG_FightingGrowth::FightingGrowthTitle::Table(),
        &CONFIG_FightingGrowth::FightingGrowthWayInfo::Table(),
        &CONFIG_fightup::fightup::Table(),
        &CONFIG_FuncUnlock::ShowEntryCfg::Table(),
        &CONFIG_FuncUnlock::UnlockCfg::Table(),
        &CONFIG_GotoWay::GotoWayCfg::Table(),
        &CONFIG_Guidance::Actions::Table(),
        &CONFIG_Guidance::Conditionals::Table(),
        &CONFIG_Guidance::Conductress::Table(),
        &CONFIG_Guidance::Guidance::Table(),
        &CONFIG_Hero::HeroTransformCfg::Table(),
        &CONFIG_HeroFetters::FettersBaseCfg::Table(),
        &CONFIG_HeroFetters::FettersConditionCfg::Table(),
        &CONFIG_iOSCpuCfg::IOSCpuCfg::Table(),
        &CONFIG_ItemUseEffect::ItemUseEffectCfg::Table(),
        &CONFIG_LoadingText::LoadingBg::Table(),
        &CONFIG_LoadingText::LoadingTips::Table(),
        &CONFIG_LoadingVersion::LoadingVersion::Table(),
        &CONFIG_LogServerInfo::LogServer::Table(),
        &CONFIG_MagicWeapon::CriticalEnhance::Table(),
        &CONFIG_MagicWeapon::CriticalSeq::Table(),
        &CONFIG_mainCity::cityPostion::Table(),
        &CONFIG_mainCity::citySpeak::Table(),
        &CONFIG_mainCity::citySpeakContent::Table(),
        &CONFIG_mainCity::title::Table(),
        &CONFIG_mainmsg::DailyGifCfg::Table(),
        &CONFIG_mainmsg::NoticeCfg::Table(),
        &CONFIG_mainmsg::PmdCfg::Table(),
        &CONFIG_Notifications::NotificationCfg::Table(),
        &CONFIG_openLevelLimit::openLevelLimit::Table(),
        &CONFIG_openLevelLimit::openLevelUnlock::Table(),
        &CONFIG_PeakArena::peakArenaBuyCost::Table(),
        &CONFIG_PeakArena::PeakArenaCloseCfg::Table(),
        &CONFIG_PeakArena::peakArenaHideRule::Table(),
        &CONFIG_PeakArena::peakArenaInfo::Table(),
        &CONFIG_PeakArena::peakArenaPrize::Table(),
        &CONFIG_PeakArena::peakArenaResetCost::Table(),
        &CONFIG_plot::AssistHeroInfo::Table(),
        &CONFIG_plot::AssistInFightingPlot::Table(),
        &CONFIG_plot::PlotBust::Table(),
        &CONFIG_Privilege::arenaPrivilegeProperties::Table(),
        &CONFIG_Privilege::copyPrivilegeProperties::Table(),
        &CONFIG_Privilege::generalPrivilegeProperties::Table(),
        &CONFIG_Privilege::groupPrivilegeProperties::Table(),
        &CONFIG_Privilege::heroPrivilegeProperties::Table(),
        &CONFIG_Privilege::loginPrivilegeProperties::Table(),
        &CONFIG_Privilege::peakArenaPrivilegeProperties::Table(),
        &CONFIG_Privilege::privilegeCommonTips::Table(),
        &CONFIG_Privilege::pvePrivilegeProperties::Table(),
        &CONFIG_Privilege::storePrivilegeProperties::Table(),
        &CONFIG_pve::copyEntry::Table(),
        &CONFIG_pve::copyInfo::Table(),
        &CONFIG_pve::copyLevel::Table(),
        &CONFIG_role::EquipAttachCfg::Table(),
        &CONFIG_role::HeroStoryCfg::Table(),
        &CONFIG_role::QualityTypeCfg::Table(),
        &CONFIG_role::RoleCfg::Table(),
        &CONFIG_setting::headBoxCfg::Table(),
        &CONFIG_setting::headCfg::Table(),
        &CONFIG_sign::reSign::Table(),
        &CONFIG_sign::sign::Table(),
        &CONFIG_sign::signStatistics::Table(),
        &CONFIG_skillCfg::SkillFeeCfg::Table(),
        &CONFIG_Sound::SoundPriority::Table(),
        &CONFIG_store::WakenLotteryDrawCfg::Table(),
        &CONFIG_store::WakenLotteryRewardPoolCfg::Table(),
        &CONFIG_TaoistMagic::TaoistConsumeCfg::Table(),
        &CONFIG_TaoistMagic::TaoistCriticalCfg::Table(),
        &CONFIG_TaoistMagic::TaoistCriticalPlanCfg::Table(),
        &CONFIG_TaoistMagic::TaoistMagicCfg::Table(),
        &CONFIG_task::taskCfg::Table(),
        &CONFIG_tower::TowerMap::Table(),
        &CONFIG_VersionInfo::VersionInfo::Table(),
        &CONFIG_RedPoint::RedPointMap::Table(),
        &CONFIG_RewardInfoCfg::RewardInfoCfg::Table(),
        &FortuneResult::Table(),
        &GroupSecretLevelGetResCfg::Table(),
        &CONFIG_Group::DonateTips::Table(),
        &Assistant::Table(),
    };
    // Callers share this one vector and may keep the reference, as it lives until the program
    // ends. The vector is const but the loaders behind its pointers are not: AutoConfigMgr takes
    // them as TableLoader& and calls Get and UnLoad on them. To leave a table out at run time, use
    // AutoConfigMgr::RemoveFromPreLoadSet, which edits the manager's own list and not this one.
    return tables;
}
