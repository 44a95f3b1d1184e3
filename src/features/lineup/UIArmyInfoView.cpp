/*
 * Binds the army window's widgets and passes the data on: the title is set here, the rest by the
 * blocks from the pool. OnBindViewElements has to run before UpdateView, which uses both members
 * unchecked.
 */
#include "lineup/UIArmyInfoView.h"

#include "engine/ui/Label.h"
#include "lineup/UIArmyInfoLogic.h"
#include "lineup/UIArmyViewAssemble.h"

COMPONENT_TYPE(UIArmyInfoView_Common) {}

void UIArmyInfoView_Common::OnBindViewElements()
{
    assemble = UIArmyViewAssemblePool::Instance().GetByViewType(*Owner(), UIArmyViewType::Common);
    topTitle = Find<Label>("offset/Title/Label");
    OnClick("offset/CloseButton", [this] { Close(); });
}

void UIArmyInfoView_Common::ViewWillDestroy()
{
    // Empties the pool for all kinds.
    UIArmyViewAssemblePool::Instance().ClearDict();
}

void UIArmyInfoView_Common::UpdateView(const UIArmyInfoViewData& data)
{
    topTitle->SetText(data.TopTitle);
    assemble->Update(data);
}
