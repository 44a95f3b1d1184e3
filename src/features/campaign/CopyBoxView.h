#pragma once

#include "ui/UIBaseView.h"
#include "util/TextKey.h"

#include <functional>
#include <string>
#include <vector>

struct GiftCount;

/// What a box holds, and a button to take it. The boxes of any feature can be shown in it:
///
///     UIManager::Instance().OpenView<CopyBoxView>([](CopyBoxView& view) { view.SetTitle(...); ... });
class CopyBoxView : public UIBaseView
{
    COMPONENT(CopyBoxView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_CopyBoxReward;

    void SetTitle(const std::string& title);
    void UpdateView(const std::vector<GiftCount>& items);
    void SetCopyBoxCanTake();
    void SetCopyBoxTaken();
    /// The player hasn't earned it yet.
    void SetCopyBoxClose();
    void SetCloseBtnDelegate(std::function<void()> onClick);
    void SetReceiveBtnDelegate(std::function<void()> onClick);

private:
    void InitViewProperty() override { SetPopupViewProperty(); }
    void OnBindViewElements() override;
    void SetButton(TextKey caption, bool isTaken);

    Ref<Button> m_CloseBtn;
    Ref<Button> m_ReceiveBtn;
    Ref<Label> m_TipsLabel;
    Ref<Grid> m_Container;
    Ref<SceneObject> m_Received;
};
