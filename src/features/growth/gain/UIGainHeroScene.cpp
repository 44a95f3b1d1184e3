/*
 * Stages the arrival of one hero as a chain of timed steps. InitData reads the hero and places the
 * camera; OnShowView hides everything and schedules ShowTexts and MakeModel, which leads to
 * PlayAction. OnUpdate follows the action while m_isActing is set, then calls ActionOver. That
 * shows soul stones for a hero owned before, or lets FillBars raise the bars while m_isFilling is
 * set. Both ways end with the sure button and Leave. OnHideView cancels waiting calls, removes the
 * effects and returns the model to its pool.
 */
#include "growth/gain/UIGainHeroScene.h"

#include "battle/skills/SkillEffectCfgMgr.h"
#include "battle/skills/TemplateEvent.h"
#include "battle/units/FxBindInfo.h"
#include "core/AssetManager.h"
#include "core/SoundManager.h"
#include "engine/anim/Animator.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "engine/ui/EventListener.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Slider.h"
#include "functional/AsynUITask.h"
#include "hero/HeroRatingData.h"
#include "hero/RoleCfgHelper.h"
#include "hero/RoleMgr.h"
#include "hero/models/ModelCreater.h"
#include "items/widgets/PartItemIcon.h"
#include "tables/Hero/HeroTransformCfg.h"
#include "tables/battle/skillEffect.h"
#include "tables/role/RoleCfg.h"
#include "tables/role/SkillCfg.h"
#include "ui/GameUtil.h"
#include "ui/PartStar.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "util/Numbers.h"
#include "util/StringUtils.h"

#include <algorithm>

COMPONENT_TYPE(UIGainHeroScene) {}

namespace
{

// Has to stay well below the time to the end of the action, because ShowTexts also reads the stats
// that FillBars needs.
constexpr float SecondsToTexts = 0.2f;
constexpr float SecondsToModel = 0.5f; // and as long again until he is seen
constexpr const char* Idle = "idle";
// Bar i shows m_stats[i], so the sequence must match the numbers in statInfo.
constexpr const char* Bars[] = {"Container_Left/Discrib_left/Hit/Tiao", "Container_Left/Discrib_left/Survival/Tiao",
                                "Container_Left/Discrib_left/Skill/Tiao"};

/// "202001_3"
std::shared_ptr<const CONFIG_role::RoleCfg> HeroOf(const std::string& text)
{
    const std::vector<std::string> parts = StringUtils::Split(text, '_');
    const int32_t model = ParseInt(parts[0]);
    // "202001" has no stars and is looked up by its model alone; "202001_0" is raised to one star.
    return parts.size() > 1 ? RoleCfgHelper::GetByModelIdAndStar(model, std::max(ParseInt(parts[1]), 1))
                            : RoleCfgHelper::GetByModelId(model);
}

} // namespace

UIGainHeroScene* UIGainHeroScene::Show(const std::string& hero, std::function<void()> closeAction,
                                       const std::function<void(UIGainHeroScene&)>& prepare)
{
    if (hero.empty())
    {
        engine::Log::Error("[UIGainHeroScene] show moderid is empty!");
        return nullptr;
    }
    // The window keeps this function for later, so it holds its own copy of prepare rather than
    // the caller's reference.
    auto* const scene =
        UIManager::Instance().ShowView<UIGainHeroScene>({.data = hero, .forceResetView = true}, [prepare](View& again)
                                                        { prepare(static_cast<UIGainHeroScene&>(again)); });
    if (scene)
    {
        scene->SetCloseAction(std::move(closeAction));
        // Runs after the close action is set, so prepare can still replace it.
        prepare(*scene);
    }
    return scene;
}

void UIGainHeroScene::OnBindViewElements()
{
    OnClick("SureButton", [this] { Leave(); });
    // ShowPieces later looks for this icon below "Pieces".
    PartItemIcon::GetItemIcon(Find("Pieces"), true, false);
    engine::EventListener& area = engine::EventListener::Get(*Find("Bg"));
    area.onDrag = [this](SceneObject&, engine::Vec2 movement) { Turn(movement.x); };
    area.onClick = [this](SceneObject&) { Replay(); };
}

