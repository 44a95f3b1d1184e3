/*
 * Drives one chest on the map. InitView fetches its object, Update binds it to a level and its
 * tap, and UpdateInternal can be repeated to repaint it from the state in CopyDataMgr. A chest
 * that can't be taken yet may also run a BoxRoleModel preview of its model.
 */
#include "campaign/CopyBoxItemLogic.h"

#include "campaign/BoxRoleModel.h"
#include "campaign/CopyBoxLogic.h"
#include "campaign/CopyCfg.h"
#include "campaign/CopyDataMgr.h"
#include "core/CommonConst.h"
#include "core/ScriptOverride.h"
#include "engine/ui/Pictures.h"
#include "ui/SceneObjectExtension.h"
#include "ui/UIPoolManager.h"
#include "ui/UIUtility.h"

using engine::SceneObject;
using UIUtility::Find;

void CopyBoxItemLogic::InitView()
{
    SCRIPT_OVERRIDE("CopyBoxItemLogic", "InitView");
    boxItem = UIPoolManager::Instance().GetUITemplate(m_TemplatePath, ViewID::MainCopyView);
}

SceneObject* CopyBoxItemLogic::GetBoxItem() const
{
    SCRIPT_OVERRIDE_RESULT("CopyBoxItemLogic", "GetBoxItem");
    return boxItem.Get();
}

void CopyBoxItemLogic::SetActive(bool isActive)
{
    SCRIPT_OVERRIDE("CopyBoxItemLogic", "SetActive", isActive);
    SceneObjectExtension::FastVisible(boxItem.Get(), isActive);
}

bool CopyBoxItemLogic::IsActive() const
{
    SCRIPT_OVERRIDE_RESULT("CopyBoxItemLogic", "IsActive");
    return boxItem && boxItem->IsActiveInHierarchy();
}

void CopyBoxItemLogic::Update(const Level& level)
{
    SCRIPT_OVERRIDE("CopyBoxItemLogic", "Update", level);
    copyData = level;
    UpdateInternal();
    // The handler shares ownership of the level, so it stays alive as long as the tap can ask for
    // it.
    SceneObjectExtension::SetOnClick(boxItem.Get(), [level](SceneObject&) { CopyBoxLogic::ShowCopyBoxView(level); });
}

void CopyBoxItemLogic::UpdateInternal()
{
    SCRIPT_OVERRIDE("CopyBoxItemLogic", "UpdateInternal");
    // Without a template or before the first Update there is nothing to paint.
    if (!boxItem || !copyData)
    {
        return;
    }
    boxItem->SetName("ChestParent_" + std::to_string(copyData->levelID));
    boxItem->SetLocalPosition({copyData->boxX, copyData->boxY, 0});
    const int32_t state = CopyDataMgr::Instance().GetCopyBoxState(*copyData);
    // Paints before the preview is set, because Stop leaves the chest's sprite alone and a taken
    // chest so stays open.
    ShowChest(*boxItem, state == CopyDataMgr::STATE_GIFT_CAN, state == CopyDataMgr::STATE_GIFT_GETED);

    auto* const preview = Find(*boxItem, "xiangzi111")->GetOrAdd<BoxRoleModel>();
    const bool hasPreview = state == CopyDataMgr::STATE_GIFT_NO && !copyData->modelPrefabPath.empty();
    hasPreview ? preview->SetModelData(copyData->modelPrefabPath, copyData->modelPlayPeriod) : preview->Stop();
}

// A chest that can be taken swaps to a separate object; the other one serves both the closed and
// the taken state, told apart by sprite and "lizi".
void CopyBoxItemLogic::ShowChest(SceneObject& chest, bool canTake, bool isTaken)
{
    Find(chest, "xiangzioooo")->SetActive(canTake);
    Find(chest, "xiangzi111")->SetActive(!canTake);
    Find(chest, "xiangzi111/lizi")->SetActive(!isTaken);
    Find<engine::Sprite>(chest, "xiangzi111/Chest")
        ->SetSpriteName(std::string(CommonConst::COPY_BOX_IMAGE_NAME_PREFIX) + (isTaken ? "8" : "7"));
}
