/*
 * Compares the versions of the resource folders with those of the server, downloads the outdated
 * ones and can throw a folder away again. The settings hold one version text per folder, and the
 * comparison relies on it alone. As a node it works through its list by callbacks: fetch() starts
 * a download, fetched() starts the next or reports the end.
 */
#include "login/ResourceUpdate.h"

#include "engine/Engine.h"
#include "net/Configuration.h"
#include "player/Numbers.h"
#include "ui/LoadBar.h"

#include <algorithm>
#include <iterator>

namespace
{
constexpr const char* STARTING = "资源更新，请稍候...";
constexpr float STATUS_Y = 65;
constexpr float KILOBYTE = 1024;

std::string versionKey(const std::string& folder)
{
    return "current-version-code" + folder;
}

void removeFolder(const std::string& folder)
{
    Files::removeFolder(Files::writablePath() + folder);
    // Forgotten lookups keep later searches from returning paths into the deleted folder. The
    // emptied version makes outdatedFolders() list the folder again as long as the server offers
    // it.
    Files::forgetLookups();
    Settings::set(versionKey(folder), "");
}
}

std::vector<std::string> ResourceUpdate::outdatedFolders(const std::vector<int>& serverVersions)
{
    std::vector<std::string> outdated;
    for (size_t i = 0; i < std::min(serverVersions.size(), std::size(FOLDERS)); ++i)
    {
        // Version 0 becomes the empty text that removeFolder() stores, so a folder already removed
        // counts as equal. If the server sends 3 and 0 where "2" and "5" are stored, the first
        // folder is fetched and the second deleted.
        const std::string offered = serverVersions[i] ? std::to_string(serverVersions[i]) : "";
        if (offered == Settings::text(versionKey(FOLDERS[i])))
            continue;
        if (offered.empty())
            removeFolder(FOLDERS[i]);
        else
            outdated.push_back(FOLDERS[i]);
    }
    return outdated;
}

bool ResourceUpdate::dropFolderOf(const std::string& file)
{
    const std::string path = Files::find(file);
    // The closing slash makes the whole folder name count: "item" must not match a folder "items".
    const auto* folder = std::ranges::find_if(
        FOLDERS, [&](const char* name) { return path.starts_with(Files::writablePath() + name + "/"); });
    if (folder == std::end(FOLDERS))
        return false;
    removeFolder(*folder);
    return true;
}

ResourceUpdate* ResourceUpdate::create(std::vector<std::string> folders, Ended ended)
{
    return make<ResourceUpdate>(std::move(folders), std::move(ended));
}

ResourceUpdate::ResourceUpdate(std::vector<std::string> folders, Ended ended)
    : folders(std::move(folders)), ended(std::move(ended))
{
}

bool ResourceUpdate::init()
{
    bar = add(LoadBar::create());
    status = add(Label::create("", {.size = 18, .outline = {BLACK, 1}}),
                 {.at = {Director::windowSize().width / 2, STATUS_Y}});
    fetch();
    return true;
}

void ResourceUpdate::fetch()
{
    status->setText(STARTING);
    bar->setPer(0);
    // The list must not be empty, because init() comes here at once and takes the first entry.
    const std::string& folder = folders[current];
    const std::string address = Configuration::downloadAddress() + folder;
    Updater::start({.packageUrl = address + ".zip",
                    .versionUrl = address + ".txt",
                    .folder = folder,
                    .versionKey = versionKey(folder)},
                   {this, &ResourceUpdate::showProgress}, {this, &ResourceUpdate::fetched});
}

void ResourceUpdate::showProgress(int64_t got, int64_t total)
{
    status->setText(formatText("资源更新(%.2fKB/%.2fKB)", float(got) / KILOBYTE, float(total) / KILOBYTE));
    bar->setPer(percentOf(got, total));
}

void ResourceUpdate::fetched(UpdateError error)
{
    // A folder that turns out to have no new version counts as done and doesn't stop the others.
    if (error != UpdateError::NONE && error != UpdateError::NO_NEW_VERSION)
        return ended(error);
    if (++current < folders.size())
        return fetch();
    ended(UpdateError::NONE);
}