engine::SceneObject* UIGainHeroScene::Init3DBackGround()
{
    // Carries modelpos, showEffect and the preview camera. SetUpCamera gives up without it, so it
    // has to be loaded before InitData.
    m_stage = AssetManager::LoadRes<SceneObject>("Assets/Prefab/UI/MainCity/RoleInfo/Hero/RoleModel_UIGainHero.prefab");
    return m_stage.Get();
}

// --- before he comes

void UIGainHeroScene::InitData(const ViewData& data)
{
    // Starts as true for each hero; whoever wants to hold the pop-ups back has to clear it after
    // this.
    CloseToCheckPopupList = true;
    m_hero = HeroOf(Read<Data>(data));
    // Asked by model, so the stars make no difference. The answer decides in ActionOver between
    // bars and soul stones.
    m_IsHaveHero = RoleMgr::Instance().isHaveHero(m_hero->modelId);
    SetUpCamera();
}

void UIGainHeroScene::ShowTexts()
{
    std::vector<std::string> stats = StringUtils::Split(m_hero->statInfo, ';');
    // One text and three numbers are expected, as in "text;0.5;0.8;1". Resizing drops further
    // parts and adds empty ones for those missing, so the accesses below stay in range.
    stats.resize(1 + m_stats.size());
    std::ranges::transform(stats.begin() + 1, stats.end(), m_stats.begin(), ParseFloat);
    Find<Label>("Container_Left/Discrib_left/Psition/Psitions")->SetText(stats[0]);
    Find<Label>("titleLabel")->SetText(m_hero->name);
    PartStar::UpdateStarShow(Find<Grid>("QualityStars"), m_hero->starLevel, m_hero->starLevel,
                             EStarSizeType::STAR_LARGE);
    if (const auto skill = SkillCfgHelper::Instance().GetCfg(m_hero->skillId01))
    {
        Find<Label>("Container_Right/Discrib_Right/Skill")->SetText(skill->name);
        Find<Label>("Container_Right/Discrib_Right/UniqueSkill")->SetText(skill->desc);
        UITextureExtension::LoadTexture(Find<Picture>("Container_Right/Discrib_Right/Icon/Texture"), skill->icon);
    }
}

void UIGainHeroScene::SetUpCamera()
{
    const auto place = CONFIG_Hero::HeroTransformCfg::GetByKey(m_hero->modelId);
    if (!place || !m_stage)
    {
        engine::Log::Error("[UIGainHeroScene] initScene can not load HeroTransformCfg, modelId : {}", m_hero->modelId);
        return;
    }
    // Comes before the early return, because two heroes may share a camera and still need
    // different rotations.
    UIUtility::Find(*m_stage, "modelpos")->SetLocalAngles({0, place->gainHeroRotation, 0});
    // The same camera is kept for the next hero instead of being loaded again.
    if (m_camera && m_cameraName == place->preViewCamera)
    {
        return;
    }
    // Must be read before m_cameraName changes; it only tells the log whether this was the first
    // camera or a later one.
    const char* const attempt = m_cameraName.empty() ? "load" : "replace";
    if (m_camera)
    {
        m_camera->Destroy();
    }
    m_cameraName = place->preViewCamera;
    m_camera = AssetManager::LoadRes<SceneObject>("Assets/Prefab/Model/Scenes/" + m_cameraName + ".prefab");
    if (m_camera)
    {
        m_camera->SetParent(m_stage.Get(), engine::Attach::Reset);
        if (auto* const flight = m_camera->GetInSubtree<engine::Animator>(true)) // the window opens only now
        {
            flight->speed = place->preViewSpeed;
        }
    }
    else
    {
        engine::Log::Error("[UIGainHeroScene] initScene can not {} preview camera, file : {}", attempt, m_cameraName);
    }
}

void UIGainHeroScene::Reveal(bool isShown) const
{
    for (const char* const part : {"titleLabel", "QualityStars"})
    {
        Find(part)->SetActive(isShown);
    }
    for (const char* const part : {"Container_Left", "Container_Right"})
    {
        // A hero owned before gets just his name and stars, since the side panels hold the bars
        // and the skill.
        Find(part)->SetActive(isShown && !m_IsHaveHero);
    }
}

