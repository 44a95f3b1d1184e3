#include "tables/AllTables.h"

#include "tables/AppReview/AppReview.h"
#include "tables/Privilege/PrivilegeTables.h"
#include "tables/Sound/SoundPriority.h"
#include "tables/chineseString/ChineseString.h"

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
        // chineseString/ChineseString
        &CONFIG_chineseString::ChineseString::Table(),
        // entranceConfig/EntranceCfg
        // FAQ/faq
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
        // FuncUnlock/UnlockCfg
        // GotoWay/GotoWayCfg
        // Guidance/Actions
        // Guidance/Conditionals
        // Guidance/Conductress
        // Guidance/Guidance
        // Hero/heroTransformCfg
        // HeroFetters/FettersBaseCfg
        // HeroFetters/FettersConditionCfg
        // iOSCpuCfg/IOSCpuCfg
        // ItemUseEffect/ItemUseEffectCfg
        // LoadingText/LoadingBg
        // LoadingText/LoadingTips
        // LoadingVersion/LoadingVersion
        // LogServerInfo/LogServer
        // MagicWeapon/CriticalEnhance
        // MagicWeapon/CriticalSeq
        // mainCity/cityPostion
        // mainCity/citySpeak
        // mainCity/citySpeakContent
        // mainCity/title
        // mainmsg/DailyGifCfg
        // mainmsg/NoticeCfg
        // mainmsg/PmdCfg
        // Notifications/NotificationCfg
        // openLevelLimit/openLevelLimit
        // openLevelLimit/openLevelUnlock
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
        // setting/headCfg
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
        // RedPoint/RedPointMap
        // RewardInfoCfg/RewardInfoCfg
        // copy/FortuneResult
        // GroupSecret/GroupSecretLevelGetResCfg
        // Group/DonateTips
        // Assistant/Assistant
    };
    return tables;
}
