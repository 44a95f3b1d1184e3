/*
 * Takes an account name and password, typed in or filled from the accounts saved earlier. A choice
 * in the list and the opening of the screen both go through Select, which loads the stored
 * password, fills both inputs and plays that account's music. LoginAndRegistLogic handles the
 * buttons.
 */
#include "startup/UILoginAndRegistView.h"

#include "engine/ui/PopupList.h"
#include "engine/ui/TextInput.h"
#include "platform/PasswordStore.h"
#include "startup/AccountSound.h"
#include "startup/LoginAndRegistLogic.h"
#include "startup/SavedLogins.h"

COMPONENT_TYPE(UILoginAndRegistView) {}

void UILoginAndRegistView::InitViewProperty()
{
    SetNormalViewProperty();
    Property().showMode = UIViewShowMode::NeedBackgroundView;
}

void UILoginAndRegistView::OnBindViewElements()
{
    m_name = Find<TextInput>("LoginUserNameInput");
    m_passwd = Find<TextInput>("LoginPasswdInput");
    m_MenuMenu = Find<PopupList>("bg_XiaLA/MenuMenu");
    m_MenuMenu->onChanged.Set([this] { Select(m_MenuMenu->Value()); });
    UIUtility::SetSceneObjectClickEvent(Find("ConfirmBtn"), LoginAndRegistLogic::confirmOnClick);
    UIUtility::SetSceneObjectClickEvent(Find("QuickRegist"), LoginAndRegistLogic::quickRegistOnClick);
}

void UILoginAndRegistView::OnShowView()
{
    const std::vector<std::string> accounts = SavedLogins::Accounts();
    // Emptied first, or each new showing would add the accounts again.
    m_MenuMenu->Clear();
    for (const std::string& account : accounts)
    {
        m_MenuMenu->Add(account);
    }
    m_MenuMenu->Owner()->SetActive(!accounts.empty());
    // front() needs at least one account. With none the list is hidden and the inputs keep what
    // they hold.
    if (!accounts.empty())
    {
        Select(accounts.front());
    }
}

void UILoginAndRegistView::Select(const std::string& accountId)
{
    Fill(accountId, PasswordStore::Load(accountId));
    AccountSound::PlayLoginMusic(accountId);
}

std::string UILoginAndRegistView::AccountId() const
{
    return m_name->Value();
}

std::string UILoginAndRegistView::Password() const
{
    return m_passwd->Value();
}

void UILoginAndRegistView::Fill(const std::string& accountId, const std::string& password)
{
    m_name->SetValue(accountId);
    m_passwd->SetValue(password);
}
