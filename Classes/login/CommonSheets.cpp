#include "login/CommonSheets.h"

#include "engine/system/Director.h"
#include "login/ResourceUpdate.h"

namespace
{
Weak<CommonSheets> common;
}

void CommonSheets::add(std::initializer_list<const char*> plists)
{
    if (!common)
    {
        common = make<CommonSheets>();
        Director::tickOutsideScenes(common);
    }
    for (const char* plist : plists)
        if (!(common->sheets.add(plist) && SpriteSheets::isWhole(plist)) && ResourceUpdate::dropFolderOf(plist))
            common->sheets.add(plist);
}
