/*
 * Choreographs the win screen over time. PlayEffect picks the decoration with or without stars,
 * rewinds the tweens of the gains and starts a routine on the UI manager. That routine plays the
 * tweens, uncovers the icons of itemList one by one and ends in ShowOtherView, which comes back
 * after a level-up view until no more is queued and then calls onOtherViewShowAct. As the routine
 * doesn't belong to this component, it holds the effect by a Ref and checks it after each wait.
 * The star component works on its own: enabling it schedules one shake with a sound.
 */
#include "campaign/BattleResultEffect.h"

#include "core/SoundManager.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Tween.h"
#include "hero/panel/UpgradeView.h"
#include "items/widgets/PartItemIcon.h"
#include "ui/UIManager.h"
#include "ui/UIUtility.h"
#include "util/Shake.h"
#include "util/SmallComponents.h"

using engine::Ref;
using engine::SceneObject;
using engine::Seconds;
using UIUtility::Find;

COMPONENT_TYPE(BattleResultEffect) {}

void BattleResultEffect::PlayEffect(bool hasStars)
{
    constexpr float WithStars = 3;
    constexpr float WithoutStars = 2.6f;
    Find(*Owner(), "Win/ZhuangShi")->SetActive(hasStars);
    Find(*Owner(), "Win/ZhuangShi01")->SetActive(!hasStars);
    if (auto* const shake = Owner()->Get<ShakeCamera>("Win/ZhuangShi/Stars"))
    {
        shake->SetEnabled(hasStars);
    }
    ShowGains(false);
    // It goes on while another view covers the screen.
    UIManager::Instance().StartRoutine(Play(Ref(this), hasStars ? WithStars : WithoutStars));
}

engine::Routine BattleResultEffect::Play(Ref<BattleResultEffect> effect, float untilGains)
{
    // With stars the gains start at 3 s, the first icon shows at 4.5 s and the third at 4.9 s. An
    // empty list goes straight from 4.5 s to ShowOtherView.
    constexpr float UntilItems = 1.5f;
    constexpr float Interval = 0.2f;
    co_await Seconds(untilGains);
    if (!effect)
    {
        co_return;
    }
    effect->ShowGains(true);
    co_await Seconds(UntilItems);

    const std::vector<SceneObject*> children =
        effect && effect->itemList ? effect->itemList->Children() : std::vector<SceneObject*>();
    // Icons may go away during the waits between them, so they are held as Refs and not as the
    // plain pointers that Children gives.
    const std::vector<Ref<SceneObject>> icons(children.begin(), children.end());
    for (size_t i = 0; i < icons.size(); ++i)
    {
        if (!effect || !icons[i])
        {
            co_return;
        }
        effect->ShowItem(*icons[i], i);
        co_await Seconds(Interval);
    }
    if (effect)
    {
        effect->ShowOtherView();
    }
}

// False puts the tweens back to their start, so PlayEffect does that before the routine plays them
// forward with true.
void BattleResultEffect::ShowGains(bool isShown) const
{
    for (const char* part : {"Win/Ground", "Win/UserInfo", "Win/HeroList", "Win/Drops"})
    {
        for (engine::Tween* const tween : Find(*Owner(), part)->GetAll<engine::Tween>())
        {
            isShown ? tween->PlayForward() : tween->ResetToStart();
        }
    }
}

void BattleResultEffect::ShowItem(SceneObject& icon, size_t index) const
{
    constexpr size_t MostInSight = 6;
    icon.SetActive(true);
    SoundManager::Instance().PlayEffectSound("Assets/Audio/UI/UI_RewardShow.mp3");
    // The index counts from 0, so the seventh icon is the first to move the list to its right end;
    // from then on each new icon does so again.
    if (index >= MostInSight)
    {
        auto* const scroll = Find<engine::ScrollView>(*Owner(), "Win/ScrollViewLeft");
        scroll->contentPivot = engine::Pivot::Right;
        scroll->ResetPosition();
    }
    if (auto* const part = icon.Get<PartItemIcon>())
    {
        part->ShowLightEffect();
    }
}

void BattleResultEffect::ShowOtherView()
{
    if (emptyLabel)
    {
        emptyLabel->SetActive(true);
    }
    auto* const newLevel = UIManager::Instance().GetSequencePopupView<UpgradeView>();
    // The win screen is only made transparent behind the level-up view; it stays active and gets
    // its alpha back once no such view is left.
    Find<engine::Panel>(*Owner(), "")->SetAlpha(newLevel ? 0.0f : 1.0f);
    if (!newLevel)
    {
        return onOtherViewShowAct();
    }
    newLevel->RegisterReturnLogic(
        [self = Ref(this)]
        {
            if (self)
            {
                self->ShowOtherView();
            }
            return false;
        });
    UIManager::Instance().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
}

COMPONENT_TYPE(BattleResultShakeStar)
{
    type.Field("delay", &BattleResultShakeStar::delay)
        .Field("shakeCount", &BattleResultShakeStar::shakeCount)
        .Field("shakeTime", &BattleResultShakeStar::shakeTime)
        .Field("target", &BattleResultShakeStar::target)
        .Field("audioClip", &BattleResultShakeStar::audioClip);
}

void BattleResultShakeStar::OnEnabled()
{
    // The delayed call captures this, which holds because OnDisabled cancels calls that are still
    // waiting.
    constexpr engine::Vec3 Direction(0.05f, 0, 0);
    CallLater(delay,
              [this]
              {
                  CameraShakeForLogic::Shake(target.Get(), 0, shakeTime, shakeCount, Direction);
                  if (audioClip)
                  {
                      SoundManager::Instance().PlayEffectSound(audioClip.Get());
                  }
              });
}
