/*
 * Drives the window in which the player arranges several teams. ShowEmbattleView hands
 * InitEmbattleReactive to the window, which binds each button to a handler here. The handlers
 * change m_dataMgr and then call FireData, the step that brings the new state back to the window.
 * Decisions leave by the three streams of m_proxy, which carry the teams as they stand at that
 * moment. Questions to the player are answered later, so their callbacks hold the object weakly
 * and look at the data afresh.
 */
#include "peakarena/EmbattleLogic.h"

#include "core/CommonConst.h"
#include "core/ScriptOverride.h"
#include "lineup/EmbattlePositionHelper.h"
#include "lineup/EmbattleView.h"
#include "magic/MagicBattleReplaceLogic.h"
#include "peakarena/UIEmbattle.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/PeakArenaService/TeamRecord.h"
#include "tables/chineseString/ChineseString.h"
#include "tables/items/ItemCfg.h"
#include "tables/items/ItemCfgHelper.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>
#include <utility>

using CONFIG_chineseString::ChineseString;

namespace
{

// 5 - 1 = 4, since the main role stands in each team without being listed.
constexpr int32_t MostHeroesInTeam = EmbattleDataMgr::MAX_TEAM_HERO_CNT - 1; // without the main role
// An index counted from 0, so it means the third team, the one behind the third toggle.
constexpr int32_t LastTeam = 2;

} // namespace

// --- opening and closing

EmbattleLogic::ViewEvents::ViewEvents(const Teams& teams)
{
    confirm.Hold(teams);
    challenge.Hold(teams);
}

// The streams start with the manager's own teams, not the caller's. That needs m_dataMgr to be
// built first, so it must stay declared before m_proxy.
EmbattleLogic::EmbattleLogic(const Teams& teams, const Teams& upTeams, CopyTypeEnum type)
    : m_dataMgr(teams, upTeams, type), m_proxy(m_dataMgr.Data().teams)
{
}

std::shared_ptr<EmbattleLogic> EmbattleLogic::Create(const Teams& teams, const Teams& upTeams, CopyTypeEnum type)
{
    SCRIPT_OVERRIDE_RESULT("EmbattleLogic", "Create", teams, upTeams, type);
    return std::make_shared<EmbattleLogic>(teams, upTeams, type);
}

// The object must be owned by a shared_ptr, as Create makes it, or shared_from_this throws. The
// streams handed out belong to this opening: after a close by the player m_proxy holds new ones,
// and only another call gives those.
EmbattleEvent EmbattleLogic::ShowEmbattleView()
{
    SCRIPT_OVERRIDE_RESULT("EmbattleLogic", "ShowEmbattleView");
    UIEmbattle::Show(m_dataMgr.DataUpdator(),
                     [self = shared_from_this()](UIEmbattle& view) { self->InitEmbattleReactive(view); });
    return {m_proxy.confirm, m_proxy.challenge, m_proxy.close};
}

void EmbattleLogic::CloseView()
{
    UIEmbattle::Close();
}

// Runs when the hide animation is over. The new streams are in place before close fires, so a
// listener who opens the window again at once gets fresh ones. The old ones are disposed of only
// after close has been heard.
void EmbattleLogic::clearWhenClose()
{
    const auto self = shared_from_this(); // whoever hears of it may open another one
    const ViewEvents ended = std::exchange(m_proxy, ViewEvents(Data().teams));
    ended.close.Fire(Data().teams);
    ended.confirm.Dispose();
    ended.challenge.Dispose();
    ended.close.Dispose();
}

void EmbattleLogic::InitEmbattleReactive(UIEmbattle& view)
{
    // Drops the subscriptions of an earlier window, so that no handler is bound twice.
    m_binding.Run();
    m_binding += view.OncloseBtnClick.Subscribe(
        [self = weak_from_this(), window = engine::Ref<UIEmbattle>(&view)]
        {
            if (const auto logic = self.lock())
            {
                // This handler is itself one of the subscriptions that Run drops, and its captures
                // may go with it. The local copies keep the window and the logic usable for the
                // lines below.
                const engine::Ref<UIEmbattle> leaving = window;
                logic->m_binding.Run(); // no other button does anything from now on
                leaving->RunHideAnimation([logic] { logic->clearWhenClose(); });
            }
        });
    BindHeroRows(view);
    // These handlers capture this plainly, so they must be unbound before the object goes. Keep
    // each of them in m_binding.
    m_binding += view.OnmagicChangeBtnClick.Subscribe([this] { ChooseMagic(); });
    m_binding += view.Ontoggle_1Click.Subscribe([this] { TeamToggleHandler(0); });
    m_binding += view.Ontoggle_2Click.Subscribe([this] { TeamToggleHandler(1); });
    m_binding += view.Ontoggle_3Click.Subscribe([this] { TeamToggleHandler(2); });
    m_binding += view.OnnextTeamBtnClick.Subscribe([this] { ShowNextTeam(); });
    m_binding += view.OnconfirmBtnClick.Subscribe([this] { Confirm(); });
    m_binding += view.OnfireBtnClick.Subscribe([this] { Challenge(); });
    m_binding += view.ModelClickEvt.Subscribe([this](const std::string& hero) { WhenModelClicked(hero); });
    m_binding += view.BottomHeadClickEvt.Subscribe([this](const std::string& hero) { WhenHeadClicked(hero); });
}

