/*
 * Prepares the data of the next battle and loads its scene. A server reply, or callers directly,
 * supply armies as objects or JSON texts; these are turned into role data and stored by team or
 * round in the current Battle. SetBattleData starts a fresh Battle, so it has to run before any
 * teams are set, while items set earlier are carried over. EnterBattle comes last, since it leaves
 * the present views and loads the field.
 */
#include "battle/flow/BattleDataMgr.h"

#include "battle/Battle.h"
#include "battle/BattleHooks.h"
#include "battle/BattleKinds.h"
#include "battle/flow/BattleObjectPreLoader.h"
#include "battle/units/BattleRoleControl.h"
#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyDataMgr.h"
#include "campaign/CopyUtil.h"
#include "core/CoreHooks.h"
#include "core/GameDebug.h"
#include "core/LoadSceneLogic.h"
#include "core/LocalDataMgr.h"
#include "core/SoundManager.h"
#include "core/UIEventMgr.h"
#include "lineup/ArmyInfoHelper.h"
#include "net/DataSynHelper.h"
#include "net/RequestSender.h"
#include "playerdata/tagRoleData.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/MsgDef/MsgDef.pb.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"

using Armies = BattleDataMgr::Armies;
using Texts = BattleDataMgr::Texts;

namespace
{

using Response = BattleServer::BattleServerResponse;

/// Where a level is fought whose own scene can't be loaded.
constexpr const char* UsualField = "200101";

// Falls back to the usual field if the scene can't be loaded. The fallback itself isn't retried,
// which keeps a failing load from repeating forever.
void LoadField(const std::string& scene)
{
    using InterLayer::LoadSceneLogic;
    BattleObjectPreLoader::InitPreLoader();
    LoadSceneLogic::Show(
        scene, true,
        [isUsual = scene == UsualField](bool isLoaded)
        {
            if (!isLoaded && !isUsual)
            {
                // The second load waits until the loader reports that the first is over instead of
                // starting inside its callback.
                LoadSceneLogic::WhenLoaded([] { LoadField(UsualField); });
            }
        },
        {}, BattleObjectPreLoader::Load);
}

// Sends the request and ends in one of two ways: onSuccess with the reply, or a message on screen
// followed by onRefusal. The latter may be empty; onSuccess may not.
void RequestBattle(const CopyCfg& level, const BattleServer::BattleServerPara& parameters,
                   std::function<void(const Response&)> onSuccess, std::function<void()> onRefusal)
{
    BattleServer::BattleServerRequest request;
    request.set_requesttype(BattleServer::GetBattleInfo);
    request.set_copytype(level.levelType);
    *request.mutable_paraforcopy() = parameters;
    const auto refuse = [onRefusal = std::move(onRefusal)]
    {
        UIMsgTips::ShowText("请求数据错误!");
        if (onRefusal)
        {
            onRefusal();
        }
    };
    RequestSender::SendMessage<Response>(
        MsgDef::MSG_BATTLE_SERVER, request,
        [=](const std::shared_ptr<Response>& reply)
        {
            // A missing reply is treated like a refused one.
            const bool isSuccess = reply && reply->resulttype() == BattleServer::Success;
            isSuccess ? onSuccess(*reply) : refuse();
        },
        [=](int32_t code, const std::string&)
        {
            if (code != NetworkTask::TimeOutCode) // then it is sent again, and the reply decides
            {
                refuse();
            }
        });
}

Texts ToTexts(const google::protobuf::RepeatedPtrField<std::string>& texts)
{
    return {texts.begin(), texts.end()};
}

// Keeps one entry for each text, so the position of a text becomes the team or round number of its
// army.
Armies ToArmies(const Texts& texts)
{
    Armies armies;
    for (const std::string& text : texts)
    {
        armies.push_back(ArmyInfo::fromJson(text));
    }
    return armies;
}

// --- teams

using Role = BattleRoleControl::Role;

/// Main roles and heroes: all share the army's weapon, the main role alone wears its fashion.
Role DescribePlayer(const ArmyInfo& army, const ArmyHero& fighter, bool isMainPlayer)
{
    return std::make_shared<BattleRoleData>(fighter, isMainPlayer, army.armyMagic,
                                            isMainPlayer ? army.armyFashion.get() : nullptr);
}

// Takes the army and the flag only to share DescribePlayer's signature, so that Describe can use
// either. Monsters get neither weapon nor fashion from the army.
Role DescribeMonster(const ArmyInfo&, const ArmyHero& fighter, bool)
{
    return std::make_shared<BattleRoleData>(fighter);
}

// The main role, if there is one, comes first and the heroes follow in their order; empty places
// are skipped.
BattleRoleControl::Team Describe(const ArmyInfo& army, decltype(DescribePlayer)* describe)
{
    BattleRoleControl::Team team;
    if (army.player)
    {
        team.push_back(describe(army, *army.player, true));
    }
    for (const std::shared_ptr<ArmyHero>& hero : army.heroList)
    {
        if (hero)
        {
            team.push_back(describe(army, *hero, false));
        }
    }
    return team;
}

void SetEnemyTeam(int32_t index, const BattleRoleControl::Team& team)
{
    BattleRoleControl& teams = Battle::Current().teams;
    // Cleared first, so setting a team twice replaces it instead of doubling it.
    teams.ClearEnemyTeamRoleDataWithIndex(index);
    for (const Role& role : team)
    {
        teams.AddRoleDataToEnemyTeam(index, role);
    }
}

/// One army for each round.
template <class SetTeam>
void SetRounds(const Armies& armies, SetTeam setTeam)
{
    // An empty list changes nothing, not even the number of rounds.
    if (armies.empty())
    {
        return;
    }
    // Three armies make TotalRound 3 and are stored under 0, 1 and 2.
    Battle::Current().info.TotalRound = static_cast<int32_t>(armies.size());
    for (size_t i = 0; i < armies.size(); ++i)
    {
        setTeam(static_cast<int32_t>(i), armies[i]);
    }
}

} // namespace

