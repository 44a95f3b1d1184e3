/*
 * Connects the growth features to the rest of the program: script events, message handlers for
 * login, player hooks, jump targets and views. WireGrowth puts all of it into shared registries,
 * through which other code can reach these features without naming them. The login registrations
 * are appended, so a second call would add them twice.
 */
#include "core/CoreHooks.h"
#include "growth/career/CareerLogic.h"
#include "growth/career/CareerView.h"
#include "growth/gain/UIGainHeroScene.h"
#include "growth/levels/FastUpgradeView.h"
#include "growth/levels/UIHeroExpConsume.h"
#include "growth/souls/CommonSoulLogic.h"
#include "growth/souls/CommonSoulView.h"
#include "growth/spirits/SpriteAttachHolder.h"
#include "growth/spirits/SpriteAttachMainLogic.h"
#include "growth/spirits/SpriteAttachMainView.h"
#include "growth/spirits/SpriteAttachUpgradeView.h"
#include "growth/taoist/TaoistLogic.h"
#include "growth/taoist/TaoistView.h"
#include "navigation/GotoUtil.h"
#include "playerdata/PlayerHooks.h"
#include "script/ScriptType.h"
#include "ui/UIManager.h"
#include "ui/ViewHooks.h"

void WireGrowth()
{
    ScriptTypes::AddEvents<CommonSoulEvents, SpriteAttachToLogicEvent, SpriteAttachToViewEvent>();
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_CommonSoul", NetMsg_CommonSoul::Init});
    CoreHooks::Instance().loginRegistrations.push_back({"NetMsg_SpriteAttach", NetMsg_SpriteAttach::Init});

    PlayerHooks::Instance().careerChanged = CareerLogic::succeedChange;
    PlayerHooks::Instance().showGainedHero = [](const std::string& hero, bool isLast, const std::function<void()>& goOn)
    {
        // isLast and goOn are copied, as the scene may use them after this call has returned.
        const auto prepare = [isLast, goOn](UIGainHeroScene& scene)
        {
            scene.CloseToCheckPopupList = isLast;
            scene.whenLeft = goOn;
        };
        // Once the scene is shown, going on is left to its whenLeft.
        if (UIGainHeroScene::Show(hero, {}, prepare))
        {
            return;
        }
        // Whatever waits for him goes on without him.
        if (isLast)
        {
            // With no scene to carry CloseToCheckPopupList, the popup event for the last hero has
            // to be raised here, before goOn.
            UIManager::Instance().ExecutePopupEvent(UISeqPopupExecuteEvent::ToShow);
        }
        goOn();
    };

    GotoUtil::Add(GoToType::TO_STRENGTHEN, [] { SpriteAttachMainLogic::ShowView({}); });
    GotoUtil::Add(GoToType::TO_TAOIST, TaoistLogic::ShowTaoistView);

    ViewHooks& views = ViewHooks::Instance();
    views.Add<CareerView>();
    views.Add<CommonSoulView>();
    views.Add<FastUpgradeView>();
    views.Add<SpriteAttachMainView>();
    views.Add<SpriteAttachUpgradeView>();
    views.Add<TaoistView>();
    views.Add<UIGainHeroScene>();
    views.Add<UIHeroExpConsume>();
}
