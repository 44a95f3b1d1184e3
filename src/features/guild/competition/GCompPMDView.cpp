#include "guild/competition/GCompPMDView.h"

#include "core/UIEventMgr.h"
#include "guild/competition/GCompTypes.h"
#include "maincity/UIMainPmd.h"
#include "protocol/MainMsg/MainMsg.pb.h"
#include "ui/UIManager.h"

COMPONENT_TYPE(GCompPMDView) {}

void GCompPMDView::InitViewProperty()
{
    SetFixedViewProperty();
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}

void GCompPMDView::OnBindViewElements()
{
    pmdComponent = std::make_shared<UIMainPmd>(Find("Top/Strip"), Id);
}

void GCompPMDView::OnShowView()
{
    // Some of the competition's windows are pop-ups, which would cover it.
    UIUtility::SetupTargetMinPanel(*Owner(), ViewManager::TOP_VIEW_DEPTH, Property().viewType);
    untilHidden += UIEventMgr::Register(GCompEvent::GCompPMDCome, [this](const ScriptValue& message)
                                        { pmdComponent->addItem(message.As<UIMainPmd::Message>()); });
}

void GCompPMDView::OnUpdate()
{
    // Below the scores that some screens have at the top.
    const auto height = []() -> float
    {
        switch (UIManager::Instance().GetCurrentShownViewId())
        {
        case ViewID::GCompPrepareView:
            return -108; // toasts come below it
        case ViewID::GCompBattle:
            return -180; // as the other pairs stand there too
        default:
            return 0;
        }
    };
    Find("Top/Strip")->SetLocalPosition({0, height(), 0});
}
