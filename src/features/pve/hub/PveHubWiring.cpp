/*
 * Connects the hub to the rest of the game: navigation targets to kinds of battles, the two
 * message modules to login, and four windows to the view hooks. It only registers; nothing is
 * opened or sent until the registered functions are called.
 */
#include "pve/hub/PveHubWiring.h"

#include "campaign/CopyCfg.h"
#include "core/CoreHooks.h"
#include "navigation/GotoUtil.h"
#include "pve/hub/NetMsg_Pve.h"
#include "pve/hub/NetMsg_Trial.h"
#include "pve/hub/PVEEntryLogic.h"
#include "pve/hub/UIPEVTrialTipView.h"
#include "pve/hub/UIPVECelesTialIntroView.h"
#include "pve/hub/UIPVEEntryView.h"
#include "pve/hub/UIPVETrialIntroView.h"
#include "ui/ViewHooks.h"

#include <utility>

void WirePveHub()
{
    // A new kind that navigation should reach needs a row here and a case in
    // PVEEntryLogic::sendMsgByCopyType.
    constexpr std::pair<GoToType, int32_t> Ways[] = {
        {GoToType::TO_LQSG, CopyType::COPY_TYPE_TRIAL},
        {GoToType::TO_JBZD, CopyType::COPY_TYPE_FORTUNE},
        {GoToType::TO_CELESTAL, CopyType::COPY_TYPE_CELESTIAL},
        {GoToType::TO_TOWER, CopyType::COPY_TYPE_TOWER},
        {GoToType::TO_WARFARE, CopyType::COPY_TYPE_WARFARE},
        {GoToType::TO_BATTLE_TOWER, CopyType::COPY_TYPE_BATTLETOWER},
    };
    for (const auto& [way, copyType] : Ways)
    {
        // The kind is captured by value because the table is local and gone when the function is
        // called.
        GotoUtil::Add(way, [copyType] { PVEEntryLogic::GoIntoPveWithLvCheck(copyType); });
    }
    CoreHooks& core = CoreHooks::Instance();
    core.loginRegistrations.push_back({"NetMsg_Trial", NetMsg_Trial::Init});
    core.loginRegistrations.push_back({"NetMsg_Pve", NetMsg_Pve::Init});
    ViewHooks& views = ViewHooks::Instance();
    views.Add<UIPVEEntryView>();
    views.Add<UIPVETrialIntroView>();
    views.Add<UIPVECelesTialIntroView>();
    views.Add<UIPEVTrialTipView>();
}
