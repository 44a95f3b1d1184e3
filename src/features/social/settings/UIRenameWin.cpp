/*
 * Takes a new name for the player, typed or drawn at random, and sends it through NetMsg_Setting.
 * SendRename looks at the name first and at the gold last; a bad name goes to Refuse, which tells
 * the reason and clears the field.
 */
#include "social/settings/UIRenameWin.h"

#include "engine/ui/TextInput.h"
#include "playerdata/GameData.h"
#include "playerdata/tagPlayerData.h"
#include "protocol/PlayerSetting/PlayerSetting.pb.h"
#include "social/settings/NetMsg_Setting.h"
#include "tables/PublicData/PublicDataCfgHelper.h"
#include "tables/name/RandomName.h"
#include "ui/GameUtil.h"
#include "ui/UIExtensions.h"
#include "ui/UIManager.h"
#include "ui/UIMsgTips.h"
#include "util/StringUtils.h"

namespace
{

int32_t PriceOfName()
{
    return PublicDataCfgHelper::Instance().GetPublicDataValueById(PublicData::CHANGENAME_CONST_ID);
}

} // namespace

COMPONENT_TYPE(UIRenameWin) {}

UIRenameWin* UIRenameWin::Show()
{
    return UIManager::Instance().ShowView<UIRenameWin>();
}

void UIRenameWin::InitViewProperty()
{
    SetPopupViewProperty();
    Property().showMode = UIViewShowMode::ExtenalStandalone;
}

void UIRenameWin::OnBindViewElements()
{
    uiInput = Find<TextInput>("offset/Input");
    // Each character is judged against the text so far, and 0 drops it. SendRename measures the
    // whole name again before it is sent.
    uiInput->validator = [](const std::string& text, int32_t, char32_t character)
    { return GameUtil::AddCharSingleChinese(text, character, maxCharsOfName) ? character : 0; };
    OnClick("offset/BtnOK", [this] { SendRename(); });
    OnClick("offset/BtnRandom", [this] { RandomName(); });
    OnClick("offset/CloseButton", [this] { Close(); });
}

void UIRenameWin::OnShowView()
{
    uiInput->SetValue({});
    UIUtility::SetText(*Owner(), "offset/Price/Label", std::to_string(PriceOfName()));
}

void UIRenameWin::SendRename()
{
    const std::string& name = uiInput->Value();
    // A name of nothing but blanks counts as empty. The trimmed text serves this test alone; name
    // itself is measured and sent.
    if (StringUtils::Trim(name).empty())
    {
        return Refuse(TextKey::NameIsEmpty);
    }
    if (GameUtil::GetLength(name) > maxCharsOfName)
    {
        return Refuse(TextKey::NameIsTooLong);
    }
    if (!GameUtil::checkEnoughByType(eSpecialItemId::Gold, PriceOfName()))
    {
        NetMsg_Setting::SendMsgSettingRequest(PlayerSetting::RENAME, name);
    }
}

void UIRenameWin::RandomName()
{
    // The leading :: is needed: without it the method of the same name hides the free function,
    // and the call doesn't compile.
    uiInput->SetValue(::RandomName(static_cast<int32_t>(GameData::MainRole()->Sex())));
}

void UIRenameWin::Refuse(TextKey reason)
{
    UIMsgTips::Show(reason);
    uiInput->SetValue({});
}
