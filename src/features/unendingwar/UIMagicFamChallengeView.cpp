/*
 * Shows the chapter's numbers, the enemies' items and the buttons, and times the moves of the
 * scene behind them. A move goes through Present: the scene prepares, the hand and the back button
 * go away, and a second later the first step plays. The end comes back from the scene's Update,
 * called by OnUpdate, as showAnimatorEnd for the boat or ShowOpenNotice for box and buff. Without
 * its scene root the view has no m_scene, and Present does nothing.
 */
#include "unendingwar/UIMagicFamChallengeView.h"

#include "core/GameDebug.h"
#include "core/SoundManager.h"
#include "engine/ui/Anchor.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "functional/AsynUITask.h"
#include "ui/GameUtil.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIPoolManager.h"
#include "unendingwar/MagicFamChallengeChallageItem.h"
#include "unendingwar/MagicFamChapterDataHolder.h"
#include "unendingwar/UIMagicFamChallengeLogic.h"
#include "unendingwar/UIMagicFamChallengeScene.h"
#include "unendingwar/UnendingWarLogic.h"
#include "unendingwar/UnendingWarTables.h"

#include <fmt/format.h>

using MultiTasks::AsynUITask;

COMPONENT_TYPE(UIMagicFamChallengeView) {}

// Constructor and destructor are defined here because the unique_ptr needs the complete
// UIMagicFamChallengeScene to delete it, and the header only declares that class.
UIMagicFamChallengeView::UIMagicFamChallengeView() = default;
UIMagicFamChallengeView::~UIMagicFamChallengeView() = default;

namespace
{

/// What frames the screen. It comes last: half from above, half from below.
struct ChallengePanel
{
    const char* path;
    float comesFrom; // units above its place
};
// A positive offset starts above the place and comes down, a negative one starts below and rises.
// SetOther switches the same four objects, and SetOpenNotice also switches the back button.
constexpr ChallengePanel ChallengePanels[] = {
    {"offset/Btn_Back", 150}, {"offset/TodayIntegral", -150}, {"offset/Magic", 150}, {"offset/ability", -150}};

} // namespace

// --- life

void UIMagicFamChallengeView::OnBindViewElements()
{
    constexpr const char* Item = "Assets/Prefab/UI/MainCity/MagicFam/Part_MagicItems.prefab";

    OnClick("offset/Btn_Back", [this] { UIMagicFamChallengeLogic::HideView(*this); });
    // The press state is passed on, so the same handler serves to open the list and to close it on
    // release.
    engine::EventListener::Get(*Find("offset/ability/icon")).onPress = [this](SceneObject&, bool isPressed)
    { UIMagicFamChallengeLogic::ClickBuffEvent(*this, isPressed); };
    // m_isBoxOpen is read when the hand is touched, not when the handler is bound, so it tells
    // which of the two was presented last.
    engine::EventListener::Get(*Find("offset/OpenNotice/shou")).onPress = [this](SceneObject&, bool)
    { UIMagicFamChallengeLogic::ClickHandEffect(*this, m_isBoxOpen); };
    Find("offset/OpenNotice")->SetActive(false);
    for (size_t i = 0; i < m_items.size(); ++i)
    {
        SceneObject* const item = UIPoolManager::Instance().GetUITemplate(Item, Id);
        item->SetName(fmt::format("Part_MagicItems_{}", i));
        m_items[i] = UIUtility::AddPartToTarget<MagicFamChallengeChallageItem>(Find("offset/Table"), item);
        // Stays hidden until FreshChallageInfos has a dungeon for it.
        item->SetActive(false);
    }
}

/// The scene goes and comes with its screen.
UIMagicFamChallengeView::SceneObject* UIMagicFamChallengeView::Init3DBackGround()
{
    SceneObject* const root = SceneObject::Find(UIMagicFamChallengeScene::RootName);
    if (!root)
    {
        // m_scene stays empty from here on, which is why the methods called from outside test it.
        UIMsgBox::Show("乾坤幻境场景为空");
        return nullptr;
    }
    m_scene = std::make_unique<UIMagicFamChallengeScene>(*root, *this);
    m_scene->FreshRoleAndOtenrModel();
    return root;
}

void UIMagicFamChallengeView::OnShowView()
{
    if (m_scene)
    {
        m_scene->PlayStandAnimator();
    }
    UIMagicFamChallengeLogic::OnShowView();
}

void UIMagicFamChallengeView::OnViewFirstStartFinish()
{
    UIManager::Instance().RecoverShowingViews(GameSceneType::UnendingWar);
    // The frame stays away until the boat has arrived and showAnimatorEnd brings it back.
    SetOther(false);
}