// The window can be shown again, so all that an earlier hero left behind is hidden or destroyed
// first.
void UIGainHeroScene::OnShowView()
{
    Reveal(false);
    for (const char* const part : {"Bg", "titleBg", "Pieces", "SureButton", "Container_Right/Discrib_Right/HeroRating"})
    {
        Find(part)->SetActive(false);
    }
    if (m_piecesEffect)
    {
        m_piecesEffect->Destroy();
    }
    // With all three off, OnUpdate and a click on the background do nothing until the action has
    // begun.
    m_isActing = m_isFilling = m_canReplay = false;
    UIUtility::Find(*m_stage, "showEffect")->SetActive(false);
    UIUtility::Find(*m_stage, "modelpos")->SetActive(true);
    if (!m_hero)
    {
        // Put off by a call, so that the window isn't closed from inside its own OnShowView.
        CallLater(0, [this] { Leave(); }); // he has had his moment
        return;
    }
    // Nobody reads them yet: they needn't burden the frame in which everything else is loaded.
    CallLater(SecondsToTexts, [this] { ShowTexts(); });
    CallLater(SecondsToModel, [this] { MakeModel(); });
}

// --- he shows himself

engine::Animator* UIGainHeroScene::ModelAnimator() const
{
    return m_model ? m_model->Get<engine::Animator>() : nullptr;
}

void UIGainHeroScene::MakeModel()
{
    Find("Bg")->SetActive(true); // where the player turns him
    m_model = ModelCreater::CreatModelFromPool(UIUtility::Find(*m_stage, "modelpos"), m_hero->modelId);
    // Skill and voice come from the row with two stars, such as "202001_2", whatever stars the
    // hero himself has. Without that row both stay empty.
    const auto risen = RoleCfgHelper::GetCfg(std::to_string(m_hero->modelId) + "_2");
    const std::string skill = risen ? risen->skillId01 : std::string();
    m_voice = risen ? risen->voice : std::string();
    // Cuts the last underscore and what follows: "3001_1" becomes "3001". Without an underscore
    // rfind gives npos and the whole id is used.
    m_skill = SkillEffectCfgMgr::GetById(skill.substr(0, skill.rfind('_')));
    if (m_model)
    {
        m_model->SetLayerOfSubtree(m_stage->GetLayer());
        // The model stays hidden while showEffect plays, and appears when the call below runs.
        m_model->SetActive(false);
    }
    UIUtility::Find(*m_stage, "showEffect")->SetActive(true);
    CallLater(SecondsToModel,
              [this]
              {
                  if (m_model)
                  {
                      m_model->SetActive(true);
                  }
                  // Runs even without a model, because PlayAction then goes straight on to
                  // ActionOver.
                  PlayAction();
              });
}

void UIGainHeroScene::PlayAction()
{
    engine::Animator* const animator = ModelAnimator();
    if (!m_skill || !animator)
    {
        engine::Log::Error("[UIGainHeroScene] PlayAction Fail! effectCfg:{}, model:{}, animator:{}", bool(m_skill),
                           bool(m_model), bool(animator));
        ActionOver(); // or nobody could leave
        return;
    }
    animator->CrossFade(m_skill->ModelActionName, 0.2f);
    // Set only after skill and animator were found; OnUpdate uses both without a test while this
    // is true.
    m_isActing = true;
    if (!m_voice.empty())
    {
        SoundManager::Instance().PlayVoiceSound("Assets/Audio/Role/" + m_voice, SoundType::ROLE_SHOW_SOUND);
    }
    // The delays count from the start of the action. The model is asked for when the call runs,
    // and PlayEffects ignores a missing one.
    CallLater(m_skill->EffectBeginDelay,
              [this] { PlayEffects(m_model.Get(), m_skill->EffectBeginName, m_skill->EffectBeginBindPoint); });
    constexpr int32_t OnRival = 3;
    if (m_skill->EffectTargetType == OnRival && !m_skill->EffectEndName.empty())
    {
        CallLater(m_skill->EffectEndDelay,
                  [this] { PlayEffects(Target(), m_skill->EffectEndName, m_skill->EffectEndPoint); });
    }
}

