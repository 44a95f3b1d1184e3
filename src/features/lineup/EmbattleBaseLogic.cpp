/*
 * Runs the lineup window for the modes that derive from it: opens it, binds its buttons and keeps
 * the filter and the selection that the list, the stage and the total are drawn from. Init opens
 * the window through InitView, then hands over to the mode's InitData, which is meant to end in
 * InitDefaultData. A tap changes the selection first and redraws afterwards. Roles are shared
 * pointers, so a position set on one shows through each list that holds it. The begin button saves
 * the selection before the mode's BeginBattleCallback runs.
 */
#include "lineup/EmbattleBaseLogic.h"

#include "battle/units/BattleOffsetUtil.h"
#include "campaign/CopyDataMgr.h"
#include "core/CommonConst.h"
#include "core/GameMainEvent.h"
#include "core/PathUtil.h"
#include "core/ScriptOverride.h"
#include "core/SoundManager.h"
#include "core/UIEventMgr.h"
#include "hero/RoleMgr.h"
#include "lineup/EmbattleFormationLogic.h"
#include "lineup/EmbattlePositionHelper.h"
#include "lineup/EmbattleView.h"
#include "magic/MagicBattleReplaceLogic.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/BattleCommon/BattleCommon.pb.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/Format.h"

#include <algorithm>

namespace
{

// Without the main role. Selections hold him too, so a full one has 5 entries, and the checks for
// a full lineup read size() > MostHeroes.
constexpr size_t MostHeroes = 4;

/// As the roster has them.
EmbattleBaseLogic::RoleList InOrder(EmbattleBaseLogic::RoleList roles)
{
    // Stable, so heroes that compare equal keep the order they came in and don't swap places
    // between two refreshes. The list is taken by value, which leaves the caller's own order
    // alone.
    std::ranges::stable_sort(roles, [](const auto& a, const auto& b) { return RoleMgr::CompareHas(*a, *b) < 0; });
    return roles;
}

} // namespace

EmbattleBaseLogic::EmbattleBaseLogic()
{
    SCRIPT_OVERRIDE("EmbattleBaseLogic", "EmbattleBaseLogic");
    // The window can be destroyed from elsewhere. Dropping the reference makes the null checks
    // below work, and dropping the filter lets the next opening select ALL again.
    const auto forget = [this]
    {
        m_EmbattleView = nullptr;
        m_CurrentEmbattlePos = EmbattlePositionEnum::NONE;
    };
    cancelAction += UIEventMgr::Register(EmbattleViewDestroyEvent::ViewDestroy, forget);
    cancelAction += UIEventMgr::Register(GameMainEvent::OnLogout,
                                         [this, forget]
                                         {
                                             forget();
                                             cancelAction.Run();
                                         });
}

// --- opening and closing

void EmbattleBaseLogic::Init(int32_t copyType)
{
    SCRIPT_OVERRIDE("EmbattleBaseLogic", "Init", copyType);
    // Stored before InitData runs, so that a mode can already read it there.
    m_CopyType = copyType;
    // InitData is skipped when there is no window. Its overrides may therefore use m_EmbattleView
    // without a check, as InitDataWithOk does.
    if (InitView())
    {
        InitData();
    }
}

