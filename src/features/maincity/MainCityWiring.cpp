/*
 * Enters the main city's events, hooks, component types and views in the program's shared
 * registries. The hooks are only stored here and run when their lists are worked through, so
 * WireMainCity has to be called before that.
 */
#include "core/CoreHooks.h"
#include "core/UIEventMgr.h"
#include "maincity/AssistanceDataHolder.h"
#include "maincity/AssistantView.h"
#include "maincity/FixLayerView.h"
#include "maincity/MainCity.h"
#include "maincity/MainCityCamera.h"
#include "maincity/MainScene.h"
#include "maincity/MainStoreBase.h"
#include "maincity/MainView.h"
#include "maincity/MainViewDataMgr.h"
#include "maincity/MainViewNew.h"
#include "maincity/MainViewNewLogic.h"
#include "playerdata/PlayerEvents.h"
#include "script/ScriptType.h"
#include "ui/ViewHooks.h"

using engine::ComponentType;

void WireMainCity()
{
    ScriptTypes::AddEvents<MainCityEvents, MainViewNewOpenStateEnum>();
    // The hooks are appended without a look for duplicates, so a second call would enter each of
    // them twice.
    CoreHooks& core = CoreHooks::Instance();
    core.firstLogin.push_back({"the city's traders", MainStoreBase::AwaitReturns});
    core.staticInitialization.push_back({"AssistanceDataHolder", AssistanceDataHolder::Init});
    core.staticInitialization.push_back({"MainStoreBase", MainStoreBase::Listen});
    // The lambda puts the registration off until static initialization runs; from then on
    // FightUpdate events reach ShowFitghtUp.
    core.staticInitialization.push_back(
        {"MainViewLogic",
         [] { UIEventMgr::Register(RoleUpdateEvent::FightUpdate, UIMainView::MainViewLogic::ShowFitghtUp); }});
    core.loginRegistrations.push_back({"NetMsg_Assistance", NetMsg_Assistance::Init});

    ComponentType::Register(MainCity::StaticType());
    ComponentType::Register(MainScene::StaticType());

    ViewHooks& views = ViewHooks::Instance();
    views.Add<AssistantView>();
    views.Add<FixLayer::FixLayerView>();
    views.Add<MainViewNew>();
    views.Add<UIMainView::MainView>();
}
