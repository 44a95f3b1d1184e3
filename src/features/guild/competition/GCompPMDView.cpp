#include "guild/competition/GCompPMDView.h"

#include "core/UIEventMgr.h"
#include "guild/competition/GCompTypes.h"
#include "maincity/UIMainPmd.h"
#include "protocol/MainMsg/MainMsg.pb.h"

COMPONENT_TYPE(GCompPMDView) {}

void GCompPMDView::InitViewProperty()
{
    SetFixedViewProperty();
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}

void GCompPMDView::OnBindViewElements()
{
    pmdComponent = std::make_shared<UIMainPmd>(Owner(), Id);
}

void GCompPMDView::OnShowView()
{
    untilHidden += UIEventMgr::Register(GCompEvent::GCompPMDCome, [this](const ScriptValue& message)
                                        { pmdComponent->addItem(message.As<UIMainPmd::Message>()); });
}
