/*
 * Blinks a tip over a level and shifts it left when its right side would leave the screen. SetTips
 * activates the owner and starts the cycle; OnFrame does nothing until that has filled offset,
 * then places the bubble once and counts the time.
 */
#include "campaign/StageBubble.h"

#include "engine/base/Random.h"
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "ui/UIUtility.h"

using engine::SceneObject;

namespace
{

constexpr float ShowTime = 5;
constexpr float HideTime = 1;
constexpr float HalfScreen = 569;

} // namespace

COMPONENT_TYPE(StageBubble) {}

void StageBubble::SetTips(const std::string& text)
{
    Owner()->SetActive(true);
    offset = UIUtility::Find(*Owner(), "offset");
    UIUtility::Find<engine::Label>(*offset, "Tips")->SetText(text);
    startTime = engine::Random::Instance().Range(0.0f, ShowTime); // not all of them together
    m_isPlaced = false;                                           // the map puts it somewhere within this frame
}

void StageBubble::HideTips()
{
    Owner()->SetActive(false);
}

void StageBubble::OnFrame()
{
    if (!offset)
    {
        return;
    }
    if (!std::exchange(m_isPlaced, true))
    {
        KeepOnScreen();
    }
    // One round lasts ShowTime + HideTime, 6 seconds: shown below 5, hidden up to 6, then back to
    // 0.
    startTime += engine::Clock::FrameTime();
    if (startTime > ShowTime + HideTime)
    {
        startTime = 0;
    }
    offset->SetActive(startTime < ShowTime);
}

void StageBubble::KeepOnScreen()
{
    float x = 0;
    for (const SceneObject* object = offset.Get(); object; object = object->Parent())
    {
        x += object->LocalPosition().x;
    }
    const auto* background = UIUtility::Find<engine::Sprite>(*offset, "Bg");
    // With Bg 200 wide at x 0 the limit is 369, so a bubble at x 400 moves 31 to the left.
    const float limit = HalfScreen - background->Width() - background->Owner()->LocalPosition().x;
    if (x > limit)
    {
        offset->SetLocalPosition(offset->LocalPosition() - engine::Vec3(x - limit, 0, 0));
    }
}
