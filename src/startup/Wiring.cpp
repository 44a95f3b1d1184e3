// The one place that knows all parts of the client. Whoever builds a feature adds it here:
//
//  - a manager, a command, a step of the login or of the logout: its line in that list, which runs from top to bottom.
//    What has no line yet stands as a comment with its name alone; the line takes the place of the comment.
//  - what a lower layer asks for (CoreHooks.h, NetworkHooks.h, ...): a line in the function that fills those hooks.
//  - component classes that templates name: the list of the feature's folder, which WireClient calls.
//
// A step of a login list that registers on the event bus needn't undo that: it happens before the next login.

#include "startup/Wiring.h"

#include "activity/NetMsg_FresherActivity.h"
#include "activity/NetMsg_Task.h"
#include "battle/BattleComponents.h"
#include "core/AppFacade.h"
#include "core/AssetManager.h"
#include "core/CoreComponents.h"
#include "core/CoreHooks.h"
#include "core/GameController.h"
#include "core/GameMainEvent.h"
#include "core/GameManager.h"
#include "core/InstallStatistics.h"
#include "core/Main.h"
#include "core/PSingleton.h"
#include "core/Pools.h"
#include "core/ResourceManager.h"
#include "core/SafeRun.h"
#include "core/SoundManager.h"
#include "core/SpecialEvent.h"
#include "core/StartUpCommands.h"
#include "core/ThreadManager.h"
#include "core/TimerManager.h"
#include "core/UIEventMgr.h"
#include "engine/assets/Assets.h"
#include "engine/ui/Widget.h"
#include "equip/NetMsg_Equip.h"
#include "functional/RealTimeCounter.h"
#include "functional/UIThreadEventMgr.h"
#include "functional/UnScaleUIThreadTimer.h"
#include "hero/HeroRatingData.h"
#include "hero/HeroTypes.h"
#include "hero/NetMsg_Hero.h"
#include "hero/RoleMgr.h"
#include "hero/RoleQualityCfg.h"
#include "hero/bonds/NetMsg_MagicEquipFetter.h"
#include "hero/models/ModelCreater.h"
#include "items/CommonTipsFactory.h"
#include "items/ItemCfg.h"
#include "items/ItemCfgHelper.h"
#include "items/NetMsg_ItemBag.h"
#include "items/RoleQualityColorCfg.h"
#include "maincity/AssistanceDataHolder.h"
#include "maincity/CityComponents.h"
#include "maincity/FeatureHooks.h"
#include "maincity/MainStoreBase.h"
#include "maincity/MainViewDataMgr.h"
#include "maincity/MainViewNew.h"
#include "maincity/RedPointDataSync.h"
#include "maincity/RedPointTypes.h"
#include "net/NetMsg_CommonMsg.h"
#include "net/NetMsg_Data_Syn.h"
#include "net/NetworkConnectorMgr.h"
#include "net/NetworkHooks.h"
#include "net/NetworkManager.h"
#include "net/NetworkSession.h"
#include "net/NetworkTaskMgr.h"
#include "net/SocketCommand.h"
#include "platform/DeviceInfo.h"
#include "platform/PhoneInfoObject.h"
#include "platform/PlatformHooks.h"
#include "platform/PlatformTypes.h"
#include "platform/charge/NetMsg_Charge.h"
#include "platform/http/WwwDownLoadFile.h"
#include "platform/log/GuiConsole.h"
#include "platform/log/LogService.h"
#include "platform/notify/LocalMessage.h"
#include "platform/sdk/SDKHandlerFactory.h"
#include "platform/sdk/SDKMgr.h"
#include "playerdata/GameData.h"
#include "playerdata/NetMsg_RoleInfo.h"
#include "playerdata/NetMsg_SyncAttri.h"
#include "playerdata/OpenLevelLimitHelper.h"
#include "playerdata/PlayerEvents.h"
#include "playerdata/PlayerHooks.h"
#include "playerdata/PrivilegeDataMgr.h"
#include "playerdata/PlayerTypes.h"
#include "playerdata/UnlockFuncLogic.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/FashionService/FashionUsed.h"
#include "script/ClientTypes.h"
#include "script/LuaBridge.h"
#include "script/LuaManager.h"
#include "script/LuaMessageCenter.h"
#include "script/LuaViewAdapter.h"
#include "script/ScriptType.h"
#include "shop/NetMsg_Main.h"
#include "shop/NetMsg_Store.h"
#include "social/MainMsgHelper.h"
#include "social/NetMsg_QuestionList.h"
#include "startup/AllViews.h"
#include "startup/LoadGameLogic.h"
#include "startup/LoginAndRegistLogic.h"
#include "startup/LoginBackGoundLogic.h"
#include "startup/NetMsg_Login.h"
#include "startup/ResourceUpdateManager.h"
#include "startup/StartupComponents.h"
#include "startup/TextCipher.h"
#include "startup/UIResUpdateLogic.h"
#include "startup/UIUpdateView.h"
#include "startup/VersionRewardLogic.h"
#include "startup/ZoneListMgr.h"
#include "startup/tagAccountData.h"
#include "tables/AttributeLanguage/AttributeLanguageCfg.h"
#include "tables/ConfigMgr.h"
#include "tables/NetMsg_Config.h"
#include "tables/Sound/SoundPriority.h"
#include "tables/TableHooks.h"
#include "tables/TableText.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/role/RoleCfg.h"
#include "tables/setting/HeadTables.h"
#include "ui/LoadSceneView.h"
#include "ui/TemplateMap.h"
#include "ui/UIAtlasUtil.h"
#include "ui/UIBaseView.h"
#include "ui/UICommands.h"
#include "ui/UIComponents.h"
#include "ui/UIEffectToWidget.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "ui/UIWaiting.h"
#include "ui/ViewHooks.h"
#include "ui/WidgetBehaviours.h"
#include "util/UtilComponents.h"
#include "util/UtilHooks.h"

