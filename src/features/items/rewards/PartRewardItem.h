#pragma once

#include "engine/base/Math.h"
#include "engine/scene/SceneObject.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

struct tagItemData;

/// An item or hero in a list of rewards, offers or materials: picture, frame, name in its colour, how many, and marks.
/// Its template is GetPartItemTemplate(). What a template lacks is passed over.
class PartRewardItem : public engine::Component
{
    COMPONENT(PartRewardItem, engine::Component)

public:
    static std::string GetPartItemTemplate();

    /// An unknown item changes nothing. With showTip a press tells about it.
    void SetData(int32_t templateId, int32_t count, bool showEffect, bool showTip, bool showName, bool showCount);
    void SetData(const std::shared_ptr<tagItemData>& itemData, bool showEffect, bool showTip, bool showName,
                 bool showCount);
    /// With his name and a tip, without a count.
    void SetHeroData(int32_t modelId, int32_t count, int32_t star);
    void ShowHero(const tagItemData& hero, bool showTip, bool showName, bool showCount);
    /// The latest item.
    const std::shared_ptr<tagItemData>& ItemCache() const { return m_item; }

    // Each handler replaces the one before.

    void SetItemClickHandler(const std::function<void()>& handler);
    void SetItemPressHandler(const std::function<void(bool isPressed)>& handler);
    void SetReduceClickHandler(const std::function<void()>& handler);
    void SetReducePressHandler(const std::function<void(bool isPressed)>& handler);

    // Parts that are shown or not.

    void SetStateShow(bool isShown) { Show("state", isShown); }
    void SetSeletBoxShow(bool isShown) { Show("symbolBox", isShown); }
    void SetSeletGouShow(bool isShown) { Show("symbolGou", isShown); }
    void SetFlagShow(bool isShown) { Show("Flag", isShown); }
    void SetMagicTypeIconShow(bool isShown) { Show("MagicType", isShown); }
    void SetMagicLevelShow(bool isShown) { Show("MagicLevel", isShown); }
    void SetEffectShow(bool isShown) { Show("fx_ui_saoguang", isShown); }
    void SetLvEffect(bool isShown) { Show("fx_Hero_ExpItem_LevelUp", isShown); }
    void SetReduceShow(bool isShown) { Show("Reduce", isShown); }
    void SetHotShow(bool isShown) { Show("Hot", isShown); }
    void SetNameShow(bool isShown) { Show("Name", isShown); }
    void SetCountShow(bool isShown) { Show("Count", isShown); }
    bool isStateLableVisible() const;

    void SetQualityIcon(const std::string& sprite) { SetSprite("Quality", sprite); }
    void SetFlag(const std::string& sprite) { SetSprite("Flag", sprite); }
    void SetMagicTypeIcon(const std::string& sprite) { SetSprite("MagicType", sprite); }
    void SetItemName(const std::string& text) { SetText("Name", text); }
    void SetItemCount(const std::string& text) { SetText("Count", text); }
    void SetMagicLevel(const std::string& text) { SetText("MagicLevel", text); }
    /// By six hexadecimal digits.
    void ChangeNameColor(const std::string& color);
    /// Where it can be touched.
    void SetBoxColliderSize(engine::Vec3 size);
    void GrayItem(bool isGray);

    void OnWake() override;

private:
    void Show(std::string_view path, bool isShown);
    void SetText(std::string_view path, const std::string& text);
    void SetSprite(std::string_view path, const std::string& sprite);
    void ShowPicture(const std::string& path);
    void ShowNameAndCount(const std::string& name, int32_t count, bool showName, bool showCount);
    void ShowMarks(const tagItemData& item);
    void AddTip(bool showTip, int32_t id);

    std::shared_ptr<tagItemData> m_item;
    engine::Ref<engine::SceneObject> m_tag; // "TagId" at first; then the guide knows it by what is shown, "801001_5"
};
