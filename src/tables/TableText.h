#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <utility>

/// Where the packaged tables' texts come from. The asset layer sets it at start; any thread may ask.
namespace TableText
{
/// Gives the text of a path such as "Assets/Config/role/RoleCfg.csv", or nothing when there is none.
using Source = std::function<std::optional<std::string>(const std::string& path)>;

/// Also begins a new edition.
void SetSource(Source source);
std::optional<std::string> Read(const std::string& path);

/// The files may have changed: every table is read anew at its next use.
void BeginEdition();
/// Counts from 1.
int32_t Edition();

/// What T's constructor makes of tables: made at the first use, and anew for each edition. Main thread only.
template <class T>
T& Made()
{
    static T* made = nullptr; // the last one lives as long as the process
    static int32_t edition = 0;
    if (edition != Edition())
    {
        edition = Edition();
        delete std::exchange(made, nullptr);
        made = new T;
    }
    return *made;
}
} // namespace TableText
