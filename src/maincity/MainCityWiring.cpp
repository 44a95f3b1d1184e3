/*
 * Connects the main city to the rest of the program by filling shared hook objects, so that other
 * modules can reach its models, stores and screens without including them. WireMainCity runs first
 * and only stores functions or registers types and views; the stored functions do their work
 * later, when somebody calls the hook. Entries for login and static initialization are appended to
 * lists, while the other hooks are single slots that a later assignment replaces.
 */
#include "maincity/MainCityWiring.h"

#include "core/CoreHooks.h"
#include "core/UIEventMgr.h"
#include "hero/HeroRatingData.h"
#include "hero/RoleMgr.h"
#include "hero/models/ModelCreater.h"
#include "maincity/AssistanceDataHolder.h"
#include "maincity/AssistantView.h"
#include "maincity/FeatureHooks.h"
#include "maincity/FixLayerView.h"
#include "maincity/MainCity.h"
#include "maincity/MainScene.h"
#include "maincity/MainStoreBase.h"
#include "maincity/MainView.h"
#include "maincity/MainViewDataMgr.h"
#include "maincity/MainViewNew.h"
#include "playerdata/PlayerEvents.h"
#include "playerdata/PlayerHooks.h"
#include "protocol/FashionService/FashionUsed.h"
#include "ui/UIManager.h"
#include "ui/ViewHooks.h"
#include "util/UtilHooks.h"

using engine::ComponentType;

namespace
{

/// The tables name buttons of the main screen. For all other screens: GuideSupporter.
engine::SceneObject* FindOnMainScreen(const std::string& name, bool)
{
    // The main screen may not exist at this moment; the result is then null, as callers must
    // expect. The second parameter has no influence on the search.
    const auto* const screen = UIManager::Instance().GetView<MainViewNew>();
    return screen ? screen->FindTransform(name) : nullptr;
}

void FillFeatureHooks()
{
    FeatureHooks& hooks = FeatureHooks::Instance();
    hooks.makeRoleModel = [](engine::SceneObject& parent, int32_t modelId)
    { return ModelCreater::CreatModelFromPool(&parent, modelId); };
    hooks.makeMainRoleModel = [](engine::SceneObject& parent, ViewID view)
    { return RoleMgr::PlayerModel(&parent, view); };
    hooks.makePlayerModel = [] { return RoleMgr::PlayerModelNotPool(nullptr); };
    hooks.makeDressedModel = [](const FashionUsed& fashion, int32_t modelId, engine::SceneObject* parent, ViewID view)
    {
        // The record holds career and gender as plain values, so they are cast to the enums that
        // the model code takes.
        return ModelCreater::CreateRoleAndPetModelWithDefault(&fashion, modelId, parent,
                                                              static_cast<eCareerType>(fashion.career),
                                                              static_cast<eSex>(fashion.gender), view);
    };
    // Builds the rating for this model and star count and passes on only its texture, which spares
    // callers the rating type.
    hooks.heroGrade = [](int32_t modelId, int32_t star)
    { return HeroRatingLogic::GetHeroRatingData(modelId, star).ratingTex(); };
}

} // namespace

void WireMainCity()
{
    FillFeatureHooks();

    CoreHooks& core = CoreHooks::Instance();
    // Appending keeps what other modules have entered. It also means that a second run of
    // WireMainCity would enter these steps twice.
    core.firstLogin.push_back({"the city's traders", []
                               {
                                   MainSecretStore::Instance().AddNotification();
                                   MainBlackmarkStore::Instance().AddNotification();
                               }});
    core.staticInitialization.push_back({"AssistanceDataHolder", AssistanceDataHolder::Init});
    // The name beside each function labels the entry; the function itself is only stored here, not
    // run.
    core.staticInitialization.push_back(
        {"MainViewLogic",
         [] { UIEventMgr::Register(RoleUpdateEvent::FightUpdate, UIMainView::MainViewLogic::ShowFitghtUp); }});
    core.loginRegistrations.push_back({"NetMsg_Assistance", NetMsg_Assistance::Init});

    PlayerHooks& player = PlayerHooks::Instance();
    player.findTarget = FindOnMainScreen;
    // The lambda looks up showVip when it is called, not now, so the feature that fills this hook
    // may be wired after the city.
    player.showVip = [] { FeatureHooks::Instance().showVip(eChargeEntranceType::Privilege); };

    UtilHooks& util = UtilHooks::Instance();
    // This leads to the same hook as the player's showVip above; only the entrance type differs,
    // Tips here and Privilege there.
    util.showVip = [] { FeatureHooks::Instance().showVip(eChargeEntranceType::Tips); };
    util.showGoldHand = [] { FeatureHooks::Instance().showGoldHand(); };
    util.askForPowerOffer = [] { FeatureHooks::Instance().askForPower(); };

    ComponentType::Register(MainCity::StaticType());
    ComponentType::Register(MainScene::StaticType());

    ViewHooks& views = ViewHooks::Instance();
    views.Add<AssistantView>();
    views.Add<FixLayer::FixLayerView>();
    views.Add<MainViewNew>();
    views.Add<UIMainView::MainView>();
}