// --- which heroes and which team are shown

void EmbattleLogic::BindHeroRows(UIEmbattle& view)
{
    view.HightLightBtn(m_row);
    const auto bind = [this, &view](const UIEmbattle::Click& clicks, EnbattleButtonEnum row)
    { m_binding += clicks.Subscribe([this, &view, row] { ShowRow(view, row); }); };
    bind(view.OnallBtnClick, EnbattleButtonEnum::AllBtn);
    bind(view.OnfroutBtnClick, EnbattleButtonEnum::FrontBtn);
    bind(view.OnmiddleBtnClick, EnbattleButtonEnum::MiddleBtn);
    bind(view.OnbackBtnClick, EnbattleButtonEnum::RearBtn);
}

// The manager asks the predicate about each hero to decide who is listed. The button for all
// heroes has no case of its own and falls to the default, which accepts everyone.
void EmbattleLogic::ShowRow(UIEmbattle& view, EnbattleButtonEnum row)
{
    m_row = row;
    m_dataMgr.UpdateBottomList(
        [row](const tagRoleData& hero)
        {
            switch (row)
            {
            case EnbattleButtonEnum::FrontBtn:
                return EmbattlePositionHelper::IsFront(hero);
            case EnbattleButtonEnum::MiddleBtn:
                return EmbattlePositionHelper::IsMiddle(hero);
            case EnbattleButtonEnum::RearBtn:
                return EmbattlePositionHelper::IsRear(hero);
            default:
                return true;
            }
        });
    m_dataMgr.FireData();
    view.HightLightBtn(row);
}

void EmbattleLogic::TeamToggleHandler(int32_t teamIdx)
{
    m_dataMgr.ShowTeam(teamIdx);
    m_dataMgr.FireData();
}

// Goes from 0 to 1 to 2 and then stays there; it doesn't begin again with the first team.
void EmbattleLogic::ShowNextTeam()
{
    if (Data().curTeamIndex < LastTeam)
    {
        TeamToggleHandler(Data().curTeamIndex + 1);
    }
}

// --- heroes

void EmbattleLogic::WhenHeadClicked(const std::string& hero)
{
    // The order of the tests matters. The main role comes first because the next test is true for
    // him too and would take him out. A hero of the present team leaves it even when it is full.
    // Only then does the limit count: with four heroes, 4 >= 4 refuses a fifth, and no question
    // about another team is asked.
    const EmbattleData& data = Data();
    if (GameData::IsMainRole(hero))
    {
        UIMsgTips::Show(CommonConst::EMBATTLE_TIPS_PLAYER_MUST_BATTLE);
    }
    else if (data.IsInCurTeamOrIsMainRole(hero))
    {
        m_dataMgr.RemoveHeroFromTeam(hero);
        m_dataMgr.FireData();
    }
    else if (data.GetHeroCnt(data.curTeamIndex) >= MostHeroesInTeam)
    {
        // No tip while a message box is showing.
        if (!UIManager::Instance().IsOnShowing(UIMsgBox::Id))
        {
            UIMsgTips::Show(ChineseString::GetWithDefault("EMBATTLE_TIPS_ROLE_NUM_MORE_THAN_MAX", ""));
        }
    }
    else if (const auto* other = data.TeamOf(hero))
    {
        AskToMoveHero(hero, data.GetTeamIndex(other->TeamID()));
    }
    else
    {
        MoveHero(hero);
    }
}

