/*
 * Wires an anchor's button on the time bar: its panel, its colour board and its touches, each of
 * which is passed on to a callback of the owner. The callbacks are called without a check, so they
 * have to be set before the first touch, and totalWidth before the first drag. The anchor stores
 * its colour as a number only.
 */
#include "editors/timeline/BtnEvent.h"

#include "engine/scene/Camera.h"
#include "engine/ui/Label.h"
#include "story/timeline/PlotAnimationManager.h"
#include "ui/DoubleClickItem.h"

#include <algorithm>

using engine::Label;
using engine::Widget;

namespace
{
constexpr int32_t Colors = 16;
const std::string ColorButton = "ButtonBtnColor";
} // namespace

COMPONENT_TYPE(BtnEvent) {}

void BtnEvent::AwakeBase()
{
    m_pop = Find("Pop");
    m_colorBoard = Find("ColorBoard");
    OnClick("ButtonBtnEventDel", [this] { actionDelete(*this); });
    OnClick(ColorButton, [this] { m_colorBoard->SetActive(!m_colorBoard->IsActive()); });
    for (int32_t id = 1; id <= Colors; ++id)
    {
        // ButtonBtnColor1 to ButtonBtnColor16 are the board's colours; the name without a number
        // is the button that opens the board.
        OnClick(ColorButton + std::to_string(id), [this, id] { SetColor(id); });
    }

    auto* const touches = Owner()->Get<DragAndDoubleClickItem>();
    touches->cameraUI = PlotAnimationCameraManager::Instance().uiCamera;
    touches->ActionOnPointerClick = [this](engine::Vec2)
    {
        actionClick(*this);
        m_isShowPop = !m_isShowPop;
        m_pop->SetActive(m_isShowPop);
    };
    touches->ActionDoubleClick = [this](engine::Vec2) { actionDoubleClick(*this); };
    touches->ActionOnBeginDrag = [this](engine::Vec2)
    {
        m_pop->SetActive(true);
        actionBeginDrag(*this);
    };
    touches->ActionOnDrag = [this](engine::Vec2) { ActionOnDrag(); };
    touches->ActionOnEndDrag = [this](engine::Vec2) { m_pop->SetActive(false); };
}

void BtnEvent::ActionOnDrag()
{
    // On a bar 600 wide, 650 becomes 600 and -20 becomes 0, while y and z are held at 0. This
    // comes before actionDrag, which may thus read the final place.
    Owner()->SetLocalPosition({std::clamp(Owner()->LocalPosition().x, 0.0f, totalWidth), 0, 0});
    actionDrag(*this);
}

void BtnEvent::ResetPopUI(const std::string& time, const std::string& events)
{
    Find<Label>("TextTime")->SetText(time);
    Find<Label>("TextEventNum")->SetText(events);
}

void BtnEvent::SetColor(int32_t id)
{
    plotEventAnchor->ColorID = id;
    if (id < 1 || id > Colors)
    {
        return;
    }
    // The palette is the board itself: the colour is read from the button with that number.
    const engine::Color color = Find<Widget>(ColorButton + std::to_string(id))->GetColor();
    Find<Widget>(ColorButton)->SetColor(color);
    Owner()->Get<Widget>()->SetColor(color);
}
