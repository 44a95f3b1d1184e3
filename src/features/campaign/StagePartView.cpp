/*
 * Shows one level on the map by switching, filling and moving the named parts of a UI template.
 * Init must succeed before the setters are used, because they look their parts up by path under
 * m_ViewRoot each time. A level starts with its flat icon and plate; for a big boss with a
 * ThreeDBossCfg row, Update3DBossView hides these and shows a second plate with a camera's picture
 * of a model. Pooled models and the pending end of a flash are kept as members, and Close deals
 * with both before it destroys the root.
 */
#include "campaign/StagePartView.h"

#include "battle/units/MonsterTables.h"
#include "campaign/CopyCfgHelper.h"
#include "campaign/StageBubble.h"
#include "campaign/ThreeDBossCfg.h"
#include "core/CommonConst.h"
#include "core/Pools.h"
#include "engine/render/Texture.h"
#include "engine/scene/Camera.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Tween.h"
#include "functional/AsynUITask.h"
#include "functional/UnScaleUIThreadTimer.h"
#include "tables/CellParsers.h"
#include "ui/GameUtil.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIExtensions.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"
#include "welfare/tasks/TaskToCopyEffetController.h"

using engine::Label;
using engine::Picture;
using engine::SceneObject;
using engine::Sprite;
using engine::Vec3;
using GameUtil::GraySprite;
using GameUtil::GrayTexture;
using MultiTasks::AsynUITask;
using MultiTasks::UnScaleUIThreadTimer;

namespace
{

constexpr const char* StagePath = "Assets/Prefab/UI/MainCity/Copy/Part/PART_Stage(NEW).prefab";
constexpr const char* BossPlatePath = "Assets/Prefab/UI/MainCity/Copy/Part/Part_BossBase.prefab";
// BossPlate finds the plate by this name, so it must be the one set when the plate is made.
constexpr const char* BossPlateName = "3DBoddUI";
constexpr float EffectTime = 1;

bool IsClosed(StageState state)
{
    return state == StageState::NO_OPEN || state == StageState::NO_PASS;
}

/// "0,-0.8,4"; any other text stands for the origin.
Vec3 GetPosOrRotation(const std::string& text)
{
    // Parsing is tried only for exactly three cells: "0,-0.8,4" passes, while "0,4" gives the
    // origin.
    return SplitCell(text, ',').size() == 3 ? ParserExtesion::TryParseVector3(text) : Vec3(0);
}

/// The first stars of a panel are lit; it may have fewer than there can be.
void ShowStars(const SceneObject& panel, int32_t count)
{
    // With a count of 2, SpStar1 and SpStar2 are lit and the later ones are not.
    for (int32_t i = 1; i <= CommonConst::STAR_COUNT; ++i)
    {
        SceneObjectExtension::FastVisible(panel.FindChild("SpStar" + std::to_string(i)), i <= count);
    }
}

/// Whose model a level shows; none without a boss.
std::shared_ptr<const CONFIG_battle::Monster> BossOf(int32_t level)
{
    const auto enemies = CopyCfgHelper::Instance().GetEnemyCfg(level);
    // bossIndex counts from 1: 2 picks list[1], while 0 or a number past the end of the list means
    // no boss.
    const bool hasBoss = enemies && enemies->bossIndex >= 1 && enemies->bossIndex <= std::ssize(enemies->list);
    return hasBoss ? MonsterCfgMgr::GetById(enemies->list[enemies->bossIndex - 1]) : nullptr;
}

} // namespace

bool StagePartView::Init()
{
    m_ViewRoot = UIPoolManager::Instance().GetUITemplate(StagePath, ViewID::MainCopyView);
    if (!m_ViewRoot)
    {
        return false;
    }
    // Icon and plate start hidden, since no level's pictures are set yet; SetDownAndUpIconRes
    // switches each on once it has a name.
    Find("Button/Down")->SetActive(false);
    SceneObject* plate = Find("Button/Up");
    plate->SetActive(false);
    m_CurrentTween = UIUtility::Find<engine::TweenPosition>(*plate, "");
    m_CurrentTween->SetEnabled(false);
    // SetBubbleTips fetches this component without a check, so it has to be added here.
    Find("Button/Up/Bubble")->Add<StageBubble>();
    return true;
}

