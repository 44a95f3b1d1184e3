#pragma once

#include "engine/base/Object.h"

#include <string>
#include <vector>

namespace engine
{

/// What a template, a widget or a script can hold besides scene objects. The process owns every asset, made by code or
/// loaded; the memory sweep drops those that no handle means any more. Main thread only.
class Asset : public Object
{
public:
    ~Asset() override;

    /// The path it was loaded from; empty for one made by code.
    const std::string& AssetPath() const { return m_path; }
    void SetAssetPath(std::string path) { m_path = std::move(path); }

    /// Gone now; users draw nothing from it. One that was loaded goes only when the call says so.
    void DestroyAtOnce(bool evenLoaded = false);

    /// Whether the asset with this instance id still lives; for those who keep something about it, but not it.
    static bool IsLive(uint64_t instanceId);
    /// All live assets, the oldest first.
    static std::vector<Asset*> All();
    /// Used by the frame loop: frees the memory of those that are gone.
    static void FreeDestroyed();

protected:
    Asset();

private:
    std::string m_path;
};

} // namespace engine