bool EmbattleBaseLogic::InitView()
{
    SCRIPT_OVERRIDE_RESULT("EmbattleBaseLogic", "InitView");
    // Resets the filter to NONE. If it still said ALL from the last opening, SwitchFilter would
    // return early and the new window would get no list.
    Close();
    m_AllheroList = GameData::Instance().getAllHeroList();
    // Lets the first list of this opening decide anew whom the automatic lineup may take.
    m_CanEmbattleHeroList.reset();
    if (UIManager& views = UIManager::Instance(); !views.IsOnShowing(EmbattleView::Id))
    {
        views.DestroyView(EmbattleView::Id); // another mode's, which the player has left for this one
    }
    m_EmbattleView = EmbattleView::Show();
    if (!m_EmbattleView)
    {
        return false;
    }
    EmbattleView& view = *m_EmbattleView;
    // Bound takes pointers to members, and a pointer to a virtual method calls the override, so a
    // mode's own version runs without being bound again. Each callback does nothing once the
    // controller is gone.
    view.SetBackCallback(Bound(&EmbattleBaseLogic::BackCallback));
    view.SetTouchHeroModelCallback(Bound(&EmbattleBaseLogic::TouchHeroModelCallback));
    view.SetAllHeroCallback(Bound(&EmbattleBaseLogic::AllHeroCallback));
    view.SetFrontHeroCallback(Bound(&EmbattleBaseLogic::FrontHeroCallback));
    view.SetMiddleHeroCallback(Bound(&EmbattleBaseLogic::MiddleHeroCallback));
    view.SetBackHeroCallback(Bound(&EmbattleBaseLogic::BackHeroCallback));
    view.SetMagicChangeCallback(Bound(&EmbattleBaseLogic::MagicChangeCallback));
    view.SetLeftHeroCallback(Bound(&EmbattleBaseLogic::LeftHeroCallback));
    view.SetRightHeroCallback(Bound(&EmbattleBaseLogic::RightHeroCallback));
    view.ActiveBeginBattleBtn(Bound(&EmbattleBaseLogic::StoreAndBegin));
    view.ActiveAutoEmbattleBtn(Bound(&EmbattleBaseLogic::AutoEmbattleCallback));
    return true;
}

// The order matters: the first step loads the selection, and the list drawn by the second marks
// its heads by that selection. Needs the filter at something other than ALL, which InitView sees
// to through Close.
void EmbattleBaseLogic::InitDefaultData()
{
    SCRIPT_OVERRIDE("EmbattleBaseLogic", "InitDefaultData");
    InitEmbattlePostionScene();
    AllHeroCallback();
    SetMagicAttribute(nullptr);
}

void EmbattleBaseLogic::InitDataWithOk(std::function<void()> onOk)
{
    // No null check, so this may be called only after InitView has returned true.
    m_EmbattleView->SetRivalTeamPanelActive(false);
    m_EmbattleView->SetSingleTeamPanelActive(true);
    m_EmbattleView->ActiveOkBtn(std::move(onOk));
    InitDefaultData();
}

void EmbattleBaseLogic::InitEmbattlePostionScene()
{
    SCRIPT_OVERRIDE("EmbattleBaseLogic", "InitEmbattlePostionScene");
    // The selection is replaced first, since the total and the stage are both drawn from it. No
    // role is passed as selected, because a stored lineup has nobody newly added.
    m_SelectList = RevertBattleFormation();
    SetTotalFight(m_SelectList);
    UpdateStanceAndFetter(m_SelectList, nullptr);
}

void EmbattleBaseLogic::Close()
{
    SCRIPT_OVERRIDE("EmbattleBaseLogic", "Close");
    // Resets just the filter. The window itself is closed in BackCallback.
    m_CurrentEmbattlePos = EmbattlePositionEnum::NONE;
}

void EmbattleBaseLogic::BackCallback()
{
    SCRIPT_OVERRIDE("EmbattleBaseLogic", "BackCallback");
    if (m_EmbattleView)
    {
        UIManager::Instance().CloseView(*m_EmbattleView);
    }
    m_CurrentEmbattlePos = EmbattlePositionEnum::NONE;
}

EmbattleBaseLogic::Type EmbattleBaseLogic::GetPositionType() const
{
    return BattleCommon::Normal;
}

EmbattleBaseLogic::RoleList EmbattleBaseLogic::RevertBattleFormation() const
{
    // Uses the same type and key as StoreAndBegin, so a mode that overrides them reads back the
    // lineup it has saved. Reverting also sets the positions of the roles.
    return EmbattleFormationLogic::Revert(GetPositionType(), GetPositionKey(), GameData::MainRole()->UUID());
}

