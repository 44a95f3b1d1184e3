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

const std::vector<TableLoader*>& AllTables()
{
    // In the order in which they are loaded together.
    static const std::vector<TableLoader*> tables = {
        // battleRateCfg/battleRateCfg
        &CONFIG_battleRateCfg::battleRateCfg::Table(),
        // battle/Drop
        &CONFIG_battle::Drop::Table(),
        // battle/FortuneDamage
        &CONFIG_battle::FortuneDamage::Table(),
        // battle/FortuneDrop
        &CONFIG_battle::FortuneDrop::Table(),
        // battle/ListenerCfg
        &CONFIG_battle::ListenerCfg::Table(),
        // battle/monsterAI
        &CONFIG_battle::monsterAI::Table(),
        // battle/skillEffect
        &CONFIG_battle::skillEffect::Table(),
        // battle/stage
        &CONFIG_battle::stage::Table(),
        // battle/magicCfg
        &CONFIG_battle::magicCfg::Table(),
        // plot/RoleTriggerPlot
        &CONFIG_plot::RoleTriggerPlot::Table(),
        // plot/TimeTriggerPlot
        &CONFIG_plot::TimeTriggerPlot::Table(),
        // Activity/ActivityIconUnlock
        &CONFIG_ActivityIconUnlock::ActivityIconUnlock::Table(),
        // AppReview/AppReview
        &CONFIG_AppReview::AppReview::Table(),
        // arena/arenaInfo
        &CONFIG_arena::arenaInfo::Table(),
        // arena/arenaScore
        &CONFIG_arena::arenaScore::Table(),
        // Guidance
        &CONFIG_Guidance::Actions::Table(),
        &CONFIG_Guidance::Conditionals::Table(),
        &CONFIG_Guidance::Conductress::Table(),
        &CONFIG_Guidance::Guidance::Table(),
        // AttributeLanguage/AttributeLanguageCfg
        &CONFIG_AttributeLanguage::AttributeLanguageCfg::Table(),
        // battleTower/BattleTowerBossCfg
        &CONFIG_battleTower::BattleTowerBossCfg::Table(),
        // battleTower/BattleTowerChestCfg
        &CONFIG_battleTower::BattleTowerChestCfg::Table(),
        // battleTower/BattleTowerCommonCfg
        &CONFIG_battleTower::BattleTowerCommonCfg::Table(),
        // battleTower/BattleTowerConfigCfg
        &CONFIG_battleTower::BattleTowerConfigCfg::Table(),
        // battleTower/BattleTowerFloorCfg
        &CONFIG_battleTower::BattleTowerFloorCfg::Table(),
        // battleTower/BattleTowerGroupCfg
        &CONFIG_battleTower::BattleTowerGroupCfg::Table(),
        // battleTower/BattleTowerRewardCfg
        &CONFIG_battleTower::BattleTowerRewardCfg::Table(),
        // ChatEmo/ChatEmo
        &CONFIG_ChatEmo::ChatEmo::Table(),
        // chineseString/ChineseString
        &CONFIG_chineseString::ChineseString::Table(),
        // entranceConfig/EntranceCfg
        &CONFIG_entranceConfig::EntranceCfg::Table(),
        // FAQ/faq
        &CONFIG_FAQ::faq::Table(),
        // fashion/FashionBuyRenewCfg
        &CONFIG_fashion::FashionBuyRenewCfg::Table(),
        // fashion/FashionCommonCfg
        &CONFIG_fashion::FashionCommonCfg::Table(),
        // fashion/FashionEffectCfg
        &CONFIG_fashion::FashionEffectCfg::Table(),
        // fashion/FashionIconCfg
        &CONFIG_fashion::FashionIconCfg::Table(),
        // fashion/FashionQuantityEffectCfg
        &CONFIG_fashion::FashionQuantityEffectCfg::Table(),
        // fashion/FashionResCfg
        &CONFIG_fashion::FashionResCfg::Table(),
        // fashion/PetByHeroCfg
        &CONFIG_fashion::PetByHeroCfg::Table(),
        // fashion/PetModelCfg
        &CONFIG_fashion::PetModelCfg::Table(),
        // fashion/PetPosition
        &CONFIG_fashion::PetPosition::Table(),
        // fighting/FightingWeightCfg
        &CONFIG_fighting::FightingWeightCfg::Table(),
        // FightingGrowth/FightingGrowthTitle
        &CONFIG_FightingGrowth::FightingGrowthTitle::Table(),
        // FightingGrowth/FightingGrowthWayInfo
        &CONFIG_FightingGrowth::FightingGrowthWayInfo::Table(),
        // fightup/fightup
        &CONFIG_fightup::fightup::Table(),
        // FuncUnlock/ShowEntryCfg
        &CONFIG_FuncUnlock::ShowEntryCfg::Table(),
        // FuncUnlock/UnlockCfg
        &CONFIG_FuncUnlock::UnlockCfg::Table(),
        // GotoWay/GotoWayCfg
        &CONFIG_GotoWay::GotoWayCfg::Table(),
        // Guidance/Actions
        // Guidance/Conditionals
        // Guidance/Conductress
        // Guidance/Guidance
        // Hero/heroTransformCfg
        &CONFIG_Hero::HeroTransformCfg::Table(),
        // HeroFetters/FettersBaseCfg
        &CONFIG_HeroFetters::FettersBaseCfg::Table(),
        // HeroFetters/FettersConditionCfg
        &CONFIG_HeroFetters::FettersConditionCfg::Table(),
        // iOSCpuCfg/IOSCpuCfg
        &CONFIG_iOSCpuCfg::IOSCpuCfg::Table(),
        // ItemUseEffect/ItemUseEffectCfg
        &CONFIG_ItemUseEffect::ItemUseEffectCfg::Table(),
        // LoadingText/LoadingBg
        &CONFIG_LoadingText::LoadingBg::Table(),
        // LoadingText/LoadingTips
        &CONFIG_LoadingText::LoadingTips::Table(),
        // LoadingVersion/LoadingVersion
        &CONFIG_LoadingVersion::LoadingVersion::Table(),
        // LogServerInfo/LogServer
        &CONFIG_LogServerInfo::LogServer::Table(),
        // MagicWeapon/CriticalEnhance
        &CONFIG_MagicWeapon::CriticalEnhance::Table(),
        // MagicWeapon/CriticalSeq
        &CONFIG_MagicWeapon::CriticalSeq::Table(),
        // mainCity/cityPostion
        &CONFIG_mainCity::cityPostion::Table(),
        // mainCity/citySpeak
        &CONFIG_mainCity::citySpeak::Table(),
        // mainCity/citySpeakContent
        &CONFIG_mainCity::citySpeakContent::Table(),
        // mainCity/title
        &CONFIG_mainCity::title::Table(),
        // mainmsg/DailyGifCfg
        &CONFIG_mainmsg::DailyGifCfg::Table(),
        // mainmsg/NoticeCfg
        &CONFIG_mainmsg::NoticeCfg::Table(),
        // mainmsg/PmdCfg
        &CONFIG_mainmsg::PmdCfg::Table(),
        // Notifications/NotificationCfg
        &CONFIG_Notifications::NotificationCfg::Table(),
        // openLevelLimit/openLevelLimit
        &CONFIG_openLevelLimit::openLevelLimit::Table(),
        // openLevelLimit/openLevelUnlock
        &CONFIG_openLevelLimit::openLevelUnlock::Table(),
        // PeakArena/peakArenaBuyCost
        &CONFIG_PeakArena::peakArenaBuyCost::Table(),
        // PeakArena/PeakArenaCloseCfg
        &CONFIG_PeakArena::PeakArenaCloseCfg::Table(),
        // PeakArena/peakArenaHideRule
        &CONFIG_PeakArena::peakArenaHideRule::Table(),
        // PeakArena/peakArenaInfo
        &CONFIG_PeakArena::peakArenaInfo::Table(),
        // PeakArena/peakArenaPrize
        &CONFIG_PeakArena::peakArenaPrize::Table(),
        // PeakArena/peakArenaResetCost
        &CONFIG_PeakArena::peakArenaResetCost::Table(),
        // plot/AssistHeroInfo
        &CONFIG_plot::AssistHeroInfo::Table(),
        // plot/AssistInFightingPlot
        &CONFIG_plot::AssistInFightingPlot::Table(),
        // plot/PlotBust
        &CONFIG_plot::PlotBust::Table(),
        // Privilege/arenaPrivilegeProperties
        &CONFIG_Privilege::arenaPrivilegeProperties::Table(),
        // Privilege/copyPrivilegeProperties
        &CONFIG_Privilege::copyPrivilegeProperties::Table(),
        // Privilege/generalPrivilegeProperties
        &CONFIG_Privilege::generalPrivilegeProperties::Table(),
        // Privilege/groupPrivilegeProperties
        &CONFIG_Privilege::groupPrivilegeProperties::Table(),
        // Privilege/heroPrivilegeProperties
        &CONFIG_Privilege::heroPrivilegeProperties::Table(),
        // Privilege/loginPrivilegeProperties
        &CONFIG_Privilege::loginPrivilegeProperties::Table(),
        // Privilege/peakArenaPrivilegeProperties
        &CONFIG_Privilege::peakArenaPrivilegeProperties::Table(),
        // Privilege/privilegeCommonTips
        &CONFIG_Privilege::privilegeCommonTips::Table(),
        // Privilege/pvePrivilegeProperties
        &CONFIG_Privilege::pvePrivilegeProperties::Table(),
        // Privilege/storePrivilegeProperties
        &CONFIG_Privilege::storePrivilegeProperties::Table(),
        // pve/copyEntry
        &CONFIG_pve::copyEntry::Table(),
        // pve/copyInfo
        &CONFIG_pve::copyInfo::Table(),
        // pve/copyLevel
        &CONFIG_pve::copyLevel::Table(),
        // role/EquipAttachCfg
        &CONFIG_role::EquipAttachCfg::Table(),
        // role/HeroStoryCfg
        &CONFIG_role::HeroStoryCfg::Table(),
        // role/QualityTypeCfg
        &CONFIG_role::QualityTypeCfg::Table(),
        // role/RoleCfg
        &CONFIG_role::RoleCfg::Table(),
        // setting/headBoxCfg
        &CONFIG_setting::headBoxCfg::Table(),
        // setting/headCfg
        &CONFIG_setting::headCfg::Table(),
        // sign/reSign
        &CONFIG_sign::reSign::Table(),
        // sign/sign
        &CONFIG_sign::sign::Table(),
        // sign/signStatistics
        &CONFIG_sign::signStatistics::Table(),
        // skillCfg/SkillFeeCfg
        &CONFIG_skillCfg::SkillFeeCfg::Table(),
        // Sound/SoundPriority
        &CONFIG_Sound::SoundPriority::Table(),
        // store/WakenLotteryDrawCfg
        &CONFIG_store::WakenLotteryDrawCfg::Table(),
        // store/WakenLotteryRewardPoolCfg
        &CONFIG_store::WakenLotteryRewardPoolCfg::Table(),
        // TaoistMagic/TaoistConsumeCfg
        &CONFIG_TaoistMagic::TaoistConsumeCfg::Table(),
        // TaoistMagic/TaoistCriticalCfg
        &CONFIG_TaoistMagic::TaoistCriticalCfg::Table(),
        // TaoistMagic/TaoistCriticalPlanCfg
        &CONFIG_TaoistMagic::TaoistCriticalPlanCfg::Table(),
        // TaoistMagic/TaoistMagicCfg
        &CONFIG_TaoistMagic::TaoistMagicCfg::Table(),
        // task/taskCfg
        &CONFIG_task::taskCfg::Table(),
        // tower/TowerMap
        &CONFIG_tower::TowerMap::Table(),
        // VersionInfo/VersionInfo
        &CONFIG_VersionInfo::VersionInfo::Table(),
        // RedPoint/RedPointMap
        &CONFIG_RedPoint::RedPointMap::Table(),
        // RewardInfoCfg/RewardInfoCfg
        &CONFIG_RewardInfoCfg::RewardInfoCfg::Table(),
        // copy/FortuneResult
        &FortuneResult::Table(),
        // GroupSecret/GroupSecretLevelGetResCfg
        &GroupSecretLevelGetResCfg::Table(),
        // Group/DonateTips
        &CONFIG_Group::DonateTips::Table(),
        // Assistant/Assistant
        &Assistant::Table(),
    };
    return tables;
}
