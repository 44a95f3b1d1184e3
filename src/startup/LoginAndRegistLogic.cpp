/*
 * Turns the account form's buttons into a platform login: one sends what was typed in, the other
 * an empty account. Both end in Login, which has the server's address settled first and gives up
 * when there is none. The rest is up to NetMsg_Login, which closes the form after a success.
 */
#include "startup/LoginAndRegistLogic.h"

#include "core/ScriptOverride.h"
#include "engine/base/Log.h"
#include "startup/LoginServerAddressInfo.h"
#include "startup/NetMsg_Login.h"
#include "startup/UILoginAndRegistView.h"
#include "ui/UIManager.h"
#include "ui/UIMsgBox.h"
#include "util/CodeText.h"

namespace
{

void Login(const std::string& accountId, const std::string& password)
{
    LoginServerAddressInfo& server = LoginServerAddressInfo::Instance();
    // Has to come before Host is read, which may still be empty at the first login. An address
    // that is there already is kept.
    server.ParseIpAndPort();
    if (server.Host.empty()) // the player has been told
    {
        return;
    }
    engine::Log::Info("{}:{}", server.Host, server.Port);
    NetMsg_Login::SendMsgLoginPlatform(accountId, password, server.Host, server.Port, {});
}

} // namespace

void LoginAndRegistLogic::show()
{
    SCRIPT_OVERRIDE("LoginAndRegistLogic", "show");
    UIManager::Instance().ShowView<UILoginAndRegistView>();
}

void LoginAndRegistLogic::CloseShow()
{
    SCRIPT_OVERRIDE("LoginAndRegistLogic", "CloseShow");
    UIManager::Instance().CloseView<UILoginAndRegistView>();
}

void LoginAndRegistLogic::confirmOnClick(engine::SceneObject& clicked)
{
    SCRIPT_OVERRIDE("LoginAndRegistLogic", "confirmOnClick", engine::Ref(&clicked));
    const auto* form = UIManager::Instance().GetView<UILoginAndRegistView>();
    if (!form)
    {
        return;
    }
    const std::string accountId = form->AccountId();
    const std::string password = form->Password();
    if (accountId.empty() || password.empty())
    {
        UIMsgBox::Show(Text(TextKey::AccountIsIncomplete));
        return;
    }
    Login(accountId, password);
}

void LoginAndRegistLogic::quickRegistOnClick(engine::SceneObject& clicked)
{
    SCRIPT_OVERRIDE("LoginAndRegistLogic", "quickRegistOnClick", engine::Ref(&clicked));
    // Goes round the check for empty fields on purpose. The id and the password of the new account
    // come back with the server's reply.
    Login({}, {});
}
