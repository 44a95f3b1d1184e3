/*
 * Runs the scene in which plots are tried out: it starts the client, gives it a made-up player,
 * and moves between the main city, a level's empty field and its fight. The player's records go
 * through the data holders as sync messages, so no login is needed. PlotCopyData keeps the
 * settings and outlives scene loads; its bar calls the switches, which check again whether the
 * move is possible. Leaving the city sets the mode first and then loads the field or fills
 * Battle::Current() before the fight is entered.
 */
#include "editors/plot/PlotEditorScene.h"

#include "battle/Battle.h"
#include "battle/BattleEvents.h"
#include "battle/flow/BattleDataMgr.h"
#include "battle/flow/BattleEventControl.h"
#include "battle/flow/StageControl.h"
#include "battle/hud/DropBoxMgr.h"
#include "battle/hud/UIBattleMgr.h"
#include "battle/units/BattleRoleControl.h"
#include "battle/units/FightForceFactory.h"
#include "campaign/CopyCfgHelper.h"
#include "core/AssetManager.h"
#include "core/LoadSceneLogic.h"
#include "core/MainSceneEvent.h"
#include "core/SoundManager.h"
#include "core/StartClientFor.h"
#include "core/UIEventMgr.h"
#include "editors/plot/UIPlotEditFile.h"
#include "engine/App.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "engine/ui/Panel.h"
#include "engine/ui/UIRoot.h"
#include "guide/GuidanceMgr.h"
#include "hero/RoleCfgHelper.h"
#include "maincity/MainCityOpenWindow.h"
#include "playerdata/GameData.h"
#include "playerdata/HeroHolders.h"
#include "playerdata/UserHolders.h"
#include "playerdata/tagItemData.h"
#include "protocol/DataSyn/DataSyn.pb.h"
#include "protocol/ItemBag/ItemBag.pb.h"
#include "story/PlotPlayMgr.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/UIUtility.h"
#include "ui/ViewTypes.h"
#include "util/JsonRecord.h"

using engine::SceneObject;
using InterLayer::LoadSceneLogic;

namespace
{

engine::Ref<PlotCopyData> g_harness; // that woke last

/// As the server would send it.
template <class T>
DataSyn::MsgDataSyn Synced(DataSyn::eSynType type, const T& record)
{
    DataSyn::MsgDataSyn message;
    message.set_syntype(type);
    message.set_synoptype(DataSyn::UPDATE_SINGLE);
    DataSyn::SynData& item = *message.add_syndata();
    item.set_id("1");
    // The record goes in as JSON text, written by its field description, so its type needs a
    // RecordTypeOf.
    item.set_jsondata(Json::Write(JsonRecord::WriteValues(RecordTypeOf<T>(), &record)));
    return message;
}

// Place 0 marks the main player, so heroes must be given places from 1 on. A template id without a
// configuration adds nobody and reports nothing.
void AddToOurTeam(const std::string& templateId, int32_t position, const tagMagicData* magic = nullptr)
{
    if (const RoleCfgHelper::Pointer role = RoleCfgHelper::GetCfg(templateId))
    {
        const bool isMainPlayer = position == 0;
        Battle::Current().teams.AddRoleDataToOurTeam(
            0, std::make_shared<BattleRoleData>(*role, isMainPlayer, position,
                                                FightForceFactory::CreateRoleFightForce(*role), magic));
    }
}

bool IsInCity()
{
    return engine::Scene::ActiveName() == SceneType::MainCity;
}

} // namespace

// --- the client

COMPONENT_TYPE(PlotMain) {}

// Takes the first one found if the scene has several, and makes an object for it if there is none.
// It searches anew at each call, so a caller does better to keep the reference.
PlotMain& PlotMain::Instance()
{
    const std::vector<PlotMain*> found = SceneObject::FindAll<PlotMain>();
    return found.empty() ? *SceneObject::Create("PlotMain")->Add<PlotMain>() : *found.front();
}

void PlotMain::OnWake()
{
    engine::App::SetScreenAwake(true);
    // Nothing is left to do after the start, hence the empty callback; the other two components
    // use theirs to go on.
    StartClientFor(*this, [] {});
}

// --- the player

COMPONENT_TYPE(PlotEditMgr)
{
    type.Field("scene", &PlotEditMgr::sceneId).Field("mainRole", &PlotEditMgr::createMainRoleModelId);
}

void PlotEditMgr::OnWake()
{
    // The role waits for the callback because CreateMainRole looks up a configuration and fills
    // the data holders.
    StartClientFor(*this, [this] { CreateMainRole(); });
}

