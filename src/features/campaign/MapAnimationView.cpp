/*
 * Plays either the opening or the end animation of a chapter, and takes both off and closes itself
 * one second later.
 */
#include "campaign/MapAnimationView.h"

#include "engine/ui/Label.h"

COMPONENT_TYPE(MapAnimationView) {}

void MapAnimationView::InitViewProperty()
{
    Property().isDisposable = true;
    Property().viewType = UIViewType::PopUp;
    Property().showMode = UIViewShowMode::ExtenalStandalone;
    Property().colliderMode = UIViewColliderMode::Normal;
    Property().colliderEvent = [] {};
}

void MapAnimationView::OnBindViewElements()
{
    m_OpenAnimation = Find("MapOpenAnimation");
    m_EndAnimation = Find("MapEndAnimation");
    m_OpenMapLabel = Find<Label>("MapOpenAnimation/111/Label");
}

void MapAnimationView::UpdateView(bool isOpening, const std::string& description)
{
    constexpr float Seconds = 1;
    m_OpenAnimation->SetActive(isOpening);
    m_EndAnimation->SetActive(!isOpening);
    if (isOpening)
    {
        m_OpenMapLabel->SetText(description);
    }
    // OnHideView cancels waiting calls, so a view that is hidden before the second is over isn't
    // closed by this call when it is shown again.
    CallLater(Seconds, [this] { HideAllAnimation(); });
}

void MapAnimationView::HideAllAnimation()
{
    m_OpenAnimation->SetActive(false);
    m_EndAnimation->SetActive(false);
    Close();
}