void StagePartView::UpdateView(const CopyCfg& level, StageState state)
{
    m_ViewRoot->SetName("StagePart_" + std::to_string(level.levelID));
    m_ViewRoot->SetLocalPosition({level.posX, level.posY, 0});
    SetBubbleTips(state, level.tipsBubble);
    ShowEffetFromTask(level);
    // Hides a plate left from an earlier refresh, so Update3DBossView has to run after this method
    // to show it again.
    SceneObjectExtension::FastVisible(BossPlate(), false);
}

void StagePartView::SetActive(bool isActive)
{
    SceneObjectExtension::SetVisible(m_ViewRoot.Get(), isActive);
}

void StagePartView::Close()
{
    // Models come from a pool and are made for the camera's object, not under this root, so
    // destroying the root would not give them back.
    DeleteBossModel();
    m_effects.Run();
    if (m_ViewRoot)
    {
        m_ViewRoot->Destroy();
    }
}

SceneObject* StagePartView::Find(std::string_view path) const
{
    return UIUtility::Find(*m_ViewRoot, path);
}

// --- looks

void StagePartView::SetDownAndUpIconRes(const std::string& down, const std::string& up, StageState state)
{
    // Only NO_OPEN is gray here; NO_PASS keeps its colours, whereas the boss plate in ShowBossStar
    // is gray for both.
    const bool isGray = state == StageState::NO_OPEN;
    auto* ground = Find("Button/Down")->Get<Sprite>();
    GameUtil::SetSpriteName(ground, down, false);
    ground->Owner()->SetActive(!down.empty());
    GraySprite(ground, isGray);
    auto* plate = Find("Button/Up")->Get<Sprite>();
    GameUtil::SetSpriteName(plate, up, true);
    plate->Owner()->SetActive(!up.empty());
    SetGray(isGray);
}

void StagePartView::SetGray(bool isGray)
{
    GraySprite(Find("Button/Up"), isGray);
    GrayTexture(Find("Button/Up/BossImage")->Get<Picture>(), isGray);
}

void StagePartView::SetStarState(bool isShown, int32_t starCount)
{
    Find("Button/Up/Starbg")->SetActive(isShown);
    SceneObject* stars = Find("Button/Up/Star");
    stars->SetActive(isShown);
    ShowStars(*stars, starCount);
}

void StagePartView::SetBossImage(const std::string& name)
{
    auto* picture = Find("Button/Up/BossImage")->Get<Picture>();
    name.empty() ? picture->SetMainTexture(nullptr) : UITextureExtension::LoadTexture(picture, name);
}

// For big bosses an anchor's scale is read as a position, not as a size, so changing that scale in
// the prefab moves their stars, picture, bubble and marker.
Vec3 StagePartView::PlaceOf(std::string_view anchor, bool isBigBoss) const
{
    const SceneObject* at = Find(anchor);
    return isBigBoss ? at->LocalScale() : at->LocalPosition(); // each anchor holds two places
}

void StagePartView::RefreshPosition(bool isBigBoss)
{
    const Vec3 stars = PlaceOf("Button/Up/StarPosition", isBigBoss);
    Find("Button/Up/BossImage")->SetLocalPosition(PlaceOf("Button/Up/BossInfo", isBigBoss));
    Find("Button/Up/Star")->SetLocalPosition(stars);
    Find("Button/Up/Starbg")->SetLocalPosition(stars);
    Find("Button/Up/Bubble")->SetLocalPosition(PlaceOf("Button/Up/BubblePosition", isBigBoss));
}

void StagePartView::SetUnlockTips(StageState state, const std::string& text)
{
    auto* label = Find("Button/UnlockTips")->Get<Label>();
    label->SetText(text);
    label->Owner()->SetActive(state != StageState::PASS && !text.empty());
    GraySprite(label->Owner()->Get<Sprite>("Sprite"), state == StageState::NO_OPEN);
}