// --- the list of roles

void EmbattleBaseLogic::SwitchFilter(EmbattlePositionEnum filter, void (EmbattleView::*show)())
{
    // A second tap on the present filter changes nothing and costs no redraw.
    if (m_CurrentEmbattlePos == filter || !m_EmbattleView)
    {
        return;
    }
    // Set before UpdateRolePanel, because ListAllRoles reads the filter from here.
    m_CurrentEmbattlePos = filter;
    ((*m_EmbattleView).*show)();
    UpdateRolePanel();
}

void EmbattleBaseLogic::AllHeroCallback()
{
    SCRIPT_OVERRIDE("EmbattleBaseLogic", "AllHeroCallback");
    SwitchFilter(EmbattlePositionEnum::ALL, &EmbattleView::ChangeToAllHeroState);
}

void EmbattleBaseLogic::FrontHeroCallback()
{
    SCRIPT_OVERRIDE("EmbattleBaseLogic", "FrontHeroCallback");
    SwitchFilter(EmbattlePositionEnum::FRONT, &EmbattleView::ChangeToFrontHeroState);
}

void EmbattleBaseLogic::MiddleHeroCallback()
{
    SCRIPT_OVERRIDE("EmbattleBaseLogic", "MiddleHeroCallback");
    SwitchFilter(EmbattlePositionEnum::MIDDLE, &EmbattleView::ChangeToMiddleHeroState);
}

void EmbattleBaseLogic::BackHeroCallback()
{
    SCRIPT_OVERRIDE("EmbattleBaseLogic", "BackHeroCallback");
    SwitchFilter(EmbattlePositionEnum::BACK, &EmbattleView::ChangeToBackHeroState);
}

EmbattleBaseLogic::HeroConditionLimit EmbattleBaseLogic::GetConditionDelegate(EmbattlePositionEnum filter)
{
    switch (filter)
    {
    case EmbattlePositionEnum::FRONT:
        return [](const tagRoleData& role) { return EmbattlePositionHelper::IsFront(role); };
    case EmbattlePositionEnum::MIDDLE:
        return [](const tagRoleData& role) { return EmbattlePositionHelper::IsMiddle(role); };
    case EmbattlePositionEnum::BACK:
        return [](const tagRoleData& role) { return EmbattlePositionHelper::IsRear(role); };
    // ALL and NONE both end up here and let everybody through.
    default:
        return [](const tagRoleData&) { return true; };
    }
}

EmbattleBaseLogic::RoleList EmbattleBaseLogic::GetHeroListWithStance(const RoleList& heroes,
                                                                     EmbattlePositionEnum filter,
                                                                     const HeroConditionLimit& condition)
{
    // The row is tested first, so the mode's condition is asked only about heroes who stand there.
    // An empty condition accepts them all.
    const HeroConditionLimit standsThere = GetConditionDelegate(filter);
    RoleList passing;
    std::ranges::copy_if(heroes, std::back_inserter(passing),
                         [&](const Role& hero) { return standsThere(*hero) && (!condition || condition(*hero)); });
    return passing;
}

// Gathers what a head shows by asking the virtual methods, so a mode changes the list by
// overriding those. The state may be null; the head then shows full life and no energy.
EmbattleRoleInfo EmbattleBaseLogic::EntryOf(const Role& role, const CurState& state)
{
    return {.roleData = role,
            .curAttrData = state,
            .isSelect = IsSelectRole(role->TemplateId()),
            .teamState = GetBelongTeam(*role),
            .callback = Bound(&EmbattleBaseLogic::TouchHeroCallback),
            .isShowHP = IsShowHP(),
            .isDeath = IsDeath(*role),
            .isSearching = IsSearching(*role)};
}

