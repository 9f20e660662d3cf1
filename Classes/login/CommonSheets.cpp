#include "login/CommonSheets.h"

#include "engine/system/Director.h"
#include "engine/system/Files.h"
#include "login/ResourceUpdate.h"

namespace
{
Weak<CommonSheets> common;

// A picture of an update may be cut short behind its head. Those of the program are unpacked when they are needed.
bool isWhole(const char* plist)
{
    return !Files::find(plist).starts_with(Files::writablePath()) || SpriteSheets::isWhole(plist);
}
}

void CommonSheets::add(std::initializer_list<const char*> plists)
{
    if (!common)
    {
        common = make<CommonSheets>();
        Director::tickOutsideScenes(common);
    }
    for (const char* plist : plists)
        if (!(common->sheets.add(plist) && isWhole(plist)) && ResourceUpdate::dropFolderOf(plist))
            common->sheets.add(plist);
}
