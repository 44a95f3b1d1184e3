/*
 * Prepares the hero lineups for the secret realms: one to attack a defender, one to change a
 * defending team and one to form a new team. Each ShowView stores its target in the singleton
 * before Init, because later callbacks read it from there. An attack first sends the chosen heroes
 * through GroupSecretLogic and enters the battle from the reply. The defending lineups share a
 * list of busy heroes and a confirm callback that ends in Leave. The helper functions at the end
 * are the way in for the screens.
 */
#include "guild/secretrealm/GroupSecretEmBattle.h"

#include "battle/flow/BattleDataMgr.h"
#include "campaign/CopyBattleResultLogic.h"
#include "campaign/CopyCfg.h"
#include "campaign/CopyCfgHelper.h"
#include "core/CommonConst.h"
#include "core/ScriptOverride.h"
#include "guild/secretrealm/GroupSecretAcceptInviteLogic.h"
#include "guild/secretrealm/GroupSecretHolders.h"
#include "guild/secretrealm/GroupSecretLogic.h"
#include "guild/secretrealm/GroupSecretResLogic.h"
#include "guild/secretrealm/GroupSecretTeamLogic.h"
#include "guild/secretrealm/GroupSecretUtil.h"
#include "guild/secretrealm/GroupSecretViewDataMgr.h"
#include "lineup/EmbattleFormationLogic.h"
#include "lineup/EmbattleView.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/BattleServer/BattleServer.pb.h"
#include "protocol/groupSecret/groupSecret.pb.h"
#include "tables/chineseString/ChineseString.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>
#include <utility>

// --- attacks

void GroupSecretEmBattleLogic::ShowView(const std::shared_ptr<const CopyCfg>& level, const Defender& defender)
{
    SCRIPT_OVERRIDE("GroupSecretEmBattleLogic", "ShowView", level, defender);
    Instance().defenderUser = defender;
    Instance().UpdateView(level);
    // The type is read from the parameter and not from copyCfg, which stays unset if a script
    // replaces UpdateView. The level must therefore not be null.
    Instance().Init(level->levelType);
}

void GroupSecretEmBattleLogic::UpdateView(const std::shared_ptr<const CopyCfg>& level)
{
    SCRIPT_OVERRIDE("GroupSecretEmBattleLogic", "UpdateView", level);
    copyCfg = level;
}

void GroupSecretEmBattleLogic::InitData()
{
    SCRIPT_OVERRIDE("GroupSecretEmBattleLogic", "InitData");
    GroupSecretUtil::FilerHeroList(m_AllheroList);
    m_EmbattleView->SetRivalTeamPanelActive(false);
    m_EmbattleView->SetSingleTeamPanelActive(true);
    m_EmbattleView->SetEmbattleTipInfo(
        FormatText(Text(TextKey::FightingNeedsHeroLevel), GroupSecretUtil::LowestHeroLevel()));
    InitDefaultData();
}

bool GroupSecretEmBattleLogic::IsDeath(const tagRoleData& hero) const
{
    const auto left = UserGroupSecretTeamDataHolder::Instance().GetHeroLeftInfo(hero.UUID());
    // A hero without a record counts as alive. With one, a curLife of 0 means dead, while 1 is
    // still enough to fight.
    return left && left->curLife < 1;
}

/// The main role stays, whatever has become of him.
void GroupSecretEmBattleLogic::InitEmbattlePostionScene()
{
    SCRIPT_OVERRIDE("GroupSecretEmBattleLogic", "InitEmbattlePostionScene");
    m_SelectList = RevertBattleFormation();
    // Heroes may have died since the formation was stored, so they are dropped before the total
    // and the stance are worked out. A dead main role passes here and is stopped in
    // BeginBattleCallback.
    std::erase_if(m_SelectList,
                  [this](const Role& role) { return !GameData::IsMainRole(role->UUID()) && IsDeath(*role); });
    SetTotalFight(m_SelectList);
    UpdateStanceAndFetter(m_SelectList, nullptr);
}

