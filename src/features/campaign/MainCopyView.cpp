/*
 * Draws one chapter of the campaign map beside the chapter list, and passes clicks on the arrows,
 * the line buttons and the bottom buttons to MainCopyLogic. UpdateView redraws the whole chapter
 * from the chapter and current level it is given, and the smaller setters each fill one area of
 * it. Level and chest parts are kept in caches that grow to the longest chapter drawn so far; a
 * shorter chapter hides the surplus parts and leaves them for later. The animation at the end of a
 * chapter runs over the same cache, so it fits the chapter that was drawn last.
 */
#include "campaign/MainCopyView.h"

#include "campaign/CopyCfgHelper.h"
#include "campaign/CopyChapterRewardCfg.h"
#include "campaign/CopyChapterRewardLogic.h"
#include "campaign/CopyDataMgr.h"
#include "campaign/CopyPartChapterSelect.h"
#include "campaign/CopyTweenHelper.h"
#include "campaign/MainCopyLogic.h"
#include "campaign/MapAnimationLogic.h"
#include "campaign/WorldMapCfgHelper.h"
#include "core/AssetManager.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "navigation/RedPointManager.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>

using SceneObjectExtension::FastVisible;

namespace
{

constexpr const char* ScenePath = "Assets/Prefab/UI/MainCity/Copy/CopyView.prefab";
constexpr const char* ChapterPath = "Assets/Prefab/UI/MainCity/Copy/Part/Part_StageSelect.prefab";
constexpr const char* ChapterGrid = "StageSelect/Scroll View/Grid";

/// One for each place on the map; what they show changes with the chapter.
template <class Part, class Create>
Part& Reuse(std::vector<std::unique_ptr<Part>>& cache, size_t place, Create create)
{
    // Places have to be asked for in ascending order from 0, because a new part is made just when
    // the place equals the cache size. With four parts cached, place 2 is reused and place 4 makes
    // the fifth, but place 6 would index past the end. The create callback runs once for each
    // part, so that is where it gets attached to its parent.
    if (place == cache.size())
    {
        create(*cache.emplace_back(std::make_unique<Part>()));
    }
    // A reused part may have been hidden by a shorter chapter before.
    cache[place]->SetActive(true);
    return *cache[place];
}

} // namespace

COMPONENT_TYPE(MainCopyView) {}

void MainCopyView::InitViewProperty()
{
    SetNormalViewProperty();
}

void MainCopyView::OnBindViewElements()
{
    // The resting position of the list, from which ScrollToChapter measures and to which it
    // returns.
    m_listStart = Find("StageSelect/Scroll View")->LocalPosition();
    BindButtons();
    BindRedPoints();
    CreateEffects();
}

void MainCopyView::BindButtons()
{
    // Takes the callbacks without a parameter; the singleton is looked up at each click instead of
    // being captured here.
    const auto bind = [this](const char* button, void (MainCopyLogic::*callback)())
    { OnClick(button, [callback] { (MainCopyLogic::Instance().*callback)(); }); };
    bind("BackPanel/BackBtn", &MainCopyLogic::DefaultBackButtonCallback);
    bind("Background/RightArrow", &MainCopyLogic::DefaultNextMapButtonCallback);
    bind("Background/LeftArrow", &MainCopyLogic::DefaultPrevButtonCallback);
    // The line buttons need their own helper because their callbacks receive the clicked object.
    // Capturing the path as a bare pointer relies on it being a string literal, which lives as
    // long as the program.
    const auto bindLine = [this](const char* button, void (MainCopyLogic::*callback)(SceneObject*))
    { OnClick(button, [this, button, callback] { (MainCopyLogic::Instance().*callback)(Find(button)); }); };
    bindLine("DownButtonPanel/NormalButton", &MainCopyLogic::DefaultNormalLevelButtonCallback);
    bindLine("DownButtonPanel/EliteButton", &MainCopyLogic::DefaultEliteLevelButtonCallback);
    bind("BottomBtn/BtnRole", &MainCopyLogic::HeroButtonCallback);
    bind("BottomBtn/BtnDaily", &MainCopyLogic::DailyButtonCallback);
    bind("BottomBtn/BtnFormation", &MainCopyLogic::FormationButtonCallback);
    OnClick("SilkBagbg/111/BtnSilkBag", [] { CopyChapterRewardLogic::ShowView(false, false); });
}

