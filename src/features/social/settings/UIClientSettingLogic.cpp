/*
 * Stands between the network replies and the settings views: it opens and closes the views and
 * passes changed values to the main window. Each function first gives a script override its
 * chance. The setters and the closers look the view up anew and do nothing when it isn't showing.
 * The sound switches come from local storage, while the renaming pause is worked out from the
 * synced record and the server's clock.
 */
#include "social/settings/UIClientSettingLogic.h"

#include "core/LocalDataMgr.h"
#include "core/ScriptOverride.h"
#include "core/SoundManager.h"
#include "social/settings/SettingDataHolder.h"
#include "social/settings/UIChooseHeadBoxWin.h"
#include "social/settings/UIChooseHeadWin.h"
#include "social/settings/UIClientSettingWin.h"
#include "social/settings/UIRenameWin.h"
#include "tables/PublicData/PublicDataCfgHelper.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "util/CodeText.h"
#include "util/TimeUtil.h"

namespace
{

/// None while it is closed.
template <class T>
T* Shown()
{
    const UIManager& views = UIManager::Instance();
    // A view counts only while it is showing, so callers need no more than a null check. T must
    // have an Id.
    return views.IsOnShowing(T::Id) ? views.GetView<T>() : nullptr;
}

template <class T>
void CloseIfShown()
{
    if (T* const view = Shown<T>())
    {
        view->Close();
    }
}

} // namespace

void UIClientSettingLogic::Show()
{
    SCRIPT_OVERRIDE("UIClientSettingLogic", "Show");
    UIClientSettingWin::Show();
}

void UIClientSettingLogic::ShowheadBoxView()
{
    SCRIPT_OVERRIDE("UIClientSettingLogic", "ShowheadBoxView");
    // Unlike the portrait and rename views, this one opens without asking for the settings window.
    UIChooseHeadBoxWin::Show();
}

void UIClientSettingLogic::ShowChooseHeadView()
{
    SCRIPT_OVERRIDE("UIClientSettingLogic", "ShowChooseHeadView");
    if (Shown<UIClientSettingWin>())
    {
        UIChooseHeadWin::Show();
    }
}

void UIClientSettingLogic::ShowRenameView()
{
    SCRIPT_OVERRIDE("UIClientSettingLogic", "ShowRenameView");
    if (Shown<UIClientSettingWin>())
    {
        UIRenameWin::Show();
    }
}

void UIClientSettingLogic::HideChooseHeadView()
{
    SCRIPT_OVERRIDE("UIClientSettingLogic", "HideChooseHeadView");
    // The reply that leads here can arrive after the player has closed the view; then there is
    // nothing to do.
    CloseIfShown<UIChooseHeadWin>();
}

void UIClientSettingLogic::HideRenameView()
{
    SCRIPT_OVERRIDE("UIClientSettingLogic", "HideRenameView");
    CloseIfShown<UIRenameWin>();
}

void UIClientSettingLogic::HideHeadBoxView()
{
    SCRIPT_OVERRIDE("UIClientSettingLogic", "HideHeadBoxView");
    CloseIfShown<UIChooseHeadBoxWin>();
}

void UIClientSettingLogic::SetName(const std::string& name)
{
    SCRIPT_OVERRIDE("UIClientSettingLogic", "SetName", name);
    if (UIClientSettingWin* const view = Shown<UIClientSettingWin>())
    {
        // Changes the label alone. When the window becomes active again, it reads the name from
        // the main role's data.
        view->SetName(name);
    }
}

void UIClientSettingLogic::SetHead(const std::string& imageId)
{
    SCRIPT_OVERRIDE("UIClientSettingLogic", "SetHead", imageId);
    if (UIClientSettingWin* const view = Shown<UIClientSettingWin>())
    {
        view->SetHead(imageId);
    }
}

void UIClientSettingLogic::SetHeadBox(const std::string& imageId)
{
    SCRIPT_OVERRIDE("UIClientSettingLogic", "SetHeadBox", imageId);
    if (UIClientSettingWin* const view = Shown<UIClientSettingWin>())
    {
        view->SetHeadBox(imageId);
    }
}

void UIClientSettingLogic::UpdatePlayerSetting(const std::string& accountId)
{
    SCRIPT_OVERRIDE("UIClientSettingLogic", "UpdatePlayerSetting", accountId);
    SoundManager& sound = SoundManager::Instance();
    // The keys are built as in SettingClick: account id, then the switch's object name. A missing
    // value counts as 1, and any value other than 1 turns the sound off.
    sound.IsEnableBgSound = LocalDataMgr::GetInt(accountId + "GameMusic", 1) == 1;
    sound.IsEnableEffectSound = LocalDataMgr::GetInt(accountId + "GameEffects", 1) == 1;
}

bool UIClientSettingLogic::CheckRenameCD()
{
    SCRIPT_OVERRIDE_RESULT("UIClientSettingLogic", "CheckRenameCD");
    const int64_t pause = PublicDataCfgHelper::Instance().GetPublicDataValueById(PublicData::RENAME_CDTIME);
    // Counted in milliseconds and in 64 bits, as the pause is stored in seconds. With a pause of
    // 60, a last renaming at 1,000,000 and a server time of 1,030,000, 30,000 remain and the
    // answer is no. At 1,060,000 the remainder is 0 and renaming is allowed.
    const int64_t remaining = SettingDataHolder::Instance().SettingData().lastRenameTimeInMill +
                              pause * TimeUtil::ONE_SECOND_MILLIS - TimeUtil::GetServerTime();
    if (remaining < 1)
    {
        return true;
    }
    UIMsgTips::Show(TimeUtil::ParseTimeMillis2Str(remaining, true) + Text(TextKey::UntilNextRenaming));
    return false;
}
