/*
 * Plays a full-screen fade in two legs on one alpha tween, darkening and then clearing, and runs
 * the caller's callback after each. Show packs times and callbacks into a shared MaskData,
 * InitData takes it over, and OnShowView starts the first leg or closes the view when there is no
 * data.
 */
#include "battle/hud/UIBattleMask.h"

#include "engine/ui/Tween.h"
#include "ui/UIManager.h"

#include <utility>

COMPONENT_TYPE(UIBattleMask) {}

UIBattleMask* UIBattleMask::Show(float fadeInTime, float fadeOutTime, std::function<void()> onFadeInFinish,
                                 std::function<void()> onFadeOutFinish)
{
    const auto data = std::make_shared<MaskData>(
        MaskData{fadeInTime, fadeOutTime, std::move(onFadeInFinish), std::move(onFadeOutFinish)});
    return UIManager::Instance().ShowView<UIBattleMask>({.data = data});
}

void UIBattleMask::InitViewProperty()
{
    Property().viewType = UIViewType::PopUp;
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}

void UIBattleMask::InitData(const ViewData& data)
{
    if (const Data next = Read<Data>(data))
    {
        m_MaskData = next;
    }
}

void UIBattleMask::OnShowView()
{
    if (!m_MaskData)
    {
        return Close();
    }
    Fade(true, m_MaskData->m_FadeInTime, &MaskData::m_OnFadeInFinish);
}

void UIBattleMask::Fade(bool isDarkening, float seconds, std::function<void()> MaskData::*after)
{
    auto* const tween = Find<TweenAlpha>("Background");
    tween->duration = seconds;
    tween->onFinished.Set(
        [this, isDarkening, after]
        {
            // The local copy keeps the data alive even if the callback replaces m_MaskData;
            // emptying the slot lets the callback run once only.
            const Data data = m_MaskData;
            if (const auto action = std::exchange((*data).*after, nullptr))
            {
                action();
            }
            if (isDarkening)
            {
                Fade(false, data->m_FadeOutTime, &MaskData::m_OnFadeOutFinish);
            }
        });
    tween->Play(isDarkening);
}
