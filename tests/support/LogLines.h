#pragma once

#include "engine/base/Log.h"

#include <algorithm>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

/// What is logged while it lives, by kind.
class LogLines
{
public:
    LogLines()
    {
        engine::Log::SetReceiver(
            [lines = m_state](const std::string& text, const std::string&, engine::LogKind kind)
            {
                const std::lock_guard lock(lines->mutex);
                lines->all.emplace_back(kind, text);
            });
    }
    ~LogLines() { engine::Log::SetReceiver({}); }

    /// The texts of one kind so far; the next call gives only newer ones.
    std::vector<std::string> Take(engine::LogKind kind)
    {
        const std::lock_guard lock(m_state->mutex);
        std::vector<std::string> texts;
        std::erase_if(m_state->all,
                      [&](auto& line)
                      {
                          const bool wanted = line.first == kind;
                          if (wanted)
                          {
                              texts.push_back(std::move(line.second));
                          }
                          return wanted;
                      });
        return texts;
    }

    /// How many lines hold this text.
    int Count(const std::string& text) const
    {
        const std::lock_guard lock(m_state->mutex);
        return static_cast<int>(std::count_if(m_state->all.begin(), m_state->all.end(),
                                              [&](const auto& line)
                                              { return line.second.find(text) != std::string::npos; }));
    }
    /// Every line, to be shown when a test fails.
    std::string All() const
    {
        const std::lock_guard lock(m_state->mutex);
        std::string all;
        for (const auto& [kind, text] : m_state->all)
        {
            all += text + "\n";
        }
        return all;
    }
    void Clear()
    {
        const std::lock_guard lock(m_state->mutex);
        m_state->all.clear();
    }

private:
    /// Another thread may still be writing when the owner is gone.
    struct State
    {
        std::mutex mutex;
        std::vector<std::pair<engine::LogKind, std::string>> all;
    };
    const std::shared_ptr<State> m_state = std::make_shared<State>();
};
