/*
 * Hangs a name plate, with stars if the style has them, over each figure and lifts plates that
 * would cover a nearer one. The pool keeps one plate for each player id and destroys those it
 * made. In each late frame a plate is put over its head, then compared with its siblings below the
 * same parent through the distance and area they have stored. A sibling whose turn comes later
 * still shows its values from before, so the arrangement may settle a frame late.
 */
#include "lobby/SaloonUnitUIPool.h"

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "hero/RoleCfgHelper.h"
#include "hero/RoleMgr.h"
#include "lobby/SaloonDataHolder.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"

#include <algorithm>
#include <tuple>

using engine::SceneObject;
using engine::Vec3;

namespace
{

constexpr const char* PlateTemplate = "Assets/Prefab/UI/MainCity/GroupCompetition/GroupPrepareRoleModel.prefab";
constexpr const char* StarTemplate = "Assets/Prefab/UI/MainCity/Common/Star/PART_Star_L.prefab";

// Plates that are already gone are passed over, so their players count as having none.
auto PlateOf(std::vector<engine::Ref<SaloonUnitUIItem>>& plates, const std::string& id)
{
    return std::ranges::find_if(plates, [&id](const auto& plate) { return plate && plate->IDFocus() == id; });
}

} // namespace

COMPONENT_TYPE(SaloonUnitUIItem) {}

void SaloonUnitUIItem::OnWake()
{
    m_name = UIUtility::Find<engine::Label>(*Owner(), "Top/Name");
    m_starTable = UIUtility::Find<engine::Table>(*Owner(), "Top/StarTable");
}

void SaloonUnitUIItem::SetUI(const SaloonPlayer& player, const SceneObject& head, const SaloonCameras& cameras)
{
    m_objFocus = &head;
    m_cameras = cameras;
    m_IDFocus = player.id;
    const std::string name = RoleCfgHelper::GetNameAddQuality(player.userName, player.qualityId);
    m_name->SetText("Lv." + std::to_string(player.level) + " " + name);
    // Places the plate at once. The text has to be set by now, because the area measured there is
    // that of the name.
    OnLateFrame();
}

void SaloonUnitUIItem::SetStar(int32_t count, ViewID view)
{
    // Adds to the stars already there, so it is meant for a fresh plate. A count of zero or less
    // adds none, and one above MAX_STAR is cut to it.
    for (int32_t i = 0; i < std::min(count, RoleMgr::MAX_STAR); ++i)
    {
        UIUtility::AddChildToTarget(m_starTable->Owner(), UIPoolManager::Instance().GetUITemplate(StarTemplate, view));
    }
    m_starTable->LayOutNow();
}

void SaloonUnitUIItem::OnLateFrame()
{
    if (m_objFocus)
    {
        // Puts the plate back over the head before it is lifted, so that lifts do not add up from
        // frame to frame.
        m_cameras.PlaceOver(*Owner(), *m_objFocus);
        RiseAboveNearerOnes();
    }
}

void SaloonUnitUIItem::RiseAboveNearerOnes()
{
    const SceneObject& plates = *Owner()->Parent();
    // Without the camera all distances are 0, and the ids alone decide who gives way.
    m_distance = m_cameras.scene ? glm::distance(m_cameras.scene->Owner()->Position(), m_objFocus->Position()) : 0;
    m_area = engine::Widget::BoundsOf(*m_name->Owner(), plates);
    std::vector<engine::Bounds> nearer;
    // The plate itself is among these children, but drops out below because it is not less than
    // itself.
    for (SceneObject* const object : plates.Children())
    {
        const auto* const other = object->Get<SaloonUnitUIItem>();
        // Of two on the same spot one has to count as the nearer one.
        if (other && std::tie(other->m_distance, other->m_IDFocus) < std::tie(m_distance, m_IDFocus))
        {
            nearer.push_back(other->m_area);
        }
    }
    const float start = m_area.center.y;
    // From the lowest up, so one pass is enough. Take plates 20 high in one column, this one at 0
    // and nearer ones at 5 and 22: the first lifts it to 25, the second to 42. The other way
    // round, 22 would be passed as clear and the plate would end at 25, across it.
    std::ranges::sort(nearer, {}, [](const engine::Bounds& area) { return area.center.y; });
    for (const engine::Bounds& other : nearer)
    {
        const Vec3 between = glm::abs(m_area.center - other.center);
        const Vec3 least = (m_area.size + other.size) * 0.5f;
        // Edges that just touch do not count as overlapping, which is exactly how a lift leaves
        // two plates.
        if (between.x < least.x && between.y < least.y)
        {
            m_area.center.y = other.center.y + least.y;
        }
    }
    // Only the lift is added, so the plate stays in line with its head. The stored area already
    // includes it, and plates farther away make room for the lifted place.
    Owner()->SetLocalPosition(Owner()->LocalPosition() + Vec3(0, m_area.center.y - start, 0));
}

SaloonUnitUIPool::SaloonUnitUIPool(SceneObject& parent, SaloonCameras cameras, const SaloonStyle& style)
    : m_uiParent(&parent), m_cameras(std::move(cameras)), m_view(style.view), m_hasStars(style.hasStars)
{
}

SaloonUnitUIPool::~SaloonUnitUIPool()
{
    for (const auto& plate : m_uiList)
    {
        if (plate)
        {
            plate->Owner()->Destroy();
        }
    }
}

void SaloonUnitUIPool::Add(const SaloonPlayer& player, const SceneObject& figure)
{
    if (!m_uiParent || PlateOf(m_uiList, player.id) != m_uiList.end())
    {
        return;
    }
    auto* const plate = UIUtility::AddPartToTarget<SaloonUnitUIItem>(
        m_uiParent.Get(), UIPoolManager::Instance().GetUITemplate(PlateTemplate, m_view));
    if (!plate)
    {
        return;
    }
    const SceneObject* const head = figure.FindChild("upper");
    plate->SetUI(player, head ? *head : figure, m_cameras);
    if (m_hasStars)
    {
        plate->SetStar(player.starLevel, m_view);
    }
    m_uiList.emplace_back(plate);
}

void SaloonUnitUIPool::Delete(const std::string& id)
{
    const auto plate = PlateOf(m_uiList, id);
    // Destroyed before the entry is erased, as the object is reached through that entry.
    if (plate != m_uiList.end())
    {
        (*plate)->Owner()->Destroy();
        m_uiList.erase(plate);
    }
}
