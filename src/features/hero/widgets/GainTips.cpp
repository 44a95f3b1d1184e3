/*
 * Shows gains as floating tips that last half a second each. The version for sums makes a text of
 * name and amount for each attribute that has a name, and hands it to the other.
 */
#include "hero/widgets/GainTips.h"

#include "ui/UIFloatTips.h"
#include "util/AttributeNames.h"
#include "util/Numbers.h"

void GainTips::Show(const std::string& text, engine::SceneObject* from)
{
    UIFloatTips::Show({.value = text, .lifeTime = 0.5f, .parent = from, .fromViewID = ViewID::Role});
}

void GainTips::Show(const AttributeSums& gains, engine::SceneObject* from)
{
    for (const auto& [field, amount] : gains)
    {
        const std::string name = GameUtil::GetAttrName(field);
        if (!name.empty())
        {
            Show(name + " +" + ToText(amount), from);
        }
    }
}
