/*
 * Shows the player's fight together with those of his teammates, as pairs of heads with life bars
 * and results. InitData takes the starting life and fills the pairs; OnShowView then listens for
 * life, results and guild scores. Pushes find their pair by the index that InitViewData gave it.
 * In the other direction the screen regularly sends how much life the player's own fight has left,
 * measured against the starting sums.
 */
#include "guild/matchday/GroupCompetitionBattleView.h"

#include "battle/Battle.h"
#include "battle/hud/BattleViewUtil.h"
#include "battle/units/Character.h"
#include "battle/units/FightForce.h"
#include "battle/units/PlayerMgr.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Tween.h"
#include "functional/AsynUITask.h"
#include "guild/GroupUtil.h"
#include "guild/matchday/GCompMatchBattle.h"
#include "guild/matchday/GCompOwnDeeds.h"
#include "guild/matchday/MatchGroupInfo.h"
#include "guild/matchday/NetMsg_GroupCompetitionBattle.h"
#include "hero/RoleCfgHelper.h"
#include "protocol/groupCompetition/groupCompetition.pb.h"
#include "tables/role/RoleCfg.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "util/CodeText.h"

#include <algorithm>

using engine::Label;
using engine::SceneObject;
using groupCompetition::GCBattleResult;
using MultiTasks::AsynUITask;

COMPONENT_TYPE(GroupCompetitionBattleView) {}

namespace
{

// A unit that no longer exists counts as zero, so the sum falls as units vanish from the list's
// references.
int64_t LifeOf(const UnitRefs& side)
{
    int64_t life = 0;
    for (const engine::Ref<Character>& unit : side)
    {
        life += unit ? unit->Force().curLife : 0;
    }
    return life;
}

// From 0 to 1: 300 of 1200 gives 0.25, and 1500 of 1200 is cut to 1. A side that had no life at
// first gives 0 instead of a division by zero.
float ShareLeft(int64_t life, int64_t atFirst)
{
    return atFirst > 0 ? std::min(1.0f, static_cast<float>(life) / static_cast<float>(atFirst)) : 0.0f;
}

void ShowHead(const PartTopHeadView& head, const ArmyHeroSimple* mainRole, const std::string& name)
{
    head.IsShow(true);
    head.SetName(name);
    // Without a main role or its table row the head keeps the icon that it has; the name is shown
    // in either case.
    if (const auto row = mainRole ? RoleCfgHelper::GetCfg(mainRole->TemplateId()) : nullptr)
    {
        head.UpdateIcon(row->battleIcon);
    }
}

/// The handler gets what the event brings, if it is that.
template <class T, class F>
RemovalAction WhenTold(MatchEvent event, F handler)
{
    // An argument of another type, or none, is passed over without calling the handler.
    return UIEventMgr::Register(event,
                                [handler = std::move(handler)](const ScriptValue& argument)
                                {
                                    if (const auto told = argument.As<std::shared_ptr<const T>>())
                                    {
                                        handler(*told);
                                    }
                                });
}

} // namespace

// --- a head

void PartTopHeadView::OnBindViewElement(SceneObject& root)
{
    // The other methods look for their parts below this root, so binding has to come first. The
    // head starts as still fighting, without a mark.
    m_root = &root;
    UIUtility::Find(root, "fx_zhandou")->SetActive(true);
    for (const char* const mark : {"Fail", "Win", "Draw"})
    {
        UIUtility::Find(root, mark)->SetActive(false);
    }
}

void PartTopHeadView::UpdateIcon(const std::string& icon) const
{
    GameUtil::LoadHeadIcon(UIUtility::Find(*m_root, "Icon"), icon);
}

void PartTopHeadView::UpdateSliderValue(float life) const
{
    UIUtility::Find<engine::ProgressBar>(*m_root, "Blood")->SetValue(life);
}

// NONE changes nothing, so the fighting effect goes on. Whatever is neither a win nor a loss is
// marked as a draw.
void PartTopHeadView::UpdateResult(GCBattleResult result) const
{
    if (result == groupCompetition::NONE)
    {
        return;
    }
    UIUtility::Find(*m_root, "fx_zhandou")->SetActive(false);
    UIUtility::Find(*m_root, "Win")->SetActive(result == groupCompetition::WIN);
    UIUtility::Find(*m_root, "Fail")->SetActive(result == groupCompetition::LOSE);
    UIUtility::Find(*m_root, "Draw")->SetActive(result != groupCompetition::WIN && result != groupCompetition::LOSE);
}

