/*
 * Connects the UI to the core, network and utility code, which reach it through hooks instead of
 * calling its classes. WireUI fills the three hook singletons, sets two engine callbacks, then
 * registers component types and views. The lambdas fetch a manager's Instance() only when they are
 * called, not while the wiring runs. The core's lists grow with push_back, so WireUI has to run
 * once and before they are read: a second run would enter managers, commands and steps twice.
 */
#include "ui/UIWiring.h"

#include "core/CoreHooks.h"
#include "core/GameMainEvent.h"
#include "core/UIEventMgr.h"
#include "engine/render/Looks.h"
#include "engine/ui/Widget.h"
#include "net/NetworkConnectorMgr.h"
#include "net/NetworkHooks.h"
#include "ui/CarmerasSwitchEffect.h"
#include "ui/DoubleClickItem.h"
#include "ui/GameUtil.h"
#include "ui/ListView.h"
#include "ui/LoadSceneView.h"
#include "ui/MsgBoxIgnoreView.h"
#include "ui/MyUIAnchor.h"
#include "ui/SimpleLayouts.h"
#include "ui/TemplateMap.h"
#include "ui/UIAtlasUtil.h"
#include "ui/UIBaseView.h"
#include "ui/UICommands.h"
#include "ui/UICommonTipsView.h"
#include "ui/UICustomPopupList.h"
#include "ui/UIEffectToWidget.h"
#include "ui/UIFloatTips.h"
#include "ui/UIGambleMask.h"
#include "ui/UIIntroduceView.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "ui/UIPoolManager.h"
#include "ui/UITweens.h"
#include "ui/UIWaiting.h"
#include "ui/UTree.h"
#include "ui/ViewHooks.h"
#include "ui/WidgetBehaviours.h"
#include "util/UtilHooks.h"

using namespace GameFramework;
using engine::ComponentType;

namespace
{

/// With one button.
void ShowBox(const std::string& content, const std::string& button, const std::function<void()>& onClick)
{
    // The box reports which button was pressed; with a single button that tells nothing, so the
    // argument is dropped.
    UIMsgBox::ShowThroughLoads(content, button,
                               [onClick](eMsgBoxType)
                               {
                                   // Callers may pass no function, and calling an empty
                                   // std::function would throw std::bad_function_call.
                                   if (onClick)
                                   {
                                       onClick();
                                   }
                               });
}

void JoinCore()
{
    CoreHooks& core = CoreHooks::Instance();
    // Managers are entered by type and not as objects, the pool in another list than the view
    // manager.
    core.launchManagers.push_back({ManagerName::UIPool, &UIPoolManager::StaticType()});
    core.startUpManagers.push_back({ManagerName::View, &UIManager::StaticType()});
    core.commands.push_back({"ShowFloatTips", CommandClass::Of<FloatNoticeCommnad>()});
    core.commands.push_back({"UIWaiting", CommandClass::Of<UIWaitCommnad>()});
    core.commands.push_back({"UIViewRecovered", CommandClass::Of<UIRecoverFinishCommand>()});

    // The core gives no caption, so ShowBox gets an empty one; the network hook passes its own.
    core.showBox = [](const std::string& text, std::function<void()> onClick) { ShowBox(text, {}, onClick); };
    core.closeAllViews = [] { UIManager::Instance().ClearAllView(true); };
    core.showLoadingScreen = LoadSceneView::Show;
    core.setLoadingProgress = LoadSceneView::SetProgress;
    core.closeLoadingScreen = LoadSceneView::End;

    core.firstLogin.push_back({"reloading the view table", [] { TemplateMapHelper::Instance().ReLoad(); }});
    core.staticInitialization.push_back({"UIBaseView", []
                                         {
                                             // Making the streams and registering their clearing
                                             // form one step, so the OnDestroy handler is not
                                             // there without streams to clear.
                                             UIBaseView::InitFRP();
                                             UIEventMgr::Register(GameMainEvent::OnDestroy, UIBaseView::ClearFRP);
                                         }});
    core.reset.push_back({"forgetting the screens", [] { UIManager::Instance().CleanStackViewList(); }});
}

void JoinNetwork()
{
    NetworkHooks& network = NetworkHooks::Instance();
    // Case by case: with no question to reconnect, the mask shows; with the question pending and
    // UIMsgBox on screen, it is left out; with the question pending but the box gone, it shows
    // again.
    network.showWaiting = [](const std::string& text)
    {
        // The mask would lie over the box to connect again. Once another box has taken its place and is closed, only
        // the mask keeps the player from paying with each tap.
        if (!NetworkConnectorMgr::Instance().IsAsking() || !UIManager::Instance().IsOnShowing(UIMsgBox::Id))
        {
            UIWaiting::Show(text);
        }
    };
    network.closeWaiting = UIWaiting::Close;
    // Asks about the view, not about its picture: UIWaiting counts from its opening, though
    // spinner and mask come 0.3 seconds later.
    network.isWaiting = [] { return UIManager::Instance().IsOnShowing(UIWaiting::Id); };
    network.showBox = ShowBox;
    network.showTips = [](const std::string& text) { UIMsgTips::Show(text); };
    // The id crosses as a plain number; a caller that compares it has to cast its ViewID in the
    // same way.
    network.topViewId = [] { return static_cast<int32_t>(UIManager::Instance().GetCurrentShownViewId()); };
    network.executePopupEvent = [](UISeqPopupExecuteEvent event) { UIManager::Instance().ExecutePopupEvent(event); };
}

void JoinUtilities()
{
    UtilHooks& util = UtilHooks::Instance();
    util.viewLevelPriority = [](ViewID view)
    {
        // A view without a row in the table ranks as 0, so the row is tested before it is read.
        const auto row = TemplateMapHelper::Instance().GetCfg(view);
        return row ? row->levelPriority : 0;
    };
    util.atlas = [](const std::string& path) { return UIAtlasUtil::Create(path); };
    util.ask = UIMsgBox::Ask;
    util.showTip = [](const std::string& text) { UIMsgTips::Show(text); };
    util.drawWithWidget = [](engine::SceneObject& effect, engine::Widget* widget)
    {
        // An effect without UIEffectToWidget is left as it is, and the widget is then ignored.
        if (auto* follower = effect.Get<UIEffectToWidget>())
        {
            follower->parentWidget = widget;
        }
    };
}

} // namespace

