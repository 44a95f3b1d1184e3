#pragma once

#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"
#include "playerdata/TagItemInfo.h"

#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct MagicCfg;
struct tagItemData;

/// One of the parts that the right side of the weapon screen shows: a child of that side, with the chosen weapon.
class MagicBaseView : public std::enable_shared_from_this<MagicBaseView>
{
public:
    using SceneObject = engine::SceneObject;
    /// Shows a banner by its sprite, once something has succeeded.
    using SuccessAction = std::function<void(const std::string& sprite)>;

    virtual ~MagicBaseView() = default;
    virtual void ShowSelectMagicView(SceneObject& root, const std::string& magicId, SuccessAction action);
    virtual void HideView();
    /// The player has chosen who inherits.
    virtual void SetInheritSelectMagic(const std::string&) {}
    /// Lets go of the models that it has made.
    void DestroyView();
    /// The player has left the part, the weapon or the screen: whatever celebrates a success ends at once.
    void EndSuccess();

protected:
    explicit MagicBaseView(std::string child) : m_Child(std::move(child)) {}

    /// Once, before it is first shown.
    virtual void BindElements() = 0;
    /// The chosen weapon is there.
    virtual void ShowView() = 0;

    template <class T = SceneObject>
    T* Part(std::string_view path) const;
    void SetText(std::string_view path, const std::string& text) const;
    void SetActive(std::initializer_list<const char*> parts, bool isActive) const;
    void OnClick(std::string_view path, std::function<void()> onClick) const;

    const std::string& CurrentId() const { return m_CurMagicID; }
    /// None once it is gone.
    std::shared_ptr<tagItemData> Current() const;
    /// Name, grade and model. The model lies before the background.
    void ShowMagic(const std::string& panel, const std::string& background, const MagicCfg& row);
    /// The currency's icon, and the price in red if the player can't pay it.
    void ShowPrice(const std::string& panel, const TagItemInfo& cost) const;

    /// What a request that succeeds does, if the player still looks at the weapon here.
    std::function<void()> IfOpen(std::function<void()> action);
    /// A picture of a success, and how long it stands in game time.
    struct Step
    {
        std::function<void()> show;
        float seconds = 0;
    };
    /// Objects that their tweens carry from one place to another.
    static Step Flight(const std::vector<SceneObject*>& objects);
    /// Goes on while pop-ups cover it.
    void PlaySuccess(std::vector<Step> steps, std::function<void()> finish);
    /// All that the steps have lit.
    virtual void HideEffects() const = 0;
    /// The weapon still looks as it did before: another request would be paid again, unseen.
    bool IsPlayingSuccess() const { return m_Success.IsRunning(); }
    void ShowBanner(const std::string& sprite) const { m_SuccessAction(sprite); }

private:
    struct Model
    {
        int32_t id = 0;
        engine::Ref<SceneObject> object;
    };

    static engine::Routine Play(std::weak_ptr<MagicBaseView> part, std::vector<Step> steps,
                                std::function<void()> finish);

    const std::string m_Child;
    engine::Ref<SceneObject> m_Root;
    std::string m_CurMagicID;
    SuccessAction m_SuccessAction;
    std::map<std::string, Model> m_Models; // by their panels
    engine::RoutineHandle m_Success;
};
