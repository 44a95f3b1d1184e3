/*
 * Takes a list of bonds as its data and keeps it in `fetters`, from which the later steps can fill
 * the grid with one entry per bond. The two static helpers need only the entry and the bond handed
 * to them.
 */
#pragma once

#include "hero/bonds/IBaseFetter.h"
#include "ui/UIBaseView.h"

/// Lists bonds that opened or rose, once its title has unrolled.
class FetterActivieView : public UIBaseView
{
    COMPONENT(FetterActivieView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_FetterActive;
    using Data = FetterList;

private:
    void InitViewProperty() override;
    void OnBindViewElements() override;
    // Sharing `Data` with the caller fixes the type that must be passed in.
    void InitData(const ViewData& data) override { fetters = Read<Data>(data); }
    void OnShowView() override;
    void OnHideView() override;

    void FetterShowed();
    void AddFetter(const IBaseFetter& bond);
    static void SetFetterInfo(SceneObject& entry, const IBaseFetter& bond);
    static void SetFetterDesc(SceneObject& entry, const IBaseFetter& bond);

    FetterList fetters;
    Ref<SceneObject> buttonClose;
    Ref<Grid> gridContainer;
    Ref<ScrollView> scrollView;
    Ref<TweenScale> bgScale;
};