std::shared_ptr<EmbattleRoleInfo> EmbattleBaseLogic::GetPlayerRoleInfo(const Role& player, EmbattlePositionEnum filter,
                                                                       const CurState& state)
{
    return GetConditionDelegate(filter)(*player) ? std::make_shared<EmbattleRoleInfo>(EntryOf(player, state)) : nullptr;
}

std::vector<EmbattleRoleInfo> EmbattleBaseLogic::GetEmbattleRoleInfoList(const RoleList& heroes,
                                                                         EmbattlePositionEnum filter,
                                                                         const HeroConditionLimit& condition,
                                                                         const CurStates& states)
{
    std::vector<EmbattleRoleInfo> entries;
    for (const Role& hero : InOrder(GetHeroListWithStance(heroes, filter, condition)))
    {
        // A hero without an entry in the states gets a null one, so callers may pass an empty map.
        const auto state = states.find(hero->UUID());
        entries.push_back(EntryOf(hero, state == states.end() ? nullptr : state->second));
    }
    if (!m_CanEmbattleHeroList)
    {
        // Built with the filter ALL, whatever filter was asked for. Otherwise a first list of the
        // front row would keep the other rows out of the automatic lineup. Later calls leave it as
        // it is until InitView resets it.
        m_CanEmbattleHeroList = InOrder(GetHeroListWithStance(heroes, EmbattlePositionEnum::ALL, condition));
    }
    return entries;
}

void EmbattleBaseLogic::ListAllRoles()
{
    if (!m_EmbattleView)
    {
        return;
    }
    // The local shared pointer keeps the entry alive while the window reads it through a raw one.
    // A null entry means that the main role gets no head under this filter.
    const auto player = GetPlayerRoleInfo(GameData::MainRole(), m_CurrentEmbattlePos, nullptr);
    m_EmbattleView->UpdateAllRolePanel(player.get(),
                                       GetEmbattleRoleInfoList(m_AllheroList, m_CurrentEmbattlePos, nullptr, {}));
}

// --- the lineup

bool EmbattleBaseLogic::IsSelectRole(const std::string& templateId) const
{
    size_t index = 0;
    return IsSelectRole(templateId, index, nullptr);
}

bool EmbattleBaseLogic::IsSelectRole(const std::string& templateId, size_t& index,
                                     const HeroConditionLimit& condition) const
{
    // Compares template ids, so a selected role is found even through another object with the same
    // id.
    const auto found = std::ranges::find(m_SelectList, templateId, &tagRoleData::TemplateId);
    // The first entry, the main role, passes without the condition being asked. With a selection
    // of main, A and B, asking for B gives true and index 2; if the condition refuses B, it gives
    // false and 0. An index of 0 therefore means something only together with the result.
    const bool isSelected =
        found != m_SelectList.end() && (found == m_SelectList.begin() || !condition || condition(**found));
    index = isSelected ? static_cast<size_t>(found - m_SelectList.begin()) : 0;
    return isSelected;
}

void EmbattleBaseLogic::TouchHeroCallback(const Role& role)
{
    SCRIPT_OVERRIDE("EmbattleBaseLogic", "TouchHeroCallback", role);
    DefaultTouchHeroCallback(role, m_SelectList);
}

void EmbattleBaseLogic::TouchHeroModelCallback(const std::string& templateId)
{
    SCRIPT_OVERRIDE("EmbattleBaseLogic", "TouchHeroModelCallback", templateId);
    // The stage knows its models by template id alone. An id without a hero is ignored; otherwise
    // the tap takes the same virtual way as one on a head, so a mode has a single method to
    // override.
    if (const Role role = GameData::Instance().GetHeroByTempId(templateId))
    {
        TouchHeroCallback(role);
    }
}

