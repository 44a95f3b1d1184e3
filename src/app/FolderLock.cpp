/*
 * Holds an exclusive flock on client.lock for as long as the object lives. The kernel drops the
 * lock with the descriptor, so a file left behind blocks nobody.
 */
#include "app/FolderLock.h"

#include <cerrno>
#include <fcntl.h>
#include <stdexcept>
#include <sys/file.h>
#include <unistd.h>

FolderLock::FolderLock(const std::filesystem::path& folder)
    : m_file(open((folder / "client.lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600))
{
    // Where the file system knows no locks, nobody is kept out.
    if (m_file >= 0 && flock(m_file, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK)
    {
        // The destructor doesn't run when the constructor throws.
        close(m_file);
        throw std::runtime_error("another one is running with the data in " + folder.string());
    }
}

FolderLock::~FolderLock()
{
    if (m_file >= 0)
    {
        close(m_file);
    }
}
