/*
 * Answers questions about one hero by joining three sources: his base record, his row in the role
 * table, and holders asked by his UUID. Record and row are fixed at construction, while attributes
 * and equipment are looked up on each call. Most getters read through the virtual Base(), so a
 * derived class can supply another record.
 */
#include "playerdata/tagRoleData.h"

#include "playerdata/GameData.h"
#include "playerdata/HeroHolders.h"
#include "tables/role/LevelCfgHelper.h"
#include "tables/role/RoleCfg.h"

// The row's lookup reads m_base, as base is already moved from; m_base must stay declared before
// m_row. The record mustn't be null.
tagRoleData::tagRoleData(std::shared_ptr<const RoleBaseInfo> base)
    : m_base(std::move(base)), m_row(CONFIG_role::RoleCfg::GetByKey(m_base->TemplateId()))
{
}

std::string tagRoleData::TemplateId() const
{
    return ModelID() < 0 ? std::string() : Base().TemplateId();
}

int64_t tagRoleData::UpgradeExp() const
{
    const auto row = Level() > 0 ? LevelCfgHelper::Instance().GetLevelCfg(Level(), true) : nullptr;
    return row ? row->playerUpgradeExp : 0;
}

eCareerType tagRoleData::Career() const
{
    // Without a row the career still comes from the base record.
    return m_row ? static_cast<eCareerType>(m_row->careerType) : Base().careerType;
}

eHeroCamp tagRoleData::HeroCamp() const
{
    return m_row ? static_cast<eHeroCamp>(m_row->camp) : eHeroCamp();
}

std::string tagRoleData::ImageName() const
{
    return m_row ? m_row->battleIcon : std::string();
}

std::string tagRoleData::Name() const
{
    return m_row ? m_row->name : std::string();
}

std::string tagRoleData::AttackId() const
{
    return m_row ? m_row->attackId : std::string();
}

std::shared_ptr<const RoleAttrData> tagRoleData::Attributes() const
{
    // One shared sheet stands in for unknown heroes, so Life() and Energy() can dereference the
    // result untested.
    static const auto unknown = std::make_shared<const RoleAttrData>();
    const auto attributes = RoleAttrDataHolder::Instance().getById(UUID());
    return attributes ? attributes : unknown;
}

std::vector<std::shared_ptr<EquipItem>> tagRoleData::GetEquipList() const
{
    return GameData::Instance().GetEquipList(UUID());
}

int32_t tagRoleData::GetEquipNum() const
{
    return GameData::Instance().GetEquipNum(UUID());
}

bool tagRoleData::IsHaveEquip(int32_t modelId) const
{
    return GameData::Instance().IsHaveEquip(UUID(), modelId);
}

std::shared_ptr<EquipItem> tagRoleData::GetEquipCopyByModelID(int32_t modelId) const
{
    return GameData::Instance().GetEquipCopyByModelID(UUID(), modelId);
}