void UIMagicFamChallengeView::OnUpdate()
{
    if (m_scene)
    {
        m_scene->Update();
    }
}

void UIMagicFamChallengeView::OnHideView()
{
    UIMagicFamChallengeLogic::OnHideView();
}

void UIMagicFamChallengeView::ViewWillDestroy()
{
    if (m_scene)
    {
        // The pooled models have to go back while m_scene still exists, since it alone keeps the
        // list of them.
        m_scene->DestroyOtherModel();
    }
}

// --- what it shows

void UIMagicFamChallengeView::UpdateView(const UIMagicFamChallengeViewData& data)
{
    if (data.fabaoBuff)
    {
        Find<Label>("offset/Magic/details")->SetText(data.fabaoBuff->desc);
        GameUtil::LoadHeadIcon(Find<Picture>("offset/Magic/frame/icon"), data.fabaoBuff->icon);
        // The last digit is the stage within the chapter: 203 % 10 gives 3, shown as "name:3/8".
        Find<Label>("offset/Btn_Back/Label")->SetText(fmt::format("{}:{}/8", data.chaptername, data.stageNum % 10));
        Find<Label>("offset/TodayIntegral/Label/Label")->SetText(std::to_string(data.todayIntegral));
        Find<Label>("offset/ability/Label")->SetText(std::to_string(data.starNum));
    }
    else
    {
        GameDebug::Log(fmt::format("can't get the chapter info ,UIMagicFamChallengeView  chanpter is :{}",
                                   UnendingWarLogic::Instance().entryChpterId));
    }
    // Runs with or without a buff, so the items follow the chapter even when the texts above were
    // left alone.
    FreshChallageInfos(data.currentStageInfo.get());
}

void UIMagicFamChallengeView::FreshChallageInfos(const MagicChapterInfo* chapter) const
{
    constexpr size_t Middle = 1;

    if (!chapter)
    {
        SetOther(false);
    }
    // Without a chapter the list is empty and the loop below hides the items, so chapter isn't
    // read there.
    const std::vector<MSDungeonInfo> dungeons = chapter ? chapter->selectableDungeons : std::vector<MSDungeonInfo>();
    const bool isAlone = dungeons.size() == 1;
    // Only none, one or three dungeons fit the items. With two, dungeons[2] would be out of range,
    // so the items are left as they were.
    if (!dungeons.empty() && !isAlone && dungeons.size() != m_items.size())
    {
        return;
    }
    for (size_t i = 0; i < m_items.size(); ++i)
    {
        // One dungeon shows on the middle item, even without a team. With three, each item needs a
        // team of its own.
        const bool isShown = isAlone ? i == Middle : !dungeons.empty() && dungeons[i].enimyTeam;
        m_items[i]->Owner()->SetActive(isShown);
        if (isShown)
        {
            const MSDungeonInfo& dungeon = dungeons[isAlone ? 0 : i];
            const int32_t chosen = chapter->selectedDungeonIndex;
            // The first argument is true for a lone dungeon, for each item while the index is
            // negative, and otherwise for the chosen one: with 2, items 0 and 1 get false and item
            // 2 gets true. The team may be missing only for a lone dungeon, which then gets 0.
            m_items[i]->UpdateItem(isAlone || chosen < 0 || chosen == static_cast<int32_t>(i), dungeon.dungeonKey,
                                   dungeon.enimyTeam ? dungeon.enimyTeam->teamFighting : 0, !isAlone);
        }
    }
}

void UIMagicFamChallengeView::HideChallageInfos() const
{
    Find("offset/Table")->SetActive(false);
}

void UIMagicFamChallengeView::ShowBuffList(const std::string& text) const
{
    constexpr float Border = 30;

    Label& label = *Find<Label>("offset/ability/bufflist/bg/des");
    // The text goes in first, because the background is sized by the height that the label has
    // with it: 90 gives 120.
    label.SetText(text);
    Find<Sprite>("offset/ability/bufflist/bg")->SetHeight(label.Height() + Border);
    Find("offset/ability/bufflist")->SetActive(true);
}

void UIMagicFamChallengeView::HideBuffList() const
{
    Find("offset/ability/bufflist")->SetActive(false);
}

void UIMagicFamChallengeView::HideCircleEffect() const
{
    Find("offset/effect")->SetActive(false);
}

void UIMagicFamChallengeView::SetOpenNotice(bool isShown) const
{
    // The back button goes with the hand, so the player can't leave by it while a part is being
    // presented.
    Find("offset/Btn_Back")->SetActive(isShown);
    Find("offset/OpenNotice")->SetActive(isShown);
}

