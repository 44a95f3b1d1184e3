#pragma once

#include "core/PSingleton.h"
#include "lineup/EmbattleBaseLogic.h"

namespace BattleServer
{
class BattleServerPara;
}
enum class GameSceneType : int32_t;
struct CopyCfg;

/// The lineup before any level whose armies the battle server sends. Its OK button stores the lineup and begins:
///
///     CommonEmbattleLogic::SetPosTypeAndPosKey(BattleCommon::GroupCompetition, "group_competition", 194001,
///                                              GameSceneType::MainCity, parameters);
///     CommonEmbattleLogic::ShowView();
class CommonEmbattleLogic : public EmbattleBaseLogic, public PSingleton<CommonEmbattleLogic>
{
public:
    /// Which lineup, and what it is for. It holds until the next call.
    static void SetPosTypeAndPosKey(Type type, const std::string& key, int32_t levelId, GameSceneType returnScene,
                                    const BattleServer::BattleServerPara& parameters);
    static void ShowView();

    void OKBattleCallback();
    void SetFormationSuccess();
    void SetFormationFail(int32_t code, const std::string& text);

    void InitData() override;
    void UpdateRolePanel() override;
    Type GetPositionType() const override { return m_PosType; }
    std::string GetPositionKey() const override { return m_posKey; }

private:
    void EnterBattle() const;

    Type m_PosType{};
    std::string m_posKey;
    std::shared_ptr<const CopyCfg> m_CopyCfg;
    GameSceneType m_GameSceneType{};
    std::shared_ptr<const BattleServer::BattleServerPara> m_BattleServerPara;
};
