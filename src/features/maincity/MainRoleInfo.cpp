/*
 * Fills a small panel with a leader's career sign, portrait, VIP level and name, finding its four
 * widgets on the first update and keeping them for later ones.
 */
#include "maincity/MainRoleInfo.h"

#include "engine/ui/Label.h"
#include "engine/ui/Pictures.h"
#include "ui/SpriteUtil.h"
#include "ui/UIUtility.h"

COMPONENT_TYPE(MainRoleInfo) {}

void MainRoleInfo::bineElement()
{
    m_icon = UIUtility::Find<engine::Picture>(*Owner(), "Texture");
    m_vipLevel = UIUtility::Find<engine::Label>(*Owner(), "vip/Label");
    m_profession = UIUtility::Find<engine::Sprite>(*Owner(), "sign");
    m_nameLabel = UIUtility::Find<engine::Label>(*Owner(), "name");
}

void MainRoleInfo::updateInfo(const Leader& leader)
{
    // The icon stands for the other three widgets: once it is found, nothing is looked up again.
    if (!m_icon)
    {
        bineElement();
    }
    m_profession->SetSpriteName(SpriteUtil::GetPlayerJob(leader.career));
    m_icon->SetMainTexture(SpriteUtil::GetHeadImageTexture(leader.headId));
    m_vipLevel->SetText(std::to_string(leader.vip));
    m_nameLabel->SetText(engine::Label::Escape(leader.name));
}