// Works on the selection it is given, which a mode may keep apart from m_SelectList. A role
// already in it is taken out, another is put in, and the redraw follows only when something has
// changed.
void EmbattleBaseLogic::DefaultTouchHeroCallback(const Role& role, RoleList& selection,
                                                 const HeroConditionLimit& canAdd)
{
    if (GameData::IsMainRole(role->UUID()))
    {
        UIMsgTips::Show(CommonConst::EMBATTLE_TIPS_PLAYER_MUST_BATTLE);
        return;
    }
    const auto place = std::ranges::find(selection, role->TemplateId(), &tagRoleData::TemplateId);
    const bool isAdded = place == selection.end();
    if (!isAdded)
    {
        // The others keep their positions. With heroes on 1, 2 and 3, removing the one on 2 leaves
        // 1 and 3, and the next hero added gets 2 although he goes to the end of the list.
        selection.erase(place);
    }
    else if (selection.size() > MostHeroes)
    {
        // Reached with the main role and four heroes, 5 entries. Removal is handled before this,
        // so a full lineup can still be reduced.
        UIMsgTips::Show(CommonConst::EMBATTLE_TIPS_ROLE_NUM_MORE_THAN_MAX);
        return;
    }
    else if (canAdd && !canAdd(*role))
    {
        // Refused without a message here; if the player should learn why, canAdd has to tell him.
        return;
    }
    else
    {
        // Must come before push_back: the role may still carry a position from an earlier lineup,
        // which would then count as taken.
        role->SetPosition(EmbattleFormationLogic::GetNextPositionIndex(selection));
        selection.push_back(role);
        PlayHeroSound(role->TemplateId());
    }
    // After the change, since the list's marks are read from the selection.
    UpdateRolePanel();
    UpdateStanceAndFetter(selection, isAdded ? role : nullptr);
    SetTotalFight(selection);
}

// Starts from the main role and fills up with heroes in roster order, passing over those who are
// dead or needed elsewhere. The old selection is replaced as a whole, so without a candidate list
// the main role is left alone in it.
void EmbattleBaseLogic::AutoEmbattleCallback()
{
    RoleList chosen{GameData::MainRole()};
    RoleList placed;
    for (const Role& hero : m_CanEmbattleHeroList.value_or(RoleList()))
    {
        if (chosen.size() > MostHeroes)
        {
            break;
        }
        if (IsSearching(*hero) || IsDeath(*hero))
        {
            continue;
        }
        // The main role is already in the list, so the first hero gets 1 and the fourth gets 4,
        // without gaps.
        const auto position = static_cast<int32_t>(chosen.size());
        // Has to be asked before SetPosition overwrites the old place and while m_SelectList is
        // still the old lineup. The position alone proves nothing, as a role keeps it after
        // leaving. If A stood on 1 and B on 2, and the choice is now A, C, B, then C on 2 and B on
        // 3 count as newly placed.
        const bool stoodThere = hero->Position() == position && std::ranges::count(m_SelectList, hero) > 0;
        hero->SetPosition(position);
        chosen.push_back(hero);
        if (!stoodThere)
        {
            placed.push_back(hero);
        }
    }
    m_SelectList = std::move(chosen);
    UpdateRolePanel();
    // One stage update for each newly placed hero, since an update can name just one as selected.
    // Each gets the finished lineup.
    for (const Role& hero : placed)
    {
        PlayHeroSound(hero->TemplateId());
        UpdateStanceAndFetter(m_SelectList, hero);
    }
    if (placed.empty())
    {
        UpdateStanceAndFetter(m_SelectList, nullptr); // somebody may have left
    }
    SetTotalFight(m_SelectList);
}

void EmbattleBaseLogic::PlayHeroSound(const std::string& templateId)
{
    SCRIPT_OVERRIDE("EmbattleBaseLogic", "PlayHeroSound", templateId);
    // An empty path means that the role has no voice to play.
    if (const std::string voice = PathUtil::GetRoleSound(templateId); !voice.empty())
    {
        SoundManager::Instance().PlayVoiceSound(voice, SoundType::ROLE_SHOW_SOUND);
    }
}

// --- what the window shows of it

