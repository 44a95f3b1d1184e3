/*
 * Shows one of two animations, chosen by the flag in its data, and closes itself a second later.
 * The elements have to be bound before InitData runs, since it switches them and fills the label.
 */
#include "campaign/MapAnimationView.h"

#include "campaign/WorldMapCfgHelper.h"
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

void MapAnimationView::InitData(const ViewData& data)
{
    const auto [isOpening, mapId] = Read<Data>(data);
    m_OpenAnimation->SetActive(isOpening);
    m_EndAnimation->SetActive(!isOpening);
    const auto chapter = WorldMapCfgHelper::Instance().GetCfg(mapId);
    // A chapter without a row leaves the label empty.
    m_OpenMapLabel->SetText(chapter ? chapter->description : "");
}

void MapAnimationView::OnShowView()
{
    constexpr float Seconds = 1;
    // The call captures this, so OnHideView cancels it when the view is hidden earlier.
    CallLater(Seconds, [this] { Close(); });
}