/// Halfway to where a rival would stand, or the camera would miss him.
engine::SceneObject* UIGainHeroScene::Target()
{
    // Made at the first need and then kept, so a replay uses it again.
    if (!m_target && m_model)
    {
        m_target = AssetManager::LoadRes<SceneObject>("Assets/Prefab/Model/Role/000000.prefab");
        if (m_target)
        {
            m_target->SetParent(m_model->Parent(), engine::Attach::Reset);
            // The target shares the model's parent, so both positions are in the same space: a
            // Distance of 6 puts it 3 further along z.
            m_target->SetLocalPosition(m_model->LocalPosition() + engine::Vec3{0, 0, m_skill->Distance * 0.5f});
            m_target->SetLocalRotation(m_model->LocalRotation());
        }
    }
    return m_target.Get();
}

void UIGainHeroScene::PlayEffects(SceneObject* target, const std::string& names, const std::string& bones)
{
    if (!target || names.empty())
    {
        return;
    }
    std::vector<std::string> points = StringUtils::Split(bones, ',');
    const std::vector<std::string> effects = StringUtils::Split(names, ',');
    // Names and bones belong together by position. With the effects "a,b" and the single bone
    // "hand", the list is filled up with an empty name, and b hangs on the target itself.
    points.resize(std::max(points.size(), effects.size()));
    for (size_t i = 0; i < effects.size(); ++i)
    {
        SceneObject* const effect = GameUtil::CreateEffectObject(m_hero->modelId, effects[i]);
        if (!effect || effect->GetInSubtree<TemplateEvent>(true))
        {
            effect ? effect->Destroy() : void(); // what happens in battles alone
            continue;
        }
        SceneObject* const bone = points[i].empty() ? nullptr : UIUtility::FindDeepChild(target, points[i]);
        // A bone that isn't found counts like none: the effect goes to the root of the target.
        effect->SetParent(bone ? bone : target, engine::Attach::Reset);
        if (auto* const binding = effect->Get<FxBindInfo>())
        {
            binding->Init(target, bone, false);
        }
        effect->SetLayerOfSubtree(m_stage->GetLayer());
        // Switched on last, when parent, binding and layer are settled.
        effect->SetActiveWithSubtree(true);
        m_effects.emplace_back(effect);
    }
}

void UIGainHeroScene::ClearEffects()
{
    for (const Ref<SceneObject>& effect : m_effects)
    {
        // An effect may be gone already by the time the list is cleared.
        if (effect)
        {
            effect->Destroy();
        }
    }
    m_effects.clear();
}

void UIGainHeroScene::OnUpdate()
{
    if (m_isActing)
    {
        const engine::AnimatorState state = ModelAnimator()->Current();
        // A normalized time above 1 means that the action has run through once. ActionOver clears
        // m_isActing, so this happens once for each action.
        if (!state.Is(m_skill->ModelActionName) || state.normalizedTime > 1) // his model may lack the action
        {
            ModelAnimator()->CrossFade(Idle, 0.1f);
            ActionOver();
        }
    }
    if (m_isFilling)
    {
        FillBars();
    }
}

// --- what he is good at, or what he turns into

void UIGainHeroScene::ActionOver()
{
    m_isActing = false;
    ClearEffects();
    Reveal(true);
    if (m_IsHaveHero)
    {
        ShowPieces();
        return;
    }
    for (const char* const bar : Bars)
    {
        // A replay comes through here too, so the bars grow anew each time.
        Find<ProgressBar>(bar)->SetValue(0);
    }
    m_isFilling = true;
}