void PartTopHeadView::SetName(const std::string& name) const
{
    UIUtility::SetText(*m_root, "Name", Label::Escape(name));
}

// --- the screen

void GroupCompetitionBattleView::OnBindViewElements()
{
    BattleScreen::OnBindViewElements();
    for (size_t i = 0; i < m_pairs.size(); ++i)
    {
        // The scene counts its places from 1, the array from 0.
        const std::string place = std::to_string(i + 1);
        m_pairs[i].teammate.OnBindViewElement(*Find("offset/TopPanel/LeftHead/Head" + place));
        m_pairs[i].enemy.OnBindViewElement(*Find("offset/TopPanel/RightHead/Head" + place));
        m_pairs[i].sign.OnBindViewElement(*Find("offset/TopPanel/FightSign/fight" + place));
    }
    OnClick("offset/LeftPanel/Content/BtnLeft", [this] { ToggleLeftPanel(); });
}

void GroupCompetitionBattleView::InitData(const ViewData& data)
{
    const PlayerMgr& units = Battle::Current().units;
    // Taken before the data is looked at, because UploadLife needs both sums as the whole. They
    // hold the life at this moment, so a later call would move the scale.
    m_allPlayerHp = LifeOf(units.GetPlayerList());
    m_allEnemyHp = LifeOf(units.GetMonsterList());
    const auto info = Read<Data>(data);
    if (!info)
    {
        return;
    }
    // Nobody fights beside him, so OnShowView starts no upload of life. It relies on this being
    // set before.
    m_isPersonalMatch = info->others.empty();
    for (size_t i = 0; i < m_pairs.size(); ++i)
    {
        // Every pair is visited, so those without an entry get hidden.
        ShowPair(m_pairs[i], i < info->others.size() ? &info->others[i] : nullptr);
    }
    ShowOwnDeeds(*Find("offset/LeftPanel/Content/CurrentDesc"));
    if (const auto groups = GCompMatchBattleSynDataHolder::Instance().GroupInfo())
    {
        ShowGroups(*groups);
    }
    Find<Label>("offset/TopPanel/Message/LeftGroup/PlayerName")->SetText(Label::Escape(info->playerName));
    Find<Label>("offset/TopPanel/Message/RightGroup/PlayerName")->SetText(Label::Escape(info->enemyName));
}

void GroupCompetitionBattleView::OnShowView()
{
    constexpr float UploadInterval = 1; // seconds
    constexpr float ScoreInterval = 2;

    BattleScreen::OnShowView();
    // The pushes are heard through WhenTold, so each handler gets its message already in the right
    // type.
    untilHidden += WhenTold<MatchGroupInfo>(MatchEvent::GROUP_SCORE_CHANGE,
                                            [this](const MatchGroupInfo& groups) { ShowGroups(groups); });
    untilHidden += WhenTold<groupCompetition::GCPushHpInfoRspMsg>(MatchEvent::HP_INFO_CHANGE,
                                                                  [this](const auto& life) { UpdateLife(life); });
    untilHidden += WhenTold<groupCompetition::GCPushBattleResultRspMsg>(
        MatchEvent::BATTLE_RESULT_CHANGE, [this](const auto& push) { UpdateResult(push); });
    if (!m_isPersonalMatch)
    {
        // Once a second, and only if there are other pairs in the match.
        untilHidden += AsynUITask::RunLoop(UploadInterval, [this] { UploadLife(); });
    }
    untilHidden += AsynUITask::RunLoop(ScoreInterval, NetMsg_GroupCompetitionBattle::SendGCMatchGroupScoreRequest);
}

void GroupCompetitionBattleView::SetBattleTime(float seconds)
{
    BattleViewUtil::ShowClock(*Find<Label>("offset/TopPanel/Message/Time"), seconds);
}

// --- the others