// Builds three records that share the id "plot", which ties the user, his game data and his role
// together. The model id must have a configuration with one star, since name and sex are read from
// it.
void PlotEditMgr::CreateMainRole() const
{
    const RoleCfgHelper::Pointer role = RoleCfgHelper::GetByModelIdAndStar(createMainRoleModelId, 1);
    const std::string id = "plot";
    UserGameData game;
    game.userId = id;
    UserData user;
    user.userId = id;
    user.userName = role->name;
    user.sex = static_cast<eSex>(role->sex);
    const RoleBaseInfo base = {.id = id, .modeId = createMainRoleModelId, .level = 1, .starLevel = 1};

    GameData::Instance(); // hears of the records
    UserGameDataHolder::Instance().SynData(Synced(DataSyn::USER_GAME_DATA, game));
    UserDataHolder::Instance().SynData(Synced(DataSyn::USER_DATA, user));
    RoleBaseDataHolder::Instance().SynData(Synced(DataSyn::ROLE_BASE_ITEM, base));
}

// --- field and fight

COMPONENT_TYPE(PlotCopyData)
{
    // Some names differ from the members they set: "level" is copyId, "heroes" is heroList and
    // "mainRole" is mainRoleId.
    type.Field("level", &PlotCopyData::copyId)
        .Field("mainRole", &PlotCopyData::mainRoleId)
        .Field("heroes", &PlotCopyData::heroList)
        .Field("magic", &PlotCopyData::magicId)
        .Field("magicLevel", &PlotCopyData::magicLevel)
        .Field("battleTime", &PlotCopyData::battleTime)
        .Field("hasEnemy", &PlotCopyData::hasEnemy)
        .Field("mode", &PlotCopyData::mode)
        .Field("needBattleResult", &PlotCopyData::needBattleResult)
        .Field("needBattleEvent", &PlotCopyData::needBattleEvent);
}

PlotCopyData* PlotCopyData::Instance()
{
    return g_harness.Get();
}

bool PlotCopyData::NeedBattleDebugEvent()
{
    return !g_harness || g_harness->needBattleEvent;
}

void PlotCopyData::OnWake()
{
    g_harness = this;
    // Each switch loads another scene. The settings, the mode and the bar's click handlers, which
    // hold this object's pointer, have to last through that.
    Owner()->SurviveSceneLoads();
    StartClientFor(*this, [this] { Begin(); });
}

void PlotCopyData::OnDestroyed()
{
    // Takes back the event registration made in Begin. The bar hangs below the UI root and not
    // below this component's owner, so it has to be destroyed by hand; it is null if Begin never
    // ran.
    m_untilDestroyed.Run();
    if (m_bar)
    {
        m_bar->Destroy();
    }
}

void PlotCopyData::Begin()
{
    UIPlotEditFile::Open();
    OpenBar();
    m_untilDestroyed += UIEventMgr::Register(MainSceneEvent::BeforeShowMainView,
                                             [] { GuidanceMgr::Instance().ShutDown(); }); // it would cover everything
    // The first load goes past SwitchTo, which would refuse it: the wanted mode is the one already
    // set.
    InitWithMode();
}

// Puts the bar below the UI root with a sort order taken from the top view at this moment. The
// three buttons go to the public switches, so a click is checked there too, whatever the button
// looked like.
void PlotCopyData::OpenBar()
{
    m_bar = AssetManager::LoadRes<SceneObject>("Assets/Prefab/UI/PlotEditor/UI_PlotModeBar.prefab");
    UIUtility::AddChildToTarget(engine::UIRoot::Current()->Owner(), m_bar.Get());
    m_bar->SetName("UI_PlotModeBar");
    m_bar->Get<engine::Panel>()->SetSortingOrder(UIUtility::GetTopViewSortOrder());
    UIUtility::SetClick(*m_bar, "Bar/RunButton", [this] { SwitchToRun(); });
    UIUtility::SetClick(*m_bar, "Bar/EditButton", [this] { SwitchToEdit(); });
    UIUtility::SetClick(*m_bar, "Bar/EndButton", [this] { SwitchToBattleEnd(); });
}

void PlotCopyData::OnFrame()
{
    // Frames may come before Begin has opened the bar.
    if (!m_bar)
    {
        return;
    }
    // DisableButton wants to know whether to disable, so the answer is turned round.
    const auto enable = [this](const char* button, bool isOfUse)
    { GameUtil::DisableButton(UIUtility::Find<engine::Button>(*m_bar, button), !isOfUse); };
    // These are the checks the switches use themselves. In the city with the mode at Edit and
    // nothing loading, only the run button works; on the field or in the fight only the end button
    // does.
    enable("Bar/RunButton", CanSwitchTo(EditorMode::Run));
    enable("Bar/EditButton", CanSwitchTo(EditorMode::Edit));
    enable("Bar/EndButton", CanEnd());
    UIUtility::Find(*m_bar, "Shield")->SetActive(IsInCity()); // without a login the main screen is of no use
}

