#pragma once

#include "core/PSingleton.h"
#include "lineup/EmbattleBaseLogic.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>

struct ArmyInfo;
struct CopyCfg;

/// The lineup for a floor of the tower. Whoever has fallen on the way up stays away until the climb begins anew, and so
/// does whoever hasn't the level.
class TowerBattleLogic : public EmbattleBaseLogic, public PSingleton<TowerBattleLogic>
{
public:
    static void ShowView(const CopyCfg& level, const std::shared_ptr<ArmyInfo>& enemy, int32_t floor);

    void Init(const std::shared_ptr<ArmyInfo>& enemy);
    void UpdateView(const CopyCfg& level);
    void SetEmbattleTipInfo();
    /// No hero is left who could fight.
    bool IsAllDead() const;
    void RequestCopyBattle();

    void InitData() override;
    void InitEmbattlePostionScene() override;
    bool IsSelectRole(const std::string& templateId) const override;
    bool IsShowHP() const override { return true; }
    bool IsDeath(const tagRoleData& hero) const override;
    void UpdateRolePanel() override;
    void BeginBattleCallback() override;
    void TouchHeroCallback(const Role& role) override;
    Type GetPositionType() const override;
    std::string GetPositionKey() const override;

private:
    bool HasLevel(const tagRoleData& hero) const;

    std::shared_ptr<const CopyCfg> m_CopyCfg;
    std::shared_ptr<ArmyInfo> m_EnemyData;
    RoleList teamViewHeroList;   // who has the level
    CurStates attrDataDic;       // what they bring along
    CurStates TempleAttrDataDic; // the same for those of the stored lineup, by template
    int32_t angelArrayHeroLevel = 0;
};