void MainCopyView::BindRedPoints()
{
    const auto bind = [this](const std::string& button, const std::vector<RedPointType>& types)
    {
        SceneObject* point = Find(button + "/HotPoint");
        // The node that changed is ignored and all types are asked again, since one point stands
        // for several of them. If the daily type goes dark while the task type is still lit, the
        // point stays on.
        const auto refresh = [point, types](const RedPointNode&)
        {
            const auto isLit = [](RedPointType type)
            {
                // A type without a node counts as dark.
                const RedPointNode* node = RedPointManager::Instance().GetRedPointNodeWithType(type);
                return node && node->IsShow();
            };
            point->SetActive(std::ranges::any_of(types, isLit));
        };
        for (const RedPointType type : types)
        {
            RedPointManager::Instance().AddRedPointEvent(type, point, refresh);
        }
    };
    bind("BottomBtn/BtnDaily", {RedPointType::HOME_WINDOW_DAILY, RedPointType::HOME_WINDOW_TASK});
    bind("BottomBtn/BtnRole", {RedPointType::ROLE_WINDOW_ADVANCED, RedPointType::ROLE_WINDOW_UPGRADE_STAR,
                               RedPointType::HOME_WINDOW_FIX_EQUIP, RedPointType::HERO_LIST_WINDOW_ROLE_SUMMON});
}

void MainCopyView::CreateEffects()
{
    // One set of markers serves the whole map; SetStagePartView hides them and hands them to each
    // level's part in turn.
    m_markers = {.ground = CreateEffect("Fx_UI_Map(NEW)_anniu_01"),
                 .bossGround = CreateEffect("Fx_UI_Map(NEW)_anniu_02"),
                 .smallBoss = CreateEffect("Fx_UI_Map(NEW)_anniu_xiaoBoss"),
                 .bigBoss = CreateEffect("Fx_UI_Map(NEW)_anniu_daBoss")};
    effectExplode = CreateEffect("fx_tongguan", "Background"); // above the levels
}

MainCopyView::SceneObject* MainCopyView::CreateEffect(const std::string& name, const char* parent)
{
    SceneObject* effect =
        UIPoolManager::Instance().GetUITemplate("Assets/Prefab/EffectFx/UI/" + name + ".prefab", ID());
    // Effects start hidden. FastVisible gives back the object it was passed, which is what makes
    // this chain possible.
    return FastVisible(UIUtility::AddChildToTarget(Find(parent), effect), false);
}

MainCopyView::SceneObject* MainCopyView::Init3DBackGround()
{
    // Kept in a member as well as returned, because SetStagePartView passes it on to the part of
    // the last level.
    m_SceneBg = AssetManager::LoadRes<SceneObject>(ScenePath);
    return m_SceneBg.Get();
}

void MainCopyView::OnShowView()
{
    CopyTweenHelper::EnterAnimation(Owner(), CopyTweenType::TweenPosition);
}

void MainCopyView::OnActive()
{
    MainCopyLogic::Instance().SetEliteOpenState();
    for (SceneObject* const cell : Find<Grid>(ChapterGrid)->Owner()->Children())
    {
        // Cells left over from a longer list are inactive and need no refresh; children without
        // the component are skipped too.
        if (auto* const chapter = cell->IsActive() ? cell->Get<CopyPartChapterSelect>() : nullptr)
        {
            chapter->Refresh();
        }
    }
}

void MainCopyView::OnHideView()
{
    FastVisible(effectExplode.Get(), false);
}

void MainCopyView::ViewWillDestroy()
{
    // The cache also holds the parts that the present chapter hides, so these are closed as well.
    for (const std::unique_ptr<StagePartLogic>& stage : m_StagePartCache)
    {
        stage->Close();
    }
    m_MapGiftPartLogic.Close();
}

// --- a chapter

