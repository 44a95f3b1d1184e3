#include "tables/AllTables.h"

#include "tables/Activity/ActivityIconUnlock.h"
#include "tables/AppReview/AppReview.h"
#include "tables/Assistant/Assistant.h"
#include "tables/ChatEmo/ChatEmo.h"
#include "tables/FAQ/faq.h"
#include "tables/FuncUnlock/FuncUnlockTables.h"
#include "tables/GotoWay/GotoWayCfg.h"
#include "tables/LoadingText/LoadingTextTables.h"
#include "tables/LoadingVersion/LoadingVersion.h"
#include "tables/LogServerInfo/LogServer.h"
#include "tables/Notifications/NotificationCfg.h"
#include "tables/Privilege/PrivilegeTables.h"
#include "tables/RedPoint/RedPointMap.h"
#include "tables/RewardInfoCfg/RewardInfoCfg.h"
#include "tables/Sound/SoundPriority.h"
#include "tables/VersionInfo/VersionInfo.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/entranceConfig/EntranceCfg.h"
#include "tables/iOSCpuCfg/IOSCpuCfg.h"
#include "tables/mainCity/MainCityTables.h"
#include "tables/mainmsg/MainMsgTables.h"
#include "tables/openLevelLimit/OpenLevelTables.h"
#include "tables/setting/HeadTables.h"

const std::vector<TableLoader*>& AllTables()
{
    // In the order in which they are loaded together.
    static const std::vector<TableLoader*> tables = {
        // battleRateCfg/battleRateCfg
        // battle/Drop
        // battle/FortuneDamage
        // battle/FortuneDrop
        // battle/ListenerCfg
        // battle/monsterAI
        // battle/skillEffect
        // battle/stage
        // battle/magicCfg
        // plot/RoleTriggerPlot
        // plot/TimeTriggerPlot
        // Activity/ActivityIconUnlock
        &CONFIG_ActivityIconUnlock::ActivityIconUnlock::Table(),
        // AppReview/AppReview
        &CONFIG_AppReview::AppReview::Table(),
        // arena/arenaInfo
        // arena/arenaScore
        // AttributeLanguage/AttributeLanguageCfg
        // battleTower/BattleTowerBossCfg
        // battleTower/BattleTowerChestCfg
        // battleTower/BattleTowerCommonCfg
        // battleTower/BattleTowerConfigCfg
        // battleTower/BattleTowerFloorCfg
        // battleTower/BattleTowerGroupCfg
        // battleTower/BattleTowerRewardCfg
        // ChatEmo/ChatEmo
        &CONFIG_ChatEmo::ChatEmo::Table(),
        // chineseString/ChineseString
        &CONFIG_chineseString::ChineseString::Table(),
        // entranceConfig/EntranceCfg
        &CONFIG_entranceConfig::EntranceCfg::Table(),
        // FAQ/faq
        &CONFIG_FAQ::faq::Table(),
        // fashion/FashionBuyRenewCfg
        // fashion/FashionCommonCfg
        // fashion/FashionEffectCfg
        // fashion/FashionIconCfg
        // fashion/FashionQuantityEffectCfg
        // fashion/FashionResCfg
        // fashion/PetByHeroCfg
        // fashion/PetModelCfg
        // fashion/PetPosition
        // fighting/FightingWeightCfg
        // FightingGrowth/FightingGrowthTitle
        // FightingGrowth/FightingGrowthWayInfo
        // fightup/fightup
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
        // HeroFetters/FettersBaseCfg
        // HeroFetters/FettersConditionCfg
        // iOSCpuCfg/IOSCpuCfg
        &CONFIG_iOSCpuCfg::IOSCpuCfg::Table(),
        // ItemUseEffect/ItemUseEffectCfg
        // LoadingText/LoadingBg
        &CONFIG_LoadingText::LoadingBg::Table(),
        // LoadingText/LoadingTips
        &CONFIG_LoadingText::LoadingTips::Table(),
        // LoadingVersion/LoadingVersion
        &CONFIG_LoadingVersion::LoadingVersion::Table(),
        // LogServerInfo/LogServer
        &CONFIG_LogServerInfo::LogServer::Table(),
        // MagicWeapon/CriticalEnhance
        // MagicWeapon/CriticalSeq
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
        // PeakArena/PeakArenaCloseCfg
        // PeakArena/peakArenaHideRule
        // PeakArena/peakArenaInfo
        // PeakArena/peakArenaPrize
        // PeakArena/peakArenaResetCost
        // plot/AssistHeroInfo
        // plot/AssistInFightingPlot
        // plot/PlotBust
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
        // pve/copyInfo
        // pve/copyLevel
        // role/EquipAttachCfg
        // role/HeroStoryCfg
        // role/QualityTypeCfg
        // role/RoleCfg
        // setting/headBoxCfg
        &CONFIG_setting::headBoxCfg::Table(),
        // setting/headCfg
        &CONFIG_setting::headCfg::Table(),
        // sign/reSign
        // sign/sign
        // sign/signStatistics
        // skillCfg/SkillFeeCfg
        // Sound/SoundPriority
        &CONFIG_Sound::SoundPriority::Table(),
        // store/WakenLotteryDrawCfg
        // store/WakenLotteryRewardPoolCfg
        // TaoistMagic/TaoistConsumeCfg
        // TaoistMagic/TaoistCriticalCfg
        // TaoistMagic/TaoistCriticalPlanCfg
        // TaoistMagic/TaoistMagicCfg
        // task/taskCfg
        // tower/TowerMap
        // VersionInfo/VersionInfo
        &CONFIG_VersionInfo::VersionInfo::Table(),
        // RedPoint/RedPointMap
        &CONFIG_RedPoint::RedPointMap::Table(),
        // RewardInfoCfg/RewardInfoCfg
        &CONFIG_RewardInfoCfg::RewardInfoCfg::Table(),
        // copy/FortuneResult
        // GroupSecret/GroupSecretLevelGetResCfg
        // Group/DonateTips
        // Assistant/Assistant
        &Assistant::Table(),
    };
    return tables;
}
