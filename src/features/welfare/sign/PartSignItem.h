#pragma once

#include "engine/scene/Component.h"
#include "tables/sign/SignTables.h"
#include "welfare/sign/SignDataMgr.h"

#include <string>

/// A day in the sign-in window: its reward and what can be done with it.
class PartSignItem : public engine::Component
{
    COMPONENT(PartSignItem, engine::Component)

public:
    static constexpr const char* Path = "Assets/Prefab/UI/MainCity/Sign/PART_SignItem.prefab";

    void SetData(const std::string& day, SignState state);

private:
    void ShowReward(const CONFIG_sign::sign& reward);
    void ShowItem(int32_t id);
    void ShowPicture(const std::string& picture, const std::string& frame);
    void ShowState(SignState state);
    void Show(const char* part, bool isShown);
};