void UIMagicFamChallengeView::SetOther(bool isShown) const
{
    for (const ChallengePanel& panel : ChallengePanels)
    {
        Find(panel.path)->SetActive(isShown);
    }
}

// --- what moves

void UIMagicFamChallengeView::Present(bool (UIMagicFamChallengeScene::*prepare)(),
                                      void (UIMagicFamChallengeView::*first)())
{
    constexpr float Seconds = 1;

    if (!m_scene)
    {
        return;
    }
    // Shared by both ways below. It holds its own copy of first, because it may run after Present
    // has returned.
    const auto begin = [this, first]
    {
        SetOpenNotice(false);
        CallLater(Seconds, [this, first] { (this->*first)(); });
    };
    // prepare does more than ask: when it answers true, the groups are already hidden and the veil
    // is up, so begin has to follow.
    if ((m_scene.get()->*prepare)())
    {
        return begin();
    }
    GameDebug::Log("其实进入了错误的状态，强行显示");
    // The condition calls prepare again and looks at m_scene each time; begin is handed over for
    // when it has succeeded.
    AsynUITask::RunLoop(
        this, [this, prepare] { return m_scene && (m_scene.get()->*prepare)(); }, {}, begin);
}

void UIMagicFamChallengeView::showCameraAnimator()
{
    Present(&UIMagicFamChallengeScene::showCameraAnimator, &UIMagicFamChallengeView::showAnimatorFirst);
}

void UIMagicFamChallengeView::showAnimatorFirst()
{
    constexpr float UntilCamera = 0.4f; // seconds

    // No test of m_scene: this step is reached through Present, which stops without a scene.
    m_scene->showAnimatorFirst();
    // The camera sets off while the boat may still be moving, about 1.4 seconds after begin.
    CallLater(UntilCamera, [this] { showAnimatorSecond(); });
}

void UIMagicFamChallengeView::showAnimatorSecond()
{
    m_scene->showAnimatorSecond();
}

void UIMagicFamChallengeView::showAnimatorEnd()
{
    constexpr int32_t Priority = 9;

    for (size_t i = 0; i < m_items.size(); ++i)
    {
        // An item whose pedestal has no anchor gets no new target; the others still do.
        if (SceneObject* const anchor = m_scene->AnchorOf(i))
        {
            // GetOrAdd keeps a second arrival from putting another Follower on the same item.
            m_items[i]->Owner()->GetOrAdd<engine::Follower>()->SetTarget(anchor);
        }
    }
    SceneObjectExtension::SetVisible(Find("offset/Table"), true);
    // The panels have to be active before the end of the frame, when playTweenReverse reads their
    // positions.
    SetOther(true);
    AsynUITask::ScheduleOnceEndFrame(
        [view = Ref(this)]
        {
            // The task may outlive the view, so it holds a Ref and tests it instead of using this.
            if (view)
            {
                view->playTweenReverse();
            }
        },
        Priority);
}

/// By now they have found their places at the screen's edges.
void UIMagicFamChallengeView::playTweenReverse() const
{
    constexpr float Seconds = 0.3f;

    for (const ChallengePanel& panel : ChallengePanels)
    {
        SceneObject* const object = Find(panel.path);
        // The present position is taken as the goal, so the panels must be at rest: a back button
        // at y = 320 starts at 470 and comes down to 320. Called in the middle of a slide, it
        // would take the halfway point as the new goal.
        const engine::Vec3 place = object->LocalPosition();
        SceneObjectExtension::playWithPos(object, {place.x, place.y + panel.comesFrom, 0}, place, Seconds);
    }
}

void UIMagicFamChallengeView::PresentBoxOrBuff(bool isBox)
{
    // Kept for the hand, which appears only after the move and then has to know what it opens.
    m_isBoxOpen = isBox;
    isBox ? Present(&UIMagicFamChallengeScene::showBoxAnimator, &UIMagicFamChallengeView::showBoxAnimatorFirst)
          : Present(&UIMagicFamChallengeScene::showBuffAnimator, &UIMagicFamChallengeView::showBuffAnimatorFirst);
    // Starts at once and doesn't wait for Present's second or for a scene that isn't ready.
    SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_fabaoSpaceData_01.mp3");
}

void UIMagicFamChallengeView::showBoxAnimator()
{
    PresentBoxOrBuff(true);
}

void UIMagicFamChallengeView::showBuffAnimator()
{
    PresentBoxOrBuff(false);
}

void UIMagicFamChallengeView::showBoxAnimatorFirst()
{
    m_scene->showBoxAnimatorFirst();
}

void UIMagicFamChallengeView::showBuffAnimatorFirst()
{
    m_scene->showBuffAnimatorFirst();
}