void UIGainHeroScene::FillBars()
{
    constexpr float PerSecond = 1.4f;
    constexpr float SecondsToButton = 0.1f;
    // Taken as finished until a bar proves otherwise. Any bar still short sets the flag again, so
    // the filling lasts as long as the slowest one: about 0.7 seconds for a full bar.
    m_isFilling = false;
    for (size_t i = 0; i < m_stats.size(); ++i)
    {
        auto* const bar = Find<ProgressBar>(Bars[i]);
        // A stat of 1.3 counts as 1, the full bar.
        const float target = std::min(m_stats[i], 1.0f);
        if (bar->Value() < target)
        {
            bar->SetValue(std::min(bar->Value() + PerSecond * engine::Clock::FrameTime(), target));
            m_isFilling = true;
        }
    }
    if (!m_isFilling)
    {
        // The only place that allows a replay; a hero turned into soul stones never gets here.
        m_canReplay = true;
        const HeroRatingData rating = HeroRatingLogic::GetHeroRatingData(m_hero->modelId, m_hero->starLevel);
        Find("Container_Right/Discrib_Right/HeroRating")->SetActive(rating.IsShow());
        UITextureExtension::LoadTexture(Find<Picture>("Container_Right/Discrib_Right/HeroRating/Rating"),
                                        rating.ratingTexBig());
        CallLater(SecondsToButton, [this] { ShowSureButton(); });
    }
}

void UIGainHeroScene::ShowPieces()
{
    constexpr float EffectScale = 540;
    // Hides the model behind the soul stones; OnShowView switches modelpos on again for the next
    // hero.
    UIUtility::Find(*m_stage, "modelpos")->SetActive(false);
    m_piecesEffect =
        AssetManager::LoadRes<SceneObject>("Assets/Prefab/UI/MainCity/RoleInfo/Hero/heroPiceceEffect.prefab");
    if (UIUtility::AddChildToTarget(Owner(), m_piecesEffect.Get()))
    {
        m_piecesEffect->SetLocalScale({EffectScale, EffectScale, EffectScale});
    }
    Find("titleBg")->SetActive(true);
    Find<Sprite>("titleBg")->SetSpriteName("ZT_YongBingHuanWeiHunYu");
    Find<Sprite>("titleBg")->MakePixelPerfect();
    Find("Pieces")->SetActive(true);
    Find("Pieces")->GetInSubtree<PartItemIcon>()->SetData(m_hero->soulStoneId, m_hero->transform);
    ShowSureButton();
}

// --- the player

void UIGainHeroScene::Turn(float movement) const
{
    constexpr float Degrees = 5;
    if (!m_isActing && m_stage)
    {
        // Only the direction of the drag counts: each drag event turns him by five degrees,
        // however far the finger moved. During the action he keeps still.
        UIUtility::Find(*m_stage, "modelpos")->Turn({0, 1, 0}, movement < 0 ? Degrees : -Degrees);
    }
}

void UIGainHeroScene::Replay()
{
    // The permission is used up at once, so further clicks do nothing until FillBars has finished
    // again.
    if (std::exchange(m_canReplay, false))
    {
        Reveal(false);
        Find("SureButton")->SetActive(false);
        // The camera may be missing or have no flight; the action is repeated all the same.
        if (auto* const flight = m_camera ? m_camera->GetInSubtree<engine::Animator>() : nullptr)
        {
            flight->Play("RoleModel_Camera");
        }
        PlayAction();
    }
}

void UIGainHeroScene::Leave()
{
    if (m_CloseAction)
    {
        m_CloseAction();
    }
    // Taken out before closing, so it runs once at most, while m_CloseAction stays and runs at
    // each click. The sequence is close action, closing, event, then this.
    const auto next = std::exchange(whenLeft, nullptr);
    Close();
    m_closedEvt.Fire({});
    if (next)
    {
        MultiTasks::AsynUITask::Run(next);
    }
}

void UIGainHeroScene::OnHideView()
{
    // Comes first, since the waiting calls work on the model and the stage.
    CancelAllCalls();
    ClearEffects();
    if (m_target)
    {
        m_target->Destroy();
    }
    // The model came from the pool and goes back there; effects and target were loaded for this
    // scene and are destroyed.
    ModelCreater::ReturnToModelPool(m_model);
    if (CloseToCheckPopupList)
    {
        UIManager::Instance().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
    }
}