// The mode stays what it was after the return to the city, so from there the way leads to the
// other mode. A scene that is still loading blocks every switch.
bool PlotCopyData::CanSwitchTo(EditorMode wanted) const
{
    return IsInCity() && mode != wanted && LoadSceneLogic::Loading().empty();
}

bool PlotCopyData::CanEnd()
{
    return !IsInCity() && LoadSceneLogic::Loading().empty();
}

void PlotCopyData::SwitchTo(EditorMode wanted)
{
    if (!CanSwitchTo(wanted))
    {
        return;
    }
    // What the editor's panel has paused or begun in the city ends there.
    UIBattleMgr::Instance().RecoverGame();
    if (PlotPlayMgr::Instance().IsPlaying())
    {
        PlotPlayMgr::Instance().EndPlot();
    }
    // Has to be set before InitWithMode, which chooses by it.
    mode = wanted;
    InitWithMode();
}

// Clears away the battle, its boxes and its music before the city is opened. The mode is left
// alone, and CanSwitchTo compares with it once the city is there.
void PlotCopyData::SwitchToBattleEnd()
{
    if (!CanEnd())
    {
        return;
    }
    BattleEventControl::InterruptBattle(Battle::Current());
    DropBoxMgr::Instance().DestroyAllBox();
    UIBattleMgr::Instance().ExitGame();
    SoundManager::Instance().StopBgSound();
    MainCityOpenWindow::BackMainSceen({});
}

void PlotCopyData::InitWithMode()
{
    mode == EditorMode::Run ? InitBattleData() : LoadField();
}

// An unknown level still gives a field, in scene "200101". The camera can be set only when the
// scene is there, so the callback takes its own copy of copyId, under the name of the
// configuration outside it.
void PlotCopyData::LoadField() const
{
    const auto level = CopyCfgHelper::Instance().GetCopyCfg(copyId);
    BattleDataMgr::BeginBattle(); // of no level: nobody comes to fight
    LoadSceneLogic::Show(level ? level->battleSceneID : "200101", true,
                         [level = copyId](bool) { StageControl::ChangeStageCamera(level, 1); });
}

void PlotCopyData::InitBattleData() const
{
    const auto level = CopyCfgHelper::Instance().GetCopyCfg(copyId);
    // Unlike LoadField, the fight has no scene to fall back on: without a configuration nothing is
    // loaded.
    if (!level)
    {
        return;
    }
    BattleDataMgr::Instance().SetBattleData(*level, 0);
    InitBaseData();
    InitMainRole();
    // Despite its name, the flag decides whether our own heroes join the main role.
    if (hasEnemy)
    {
        InitHeros();
    }
    BattleDataMgr::Instance().EnterBattle(level->levelID, GameSceneType::MainCity);
}

// The setting for the result's screen is turned round, as the battle asks whether it is not
// needed. The round's time is copied when the listener is registered, so a battleTime of 90 is
// written at each ROUND_BEGIN even if the setting changes during the fight.
void PlotCopyData::InitBaseData() const
{
    Battle& battle = Battle::Current();
    battle.info.m_ItemList = {{1, 1}};
    battle.info.m_UpHeroID.clear();
    battle.info.SceneType = BattleSceneType::PVE_NORMAL_LOCAL;
    battle.info.NoNeedShowBattleResult = !needBattleResult;
    battle.info.IsReported = false;
    // The level's own time is set later, but before the first clock starts.
    battle.events.Register(BattleEvent::ROUND_BEGIN,
                           [&info = battle.info, time = battleTime] { info.BattleTime = time; });
}

void PlotCopyData::InitMainRole() const
{
    // The item's attributes are passed as texts, so a magicLevel of 1 becomes "1".
    const auto magic = tagMagicData::CreateMagicItem(
        magicId,
        {{ItemBag::Magic_Level, std::to_string(magicLevel)}, {ItemBag::Magic_State, "1"}, {ItemBag::Magic_Exp, "0"}});
    AddToOurTeam(mainRoleId, 0, magic.get());
}

void PlotCopyData::InitHeros() const
{
    // An empty entry is skipped but still uses up its place: with "a", "" and "b" the heroes stand
    // at 1 and 3, since 0 belongs to the main role.
    for (size_t i = 0; i < heroList.size(); ++i)
    {
        if (!heroList[i].empty())
        {
            AddToOurTeam(heroList[i], static_cast<int32_t>(i) + 1);
        }
    }
}
