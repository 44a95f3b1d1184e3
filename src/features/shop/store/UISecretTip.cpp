/*
 * A tip that a secret or black market store has come, with a button that leads there through
 * UISecretTipLogic. InitData sets title and picture for the store, and OnShowView reports the tip
 * as seen unless a chapter reward is due.
 */
#include "shop/store/UISecretTip.h"

#include "campaign/CopyChapterRewardLogic.h"
#include "engine/ui/Label.h"
#include "shop/store/UISecretTipLogic.h"
#include "ui/GameUtil.h"
#include "util/CodeText.h"

COMPONENT_TYPE(UISecretTip) {}

void UISecretTip::InitViewProperty()
{
    SetTipsProperty();
    Property().levelPriority = GameUtil::GetViewLevelPriority(Id);
}

void UISecretTip::OnBindViewElements()
{
    OnClick("BtnBack", [] { UISecretTipLogic::Instance().GoToStore(); });
    OnClick("CloseButton", [this] { Close(); });
}

void UISecretTip::InitData(const ViewData& data)
{
    const auto store = Read<eStoreType>(data);
    // For any other store the title and both pictures stay untouched.
    if (store == eStoreType::Secret || store == eStoreType::Blackmark)
    {
        const bool isSecret = store == eStoreType::Secret;
        Find<Label>("Title")->SetText(Text(isSecret ? TextKey::SecretStore : TextKey::BlackMarket));
        Find("shenmi")->SetActive(isSecret);
        Find("heshi")->SetActive(!isSecret);
    }
}

void UISecretTip::OnShowView()
{
    if (CopyChapterRewardLogic::IsDue())
    {
        // Returning here also skips WhenSeen, so a tip closed this way is not reported as seen.
        return Close(); // it comes again after the letter
    }
    UISecretTipLogic::Instance().WhenSeen();
}
