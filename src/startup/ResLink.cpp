/*
 * Offers an update that is a page to open, and asks the phone for the package's name.
 */
#include "startup/ResLink.h"

#include "core/AppFacade.h"
#include "core/SafeRun.h"
#include "engine/App.h"
#include "engine/phone/Phone.h"
#include "startup/VersionRewardLogic.h"

using namespace GameFramework;

void ResLink::ResLinkProcess(const std::string& url, const std::string& notice, bool forceUpdate,
                             const std::string& reward)
{
    VersionRewardLogic::ShowView(reward, notice);
    VersionRewardLogic::SetConfirmButton(
        [=]
        {
            SafeRun("opening the page of an update",
                    [&] { engine::Phone::Call("com.quillmere.browser.BrowerMgr", "browserLinked", {url}); });
            // Opening the page has not updated anything yet, so the same offer is put up again for
            // the player who comes back. Only the other button ends this round.
            ResLinkProcess(url, notice, forceUpdate, reward);
        });
    VersionRewardLogic::SetCancelButton(
        [forceUpdate]
        {
            if (forceUpdate)
            {
                engine::App::Quit();
                return;
            }
            VersionRewardLogic::Close();
            // An optional update that is turned down must still send this, as the start goes on
            // from here.
            AppFacade::Instance().SendMessageCommand(FrameworkNoticeConst::RES_INIT_FINISH);
        });
}

std::string ResLink::GetPackageName()
{
    // Stays unset when the call to the phone fails, which then gives "default".
    std::optional<std::string> name;
    SafeRun("asking for the package's name",
            [&] { name = engine::Phone::Call("com.quillmere.androidManifest.AndroidManifestInfo", "getPackageName"); });
    return name.value_or("default");
}