void MainCopyView::UpdateView(const Chapter& chapter, const Level& current)
{
    if (!chapter || !current)
    {
        return;
    }
    Find<Label>("BackPanel/BackBtn/NameOfMapLabel")->SetText(chapter->description);
    SetMapBackground(*chapter, *current);
    SetArrowState(*chapter);
    SetStagePartView(*chapter, current);
    SetChapterRewardIcon(*chapter);
    // The explosion of the chapter drawn before may still be visible.
    FastVisible(effectExplode.Get(), false);
    SetBtnStatus(*chapter);
    SceneObject* const gifts = Find("GiftPosition");
    // InitView has to come before View is attached, and its result decides whether the holder is
    // shown at all.
    gifts->SetActive(m_MapGiftPartLogic.InitView(chapter));
    UIUtility::AddChildToTarget(gifts, m_MapGiftPartLogic.View());
    MainCopyLogic::Instance().SetEliteOpenState();
}

void MainCopyView::SetMapBackground(const WorldMapCfg& chapter, const CopyCfg& current)
{
    const bool isElite = current.levelType == CopyType::COPY_TYPE_ELITE;
    UITextureExtension::LoadTexture(Find<Picture>("LevelButtonPanel/JingYing"),
                                    isElite ? "Map/bg_map_JingYing" : "Map/bg_map_PuTong");
    UITextureExtension::LoadTexture(Find<Picture>("LevelButtonPanel/GameObject"), "Map/" + chapter.levelPicture);
}

void MainCopyView::SetArrowState(const WorldMapCfg& chapter)
{
    const auto show = [this](const std::string& arrow, const char* mark, const Chapter& neighbour)
    {
        CopyDataMgr& progress = CopyDataMgr::Instance();
        int32_t reason = 0;
        const bool isOpen = progress.IsOpenMap(neighbour, reason);
        // A closed neighbour still gets its arrow when the player's level is the sole obstacle, so
        // he can see that there is more to come. For any other reason the arrow is hidden.
        Find(arrow)->SetActive(isOpen || reason == CopyDataMgr::RoleLevelTooLow);
        Find(arrow + "/" + mark)->SetActive(progress.HasCanGainGift(neighbour));
    };
    const WorldMapCfgHelper& chapters = WorldMapCfgHelper::Instance();
    show("Background/LeftArrow", "left", chapters.GetPreMap(chapter));
    show("Background/RightArrow", "right", chapters.GetNextMap(chapter));
}

void MainCopyView::SetStagePartView(const WorldMapCfg& chapter, const Level& current)
{
    // This has to happen before the levels are updated, since they receive these same markers and
    // hiding them later would undo what the levels show. Without it, a marker could stay from the
    // chapter drawn before.
    for (const Ref<SceneObject>& marker :
         {m_markers.ground, m_markers.bossGround, m_markers.smallBoss, m_markers.bigBoss})
    {
        FastVisible(marker.Get(), false);
    }
    SceneObject* levels = Find("LevelButtonPanel/ButtonList");
    std::vector<Level> withChest;
    for (size_t i = 0; i < chapter.list.size(); ++i)
    {
        const Level& level = chapter.list[i];
        StagePartLogic& stage = Reuse(m_StagePartCache, i,
                                      [levels](StagePartLogic& created)
                                      {
                                          created.InitView();
                                          UIUtility::AddChildToTarget(levels, created.View().GetViewRoot());
                                      });
        // Just the last level gets the scene for the boss's picture, the others get null. In a
        // chapter of ten levels that is i = 9.
        const bool isLast = i + 1 == chapter.list.size();
        stage.UpdateView(level, current, m_markers, isLast ? m_SceneBg.Get() : nullptr);
        if (!level->rewardInfo.empty())
        {
            withChest.push_back(level);
        }
    }
    // Going from twelve levels to eight hides places 8 to 11. The parts stay in the cache for the
    // next longer chapter.
    for (size_t i = chapter.list.size(); i < m_StagePartCache.size(); ++i)
    {
        m_StagePartCache[i]->SetActive(false);
        m_StagePartCache[i]->RefreshBossModel();
    }
    SetCopyBox(withChest);
}

void MainCopyView::SetCopyBox(const std::vector<Level>& levels)
{
    SceneObject* parent = Find("LevelButtonPanel/ButtonList");
    // Places here count chests, not levels: if the third and the sixth level have rewards, they
    // take chest places 0 and 1.
    for (size_t i = 0; i < levels.size(); ++i)
    {
        CopyBoxItemLogic& chest = Reuse(m_CopyBoxCache, i,
                                        [parent](CopyBoxItemLogic& created)
                                        {
                                            created.InitView();
                                            UIUtility::AddChildToTarget(parent, created.GetBoxItem());
                                        });
        chest.Update(levels[i]);
    }
    for (size_t i = levels.size(); i < m_CopyBoxCache.size(); ++i)
    {
        m_CopyBoxCache[i]->SetActive(false);
    }
}

