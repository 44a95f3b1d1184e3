#pragma once

#include "ui/ListView.h"
#include "ui/UIBaseView.h"

#include <functional>
#include <string>
#include <vector>

/// The pop-up of EmoOrItemChatLogic: emoji, items, magic weapons and heroes. A tap adds one to what the player types.
class UIEmoOrItemChatView : public UIBaseView, public ListViewInterface
{
    COMPONENT(UIEmoOrItemChatView, UIBaseView)

public:
    static constexpr ViewID Id = ViewID::UI_Chat_EmoOrItem;

    uint32_t CountOfRows(ListView& list) override;
    float SpacingForRow(ListView& list, int32_t row) override;
    std::shared_ptr<Cell> CellForRow(ListView& list, int32_t row) override;

private:
    void InitViewProperty() override
    {
        SetTipsProperty();
        Property().colliderMode = UIViewColliderMode::Normal;
    }
    void OnBindViewElements() override;
    void OnShowView() override;
    void OnHideView() override;

    /// Closes when it has left the screen.
    void QuitAnimation();

    struct Tab;
    /// One thing that can be picked.
    struct Entry
    {
        std::function<void(engine::SceneObject& cell)> show;
        std::function<std::string()> insert; // what the input field gets
    };
    void UpdateView(const Tab& tab);
    void LoadList(bool isLeft);
    int32_t Columns() const;

    static std::vector<Entry> Emoji(bool isLeft);
    static std::vector<Entry> Items(bool isLeft);
    static std::vector<Entry> MagicWeapons(bool isLeft);
    static std::vector<Entry> Heroes(bool isLeft);

    const Tab* m_tab = nullptr;
    std::vector<Entry> m_entries;
};