void WireUI()
{
    // The order of these three is free: each fills a different singleton and none reads what
    // another has written.
    JoinCore();
    JoinNetwork();
    JoinUtilities();
    // Both engine callbacks get static functions, so they depend on no object's lifetime.
    engine::UIEvents::SetClickSound(MyUIEventListener::PlayClickSound);
    engine::SetItemPictures(GameUtil::LoadTextureFromUI);

    // UTreeItem is absent from this list: UTree adds that part in code, by its C++ type, through
    // AddPartToTarget.
    ComponentType::Register(BaseCell::StaticType());
    ComponentType::Register(ButtonCustom::StaticType());
    ComponentType::Register(CarmerasSwitchEffect::StaticType());
    ComponentType::Register(CustomTable::StaticType());
    ComponentType::Register(DoubleClickItem::StaticType());
    ComponentType::Register(DragAndDoubleClickItem::StaticType());
    ComponentType::Register(EffectItem::StaticType());
    ComponentType::Register(ListView::StaticType());
    ComponentType::Register(MyUIAnchor::StaticType());
    ComponentType::Register(MyUIButtonScale::StaticType());
    ComponentType::Register(MyUIEventListener::StaticType());
    ComponentType::Register(MyUIPlaySound::StaticType());
    ComponentType::Register(PopupMenuItem::StaticType());
    ComponentType::Register(SZUIRenderQueue::StaticType());
    ComponentType::Register(SZUIRenderQueue2::StaticType());
    ComponentType::Register(TweenPositionCustom::StaticType());
    ComponentType::Register(UIAdjustScale::StaticType());
    ComponentType::Register(CoversScreen::StaticType());
    ComponentType::Register(UICustomPopupList::StaticType());
    ComponentType::Register(UIEffectToWidget::StaticType());
    ComponentType::Register(UIGridCustom::StaticType());
    ComponentType::Register(UIMySpriteAnimation::StaticType());
    ComponentType::Register(UTree::StaticType());

    ViewHooks& views = ViewHooks::Instance();
    // Added by class; as UIWaiting shows, a class carries its own Id, so no number is repeated
    // here.
    views.Add<LoadSceneView>();
    views.Add<MsgBoxIgnoreView>();
    views.Add<UICommonTipsView>();
    views.Add<UIFixMsgBox>();
    views.Add<UIFloatTips>();
    views.Add<UIGambleMask>();
    views.Add<UIIntroducePanel>();
    views.Add<UIIntroduceView>();
    views.Add<UIMsgBox>();
    views.Add<UIMsgTips>();
    views.Add<UIWaiting>();
}
