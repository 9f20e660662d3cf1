/*
 * Either answer to a dialog just takes it off its parent.
 */
#include "shell/DialogDelegate.h"

#include "shell/Dialog.h"

void DialogDelegate::clickConfim(Dialog* dialog)
{
    dialog->removeFromParent();
}

void DialogDelegate::clickCancel(Dialog* dialog)
{
    dialog->removeFromParent();
}