void StagePartView::SetBubbleTips(StageState state, const std::string& text)
{
    auto* bubble = Find("Button/Up/Bubble")->Get<StageBubble>();
    state == StageState::CURRENT && !text.empty() ? bubble->SetTips(text) : bubble->HideTips();
}

void StagePartView::SetHeroName(const std::string& text)
{
    auto* label = Find("Button/Up/Name")->Get<Label>();
    label->SetText(text);
    // An empty name only clears the text; whether the label is active is left to ShowOtherView.
    if (!text.empty())
    {
        label->Owner()->SetActive(true);
    }
}

// Nothing in this class hides this label again, nor the bar of SetCopyProgress.
void StagePartView::SetBuffValue(const std::string& text)
{
    auto* label = Find("Button/Label")->Get<Label>();
    label->Owner()->SetActive(true);
    label->SetText(text);
}

void StagePartView::SetCopyProgress(float progress)
{
    auto* bar = Find("Button/Progress")->Get<engine::ProgressBar>();
    bar->Owner()->SetActive(true);
    bar->SetValue(progress);
}

void StagePartView::SetCurrentStageAnimation(bool isPlay)
{
    m_CurrentTween->SetEnabled(isPlay);
    if (!isPlay)
    {
        // Disabling alone would leave the plate wherever the swing had it.
        m_CurrentTween->ResetToStart();
    }
}

void StagePartView::ShowMarkers(const StageMarkers& markers, int32_t subtype)
{
    // Hangs a marker under a part of this level and shows it. The result may be null, hence the
    // test before the plate's marker is moved below.
    const auto put = [this](const engine::Ref<SceneObject>& marker, const char* parent)
    {
        SceneObject* shown = UIUtility::AddChildToTarget(Find(parent), marker.Get());
        SceneObjectExtension::FastVisible(shown, true);
        return shown;
    };
    const bool isBigBoss = subtype == CopySubType::BOSS_BIG;
    if (!isBigBoss && subtype != CopySubType::BOSS_SMALL)
    {
        put(markers.ground, "Button/Down");
        return;
    }
    // Bosses get two markers: bossGround on the icon, and the big or small one on the plate, where
    // EffectPosition places it.
    put(markers.bossGround, "Button/Down");
    if (SceneObject* marker = put(isBigBoss ? markers.bigBoss : markers.smallBoss, "Button/Up"))
    {
        marker->SetLocalPosition(PlaceOf("Button/Up/EffectPosition", isBigBoss));
    }
}

void StagePartView::SetOpenEffect(bool show)
{
    // Deals with an earlier flash first, so that its pending end doesn't cut this one short.
    m_effects.Run();
    SceneObject* flash = Find("TongGuangEffect");
    flash->SetActive(show);
    if (show)
    {
        m_effects += AsynUITask::Run(EffectTime, [flash = engine::Ref<SceneObject>(flash)]
                                     { SceneObjectExtension::FastVisible(flash.Get(), false); });
    }
}

void StagePartView::ShowEffetFromTask(const CopyCfg& level)
{
    const bool isWanted = TaskToCopyEffetController::Instance().ShouldShowEffect(level.levelID);
    SceneObject* ring = Find("SuofangEffect/suofang");
    ring->SetActive(isWanted);
    Find("SuofangEffect/shou")->SetActive(isWanted);
    // After EffectTime only the ring is hidden; the other part stays until a later call finds the
    // level no longer wanted.
    if (isWanted)
    {
        UnScaleUIThreadTimer::Schedule(EffectTime, [ring = engine::Ref<SceneObject>(ring)]
                                       { SceneObjectExtension::FastVisible(ring.Get(), false); });
    }
}

// --- the boss as a model

SceneObject* StagePartView::BossPlate() const
{
    return m_ViewRoot->FindChild(BossPlateName);
}

