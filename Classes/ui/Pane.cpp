/*
 * Finds the screen the pane belongs to; the result is null if that is no HttpDelegate.
 */
#include "ui/Pane.h"

HttpDelegate* Pane::screen() const
{
    return dynamic_cast<HttpDelegate*>(screenOf(this));
}