BattleDataMgr& BattleDataMgr::Instance()
{
    static BattleDataMgr instance;
    return instance;
}

// Does the whole way from request to scene. The caller's onAnswer runs after a successful reply
// but before any battle data changes.
void BattleDataMgr::RequestEnterBattle(const CopyCfg& level, GameSceneType returnScene,
                                       const BattleServer::BattleServerPara& parameters, std::function<void()> onAnswer,
                                       std::function<void()> onRefusal)
{
    RequestBattle(
        level, parameters,
        [this, level, returnScene, onAnswer = std::move(onAnswer)](const Response& reply)
        {
            if (onAnswer)
            {
                onAnswer();
            }
            // Begins the new Battle, so the armies below must be stored after it; stored earlier,
            // they would go to the old one.
            SetBattleData(level, reply.battletype());
            SetBattleRoleData(ToTexts(reply.myarmyinfo()));
            const bool isMonsters = reply.battletype() == static_cast<int32_t>(BattleSceneType::PVE_NORMAL_SERVER);
            const Texts enemies = ToTexts(reply.enemyarmyinfo());
            isMonsters ? SetBattleMonsterData(enemies) : SetBattleEnemyData(enemies);
            EnterBattle(level.levelID, returnScene);
        },
        std::move(onRefusal));
}

// Only passes on the battle type and the army texts. Beginning a battle and entering it are left
// to onAnswer, which must not be empty.
void BattleDataMgr::RequestEnterBattle(const CopyCfg& level, const BattleServer::BattleServerPara& parameters,
                                       Answer onAnswer, std::function<void()> onRefusal)
{
    RequestBattle(
        level, parameters,
        [onAnswer = std::move(onAnswer)](const Response& reply)
        { onAnswer(reply.battletype(), ToTexts(reply.myarmyinfo()), ToTexts(reply.enemyarmyinfo())); },
        std::move(onRefusal));
}

// Announces the end of the former battle, then begins a new one that inherits its items and
// special item info.
Battle& BattleDataMgr::BeginBattle()
{
    UIEventMgr::Raise(BattleEnums::eBattleStatus::BattleEnd);
    const BattleInfo& before = Battle::Current().info;
    // Both are copied by value because the reference belongs to the battle that Begin is about to
    // replace.
    const std::vector<TagItemInfo> items = before.m_ItemList;
    const ESpecialItemInfo special = before.eSpecialInfo;
    Battle& battle = Battle::Begin();
    battle.info.m_ItemList = items;
    battle.info.eSpecialInfo = special;
    return battle;
}

void BattleDataMgr::SetBattleData(const CopyCfg& level, int32_t battleType)
{
    const auto record = CopyDataMgr::Instance().GetCopyLevelRecordByLevelID(level.levelID);
    BattleInfo& info = BeginBattle().info;
    info.haveCleared = record->passStar > 0;
    info.PlotDesc = info.haveCleared ? "0,0" : level.storyLevel;
    // Low effects apply only if 0 is stored for this main role; with nothing stored the default of
    // 1 keeps them off.
    info.LowSetting = LocalDataMgr::GetInt(CoreHooks::Instance().mainRoleId() + "GameFx", 1) == 0;
    // A battle type of 0 means that none was given: with 0 and a level type of 3 the scene type is
    // 3, with 2 and 3 it is 2.
    info.SceneType = static_cast<BattleSceneType>(battleType != 0 ? battleType : level.battleType);
    info.MapID = level.mapID;
    info.CopyID = level.levelID;
    info.LevelType = level.levelType;
    info.battleMode = BattleKinds::Of(level.levelType).mode;
}

void BattleDataMgr::SetBattleRoleData(int32_t team, const Army& army)
{
    // Without an army the team keeps what it has.
    if (!army)
    {
        return;
    }
    BattleRoleControl& teams = Battle::Current().teams;
    teams.ClearOurTeamRoleDataWithIndex(team);
    for (const Role& role : Describe(*army, DescribePlayer))
    {
        teams.AddRoleDataToOurTeam(team, role);
    }
}

