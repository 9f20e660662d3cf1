/*
 * Brings one folder of files up to date from the server, one update at a time. A Job fetches the
 * version, compares it with the stored one, fetches the package, unpacks it on its own thread into
 * a folder beside the old one and swaps the two. Each step is started by the callback of the one
 * before, on the game's thread. The first step that fails goes to end(), which lets go of the job
 * and tells the caller. Letting go is also how stop() cancels: the destructor ends the unpacking
 * and removes the files.
 */
#include "engine/system/Updater.h"

#include "engine/base/Log.h"
#include "engine/system/Director.h"
#include "engine/system/Files.h"
#include "engine/system/Http.h"
#include "engine/system/Settings.h"
#include "engine/system/Unzip.h"

#include <atomic>
#include <cstdio>
#include <fcntl.h>
#include <filesystem>
#include <thread>
#include <unistd.h>

namespace fs = std::filesystem;

namespace
{
int lastNumber = 0;

// The way of one update: version, package, unpacking on a thread of its own, swap. What it needs on the way lies
// beside the folder, as "folder.something", and goes with it.
class Job : public Object
{
public:
    Job(const Update& update, Callback<void(int64_t, int64_t)> progress, Callback<void(UpdateError)> done)
        : update(update), progress(std::move(progress)), done(std::move(done))
    {
    }
    ~Job() override;
    void begin();

private:
    void removeLeftovers() const;
    void gotVersion(const HttpReply& reply);
    void gotPackage(const HttpReply& reply);
    void unpacked(const std::string& problem);
    void failed(const HttpReply& reply);
    void end(UpdateError error);

    const Update update;
    const Callback<void(int64_t, int64_t)> progress;
    const Callback<void(UpdateError)> done;
    // Made from the member update, which has to stay declared above it; the next three are made
    // from this one.
    const std::string folder = Files::writablePath() + update.folder;
    const std::string versionFile = folder + ".version";
    const std::string package = folder + ".zip";
    const std::string fresh = folder + ".new";
    const int number = ++lastNumber;
    std::string version;
    std::thread unpacking;
    std::atomic<bool> cancelled = false;
};

Ref<Job> running;

// Spaces and line ends behind the number are cut off: "123\n" gives "123". Anything but digits
// gives an empty string, so that an error page isn't taken for a version.
std::string readVersion(const std::string& path)
{
    const std::string text = Files::readRaw(path);
    const std::string version = text.substr(0, text.find_last_not_of(" \t\r\n") + 1);
    return version.find_first_not_of("0123456789") == std::string::npos ? version : "";
}

// Writes out the file system on which the folder lies. Done before the swap, so that a crash after
// it doesn't leave a folder whose files never reached the disk.
void flushToDisk(const std::string& folder)
{
    const int file = open(folder.c_str(), O_RDONLY | O_DIRECTORY);
    if (file < 0)
        return;
    syncfs(file);
    close(file);
}

// In one step where the file system can do it. Where it can't, a crash leaves the old folder under another name.
bool swapFolders(const std::string& one, const std::string& other)
{
    if (renameat2(AT_FDCWD, one.c_str(), AT_FDCWD, other.c_str(), RENAME_EXCHANGE) == 0)
        return true;
    // The same result in three steps: the old folder goes aside, the new one takes its place, and
    // the old one gets the name of the new one.
    const std::string aside = other + ".old";
    return std::rename(other.c_str(), aside.c_str()) == 0 && std::rename(one.c_str(), other.c_str()) == 0 &&
           std::rename(aside.c_str(), one.c_str()) == 0;
}

Job::~Job()
{
    // The flag comes first, so that the join is short. The thread uses members of this job and
    // writes to fresh, so it must have ended before the files are removed. After a swap, fresh is
    // the old folder.
    cancelled = true;
    if (unpacking.joinable())
        unpacking.join();
    std::error_code error;
    for (const std::string& file : {versionFile, package, fresh})
        fs::remove_all(file, error);
}

// Of updates that a crash or the player cut short.
void Job::removeLeftovers() const
{
    // The dot in the prefix matters: for "game" it finds "game.zip" and "game.zip.part5", but
    // neither "game" itself nor "game2.zip".
    std::error_code error;
    for (const auto& file : fs::directory_iterator(Files::writablePath(), error))
        if (file.path().filename().string().starts_with(update.folder + '.'))
            fs::remove_all(file.path(), error);
}

void Job::begin()
{
    removeLeftovers();
    Http::download(update.versionUrl, versionFile, nullptr, {this, &Job::gotVersion});
}

void Job::gotVersion(const HttpReply& reply)
{
    if (!reply.ok())
        return failed(reply);
    version = readVersion(versionFile);
    if (version.empty())
        return end(UpdateError::NETWORK);
    // Just equality counts: a lower number on the server is fetched as well.
    if (version == Settings::text(update.versionKey))
        return end(UpdateError::NO_NEW_VERSION);
    Http::download(update.packageUrl, package, progress, {this, &Job::gotPackage});
}

void Job::gotPackage(const HttpReply& reply)
{
    if (!reply.ok())
        return failed(reply);
    // The thread may use this, because the destructor waits for it. The function given to
    // Director::later may run after the job is gone, so it holds the number: a result of job 3 is
    // dropped when job 4 is running.
    unpacking = std::thread([this] {
        const std::string problem = unzip(package, fresh, cancelled);
        if (problem.empty())
            flushToDisk(fresh);
        Director::later([number = number, problem] {
            if (running && running->number == number)
                running->unpacked(problem);
        });
    });
}

void Job::unpacked(const std::string& problem)
{
    if (!problem.empty())
    {
        logLine("The update of %s is refused: %s", update.folder.c_str(), problem.c_str());
        return end(UpdateError::UNCOMPRESS);
    }
    // At the first update there is no folder yet, and an exchange needs both.
    if (!Files::makeFolder(folder) || !swapFolders(fresh, folder))
        return end(UpdateError::CREATE_FILE);
    Files::forgetLookups();
    // After the swap, not before: a crash in between means that the package is fetched again, not
    // that old files pass for new ones.
    Settings::set(update.versionKey, version);
    end(UpdateError::NONE);
}

void Job::failed(const HttpReply& reply)
{
    logLine("The update of %s failed: %s", update.folder.c_str(), reply.errorText.c_str());
    end(reply.error == HttpError::DISK ? UpdateError::CREATE_FILE : UpdateError::NETWORK);
}

void Job::end(UpdateError error)
{
    // running is emptied first, so that the callback may start another update. The reference keeps
    // this job, and with it done, until the callback has returned.
    const Ref<Job> alive = std::exchange(running, nullptr);
    done(error);
}
}

void Updater::start(const Update& update, Callback<void(int64_t got, int64_t total)> progress,
                    Callback<void(UpdateError)> done)
{
    // The earlier job removes its files before the new one, perhaps for the same folder, begins.
    stop();
    running = new Job(update, std::move(progress), std::move(done));
    running->begin();
}

void Updater::stop()
{
    // The caller isn't told. A download still under way finds its receiver gone, and Http removes
    // what it has fetched.
    running = nullptr;
}
