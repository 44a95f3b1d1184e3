#pragma once

#include "engine/scene/SceneObject.h"

#include <string>
#include <string_view>

/// What can be done about a whole list of the friends window: a panel for each list, with how long it is.
class UIFriendOperation
{
public:
    explicit UIFriendOperation(engine::SceneObject& panels);

    /// Shows the panel of the list that is shown.
    void ListChange();
    /// The friends' panel asks anew how popular the player is.
    void ForgetPopularity() { isInitPopularity = false; }

private:
    void BindButtons() const;
    void Search(std::string_view input) const;
    void AddAll() const;
    void BackFromSearch() const;

    void ShowPanel(const std::string& panel, const std::string& count) const;
    void AskForPopularity();

    engine::Ref<engine::SceneObject> m_panels;
    bool isInitPopularity = false;
};