void StagePartView::Update3DBossView(SceneObject& scene, const CopyCfg& level, StageState state, int32_t passStar)
{
    // Other levels keep the flat view. The test for a row also lets ShowBossModel use the result
    // of GetCfg without a null check.
    if (level.subtype != CopySubType::BOSS_BIG ||
        !ThreeDBossCfgHelper::Instance().ContainsKey(std::to_string(level.levelID)))
    {
        return;
    }
    ShowOtherView(false);
    SceneObject* plate = BossPlate();
    // The plate is made once per view and found by its name on later refreshes.
    if (!plate)
    {
        plate = UIPoolManager::Instance().GetUITemplate(BossPlatePath, ViewID::MainCopyView);
        if (!UIUtility::AddChildToTarget(m_ViewRoot.Get(), plate))
        {
            return;
        }
        plate->SetName(BossPlateName);
    }
    plate->SetActive(true);
    ShowBossStar(*plate, state, passStar);
    ShowBossModel(scene, *plate, level);
}

void StagePartView::ShowOtherView(bool isShown)
{
    // Only the sprite is switched off, not the object: the bubble and the big boss's marker hang
    // beneath it and have to stay visible beside the model.
    Find("Button/Up")->Get<Sprite>()->SetEnabled(isShown);
    for (const char* part :
         {"Down", "Up/Star", "Up/BossImage", "Up/BossInfo", "Up/StarPosition", "Up/EffectPosition", "Up/Name"})
    {
        Find(std::string("Button/") + part)->SetActive(isShown);
    }
}

void StagePartView::ShowBossStar(SceneObject& plate, StageState state, int32_t passStar) const
{
    SceneObject* stars = UIUtility::Find(plate, "Star");
    // Switched before GrayObject runs, since that passes over hidden parts.
    stars->SetActive(!IsClosed(state));
    ShowStars(*stars, passStar);
    GameUtil::GrayObject(&plate, IsClosed(state)); // hidden parts keep their colour
}

void StagePartView::ShowBossModel(SceneObject& scene, SceneObject& plate, const CopyCfg& level)
{
    auto* camera = UIUtility::Find<engine::Camera>(scene, "offset/GameObject/Main Camera");
    // The camera draws into the shared texture and the plate shows that same texture, which is how
    // a model in the scene appears in the UI. Both are set before the boss is looked up, so a
    // level without one still gets the picture, but no name or model.
    camera->target = engine::RenderTexture::SharedScreen();
    UIUtility::Find<Picture>(plate, "BossTex")->SetMainTexture(camera->target.Get());

    const auto boss = BossOf(level.levelID);
    if (!boss)
    {
        return;
    }
    UIUtility::Find<Label>(plate, "BossName")->SetText(boss->name);
    SceneObject* model = Pools::CreateFromModelPool(
        "Assets/Prefab/Model/Role/" + std::to_string(boss->modeId) + ".prefab", camera->Owner());
    if (!model)
    {
        return;
    }
    constexpr float Size = 0.4f;
    const auto place = ThreeDBossCfgHelper::Instance().GetCfg(std::to_string(level.levelID));
    // The place is relative to the camera's object, for which the model was made: "0,-0.8,4" puts
    // it at y -0.8 and z 4 from there.
    model->SetLocalPosition(GetPosOrRotation(place->position));
    model->SetLocalAngles(GetPosOrRotation(place->rotation));
    model->SetLocalScale(Vec3(Size));
    // DeleteBossModel can give back only what is listed here.
    m_BossModels.push_back(model);
}

void StagePartView::DeleteBossModel()
{
    // The list is emptied before the loop starts, so each model goes back once, and a second call,
    // as from Close after RefreshBossModel, does nothing.
    for (const engine::Ref<SceneObject>& model : std::exchange(m_BossModels, {}))
    {
        Pools::DeleteFromModelPool(model.Get());
    }
}

// --- taps

void StagePartView::SetUpIconDelegate(Action onClick)
{
    SceneObjectExtension::SetOnClick(Find("Button/Up"), [onClick = std::move(onClick)](SceneObject&) { onClick(); });
}

void StagePartView::SetDownIconDelegate(std::function<void(SceneObject&)> onClick)
{
    SceneObjectExtension::SetOnClick(Find("Button/Down"), std::move(onClick));
}

void StagePartView::SetBossUIDelegate(Action onClick)
{
    // There is no plate before Update3DBossView has made one, and a handler passed earlier is
    // dropped.
    if (SceneObject* plate = BossPlate())
    {
        UIUtility::SetClick(*plate, "BossTex", std::move(onClick));
    }
}
