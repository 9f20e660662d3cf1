#include "net/HttpDelegate.h"

#include "net/HttpConn.h"
#include "ui/Texts.h"

void HttpDelegate::requestFinished(Package*, std::string) {}

void HttpDelegate::requestFailed(HttpOrder)
{
    stopLoadingAnim();
    setEnableAllButtons(true);
}

void HttpDelegate::beginRequest()
{
    setEnableAllButtons(false);
    playLoadingAnim();
    HttpConn::setAnlysisClass(this);
}

bool HttpDelegate::accepted(const std::string& errorKey)
{
    stopLoadingAnim();
    if (errorKey.empty())
        return true;
    setEnableAllButtons(true);
    showTips(lang(errorKey));
    return false;
}
