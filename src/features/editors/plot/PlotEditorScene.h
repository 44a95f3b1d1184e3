#pragma once

#include "core/RemovalAction.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <string>
#include <vector>

// The scene in which stories are written, without login and server: ./play --scene PlotEditor

/// Starts the client and keeps the screen on.
class PlotMain : public engine::Component
{
    COMPONENT(PlotMain, engine::Component)

public:
    /// Made where the scene has none.
    static PlotMain& Instance();

    void OnWake() override;
};

/// Gives the plots a player to speak of.
class PlotEditMgr : public engine::Component
{
    COMPONENT(PlotEditMgr, engine::Component)

public:
    std::string sceneId = "200101"; // a note for whoever edits the scene: the level decides where plots are tried out
    int32_t createMainRoleModelId = 101001; // with one star

    void OnWake() override;

private:
    void CreateMainRole() const;
};

/// Opens the plot editor, and has the writer try his plot where it will play: on a level's empty field, or in the
/// middle of its fight. From one he comes to the other by way of the city. A bar above everything has the switches.
class PlotCopyData : public engine::Component
{
    COMPONENT(PlotCopyData, engine::Component)

public:
    enum class EditorMode : int32_t
    {
        Edit, // the field
        Run,  // the fight, with the level's own plots
    };

    int32_t copyId = 110101; // the level
    std::string mainRoleId = "100001_1";
    std::vector<std::string> heroList; // by their places; an empty one stays free
    int32_t magicId = 603001;
    int32_t magicLevel = 1;
    int32_t battleTime = 90; // seconds for a round
    bool hasEnemy = true;    // the heroes come along
    EditorMode mode = EditorMode::Edit;
    bool needBattleResult = false; // the fight ends with its result's screen
    bool needBattleEvent = false;

    /// The one that woke last. None in the game itself.
    static PlotCopyData* Instance();
    /// Whether the battle listens to keys for developers: always in the game itself.
    static bool NeedBattleDebugEvent();

    void OnWake() override;
    void OnFrame() override;
    void OnDestroyed() override;

    // Each does nothing where it makes no sense: the first two lead out of the city, the third one back.

    void SwitchToRun() { SwitchTo(EditorMode::Run); }
    void SwitchToEdit() { SwitchTo(EditorMode::Edit); }
    void SwitchToBattleEnd();

private:
    void Begin();
    void OpenBar();
    bool CanSwitchTo(EditorMode wanted) const;
    static bool CanEnd();
    void SwitchTo(EditorMode wanted);
    void InitWithMode();
    void LoadField() const;
    void InitBattleData() const;
    void InitBaseData() const;
    void InitMainRole() const;
    void InitHeros() const;

    engine::Ref<engine::SceneObject> m_bar;
    RemovalActions m_untilDestroyed;
};
ENUM_NAMES(PlotCopyData::EditorMode, Edit, Run)
