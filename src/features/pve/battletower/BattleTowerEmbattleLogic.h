/*
 * Declares the lineup logic for tower fights, a singleton whose Show sets the kind and level that
 * the later steps read.
 */
#pragma once

#include "core/PSingleton.h"
#include "lineup/EmbattleBaseLogic.h"
#include "util/EnumNames.h"

#include <cstdint>
#include <memory>
#include <string>

struct CopyCfg;

/// The lineup before the fights of the battle tower. Floors and bosses share the one that is stored.
class BattleTowerEmbattleLogic : public EmbattleBaseLogic, public PSingleton<BattleTowerEmbattleLogic>
{
public:
    enum class EmbattleType : int32_t
    {
        Boss,
        Normal,
    };

    static void Show(int32_t copyId, EmbattleType ty);

    void UpdateView(std::shared_ptr<const CopyCfg> copyCfg);

    void InitData() override;
    void UpdateRolePanel() override { ListAllRoles(); }
    void BeginBattleCallback() override;
    Type GetPositionType() const override;
    std::string GetPositionKey() const override;

private:
    void Battle();
    void RememberHeroes() const;

    // Shared with the step that enters the battle. It may be none, and then Battle stops after
    // remembering the heroes.
    std::shared_ptr<const CopyCfg> m_CopyCfg;
    EmbattleType m_type = EmbattleType::Normal;
};
ENUM_NAMES(BattleTowerEmbattleLogic::EmbattleType, Boss, Normal)
