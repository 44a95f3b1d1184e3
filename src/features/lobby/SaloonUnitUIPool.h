#pragma once

#include "lobby/SaloonStyle.h"

#include <cstdint>
#include <string>
#include <vector>

struct SaloonPlayer;
namespace engine
{
class Label;
class Table;
} // namespace engine

/// The name plate over a figure.
class SaloonUnitUIItem : public engine::Component
{
    COMPONENT(SaloonUnitUIItem, engine::Component)

public:
    void SetUI(const SaloonPlayer& player, const engine::SceneObject& head, const SaloonCameras& cameras);
    /// Adds so many, from the view's template.
    void SetStar(int32_t count, ViewID view);
    const std::string& IDFocus() const { return m_IDFocus; }

    void OnWake() override;
    void OnLateFrame() override;

private:
    /// Names that lie on each other can't be read.
    void RiseAboveNearerOnes();

    engine::Ref<engine::Label> m_name;
    engine::Ref<engine::Table> m_starTable;
    engine::Ref<const engine::SceneObject> m_objFocus;
    SaloonCameras m_cameras;
    std::string m_IDFocus;
    float m_distance = 0;  // from the camera to the figure
    engine::Bounds m_area; // of the name, among the other plates
};

/// The name plates of all figures. They end with it.
class SaloonUnitUIPool
{
public:
    SaloonUnitUIPool(engine::SceneObject& parent, SaloonCameras cameras, const SaloonStyle& style);
    SaloonUnitUIPool(const SaloonUnitUIPool&) = delete;
    ~SaloonUnitUIPool();

    /// Each has only one.
    void Add(const SaloonPlayer& player, const engine::SceneObject& figure);
    void Delete(const std::string& id);

private:
    engine::Ref<engine::SceneObject> m_uiParent;
    SaloonCameras m_cameras;
    ViewID m_view;
    bool m_hasStars;
    std::vector<engine::Ref<SaloonUnitUIItem>> m_uiList;
};
