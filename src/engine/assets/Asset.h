#pragma once

#include "engine/base/Object.h"

#include <string>

namespace engine
{

/// What a template, a widget or a script can hold besides scene objects. The asset store owns every asset; the
/// memory sweep drops those that no handle means any more.
class Asset : public Object
{
public:
    /// The path it was loaded from; empty for one made by code.
    const std::string& AssetPath() const { return m_path; }
    void SetAssetPath(std::string path) { m_path = std::move(path); }

    /// Gone now; users draw nothing from it.
    void DestroyAtOnce();

protected:
    Asset();

private:
    std::string m_path;
};

} // namespace engine
