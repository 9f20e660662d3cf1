/*
 * Both answers take the dialog off its parent; an override that wants it gone must do so itself.
 */
#include "ui/DialogDelegate.h"

#include "ui/Dialog.h"

void DialogDelegate::clickConfim(Dialog* dialog)
{
    dialog->removeFromParent();
}

void DialogDelegate::clickCancel(Dialog* dialog)
{
    dialog->removeFromParent();
}