using namespace GameFramework;
using MultiTasks::RealTimeCounter;
using MultiTasks::UIThreadEventMgr;
using MultiTasks::UnScaleUIThreadTimer;

namespace
{

// clang-format off

std::vector<CoreHooks::ManagerEntry> LaunchManagers()
{
    return {
        {ManagerName::Sound, &SoundManager::StaticType()},
        {ManagerName::Timer, &TimerManager::StaticType()},
        {ManagerName::Network, &NetworkManager::StaticType()},
        {ManagerName::Resource, &ResourceManager::StaticType()},
        {ManagerName::Thread, &ThreadManager::StaticType()},
        {ManagerName::Game, &GameManager::StaticType()},
        {ManagerName::UIPool, &UIPoolManager::StaticType()},
    };
}

std::vector<CoreHooks::ManagerEntry> StartUpManagers()
{
    return {
        {ManagerName::Asset, &AssetManager::StaticType()},
        {ManagerName::View, &UIManager::StaticType()},
    };
}

std::vector<CoreHooks::CommandEntry> Commands()
{
    return {
        {FrameworkNoticeConst::NETWORK_EVENT, CommandClass::Of<SocketCommand>()},
        {"ShowMessage", CommandClass::Of<MessageNoticeCommand>()},
        {"ShowFloatTips", CommandClass::Of<FloatNoticeCommnad>()},
        {"UIWaiting", CommandClass::Of<UIWaitCommnad>()},
        {"SendMessageFail", CommandClass::Of<SendMessageFailCommand>()},
        {"UIViewRecovered", CommandClass::Of<UIRecoverFinishCommand>()},
        {"PauseGame", CommandClass::Of<AppPauseEventCommand>()},
    };
}

std::vector<const engine::ComponentType*> BootComponents()
{
    return {
        &LocalMessage::StaticType(),
        &WwwDownLoadFile::StaticType(),
    };
}

/// From the end of the update to the login screen. The update screen's bar goes one step on with each, but for the last
/// two.
CoreHooks::Steps FirstLogin()
{
    return {
        {"resetting the assets", AssetManager::Reset},
        {"reloading the view table", [] { TemplateMapHelper::Instance().ReLoad(); }},
        {"setting up the features", [] { GameController::Instance().RunStaticInitialization(); }},
        {"telling that the game is awake",
         [] { UIEventMgr::Raise(GameMainEvent::OnAwake, engine::Ref<engine::Component>(Main::Instance())); }},
        {"the city's traders",
         []
         {
             MainSecretStore::Instance().AddNotification();
             MainBlackmarkStore::Instance().AddNotification();
         }},
        {"adding the scripts' manager", [] { AppFacade::Instance().AddManager<LuaManager>(ManagerName::Lua); }},
        {"LuaBridge", [] { LuaBridge::SetLuaGcEvent([] { LuaManager::Instance()->LuaGC(); }); }},
        {"starting the scripts", [] { LuaManager::Instance()->InitStart(); }},
        {"showing the login's background", LoginBackGoundLogic::show},
        {"closing the update screen", [] { UIManager::Instance().DestroyView(UIUpdateView::Id); }},
        {"opening the login", [] { GameController::Instance().OpenLogin(); }},
    };
}

/// What features set up once per process.
CoreHooks::Steps StaticInitialization()
{
    return {
        // NetMsg_PlotRec
        {"UIThreadEventMgr", UIThreadEventMgr::StaticInit},
        // GuidanceNet
        {"RealTimeCounter", RealTimeCounter::Init},
        {"SpecialEvent", [] { SpecialEvent::Init(); }},
        {"UnScaleUIThreadTimer", [] { UnScaleUIThreadTimer::Init(); }},
        {"UIBaseView",
         []
         {
             UIBaseView::InitFRP();
             UIEventMgr::Register(GameMainEvent::OnDestroy, UIBaseView::ClearFRP);
         }},
        // NetMsg_Fashion::registerEvents
        // BattleTowerDataMgr: made at each "OnLogin"
        // NoticeMainLogic
        // UINoticeLogic
        {"PrivilegeDataMgr", PrivilegeDataMgr::Init},
        // CopySweepLogic
        // PeakArenaDataMgr
        // FashionMgr
        // TaoistDataMgr
        {"AssistanceDataHolder", AssistanceDataHolder::Init},
        {"UnlockFuncLogic", UnlockFuncLogic::Init},
        {"MainViewLogic",
         [] { UIEventMgr::Register(RoleUpdateEvent::FightUpdate, UIMainView::MainViewLogic::ShowFitghtUp); }},
    };
}

/// After each platform login: every feature's handlers of the server's messages and holders of synced data.
CoreHooks::Steps LoginRegistrations()
{
    return {
        {"NetMsg_Assistance", NetMsg_Assistance::Init},
        {"NetMsg_Main", NetMsg_Main::Init},
        {"NetMsg_RoleInfo", NetMsg_RoleInfo::Init},
        // NetMsg_Copy
        {"NetMsg_Hero", NetMsg_Hero::Init},
        {"NetMsg_Equip", NetMsg_Equip::Init},
        // NetMsg_GM
        // NetMsg_Magic
        // NetMsg_Gamble
        // NetMsg_Chat
        // NetMsg_Email
        // NetMsg_Trial
        // NetMsg_Ranking
        {"NetMsg_SyncAttri", NetMsg_SyncAttri::Init},
        {"NetMsg_CommonMsg", NetMsg_CommonMsg::Init},
        // NetMsg_DailyActivity
        {"NetMsg_Login", NetMsg_Login::Init},
        // NetMsg_Arena
        // NetMsg_Tower
        // NetMsg_Friend
        // NetMsg_Vip
        // NetMsg_Setting
        {"NetMsg_Store", NetMsg_Store::Init},
        // NetMsg_UnendingWar
        {"NetMsg_Task", NetMsg_Task::Init},
        // NetMsg_Inlay
        {"NetMsg_Data_Syn", NetMsg_Data_Syn::Init},
        {"NetMsg_MainMsg", NetMsg_MainMsg::Init},
        // NetMsg_DailyGif
        {"NetMsg_FresherActivity", NetMsg_FresherActivity::Init},
        // NetMsg_Worship
        // NetMsg_Sign
        {"NetMsg_ItemBag", NetMsg_ItemBag::Init},
        // NetMsg_Pve
        // NetMsg_GroupBase
        // NetMsg_GroupSkill
        // NetMsg_GiftCode
        // NetMsg_ActivityCountType
        // NetMsg_ActivityDailyDiscountType
        // NetMsg_ActivityRateType
        // NetMsg_FortuneCat
        // NetMsg_ActivityTimeCountType
        // NetMsg_ActivityGeneral
        // NetMsg_ActivityVitalityType
        // NetMsg_ActivityRedEnvelopeType
        // NetMsg_ActivityDailyChargeType
        // NetMsg_ActivityRetrieveReward
        // NetMsg_ActivityGrowthFund
        {"NetMsg_Charge", NetMsg_Charge::Init},
        {"NetMsg_QuestionList", NetMsg_QuestionList::Init},
        // NetMsg_FixEquip
        // NetMsg_TeamBatlle
        // NetMsg_GroupCompPrepare
        // NetMsg_GroupCompetition
        // NetMsg_GroupSecret
        // NetMsg_GroupCopyCmd
        {"NetMsg_MagicEquipFetter", NetMsg_MagicEquipFetter::Init},
        // NetMsg_RandomBoss
        // NetMsg_GroupCompetitionBattle
        // NetMsg_PrecisionMarket
        // NetMsg_Praise
        // NetMsg_SendCard
        // NetMsg_SpriteAttach
        // NetMsg_Saloon
        // NetMsg_WorldBoss
        // NetMsg_ShenGongBao
        {"RedPointDataSync", RedPointDataSync::initNetMessageMonitor},
        {"NetMsg_Privilege", PrivilegeDataMgr::NetMsg_Privilege::Init},
        // NetMsg_Fashion
        // NetMsg_PeakArena
        // NetMsg_FightGrowth
        // NetMsg_CommonSoul
        // NetMsg_RechargeRank
        // NetMsg_NewGuideClosure
        {"NetMsg_Config", NetMsg_Config::Init},
    };
}

/// At logout: whatever belongs to the player ends.
CoreHooks::Steps Reset()
{
    return {
        {"forgetting the screens", [] { UIManager::Instance().CleanStackViewList(); }},
        {"telling of the logout",
         [] { UIEventMgr::Raise(GameMainEvent::OnLogout, engine::Ref<engine::Component>(Main::Instance())); }},
        {"ending the network's session", NetworkSession::End},
        {"emptying the shared instances", DefaultSingletonPool::Clean},
        {"ConfigMgr", [] { ConfigMgr::Instance().Reset(); }},
        {"SDKMgr", [] { SDKMgr::Instance().Reset(); }},
    };
}

// clang-format on

std::vector<SoundRule> SoundRules()
{
    std::vector<SoundRule> rules;
    for (const auto& row : CONFIG_Sound::SoundPriority::Values())
    {
        rules.push_back({.type = row->SoundTypeField,
                         .priority = row->priority,
                         .checkPriorityList = row->GetCheckPriorityList(),
                         .reduceVolume = row->reduceVolume,
                         .volumeChangeSpeed = row->VolumeChangeSpeed(),
                         .changeTimerSpeed = row->ChangeTimerSpeed(),
                         .durationTimes = row->DurationTimes()});
    }
    return rules;
}

/// Empty for a line that can't be read.
std::string DecipherScriptEntry(const std::string& line, const std::string& password)
{
    std::string entry;
    SafeRun("deciphering the list of script files", [&] { entry = TextCipher::Decrypt(line, password); });
    return entry;
}

/// With one button.
void ShowBox(const std::string& content, const std::string& button, const std::function<void()>& onClick)
{
    UIMsgBox::Show(content, button, eMsgBoxType::MB_OK,
                   [onClick](eMsgBoxType)
                   {
                       if (onClick)
                       {
                           onClick();
                       }
                   });
}

/// With "no" and "yes".
void Ask(const std::string& content, const std::function<void()>& onYes)
{
    UIMsgBox::Show(content, {}, eMsgBoxType::MB_YESNO,
                   [onYes](eMsgBoxType answer)
                   {
                       if (answer == eMsgBoxType::MB_YES && onYes)
                       {
                           onYes();
                       }
                   });
}

void FillCoreHooks()
{
    CoreHooks hooks;
    hooks.launchManagers = LaunchManagers();
    hooks.startUpManagers = StartUpManagers();
    hooks.commands = Commands();
    hooks.bootComponents = BootComponents();
    hooks.firstLogin = FirstLogin();
    hooks.staticInitialization = StaticInitialization();
    hooks.loginRegistrations = LoginRegistrations();
    hooks.reset = Reset();
    hooks.readDeviceInfo = DeviceInfo::InitDeviceInfo;
    hooks.checkForUpdate = [] { ResourceUpdateManager::Instance().Check(); };
    hooks.showProgress = [](int32_t maximum, const std::string& text)
    { UIResUpdateLogic::Instance().ShowCommonView(maximum, text); };
    hooks.setProgress = [](int32_t value) { UIResUpdateLogic::Instance().SetCurrentSize(value); };
    hooks.addProgress = [](int32_t more) { UIResUpdateLogic::Instance().AppendSize(more); };
    hooks.isLoginWithoutSdk = [] { return ResourceUpdateManager::Instance().GetNoSdkLogin(); };
    hooks.sendHeartBeat = NetMsg_Login::HeartBeat;
    hooks.checkRequestTimeOuts = [] { NetworkTaskMgr::Instance().OnUpdateTask(); };
    hooks.isConnected = [] { return NetworkManager::Instance()->IsConnect(); };
    hooks.soundRules = SoundRules;
    hooks.heroVoice = [](const std::string& heroId)
    {
        const auto row = CONFIG_role::RoleCfg::GetByKey(heroId);
        return row ? row->voice : std::string();
    };
    hooks.decipher = DecipherScriptEntry;
    hooks.showBox = [](const std::string& text, std::function<void()> onClick) { ShowBox(text, {}, onClick); };
    hooks.closeAllViews = [] { UIManager::Instance().ClearAllView(true); };
    hooks.showLoadingScreen = LoadSceneView::Show;
    hooks.setLoadingProgress = LoadSceneView::SetProgress;
    hooks.closeLoadingScreen = LoadSceneView::End;
    hooks.mainRoleId = GameData::GetMainRoleUserIDbyDataHolder;
    hooks.reconnect = [] { NetworkConnectorMgr::Instance().LauchReConnectEvent(); };
    hooks.showLoginBackground = LoginBackGoundLogic::show;
    hooks.showAccountLogin = LoginAndRegistLogic::show;
    hooks.showLoadGame = LoadGameLogic::show;
    hooks.refreshLoadGame = LoadGameLogic::Refresh;
    CoreHooks::Instance() = std::move(hooks);
}

void JoinSdk()
{
    SDKHandlerFactory::Clear();
    SDKMgr& sdk = SDKMgr::Instance();
    sdk = {}; // one process may start the client twice

    CoreHooks& core = CoreHooks::Instance();
    core.initSdk = [&sdk] { sdk.InitSDK(); };
    core.hasSdk = [&sdk] { return sdk.HaveSDK(); };
    core.logoutOfSdk = [&sdk] { sdk.Logout(); };
    core.askToExit = [&sdk] { sdk.Exit(); };
    core.isLoggedIn = [&sdk] { return sdk.LoginGame; };
}

void FillInstallStatistics()
{
    InstallStatistics& statistics = InstallStatistics::Instance();
    statistics.deviceId = [] { return LogService::getPhoneInfo().imei.value_or(""); };
    statistics.systemVersion = [] { return LogService::getPhoneInfo().systemVersion.value_or(""); };
}

void FillPlatformHooks()
{
    PlatformHooks& hooks = PlatformHooks::Instance();
    hooks.clientVersion = [] { return ResourceUpdateManager::Instance().GetVersionInfo(); };
    hooks.logServerAddress = [] { return ResourceUpdateManager::Instance().GetLogServerAddress(); };
}

void FillNetworkHooks()
{
    NetworkHooks& hooks = NetworkHooks::Instance();
    hooks.returnToLogin = [] { GameController::Instance().ResetLogin(true); };
    hooks.showWaiting = [](const std::string& text) { UIWaiting::Show(text); };
    hooks.closeWaiting = UIWaiting::Close;
    hooks.showBox = ShowBox;
    hooks.showTips = [](const std::string& text) { UIMsgTips::Show(text); };
    hooks.topViewId = [] { return static_cast<int32_t>(UIManager::Instance().GetCurrentShownViewId()); };
    hooks.reportWeakNetwork = LogService::SendWeakNetLog;
    hooks.accountId = []
    {
        const auto account = GameController::Instance().AccountData;
        return account ? std::optional(account->accountId) : std::nullopt;
    };
    hooks.zoneId = []
    {
        const std::optional<tagZoneInfo>& zone = ZoneListMgr::Instance().LastZone;
        return zone ? std::optional(zone->zoneId) : std::nullopt;
    };
    hooks.executePopupEvent = [](UISeqPopupExecuteEvent event) { UIManager::Instance().ExecutePopupEvent(event); };
    hooks.redPointVersion = [] { return RedPointDataSync::Instance().Version; };
    // addClientProgress: AllPlayData
}

/// The row of a picture that players choose: their records name it by spriteId.
template <class Row>
std::optional<UtilHooks::NamedSprite> FindChosen(const std::string& imageId)
{
    for (const auto& row : Row::Values())
    {
        if (row->spriteId == imageId)
        {
            return UtilHooks::NamedSprite{row->spriteName, row->atlas};
        }
    }
    return {};
}

void FillUtilHooks()
{
    UtilHooks hooks;
    hooks.chineseText = [](const std::string& key) { return ChineseCfgHelper::Instance().GetString(key); };
    hooks.headPortrait = FindChosen<CONFIG_setting::headCfg>;
    hooks.headFrame = FindChosen<CONFIG_setting::headBoxCfg>;
    hooks.heroHead = [](const std::string& heroId)
    {
        const auto row = CONFIG_role::RoleCfg::GetByKey(heroId);
        return row ? row->battleIcon : std::string();
    };
    hooks.attributeName = [](const std::string& field)
    {
        const auto row = CONFIG_AttributeLanguage::AttributeLanguageCfg::GetByKey(field);
        return row ? row->chinese : std::string();
    };
    hooks.viewLevelPriority = [](ViewID view)
    {
        const auto row = TemplateMapHelper::Instance().GetCfg(view);
        return row ? row->levelPriority : 0;
    };
    hooks.atlas = [](const std::string& path) { return UIAtlasUtil::Create(path); };
    hooks.amountOf = [](eSpecialItemId currency) { return GameData::MainRole()->AmountOf(currency); };
    hooks.ask = Ask;
    hooks.showTip = [](const std::string& text) { UIMsgTips::Show(text); };
    hooks.drawWithWidget = [](engine::SceneObject& effect, engine::Widget* widget)
    {
        if (auto* follower = effect.Get<UIEffectToWidget>())
        {
            follower->parentWidget = widget;
        }
    };
    hooks.itemIcon = [](const std::string& itemId)
    {
        const auto row = ItemCfgHelper::GetConfig(ParseInt(itemId));
        return row ? std::optional(UtilHooks::NamedSprite{row->icon, row->atlas}) : std::nullopt;
    };
    hooks.heroQuality = [](const std::string& qualityId)
    {
        const auto row = RoleQualityCfgHelper::Instance().GetCfg(qualityId);
        return row ? std::optional(UtilHooks::HeroQuality{row->quality, row->careerIcon, row->careerName})
                   : std::nullopt;
    };
    hooks.qualityFrame = [](const std::string& colour)
    {
        const auto row = RoleQualityColorCfgHelper::Instance().GetCfg(colour);
        return row ? std::optional(row->qualityBG) : std::nullopt;
    };
    hooks.showVip = [] { FeatureHooks::Instance().showVip(eChargeEntranceType::Tips); };
    hooks.showGoldHand = [] { FeatureHooks::Instance().showGoldHand(); };
    hooks.askForPowerOffer = [] { FeatureHooks::Instance().askForPower(); };
    // buyPower: NetMsg_Main with BUY_POWER
    // unitRenderers: battle unit; battleCamera: CameraMgr
    // guideUpdate, guideHiding: AllPlayData; depthInUI: GuideSupporter
    UtilHooks::Instance() = std::move(hooks);
}

std::optional<std::string> ReadTable(const std::string& path)
{
    const std::shared_ptr<const engine::TextAsset> table = AssetManager::LoadConfig(path);
    return table ? std::optional<std::string>(table->Text()) : std::nullopt;
}

std::optional<TableHooks::MainRole> MainRoleForTables()
{
    const tagPlayerData& role = *GameData::MainRole();
    if (!GameData::IsMainRoleCreated())
    {
        return std::nullopt;
    }
    return TableHooks::MainRole{
        .career = role.Career(), .sex = role.Sex(), .level = role.Level(), .vipLevel = role.Vip()};
}

/// The tables name buttons of the main screen. For all other screens: GuideSupporter.
engine::SceneObject* FindOnMainScreen(const std::string& name, bool)
{
    const auto* const screen = UIManager::Instance().GetView<MainViewNew>();
    return screen ? screen->FindTransform(name) : nullptr;
}

void FillViewHooks()
{
    ViewHooks& hooks = ViewHooks::Instance();
    hooks.viewClasses = AllViews();
    hooks.isFeatureOpen = [](int32_t feature)
    { return OpenLevelLimitHelper::CheckOpenIsTips(static_cast<eOpenLevelType>(feature), true); };
    hooks.itemTips = CommonTipsFactory::GetTipsContent;
    hooks.linkTips = CommonTipsFactory::GetHyperTipsContent;
    // monsterTips: campaign
    // whenMainCityRecovered: TeamBattleTipMessages::CheckAndShowMessage
}

void FillFeatureHooks()
{
    FeatureHooks& hooks = FeatureHooks::Instance();
    hooks.makeRoleModel = [](engine::SceneObject& parent, int32_t modelId)
    { return ModelCreater::CreatModelFromPool(&parent, modelId); };
    hooks.makeMainRoleModel = [](engine::SceneObject& parent, ViewID view)
    { return RoleMgr::PlayerModel(&parent, view); };
    hooks.makePlayerModel = [] { return RoleMgr::PlayerModelNotPool(nullptr); };
    hooks.makeDressedModel = [](const FashionUsed& fashion, int32_t modelId, engine::SceneObject* parent, ViewID view)
    {
        return ModelCreater::CreateRoleAndPetModelWithDefault(&fashion, modelId, parent,
                                                              static_cast<eCareerType>(fashion.career),
                                                              static_cast<eSex>(fashion.gender), view);
    };
    hooks.heroGrade = [](int32_t modelId, int32_t star)
    { return HeroRatingLogic::GetHeroRatingData(modelId, star).ratingTex(); };
    hooks.isLinkUpdateOffered = []
    {
        const ResVersion& version = ResourceUpdateManager::Instance().GetUpdateVersion();
        return version.patchInstall == PatchInstall::PATCH_LINK && !version.force;
    };
    hooks.showUpdateDialog = []
    {
        const ResVersion& version = ResourceUpdateManager::Instance().GetUpdateVersion();
        UpdateDialogLogic::ShowView(version.reward, version.tips);
    };
}

void JoinScripts()
{
    ScriptTypes::Describe({
        DescribeEngine, DescribeWidgets, DescribeCore, DescribeViews, DescribeScriptLayer, DescribePlatform,
        DescribePlayer, DescribeRedPoints, DescribeHeroes,
        // EmojiExtension
        // ArmyInfo, ArmyInfoHelper, BattleDataMgr, ArenaMgr, UIGoldpointLogic
    });
    UIEventMgr::SetScriptHook(LuaMessageCenter::Send);
    LuaBridge::SetUIClickExecutor(UIUtility::SetSceneObjectClickEvent);
    NetworkHooks::Instance().onSocket = [](int32_t code) { LuaUtil::CallMethod("Network", "OnSocket", {code}); };

    ViewHooks& views = ViewHooks::Instance();
    views.callScript = [](std::string_view function, ViewID view)
    {
        if (LuaManager* const scripts = LuaManager::Instance())
        {
            scripts->CallFunction(function, {view});
        }
    };
    views.runScriptFile = [](const std::string& path)
    {
        if (LuaManager* const scripts = LuaManager::Instance())
        {
            scripts->DoFile(path);
        }
    };
    views.scriptView = &LuaViewAdapter::StaticType();
}

} // namespace