void GroupSecretEmBattleLogic::UpdateRolePanel()
{
    SCRIPT_OVERRIDE("GroupSecretEmBattleLogic", "UpdateRolePanel");
    if (!m_EmbattleView)
    {
        return;
    }
    // This has to be a copy: looking up the player with the subscript below adds an empty entry
    // when he has no record, and that must not end up in the holder.
    CurStates states = UserGroupSecretTeamDataHolder::Instance().GetAllHeroLeftInfo();
    const Role player = GameData::MainRole();
    const auto own = GetPlayerRoleInfo(player, m_CurrentEmbattlePos, states[player->UUID()]);
    m_EmbattleView->UpdateAllRolePanel(own.get(),
                                       GetEmbattleRoleInfoList(m_AllheroList, m_CurrentEmbattlePos, nullptr, states));
}

void GroupSecretEmBattleLogic::TouchHeroCallback(const Role& role)
{
    SCRIPT_OVERRIDE("GroupSecretEmBattleLogic", "TouchHeroCallback", role);
    if (IsDeath(*role))
    {
        return UIMsgTips::Show(CommonConst::EMBATTLE_TIPS_DEAD_HERO);
    }
    DefaultTouchHeroCallback(role, m_SelectList);
}

void GroupSecretEmBattleLogic::BeginBattleCallback()
{
    SCRIPT_OVERRIDE("GroupSecretEmBattleLogic", "BeginBattleCallback");
    // Needed although dead heroes are filtered out earlier, because that filter spares the main
    // role.
    if (IsDeath(*GameData::MainRole()))
    {
        return UIMsgTips::Show(CommonConst::EMBATTLE_TIPS_DEAD_HERO);
    }
    if (!copyCfg) // a script has taken it
    {
        return;
    }
    // The level test includes the limit: with a lowest level of 30, a hero at 30 passes and one at
    // 29 does not.
    DefaultBeginBattleCallback(
        copyCfg->levelID, [] { Instance().RequestCopyBattle(); },
        [lowest = GroupSecretUtil::LowestHeroLevel()](const tagRoleData& hero) { return hero.Level() >= lowest; });
}

void GroupSecretEmBattleLogic::RequestCopyBattle()
{
    // The battle waits for the defender's army. If none comes back, the player gets a message,
    // EnterBattle is not called and the lineup stays open.
    GroupSecretLogic::RequestAttackEnemy(static_cast<groupSecret::GroupSecretIndex>(defenderUser->index), m_SelectList,
                                         [](const std::shared_ptr<ArmyInfo>& army) {
                                             army ? Instance().EnterBattle() : UIMsgTips::Show(TextKey::NobodyDefends);
                                         });
}

void GroupSecretEmBattleLogic::EnterBattle()
{
    if (!copyCfg) // he has logged out meanwhile
    {
        return;
    }
    // Not run here but handed to RequestEnterBattle, so this method itself closes neither the team
    // view nor the lineup.
    const auto leave = []
    {
        GroupSecretTeamLogic::HideView();
        GroupSecretViewDataMgr::Instance().toBattle = true;
        Instance().Close();
    };
    BattleServer::BattleServerPara parameters;
    parameters.set_copyid(copyCfg->levelID);
    parameters.set_postypekey(GetPositionKey());
    // The battle parameters carry the defender's place as text, the same index that
    // RequestCopyBattle sent as an enum.
    parameters.set_optpara(std::to_string(defenderUser->index));
    BattleDataMgr::Instance().SetBattleItem({});
    BattleDataMgr::Instance().RequestEnterBattle(*copyCfg, GameSceneType::MainCity, parameters, leave);
}

// --- defenders

