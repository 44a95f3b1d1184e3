/*
 * Keeps the two arrow buttons in step with where the camera stands: which of them show, what icon
 * and name they carry, and which red point marks them. SceenSwitch stores the state that the other
 * methods work from; at a stop it redraws the arrows and then has the red point events run again.
 * Those events end in SetRedPointState, which picks the arrow by the stored state.
 */
#include "maincity/UIMainSceneSwitch.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIUtility.h"

#include <optional>

using engine::SceneObject;

namespace
{

constexpr RedPointType Places[] = {RedPointType::HOME_TOP_WINDOW_MAINCITY, RedPointType::HOME_TOP_WINDOW_GROUP,
                                   RedPointType::HOME_TOP_WINDOW_AREA};

struct Destination
{
    const char* icon;
    const char* name;
};
constexpr Destination Guild{"btn_BangPai", "帮派"};
constexpr Destination City{"btn_ZhuCheng", "主城"};
constexpr Destination ArenaArea{"btn_JingJi", "竞技"};

void ShowDestination(SceneObject& button, const Destination& destination)
{
    auto* icon = UIUtility::Find<engine::Sprite>(button, "Icon");
    icon->SetSpriteName(destination.icon);
    icon->MakePixelPerfect();
    UIUtility::Find<engine::Label>(button, "Icon/Label")->SetText(destination.name);
}

} // namespace

UIMainSceneSwitch::UIMainSceneSwitch(SceneObject& uiGo)
    : m_uiGo(&uiGo), m_leftButton(UIUtility::Find(uiGo, "ArrowLeft/offset/Button")),
      m_rightButton(UIUtility::Find(uiGo, "ArrowRight/offset/Button"))
{
    for (const RedPointType place : Places)
    {
        RedPointManager::Instance().AddRedPointEvent(place, &uiGo,
                                                     [this](const RedPointNode& node) { SetRedPointState(node); });
    }
}

/// Its object may stay until the end of the frame.
UIMainSceneSwitch::~UIMainSceneSwitch()
{
    // The registered callbacks hold a bare this, so they have to be gone before this instance is.
    for (const RedPointType place : Places)
    {
        RedPointManager::Instance().RemoveRedPointEvent(place, m_uiGo.Get());
    }
}

void UIMainSceneSwitch::SetLeftCallback(std::function<void()> onClick)
{
    UIUtility::SetClick(*m_leftButton, "", std::move(onClick));
}

void UIMainSceneSwitch::SetRightCallback(std::function<void()> onClick)
{
    UIUtility::SetClick(*m_rightButton, "", std::move(onClick));
}

void UIMainSceneSwitch::SceenSwitch(CamState state)
{
    if (!m_uiGo)
    {
        return;
    }
    // Stored even while the camera moves: GetRedPointPositionType then finds no side, so a red
    // point that changes on the way leaves the arrows alone until the next stop.
    m_state = state;
    if (state != CamState::StopAtMiddle && state != CamState::StopAtLeft && state != CamState::StopAtRight)
    {
        return;
    }
    // An arrow hides at the end that it points to; in the middle both show.
    SceneObjectExtension::FastVisible(m_leftButton.Get(), state != CamState::StopAtLeft);
    SceneObjectExtension::FastVisible(m_rightButton.Get(), state != CamState::StopAtRight);
    // From either end the way back leads to the city. So the left arrow reads 主城 at the right stop
    // and 帮派 at the middle one.
    ShowDestination(*m_leftButton, state == CamState::StopAtRight ? City : Guild);
    ShowDestination(*m_rightButton, state == CamState::StopAtLeft ? City : ArenaArea);
    // The arrows lead elsewhere now, and so do their marks.
    for (const RedPointType place : Places)
    {
        RedPointManager::Instance().DirectExecuteEventWithType(place);
    }
}

// A type gets a side only if the arrow there leads to its place from the present stop. At the left
// stop HOME_TOP_WINDOW_MAINCITY gives RIGHT, and the other two places give NONE.
UIMainSceneSwitch::RedPointPositionType UIMainSceneSwitch::GetRedPointPositionType(RedPointType type) const
{
    std::optional<RedPointType> left;
    std::optional<RedPointType> right;
    switch (m_state)
    {
    case CamState::StopAtMiddle:
        left = RedPointType::HOME_TOP_WINDOW_GROUP;
        right = RedPointType::HOME_TOP_WINDOW_AREA;
        break;
    case CamState::StopAtLeft:
        right = RedPointType::HOME_TOP_WINDOW_MAINCITY;
        break;
    case CamState::StopAtRight:
        left = RedPointType::HOME_TOP_WINDOW_MAINCITY;
        break;
    default:
        break;
    }
    // An empty optional equals no type, so a side without a destination can't match.
    return type == left    ? RedPointPositionType::LEFT
           : type == right ? RedPointPositionType::RIGHT
                           : RedPointPositionType::NONE;
}

void UIMainSceneSwitch::SetRedPointState(const RedPointNode& node)
{
    switch (GetRedPointPositionType(node.GetNodeType()))
    {
    case RedPointPositionType::LEFT:
        HotPoint::Show(m_leftButton.Get(), node.IsShow());
        break;
    case RedPointPositionType::RIGHT:
        HotPoint::Show(m_rightButton.Get(), node.IsShow());
        break;
    case RedPointPositionType::NONE:
        break;
    }
}