int64_t EmbattleBaseLogic::GetBaseFight(const RoleList& roles)
{
    int64_t fight = 0;
    for (const Role& role : roles)
    {
        fight += role->Attributes()->fighting;
    }
    return fight;
}

void EmbattleBaseLogic::SetTotalFight(const RoleList& roles)
{
    if (m_EmbattleView)
    {
        m_EmbattleView->SetTotalFight(GetBaseFight(roles));
    }
}

void EmbattleBaseLogic::UpdateStanceAndFetter(const RoleList& roles, const Role& selected)
{
    if (m_EmbattleView)
    {
        m_EmbattleView->UpdateEmbattleStanceScene(roles, selected, BattleOffsetUtil::GetRoleBattleOffset(roles));
    }
}

void EmbattleBaseLogic::SetMagicAttribute(const std::shared_ptr<tagMagicData>&)
{
    if (m_EmbattleView)
    {
        // Reads the weapon from the main role and leaves the parameter unused, which is why
        // InitDefaultData can pass null.
        m_EmbattleView->SetMagicAttribute(GameData::MainRole()->GetMagic());
    }
}

void EmbattleBaseLogic::MagicChangeCallback()
{
    SCRIPT_OVERRIDE("EmbattleBaseLogic", "MagicChangeCallback");
    // The weapon is read when the closing action runs, not when the window opens, so a change made
    // in between is shown.
    MagicBattleReplaceLogic::Show({.closeAction = [show = Bound(&EmbattleBaseLogic::SetMagicAttribute)](const auto&)
                                   { show(GameData::MainRole()->GetMagic()); }});
}

// --- into battle

void EmbattleBaseLogic::StoreAndBegin()
{
    // Doesn't wait for the server: the battle callback runs right after the request is sent, or at
    // once when the lineup hasn't changed. Save reports a failure with a toast of its own.
    EmbattleFormationLogic::Save(m_SelectList, GetPositionType(), GetPositionKey());
    BeginBattleCallback();
}

void EmbattleBaseLogic::DefaultBeginBattleCallback(const std::function<void()>& begin,
                                                   const HeroConditionLimit& condition)
{
    // A full lineup has nobody to leave behind, so there is no question.
    if (m_SelectList.size() > MostHeroes)
    {
        return begin();
    }
    const auto& heroes = GameData::Instance().getAllHeroList();
    const auto able = std::ranges::count_if(heroes, [&](const Role& hero) { return !condition || condition(*hero); });
    // The 1 makes up for the main role, who is in the selection but not among the heroes counted.
    // With 3 able heroes and a selection of main and one hero, 3 - 2 + 1 = 2 stay behind. The cast
    // keeps the sum signed; it can fall below 0 when selected heroes fail the condition.
    const auto staying = able - static_cast<ptrdiff_t>(m_SelectList.size()) + 1;
    std::string question;
    // More than four could go while a place is still free, so the question is about the unfilled
    // lineup. With four or fewer it names how many stay behind.
    if (able > static_cast<ptrdiff_t>(MostHeroes))
    {
        question = Text(CommonConst::EMBATTLE_TIPS_NOT_ENOUGH_5_HERO);
    }
    else if (staying > 0)
    {
        question = FormatText(Text(CommonConst::EMBATTLE_TIPS_XX_HERO_NOT_GO_TO_BATTLE), staying);
    }
    else
    {
        return begin();
    }
    UIMsgBox::Ask(question, begin);
}

void EmbattleBaseLogic::DefaultBeginBattleCallback(int32_t levelId, const std::function<void()>& begin,
                                                   const HeroConditionLimit& condition)
{
    // A level that isn't open gets a toast, and begin isn't called.
    if (CopyDataMgr::Instance().IsOpenLevel(levelId))
    {
        DefaultBeginBattleCallback(begin, condition);
    }
    else
    {
        UIMsgTips::Show(CommonConst::COPY_STAGE_NO_OPEN);
    }
}