void GroupSecretDefendLineup::InitDataFor(std::vector<std::string> busyHeroes)
{
    // Stored before the rest of the setup, since IsSearching answers from this list.
    defendHeroIdList = std::move(busyHeroes);
    GroupSecretUtil::FilerHeroList(m_AllheroList);
    m_EmbattleView->SetEmbattleTipInfo(
        FormatText(Text(TextKey::DefendingNeedsHeroLevel), GroupSecretUtil::LowestHeroLevel()));
    // The screen's callback holds a weak pointer, so it neither keeps the lineup alive nor calls
    // one that is gone. The cast is sound because the pointer was taken from this very object.
    InitDataWithOk(
        [weak = weak_from_this()]
        {
            if (const auto self = std::static_pointer_cast<GroupSecretDefendLineup>(weak.lock()))
            {
                self->OKBattleCallback();
            }
        });
}

bool GroupSecretDefendLineup::IsSearching(const tagRoleData& hero) const
{
    // The main role is exempt even if his id is in the list, because every defending lineup starts
    // with him.
    return !GameData::IsMainRole(hero.UUID()) && std::ranges::count(defendHeroIdList, hero.UUID()) > 0;
}

void GroupSecretDefendLineup::TouchHeroCallback(const Role& role)
{
    if (IsSearching(*role))
    {
        UIMsgTips::Show(ChineseCfgHelper::Instance().GetString("GroupSecretInDefend"));
        return;
    }
    DefaultTouchHeroCallback(role, m_SelectList);
}

void GroupSecretDefendLineup::Leave()
{
    Close();
    if (m_EmbattleView)
    {
        UIManager::Instance().CloseView(*m_EmbattleView);
    }
}

// --- another team

void GroupSecretEmChangeTeam::ShowView(const std::string& realmId, const GroupSecretEmBattleLogic::Defender& defender)
{
    Instance().secretId = realmId;
    Instance().defendUser = defender;
    Instance().Init(-1);
}

void GroupSecretEmChangeTeam::InitData()
{
    const UserGroupSecretTeamData& player = UserGroupSecretTeamDataHolder::Instance().GetTeamData();
    // The ids of this team's own heroes are passed in to be left out of the busy list. Otherwise
    // IsSearching would refuse a touch on those who already stand here.
    InitDataFor(player.DefendHeroListNoCurSecret(defendUser->teamInfo.GetAllDefendHeroIds()));
}

/// The team as it stands there. Whoever has no place of his own gets a free one.
void GroupSecretEmChangeTeam::InitEmbattlePostionScene()
{
    const auto places = defendUser->teamInfo.GetHeroPosition();
    m_SelectList = {GameData::MainRole()};
    std::vector<int32_t> taken;
    RoleList placeless;
    for (const Role& hero : m_AllheroList)
    {
        const auto place = places.find(hero->UUID());
        if (place == places.end())
        {
            continue;
        }
        m_SelectList.push_back(hero);
        // The first hero to claim a positive place keeps it. If three heroes come with places 2, 2
        // and 0, the first stays on 2 and the other two wait in placeless. All three are in the
        // selection already.
        if (place->second > 0 && std::ranges::count(taken, place->second) == 0)
        {
            hero->SetPosition(place->second);
            taken.push_back(place->second);
        }
        else
        {
            placeless.push_back(hero);
        }
    }
    // A second pass, because a place given out during the first could be one that a later hero
    // holds by record. Each new place joins taken at once, so the next hero's search takes it into
    // account.
    for (const Role& hero : placeless)
    {
        hero->SetPosition(EmbattleFormationLogic::GetNextPositionIndex(taken));
        taken.push_back(hero->Position());
    }
    SetTotalFight(m_SelectList);
    UpdateStanceAndFetter(m_SelectList, nullptr);
}

