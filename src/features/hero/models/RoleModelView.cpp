/*
 * Keeps one pooled model under its owner and moves its animator between standing and one action.
 * Creating a model dresses it, sets it standing and starts its action; OnFrame then watches the
 * animator and returns it to standing once the action has run through. The model id, gender and
 * action name outlive the call that set them, so PlayAction can be asked again without naming the
 * model.
 */
#include "hero/models/RoleModelView.h"

#include "core/SoundManager.h"
#include "engine/anim/Animator.h"
#include "engine/time/Clock.h"
#include "fashion/FashionHelperExt.h"
#include "fashion/FashionMgr.h"
#include "hero/RoleCfgHelper.h"
#include "hero/models/ModelCreater.h"
#include "tables/Hero/HeroTransformCfg.h"
#include "tables/fashion/FashionTables.h"
#include "tables/role/RoleCfg.h"

#include <optional>

COMPONENT_TYPE(RoleModelView) {}

namespace
{

constexpr const char* Stand = "stand";
constexpr float SecondsBetweenVoices = 1;
constexpr float TowardsCamera = 180;

struct Appearance
{
    std::string action;
    std::string voice;
};

/// Suits have their own. None for one that belongs to no fashion.
std::optional<Appearance> AppearanceOf(int32_t modelId, eSex gender)
{
    if (const auto suit = CONFIG_fashion::FashionResCfg::getSuitCfgByModelId(modelId))
    {
        const auto fashion = CONFIG_fashion::FashionCommonCfg::GetByKey(suit->fashionID);
        if (!fashion)
        {
            // PlayAction then falls back to the action name it already holds and stays silent.
            return std::nullopt;
        }
        return Appearance{fashion->actionName, gender == eSex::women ? fashion->femaleVoice : fashion->voice};
    }
    const auto row = RoleCfgHelper::GetByModelIdAndStar(modelId, 2);
    return Appearance{row->actionName, row->voice};
}

} // namespace

void RoleModelView::CreateModel(int32_t modelId, const Options& options)
{
    // Must be worked out before the next call, which sets both the model and m_nModelId and would
    // make this false every time.
    const bool isNew = !model || modelId != m_nModelId;
    CreateModelWithoutCfg(modelId, options);
    const auto place = isNew ? CONFIG_Hero::HeroTransformCfg::GetByKey(modelId) : nullptr;
    if (place)
    {
        Owner()->SetLocalPosition({place->posX, place->posY, 0});
        Owner()->SetLocalAngles({0, place->rotation, 0});
    }
}

void RoleModelView::CreateModelWithoutCfg(int32_t modelId, const Options& options)
{
    // DestoryModel leaves m_nModelId as it is, so the id alone can't tell whether somebody stands
    // here. For the same model the whole block is skipped: no new action begins, and the gender in
    // the options is ignored.
    if (!model || modelId != m_nModelId)
    {
        DestoryModel();
        model = ModelCreater::CreatModelFromPool(Owner(), modelId);
        const auto worn = FashionMgr::GetFashionUsed();
        const bool isMainRole = modelId == FashionHelperExt::GetMainRoleModelId(worn.get());
        ModelCreater::CreateWingFashion(model.Get(), isMainRole ? worn.get() : nullptr);
        // Id and gender have to be in place before PlayAction, which looks up action and voice by
        // them.
        m_nModelId = modelId;
        m_gender = options.gender;
        if (auto* animator = ModelAnimator())
        {
            // PlayAction may return without playing anything, and then this is the state the model
            // stays in.
            animator->Play(Stand);
        }
        PlayAction(options.playAction, options.playSound);
    }
    refreshMagicItem(options.weapon);
}

void RoleModelView::FaceCamera()
{
    Owner()->SetLocalAngles({0, TowardsCamera, 0});
}

void RoleModelView::DestoryModel()
{
    if (auto* animator = ModelAnimator())
    {
        animator->Play(Stand); // whoever gets it from the pool finds it so
    }
    ModelCreater::ReturnToModelPool(model);
}

void RoleModelView::refreshMagicItem(int32_t weapon)
{
    ModelCreater::CreateMagicModel(model.Get(), weapon);
}

engine::Animator* RoleModelView::ModelAnimator() const
{
    return model ? model->Get<engine::Animator>() : nullptr;
}

void RoleModelView::PlayAction(bool playAction, bool playSound)
{
    const auto [action, voice] = AppearanceOf(m_nModelId, m_gender).value_or(Appearance{m_sAction, {}});
    auto* animator = ModelAnimator();
    // Stored even if nothing is played now, because OnFrame compares the animator's state with
    // this name.
    m_sAction = action;
    if (!playAction || action.empty() || !animator)
    {
        return;
    }
    animator->Play(m_sAction);
    // Keeps OnFrame from forcing the model back to standing before the animator has reached the
    // action.
    actioning = true;
    const float now = engine::Clock::GameTime();
    // m_preSoundTime starts at -1, so even an action at game time 0 may speak: 0 - (-1) is 1.
    if (playSound && !voice.empty() && now - m_preSoundTime >= SecondsBetweenVoices)
    {
        SoundManager::Instance().PlayVoiceSound("Assets/Audio/Role/" + voice, SoundType::ROLE_SHOW_SOUND);
    }
    // Silent actions count too. With actions at 0, 0.6 and 1.2 seconds only the first is heard, as
    // 1.2 - 0.6 is below 1.
    m_preSoundTime = now;
}

void RoleModelView::OnFrame()
{
    auto* animator = ModelAnimator();
    if (!animator)
    {
        return;
    }
    const engine::AnimatorState state = animator->Current();
    // A normalizedTime of 1 is one full run, so a looping action is also cut after its first
    // round.
    const bool isActionOver = state.Is(m_sAction) && state.normalizedTime > 1;
    if (isActionOver || (!actioning && !state.Is(Stand)))
    {
        animator->Play(Stand);
        actioning = false;
    }
}