// Asks before a hero leaves another team. The index becomes a number counted from 1, so otherTeam
// 1 reads as team 2. The hero's id is copied into the callback because the reference is gone when
// the answer comes.
void EmbattleLogic::AskToMoveHero(const std::string& hero, int32_t otherTeam)
{
    const auto role = GameData::Instance().GetHeroByUUId(hero);
    if (!role || otherTeam == Data().curTeamIndex)
    {
        return;
    }
    const std::string question = ChineseString::GetWithDefault("PeakEmbattleMoveHeroTip", Text(TextKey::AskToMoveHero));
    UIMsgBox::Ask(FormatText(question, role->Name(), otherTeam + 1),
                  [weak = weak_from_this(), hero]
                  {
                      if (const auto self = weak.lock())
                      {
                          self->MoveHero(hero);
                      }
                  });
}

// The move also takes the hero out of his former team, so he needn't be removed first. When the
// manager refuses, neither the selection nor the window changes.
void EmbattleLogic::MoveHero(const std::string& hero)
{
    if (m_dataMgr.MoveHeroIntoTeam(hero, Data().curTeamIndex))
    {
        m_dataMgr.UpdateCurSelHero(hero);
        m_dataMgr.FireData();
    }
}

// A click on a figure of the stage can only take a hero out, whereas a click on a head puts him in
// or takes him out. The main role stays, and the player is told so.
void EmbattleLogic::WhenModelClicked(const std::string& hero)
{
    if (GameData::IsMainRole(hero))
    {
        m_dataMgr.UpdateCurSelHero(hero);
        UIMsgTips::Show(ChineseString::GetWithDefault("EMBATTLE_TIPS_PLAYER_MUST_BATTLE", ""));
        return;
    }
    m_dataMgr.UpdateCurSelHero({});
    m_dataMgr.RemoveHeroFromTeam(hero);
    m_dataMgr.FireData();
}

// --- the magic weapon

void EmbattleLogic::ChooseMagic()
{
    // Without a chosen weapon the present team keeps what it has.
    MagicBattleReplaceLogic::Show({.closeAction = [weak = weak_from_this()](const auto& weapon)
                                   {
                                       if (const auto self = weak.lock(); self && weapon)
                                       {
                                           self->WhenMagicChosen(weapon->id);
                                       }
                                   }});
}

void EmbattleLogic::WhenMagicChosen(const std::string& item)
{
    const auto weapon = GameData::Instance().GetMagicByItemID(item);
    if (!weapon)
    {
        return;
    }
    const auto row = ItemCfgHelper::getMagicCfg(weapon->modelId);
    // UpdateMagic stands first so that the weapon is set even when the table has no row for it.
    // The row only supplies the name for the tip, which is also left out when the team had that
    // weapon already.
    if (m_dataMgr.UpdateMagic(*weapon) && row)
    {
        UIMsgTips::Show(FormatText(Text(TextKey::WeaponJoinedTeam), row->name, Data().curTeamIndex + 1));
    }
    m_dataMgr.FireData();
    if (UIManager::Instance().IsOnShowing(EmbattleView::Id))
    {
        UIManager::Instance().GetView<EmbattleView>()->SetMagicAttribute(weapon);
    }
}

// --- the decision

void EmbattleLogic::Confirm()
{
    m_proxy.confirm.Fire(Data().teams);
}

// Fires at once when no team is short. Otherwise the player is asked first, and a yes sends the
// teams as they are when he answers.
void EmbattleLogic::Challenge()
{
    const auto vacancy = CheckTeamCntEnough();
    if (!vacancy)
    {
        m_proxy.challenge.Fire(Data().teams);
        return;
    }
    UIMsgBox::Ask(FormatText(Text(TextKey::AskToFightWithVacancy), vacancy->team, vacancy->count),
                  [weak = weak_from_this()]
                  {
                      if (const auto self = weak.lock())
                      {
                          self->m_proxy.challenge.Fire(self->Data().teams);
                      }
                  });
}

// A team is short when it has fewer heroes than need, which is 4 or the number of unplaced heroes,
// whichever is less. With 8 owned and teams of 3, 2 and 0, 8 - 1 - 5 = 2 are unplaced and need is
// 2. The first two teams pass, the third gives {3, 2}. When everyone is placed, need is 0 and no
// team is short.
std::optional<EmbattleLogic::Vacancy> EmbattleLogic::CheckTeamCntEnough() const
{
    const EmbattleData& data = Data();
    const auto owned = static_cast<int32_t>(GameData::Instance().getHeroItemList().size()); // and the main role
    const int32_t unplaced = owned - 1 - data.GetHeroCntInTeams();
    const int32_t need = std::min(MostHeroesInTeam, unplaced);
    for (int32_t team = 0; team < data.TeamCnt(); ++team)
    {
        if (data.GetHeroCnt(team) < need)
        {
            return Vacancy{team + 1, need - data.GetHeroCnt(team)};
        }
    }
    return {};
}
