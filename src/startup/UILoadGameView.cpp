/*
 * Shows the zone that the player will enter, with buttons to enter the game, choose another zone
 * or log out, whose clicks go to LoadGameLogic. The labels start from ZoneListMgr's last zone when
 * the elements are bound, and later change through the setters, which also save the value for the
 * current account.
 */
#include "startup/UILoadGameView.h"

#include "core/GameController.h"
#include "engine/base/Log.h"
#include "engine/ui/Label.h"
#include "startup/LoadGameLogic.h"
#include "startup/SavedLogins.h"
#include "startup/ZoneListMgr.h"
#include "startup/tagAccountData.h"

namespace
{

/// Empty before the first platform login.
std::string AccountId()
{
    const auto account = GameController::Instance().AccountData;
    return account ? account->accountId : std::string();
}

} // namespace

COMPONENT_TYPE(UILoadGameView) {}

void UILoadGameView::InitViewProperty()
{
    SetNormalViewProperty();
    Property().showMode = UIViewShowMode::NeedBackgroundView;
}

void UILoadGameView::OnBindViewElements()
{
    serverIdLabel = Find<Label>("serverIdLabel");
    serverNameLabel = Find<Label>("serverNameLabel");
    selectServerLabel = Find("Sprite/selectServerLabel");
    UIUtility::SetSceneObjectClickEvent(selectServerLabel.Get(), LoadGameLogic::selectServerOnClick);
    UIUtility::SetSceneObjectClickEvent(Find("LoadGameBtn"), LoadGameLogic::loadGameBtnOnClick);
    OnClick("LoginoutBtn", LoadGameLogic::LogoutClick);
    // The setters write to the labels, so this follows the Find calls. Without a last zone both
    // get empty text.
    const std::optional<tagZoneInfo>& zone = ZoneListMgr::Instance().LastZone;
    SetServerNum(zone ? std::to_string(zone->zoneId) : std::string());
    SetServerName(zone ? zone->zoneName : std::string());
}

void UILoadGameView::OnShowView()
{
    LoadGameLogic::InitView();
}

void UILoadGameView::SetServerNum(const std::string& number)
{
    engine::Log::Info("Zone : {}", number);
    // The label gets the form that players see, while the log and SavedLogins get the number as it
    // came.
    serverIdLabel->SetText(ZoneListMgr::GetShownNumber(number));
    SavedLogins::SaveZoneNumber(AccountId(), number);
}

void UILoadGameView::SetServerName(const std::string& name)
{
    serverNameLabel->SetText(name);
    SavedLogins::SaveZoneName(AccountId(), name);
}

void UILoadGameView::SetServerListState(bool isVisible)
{
    serverIdLabel->Owner()->SetActive(isVisible);
    serverNameLabel->Owner()->SetActive(isVisible);
    selectServerLabel->SetActive(isVisible);
}
