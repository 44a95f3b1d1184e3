/*
 * Shows one feature in a pop-up and, when the data carries an unlock effect, plays an announcement
 * over it. The announcement is a chain in which each step starts the next from its tween's
 * onFinished: the content scales in, the background fades, a flyer travels to the target, and the
 * view closes. m_isShowingEffect holds for the whole chain and keeps new data and outside clicks
 * from disturbing it.
 */
#include "playerdata/UnlockFuncTip.h"

#include "core/AssetManager.h"
#include "core/GameDebug.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "engine/ui/Tween.h"
#include "tables/FuncUnlock/FuncUnlockTables.h"
#include "ui/UIExtensions.h"

using engine::SceneObject;
using engine::Vec3;

COMPONENT_TYPE(UnlockFuncTip) {}

namespace
{

SceneObject* AddEffect(const std::string& name, SceneObject* parent)
{
    // Without a prefab an empty object of the same name takes its place, so callers get an object
    // that they can switch on and off.
    auto* effect = AssetManager::LoadRes<SceneObject>("Assets/Prefab/EffectFx/UI/" + name + ".prefab");
    return UIUtility::AddChildToTarget(parent, effect ? effect : SceneObject::Create(name));
}

} // namespace

void UnlockFuncTip::InitViewProperty()
{
    SetPopupViewProperty();
    Property().colliderEvent = [this]
    {
        if (!m_isShowingEffect)
        {
            m_clickOutSide.Fire({});
        }
    };
}

void UnlockFuncTip::OnBindViewElements()
{
    m_content = Find<TweenScale>("offset");
    m_caption = Find("offset/Text");
    m_icon = Find<Picture>("offset/iconNewFunction");
    funcName = Find<Label>("offset/iconNewFunction/Label");
    intro = Find<Label>("offset/intro");
    tip = Find<Label>("offset/unlockTip");
    m_burst = AddEffect("fx_Unlock", Owner());
    m_flyer = AddEffect("fx_Unlock_fly", Owner());
    m_burst->SetActive(false);
    m_flyer->SetActive(false);
}

void UnlockFuncTip::UpdateDataAndUI(const std::shared_ptr<UnlockFuncData>& features)
{
    // A refresh in the middle of an announcement would swap the texts and the target under the
    // running tweens, so it is dropped.
    if (m_isShowingEffect || !features)
    {
        return;
    }
    const auto& effect = features->ShowUnlockEffect;
    m_caption->SetActive(effect.has_value());
    // A newly opened feature takes precedence; otherwise the locked one with the highest priority
    // is shown.
    if (const auto row = effect ? effect->row : features->lockHighestPriority())
    {
        funcName->SetText(row->funcName);
        intro->SetText(row->intro);
        tip->SetText(row->tip);
        UITextureExtension::LoadTexture(m_icon.Get(), row->iconPath);
    }
    // An earlier announcement leaves the content switched off and its tween at the end. Both are
    // put back here, and the tween stays disabled unless PlayEffect starts it.
    m_content->Owner()->SetActive(true);
    m_content->ResetToStart();
    m_content->SetEnabled(false);
    if (effect)
    {
        m_target = effect->target;
        PlayEffect();
    }
}

void UnlockFuncTip::PlayEffect()
{
    m_isShowingEffect = true;
    m_content->onFinished.Set([this] { FadeBackground(); });
    m_content->PlayForward();
}

void UnlockFuncTip::FadeBackground()
{
    constexpr float Seconds = 0.5f;
    m_content->Owner()->SetActive(false);
    m_burst->SetActive(true);
    SceneObject* background = Owner()->FindChild(UIUtility::ViewBgName);
    // With no background there is no tween to call back, so the next step is called directly;
    // otherwise the flag would stay set and clicks would stay ignored.
    if (!background)
    {
        FlyToButton();
        return;
    }
    auto* fading = TweenAlpha::Begin(*background, Seconds, 0);
    fading->onFinished.Set([this] { FlyToButton(); });
}

void UnlockFuncTip::FlyToButton()
{
    constexpr float Seconds = 1;
    // The target may be gone by now; the view then closes without a flight.
    if (!m_target)
    {
        End();
        return;
    }
    m_flyer->SetLocalPosition(Vec3(0));
    m_flyer->SetActive(true);
    auto* flight = TweenPosition::Begin(*m_flyer, Seconds, m_target->Position(), true);
    flight->onFinished.Set(
        [this]
        {
            // The flight takes a second, in which the target can vanish, so it is checked again.
            // End runs in both cases, so the view closes either way.
            if (m_target)
            {
                AddEffect("fx_Unlock_end", m_target.Get()); // it ends by itself
            }
            else
            {
                GameDebug::LogError("no target!");
            }
            End();
        });
}

void UnlockFuncTip::End()
{
    m_isShowingEffect = false;
    CloseAndBackToPreView();
}

// Also covers a view that is hidden halfway through the chain: the flag is cleared and the effects
// are off for the next showing.
void UnlockFuncTip::BeforeHideView()
{
    m_isShowingEffect = false;
    m_burst->SetActive(false);
    m_flyer->SetActive(false);
    m_content->SetEnabled(false);
    SceneObject* background = Owner()->FindChild(UIUtility::ViewBgName);
    if (auto* fading = background ? background->Get<TweenAlpha>() : nullptr)
    {
        // The background belongs to the view and is used again, so its fade is stopped and
        // rewound; otherwise the next showing would begin with a faded background.
        fading->SetEnabled(false);
        fading->ResetToStart();
    }
}