void GroupSecretEmChangeTeam::OKBattleCallback()
{
    // Leave below does not wait for the answer. The callback captures nothing of the lineup, so it
    // can still report and redraw both screens after the lineup has closed.
    GroupSecretLogic::ChangeTeamInfo(secretId, m_SelectList,
                                     []
                                     {
                                         UIMsgTips::Show("修改队伍信息成功");
                                         GroupSecretLogic::FireData();
                                         GroupSecretTeamLogic::FireData();
                                     });
    Leave();
}

// --- a new one

void GroupSecretEmCreateTeam::ShowView(GroupSecretTeamType type)
{
    // Create reads the type only after confirmation, to decide where the heroes go.
    Instance().teamType = type;
    Instance().Init(-1);
    UIMsgTips::Show(TextKey::ChooseDefenders);
}

void GroupSecretEmCreateTeam::InitData()
{
    InitDataFor(UserGroupSecretTeamDataHolder::Instance().GetTeamData().DefendHeroListNoUserID());
}

void GroupSecretEmCreateTeam::InitEmbattlePostionScene()
{
    m_SelectList = {GameData::MainRole()};
    SetTotalFight(m_SelectList);
    UpdateStanceAndFetter(m_SelectList, nullptr);
}

void GroupSecretEmCreateTeam::OKBattleCallback()
{
    constexpr int32_t WholeTeam = 5;

    const auto chosen = static_cast<int32_t>(m_SelectList.size());
    // The count includes the main role. With 3 chosen, a GetLessHeroCount of 3 creates the team at
    // once, while 4 leads to the question below; 5 chosen heroes are never questioned.
    if (chosen >= WholeTeam || GroupSecretUtil::GetLessHeroCount() <= chosen)
    {
        return Create();
    }
    // Unless the player agrees, neither Create nor Leave is called from here, so he can go on
    // choosing.
    UIMsgBox::Ask(Text(TextKey::AskToDefendShorthanded), [] { Instance().Create(); });
}

void GroupSecretEmCreateTeam::Create()
{
    if (teamType == GroupSecretTeamType::MyTeam)
    {
        GroupSecretResLogic::Search(m_SelectList);
    }
    else if (teamType == GroupSecretTeamType::Invite)
    {
        // The realm and the place are not passed along: JoinSecret takes them from its own
        // singleton, as the last tap left them.
        GroupSecretAcceptInviteLogic::JoinSecret(m_SelectList);
    }
    // Runs for either type without waiting for the server's answer.
    Leave();
}

// --- what the screens open

void GroupSecretEmBattleHelper::ShowBattleView(int32_t levelId, const GroupSecretEmBattleLogic::Defender& defender)
{
    // The check also protects ShowView, which dereferences the level.
    if (const auto level = CopyCfgHelper::Instance().GetCopyCfg(levelId))
    {
        GroupSecretEmBattleLogic::ShowView(level, defender);
    }
}

void GroupSecretEmBattleHelper::ShowChangeTeamView(const std::string& realmId,
                                                   const GroupSecretEmBattleLogic::Defender& defender)
{
    GroupSecretEmChangeTeam::ShowView(realmId, defender);
}

void GroupSecretEmBattleHelper::ShowChooseTeamView()
{
    GroupSecretEmCreateTeam::ShowView(GroupSecretTeamType::MyTeam);
}

void GroupSecretEmBattleHelper::ShowInviteTeamView()
{
    GroupSecretEmCreateTeam::ShowView(GroupSecretTeamType::Invite);
}

void GroupSecretEmBattleHelper::HandleBattleGroupSecretResult(bool isWin, int32_t restTime,
                                                              const std::vector<battle::HurtValue>& hurtValues)
{
    // Sent for victories and defeats alike, before the result is shown. The report carries the
    // damage and the remaining time but not isWin, which just picks the screen.
    GroupSecretLogic::RequestAttackEnemyEnd({}, hurtValues, restTime);
    if (isWin)
    {
        CopyBattleResultLogic::ShowWinView();
    }
    else
    {
        CopyBattleResultLogic::ShowLoseView(restTime);
    }
}
