/*
 * Wraps a PartEquipGain in a window and hands it the goods ID from ItemGainLogic at each
 * activation. The close button and a click on the background both go through Leave, which clears
 * CopySweepItemInfo before closing.
 */
#include "items/screens/UIItemGain.h"

#include "campaign/CopySweepLogic.h"
#include "growth/souls/CommonSoulLogic.h"
#include "items/screens/ItemGainLogic.h"
#include "items/screens/PartEquipGain.h"

COMPONENT_TYPE(UIItemGain) {}

void UIItemGain::InitViewProperty()
{
    Property().showMode = UIViewShowMode::NeedBackgroundView;
    Property().colliderMode = UIViewColliderMode::WithBg;
}

void UIItemGain::OnBindViewElements()
{
    m_gain = Find("offset/part")->Add<PartEquipGain>();
    OnClick("offset/CloseButton", [this] { Leave(); });
    OnClick("offset/BtnCommonSoul", [] { CommonSoulLogic::ShowView(ItemGainLogic::Instance().HeroModelId()); });
}

void UIItemGain::OnActive()
{
    UIUtility::SetSceneObjectClickEvent(UIUtility::GetViewBgClickObject(*this), [this](SceneObject&) { Leave(); });
    // The button opens the soul view for this hero, so it is hidden while the hero ID is 0.
    Find("offset/BtnCommonSoul")->SetActive(ItemGainLogic::Instance().HeroModelId() != 0);
    m_gain->SetData(ItemGainLogic::Instance().GoodsId()); // a store or level that he comes from may have changed it
}

void UIItemGain::Leave()
{
    CopySweepItemInfo::Clear();
    Close();
}
