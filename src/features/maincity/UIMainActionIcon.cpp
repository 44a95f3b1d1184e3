/*
 * Runs the icon group beneath one scene object: its clicks, which icons show, the picture of the
 * next feature to unlock, and the mail mark. Two streams from UnlockFuncLogic feed it, one with
 * the paths to hide and show, the other with the features to unlock. The stream of the view's
 * activity applies the first again when the view becomes active, and ends the subscriptions when
 * it closes. After icons are hidden or shown by path, the table is laid out anew.
 */
#include "maincity/UIMainActionIcon.h"

#include "engine/ui/Layout.h"
#include "equipment/fix/FixEquipMainLogic.h"
#include "fashion/FashionLogic.h"
#include "growth/taoist/TaoistLogic.h"
#include "magic/MagicMainLogic.h"
#include "maincity/HotPoint.h"
#include "playerdata/PlayerHooks.h"
#include "playerdata/UnlockFuncLogic.h"
#include "social/mail/UIEmailLogic.h"
#include "social/ranking/UIRankingLogic.h"
#include "startup/VersionRewardLogic.h"
#include "tables/FuncUnlock/FuncUnlockTables.h"
#include "ui/GameUtil.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIUtility.h"
#include "vip/VipLogic.h"

using engine::SceneObject;
using SceneObjectExtension::FastVisible;

UIMainActionIcon::UIMainActionIcon(SceneObject& iconGo, const FRP::IEventStream<bool>& viewActive)
    : m_iconGo(&iconGo), m_uitable(UIUtility::Find<engine::Table>(iconGo, "offset")),
      m_unlock(UIUtility::Find(iconGo, "offset/Unlock/Btn_Unlock"))
{
    m_cancelUnlockListener += UnlockFuncLogic::HideIconDataStream().SubscribeAndFire(
        [this](const std::shared_ptr<HideIconData>& icons) { CheckHideIcon(icons); });
    m_cancelUnlockListener += viewActive.Subscribe(
        [this](bool isActive, bool isClose)
        {
            // Closing is tested first, so an event that says both active and closed refreshes
            // nothing. Running the removals ends the unlock subscription as well, although that
            // one is added further down.
            if (isClose)
            {
                m_cancelUnlockListener.Run();
            }
            else if (isActive)
            {
                // Applies the latest lists again without waiting for the stream to send new ones.
                CheckHideIcon(UnlockFuncLogic::HideIconDataStream().Sample());
            }
        });
    m_cancelUnlockListener += UnlockFuncLogic::UnlockDataStream().SubscribeAndFire(
        [this](const std::shared_ptr<UnlockFuncData>& features) { CheckUnlockFunc(features); });
    BindClicks();
    CheckUpdateButtonStatus();
    HotPoint::Follow(RedPointType::HOME_WINWOW_MAIL, UIUtility::Find(iconGo, "offset/Email"));
}

void UIMainActionIcon::BindClicks()
{
    SceneObject& icons = *m_iconGo;
    UIUtility::SetClick(icons, "offset/Recharge/Button", [] { VipLogic::ShowView(eChargeEntranceType::Charge); });
    UIUtility::SetClick(icons, "offset/Ranking/Button", [] { UIRankingLogic::Show(); });
    UIUtility::SetClick(icons, "offset/Email/Button", UIEmailLogic::Show);
    UIUtility::SetClick(icons, "offset/Magic/Button", MagicMainLogic::Show);
    UIUtility::SetClick(icons, "offset/Fashion/Button", FashionLogic::ShowFashionView);
    UIUtility::SetClick(icons, "offset/Fixequip/Button", [&] { FixEquipMainLogic::Show(false, {}); });
    UIUtility::SetClick(icons, "offset/Taoist/Button", TaoistLogic::ShowTaoistView);
    UIUtility::SetClick(icons, "offset/Unlock/Btn_Unlock", UnlockFuncLogic::OnUnlockClickMainView);
    UIUtility::SetClick(icons, "Update/Button", UpdateDialogLogic::ShowOffer);
}

void UIMainActionIcon::CheckUpdateButtonStatus()
{
    FastVisible(m_iconGo->FindChild("Update/Button"), UpdateDialogLogic::IsOffered());
    Reposition();
}

void UIMainActionIcon::CheckHideIcon(const std::shared_ptr<HideIconData>& icons)
{
    // Covers a stream that has no value, whether it was sampled or fired on subscribing.
    if (!icons)
    {
        return;
    }
    const PlayerHooks& player = PlayerHooks::Instance();
    // Hiding comes first, so a path that stands in both lists ends up visible.
    for (const std::string& path : icons->hideIconPathList())
    {
        FastVisible(player.findTarget(path, true), false);
    }
    for (const std::string& path : icons->showIconPathList())
    {
        FastVisible(player.findTarget(path, false), true);
    }
    // Once after both loops is enough, since the layout depends only on what is visible in the
    // end.
    Reposition();
}

void UIMainActionIcon::CheckUnlockFunc(const std::shared_ptr<UnlockFuncData>& features)
{
    if (!features || !m_unlock)
    {
        return;
    }
    // Null means there is no feature to announce: the button is hidden and its picture stays as it
    // was.
    const UnlockFuncData::Row next = features->lockHighestPriority();
    FastVisible(m_unlock.Get(), next != nullptr);
    if (next)
    {
        GameUtil::LoadHeadIcon(m_unlock->FindChild("icon"), next->iconPath);
    }
}

void UIMainActionIcon::Reposition()
{
    if (m_uitable)
    {
        m_uitable->LayOutNow();
    }
}
