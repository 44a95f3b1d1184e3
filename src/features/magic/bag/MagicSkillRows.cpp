#include "magic/bag/MagicSkillRows.h"

#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "magic/MagicAttrItem.h"
#include "tables/CellParsers.h"
#include "tables/items/ItemCfg.h"
#include "tables/role/SkillCfg.h"
#include "ui/UIUtility.h"
#include "util/CodeText.h"
#include "util/Numbers.h"

#include <string_view>

using engine::SceneObject;
using MagicSkillRows::Places;

namespace
{

/// Fills the lines that are there, makes those that are missing, and hides what is left.
class SkillLines
{
public:
    explicit SkillLines(SceneObject& container) : m_container(container) {}
    ~SkillLines()
    {
        while (SceneObject* const unused = Next())
        {
            unused->SetActive(false);
        }
        UIUtility::Find<engine::ScrollView>(m_container, "")->ResetPosition();
    }
    SkillLines(const SkillLines&) = delete;
    SkillLines& operator=(const SkillLines&) = delete;

    /// Each entry names a skill at a level, "60201101_3"; one that is unlocked also the quality that does it. The line
    /// of a skill that isn't there stays blank, and the answer is false.
    bool Add(engine::Vec2 place, std::string_view entry, bool isLock)
    {
        const auto parts = SplitCell(entry, '_');
        const std::string_view quality = parts.size() > 2 ? parts[2] : "";
        const std::string key = parts.size() > 1 ? std::string(parts[0]) + "_" + std::string(parts[1]) : "";
        SceneObject* line = Next();
        if (!line)
        {
            line = SceneObject::Copy(*UIUtility::Find(m_container, "Item"), &m_container);
            line->SetName(NameOf(m_count - 1));
        }
        const auto skill = SkillCfgHelper::Instance().GetCfg(key);
        line->SetActive(skill != nullptr);
        line->SetLocalPosition({place.x, place.y, 0});
        if (skill)
        {
            line->GetOrAdd<MagicAttrItem>()->UpdateItem(*skill, std::string(quality), isLock);
        }
        return skill != nullptr;
    }

private:
    static std::string NameOf(int32_t number) { return "Row" + std::to_string(number); }
    SceneObject* Next() { return m_container.FindChild(NameOf(m_count++)); }

    SceneObject& m_container;
    int32_t m_count = 0;
};

/// False when there is nothing to be seen of them.
bool AddUnlocked(SkillLines& lines, const MagicCfg& weapon, engine::Vec2 place, float height)
{
    bool isSeen = false;
    for (const std::string_view entry : SplitCell(weapon.Skill_UnLock, ','))
    {
        if (!entry.empty())
        {
            isSeen = lines.Add(place, entry, false) || isSeen;
            place.y -= height;
        }
    }
    return isSeen;
}

} // namespace

void MagicSkillRows::ShowAll(SceneObject& container, const MagicCfg& weapon, int32_t level, const Places& places)
{
    SkillLines lines(container);
    engine::Vec2 place = places.first;
    for (const std::string_view skill : SplitCell(weapon.skillId_passive, ','))
    {
        lines.Add(place, std::string(skill) + "_" + std::to_string(level), true);
        place.y -= places.height;
    }

    const bool canAdvance = ParseInt(weapon.upMagic) != 0;
    auto* const tip = UIUtility::Find<engine::Label>(container, "Yijiesuo");
    tip->Owner()->SetLocalPosition({places.tipX, place.y, 0});
    tip->SetText(Text(canAdvance ? TextKey::AdvancingUnlocksThese : TextKey::WeaponCantAdvance));
    // It is the heading of what comes below, or says why there is nothing.
    place = {places.first.x, place.y - places.height};
    tip->Owner()->SetActive(!canAdvance || AddUnlocked(lines, weapon, place, places.height));
}

void MagicSkillRows::ShowUnlocked(SceneObject& container, const MagicCfg& weapon, const Places& places)
{
    SkillLines lines(container);
    AddUnlocked(lines, weapon, places.first, places.height);
}