void MainCopyView::RefreshCopyBox()
{
    for (const std::unique_ptr<CopyBoxItemLogic>& chest : m_CopyBoxCache)
    {
        // Hidden chests are left from a chapter with more of them and have nothing to show now.
        if (chest->IsActive())
        {
            chest->UpdateInternal();
        }
    }
}

void MainCopyView::UpdateMapGiftParts(const Chapter& chapter)
{
    if (chapter)
    {
        m_MapGiftPartLogic.UpdateView(chapter);
    }
}

void MainCopyView::SetChapterRewardIcon(const WorldMapCfg& chapter)
{
    // Both ids have to be set; otherwise the whole corner is hidden and the rest of the method is
    // skipped.
    const bool hasReward = chapter.chapterRewardCfgId != 0 && chapter.godBoxID != 0;
    Find("SilkBagbg")->SetActive(hasReward);
    if (!hasReward)
    {
        return;
    }
    // Without a row the button keeps the icon it had.
    if (const auto row = CopyChapterRewardCfgHelper::Instance().GetCfg(std::to_string(chapter.chapterRewardCfgId)))
    {
        Find<Button>("SilkBagbg/111/BtnSilkBag")->SetSprite(engine::ButtonState::Normal, row->icon);
    }
    CopyDataMgr& progress = CopyDataMgr::Instance();
    // The effect shows from the finishing of the chapter until its reward is taken. The order of
    // the test matters: the record is dereferenced only once the chapter is known to be finished.
    Find("SilkBagbg/fx_kelingqu")
        ->SetActive(progress.IsFinishMap(chapter.id) && !progress.GetMapRecord(chapter.id)->receiveChapterReward);
    const auto isWon = [&](const Level& level)
    { return progress.GetCopyLevelRecordByLevelID(level->levelID)->passStar > 0; };
    const auto won = std::ranges::count_if(chapter.list, isWon);
    const auto count = std::ssize(chapter.list);
    // The slider shows the true share while the label starts at 1. With none of ten levels won
    // they show 0 and "1/10", with three won 0.3 and "3/10".
    Find<Slider>("SilkBagbg/progress")->SetValue(static_cast<float>(won) / static_cast<float>(count));
    Find<Label>("SilkBagbg/progress/num")->SetText(fmt::format("{}/{}", std::max<int64_t>(won, 1), count));
}

void MainCopyView::SetBtnStatus(const WorldMapCfg& chapter)
{
    const bool isElite = chapter.levelType == CopyType::COPY_TYPE_ELITE;
    Find<Sprite>("DownButtonPanel/NormalButton/Sprite")
        ->SetSpriteName(isElite ? "ChapterOrdinary" : "ChapterOrdinaryLight");
    Find<Sprite>("DownButtonPanel/EliteButton/Sprite")->SetSpriteName(isElite ? "ChapterEliteLight" : "ChapterElite");
}

void MainCopyView::SetEliteOpenState(bool isOpen)
{
    Find("DownButtonPanel/EliteButton/Lock")->SetActive(!isOpen);
}

// --- the list of chapters

