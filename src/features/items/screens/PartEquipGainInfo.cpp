/*
 * Wraps the list of sources in a panel that can slide out, and keeps it current. Component
 * attaches it to an object and shows the item; later RefreshView calls reuse the same inner part.
 * An update of the remaining stage counts draws the current item again. Hide plays the slide
 * backwards, and the object is destroyed when that ends.
 */
#include "items/screens/PartEquipGainInfo.h"

#include "campaign/CopyLevelDetailsLogic.h"
#include "core/UIEventMgr.h"
#include "engine/ui/Tween.h"
#include "items/ItemGainCfg.h"
#include "items/screens/PartEquipGain.h"
#include "ui/UIUtility.h"

COMPONENT_TYPE(PartEquipGainInfo) {}

PartEquipGainInfo* PartEquipGainInfo::Component(int32_t itemId, engine::SceneObject& object)
{
    auto* const info = object.Add<PartEquipGainInfo>();
    // Puts the panel at the end of its slide at once, as nothing is to slide in here.
    UIUtility::Find<engine::TweenPosition>(object, "")->JumpToEnd();
    info->RefreshView(itemId);
    return info;
}

void PartEquipGainInfo::OnWake()
{
    m_cancel += UIEventMgr::Register(CopeLevelEvents::StageRemainCountUpdate,
                                     [this]
                                     {
                                         // No item has been set yet while the id is 0.
                                         if (m_currId > 0)
                                         {
                                             RefreshView(m_currId);
                                         }
                                     });
}

void PartEquipGainInfo::RefreshView(int32_t itemId)
{
    m_currId = itemId;
    if (!ItemGainCfgHelper::GetItemGainCfg(itemId))
    {
        return;
    }
    // Built for the first item that has a row, then kept, so the back button is bound once.
    if (!m_gain)
    {
        UIUtility::SetClick(*Owner(), "offset/BackBtn", [this] { Hide(); });
        m_gain = UIUtility::Find(*Owner(), "offset/part")->Add<PartEquipGain>();
    }
    m_gain->SetData(itemId);
}

void PartEquipGainInfo::Hide()
{
    auto* const slide = UIUtility::Find<engine::TweenPosition>(*Owner(), "");
    slide->JumpToEnd();
    // The object is destroyed only after the slide, whereas OnHide below is called as soon as the
    // slide has been started.
    slide->onFinished.Set([object = engine::Ref(Owner())] { object->Destroy(); });
    slide->PlayBackward();
    if (OnHide)
    {
        OnHide();
    }
}