void BattleDataMgr::SetBattleRoleData(const Armies& armies)
{
    // The position in the list is the team number. Unlike the enemy armies these don't affect
    // TotalRound.
    for (size_t i = 0; i < armies.size(); ++i)
    {
        SetBattleRoleData(static_cast<int32_t>(i), armies[i]);
    }
}

void BattleDataMgr::SetBattleRoleData(const Texts& armies)
{
    SetBattleRoleData(ToArmies(armies));
}

void BattleDataMgr::SetBattleRoleData(const std::vector<std::shared_ptr<tagRoleData>>& roles,
                                      std::shared_ptr<ArmyMagic> magic)
{
    // An empty list is logged and leaves the earlier team in place.
    if (roles.empty())
    {
        GameDebug::LogError("[设置我方战斗角色数据不能为空！]");
        return;
    }
    const Army army = ArmyInfoHelper::buildArmy(roles);
    // A weapon passed in takes precedence over the one that buildArmy chose; null keeps that one.
    if (magic)
    {
        army->armyMagic = std::move(magic);
    }
    SetBattleRoleData(army);
}

// Enemy players are described like our own, with the army's weapon and the main role's fashion.
void BattleDataMgr::SetBattleEnemyData(int32_t team, const Army& army)
{
    if (army)
    {
        SetEnemyTeam(team, Describe(*army, DescribePlayer));
    }
}

void BattleDataMgr::SetBattleEnemyData(const Army& army)
{
    // Wrapped as a list of one, which also sets TotalRound to 1.
    SetBattleEnemyData(Armies{army});
}

void BattleDataMgr::SetBattleEnemyData(const Armies& armies)
{
    SetRounds(armies, [this](int32_t round, const Army& army) { SetBattleEnemyData(round, army); });
}

void BattleDataMgr::SetBattleEnemyData(const Texts& armies)
{
    SetBattleEnemyData(ToArmies(armies));
}

// Differs from SetBattleEnemyData only in describing the fighters as monsters.
void BattleDataMgr::SetBattleMonsterData(int32_t team, const Army& army)
{
    if (army)
    {
        SetEnemyTeam(team, Describe(*army, DescribeMonster));
    }
}

void BattleDataMgr::SetBattleMonsterData(const Army& army)
{
    SetBattleMonsterData(Armies{army});
}

void BattleDataMgr::SetBattleMonsterData(const Armies& armies)
{
    SetRounds(armies, [this](int32_t round, const Army& army) { SetBattleMonsterData(round, army); });
}

void BattleDataMgr::SetBattleMonsterData(const Texts& armies)
{
    SetBattleMonsterData(ToArmies(armies));
}

// Expects the battle data to be set already. An unknown level is ignored before views or sound are
// touched.
void BattleDataMgr::EnterBattle(int32_t levelId, GameSceneType returnScene)
{
    const auto level = CopyCfgHelper::Instance().GetCopyCfg(levelId);
    if (!level)
    {
        return;
    }
    // The views are saved before the scene changes, together with the scene to return to.
    UIManager::Instance().SaveCurrentShowViews(returnScene);
    SoundManager::Instance().StopBgSound();
    LoadField(level->battleSceneID.empty() ? UsualField : level->battleSceneID);
}

// Replaces the items in the current battle. Calling it before SetBattleData is fine, because
// BeginBattle carries them over. Texts that yield no item are left out.
void BattleDataMgr::SetBattleItem(const std::vector<std::string>& items)
{
    ClearBattleData();
    ClearESpecialItemInfo(); // that of a battle that was left or lost
    for (const std::string& text : items)
    {
        if (const auto item = CopyUtil::DepartStringToItemInfo(text))
        {
            Battle::Current().info.m_ItemList.push_back(*item);
        }
    }
}

// The reference points into the current battle's info, so copy the list if it is needed after
// another battle begins.
const std::vector<TagItemInfo>& BattleDataMgr::GetBattleItem() const
{
    return Battle::Current().info.m_ItemList;
}

void BattleDataMgr::ClearBattleData()
{
    Battle::Current().info.m_ItemList.clear();
}

void BattleDataMgr::SetESpecialItemInfo(const std::string& json)
{
    // Clearing first keeps values of an earlier battle from showing through where the JSON doesn't
    // mention a field. Empty text therefore just resets the info.
    ClearESpecialItemInfo();
    if (!json.empty())
    {
        DataSynHelper::UpdateObject(Battle::Current().info.eSpecialInfo, json);
    }
}

const ESpecialItemInfo& BattleDataMgr::GetESpecialItemInfo() const
{
    return Battle::Current().info.eSpecialInfo;
}

void BattleDataMgr::ClearESpecialItemInfo()
{
    Battle::Current().info.eSpecialInfo = {};
}

// Goes straight to the battle's hook; nothing is kept here.
void BattleDataMgr::SetPeakArenaBattleViewData(const std::shared_ptr<IPeakBattleTopBarInfo>& data)
{
    BattleHooks::Instance().setPeakArenaViewData(data);
}

void BattleDataMgr::SetTeamBattleBattleViewData(const std::shared_ptr<TeamBattleBattleViewData>& data)
{
    BattleHooks::Instance().setTeamBattleViewData(data);
}