void MainCopyView::ShowChapterSelectView(const std::vector<Chapter>& chapters, const Chapter& selected)
{
    auto* grid = Find<Grid>(ChapterGrid);
    // Cells are named by place so that a later call finds and refills them instead of adding more.
    const auto nameOf = [](size_t place) { return "Part_StageSelect_" + std::to_string(place); };
    int32_t selectedPlace = 0;
    size_t shown = 0;
    // Whether a chapter is open is asked after its cell is filled, so the first closed one is
    // still shown and then ends the loop. With three of ten chapters open, four cells are filled
    // and shown ends at 4.
    for (bool isOpen = true; isOpen && shown < chapters.size(); ++shown)
    {
        const Chapter& chapter = chapters[shown];
        SceneObject* cell = grid->Owner()->FindChild(nameOf(shown));
        if (!cell)
        {
            cell =
                UIUtility::AddChildToTarget(grid->Owner(), UIPoolManager::Instance().GetUITemplate(ChapterPath, ID()));
            if (!cell)
            {
                return;
            }
            cell->SetName(nameOf(shown));
        }
        cell->SetActive(true);
        const bool isSelected = selected && chapter->id == selected->id;
        // If no chapter matches the selected one, the place stays 0 and the list goes to its top.
        selectedPlace = isSelected ? static_cast<int32_t>(shown) : selectedPlace;
        cell->GetOrAdd<CopyPartChapterSelect>()->ShowItem(chapter, isSelected);
        isOpen = CopyDataMgr::Instance().IsOpenMap(chapter);
    }
    // Hides the cells of a longer earlier list. Names run without gaps, so the first one not found
    // yields null and ends the loop: after six cells and now four, places 4 and 5 are hidden and 6
    // stops it.
    for (size_t i = shown; FastVisible(grid->Owner()->FindChild(nameOf(i)), false); ++i)
    {
    }
    grid->MarkForLayout();
    ScrollToChapter(selectedPlace);
}

void MainCopyView::ScrollToChapter(int32_t place)
{
    constexpr float Strength = 10;
    constexpr float Margin = 30;
    auto* list = Find<ScrollView>("StageSelect/Scroll View");
    const float height = Find<Grid>(ChapterGrid)->cellHeight;
    // The last place that is fully visible while the list rests. A clip height of 500 with cells
    // of 100 gives 4, so places 0 to 4 need no scrolling.
    const float rows = list->GetPanel()->FinalClipRegion().w / height - 1;
    const float now = list->Owner()->LocalPosition().y;
    if (static_cast<float>(place) > std::trunc(rows))
    {
        // Continuing that example, place 5 lies 1.5 cells further, which puts the target 30 + 150
        // = 180 above the start. A list that is already at or beyond its target is left alone.
        const float target = m_listStart.y + Margin + (static_cast<float>(place) - rows + 0.5f) * height;
        if (now < target)
        {
            list->SpringTo({m_listStart.x, target, m_listStart.z}, Strength);
        }
    }
    else if (now > m_listStart.y)
    {
        list->SpringTo(m_listStart, Strength);
    }
}

// --- the end of a chapter

std::vector<StagePartLogic*> MainCopyView::FinishedStages() const
{
    std::vector<StagePartLogic*> stages;
    for (const std::unique_ptr<StagePartLogic>& stage : m_StagePartCache)
    {
        // Hidden parts belong to no level of this chapter, and one-time levels take no part. The
        // animation and its computed length both use this choice, so they count the same levels.
        if (stage->IsActive() && !stage->IsOneTimeLevel())
        {
            stages.push_back(stage.get());
        }
    }
    return stages;
}

void MainCopyView::ShowAllLevelFinishAnimation()
{
    // A second call would otherwise run beside the first and mix the flashes of both.
    m_finishing.Stop();
    m_finishing = StartRoutine(
        [this]() -> engine::Routine
        {
            // The stages are gathered when the routine gets here. The pointers outlast a growing
            // cache, because it moves its unique_ptrs and not the parts themselves.
            for (StagePartLogic* stage : FinishedStages())
            {
                stage->ShowFinishEffect();
                co_await engine::Seconds(CopyAnimationTime::levelPass);
            }
            co_await engine::Seconds(CopyAnimationTime::interval);
            EffectExplode();
        });
}

float MainCopyView::GetAllLevelFinishAnimationTime() const
{
    // Has to follow the steps of the routine above: one levelPass for each flashing level, then
    // the interval. The chapterPass comes on top, for the time after the explosion has begun.
    return static_cast<float>(FinishedStages().size()) * CopyAnimationTime::levelPass + CopyAnimationTime::interval +
           CopyAnimationTime::chapterPass;
}

void MainCopyView::EffectExplode()
{
    // Switching it off first makes the effect start over when it is still visible from an earlier
    // call.
    FastVisible(effectExplode.Get(), false);
    FastVisible(effectExplode.Get(), true);
}

void MainCopyView::ChapterRewardPlotEffect(bool isOn)
{
    Find("SilkBagbg/SilkBagbg_fly")->SetActive(isOn);
}
