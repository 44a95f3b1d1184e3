#pragma once

#include "ui/UIBaseView.h"

#include <array>
#include <cstdint>

namespace engine
{
class Animator;
}

/// What a kind of chest costs, and the buttons that open it: one button after a stage, two after a sweep.
class MagicFamChestItem : public engine::Component
{
    COMPONENT(MagicFamChestItem, engine::Component)

public:
    void Bind(int32_t boxId);
    void updateShow(int32_t num, int32_t price, bool isSweep);

private:
    void OpenOne() const;
    void OpenMore() const;

    int32_t m_boxId = 0;
    int32_t m_boxNum = 0;
    int32_t m_price = 0;
};

/// The chests that a stage or a sweep has left.
class UIMagicFamChestView : public UIBaseView
{
    COMPONENT(UIMagicFamChestView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_MagicChest;

    void UpdateView() const;
    /// The lid opens, then the server is asked for what is inside.
    void ShowOpenEffent(int32_t boxId, int32_t num);
    /// How many it asks for once the lid is up.
    void SetBoxOpenData(int32_t boxId, int32_t num);

private:
    /// Both kinds can be on their way at the same time.
    struct Chest
    {
        int32_t boxId = 0;
        int32_t opening = 0; // how many, until the server is asked for them
        Ref<MagicFamChestItem> item;
        Ref<engine::Animator> lid;
        Ref<SceneObject> endEffect;
    };

    void InitViewProperty() override;
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnUpdate() override;
    void OnHideView() override;

    static void ActiveBoxAction(Chest& chest);

    std::array<Chest, 2> m_chests;
};
