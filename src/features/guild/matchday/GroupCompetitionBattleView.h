#pragma once

#include "battle/hud/BattleScreen.h"
#include "guild/matchday/FightSignView.h"
#include "lineup/ArmyInfo.h"
#include "ui/UIBaseView.h"

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

struct MatchGroupInfo;
namespace groupCompetition
{
class GCPushBattleResultRspMsg;
class GCPushHpInfoRspMsg;
enum GCBattleResult : int;
} // namespace groupCompetition

/// Two others of the match who fight each other.
struct GroupCompetitionTopHeadInfo
{
    int32_t Id = 0; // their place in both teams
    std::shared_ptr<const ArmyHeroSimple> MyHeroInfo;
    std::shared_ptr<const ArmyHeroSimple> EnemyHeroInfo;
    std::string MyPlayerName;
    std::string EnemyPlayerName;
    groupCompetition::GCBattleResult Result{}; // of ours, who may have been quicker than this screen
};

struct GroupCompetitionBattleInfo
{
    std::vector<GroupCompetitionTopHeadInfo> others;
    std::string playerName;
    std::string enemyName;
};

/// One of them: his head, his life, and how his fight has ended.
class PartTopHeadView
{
public:
    using GCBattleResult = groupCompetition::GCBattleResult;

    void OnBindViewElement(engine::SceneObject& root);
    void UpdateIcon(const std::string& icon) const;
    void UpdateSliderValue(float life) const;
    void UpdateResult(GCBattleResult result) const;
    void IsShow(bool isShown) const { m_root->SetActive(isShown); }
    void SetName(const std::string& name) const;

private:
    engine::Ref<engine::SceneObject> m_root;
};

/// The screen of a match day's fights: both guilds with their scores, and how the others of both teams are doing.
class GroupCompetitionBattleView : public BattleScreen
{
    COMPONENT(GroupCompetitionBattleView, BattleScreen)

public:
    static constexpr ViewID Id = ViewID::GCompBattle;
    using Data = std::optional<GroupCompetitionBattleInfo>; // none without a match

    void SetBattleTime(float seconds) override;

private:
    void OnBindViewElements() override;
    void InitData(const ViewData& data) override;
    void OnShowView() override;

    struct Pair
    {
        PartTopHeadView teammate;
        PartTopHeadView enemy;
        FightSignView sign;
        std::optional<int32_t> id; // of whoever is shown there
    };
    void ShowPair(Pair& pair, const GroupCompetitionTopHeadInfo* info) const;
    const Pair* FindPair(int32_t id) const;
    void UpdateLife(const groupCompetition::GCPushHpInfoRspMsg& life) const;
    void UpdateResult(const groupCompetition::GCPushBattleResultRspMsg& push) const;
    static void ShowResult(const Pair& pair, groupCompetition::GCBattleResult result);

    void ShowGroups(const MatchGroupInfo& groups) const;
    void UploadLife() const;
    void ToggleLeftPanel();

    std::array<Pair, 2> m_pairs;
    int64_t m_allPlayerHp = 0; // when the fight began
    int64_t m_allEnemyHp = 0;
    bool m_isShow = false; // the left panel
    bool m_isPersonalMatch = false;
};
