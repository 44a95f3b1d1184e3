#pragma once

#include "core/PSingleton.h"

#include <cstdint>
#include <memory>
#include <string>

struct FabaoBuffCfg;
struct MagicChapterInfo;
struct MSDungeonInfo;
class UIMagicFamChallengeView;

/// What the challenge screen shows.
struct UIMagicFamChallengeViewData
{
    std::shared_ptr<const MagicChapterInfo>
        currentStageInfo;                          // the chapter that the player is in; none before its first
    std::shared_ptr<const FabaoBuffCfg> fabaoBuff; // what those who hold the stage are stronger by, or none
    std::string chaptername;
    int32_t stageNum = 0; // 203 is the third stage of chapter 2
    int32_t starNum = 0;
    int32_t todayIntegral = 0;
    int32_t selectDifficulty = 0; // 1 to 3, by the latest click on one of those who hold the stage

    /// The dungeon that he holds, or none.
    const MSDungeonInfo* SelectedDungeon() const;
};

/// The place where the player faces those who hold the next stage, in a scene of its own: he opens what the stage
/// before has left him, then chooses one of them. The view and its scene call the operations below.
class UIMagicFamChallengeLogic : public PSingleton<UIMagicFamChallengeLogic>
{
public:
    static constexpr const char* SceneName = "Mijing";

    /// Loads the scene, then opens the view. UnendingWarLogic's entryChpterId is the chapter.
    static void show();
    /// The same from a battle that is over.
    static void ReturnFromBattle();

    const UIMagicFamChallengeViewData& GetCurrentChapterData() const { return m_data; }
    /// After a change of the chapter's stars or buffs; for the open view.
    void UpdateView();

    /// Fills the view and begins with what comes first. Also when the view was made again on the way back.
    void InitViewEvent(UIMagicFamChallengeView& view);

    // --- what the view tells of itself

    static void OnShowView();
    static void OnHideView();

    // --- the view's buttons

    /// Back to the city.
    static void HideView(UIMagicFamChallengeView& view);
    /// The hint hand, over a box or a buff.
    static void ClickHandEffect(UIMagicFamChallengeView& view, bool isbox);
    static void OnClickBox();
    static void OnClickBuff();
    /// The list of the chosen buffs shows as long as the button is pressed.
    static void ClickBuffEvent(UIMagicFamChallengeView& view, bool state);

    // --- the scene

    /// The camera comes up to those who hold the stage, and what is known of them appears. For the open view.
    static void showCameraAnimator();
    // They were clicked, the easy one first. One alone stands in the middle.
    void OnClickJiandan();
    void OnClickKunnan();
    void OnClickFengkuang();
    /// Opens the lineup for a dungeon, which is the one that the player goes to from now on.
    static void Fight(const std::string& dungeonKey);

private:
    void SetViewData();
    void SetStarNum();
    void ViewOpenOpenOther(UIMagicFamChallengeView& view);
    /// Shows the team of the dungeon that has this place in the list.
    void Preview(int32_t place);
    void showDifficultyPreView() const;

    UIMagicFamChallengeViewData m_data;
};
