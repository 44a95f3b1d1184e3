#pragma once

#include "core/PSingleton.h"
#include "lineup/EmbattleBaseLogic.h"

#include <memory>
#include <string>
#include <vector>

struct AttrData;
struct ArmyInfo;
struct CopyCfg;
struct MSDungeonInfo;
struct tagItemData;
namespace CONFIG_battle
{
struct BufferCfg;
}

/// The lineup for the unending war, which the server keeps with the magic weapon. UnendingWarLogic says which dungeon
/// is fought.
class MagicFamEmbattleLogic : public EmbattleBaseLogic, public PSingleton<MagicFamEmbattleLogic>
{
public:
    static void ShowView(const std::shared_ptr<const CopyCfg>& level);

    void UpdateView(const std::shared_ptr<const CopyCfg>& level);
    void RequestCopyBattle();

    void InitData() override;
    void InitEmbattlePostionScene() override;
    void BackCallback() override;
    void UpdateRolePanel() override;
    void BeginBattleCallback() override;
    void SetMagicAttribute(const std::shared_ptr<tagMagicData>& weapon) override;
    Type GetPositionType() const override;
    std::string GetPositionKey() const override;

    // --- what buffs add, in 10,000ths: 2500 makes it a quarter more

    static std::shared_ptr<AttrData> AddAttrData(const AttrData& attributes, const AttrData& bonus);
    /// All fighters get what each of the buffs adds.
    static void FormatBuff2Hero(ArmyInfo& army,
                                const std::vector<std::shared_ptr<const CONFIG_battle::BufferCfg>>& buffs);

private:
    /// As the server has it.
    RoleList getFightHero() const;
    void sendAdjustArmyInfo() const;
    /// The server has let the player in.
    void EnterBattle(const std::string& dungeonKey);

    std::shared_ptr<const CopyCfg> m_CopyCfg;
    std::shared_ptr<tagItemData> m_MagicData; // the lineup's magic weapon; none without one
    bool ControlSendMessage = false;          // a battle is being entered
};
