/*
 * Builds the table that leads from a view's id to its component type. Each entry comes from Line,
 * which asks the view class itself for both values, so an id is never written twice. The map is
 * made anew for each call and handed over by value; the types it points to are not copied.
 */
#include "startup/AllViews.h"

#include "items/screens/UISellItemView.h"
#include "maincity/AssistantView.h"
#include "maincity/FixLayerView.h"
#include "maincity/MainView.h"
#include "maincity/MainViewNew.h"
#include "platform/charge/IOSPaymentView.h"
#include "playerdata/UIGetReward.h"
#include "playerdata/UIOpenLevelUnlockView.h"
#include "playerdata/UIShowRewardView.h"
#include "playerdata/UnlockFuncTip.h"
#include "startup/CreateRoleView.h"
#include "startup/LoadingVersionView.h"
#include "startup/UILoadGameView.h"
#include "startup/UILoginAndRegistView.h"
#include "startup/UILoginBackGoundView.h"
#include "startup/UISelectServer.h"
#include "startup/UIUpdateDialog.h"
#include "startup/UIUpdateView.h"
#include "startup/UIVersionRewardView.h"
#include "ui/LoadSceneView.h"
#include "ui/MsgBoxIgnoreView.h"
#include "ui/UICommonTipsView.h"
#include "ui/UIFloatTips.h"
#include "ui/UIIntroduceView.h"
#include "ui/UIMsgBox.h"
#include "ui/UIMsgTips.h"
#include "ui/UIWaiting.h"

namespace
{

// T must offer a static Id and a StaticType() that returns a reference to a lasting object, since
// its address is kept. The pair has a const key because that is the element type of the map, so
// the braces below can take it as it stands. Two classes with the same Id would compile, but the
// map would keep just one of them, without any message.
template <class T>
std::pair<const ViewID, const engine::ComponentType*> Line()
{
    return {T::Id, &T::StaticType()};
}

} // namespace

// clang-format off
std::map<ViewID, const engine::ComponentType*> AllViews()
{
    // The comments stay, also those without a line yet: they keep merges apart.
    return {
        // ui
        Line<LoadSceneView>(),
        Line<MsgBoxIgnoreView>(),
        Line<UICommonTipsView>(),
        Line<UIFixMsgBox>(),
        Line<UIFloatTips>(),
        Line<UIIntroducePanel>(),
        Line<UIIntroduceView>(),
        Line<UIMsgBox>(),
        Line<UIMsgTips>(),
        Line<UIWaiting>(),
        // platform
        Line<IOSPaymentView>(),
        // playerdata
        Line<UIGetReward>(),
        Line<UIOpenLevelUnlockView>(),
        Line<UIShowRewardView>(),
        Line<UnlockFuncTip>(),
        // script
        // startup
        Line<UIUpdateDialog>(),
        Line<UIUpdateView>(),
        Line<UIVersionRewardView>(),
        Line<CreateRoleView>(),
        Line<LoadingVersionView>(),
        Line<UILoadGameView>(),
        Line<UILoginAndRegistView>(),
        Line<UILoginBackGoundView>(),
        Line<UISelectServer>(),
        // maincity
        Line<AssistantView>(),
        Line<FixLayer::FixLayerView>(),
        Line<MainViewNew>(),
        Line<UIMainView::MainView>(),
        // hero
        // items
        Line<UISellItemView>(),
        // battle
        // lineup
        // pve
        // guide
        // plot
        // pvp
        // guild
        // activity
        // shop
        // social
        // editors
    };
}