void WireClient()
{
    RegisterCoreComponents();
    RegisterUtilComponents();
    RegisterUIComponents();
    RegisterStartupComponents();
    RegisterCityComponents();
    RegisterBattleComponents();
    engine::ComponentType::Register(GuiConsole::StaticType());
    engine::UIEvents::SetClickSound(MyUIEventListener::PlayClickSound);
    TableText::SetSource(ReadTable);
    TableHooks::Instance().mainRole = MainRoleForTables;
    TableHooks::Instance().hasItem = [](int32_t itemId) { return ItemCfgHelper::GetConfig(itemId) != nullptr; };
    // TableHooks: isPlotPending from PlotStatusMgr
    PlayerHooks::Instance().findTarget = FindOnMainScreen;
    PlayerHooks::Instance().showVip = [] { FeatureHooks::Instance().showVip(eChargeEntranceType::Privilege); };
    // PlayerHooks: ownsFashion from FashionDataHolder; commonGift from ComGiftCfg; showGainedHero: UIGainHeroScene
    // PlayerHooks: isCheckpointComplete from AllPlayData, checkpointName from CopyCfgHelper, winNotification from
    //     CopyDataMgr; careerChanged: CareerLogic::succeedChange
    // LoginHooks: setGuideProgress from GuidanceNet, setPlotProgress from NetMsg_PlotRec; showNotices: NoticeMainLogic
    FillCoreHooks();
    JoinSdk();
    FillInstallStatistics();
    FillPlatformHooks();
    FillNetworkHooks();
    FillViewHooks();
    FillFeatureHooks();
    FillUtilHooks();
    JoinScripts();
}
