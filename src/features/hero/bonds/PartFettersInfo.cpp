/*
 * Shows a bond as a head in a frame, both grey until it is active, and answers clicks with the ids
 * of the bond on show.
 */
#include "hero/bonds/PartFettersInfo.h"

#include "engine/ui/Pictures.h"
#include "ui/GameUtil.h"
#include "ui/UIUtility.h"

using UIUtility::Find;

COMPONENT_TYPE(PartFettersInfo) {}

void PartFettersInfo::SetFettersInfoData(const FettersInfoData& data)
{
    m_data = data;
    if (!data.HeadIcon.empty())
    {
        auto* icon = Find<engine::Picture>(*Owner(), "icon");
        GameUtil::LoadHeadIcon(icon, data.HeadIcon);
        GameUtil::GrayTexture(icon, !data.IsActive);
    }
    if (!data.QualityIcon.empty())
    {
        auto* frame = Find<engine::Sprite>(*Owner(), "bg");
        frame->SetSpriteName(data.QualityIcon);
        GameUtil::GraySprite(frame, !data.IsActive);
    }
}

void PartFettersInfo::SetClickAction(std::function<void(int32_t, int32_t)> onClick)
{
    // The ids are read from m_data at the click, so one handler goes on working after
    // SetFettersInfoData has put another bond here. An empty function is allowed and does nothing.
    UIUtility::SetClick(*Owner(), "",
                        [this, onClick = std::move(onClick)]
                        {
                            if (onClick)
                            {
                                onClick(m_data.HeroModelId, m_data.FettersId);
                            }
                        });
}
