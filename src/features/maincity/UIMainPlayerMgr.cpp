/*
 * Creates the main role's model for the city, keeps it and replaces it when his looks change.
 * GetMainRoleModule makes it on first use; CreateMainRoleModel builds and announces a model but
 * leaves storing it to its caller.
 */
#include "maincity/UIMainPlayerMgr.h"

#include "core/AssetManager.h"
#include "core/GameDebug.h"
#include "core/UIEventMgr.h"
#include "functional/KeepOpen.h"
#include "hero/RoleMgr.h"
#include "maincity/MainCityDebugger.h"

using engine::SceneObject;

namespace
{

void AddShadow(SceneObject& model)
{
    SceneObject* const shadow = AssetManager::LoadRes<SceneObject>("Assets/Prefab/Effect/Common/shadow.prefab");
    if (!shadow)
    {
        return;
    }
    // Hangs on the model's bind_root where there is one, otherwise on the model itself.
    SceneObject* const ground = model.FindChild("bind_root");
    shadow->SetParent(ground ? ground : &model, engine::Attach::KeepLocal);
    shadow->SetName(shadow->Name() + "_special");
    shadow->SetLocalPosition(engine::Vec3(0));
}

} // namespace

UIMainPlayerMgr& UIMainPlayerMgr::Instance()
{
    // Never deleted, so it can still be used while other statics are torn down at exit.
    static UIMainPlayerMgr* const instance = new UIMainPlayerMgr;
    return *instance;
}

SceneObject* UIMainPlayerMgr::GetMainRoleModule()
{
    if (!m_playerGo)
    {
        // A failed creation leaves this empty, and the next call tries again.
        m_playerGo = CreateMainRoleModel();
    }
    return m_playerGo.Get();
}

SceneObject* UIMainPlayerMgr::CreateMainRoleModel()
{
    SceneObject* const model = RoleMgr::PlayerModelNotPool(nullptr);
    if (!model)
    {
        GameDebug::LogError("获取首页主角模型报错");
        return nullptr;
    }
    AddShadow(*model);
    model->SetName("MainRoleModel");
    MainCityDebugger::AddDebugger(*model);
    // Listeners run before the caller has stored the model, so they should use the one they are
    // given; asking GetMainRoleModule here could start another creation.
    onMainRoleCreated().Fire(model);
    return model;
}

void UIMainPlayerMgr::RefreshMainRoleModel()
{
    engine::Ref<SceneObject>& model = Instance().m_playerGo;
    if (!model)
    {
        return;
    }
    UIEventMgr::Raise("DeleteMainRole", model);
    // Tested again because a listener may already have removed the model.
    if (model)
    {
        model->Destroy();
    }
    model = Instance().CreateMainRoleModel();
}

void UIMainPlayerMgr::SetMainRoleAnimation(GameUtil::eMainHeroState state)
{
    GameUtil::SetMainRoleAnimation(Instance().m_playerGo.Get(), state);
}

const FRP::EventStream<engine::Ref<SceneObject>>& UIMainPlayerMgr::onMainRoleCreated()
{
    return FRP::KeepOpen(m_roleCreationStream);
}