void GroupCompetitionBattleView::ShowPair(Pair& pair, const GroupCompetitionTopHeadInfo* info) const
{
    // The pair's sign and both heads appear or vanish together.
    pair.sign.IsShow(info != nullptr);
    if (!info)
    {
        pair.teammate.IsShow(false);
        pair.enemy.IsShow(false);
        return;
    }
    pair.id = info->Id;
    ShowHead(pair.teammate, info->MyHeroInfo.get(), info->MyPlayerName);
    ShowHead(pair.enemy, info->EnemyHeroInfo.get(), info->EnemyPlayerName);
    // A fight can be over before this screen opens. NONE has to be kept out, as ShowResult would
    // empty both bars for it.
    if (info->Result != groupCompetition::NONE)
    {
        ShowResult(pair, info->Result);
    }
}

// Searches by the index in the team, which can differ from the position here: with Ids 0 and 2,
// index 2 belongs to the second pair. Null if no pair has it, and the callers then ignore the
// push.
const GroupCompetitionBattleView::Pair* GroupCompetitionBattleView::FindPair(int32_t id) const
{
    const auto pair = std::ranges::find(m_pairs, id, &Pair::id);
    return pair == m_pairs.end() ? nullptr : &*pair;
}

void GroupCompetitionBattleView::UpdateLife(const groupCompetition::GCPushHpInfoRspMsg& life) const
{
    if (const Pair* const pair = FindPair(life.index()))
    {
        pair->teammate.UpdateSliderValue(life.minehppercent());
        pair->enemy.UpdateSliderValue(life.enemyhppercent());
    }
}

void GroupCompetitionBattleView::UpdateResult(const groupCompetition::GCPushBattleResultRspMsg& push) const
{
    if (const Pair* const pair = FindPair(push.index()))
    {
        ShowResult(*pair, static_cast<GCBattleResult>(push.result()));
    }
}

// The result is that of the teammate. A win empties the enemy's bar, a loss the teammate's, and a
// draw both; a winner's bar keeps its last value. The bars are set here because the last life that
// was pushed needn't be zero.
void GroupCompetitionBattleView::ShowResult(const Pair& pair, GCBattleResult result)
{
    pair.teammate.UpdateResult(result);
    if (result != groupCompetition::WIN)
    {
        pair.teammate.UpdateSliderValue(0);
    }
    if (result != groupCompetition::LOSE)
    {
        pair.enemy.UpdateSliderValue(0);
    }
    // The enemy's head gets the opposite result, so a teammate's win is marked as a loss there.
    pair.enemy.UpdateResult(Mirrored(result));
    pair.sign.IsAnimationShow(false);
}

// --- the guilds, and the player's panel

void GroupCompetitionBattleView::ShowGroups(const MatchGroupInfo& groups) const
{
    const auto show = [this](const std::string& side, const char* score, const std::string& name,
                             const std::string& icon, int32_t value)
    {
        const std::string message = "offset/TopPanel/Message/";
        Find<Label>(message + side + "/Name")->SetText(Label::Escape(name));
        Find<Picture>(message + side + "/Group/icon")->SetMainTexture(GroupUtil::LoadGroupIcon(icon));
        Find<Label>(message + score)->SetText(Text(TextKey::BattlefieldScore) + std::to_string(value));
    };
    show("LeftGroup", "Score/left", groups.MyGroupName, groups.MyGroupIcon, groups.MyGroupScore);
    show("RightGroup", "Score/right", groups.EnemyGroupName, groups.EnemyGroupIcon, groups.EnemyGroupScore);
}

// Sends shares and not amounts, the player's side first. UpdateLife puts the values that come for
// other pairs into their bars without converting them.
void GroupCompetitionBattleView::UploadLife() const
{
    const PlayerMgr& units = Battle::Current().units;
    NetMsg_GroupCompetitionBattle::SendGCUploadHpInfoRequest(ShareLeft(LifeOf(units.GetPlayerList()), m_allPlayerHp),
                                                             ShareLeft(LifeOf(units.GetMonsterList()), m_allEnemyHp));
}

// The flag is turned before playing, since it gives the direction in which the panel moves.
void GroupCompetitionBattleView::ToggleLeftPanel()
{
    m_isShow = !m_isShow;
    Find<TweenPosition>("offset/LeftPanel/Content")->Play(m_isShow);
}
